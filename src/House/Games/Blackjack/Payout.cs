using Skivo.House.Games.Blackjack.Rules;
using Skivo.House.Games.Dealing;
using Skivo.Protocol.Blackjack;

namespace Skivo.House.Games.Blackjack;

/// <summary>
/// The end of a round: the dealer's hand, and one result after the other. Each waits until clients have shown the last, so that
/// whoever sits down meanwhile isn't asked for his chips behind all of them.
/// </summary>
internal sealed class Payout(BlackjackTable table, Round round)
{
    private readonly Pace _pace = table.Pace;
    private readonly Queue<(Box Box, int Hand)> _unpaid = new(round.Boxes.SelectMany(box => box.Hands.Select((_, hand) => (box, hand))));

    public void Start()
    {
        // A blackjack under an ace has been shown with the insurance.
        if (!round.IsDealerOpen)
        {
            round.PlayDealer();
            table.Visitors.Tell(BlackjackWire.DealerCards(round.Dealer), 0.8 * (round.Dealer.Cards.Count - 1));
        }

        table.Stages.TellState(VLDefineMBJ.BJ_STATE_END);
        _pace.Next(_pace.Lag, PayNext);
    }

    public void End() => table.Stages.End(2 + (0.5 * table.Places.Count()) + (0.3 * round.Boxes.Count(box => box.Hands.Count > 1)), _pace.Now);

    private void PayNext()
    {
        if (!_unpaid.TryDequeue(out var next))
        {
            End();
            return;
        }

        var (box, hand) = (next.Box, next.Box.Hands[next.Hand]);
        var pay = round.Pay(box, hand);
        table.Visitors.Tell(new MPSC_MBJ_PlaceResultInfo
        {
            cSeatIdx = (sbyte)box.Seat, cSplitIdx = (sbyte)next.Hand, bResult = hand.Result, bCardSum = (byte)hand.Total,
            bDoubleBetYN = hand.IsDoubled ? (byte)1 : (byte)0, n64PayMoney = pay, n64PlayerAccount = box.Stack,
        }, 2);
        if (hand == box.Hands[^1])
        {
            table.Settle(box);
        }

        _pace.Next(_pace.Lag, PayNext);
    }
}
