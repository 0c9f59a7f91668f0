using System.Diagnostics;
using Skivo.Platform.Scene;

namespace Skivo.Client.Tests;

/// <summary>The frames of all clients of a test: each runs its own whoever is waited for, and time stands still while anybody is at work.</summary>
public sealed class SharedFrames(WorkClock clock)
{
    private static readonly TimeSpan LongestWork = TimeSpan.FromMinutes(1);

    // Only for work whose end wakes nobody.
    private static readonly TimeSpan LongestRest = TimeSpan.FromMilliseconds(5);

    private readonly List<Stage> _stages = [];
    private volatile TaskCompletionSource _woken = new();

    public WorkClock Clock => clock;

    /// <summary>Called after each round of frames, for who looks at all of them.</summary>
    public event Action? Ran;

    /// <summary>How long a frame takes; long games get by with fewer of them.</summary>
    public double FrameTime { get; set; } = 1.0 / 60;

    public void Add(Stage stage)
    {
        stage.Wake = () => _woken.TrySetResult();
        _stages.Add(stage);
    }

    public void Remove(Stage stage) => _stages.Remove(stage);

    // What the house has sent waits for a client's next frame: frames go on while there is work, only time does not.
    public async Task NextAsync()
    {
        for (var work = Stopwatch.StartNew(); !clock.IsIdle;)
        {
            Assert.True(work.Elapsed < LongestWork, "Client or house is at work without an end");
            _woken = new(TaskCreationOptions.RunContinuationsAsynchronously);
            RunAll();
            if (!_stages.Exists(stage => stage.HasWork))
            {
                await Task.WhenAny(_woken.Task, clock.Idle, Task.Delay(LongestRest, TestContext.Current.CancellationToken));
            }
        }

        clock.Advance(TimeSpan.FromSeconds(FrameTime));
        RunAll();
    }

    private void RunAll()
    {
        _stages.ForEach(stage => stage.Frame());
        Ran?.Invoke();
    }
}
