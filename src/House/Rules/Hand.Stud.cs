/*
 * Handles what stud and hi-lo hands add: the choice of an open card, the later streets and the
 * declarations. DealOpenCardChoice deals and waits, each ChooseOpenCard stores one choice, and the
 * last one missing turns up the cards and starts the betting. Declarations follow the same
 * pattern, from AskDeclarations through Declare to ShowDown. Seats may answer in any order, but
 * only once each.
 */
using Skivo.Cards;

namespace Skivo.House.Rules;

public sealed partial class Hand
{
    /// <summary>Places of the cards that lie open: the third to the sixth.</summary>
    private const int FirstOpen = 2, LastOpen = 5;

    /// <summary>
    /// By seat number, the place each player chose, or -1 while there is no choice. It is filled
    /// when the cards are dealt, so ChooseOpenCard must check Waiting before it looks in here.
    /// </summary>
    private int[] _openPositions = [];
    private bool _areCardsOpen;

    /// <summary>The cards that everybody sees of a stud hand.</summary>
    public byte[] OpenCards(int seat) =>
        _areCardsOpen && _seats[seat] is { Folded: false } player
            ? [.. player.Cards.Skip(FirstOpen).Take(LastOpen - FirstOpen + 1)]
            : [];

    /// <summary>Turns up one of the first three cards, 0 to 2; it moves to the third place.</summary>
    public IReadOnlyList<HandEvent> ChooseOpenCard(int seat, int position)
    {
        if (Waiting != HandWait.OpenCards || position is < 0 or > FirstOpen || _seats[seat] is not { Folded: false } player
            || _openPositions[seat] >= 0)
        {
            return [];
        }

        // The swap keeps the open card at index 2, where OpenCards starts to read. Choosing 0
        // turns A, B, C into C, B, A; choosing 2 changes nothing.
        _openPositions[seat] = position;
        (player.Cards[position], player.Cards[FirstOpen]) = (player.Cards[FirstOpen], player.Cards[position]);
        Add(new HandEvent.OpenCardChosen(seat, position, [.. player.Cards]));
        ShowOpenCardsWhenChosen();
        return Take();
    }

    /// <summary>A player says at the end of a hi-lo hand what he plays for.</summary>
    public IReadOnlyList<HandEvent> Declare(int seat, Declaration declaration)
    {
        if (Waiting != HandWait.Declarations || declaration is not (Declaration.High or Declaration.Low or Declaration.Swing)
            || _seats[seat] is not { Folded: false, Declaration: Declaration.None } player)
        {
            return [];
        }

        player.Declaration = declaration;
        Add(new HandEvent.Declared(seat, declaration));
        ShowDeclarationsWhenMade();
        return Take();
    }

    private void DealOpenCardChoice()
    {
        foreach (var seat in Players)
        {
            seat.Cards = _deck.Draw(Rules.HoleCards);
        }

        _openPositions = [.. _seats.Select(_ => -1)];
        Waiting = HandWait.OpenCards;
        Add(new HandEvent.OpenCardsWanted(BySeat<byte[]>(seat => [.. seat.Cards], [])));
    }

    private void ShowOpenCardsWhenChosen()
    {
        // Only seats still in the hand are waited for, so a folded one can't hold up the others.
        if (InHand.Any(seat => _openPositions[seat.Seat] < 0))
        {
            return;
        }

        (Waiting, _areCardsOpen) = (HandWait.Turn, true);
        // Seats that never chose still hold -1 and are reported as position 0.
        Add(new HandEvent.OpenCardsShown([.. _openPositions.Select(position => Math.Max(position, 0))],
            BySeat(seat => seat.Folded ? CardDefine.CX_CARD_NOTUSE : seat.Cards[FirstOpen], CardDefine.CX_CARD_NOTUSE)));
        Add(new HandEvent.RoundStarted(0));
        if (Rules.BringIn == 0)
        {
            // HighestOpenCards reads through OpenCards, which returns nothing until _areCardsOpen
            // is set, so the flag has to come first. One is taken off because AskAfter begins with
            // the seat that follows.
            AskAfter(HighestOpenCards() - 1);
            return;
        }

        // The tuple compares ranks first, and suits only decide between equal ranks.
        var lowest = InHand.MinBy(seat => (CardMask.RankOf(seat.Cards[FirstOpen]), CardDefine.CX_CARD_SUIT(seat.Cards[FirstOpen])))!;
        _betting.Force(Rules.BringIn);
        Pay(lowest.Seat, Buttons.Bet, Rules.BringIn);
        AskAfter(lowest.Seat);
    }

    private void DealStreet(int round)
    {
        // Folded seats draw nothing, so the deck moves on by one card for each player still in.
        var cards = BySeat(seat => seat.Folded ? CardDefine.CX_CARD_NOTUSE : _deck.Draw(), CardDefine.CX_CARD_NOTUSE);
        foreach (var seat in InHand)
        {
            seat.Cards = [.. seat.Cards, cards[seat.Seat]];
        }

        // Rounds 1 to 3 fill places 3 to 5, which lie open. Round 4 gives place 6, beyond
        // LastOpen, so that card is dealt face down.
        Add(new HandEvent.CardsDealt(FirstOpen + round, cards, FirstOpen + round > LastOpen));
    }

    /// <summary>The seat that opens the betting; of equal hands the first from the dealer's left.</summary>
    private int HighestOpenCards() => InHand
        .OrderByDescending(seat => HandEvaluator.Strength(OpenCards(seat.Seat)))
        .ThenBy(seat => FromDealer(seat.Seat)).First().Seat;

    private void AskDeclarations()
    {
        Waiting = HandWait.Declarations;
        Add(new HandEvent.DeclarationsWanted([.. InHand.Select(seat => seat.Seat)]));
    }

    private void ShowDeclarationsWhenMade()
    {
        // Runs after each declaration, and only the one that completes the set goes on to the
        // showdown.
        if (InHand.All(seat => seat.Declaration != Declaration.None))
        {
            Add(new HandEvent.DeclarationsShown(BySeat(seat => seat.Folded ? Declaration.None : seat.Declaration, Declaration.None)));
            ShowDown();
        }
    }
}
