using System.Numerics;
using Skivo.Client.Shell.Login;
using Skivo.Client.Shell.Startup;
using Skivo.House;
using Skivo.House.Accounts;
using Skivo.Platform.Diagnostics;
using Skivo.Platform.Drawing;
using Skivo.Platform.Headless;
using Skivo.Platform.Input;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Tests;

/// <summary>
/// A player at a real client without a window, with a data folder, a screen and a log of his own. Pointer and keys go the way
/// of the window's own: wait for what is to be seen, never for time.
/// </summary>
public sealed class TestPlayer : IAsyncDisposable
{
    internal const string Password = "secret";

    private readonly List<(LogKind Kind, string Text)> _log = [];
    private readonly string _folder = Directory.CreateTempSubdirectory("skivo-player-").FullName;
    private readonly PracticeHouse _house;
    private readonly SharedFrames _frames;
    private readonly Func<Settings, Settings> _change;
    private bool _isRunning;

    public TestPlayer(PracticeHouse house, SharedFrames frames, Func<Settings, Settings> change)
    {
        (_house, _frames, _change) = (house, frames, change);
        Start();
    }

    public App App { get; private set; } = null!;

    public HeadlessScreen Screen { get; private set; } = null!;

    /// <summary>His account in the house, once he has <see cref="JoinAsync">joined</see> it.</summary>
    public Account Account { get; private set; } = null!;

    /// <summary>What the client has logged, kind and text.</summary>
    public IReadOnlyList<(LogKind Kind, string Text)> Log
    {
        get
        {
            lock (_log)
            {
                return [.. _log];
            }
        }
    }

    /// <summary>The texts that can be read on the screen.</summary>
    public IReadOnlyList<string> Texts => [.. App.Stage.Root.AllBelow<Widget>().Select(SeenWidget.TextOf).OfType<string>().Where(text => text.Length > 0)];

    /// <summary>What the client has logged as a fault. It is none of his that a web answer stays away where the house makes pauses.</summary>
    public IEnumerable<string> Faults => Log.Where(line => line.Kind is LogKind.Exception || (line.Kind is LogKind.Error && !TellsOfPause(line.Text))).Select(line => line.Text);

    /// <summary>Ends the client and starts it again, with the files that it has left.</summary>
    public void Restart()
    {
        Quit();
        Start();
    }

    /// <summary>Closes the window, whatever is going on in it.</summary>
    public void Quit()
    {
        if (_isRunning)
        {
            _isRunning = false;
            _frames.Remove(App.Stage);
            App.Dispose();
            Screen.Dispose();
        }
    }

    public async ValueTask DisposeAsync()
    {
        Quit();
        await RemoveFolderAsync();
    }

    /// <summary>Gets an account, whose password is "secret", and logs in with it.</summary>
    public async Task JoinAsync(string id, string nickname)
    {
        _house.Accounts.Create(new SignUp(id, Password, nickname), out var account);
        Assert.NotNull(account);
        Account = account;
        await LogInAsync(id);
    }

    /// <summary>Fills in the login form and sends it.</summary>
    public async Task LogInAsync(string id, string password = Password)
    {
        while (Find("uiId") == null)
        {
            // In a house that makes pauses the start may have to be tried again.
            string[] keys = ["Log in", "Try again"];
            await UntilAsync(() => Array.Exists(keys, key => Find(key, mustBeReachable: true) != null), "the way to the login form");
            await ClickAsync(keys.First(key => Find(key, mustBeReachable: true) != null));
            await RunAsync(0.5);
        }

        await FillAsync("uiId", id);
        await FillAsync("uiPw", password);
        await PressAsync(Key.Enter);
    }

    /// <summary>Waits until the login has led into the lobby. In a house that makes pauses it may have to be tried again.</summary>
    public async Task ReachLobbyAsync()
    {
        while (IsAtLogin())
        {
            await UntilAsync(() => !IsAtLogin() || (_house.Manners.Pause.Most > 0 && Find("OK") != null), "the lobby");
            if (IsAtLogin())
            {
                await ClickAsync("OK");
                await LogInAsync(Account.Id);
            }
        }

        bool IsAtLogin() => App.Stage.Root.GetBelow<LoginScene>() != null;
    }

    /// <summary>Forgets what has been logged.</summary>
    public void ClearLog()
    {
        lock (_log)
        {
            _log.Clear();
            _log.TrimExcess();
        }
    }

    /// <summary>Runs frames until the condition holds.</summary>
    /// <param name="condition">What is waited for.</param>
    /// <param name="what">Its name.</param>
    /// <param name="limit">How many seconds it may take at a line that holds nothing up. Another one may hold up a few questions in a row.</param>
    public async Task UntilAsync(Func<bool> condition, string what = "it", double limit = 60)
    {
        limit += (8 * _house.Manners.Lag.Most) + _house.Manners.MoneyLag + (2 * _house.Manners.Pause.Most);
        for (var end = App.Stage.Now + limit; !condition();)
        {
            if (App.Stage.Now >= end)
            {
                Assert.Fail($"{what} did not come within {limit} s. On the screen: {string.Join(" | ", Texts)}");
            }

            await _frames.NextAsync();
        }
    }

    /// <summary>Waits until a text stands on the screen, or an object of that name.</summary>
    public Task SeeAsync(string textOrName, double limit = 60) => UntilAsync(() => Find(textOrName) != null, $"\"{textOrName}\"", limit);

    /// <summary>Runs the frames of so many seconds.</summary>
    public async Task RunAsync(double seconds)
    {
        for (var end = App.Stage.Now + seconds; App.Stage.Now < end;)
        {
            await _frames.NextAsync();
        }
    }

    /// <summary>Clicks what has that text or name, as soon as it can be clicked: a grey key is waited for.</summary>
    /// <param name="textOrName">What is clicked.</param>
    /// <param name="isOver">Whether it is too late for it, so that nothing is clicked.</param>
    public Task ClickAsync(string textOrName, Func<bool>? isOver = null) => ClickAsync(
        () => Find(textOrName, mustBeReachable: true) is { Widget: not Control { IsEnabled: false } } found ? found : null,
        textOrName,
        isOver);

    /// <summary>Clicks one of several things that have the same name, or a key though it is grey.</summary>
    public Task ClickAsync(SceneObject target) => ClickAsync(() => App.Stage.Input.IsReachable(target) ? target : null, target.Name);

    /// <summary>Clicks into a field and replaces its text.</summary>
    public async Task FillAsync(string placeholderOrName, string text)
    {
        await ClickAsync(placeholderOrName);
        await PressAsync(Key.A, command: true);
        await PressAsync(Key.Backspace);
        App.Stage.Input.TypeText(text);
        await RunAsync(1.0 / 60);
    }

    public async Task PressAsync(Key key, bool shift = false, bool command = false)
    {
        App.Stage.Input.PressKey(new KeyPress(key, shift, command));
        await RunAsync(1.0 / 60);
    }

    /// <summary>What is shown with that name or text; of several the one on top.</summary>
    public SceneObject? Find(string textOrName, bool mustBeReachable = false) =>
        Topmost(App.Stage.Root, found => (found.Name == textOrName || SeenWidget.TextOf(found.Widget) == textOrName) && (!mustBeReachable || App.Stage.Input.IsReachable(found)));

    private async Task ClickAsync(Func<SceneObject?> find, string name, Func<bool>? isOver = null)
    {
        var (target, place) = ((SceneObject?)null, Vector2.Zero);
        await UntilAsync(() => isOver?.Invoke() == true || IsAtRest(), $"\"{name}\", free to be clicked,");
        if (isOver?.Invoke() != true)
        {
            await RunAsync(InputRouter.StandingTime);
        }

        if (isOver?.Invoke() == true)
        {
            return;
        }

        Screen.Point(target!);
        await UntilAsync(() => App.Stage.Input.Hovered is not { Widget: { } hit } || App.Stage.Input.TakesPress(hit), $"a press that counts on \"{name}\"");
        App.Stage.Input.PressPointer();
        await RunAsync(1.0 / 60);
        App.Stage.Input.ReleasePointer();
        await RunAsync(1.0 / 60);

        // Nobody hits what is still flying in.
        bool IsAtRest()
        {
            var before = place;
            target = find();
            place = target?.WorldPosition ?? default;
            return target != null && place == before;
        }
    }

    private bool TellsOfPause(string error) =>
        _house.Manners.Pause.Most > 0 && (error.Contains(_house.Web.Address, StringComparison.Ordinal) || error.Contains("no answer", StringComparison.Ordinal));

    // Asked in every frame of every wait, so it walks the tree by hand.
    private static SceneObject? Topmost(SceneObject from, Func<SceneObject, bool> matches)
    {
        for (var i = from.Children.Count - 1; i >= 0; i--)
        {
            if (from.Children[i].IsActive && Topmost(from.Children[i], matches) is { } found)
            {
                return found;
            }
        }

        return from.Widget != null && matches(from) ? from : null;
    }

    // A client that has ended may still be writing a file.
    private async Task RemoveFolderAsync()
    {
        for (var tries = 0; Directory.Exists(_folder); tries++)
        {
            try
            {
                Directory.Delete(_folder, recursive: true);
            }
            catch (IOException) when (tries < 100)
            {
                await Task.Delay(20, CancellationToken.None);
            }
        }
    }

    private void Start()
    {
        var log = new Log();
        log.Written += (kind, text) =>
        {
            lock (_log)
            {
                _log.Add((kind, text));
            }
        };
        var file = Path.Combine(_folder, "settings.json");
        File.WriteAllText(file, _house.SettingsJson);
        var settings = _change(Settings.Load(file));
        App = new App(new Stage(_frames.Clock, log, new Resources(new BuiltInContent())) { ThrowsFaults = true }, settings, _folder);
        Screen = new HeadlessScreen(App.Stage, _frames.Clock);
        _frames.Add(App.Stage);
        _isRunning = true;
        App.Start();
    }
}
