namespace Skivo.House.Accounts;

/// <summary>A bet on the match with the number <paramref name="Event"/>. Sides are 1 home, 0 draw, -1 away.</summary>
/// <param name="Odds">In hundredths.</param>
public sealed record SportsBet(int Number, int Event, DateTimeOffset At, string Home, string Away, int Side, int Odds, long Stake)
{
    private const int Undecided = 2;

    /// <summary>The side that has won; 2 until the final whistle.</summary>
    public int Result { get; internal set; } = Undecided;

    public bool IsOpen => Result == Undecided;

    public long Winnings => Stake * Odds / 100;
}
