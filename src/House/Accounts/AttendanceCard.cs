namespace Skivo.House.Accounts;

/// <summary>Days on which the player came by, up to five in a row, one reward each.</summary>
public sealed class AttendanceCard
{
    public const int Days = 5;

    private readonly Lock _gate = new();

    /// <param name="Last">The day on which the last reward was taken.</param>
    internal sealed record Stamps(DateOnly Last, int Collected);

    internal Stamps Kept { get; set; } = new(default, 0);

    /// <summary>How many rewards of this round were taken, and whether today's is among them.</summary>
    public (int Collected, bool IsTodayTaken) On(DateOnly today)
    {
        var (last, collected) = Kept;
        return (last == today ? collected : collected % Days, last == today);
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

            Kept = new(today, collected + 1);
            return collected;
        }
    }
}
