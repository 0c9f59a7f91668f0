using System.Diagnostics;
using System.Numerics;
using Skivo.Client.Shell.Startup;
using Skivo.Gallery;
using Skivo.House;
using Skivo.House.Accounts;
using Skivo.House.Web;
using Skivo.Platform.Diagnostics;
using Skivo.Platform.Drawing;
using Skivo.Platform.Headless;
using Skivo.Platform.Input;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Tests;

/// <summary>
/// A player at the real client, without a window, in a real house. Pointer and keys go the way of the window's own, and time
/// stands still while anybody is at work: wait for what is to be seen, never for time.
/// </summary>
public abstract class PlayerTest : IAsyncLifetime
{
    private static readonly TimeSpan LongestWork = TimeSpan.FromSeconds(20);

    private readonly List<(LogKind Kind, string Text)> _log = [];
    private readonly string _folder = Directory.CreateTempSubdirectory("skivo-player-").FullName;

    protected WorkClock Clock { get; } = new();

    protected PracticeHouse House { get; private set; } = null!;

    protected AccountBook Accounts => House.Accounts;

    protected HouseWeb Web => House.Web;

    protected App App { get; private set; } = null!;

    protected HeadlessScreen Screen { get; private set; } = null!;

    /// <summary>What the client has logged, kind and text.</summary>
    protected IReadOnlyList<(LogKind Kind, string Text)> Log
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
    protected IReadOnlyList<string> Texts => [.. Shown().Select(TextOf).OfType<string>().Where(text => text.Length > 0)];

    /// <summary>How long a frame takes; long games get by with fewer of them.</summary>
    protected double FrameTime { get; set; } = 1.0 / 60;

    /// <summary>The settings of the client, for tests that change some.</summary>
    protected virtual Settings Change(Settings settings) => settings;

    protected virtual HouseOptions Options => new() { Clock = Clock, Content = SampleStage.FindContent(), Seed = 7 };

    protected static CancellationToken Stop => TestContext.Current.CancellationToken;

    public virtual async ValueTask InitializeAsync()
    {
        House = await PracticeHouse.StartAsync(Options, Stop);
        Open();
    }

    public virtual async ValueTask DisposeAsync()
    {
        Close();
        await House.DisposeAsync();
        await RemoveFolderAsync();
        GC.SuppressFinalize(this);
    }

    /// <summary>Ends the client and starts it again, with the files that it has left.</summary>
    protected void Restart()
    {
        Close();
        Open();
    }

    /// <summary>Forgets what has been logged.</summary>
    protected void ClearLog()
    {
        lock (_log)
        {
            _log.Clear();
            _log.TrimExcess();
        }
    }

    /// <summary>Runs frames until the condition holds.</summary>
    protected async Task UntilAsync(Func<bool> condition, string what = "it", double limit = 60)
    {
        for (var end = App.Stage.Now + limit; !condition();)
        {
            Assert.True(App.Stage.Now < end, $"{what} did not come within {limit} s. On the screen: {string.Join(" | ", Texts)}");
            await FrameAsync();
        }
    }

    /// <summary>Waits until a text stands on the screen, or an object of that name.</summary>
    protected Task SeeAsync(string textOrName, double limit = 60) => UntilAsync(() => Find(textOrName) != null, $"\"{textOrName}\"", limit);

    /// <summary>Runs the frames of so many seconds.</summary>
    protected async Task RunAsync(double seconds)
    {
        for (var end = App.Stage.Now + seconds; App.Stage.Now < end;)
        {
            await FrameAsync();
        }
    }

    /// <summary>Clicks what has that text or name, as soon as it can be clicked.</summary>
    protected async Task ClickAsync(string textOrName)
    {
        var (target, place) = ((SceneObject?)null, Vector2.Zero);
        await UntilAsync(IsAtRest, $"\"{textOrName}\", free to be clicked,");
        await RunAsync(InputRouter.StandingTime);
        Screen.Point(target!);
        App.Stage.Input.PressPointer();
        await RunAsync(1.0 / 60);
        App.Stage.Input.ReleasePointer();
        await RunAsync(1.0 / 60);

        // Nobody hits what is still flying in.
        bool IsAtRest()
        {
            var before = place;
            target = Find(textOrName, mustBeReachable: true);
            place = target?.WorldPosition ?? default;
            return target != null && place == before;
        }
    }

    /// <summary>Clicks into a field and replaces its text.</summary>
    protected async Task FillAsync(string placeholderOrName, string text)
    {
        await ClickAsync(placeholderOrName);
        await PressAsync(Key.A, command: true);
        await PressAsync(Key.Backspace);
        App.Stage.Input.TypeText(text);
        await RunAsync(1.0 / 60);
    }

    protected async Task PressAsync(Key key, bool shift = false, bool command = false)
    {
        App.Stage.Input.PressKey(new KeyPress(key, shift, command));
        await RunAsync(1.0 / 60);
    }

    /// <summary>What is shown with that name or text; of several the one on top.</summary>
    protected SceneObject? Find(string textOrName, bool mustBeReachable = false) =>
        Shown().LastOrDefault(found => (found.Name == textOrName || TextOf(found) == textOrName) && (!mustBeReachable || IsReachable(found)));

    // What the house has sent waits for the client's next frame: frames go on while there is work, only time does not.
    private async Task FrameAsync()
    {
        for (var work = Stopwatch.StartNew(); !Clock.IsIdle;)
        {
            Assert.True(work.Elapsed < LongestWork, "Client or house is at work without an end");
            App.Stage.Frame();
            await Task.Delay(1, Stop);
        }

        Clock.Advance(TimeSpan.FromSeconds(FrameTime));
        App.Stage.Frame();
    }

    private static string? TextOf(SceneObject shown) => shown.Widget switch
    {
        Label label => label.Text,
        TextControl control => control.Text,
        TextInput { Text.Length: 0 } input => input.Placeholder,
        TextInput input => input.Text,
        _ => null,
    };

    private IEnumerable<SceneObject> Shown() => App.Stage.Root.AllBelow<Widget>().Select(widget => widget.Object);

    private bool IsReachable(SceneObject target)
    {
        var corners = target.Widget!.WorldCorners();
        for (var at = App.Stage.WidgetAt((corners[0] + corners[2]) / 2)?.Object; at != null; at = at.Parent)
        {
            if (at == target)
            {
                return true;
            }
        }

        return false;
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

    private void Open()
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
        File.WriteAllText(file, House.SettingsJson);
        var settings = Change(Settings.Load(file));
        App = new App(new Stage(Clock, log, new Resources(new BuiltInContent())) { ThrowsFaults = true }, settings, _folder);
        Screen = new HeadlessScreen(App.Stage, Clock);
        App.Start();
    }

    private void Close()
    {
        App.Dispose();
        Screen.Dispose();
    }
}
