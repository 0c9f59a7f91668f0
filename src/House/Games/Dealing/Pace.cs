namespace Skivo.House.Games.Dealing;

/// <summary>
/// A table's time. Messages go out at once, and the table keeps count of how long clients take to show them, so that
/// nobody's time runs before he sees his turn.
/// </summary>
/// <param name="gate">The table's lock, under which all that is planned here happens.</param>
internal sealed class Pace(TableSetup setup, Lock gate)
{
    /// <summary>Clients count from the moment at which they show the clock, which may be a little late.</summary>
    public static readonly TimeSpan Grace = TimeSpan.FromSeconds(3);

    private static readonly TimeSpan Frame = TimeSpan.FromSeconds(1 / 60.0), Moment = TimeSpan.FromSeconds(0.25);

    private DateTimeOffset _shownAt;
    private int _step;

    public DateTimeOffset Now => setup.Clock.GetUtcNow();

    /// <summary>How much longer clients are busy with what they have been told.</summary>
    public TimeSpan Lag => Until(_shownAt);

    /// <summary>Nothing for a moment that has passed.</summary>
    public TimeSpan Until(DateTimeOffset moment) => moment - Now is { Ticks: > 0 } left ? left : TimeSpan.Zero;

    /// <summary>When an invented player answers who needs so long for it: he begins when he sees what he is asked.</summary>
    public TimeSpan Thought(TimeSpan time) => Lag + (time * setup.Thinking);

    /// <summary>Clients have one more message to show.</summary>
    public void Show(double seconds) => _shownAt = Now + Lag + TimeSpan.FromSeconds(seconds) + Frame;

    /// <summary>There is nobody who could still be busy.</summary>
    public void CatchUp() => _shownAt = Now;

    /// <summary>Something beside the game. It has to look for itself whether it is still wanted.</summary>
    public void After(TimeSpan delay, Action action)
    {
        ITimer? timer = null;
        timer = setup.Clock.CreateTimer(_ =>
        {
            lock (gate)
            {
                if (setup.Manners.StandsStill)
                {
                    timer!.Change(Moment, Timeout.InfiniteTimeSpan);
                    return;
                }

                timer!.Dispose();
                try
                {
                    action();
                }
                catch (Exception error)
                {
                    // An exception on a timer's thread would end the whole house.
                    setup.Log.Write($"Table {setup.Number} failed: {error}");
                }
            }
        }, null, delay, Timeout.InfiniteTimeSpan);
    }

    /// <summary>The next step of the game. Only the one planned last is taken.</summary>
    public void Next(TimeSpan delay, Action action)
    {
        var step = ++_step;
        After(delay, () =>
        {
            if (step == _step)
            {
                action();
            }
        });
    }
}
