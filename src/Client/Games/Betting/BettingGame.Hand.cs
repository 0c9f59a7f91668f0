using Skivo.Client.Core;
using Skivo.Platform.Scene;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Games.Betting;

/// <summary>What every hand has: its start, bets that go into the pots, cards that are opened, and a clean table at its end.</summary>
public abstract partial class BettingGame
{
    private const int Pots = 3;

    /// <summary>The table answers the question whether the hand's end has been seen; a rebuy offer may do it instead.</summary>
    protected bool _isStageEndCondition = true;

    /// <summary>A hand begins: the button moves on, and some seats play.</summary>
    protected void BeginHand(MPSC_StageInfo message)
    {
        MoveDealer(message.cDealerSeat);
        _goBetEventController.EvtShowMuck_SetStageNo(message.dwStageNo);
        _goUserSlot.EvtUser_SetPlayUser(message.dwSeatedMark);
    }

    /// <summary>Antes that go straight into the pot.</summary>
    protected void OnAnteInfo(AnteBody message)
    {
        ShowStacks(message.n64Account);
        foreach (var seat in Seats.Where(seat => message.n64Ante[seat] > 0))
        {
            PayIn(seat, message.n64Account[seat]);
        }
    }

    /// <summary>Blind or ante: either may be a player's last chips.</summary>
    protected void PayIn(byte seat, long left)
    {
        _goUserSlot.EvtUser_SetPanMoney(seat, left);
        if (left == 0)
        {
            _goUserSlot.EvtUser_SetBet(seat, VLDefine.MD_BTN_ALLIN_CALL, isNews: false);
        }
    }

    /// <summary>A betting round is over: the bets slide into the pots.</summary>
    protected virtual IEnumerator<Wait> OnResChipTableInfo(ChipTableBody message)
    {
        _goBetEventController.EvtToggleBtnClear();
        _goUserChip.EvtTotMoney_SetMoney(SetPots(message.n64CurPot));
        _goUserChip.EvtBetChip_MovePot();
        yield return Wait.Seconds(0.5);
    }

    /// <summary>Shows the pots and tells their total. The third stands for all further ones.</summary>
    protected virtual long SetPots(long[] pots)
    {
        for (byte i = 0; i < Pots; i++)
        {
            _goUserChip.EvtPotMoney(i, i < Pots - 1 ? pots[i] : pots[i..].Total());
        }

        return pots.Total();
    }

    /// <summary>Chips that nobody called go back.</summary>
    protected void OnResReturnChipInfo(ReturnChipBody message)
    {
        _goUserChip.EvtBetChip_SubBetting((byte)message.cSeat, message.n64Chips);
        _goUserSlot.EvtUser_SetPanMoney(message.cSeat, message.n64Account);
    }

    /// <summary>Ends a betting round: its bets are in the pots.</summary>
    protected virtual void ClearRound()
    {
        _goUserSlot.EvtUser_TableState();
        _goUserChip.EvtBetChip_Delete();
        _goBetEventController.EvtBetData_Clear();
    }

    /// <summary>A player's cards are opened.</summary>
    protected virtual IEnumerator<Wait> Open(sbyte seat, CardsRecord cards)
    {
        _goUserSlot.EvtUserCard_PCardInfo(seat, cards.bCard);
        yield return Wait.Seconds(0.2);
    }

    /// <summary>The player may show or muck his cards; the betting bar answers.</summary>
    protected void OnResShowReq(ShowBody message) => _goBetEventController.EvtShowMuck_SetFlag(message.dwBtnFlags);

    protected void OnResResultInfo(ResultBody message)
    {
        ShowStacks(message.n64Account);
        NoteResult(message.n64IncomeAccount);
    }

    /// <summary>Takes cards, pots and names off the table.</summary>
    protected virtual void ClearHand()
    {
        _goUserSlot.EvtUser_StageClear();
        _goUserChip.EvtPotMoney_Clear();
        _goUserChip.EvtBetChip_Delete();
        _goBetEventController.EvtShowMuck_SetFlag(0);
        _goBetEventController.EvtSpeedBtn_UnCheckExcept();
        _goBetEventController.EvtPotMoney_StageClear();
        _iTableState = 0;
    }

    protected virtual void OnResStageClear(MPSC_StageClear message) => ClearHand();

    private void ShowStacks(long[] stacks)
    {
        foreach (var seat in Seats)
        {
            _goUserSlot.EvtUser_SetPanMoney(seat, stacks[seat]);
        }
    }

    private void OnResStageReady(MPSC_StageReady message) => _goUserSlot.EvtUserCard_Reset();

    // The next hand waits until everybody has had time to look.
    private IEnumerator<Wait> OnResStageEndReq(MPSC_StageEndReq message)
    {
        if (_isStageEndCondition)
        {
            yield return Wait.Seconds(2);
            App.SendPacketManager.Send_MPCS_StageEndRes(_iServerId, _goBetEventController.StageNo);
        }
    }
}
