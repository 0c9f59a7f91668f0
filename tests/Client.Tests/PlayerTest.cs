using System.Globalization;
using Skivo.Gallery;
using Skivo.House;
using Skivo.House.Accounts;
using Skivo.House.Web;
using Skivo.Platform.Diagnostics;
using Skivo.Platform.Headless;
using Skivo.Platform.Input;
using Skivo.Platform.Scene;

namespace Skivo.Client.Tests;

/// <summary>
/// A real house and a <see cref="TestPlayer"/> in it, for whom the test speaks without naming him. More players come with
/// <see cref="AddPlayer"/>; all share the house's clock.
/// </summary>
public abstract class PlayerTest : IAsyncLifetime
{
    private readonly SharedFrames _frames = new(new WorkClock());
    private readonly List<TestPlayer> _players = [];

    protected WorkClock Clock => _frames.Clock;

    protected PracticeHouse House { get; private set; } = null!;

    protected AccountBook Accounts => House.Accounts;

    protected HouseWeb Web => House.Web;

    /// <summary>The first player.</summary>
    protected TestPlayer Me => _players[0];

    protected App App => Me.App;

    protected HeadlessScreen Screen => Me.Screen;

    protected IReadOnlyList<(LogKind Kind, string Text)> Log => Me.Log;

    protected IReadOnlyList<string> Texts => Me.Texts;

    /// <summary>What any of the clients has logged as a fault.</summary>
    protected IEnumerable<string> Faults => _players.SelectMany(player => player.Faults);

    /// <inheritdoc cref="SharedFrames.FrameTime"/>
    protected double FrameTime
    {
        get => _frames.FrameTime;
        set => _frames.FrameTime = value;
    }

    /// <inheritdoc cref="SharedFrames.Ran"/>
    protected event Action FramesRan
    {
        add => _frames.Ran += value;
        remove => _frames.Ran -= value;
    }

    /// <summary>The settings of the clients, for tests that change some.</summary>
    protected virtual Settings Change(Settings settings) => settings;

    protected virtual HouseOptions Options => new() { Clock = Clock, Content = SampleStage.FindContent(), Seed = 7, Promotes = false };

    /// <summary>
    /// Whether lines may pause where the environment chooses the manners. A web question that a pause holds up is given up, and the
    /// player told to ask again: not for tests that need the first answer, or choose by themselves which questions fail.
    /// </summary>
    protected virtual bool BearsPauses => true;

    protected static CancellationToken Stop => TestContext.Current.CancellationToken;

    /// <summary>A text of the string table.</summary>
    protected string Text(string key) => App.StringPack.GetString(key);

    public virtual async ValueTask InitializeAsync()
    {
        House = await PracticeHouse.StartAsync(WithChosenManners(Options), Stop);
        AddPlayer();
    }

    public virtual async ValueTask DisposeAsync()
    {
        foreach (var player in _players)
        {
            await player.DisposeAsync();
        }

        await House.DisposeAsync();
        GC.SuppressFinalize(this);
    }

    /// <summary>Any test can be played by a house of other manners: the environment chooses their seed.</summary>
    private HouseOptions WithChosenManners(HouseOptions options)
    {
        if (!int.TryParse(Environment.GetEnvironmentVariable("MANNERS"), CultureInfo.InvariantCulture, out var seed))
        {
            return options;
        }

        var manners = Manners.Of(seed);
        manners.Pause = BearsPauses ? manners.Pause : default;
        return options with { Manners = manners };
    }

    /// <summary>Starts one more client.</summary>
    protected TestPlayer AddPlayer()
    {
        _players.Add(new TestPlayer(House, _frames, Change));
        return _players[^1];
    }

    protected void Restart() => Me.Restart();

    protected void ClearLog() => Me.ClearLog();

    protected Task UntilAsync(Func<bool> condition, string what = "it", double limit = 60) => Me.UntilAsync(condition, what, limit);

    protected Task SeeAsync(string textOrName, double limit = 60) => Me.SeeAsync(textOrName, limit);

    protected Task RunAsync(double seconds) => Me.RunAsync(seconds);

    /// <summary>Runs until all has come that is on its way now, and what is said to it: for what must not follow.</summary>
    protected Task SettleAsync() => RunAsync(0.5 + (2 * House.Manners.Lag.Most) + House.Manners.MoneyLag + House.Manners.Pause.Most);

    protected Task ClickAsync(string textOrName) => Me.ClickAsync(textOrName);

    protected Task FillAsync(string placeholderOrName, string text) => Me.FillAsync(placeholderOrName, text);

    protected Task PressAsync(Key key, bool shift = false, bool command = false) => Me.PressAsync(key, shift, command);

    protected SceneObject? Find(string textOrName, bool mustBeReachable = false) => Me.Find(textOrName, mustBeReachable);
}
