namespace Skivo.House.Net;

/// <summary>What is on its way in one direction of a connection. Nothing overtakes anything.</summary>
internal sealed class Flight : IDisposable
{
    private readonly TimeProvider _clock;
    private readonly Queue<(long Due, Action Land)> _queue = new();
    private readonly Lock _gate = new();
    private readonly ITimer _next;
    private long _last;
    private bool _isLanding, _isHurried;

    public Flight(TimeProvider clock)
    {
        _clock = clock;
        _next = clock.CreateTimer(_ => Land(), null, Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);
    }

    /// <summary>Does something so many seconds from now, and after all that was sent before. Without a wait it is done within the call.</summary>
    public void Send(double seconds, Action land)
    {
        lock (_gate)
        {
            _last = Math.Max(_last, _clock.GetTimestamp() + (long)(seconds * _clock.TimestampFrequency));
            _queue.Enqueue((_last, land));
        }

        Land();
    }

    /// <summary>All of it arrives at once, and whatever still comes.</summary>
    public void Hurry()
    {
        lock (_gate)
        {
            _isHurried = true;
        }

        Land();
    }

    public void Dispose() => _next.Dispose();

    // Outside of the gate, since a message that arrives has others sent. One thread lands all that is due, so that their order holds.
    private void Land()
    {
        lock (_gate)
        {
            if (_isLanding)
            {
                return;
            }

            _isLanding = true;
        }

        while (TakeDue() is { } land)
        {
            land();
        }
    }

    private Action? TakeDue()
    {
        lock (_gate)
        {
            if (!_queue.TryPeek(out var next))
            {
                _isLanding = false;
                return null;
            }

            var left = next.Due - _clock.GetTimestamp();
            if (left <= 0 || _isHurried)
            {
                return _queue.Dequeue().Land;
            }

            _isLanding = false;
            _next.Change(TimeSpan.FromMilliseconds(Math.Ceiling(left * 1000.0 / _clock.TimestampFrequency)), Timeout.InfiniteTimeSpan);
            return null;
        }
    }
}
