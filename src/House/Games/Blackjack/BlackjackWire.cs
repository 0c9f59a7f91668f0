/*
 * Builds messages from a table and its round, filling their arrays by seat number, and changes
 * neither. Snapshot puts the whole state into one message, while the other methods each carry a
 * single step, such as the first cards or the insurance. What they show of the dealer follows
 * Round.IsDealerOpen, except that DealerCards copies his whole hand and so has to wait until
 * Round.PlayDealer has run.
 */
using Skivo.House.Games.Blackjack.Rules;
using Skivo.House.Games.Dealing;
using Skivo.Protocol.Blackjack;
using Skivo.Protocol.GameCommon;
using static Skivo.Protocol.Blackjack.VLDefineMBJ;

namespace Skivo.House.Games.Blackjack;

/// <summary>The messages that tell of all boxes at once. None of them gives the hidden card away before it is turned up.</summary>
internal static class BlackjackWire
{
    /// <summary>
    /// Without a round only the table and its places are filled in. The current seat is -1 while no
    /// hand has to act, as during the bets and the insurance.
    /// </summary>
    public static MPSC_MBJ_TableInfo Snapshot(DealtTable table, Round? round)
    {
        var message = new MPSC_MBJ_TableInfo
        {
            dwTableNo = table.Number, n64MinBet = table.Stakes.SmallBlind, n64MaxBet = table.Stakes.MaxBet, dwTableState = table.Stages.State,
            cCurrentSeat = (sbyte)(round?.Turn?.Box.Seat ?? -1),
        };
        foreach (var place in table.Places)
        {
            table.Places.View(place).Fill(message.rSeatData[place.Seat]);
        }

        if (round is null)
        {
            return message;
        }

        // Before the deal the dealer has no card, so this is empty and the count 0.
        var seen = SeenOf(round);
        seen.CopyTo(message.bDealerCard, 0);
        message.bDealerCardCount = (byte)seen.Length;
        foreach (var box in round.Boxes.Where(box => box.HasBet))
        {
            // What is bet is not his any more, though it counts as his until he is settled.
            if (table.Places[box.Seat]!.IsPlaying)
            {
                message.rSeatData[box.Seat].n64Account = box.Stack;
            }

            Fill(message, box);
        }

        return message;
    }

    /// <summary>The dealer's cards that lie open.</summary>
    public static byte[] SeenOf(Round round) => [.. round.Dealer.Cards.Take(round.IsDealerOpen ? BJ_MAX_CARD_LIST : 1)];

    /// <summary>
    /// Needs a round fresh from Round.Deal: two cards per hand are read by index, and before the
    /// deal there are none.
    /// </summary>
    public static MPSC_MBJ_FirstCardInfo FirstCards(Round round)
    {
        var message = new MPSC_MBJ_FirstCardInfo { bDealerCard = (sbyte)round.Dealer.Cards[0] };
        foreach (var box in round.Boxes.Where(box => box.HasBet))
        {
            var (seat, hand) = (box.Seat, box.Hands[0]);
            (message.bUsingPlace[seat], message.bCardSum[seat]) = (1, (byte)hand.Total);
            (message.bCard[seat, 0], message.bCard[seat, 1]) = (hand.Cards[0], hand.Cards[1]);
        }

        return message;
    }

    /// <param name="gains">By seat.</param>
    public static MPSC_MBJ_InsuranceInfo Insurance(Round round, long[] gains)
    {
        // The insurance has to be settled first, since Round.SettleInsurance sets IsDealerOpen and
        // adds the gains to the stacks sent here. A card that stays hidden goes out as 0.
        var message = new MPSC_MBJ_InsuranceInfo { bDealerHiddenCard = round.IsDealerOpen ? round.Dealer.Cards[1] : (byte)0, n64GainMoney = gains };
        foreach (var box in round.Boxes.Where(box => box.HasBet))
        {
            (message.dwCommand[box.Seat], message.n64PlayerAccount[box.Seat]) = (box.InsuranceAnswer, box.Stack);
        }

        return message;
    }

    public static MPSC_MBJ_DearlerCardInfo DealerCards(BlackjackHand dealer)
    {
        var message = new MPSC_MBJ_DearlerCardInfo { bCardCount = (byte)dealer.Cards.Count };
        dealer.Cards.CopyTo(message.bDealerCard);
        return message;
    }

    /// <param name="seat">-1 for all.</param>
    public static MPSC_TimeInfo Clock(int seat, TimeSpan time) =>
        new() { bTimerType = TimeInfoBody.TimerType.eTI_NORMAL, bTime = (byte)time.TotalSeconds, cSeat = (sbyte)seat };

    private static void Fill(MPSC_MBJ_TableInfo message, Box box)
    {
        var seat = box.Seat;
        message.n64InsurnaceBetAmount[seat] = box.Insurance;
        // The second amount is the whole stake of a doubled hand, not the part added: a bet of 100
        // gives 100 and 200 when doubled, otherwise 100 and 0.
        foreach (var (index, hand) in box.Hands.Index())
        {
            (message.n64BetAmount[seat, index], message.n64DoubleBetAmount[seat, index]) = (hand.Bet, hand.IsDoubled ? hand.Stake : 0);
            (message.dwLastCommand[seat, index], message.bResult[seat, index]) = (hand.LastCommand, hand.Result);
            message.bPlayerCardCount[seat, index] = (byte)hand.Cards.Count;
            foreach (var (position, card) in hand.Cards.Index())
            {
                message.bPlayerCard[seat, index, position] = card;
            }
        }
    }
}
