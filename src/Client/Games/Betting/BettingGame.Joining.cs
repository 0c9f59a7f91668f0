using Skivo.Client.Core;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Games.Betting;

/// <summary>The hand that is in progress when the player joins.</summary>
public abstract partial class BettingGame
{
    /// <summary>Shows the table as it is now. Whatever it showed before is gone.</summary>
    protected void ShowTable(TableSnapshot table)
    {
        ClearHand();
        ClearBar();
        _iTableState = table.TableState;
        _goBetEventController.EvtShowMuck_SetStageNo(table.StageNo);
        SeatPlayers(table.Players, table.MySeat);
        foreach (var seat in Seats)
        {
            ShowCards(seat, table.Players[seat], table.Cards[seat].bCard);
            PutBet(seat, table.Bets[seat]);
        }

        _goUserChip.EvtDealerChip_SetPos(table.Dealer);
        _goUserSlot.bDealer = (byte)Math.Max((sbyte)0, table.Dealer);
        ShowMiddle(table);
        ShowTurn(table);
    }

    /// <summary>What lies in the middle of the table; chips that are not in the pots yet are played for as well.</summary>
    protected virtual void ShowMiddle(TableSnapshot table) => _goUserChip.EvtTotMoney_SetMoney(table.Bets.Append(SetPots(table.Pots)).Total());

    /// <summary>Takes back all that the bar offers.</summary>
    protected void ClearBar()
    {
        _goBetEventController.EvtBettingBtnClear();
        _goBetEventController.EvtToggleBtnClear();
        _goBetEventController.EvtBetData_Clear();
    }

    private void ShowCards(byte seat, MS_SeatData player, byte[] cards)
    {
        if (player.dwSeatState == 0)
        {
            return;
        }

        _goUserSlot.EvtUserCard_Setting(seat, cards);
        if ((player.dwSeatState & VLDefine.MD_ST_FOLDED_SEAT) != 0)
        {
            _goUserSlot.EvtUser_SetBet(seat, VLDefine.MD_BTN_FOLD, isNews: false);
        }
        else if ((player.dwSeatState & VLDefine.MD_ST_SITPLAY) != 0 && player.n64Account == 0 && cards[0] != 0)
        {
            _goUserSlot.EvtUser_SetBet(seat, VLDefine.MD_BTN_ALLIN_CALL, isNews: false);
        }
    }

    private void PutBet(byte seat, long bet)
    {
        if (bet > 0)
        {
            _goUserChip.EvtBetChip_AddBetting(seat, bet);
            _goBetEventController.EvtBetData_AddBet(seat, bet);
            _goBetEventController.EvtBetData_Show();
        }
    }

    private void ShowTurn(TableSnapshot table)
    {
        if (!IsSeat(table.Turn))
        {
            return;
        }

        if (table.IsTurnLocked)
        {
            _goUserSlot.EvtUser_Lock(table.Turn, table.Seconds);
            return;
        }

        StartTurn(table.Turn, Math.Max((byte)1, table.Seconds), TurnTime);
    }
}
