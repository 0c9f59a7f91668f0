using System.Diagnostics;
using System.IO.Enumeration;
using Skivo.House;
using Skivo.House.Accounts;
using Skivo.Platform.Diagnostics;

namespace Skivo.Visits;

/// <summary>
/// A new player at the published client. What he looks for goes by its name in the templates, by its text, in which "*" stands for
/// anything, or by both, as in "lblName=Freya". He waits for what he expects, never for time; when it does not come, he tells what
/// he saw instead.
/// </summary>
internal sealed class Visitor(PracticeHouse house, string name, string folder) : IAsyncDisposable
{
    // On a crowded machine everything takes long, and a hand of cards takes its time anywhere.
    private const int Patience = 60, PatienceAtTable = 240;

    private const string Password = "secret1";

    private readonly Desktop _desktop = new();
    private readonly List<string> _steps = [];
    private ClientWindow? _window;
    private int _pictures;

    /// <summary>The house that he visits.</summary>
    public PracticeHouse House => house;

    /// <summary>His account there, once he has signed up.</summary>
    public Account Account => house.Accounts.FindNickname(name) ?? throw new VisitException($"{name} has no account");

    /// <summary>The client's own window.</summary>
    public ClientWindow Window => _window ?? throw new InvalidOperationException("the client is not open");

    /// <summary>Starts the client, with the files that an earlier start has left.</summary>
    public async Task OpenAsync()
    {
        if (_window != null)
        {
            await QuitAsync();
        }

        Directory.CreateDirectory(folder);
        var settings = Path.Combine(folder, "settings.json");
        await File.WriteAllTextAsync(settings, house.SettingsJson);
        _window = await ClientWindow.OpenAsync(_desktop, settings, folder);
    }

    /// <summary>Starts the client, signs up and takes the welcome. Then he is in the lobby.</summary>
    public async Task SignUpAsync()
    {
        await OpenAsync();
        await ClickAsync("Sign up");
        await ClickAsync("Yes");
        await FillAsync("_inputPlayerID", name.ToLowerInvariant());
        await FillAsync("_inputNickName", name);
        await FillAsync("_inputPW", Password);
        await FillAsync("_inputPWConfirm", Password);
        await ClickAsync("_btnCreateAccount");
        await ClickAsync("Collect");
    }

    /// <summary>Logs in from the first screen.</summary>
    public async Task LogInAsync()
    {
        await ClickAsync("_gologinButtons[0]");
        await FillAsync("uiId", name.ToLowerInvariant());
        await FillAsync("uiPw", Password);
        await ClickAsync("FrameKey=Log in");
    }

    /// <summary>A second player in the same house, at a client and a screen of his own.</summary>
    public Visitor Bring(string other) => new(house, other, Path.Combine(folder, other));

    /// <summary>Clicks what has that name or text as soon as it takes clicks; of several the one nearest to another thing.</summary>
    public async Task ClickAsync(string what, string beside = "")
    {
        var expected = $"\"{what}\"{(beside.Length > 0 ? $" beside \"{beside}\"" : "")}";
        while (!await PressAsync(await UntilAsync($"{expected}, free to be clicked,", sight => Find(sight, what, beside))))
        {
            // Whoever clicks on at once means what was there before.
            await Task.Delay(500);
        }

        _steps.Add($"clicked {expected}");
    }

    /// <summary>Waits until something can be seen.</summary>
    public Task<SeenWidget> SeesAsync(string what) => UntilAsync($"\"{what}\"", sight => sight.Widgets.FirstOrDefault(widget => Is(widget, what)));

    /// <summary>Waits until something can no longer be seen.</summary>
    public Task MissesAsync(string what) =>
        UntilAsync($"the end of \"{what}\"", sight => sight.Widgets.Any(widget => Is(widget, what)) ? null : sight);

    /// <summary>Waits until the switch beside a text is on.</summary>
    public Task SeesSwitchedOnAsync(string option) =>
        UntilAsync($"\"{option}\" switched on", sight => Find(sight, "_switch", option) is { IsChecked: true } found ? found : null);

    /// <summary>Clicks whichever of these keys can be clicked, the first of them if there are several, until something can be seen.</summary>
    public async Task PlayAsync(string end, params string[] keys)
    {
        while (!await AnswerAsync(end, keys))
        {
        }
    }

    /// <summary>Clicks one of these keys as soon as one can be clicked. True when the end has come instead.</summary>
    public async Task<bool> AnswerAsync(string end, params string[] keys)
    {
        var found = await UntilAsync(
            $"\"{end}\" or one of the keys {string.Join(", ", keys)}",
            sight => sight.Widgets.FirstOrDefault(widget => Is(widget, end)) ?? keys.Select(key => Find(sight, key)).FirstOrDefault(key => key != null),
            PatienceAtTable);
        if (Is(found, end))
        {
            return true;
        }

        _steps.Add($"clicked {found.Name}");
        await PressAsync(found);
        return false;
    }

    /// <summary>Takes the first free seat and buys in as proposed.</summary>
    public async Task SitDownAsync()
    {
        await ClickAsync("Sit here");
        await ClickAsync("Sit down");
    }

    /// <summary>Plays a hand of a betting game to its end, and never raises.</summary>
    public async Task PlayHandAsync()
    {
        await PlayAsync("_lblTurnTime");
        await PlayAsync("_sprCrown", "_objCheck", "_objCall", "_objFold");
    }

    /// <summary>Leaves the table that is shown.</summary>
    public async Task LeaveTableAsync()
    {
        var table = await SeesAsync("_lblTableNo");
        await ClickAsync("menuKey");
        await ClickAsync("Leave table");
        await ClickAsync("OK");
        await MissesAsync($"_lblTableNo={table.Text}");
    }

    /// <summary>Waits until the top bar shows what the house has written down for him.</summary>
    public Task SeesOwnChipsAsync() =>
        UntilAsync("the new balance", sight => sight.Widgets.FirstOrDefault(widget => Is(widget, $"lblChip=${Account.Balance.Chips / 1000:N0}")));

    /// <summary>Clicks a field and types its new text.</summary>
    public async Task FillAsync(string field, string text)
    {
        await ClickAsync(field);
        await Window.PressAsync("ctrl+a", "BackSpace");
        await Window.TypeAsync(text);
    }

    /// <summary>Presses keys, by their names in the X window system, such as "Escape" or "ctrl+a".</summary>
    public Task PressAsync(params string[] keys) => Window.PressAsync(keys);

    /// <summary>Ends a stop of the visit with a picture. A fault that the client or the house has logged on the way ends the visit.</summary>
    public async Task StopAsync(string stop)
    {
        // What flies in and out is over in a moment, but at a table something always moves.
        var (seen, watch) = (await Window.LookAsync(), Stopwatch.StartNew());
        for (var isStill = false; !isStill && watch.Elapsed.TotalSeconds < 2;)
        {
            await Task.Delay(200);
            var before = seen;
            seen = await Window.LookAsync();
            isStill = seen.Widgets.SequenceEqual(before.Widgets);
        }

        Window.Save(Path.Combine(folder, $"{++_pictures:00} {stop}.png"));
        ThrowFaults(stop);
        _steps.Clear();
        _steps.Add(stop);
    }

    /// <summary>Closes the window, whatever is going on in it.</summary>
    public async Task QuitAsync()
    {
        var code = await Window.CloseAsync();
        ThrowFaults("the end");
        await _window!.DisposeAsync();
        _window = null;
        if (code != 0)
        {
            throw new VisitException($"the client ended with code {code}");
        }
    }

    /// <summary>Waits for what the visitor expects to see; when it does not come, he tells what he saw instead.</summary>
    public async Task<T> UntilAsync<T>(string expected, Func<Sight, T?> find, int seconds = Patience)
        where T : class
    {
        for (var watch = Stopwatch.StartNew(); ;)
        {
            var sight = await Window.LookAsync();
            if (find(sight) is { } found)
            {
                return found;
            }

            if (watch.Elapsed.TotalSeconds > seconds || Window.HasEnded)
            {
                throw Missing($"{expected} did not come{(Window.HasEnded ? ": the client has ended" : $" within {seconds} s")}", sight.Widgets);
            }

            await Task.Delay(100);
        }
    }

    public async ValueTask DisposeAsync()
    {
        if (_window != null)
        {
            await _window.DisposeAsync();
        }

        _desktop.Dispose();
    }

    private static bool Is(SeenWidget widget, string what) =>
        widget.Name == what || Reads(widget, what) || (what.StartsWith($"{widget.Name}=", StringComparison.Ordinal) && Reads(widget, what[(widget.Name.Length + 1)..]));

    private static bool Reads(SeenWidget widget, string text) => FileSystemName.MatchesSimpleExpression(text, widget.Text, ignoreCase: false);

    private static SeenWidget? Find(Sight sight, string what, string beside = "")
    {
        var all = sight.Widgets.Where(widget => Is(widget, what));
        if (beside.Length == 0)
        {
            return all.FirstOrDefault(widget => widget.CanClick);
        }

        // The nearest one, even if another can be clicked sooner.
        return sight.Widgets.FirstOrDefault(widget => Is(widget, beside)) is { } other && all.MinBy(widget => Distance(widget, other)) is { CanClick: true } nearest
            ? nearest
            : null;
    }

    // What belongs together stands in one row.
    private static int Distance(SeenWidget one, SeenWidget other) => (10 * Math.Abs(one.Y - other.Y)) + Math.Abs(one.X - other.X);

    // False when the press did not count, since something else had just come there.
    private async Task<bool> PressAsync(SeenWidget target)
    {
        var before = (await Window.LookAsync()).Presses;
        await Window.ClickAsync(target.X, target.Y);
        return (await UntilAsync("the click", sight => sight.Presses > before && !sight.IsPressing ? sight : null)).HasHit;
    }

    private void ThrowFaults(string before)
    {
        if (Window.Faults.Concat(house.Log.Lines).FirstOrDefault() is { } fault)
        {
            throw new VisitException($"a fault was logged before \"{before}\": {fault}\n  after: {string.Join(", ", _steps)}");
        }
    }

    private VisitException Missing(string what, IReadOnlyList<SeenWidget> seen)
    {
        var picture = Path.Combine(folder, "failed.png");
        Window.Save(picture);
        var keys = seen.Where(widget => widget.CanClick).Select(widget => widget.Text.Length > 0 ? $"{widget.Name} \"{widget.Text}\"" : widget.Name);
        var texts = seen.Where(widget => !widget.CanClick && widget.Text.Length > 0).Select(widget => $"\"{widget.Text}\"");
        return new VisitException($"""
            {what}
              after: {string.Join(", ", _steps)}
              free to be clicked: {string.Join(", ", keys.Distinct())}
              also on the screen: {string.Join(", ", texts.Distinct())}
              picture: {picture}
              log: {Path.Combine(folder, "client.log")}
            """);
    }
}
