namespace Skivo.House.Accounts;

/// <summary>A bet on a match. Sides are 1 home, 0 draw, -1 away; the result is 2 until the match has been played.</summary>
/// <param name="Odds">In hundredths.</param>
public sealed record SportsBet(DateTimeOffset At, string Home, string Away, int Side, int Odds, long Stake, int Result)
{
    public long Winnings => Stake * Odds / 100;
}
