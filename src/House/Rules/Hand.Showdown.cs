/*
 * Ends a hand by finding the winners, paying them and reporting the result. EndLastRound goes
 * straight to ShowDown, or at hi-lo tables asks for declarations first. WinUncontested pays a lone
 * winner without comparing cards. Both credit the stacks through Pay before they call End, which
 * works out the gains from those stacks. Shares and sides are arrays by seat number.
 */
using Skivo.Cards;

namespace Skivo.House.Rules;

public sealed partial class Hand
{
    /// <summary>
    /// Counts seats from the dealer's left, so the dealer comes last. With six seats and the dealer
    /// at 4, seat 5 gives 0, seat 0 gives 1 and seat 4 gives 5. Adding the length keeps the
    /// remainder from going negative.
    /// </summary>
    private int FromDealer(int seat) => (seat - Seating.Dealer - 1 + _seats.Length) % _seats.Length;

    private void EndLastRound()
    {
        if (Rules.HiLo)
        {
            AskDeclarations();
        }
        else
        {
            ShowDown();
        }
    }

    private void ShowDown()
    {
        Add(new HandEvent.ShowdownStarted());
        var pots = Pot.Build([.. Players]);
        var runs = RunsTwice ? 2 : 1;
        var high = Enumerable.Range(0, runs).Select(run => BySeat(seat => Value(seat.Seat, run), MadeHand.None)).ToArray();
        var low = BySeat(seat => LowValue(seat.Seat), MadeHand.None);
        ShowHands(pots, high[0]);
        for (var run = 0; run < runs; run++)
        {
            // This has to follow ShowHands, because Shown blanks the value of each hand that is
            // still hidden.
            Add(new HandEvent.HandsValued(run, Shown(high[run]), Shown(low)));
        }

        long[] mainPot = [];
        var sides = new Declaration[_seats.Length];
        for (var i = 0; i < (RunsTwice ? runs : pots.Count); i++)
        {
            // In a hand run twice, i counts boards: Pots[i] goes to the best hands on board i,
            // among the seats of the main pot. Otherwise i counts the main and side pots, and all
            // are judged on board 0.
            var pot = RunsTwice ? new Pot(Pots[i], pots[0].Seats) : pots[i];
            var shares = new long[_seats.Length];
            PayPot(pot, high[RunsTwice ? i : 0], low, shares, sides);
            Pay(i, pot.Amount, shares);
            mainPot = i == 0 ? shares : mainPot;
        }

        SettleInsurance(mainPot);
        End(sides);
    }

    private void WinUncontested(HandSeat winner)
    {
        Add(new HandEvent.ShowdownStarted());
        var shares = new long[_seats.Length];
        // PotSize adds up Committed, which paying out doesn't change, so the event below reports
        // the same amount.
        shares[winner.Seat] = PotSize;
        var sides = new Declaration[_seats.Length];
        sides[winner.Seat] = Declaration.High;
        Pay(0, PotSize, shares);
        End(sides);
    }

    /// <summary>
    /// The last one to bet shows first, or else the first from the dealer's left; who can't win any more may keep his
    /// cards to himself. With somebody all in, everybody shows.
    /// </summary>
    private void ShowHands(List<Pot> pots, MadeHand[] hands)
    {
        var inHand = InHand;
        var first = inHand.Any(seat => seat.Seat == _betting.Aggressor) ? _betting.Aggressor : Seating.Dealer + 1;
        var order = inHand.OrderBy(seat => (seat.Seat - first + _seats.Length) % _seats.Length);
        var all = Rules.HiLo || inHand.Any(seat => seat.AllIn);
        foreach (var seat in order)
        {
            // Show marks a seat at once, so each later seat is measured against those before it.
            // With strengths 50, 70 and 60 in showing order, the first two show and the third need
            // not. A tie still shows, and one pot that the seat could win is enough.
            if (all || pots.Any(pot => pot.Seats.Contains(seat)
                && pot.Seats.All(other => !other.Shown || hands[other.Seat].Strength <= hands[seat.Seat].Strength)))
            {
                Show([seat]);
            }
        }
    }

    private void Show(IEnumerable<HandSeat> seats)
    {
        foreach (var seat in seats.Where(seat => !seat.Shown))
        {
            seat.Shown = true;
            Add(new HandEvent.CardsShown(seat.Seat, [.. seat.Cards]));
        }
    }

    private MadeHand[] Shown(MadeHand[] hands) => BySeat(seat => seat.Shown ? hands[seat.Seat] : MadeHand.None, MadeHand.None);

    private void PayPot(Pot pot, MadeHand[] high, MadeHand[] low, long[] shares, Declaration[] sides)
    {
        var (highWinners, lowWinners) = Rules.HiLo ? HiLo.Winners(pot.Seats, high, low) : (HiLo.Best(pot.Seats, high), []);
        // A side without winners leaves the whole amount to the other. When both have winners, the
        // low side gets the half rounded down: of 101 chips, 50 go low and 51 high. Without hi-lo
        // there are no low winners, so all goes high.
        var forLow = highWinners.Length == 0 ? pot.Amount : lowWinners.Length == 0 ? 0 : pot.Amount / 2;
        Pay(highWinners, pot.Amount - forLow, Declaration.High);
        Pay(lowWinners, forLow, Declaration.Low);

        void Pay(HandSeat[] winners, long amount, Declaration side)
        {
            if (winners.Length > 0)
            {
                Pot.Share(amount, winners, Seating.Dealer, shares);
            }

            foreach (var winner in winners)
            {
                // The sides are combined over all pots, so a win in a side pot doesn't erase one
                // in the main pot.
                sides[winner.Seat] |= side;
            }
        }
    }

    private void Pay(int pot, long amount, long[] shares)
    {
        foreach (var seat in Players)
        {
            seat.Stack += shares[seat.Seat];
        }

        Add(new HandEvent.PotPaid(pot, amount, shares));
    }

    private void End(Declaration[] sides)
    {
        Waiting = HandWait.Over;
        Add(new HandEvent.Ended(BySeat(seat => seat.Stack, 0), BySeat(seat => seat.Stack - seat.StartStack, 0), sides));
        foreach (var seat in InHand.Where(seat => !seat.Shown))
        {
            Add(new HandEvent.ShowOffered(seat.Seat, sides[seat.Seat] != Declaration.None));
        }
    }
}
