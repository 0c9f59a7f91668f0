using Skivo.Cards;

namespace Skivo.House.Rules;

public sealed partial class Hand
{
    private const decimal InsuranceMargin = 1.1m;

    private HandEvent.InsuranceOffered? _insurance;
    private bool _insured;

    /// <summary>The rest of the board is dealt twice.</summary>
    public bool RunsTwice { get; private set; }

    /// <summary>The seat to which an insurance was offered, -1 when there was none.</summary>
    public int Insured => _insurance?.Seat ?? -1;

    /// <summary>Chips that an insurance brought the house; below 0 when it had to pay.</summary>
    public long HouseGain { get; private set; }

    /// <summary>The leader's answer to the insurance offer.</summary>
    public IReadOnlyList<HandEvent> AnswerInsurance(bool buy)
    {
        if (Waiting != HandWait.Insurance)
        {
            return [];
        }

        _insured = buy;
        Add(new HandEvent.InsuranceAnswered(_insurance!.Seat, buy));
        DealRest();
        return Take();
    }

    /// <summary>Nobody can bet any more: hands are shown and the missing cards dealt.</summary>
    private void RunOut(HandSeat[] inHand)
    {
        RunsTwice = Rules.RunItTwice && inHand.All(seat => seat.RunItTwice) && Pot.Build([.. Players]).Count == 1;
        if (RunsTwice)
        {
            // The odd chip is played for on the first board.
            Pots = [PotSize - PotSize / 2, PotSize / 2];
            Add(new HandEvent.RunningTwice());
            Add(new HandEvent.BetsGathered(Pots));
            ClearBets();
            _boards[1].AddRange(_boards[0]);
        }
        else
        {
            Gather();
        }

        if (!Rules.HiLo)
        {
            // Hands that are still to be declared stay secret.
            Show(inHand);
        }

        DealRest();
    }

    private void DealRest()
    {
        var first = Round + 1;
        while (Round < Rules.LastRound)
        {
            if (OfferInsurance())
            {
                return;
            }

            StartRound(Round + 1);
        }

        for (var round = first; RunsTwice && round <= Rules.LastRound; round++)
        {
            Add(new HandEvent.RoundStarted(round));
            DealRound(round, 1);
        }

        EndLastRound();
    }

    /// <summary>Offers once, after the flop or the turn, that the leader of two gets his chips back should he lose.</summary>
    private bool OfferInsurance()
    {
        var inHand = InHand;
        if (!Rules.Insurance || RunsTwice || _insurance != null || Rules.Game != Game.Holdem || inHand.Length != 2 || Round == 0)
        {
            return false;
        }

        long[] wins = new long[2], ties = new long[2], losses = new long[2];
        HandOdds.Count([CardMask.Of(inHand[0].Cards), CardMask.Of(inHand[1].Cards)], CardMask.Of([.. _boards[0]]), 0,
            wins, ties, losses, out var boards, Rules.Ranking);
        var leader = wins[0] >= wins[1] ? 0 : 1;
        var guarantee = Math.Min(inHand[0].Committed, inHand[1].Committed);

        // A round sum, so that stacks show what was paid.
        var step = Math.Max(1, Rules.BigBlind / 100);
        var premium = step * (long)Math.Ceiling(guarantee * InsuranceMargin * losses[leader] / boards / step);
        if (losses[leader] == 0 || wins[0] == wins[1] || premium >= guarantee)
        {
            return false;
        }

        _insurance = new HandEvent.InsuranceOffered(inHand[leader].Seat, premium, guarantee);
        Waiting = HandWait.Insurance;
        Add(_insurance);
        return true;
    }

    private void SettleInsurance(long[] mainPot)
    {
        if (!_insured || _insurance is not { } insurance)
        {
            return;
        }

        var lost = mainPot[insurance.Seat] == 0;
        var pays = lost ? insurance.Guarantee : 0;
        HouseGain = insurance.Premium - pays;
        _seats[insurance.Seat]!.Stack -= HouseGain;
        if (lost)
        {
            Add(new HandEvent.InsurancePaid(insurance.Seat, pays));
        }
    }
}
