using Skivo.Cards;

namespace Skivo.House.Rules;

/// <summary>
/// What happens in a hand, in the order in which a table tells its players. Arrays have an entry for each seat number.
/// </summary>
public abstract record HandEvent
{
    public sealed record AntesPaid(long[] Antes, long[] Stacks) : HandEvent;

    public sealed record BlindPaid(int Seat, Buttons Kind, long Bet, long Stack, long TopStakes) : HandEvent;

    /// <summary>The first cards of each seat, none where nobody plays.</summary>
    public sealed record HandsDealt(byte[][] Cards) : HandEvent;

    /// <summary>Stud: three cards to each seat, which now chooses the one to turn up.</summary>
    public sealed record OpenCardsWanted(byte[][] Cards) : HandEvent;

    /// <summary>Stud: a seat has chosen; its cards in their new order, the open one last.</summary>
    public sealed record OpenCardChosen(int Seat, int Position, byte[] Cards) : HandEvent;

    public sealed record OpenCardsShown(int[] Positions, byte[] Cards) : HandEvent;

    /// <summary>Stud: the next card of each seat, 0 where nobody gets one. The last one lies face down.</summary>
    public sealed record CardsDealt(int Position, byte[] Cards, bool FaceDown) : HandEvent;

    public sealed record RoundStarted(int Round) : HandEvent;

    /// <summary>Cards for the board, from this place on (0, 3 or 4); run 1 is the second board of a hand that is run twice.</summary>
    public sealed record BoardDealt(int Run, int Position, byte[] Cards) : HandEvent;

    public sealed record TurnOffered(Offer Offer) : HandEvent;

    public sealed record Acted(int Seat, Buttons Button, long Chips, long Stack, long TopStakes) : HandEvent;

    public sealed record ChipsReturned(int Seat, long Chips, long Stack) : HandEvent;

    public sealed record BetsGathered(long[] Pots) : HandEvent;

    /// <summary>The rest of the board comes twice, each time for half of the pot.</summary>
    public sealed record RunningTwice : HandEvent;

    public sealed record CardsShown(int Seat, byte[] Cards) : HandEvent;

    public sealed record InsuranceOffered(int Seat, long Premium, long Guarantee) : HandEvent;

    public sealed record InsuranceAnswered(int Seat, bool Bought) : HandEvent;

    public sealed record InsurancePaid(int Seat, long Guarantee) : HandEvent;

    public sealed record DeclarationsWanted(int[] Seats) : HandEvent;

    public sealed record Declared(int Seat, Declaration Declaration) : HandEvent;

    public sealed record DeclarationsShown(Declaration[] Declarations) : HandEvent;

    public sealed record ShowdownStarted : HandEvent;

    /// <summary>The hands that were shown, <see cref="MadeHand.None"/> for all others.</summary>
    public sealed record HandsValued(int Run, MadeHand[] High, MadeHand[] Low) : HandEvent;

    public sealed record PotPaid(int Pot, long Amount, long[] Shares) : HandEvent;

    /// <summary>The hand is over. Won tells with which side a seat won something.</summary>
    public sealed record Ended(long[] Stacks, long[] Gains, Declaration[] Won) : HandEvent;

    /// <summary>A seat whose cards nobody saw may still show them.</summary>
    public sealed record ShowOffered(int Seat, bool Winner) : HandEvent;
}
