using Skivo.Client.Core;
using Skivo.Protocol;
using Skivo.Protocol.Blackjack;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;
using Skivo.Protocol.Ofc;
using Skivo.Protocol.Stud;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Client.Table.Strip;

/// <summary>
/// Lets the strip, the list of waiting tables and the note of the player's seat follow what the tables act on. The table's own
/// handler has run its first step before.
/// </summary>
internal sealed partial class StripMessages(App app, GameSceneManager scene, MultiShortcut strip)
{
    /// <summary>Takes a message that a table has begun to act on.</summary>
    public void Follow(BaseGame table, ZN_PK_HEADER message)
    {
        if (strip.SlotOf(table.ServerID) is { } slot)
        {
            var seat = app.GameManager.GetMySeatNo(table.ServerID);
            FollowSeats(table, slot, seat, message);
            FollowHand(table, slot, seat, message);
            FollowStud(table, slot, seat, message);
            FollowOpenFace(table, slot, seat, message);
            FollowBlackjack(table, slot, seat, message);
            if (message is ISnapshot)
            {
                slot.SetSeatState(table.MySeatState);
                if ((table.MySeatState & MD_ST_FOLDED_SEAT) != 0)
                {
                    slot.SetFold();
                }
            }
        }
    }

    /// <summary>
    /// Takes a message that goes to a table's server. An answer ends the call at once: what its line takes must not keep the
    /// player from his turn at another table.
    /// </summary>
    public void FollowAnswer(BaseGame table, ZN_PK_HEADER message)
    {
        switch (message)
        {
            case AccountRequest when strip.SlotOf(table.ServerID) is { AsksForChips: true }:
                scene.DelAutoQuickList(table.ServerID);
                break;
            case SelectAnswer or PlacementAnswer or MPCS_SC_Choice3GuReq or MPCS_SC_Choice7GuReq or MPCS_MBJ_BetRes or MPCS_MBJ_CommandRes or MPCS_MBJ_InsuranceRes
                when strip.SlotOf(table.ServerID) is { } slot:
                EndTurn(table, slot);
                break;
        }
    }

    // Watching players have seat -1, as messages about nobody have.
    private static bool IsMine(sbyte seat, sbyte mySeat) => seat >= 0 && seat == mySeat;

    private static void ShowCards(ShortcutItem slot, int mySeat, IReadOnlyList<CardsRecord> hands)
    {
        if (mySeat >= 0 && mySeat < hands.Count)
        {
            for (var i = 0; i < hands[mySeat].bCount; i++)
            {
                slot.SetCard(i, hands[mySeat].bCard[i]);
            }
        }
    }

    private static CardsRecord[] HandsOf(SnapshotBody snapshot) => snapshot switch
    {
        MPSC_HO_TableInfo table => table.rPCard,
        MPSC_HO_TableInfo5 table => table.rPCard,
        MPSC_OH_TableInfo2 table => table.rPCard,
        MPSC_SC_TableInfo2 table => table.rPCard,
        _ => [],
    };

    private static T? At<T>(IReadOnlyList<T> seats, int mySeat) => mySeat >= 0 && mySeat < seats.Count ? seats[mySeat] : default;

    private void FollowSeats(BaseGame table, ShortcutItem slot, sbyte seat, ZN_PK_HEADER message)
    {
        var (id, manager) = (table.ServerID, app.GameManager);
        switch (message)
        {
            case MPSC_SeatDown2 taken:
                SitDown(id, slot, taken.cSeat, taken.rSeatData, Define.IS_PRACTICE_GAME(id));
                break;
            case MPSC_SEAT_DOWN taken:
                SitDown(id, slot, taken.cSeat, taken.rSeatData, isQuarmel: true);
                break;
            case MPSC_SeatInfo change when IsMine(change.cSeat, seat):
                if ((change.dwSeatState & MD_STG_SEAT) == 0)
                {
                    slot.IsAsked = slot.AsksForChips = false;
                    scene.DelAutoQuickList(id);
                    manager.SetMySeatNo(id, -1);
                }

                slot.SetSeatState(change.dwSeatState);
                break;
            case MPSC_BuyinInfo offer when IsMine(offer.cSeat, seat):
                slot.AsksForChips = true;
                scene.AddAutoQuickList(id);
                break;

            // Chips that come in the middle of a turn don't end it.
            case MPSC_AccountCashRes bought when IsMine(bought.cSeat, seat) && (slot.AsksForChips || bought.bType == MPSC_AccountCashRes.Type.eAR_BUYIN):
                slot.AsksForChips = false;
                scene.DelAutoQuickList(id);
                break;
            case MPSC_GameStartReq offer when IsMine(offer.cSeat, seat):
                slot.SetEffect(offer.bShowStartBtn != 0 ? eEffectState.EFFECT_START : eEffectState.EFFECT_NONE);
                break;
            // The table has taken the seat of a finished player already, so no later word about it is his.
            case MPSC_PrizeInfo2 when seat < 0:
                slot.SetSeatState(MD_ST_NONE);
                break;
            case MPSC_HO_TABLEMOVE_NOTICE:
                slot.HideCard();
                scene.DelAutoQuickList(id);
                break;
        }
    }

    private void FollowHand(BaseGame table, ShortcutItem slot, sbyte seat, ZN_PK_HEADER message)
    {
        switch (message)
        {
            case TableOptionBody or MPSC_HO_TABLE_OPTION or MPSC_SC_TableOption or MPSC_OFC_TableOption:
                slot.Refresh();
                break;
            case MPSC_StageClear:
                EndTurn(table, slot);
                slot.Clear();
                break;
            case MPSC_TableState state:
                slot.SetTableState(state.dwTableState);
                break;
            case MPSC_TimeInfo { cSeat: -1 } time when seat >= 0:
                slot.SetTurn(table.TimeLeft(time.bTime), time.bTime);
                break;
            case MPSC_TimeInfo { bTimerType: TimeInfoBody.TimerType.eTI_NORMAL } time when IsMine(time.cSeat, seat):
                slot.SetTurn(table.TimeLeft(time.bTime), time.bTime);
                break;
            case SnapshotBody snapshot:
                Joined(table, slot, snapshot.cSeat, HandsOf(snapshot));
                GoOn(table, slot, snapshot.dwTableState, snapshot.cCurrentSeat, snapshot.bCurrentSeatLock == 1 ? 0 : snapshot.bTime);
                break;
            case MPSC_HO_TABLE_INFO snapshot:
                Joined(table, slot, snapshot.cSeat, snapshot.rPCard);
                GoOn(table, slot, snapshot.dwTableState, snapshot.cCurrentSeat, snapshot.bCurrentSeatLock == 1 ? 0 : snapshot.bTime);
                break;
            case MPSC_HO_DealtCardInfo deal:
                ShowCards(slot, seat, deal.rPCard);
                break;
            case MPSC_OH_DealtCardInfo deal:
                ShowCards(slot, seat, deal.rPCard);
                break;
            case MPSC_HO_SelectReq prompt:
                Prompted(table, slot, prompt.rSelect.dwBtnFlags);
                break;
            case MPSC_OH_SelectReq prompt:
                Prompted(table, slot, prompt.rSelect.dwBtnFlags);
                break;
            case MPSC_SC_SelectReq:
                Prompted(table, slot, MD_BTN_NONE);
                break;
            case SelectBody action when IsMine(action.cSeat, seat):
                if ((action.dwBtnFlags & MD_BTN_FOLD) != 0)
                {
                    slot.SetFold();
                }

                TakeAnswer(table, slot);
                slot.SetBetButton(MD_BTN_NONE);
                break;
            case ChipTableBody:
                // The round is over, and with it what could be chosen ahead.
                slot.SetSpeedButton(0);
                break;
            case SpeedBtnBody offers when seat >= 0:
                slot.SetSpeedButton(At(offers.dwSpeedBtn, seat));
                break;
            case PotBody pot and (MPSC_HO_PotInfo or MPSC_OH_PotInfo) when seat >= 0:
                slot.TakeShare(pot.bPotIndex, At(pot.n64ReturnHi, seat));
                break;
            case MPSC_HO_ResultInfo or MPSC_OH_ResultInfo when seat >= 0:
                slot.TakeGain(At(((ResultBody)message).n64IncomeAccount, seat));
                break;
            case MPSC_HO_RESULT_INFO result when seat >= 0:
                slot.TakeGain(At(result.n64GainMoney, seat));
                break;
        }
    }

    private void SitDown(int serverId, ShortcutItem slot, sbyte seat, MS_SeatData player, bool isQuarmel)
    {
        if (player.nUserNo == (isQuarmel ? app.GlobalData.g_iMyQMUserNo : app.GlobalData.g_iMyUserNo))
        {
            app.GameManager.SetMySeatNo(serverId, seat);
            slot.SetWaitInfo(false, []);
        }
    }

    private void Joined(BaseGame table, ShortcutItem slot, sbyte seat, IReadOnlyList<CardsRecord> hands)
    {
        app.GameManager.SetMySeatNo(table.ServerID, seat);
        slot.Clear();
        ShowCards(slot, seat, hands);
    }

    // Who comes back in his own turn has what is left of it.
    private void GoOn(BaseGame table, ShortcutItem slot, uint state, sbyte turn, int seconds)
    {
        slot.SetTableState(state);
        if (IsMine(turn, app.GameManager.GetMySeatNo(table.ServerID)))
        {
            slot.SetTurn(table.TimeLeft(seconds), table.TurnTime);
        }
    }

    private void Prompted(BaseGame table, ShortcutItem slot, uint actions)
    {
        if (table.GetSendBtnFlag == MD_BTN_NONE)
        {
            Ask(table, slot);
            slot.SetBetButton(actions);
        }
        else
        {
            // What was chosen ahead has answered already.
            slot.SetTurn(0);
        }
    }

    // It is the player's turn, for so many seconds if the message tells them.
    private void Ask(BaseGame table, ShortcutItem slot, int? seconds = null, int whole = 0)
    {
        slot.IsAsked = true;
        if (seconds is { } time)
        {
            scene.AwaitAnswer(table.ServerID, table.TimeLeft(time), Math.Max(time, whole));
        }
        else
        {
            scene.AddAutoQuickList(table.ServerID);
        }
    }

    private void TakeAnswer(BaseGame table, ShortcutItem slot)
    {
        slot.IsAsked = false;
        scene.TakeAnswer(table.ServerID);
    }

    // The game has gone on. A server may do so without a word about the player who has let his time run out; what a table asks
    // him beside the hand stays open.
    private void EndTurn(BaseGame table, ShortcutItem slot)
    {
        if (slot.IsAsked)
        {
            TakeAnswer(table, slot);
        }
    }
}
