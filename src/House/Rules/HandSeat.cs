namespace Skivo.House.Rules;

/// <summary>A player in a hand.</summary>
public sealed class HandSeat
{
    internal HandSeat(int seat, long stack) => (Seat, Stack, StartStack) = (seat, stack, stack);

    public int Seat { get; }

    public long StartStack { get; }

    public long Stack { get; internal set; }

    /// <summary>Chips of this round that others have to match.</summary>
    public long Bet { get; internal set; }

    /// <summary>All chips in front of the seat: its bet, and its ante until that is gathered.</summary>
    public long InFront { get; internal set; }

    public byte[] Cards { get; internal set; } = [];

    public bool Folded { get; internal set; }

    public bool AllIn => !Folded && Stack == 0;

    /// <summary>The cards lie open, so they may be shown to everybody.</summary>
    public bool Shown { get; internal set; }

    /// <summary>Whether the last answer asked to run it twice.</summary>
    public bool RunItTwice { get; internal set; }

    public Declaration Declaration { get; internal set; }

    /// <summary>All chips put in over the whole hand.</summary>
    internal long Committed { get; set; }

    /// <summary>The highest bet when the seat last acted in this round, -1 before it did.</summary>
    internal long Answered { get; set; } = -1;

    internal bool CanAct => !Folded && Stack > 0;

    internal long PayAnte(long amount)
    {
        amount = Math.Min(amount, Stack);
        Stack -= amount;
        InFront += amount;
        Committed += amount;
        return amount;
    }

    internal long PayBet(long amount)
    {
        amount = PayAnte(amount);
        Bet += amount;
        return amount;
    }

    internal void TakeBack(long amount)
    {
        Stack += amount;
        InFront -= amount;
        Committed -= amount;
        Bet -= amount;
    }
}
