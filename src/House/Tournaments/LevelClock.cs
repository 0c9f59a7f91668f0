namespace Skivo.House.Tournaments;

/// <summary>The levels and breaks of a tournament. A break begins only when it is told to, and the levels wait for it.</summary>
internal sealed class LevelClock(TournamentPlan plan, DateTimeOffset start)
{
    private readonly TimeSpan _length = TimeSpan.FromMinutes(plan.LevelMinutes);

    /// <summary>Goes on counting beyond the last blinds, since breaks do.</summary>
    private int _round = 1;
    private DateTimeOffset _endsAt = start.AddMinutes(plan.LevelMinutes);

    public int Level => Math.Min(_round, plan.BigBlinds.Count);

    /// <summary>The last level before a break has run out.</summary>
    public bool IsBreakDue { get; private set; }

    public bool IsBreak { get; private set; }

    /// <summary>How many have begun.</summary>
    public int Breaks { get; private set; }

    /// <summary>Of the level, or of the break.</summary>
    public TimeSpan Left(DateTimeOffset now) => _endsAt > now ? _endsAt - now : TimeSpan.Zero;

    public TimeSpan UntilBreak(DateTimeOffset now) =>
        IsBreak ? TimeSpan.Zero : Left(now) + _length * ((plan.LevelsToBreak - _round % plan.LevelsToBreak) % plan.LevelsToBreak);

    /// <summary>True when a break has ended.</summary>
    public bool Advance(DateTimeOffset now)
    {
        var wasBreak = IsBreak;
        while (!IsBreakDue && now >= _endsAt)
        {
            if (!IsBreak && _round % plan.LevelsToBreak == 0)
            {
                IsBreakDue = true;
            }
            else
            {
                (_round, _endsAt, IsBreak) = (_round + 1, _endsAt + _length, false);
            }
        }

        return wasBreak && !IsBreak;
    }

    public void BeginBreak(DateTimeOffset now) =>
        (IsBreakDue, IsBreak, Breaks, _endsAt) = (false, true, Breaks + 1, now.AddMinutes(plan.BreakMinutes));
}
