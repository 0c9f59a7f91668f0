namespace Skivo.House.Accounts;

/// <summary>Days on which the player came by, up to five in a row, one reward each.</summary>
public sealed class AttendanceCard
{
    public const int Days = 5;

    private readonly Lock _gate = new();
    private DateOnly _last;
    private int _collected;

    /// <summary>How many rewards of this round were taken, and whether today's is among them.</summary>
    public (int Collected, bool IsTodayTaken) On(DateOnly today)
    {
        lock (_gate)
        {
            if (_last != today && _collected == Days)
            {
                _collected = 0;
            }

            return (_collected, _last == today);
        }
    }

    /// <summary>The day of the round, counted from 0, whose reward is due; null when it was taken today.</summary>
    public int? Collect(DateOnly today)
    {
        lock (_gate)
        {
            var (collected, isTaken) = On(today);
            if (isTaken)
            {
                return null;
            }

            (_last, _collected) = (today, collected + 1);
            return collected;
        }
    }
}
