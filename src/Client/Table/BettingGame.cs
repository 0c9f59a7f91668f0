namespace Skivo.Client.Table;

/// <summary>
/// A table that is played with hole cards, bets and pots: Hold'em, Omaha and stud. They differ in the numbers below, and in
/// message classes that share their bodies (Protocol/GameCommon, BettingHand and HandRecords), so that one method handles
/// the message of all three. What only one of them has stands in its own class.
/// </summary>
public abstract class BettingGame : BaseGame
{
    /// <summary>The most seats that a table of this game can have: the length of every array with one element a seat.</summary>
    protected abstract int MaxSeats { get; }

    /// <summary>How many cards a player holds.</summary>
    protected abstract int HoleCards { get; }

    /// <summary>
    /// Whether a message's seat exists at this table. -1 means nobody and passes in silence, any other wrong number is logged.
    /// </summary>
    protected bool IsSeat(sbyte seat)
    {
        if (seat >= 0 && seat < MaxSeats)
        {
            return true;
        }

        if (seat != -1)
        {
            Log.Warning($"{GetType().Name} has no seat {seat}");
        }

        return false;
    }
}
