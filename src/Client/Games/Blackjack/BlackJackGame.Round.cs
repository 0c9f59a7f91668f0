/*
 * Plays the first part of a blackjack round: the round number, the request for bets, the deal, and
 * each hand's commands and cards. A request lights the keys or the hand, and the matching info
 * message puts them out again and shows what was decided. Chips and money are taken from these
 * info messages, not from the key the player pressed. Hands are looked up through
 * _goUserSlot.Find, and an unknown one is left out. The routines pace the table with their waits,
 * so the order of steps in them is the order the player sees.
 */
using Skivo.Cards;
using Skivo.Platform.Scene;
using Skivo.Protocol.Blackjack;
using Skivo.Protocol.GameCommon;
using static Skivo.Protocol.Blackjack.VLDefineMBJ;

namespace Skivo.Client.Games.Blackjack;

/// <summary>Bets, the first cards, and the hands in turn.</summary>
public sealed partial class BlackJackGame
{
    private const double DealTime = 0.3;

    private void OnResStageInfo(MPSC_StageInfo message)
    {
        StageNo = message.dwStageNo;
        _goUserSlot.EvtUser_SetPlayUser(message.dwSeatedMark);
    }

    private void OnResMBJBetReq(MPSC_MBJ_BetReq message)
    {
        if (!IsSeated)
        {
            return;
        }

        Play(BlackJackSound.Turn);
        Play(BlackJackSound.PlaceBets);
        _sprBetReady.SetActive(true);
        _goButtonController.BetKeys.EvtBettingBtn(message.dwButton, message.n64Rebet);
    }

    private IEnumerator<Wait> OnResMBJBetInfo(MPSC_MBJ_BetInfo message)
    {
        // A bet of 0 puts down no chips and leaves the clock to others, but the player's own keys
        // are still cleared below and the pause is kept.
        if (message.n64BetAmount > 0 && _goUserSlot.Find(message.cSeatIdx, 0) is var (user, hand))
        {
            user.Seat.Clock.TurnClear();
            user.ShowMoney(message.n64PlayerAccount);
            hand.Bet.Bet(message.n64BetAmount);
        }

        if (IsMySeat(message.cSeatIdx))
        {
            AskNothing();
        }

        yield return Wait.Seconds(0.5);
    }

    /// <summary>
    /// Deals in two passes, one card to each box and then one to the dealer. With boxes 0 and 2 in
    /// play the order is 0, 2, dealer open, 0, 2, dealer closed.
    /// </summary>
    private IEnumerator<Wait> OnResMBJFirstCardInfo(MPSC_MBJ_FirstCardInfo message)
    {
        var upCard = (byte)message.bDealerCard;
        for (var pass = 0; pass < 2; pass++)
        {
            // The second card decides for both passes, so a box without one gets no first card
            // either.
            foreach (var seat in Seats.Where(seat => message.bCard[seat, 1] != 0))
            {
                _goUserSlot.Users[seat].Box.Main.SetMyHandCard(_goDispenser.CreateCard(message.bCard[seat, pass]), isPreset: false);
                yield return Wait.Seconds(DealTime);
            }

            // The dealer's second card goes down as 0, which stands for a card not yet known; its
            // value comes later in a message of its own.
            _goDispenser.SetDealerCard(pass == 0 ? upCard : (byte)0);
            yield return Wait.Seconds(DealTime);
        }

        // Under an ace he looks when the insurance has been answered.
        if (BlackJackScore.GetBlackJackCardScore(upCard) == 10)
        {
            yield return Wait.Seconds(0.3);
            _goDispenser.Peek();
            yield return Wait.Seconds(1.5);
        }
    }

    private IEnumerator<Wait> OnResMBJCommandReq(MPSC_MBJ_CommandReq message)
    {
        if (_goUserSlot.Find(message.cSeatIdx, message.cSplitIdx) is not var (_, hand))
        {
            yield break;
        }

        yield return Wait.Seconds(0.5);

        Play(BlackJackSound.Turn);
        _goUserSlot.ShowTurn(hand);
        if (IsMySeat(message.cSeatIdx))
        {
            _goButtonController.EvtCommandBtn(message.cSeatIdx, message.cSplitIdx, message.dwCommand);
            // Only the player's own hand is raised. OnResMBJCommandInfo lowers it again when the
            // command has been settled.
            hand.Action_FloatingCardGroup();
            yield return Wait.Seconds(0.2);
        }
    }

    private IEnumerator<Wait> OnResMBJCommandInfo(MPSC_MBJ_CommnadInfo message)
    {
        if (_goUserSlot.Find(message.cSeatIdx, message.cSplitIdx) is not var (user, hand))
        {
            yield break;
        }

        // The turn mark, the clock and the keys go before the command is shown, whoever gave it
        // and even if the server chose it.
        _goUserSlot.ShowTurn(null);
        user.Seat.Clock.TurnClear();
        if (IsMySeat(message.cSeatIdx))
        {
            _goButtonController.EvtBtnClear();
            hand.Action_ReplaceCardGroup();
            yield return Wait.Seconds(0.2);
        }

        // A hit changes nothing here: its card has a message of its own.
        switch (message.dwCommand)
        {
            case MD_BTN_DOUBLE:
                hand.Bet.Double(message.n64BetAmount);
                user.ShowMoney(message.n64PlayerAccount);
                yield return Wait.Seconds(1);
                break;
            case MD_BTN_SPLIT:
                user.Box.SetSplit();
                yield return Wait.Seconds(0.5);
                // The second bet waits until the split has been shown, since it belongs to the new
                // hand.
                user.Box.Hands[1].Bet.Bet(message.n64BetAmount);
                user.ShowMoney(message.n64PlayerAccount);
                break;
            case MD_BTN_SURRENDER:
                user.ShowMoney(message.n64PlayerAccount);
                break;
            case MD_BTN_STAND:
                // Without this the total of a soft hand could go on showing two values; after
                // standing it is one number.
                hand.ResultCardScore();
                break;
        }
    }

    private IEnumerator<Wait> OnResMBJCardInfo(MPSC_MBJ_CardInfo message)
    {
        if (_goUserSlot.Find(message.cSeatIdx, message.cSplitIdx) is var (user, hand))
        {
            if (hand != user.Box.Main)
            {
                // Runs for each card of the second hand, so Divide has to bear being called on a
                // box that is already divided.
                user.Box.Divide(isPreset: false);
            }

            hand.SetMyHandCard(_goDispenser.CreateCard(message.bCard), isPreset: false);
        }

        yield return Wait.Seconds(0.5);
    }
}
