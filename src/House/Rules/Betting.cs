namespace Skivo.House.Rules;

/// <summary>One betting round: whose turn it is, what the seat may do, and what its answer does.</summary>
internal sealed class Betting(GameRules rules, IReadOnlyList<HandSeat?> seats)
{
    private const int MostFixedBets = 4;

    private int _round;
    private long _step;
    private int _bets;

    /// <summary>The highest bet that has to be matched.</summary>
    public long Top { get; private set; }

    /// <summary>The seat that bet or raised last, -1 when everybody checked.</summary>
    public int Aggressor { get; private set; } = -1;

    private IEnumerable<HandSeat> InHand => seats.OfType<HandSeat>().Where(seat => !seat.Folded);

    public void Begin(int round)
    {
        (_round, _step, _bets, Top, Aggressor) = (round, rules.SmallestBet(round), 0, 0, -1);
        foreach (var seat in seats.OfType<HandSeat>())
        {
            (seat.Bet, seat.InFront, seat.Answered) = (0, 0, -1);
        }
    }

    /// <summary>A forced bet: others have to match it whole, even when the seat could not pay all of it.</summary>
    public void Force(long amount)
    {
        var missing = rules.SmallestBet(_round) - amount;
        (Top, _bets, _step) = (amount, missing > 0 ? 0 : 1, missing > 0 ? missing : _step);
    }

    /// <summary>The next seat that has something to decide, -1 when the round is over.</summary>
    public int Next(int after)
    {
        for (var i = 1; i <= seats.Count; i++)
        {
            var seat = seats[(after + i + seats.Count) % seats.Count];
            if (seat is { CanAct: true } && (ToCall(seat) > 0 || (seat.Answered < 0 && OthersCanAct(seat))))
            {
                return seat.Seat;
            }
        }

        return -1;
    }

    /// <summary>Chips to call, never more than somebody else could have put in.</summary>
    public long ToCall(HandSeat seat)
    {
        var reach = InHand.Where(other => other != seat).Max(other => other.Bet + other.Stack);
        return Math.Max(0, Math.Min(Top, reach) - seat.Bet);
    }

    public Offer OfferTo(HandSeat seat, long pot)
    {
        var toCall = ToCall(seat);
        var buttons = Buttons.Fold | (toCall == 0 ? Buttons.Check : toCall >= seat.Stack ? Buttons.AllInCall : Buttons.Call);
        var offer = new Offer(seat.Seat, seat.Stack, buttons, Top, Math.Min(toCall, seat.Stack), 0, 0, 0, 0, 0);
        if (!MayRaise(seat, toCall))
        {
            return offer;
        }

        var smallest = Top - seat.Bet + _step;
        if (smallest > seat.Stack)
        {
            return offer with { Buttons = buttons | Buttons.AllInRaise, Raise = seat.Stack, MaxRaise = seat.Stack };
        }

        var largest = rules.Limit switch
        {
            Limit.Fixed => smallest,
            Limit.Pot => Math.Clamp(toCall + pot + toCall, smallest, seat.Stack),
            _ => seat.Stack,
        };
        offer = Top == 0
            ? offer with { Buttons = buttons | Buttons.Bet, Bet = smallest, Raise = smallest, MaxRaise = largest }
            : offer with { Buttons = buttons | Buttons.Raise, Raise = smallest, MaxRaise = largest };
        return rules.Limit == Limit.Fixed ? offer : WithQuickBets(offer, seat, toCall, pot);
    }

    /// <summary>Puts in the chips of an answer that the offer allows, and returns them with the action they amount to.</summary>
    public (Buttons Button, long Chips) Answer(HandSeat seat, Offer offer, Buttons button, long amount)
    {
        if (button == Buttons.Fold)
        {
            seat.Folded = true;
            return (button, 0);
        }

        var raises = (button & Offer.Raises) != 0;
        amount = raises ? Math.Clamp(amount, offer.Smallest, offer.MaxRaise) : button == Buttons.Check ? 0 : offer.Bet;
        var chips = seat.PayBet(amount);
        if (raises)
        {
            button = seat.Stack == 0 ? Buttons.AllInRaise : Top == 0 ? Buttons.Bet : Buttons.Raise;
            // An all-in below a full raise lifts the bet to match, but not the size of the next raise.
            var step = seat.Bet - Top;
            if (step >= _step)
            {
                (_bets, _step) = (_bets + 1, Math.Max(step, rules.SmallestBet(_round)));
            }

            (Top, Aggressor) = (seat.Bet, seat.Seat);
        }
        else if (button != Buttons.Check)
        {
            button = seat.Stack == 0 ? Buttons.AllInCall : Buttons.Call;
        }

        seat.Answered = Top;
        return (button, chips);
    }

    private bool OthersCanAct(HandSeat seat) => InHand.Any(other => other != seat && other.Stack > 0);

    /// <summary>A seat that has acted may raise again only when the others have raised by a full step since.</summary>
    private bool MayRaise(HandSeat seat, long toCall) =>
        seat.Stack > toCall && OthersCanAct(seat) && (seat.Answered < 0 || Top - seat.Answered >= _step)
        && (rules.Limit != Limit.Fixed || _bets < MostFixedBets);

    private Offer WithQuickBets(Offer offer, HandSeat seat, long toCall, long pot)
    {
        var multiples = _round == 0 && rules.Game != Game.Stud;
        var full = pot + toCall;
        // Each amount is what its key says: "x2", "x3" and "Pot" at Omaha, also in a tournament, else "x3", "x4" and "x6".
        var (low, middle, high) = !multiples ? (toCall + full / 2, toCall + full * 2 / 3, toCall + full)
            : rules.Game == Game.Omaha && (rules.Ante == 0 || rules.GathersAntes) ? (Blinds(2), Blinds(3), toCall + full)
            : (Blinds(3), Blinds(4), Blinds(6));
        var buttons = offer.Buttons;
        low = Offered(low, multiples ? Buttons.LowMultiple : Buttons.HalfPot);
        middle = Offered(middle, multiples ? Buttons.MiddleMultiple : Buttons.TwoThirdsPot);
        high = Offered(high, multiples ? Buttons.HighMultiple : Buttons.Pot);
        return offer with { Buttons = buttons, Low = low, Middle = middle, High = high };

        long Blinds(int count) => count * rules.BigBlind - seat.Bet;

        long Offered(long amount, Buttons button)
        {
            if (amount < offer.Smallest || amount > offer.MaxRaise)
            {
                return 0;
            }

            buttons |= button;
            return amount;
        }
    }
}
