/*
 * Brings a hand to its end as the server's messages arrive. The result sets the stacks and adds to
 * the player's winnings, the server's question is answered after a pause, and the clearing message
 * empties the table and closes the history. ClearHand also resets the run-twice mode and the table
 * state, which the handlers for bets, board cards and states read to decide how they act.
 */
using Skivo.Client.Table;
using Skivo.Platform.Scene;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Games.Betting;

/// <summary>The hand is over: new stacks, levels, and a clean table.</summary>
public abstract partial class BettingGame
{
    protected void OnResResultInfo(ResultBody message)
    {
        foreach (var seat in Seats)
        {
            _goUserSlot.EvtUser_SetPanMoney((sbyte)seat, message.n64Account[seat]);
        }

        NoteResult(message.n64IncomeAccount);
    }

    protected void OnResResultUserInfo(ResultUsersBody message) => _goUserSlot.EvtUser_ResultUserInfo(message);

    /// <summary>Adds the player's gain to what he has won here, and notes whom he played with.</summary>
    protected void NoteResult(long[] gains)
    {
        if (!IsSeated)
        {
            return;
        }

        // Gains are indexed by seat, and bMySeat is -1 once the player has left, so the check on
        // IsSeated must come first. The sum runs on from hand to hand.
        _lIncomeMoney += gains[bMySeat];
        foreach (var seat in Seats.Where(seat => seat != bMySeat))
        {
            CollectRecentlyUser(_goUserSlot.getUserNo(seat));
        }
    }

    /// <summary>Takes cards, pots and names off the table.</summary>
    protected virtual void ClearHand()
    {
        _CardInfo.Reset();
        _goUserSlot.EvtUser_StageClear();
        _goTableCard.EvtTalbeCard_Clear();
        _goTableCard.EvtTableCard_ResetEdge();
        _goUserChip.EvtPotMoney_Clear();
        _goUserChip.EvtBetChip_Delete();
        _goBetEventController.EvtShowMuck_SetFlag(0);
        _goBetEventController.EvtSpeedBtn_UnCheckExcept();
        _goBetEventController.EvtPotMoney_StageClear();
        // If this stayed set, the next hand's pots would be shown as one for each board, and only
        // the first two would be counted.
        _eRunItTwice = ME_RunItTwice.NONE;
        _iTableState = 0;
        _hands.Clear();
    }

    // The next hand waits until everybody has had time to look.
    private IEnumerator<Wait> OnResStageEndReq(MPSC_StageEndReq message)
    {
        // While the flag is false, no answer goes out from here; the start state of a hand sets it
        // again.
        if (_isStageEndCondition)
        {
            yield return Wait.Seconds(2);
            // Read after the wait, so the answer carries the stage number that the bar holds by
            // then.
            App.SendPacketManager.Send_MPCS_StageEndRes(_iServerId, _goBetEventController.StageNo);
        }
    }

    private void OnResStageClear(MPSC_StageClear message)
    {
        ClearHand();
        // Kept out of ClearHand, which also runs when a joining player is shown the table.
        History.EndGame();
    }

    private IEnumerator<Wait> OnStatusInfo(MPSC_StatusInfo message)
    {
        Log.Info($"MPSC_StatusInfo bType:{message.bType} n64Data:{message.n64Data}");
        if (message.bType == MPSC_StatusInfo.eEffect.eSI_RUN_IT_TWICE)
        {
            // From here on bets slide before the pots are set, and the next state that does not
            // rise switches to SECOND_TIME.
            _eRunItTwice = ME_RunItTwice.FIRST_TIME;
            _goUserSlot.OnRunitTwice();
            _goUserChip.EvtTotMoney_RunItTwice(true);
            yield return Wait.Seconds(1);
        }
    }
}
