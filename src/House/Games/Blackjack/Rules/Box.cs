namespace Skivo.House.Games.Blackjack.Rules;

/// <summary>A player's part in one round.</summary>
public sealed class Box(int seat, long stack)
{
    public int Seat => seat;

    /// <summary>His chips beside those that are bet.</summary>
    public long Stack { get; internal set; } = stack;

    /// <summary>None without a bet, two after a split.</summary>
    public List<BlackjackHand> Hands { get; } = [];

    public bool HasBet => Hands.Count > 0;

    /// <summary>He has let the round pass without a bet.</summary>
    public bool HasPassed { get; internal set; }

    /// <summary>The command with which he has answered the dealer's ace, 0 before that.</summary>
    public uint InsuranceAnswer { get; internal set; }

    /// <summary>What is bet on the dealer's blackjack, until he has looked.</summary>
    public long Insurance { get; internal set; }
}
