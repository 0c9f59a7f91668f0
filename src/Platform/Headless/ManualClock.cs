/*
 * Gives code that takes a TimeProvider a time that moves only in Advance. Advance goes from one
 * due timer to the next, sets the clock to that moment and calls back, so a callback reads the
 * time at which it was due. Timers enter the shared list through Change, which CreateTimer calls,
 * and the lock guards that list and the due times.
 */
namespace Skivo.Platform.Headless;

/// <summary>A clock that only moves when told to, so that a minute of the game passes in a moment.</summary>
public class ManualClock(DateTimeOffset? start = null) : TimeProvider
{
    private readonly DateTimeOffset _start = start ?? new DateTimeOffset(2026, 1, 15, 20, 0, 0, TimeSpan.Zero);
    private readonly Lock _lock = new();
    private readonly List<Timer> _timers = [];
    private long _ticks;

    /// <summary>
    /// One timestamp unit is one TimeSpan tick, which lets due times and _start add ticks without
    /// converting.
    /// </summary>
    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override long GetTimestamp() => Interlocked.Read(ref _ticks);

    public override DateTimeOffset GetUtcNow() => _start.AddTicks(GetTimestamp());

    /// <summary>Moves on and fires every timer that falls due, in order.</summary>
    public void Advance(TimeSpan time)
    {
        var end = GetTimestamp() + time.Ticks;
        while (true)
        {
            Timer? next;
            lock (_lock)
            {
                // Searched anew each round, so a timer that a callback sets within the span still
                // fires in this call. Of equal due times, the first in the list wins.
                next = _timers.Where(timer => timer.DueAt <= end).MinBy(timer => timer.DueAt);
                Interlocked.Exchange(ref _ticks, next == null ? end : Math.Max(GetTimestamp(), next.DueAt));
                // Before the callback, so that a Change made in it is not overwritten.
                next?.Rearm();
            }

            if (next == null)
            {
                return;
            }

            // Outside the lock, so other threads can use the clock while the callback runs.
            next.Fire();
        }
    }

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var timer = new Timer(this, callback, state);
        timer.Change(dueTime, period);
        return timer;
    }

    private sealed class Timer(ManualClock clock, TimerCallback callback, object? state) : ITimer
    {
        private TimeSpan _period;

        public long DueAt { get; private set; } = long.MaxValue;

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            lock (clock._lock)
            {
                _period = period;
                // A negative time, such as Timeout.InfiniteTimeSpan, switches the timer off; zero
                // makes it due at the next Advance.
                DueAt = dueTime < TimeSpan.Zero ? long.MaxValue : clock.GetTimestamp() + dueTime.Ticks;
                clock._timers.Remove(this);
                if (DueAt != long.MaxValue)
                {
                    clock._timers.Add(this);
                }
            }

            return true;
        }

        public void Rearm()
        {
            if (_period > TimeSpan.Zero)
            {
                // Counted from the due time: with 1 s for both, Advance by 3 s fires at 1, 2 and 3
                // s.
                DueAt += _period.Ticks;
            }
            else
            {
                DueAt = long.MaxValue;
                clock._timers.Remove(this);
            }
        }

        public void Fire() => callback(state);

        public void Dispose() => Change(Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);

        public ValueTask DisposeAsync()
        {
            Dispose();
            return ValueTask.CompletedTask;
        }
    }
}
