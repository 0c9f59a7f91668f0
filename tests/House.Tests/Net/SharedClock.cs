using Skivo.Protocol.Frames;

namespace Skivo.House.Tests.Net;

/// <summary>
/// The clock of a test in which house and clients share a process. It stands still until the test moves it, which it may
/// do only while nobody works: then an evening passes in a moment and no time-out is missed or met by chance.
/// </summary>
public sealed class SharedClock : TimeProvider, IWorkClock
{
    private readonly DateTimeOffset _start = new(2026, 1, 15, 20, 0, 0, TimeSpan.Zero);
    private readonly Lock _gate = new();
    private readonly List<Timer> _timers = [];
    private long _ticks;
    private long _work;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    /// <summary>No bytes are under way and no job is being done.</summary>
    public bool IsIdle => Interlocked.Read(ref _work) <= 0;

    public TimeSpan Passed => new(GetTimestamp());

    public override long GetTimestamp() => Interlocked.Read(ref _ticks);

    public override DateTimeOffset GetUtcNow() => _start.AddTicks(GetTimestamp());

    public void Begin(int amount = 1) => Interlocked.Add(ref _work, amount);

    public void End(int amount = 1) => Interlocked.Add(ref _work, -amount);

    /// <summary>Moves to the next timer that falls due within this time and fires it. False when there is none, and the time is over.</summary>
    public bool Step(TimeSpan most)
    {
        Timer? next;
        lock (_gate)
        {
            var end = _ticks + most.Ticks;
            next = _timers.MinBy(timer => timer.DueAt);
            if (next?.DueAt > end)
            {
                next = null;
            }

            Interlocked.Exchange(ref _ticks, next is null ? end : Math.Max(_ticks, next.DueAt));
            next?.Rearm();
        }

        next?.Fire();
        return next is not null;
    }

    /// <summary>Lets time pass, whatever work there is, and fires every timer that falls due, in order.</summary>
    public void Advance(TimeSpan time)
    {
        var end = GetTimestamp() + time.Ticks;
        while (Step(new TimeSpan(end - GetTimestamp())))
        {
        }
    }

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var timer = new Timer(this, callback, state);
        timer.Change(dueTime, period);
        return timer;
    }

    private sealed class Timer(SharedClock clock, TimerCallback callback, object? state) : ITimer
    {
        private TimeSpan _period;

        public long DueAt { get; private set; }

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            lock (clock._gate)
            {
                clock._timers.Remove(this);
                (_period, DueAt) = (period, clock._ticks + dueTime.Ticks);
                if (dueTime >= TimeSpan.Zero)
                {
                    clock._timers.Add(this);
                }
            }

            return true;
        }

        public void Rearm()
        {
            clock._timers.Remove(this);
            if (_period > TimeSpan.Zero)
            {
                DueAt += _period.Ticks;
                clock._timers.Add(this);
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
