/*
 * Carries a hand from one seat's answer to the next question. Act has Betting apply the answer,
 * then AskAfter offers the next seat its turn or, when nobody has anything to decide, calls
 * EndRound. That returns uncalled chips first, then pays a lone seat, finishes the last round,
 * runs out the board or opens another round.
 */
namespace Skivo.House.Rules;

public sealed partial class Hand
{
    /// <summary>
    /// A seat's answer to its <see cref="Turn"/>. An amount outside the offered bounds is moved to the nearest bound.
    /// </summary>
    public IReadOnlyList<HandEvent> Act(int seat, Buttons answer, long amount = 0)
    {
        if (Turn is not { } offer || offer.Seat != seat || Chosen(offer, answer) is not { } button)
        {
            return [];
        }

        var player = _seats[seat]!;
        player.RunItTwice = (answer & Buttons.RunItTwice) != 0;
        var (action, chips) = _betting.Answer(player, offer, button, amount);
        Add(new HandEvent.Acted(seat, action, chips, player.Stack, _betting.Top));
        AskAfter(seat);
        return Take();
    }

    /// <summary>What happens when those who have to answer don't: check or fold, show the third card, play for high, buy nothing.</summary>
    public IReadOnlyList<HandEvent> TimeOut() => Waiting switch
    {
        HandWait.Turn => Act(Turn!.Seat, (Turn.Buttons & Buttons.Check) != 0 ? Buttons.Check : Buttons.Fold),
        HandWait.Insurance => AnswerInsurance(false),
        HandWait.OpenCards => [.. InHand.SelectMany(seat => ChooseOpenCard(seat.Seat, 2))],
        HandWait.Declarations => [.. InHand.SelectMany(seat => Declare(seat.Seat, Declaration.High))],
        _ => [],
    };

    /// <summary>A player leaves the table: the cards are folded at once, unless all chips are in already.</summary>
    public IReadOnlyList<HandEvent> Leave(int seat)
    {
        if (Turn?.Seat == seat)
        {
            return Act(seat, Buttons.Fold);
        }

        if (Waiting is HandWait.Start or HandWait.Insurance or HandWait.Over || _seats[seat] is not { CanAct: true } player)
        {
            return [];
        }

        player.Folded = true;
        Add(new HandEvent.Acted(seat, Buttons.Fold, 0, player.Stack, _betting.Top));
        // The one left may be the seat whose turn it is, so EndRound withdraws that offer and the
        // hand ends without its answer.
        if (InHand.Length == 1)
        {
            EndRound();
        }
        else if (Waiting == HandWait.OpenCards)
        {
            ShowOpenCardsWhenChosen();
        }
        else if (Waiting == HandWait.Declarations)
        {
            ShowDeclarationsWhenMade();
        }

        return Take();
    }

    /// <summary>
    /// Fold beats everything else in the answer; then the first kind both answered and offered
    /// counts, so check goes before raise. The result is a whole kind, and Betting.Answer works out
    /// the exact action.
    /// </summary>
    private static Buttons? Chosen(Offer offer, Buttons answer)
    {
        if ((answer & Buttons.Fold) != 0)
        {
            return Buttons.Fold;
        }

        foreach (var kind in (ReadOnlySpan<Buttons>)[Buttons.Check, Offer.Calls, Offer.Raises])
        {
            if ((answer & kind) != 0 && (offer.Buttons & kind) != 0)
            {
                return kind;
            }
        }

        return null;
    }

    private void AskAfter(int seat)
    {
        // A lone seat must not reach Next: ToCall takes the maximum over the others and throws
        // when there are none.
        var next = InHand.Length > 1 ? _betting.Next(seat) : -1;
        if (next < 0)
        {
            EndRound();
            return;
        }

        (Waiting, Turn) = (HandWait.Turn, _betting.OfferTo(_seats[next]!, PotSize));
        Add(new HandEvent.TurnOffered(Turn));
    }

    private void EndRound()
    {
        Turn = null;
        ReturnUncalledChips();
        var inHand = InHand;
        if (inHand.Length == 1)
        {
            Gather();
            WinUncontested(inHand[0]);
        }
        else if (Round == Rules.LastRound)
        {
            Gather();
            EndLastRound();
        }
        else if (inHand.Count(seat => seat.CanAct) <= 1)
        {
            // RunOut gathers the bets itself, because running twice splits the pot in two halves
            // instead.
            RunOut(inHand);
        }
        else
        {
            Gather();
            _betting.Begin(Round + 1);
            StartRound(Round + 1);
            // The search starts one seat after the given one, hence the - 1; for seat 0 it passes
            // -1, which Next wraps back to 0.
            AskAfter(Rules.Game == Game.Stud ? HighestOpenCards() - 1 : Seating.Dealer);
        }
    }

    /// <summary>
    /// Only the part above the second highest bet goes back: bets of 500, 200 and 200 return 300. A
    /// folded seat gets nothing back.
    /// </summary>
    private void ReturnUncalledChips()
    {
        var bets = Players.OrderByDescending(seat => seat.Bet).ToArray();
        var (highest, uncalled) = (bets[0], bets[0].Bet - bets[1].Bet);
        if (uncalled > 0 && !highest.Folded)
        {
            highest.TakeBack(uncalled);
            Add(new HandEvent.ChipsReturned(highest.Seat, uncalled, highest.Stack));
        }
    }

    private void Gather()
    {
        Pots = [.. Pot.Build([.. Players]).Select(pot => pot.Amount)];
        // After a round of checks nothing lies in front of the seats, so no event is sent.
        if (Players.Any(seat => seat.InFront > 0))
        {
            Add(new HandEvent.BetsGathered(Pots));
        }

        ClearBets();
    }

    private void ClearBets()
    {
        foreach (var seat in Players)
        {
            (seat.Bet, seat.InFront) = (0, 0);
        }
    }
}
