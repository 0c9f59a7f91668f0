/*
 * Plays the later part of a blackjack round from server messages: the insurance question and its
 * outcome, the dealer's cards, the payment of each hand and the collecting of the cards. Results
 * and payments come with the messages, while the dealer's total is worked out here to choose his
 * announcement. Handlers that yield Wait steps are spread over time, so a player may leave between
 * two steps. Chips move through the bet spots and money through BlackJackUser, which shows nothing
 * once its seat is out of the round. OnResStageEndReq comes last and answers the server when the
 * cards have been sent off.
 */
using Skivo.Platform.Scene;
using Skivo.Protocol.Blackjack;
using Skivo.Protocol.GameCommon;
using static Skivo.Protocol.Blackjack.VLDefineMBJ;

namespace Skivo.Client.Games.Blackjack;

/// <summary>Insurance, the dealer's hand, what each hand pays, and the end of the round.</summary>
public sealed partial class BlackJackGame
{
    /// <summary>
    /// The type is a set of bits and insurance is tested first, so with both bits set only the
    /// insurance question appears. A spectator leaves early, because bMySeat is used as an index
    /// below.
    /// </summary>
    private void OnResMBJInsuranceReq(MPSC_MBJ_InsuranceReq message)
    {
        if (!IsSeated)
        {
            return;
        }

        Play(BlackJackSound.Turn);
        if ((message.dwInsuranceType & MD_BTN_INSURANCE) != 0)
        {
            Play(BlackJackSound.Insurance);
            _goButtonController.AskInsurance(_goUserSlot.Users[bMySeat].Box.InsuranceStake);
        }
        else if ((message.dwInsuranceType & MD_BTN_EVENMONEY) != 0)
        {
            Play(BlackJackSound.EvenMoney);
            _goButtonController.AskEvenMoney();
        }
    }

    private void OnResMBJInsuranceSelectEnd(MPSC_MBJ_InsuranceSelectEnd message) => _goUserSlot.BoxOf(message.cSeatIdx)?.Clock.TurnClear();

    /// <summary>
    /// Takes the stakes, lets the dealer look at his hidden card, shows it if the server sent it,
    /// then settles the insured one after another.
    /// </summary>
    private IEnumerator<Wait> OnResMBJInsuranceInfo(MPSC_MBJ_InsuranceInfo message)
    {
        _goButtonController.HideQuestions();
        // The list is fixed before the first wait, so the players whose stakes are taken are the
        // same ones who are settled at the end.
        BlackJackUser[] insured = [.. _goUserSlot.Users.Where((user, seat) =>
            user.Seat is { IsTaken: true, IsPlaying: true } && (message.dwCommand[seat] & MD_BTN_INSURANCE) != 0)];
        foreach (var (seat, box) in insured.Select(user => (user.Seat, user.Box)))
        {
            // A stake that lay in the snapshot has left his chips already.
            seat.SetPanMoney(seat.lUserMoney + box.Insurance.Money - box.InsuranceStake);
            seat.Clock.TurnClear();
            box.Insurance.Bet(box.InsuranceStake);
        }

        yield return Wait.Seconds(0.5);

        _goDispenser.Peek();
        yield return Wait.Seconds(1.3);

        // The hidden card is sent only when it ends the matter with a dealer blackjack; 0 leaves
        // it closed and nothing is announced.
        if (message.bDealerHiddenCard != 0)
        {
            Play(BlackJackSound.CardMoves);
            _goDispenser.ShowDealerCard(BlackJackCardDispenser.Hidden, message.bDealerHiddenCard);
            yield return Wait.Seconds(0.5);

            AnnounceDealer(ME_BJResult.BLACKJACK_WIN, BlackJackSound.DealerBlackjack);
        }

        foreach (var user in insured)
        {
            yield return Wait.Seconds(0.3);

            var (stake, gain) = (user.Box.Insurance, message.n64GainMoney[user.Seat.bServerSeatNum]);
            if (gain > 0)
            {
                stake.Pay(gain);
            }
            else
            {
                stake.Lose();
            }

            var banner = user.Box.Main.Row.Announce(gain > 0 ? ME_BJResult.WIN : ME_BJResult.LOSE);
            yield return Wait.Seconds(0.5);

            // After a loss the stake is read once Lose has run, so Money has to outlast that call.
            // A lost stake of 50 shows as -50.
            user.Action_ResultMoney(gain > 0 ? gain : -stake.Money);
            Play(gain > 0 ? BlackJackSound.Won : BlackJackSound.Lost);
            yield return Wait.Seconds(1.5);

            // The banner may have been destroyed during the waits, for instance by a cleared
            // table, so it is closed only while it is alive.
            banner.Alive()?.DeActive();
            user.ShowMoney(message.n64PlayerAccount[user.Seat.bServerSeatNum]);
        }
    }

    private IEnumerator<Wait> OnResMBJDealerCardInfo(MPSC_MBJ_DearlerCardInfo message)
    {
        // The first one lies open since the deal.
        foreach (var (index, card) in message.bDealerCard.Index().Skip(1).Where(dealt => dealt.Item != 0))
        {
            // Index runs before Skip, so the card keeps its place in the dealer's hand: the second
            // card arrives here with index 1, not 0.
            _goDispenser.ShowDealerCard(index, card);
            yield return Wait.Seconds(0.8);
        }

        var total = App.GameManager.GetBlackJackScoreToInt(message.bDealerCard, isCutScore: false);
        // The best total makes a blackjack only in two cards. The same total in three cards, such
        // as 7-7-7, gets no announcement, and neither does a lower one.
        if (total == CardRow.Best && message.bDealerCard.Count(card => card != 0) <= 2)
        {
            AnnounceDealer(ME_BJResult.BLACKJACK_WIN, BlackJackSound.DealerBlackjack);
        }
        else if (total > CardRow.Best)
        {
            AnnounceDealer(ME_BJResult.BUST, BlackJackSound.DealerBust);
        }
    }

    /// <summary>
    /// Shows the banner first, then moves the chips, and only a second later changes the player's
    /// money, so that the figures follow what is seen on the felt. A box or hand that Find doesn't
    /// know ends the routine at once.
    /// </summary>
    private IEnumerator<Wait> OnResMBJPlaceResultInfo(MPSC_MBJ_PlaceResultInfo message)
    {
        if (_goUserSlot.Find(message.cSeatIdx, message.cSplitIdx) is not var (user, hand))
        {
            yield break;
        }

        yield return Wait.Seconds(0.5);

        if (IsMySeat(message.cSeatIdx))
        {
            _goButtonController.HideQuestions();
        }

        hand.Row.Announce(message.bResult);
        yield return Wait.Seconds(0.5);

        var gain = Settle(hand.Bet, message);
        if (IsMySeat(message.cSeatIdx) && SoundOf(message.bResult) is { } sound)
        {
            Play(sound);
        }

        yield return Wait.Seconds(1);

        // Both calls do nothing if the seat has dropped out of the round during the waits; the
        // chips have been settled all the same.
        user.ShowMoney(message.n64PlayerAccount);
        user.Action_ResultMoney(gain);
    }

    /// <summary>Sends the chips on their way, and tells the amount to show: for a win all that comes back, the bet included.</summary>
    private static long Settle(BetSpot bet, MPSC_MBJ_PlaceResultInfo message)
    {
        switch (message.bResult)
        {
            case ME_BJResult.PUSH or ME_BJResult.BLACKJACK_PUSH:
                bet.Return();
                return 0;
            case ME_BJResult.WIN or ME_BJResult.BLACKJACK_WIN:
                bet.Pay(message.n64PayMoney);
                return message.n64PayMoney;
            case ME_BJResult.BUST or ME_BJResult.LOSE:
                bet.Lose();
                // Money is read after the chips were sent off, so Lose must leave it unchanged;
                // the same holds for Surrender below.
                return -bet.Money;
            case ME_BJResult.SURRENDER:
                bet.Surrender();
                // Whole-number division drops the odd unit: a bet of 25 shows a loss of 12.
                return -(bet.Money / 2);
            default:
                return 0;
        }
    }

    /// <summary>
    /// A surrender, or a result that isn't settled, gives null, and the caller then plays nothing.
    /// </summary>
    private static BlackJackSound? SoundOf(ME_BJResult result) => result switch
    {
        ME_BJResult.PUSH or ME_BJResult.BLACKJACK_PUSH => BlackJackSound.Push,
        ME_BJResult.WIN => BlackJackSound.Won,
        ME_BJResult.BLACKJACK_WIN => BlackJackSound.Blackjack,
        ME_BJResult.BUST => BlackJackSound.Bust,
        ME_BJResult.LOSE => BlackJackSound.Lost,
        _ => null,
    };

    private IEnumerator<Wait> OnResStageEndReq(MPSC_StageEndReq message)
    {
        yield return Wait.Seconds(0.5);

        // The rows are copied first, so that changes in the scene while signs close can't disturb
        // the walk.
        foreach (var row in Object.AllBelow<CardRow>().ToArray())
        {
            row.CloseSigns();
        }

        // The filter runs as the loop reaches each box, so a player who leaves during the waits is
        // passed over. What lies in his box is left to ClearStage.
        foreach (var box in _goUserSlot.Users.Where(user => user.Seat.IsTaken).Select(user => user.Box))
        {
            if (box.IsSplit)
            {
                // The second hand goes before the main one, and the dealer's row after all the
                // boxes.
                box.Hands[1].Row.Action_RetribeCard(_goDispenser.Exit);
                yield return Wait.Seconds(0.3);
            }

            box.Main.Row.Action_RetribeCard(_goDispenser.Exit);
            yield return Wait.Seconds(0.5);
        }

        _goDispenser.Row.Action_RetribeCard(_goDispenser.Exit);
        yield return Wait.Seconds(1.5);

        // Sent after the last wait, so the server hears of the end only when the cards have had
        // time to leave. StageNo tells it which round is meant.
        App.SendPacketManager.Send_MPCS_StageEndRes(_iServerId, StageNo);
    }

    private void AnnounceDealer(ME_BJResult result, BlackJackSound sound)
    {
        _goDispenser.Row.Announce(result);
        Play(sound);
    }
}
