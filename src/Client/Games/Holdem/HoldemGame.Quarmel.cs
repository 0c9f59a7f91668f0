/*
 * Brings the messages of Quarmel tables to the methods that serve the other tables too, mostly by
 * repacking their fields. A move to another table runs through three handlers: the request stores
 * the next number and is answered, the notice applies that number and empties the table, and the
 * next table option takes the loading sign away. Amounts for the lobby pass through ToVelora,
 * while those for the seats and the buy-in are handed on as they come.
 */
using Skivo.Client.Core;
using Skivo.Client.Games.Betting;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Games.Holdem;

/// <summary>What Quarmel tables say in their own way, and that they move a player from table to table.</summary>
public sealed partial class HoldemGame
{
    // Turns while the next table is awaited; other tables can be played meanwhile.
    [Node] private readonly SceneObject _goTransLoading;

    // The table that the server has named last as the next one.
    private int? _nextTableNo;

    /// <summary>
    /// Called at the end of InitHandlerTable. A further Quarmel message needs its line here, or its
    /// handler is not bound.
    /// </summary>
    private void HandleQuarmel()
    {
        Handle<MPSC_HO_TABLE_OPTION>(OnTABLE_OPTION);
        Handle<MPSC_HO_TABLE_INFO>(OnTABLE_INFO);
        Handle<MPSC_SEAT_DOWN>(OnSEAT_DOWN2);
        Handle<MPSC_HO_RESULT_INFO>(OnRESULT_INFO);
        Handle<MPSC_VL_CHANGE_ACCOUNT>(OnVL_CHANGE_ACCOUNT);
        Handle<MPSC_CHANGE_ACCOUNT>(OnCHANGE_ACCOUNT);
        Handle<MPSC_CHANGE_INPLAYMONEY>(OnCHANGE_INPLAYMONEY);
        Handle<MPSC_HO_ACCOUNT_ANI>(OnACCOUNT_ANI);
        Handle<MPSC_BUYIN_INFO>(OnBUYININFO);
        Handle<MPSC_PLAYER_LEVEL_INFO>(OnPlayerLevelInfo);
        Handle<MPSC_CONNECT_CLOSE_RES>(OnResCONNECT_CLOSE_RES);
        Handle<MPSC_HO_TABLEMOVE_NOTICE>(OnTABLEMOVE_NOTICE);
        Handle<MPSC_HO_TABLEMOVE_REQ>(OnTABLEMOVE_REQ);
    }

    private void OnTABLE_OPTION(MPSC_HO_TABLE_OPTION message)
    {
        // Ends the wait that OnTABLEMOVE_NOTICE began: the options of the new table are the sign
        // that it has been reached.
        _goTransLoading.SetActive(false);
        TakeOption(message.bMaxPlayer, message.n64SBlind, message.n64BBlind, message.bSelectTime);
    }

    /// <summary>
    /// Fills the snapshot field by field, where the other table messages go through
    /// TableSnapshot.Of. The single board is wrapped in a list of one because a snapshot can hold
    /// several, and a turn counts as locked only when the flag is exactly 1.
    /// </summary>
    private void OnTABLE_INFO(MPSC_HO_TABLE_INFO message) => ShowTable(new TableSnapshot
    {
        StageNo = message.dwStageNo,
        TableState = message.dwTableState,
        MySeat = message.cSeat,
        Dealer = message.cDealerSeat,
        Turn = message.cCurrentSeat,
        IsTurnLocked = message.bCurrentSeatLock == 1,
        Seconds = message.bTime,
        Players = message.rSeatData,
        Cards = message.rPCard,
        Boards = [message.rBCard],
        Pots = message.n64CurPot,
        Bets = message.n64PBet,
    });

    private void OnSEAT_DOWN2(MPSC_SEAT_DOWN message)
    {
        Log.Info($"OnSEAT_DOWN2 Seat:{message.cSeat} MySeat:{bMySeat}");
        SatDown(message.cSeat, message.rSeatData);
    }

    // These tables tell what comes on top of the stacks.
    private void OnRESULT_INFO(MPSC_HO_RESULT_INFO message)
    {
        // The amounts are indexed by seat number, so n64Account must have an entry for each seat
        // in Seats.
        foreach (var seat in Seats)
        {
            _goUserSlot.EvtUser_SetIncomeMoney((sbyte)seat, message.n64Account[seat]);
        }

        NoteResult(message.n64GainMoney);
    }

    // These tables count in a larger unit than the lobby.
    private void OnVL_CHANGE_ACCOUNT(MPSC_VL_CHANGE_ACCOUNT message)
    {
        // Both amounts are converted before they are stored, and the event follows afterwards, so
        // that whoever reads the totals on Evt_UpdateMoney finds the new ones.
        App.GlobalData.SetTotalAccount(message.nAccountSeqNo, ToVelora(message.n64TotalAccount), ToVelora(message.n64TotalPlayMoney), isRounded: true);
        App.EventManager.OnEvtPut(EParam.Evt_UpdateMoney);
    }

    private void OnCHANGE_ACCOUNT(MPSC_CHANGE_ACCOUNT message)
    {
        // The message names no seat and is applied to the player's own, so there is nothing to
        // update while he only watches.
        if (IsSeated)
        {
            _goUserSlot.EvtUser_SetIncomeMoney(bMySeat, message.n64InplayMoney);
        }
    }

    private void OnCHANGE_INPLAYMONEY(MPSC_CHANGE_INPLAYMONEY message) => _goUserSlot.EvtUser_SetPanMoney(message.cSeatIdx, message.n64InplayMoney);

    /// <summary>
    /// The message serves only as a signal: its content is not read, and the account is asked for
    /// with a request of its own.
    /// </summary>
    private void OnACCOUNT_ANI(MPSC_HO_ACCOUNT_ANI message) => App.SendPacketManager.Send_QM_LMCS_AccountCheckReq();

    private void OnBUYININFO(MPSC_BUYIN_INFO message)
    {
        if (!IsMySeat(message.cSeat))
        {
            return;
        }

        // A false answer from AskBuyin is taken to mean that the player has too few chips, and he
        // is told so.
        if (!AskBuyin(Account, message.n64DefaultBuyinAccount, message.n64Min, message.n64Max, Define.eMoneyType.MONEY_QM))
        {
            App.PopupManager.TellMissingChips();
        }
    }

    private void OnPlayerLevelInfo(MPSC_PLAYER_LEVEL_INFO message)
    {
        // NONE only corrects the level on display; any other type goes the way of a level-up.
        if (message.bLevelUpType == MPSC_PLAYER_LEVEL_INFO.Type.NONE)
        {
            _goUserSlot.EvtUser_UpdateLevel((byte)message.cSeatIdx, message.bLevel);
        }
        else
        {
            _goUserSlot.EvtUser_LevelUp((byte)message.cSeatIdx, message.bLevel);
        }
    }

    private void OnResCONNECT_CLOSE_RES(MPSC_CONNECT_CLOSE_RES message)
    {
        // Without stored login data the new total is dropped, but the table is closed all the
        // same.
        App.DataHelper.Find<MS_DBLOGININFO2>()?.n64TotalAccount = message.n64TotalAccount;
        EndAsAsked();
    }

    /// <summary>The player goes to another table, where everything but his own seat is new.</summary>
    private void OnTABLEMOVE_NOTICE(MPSC_HO_TABLEMOVE_NOTICE message)
    {
        // A player who sits out gets no loading sign, and his next-hand checks stay as they are,
        // both on the betting bar and in the menu.
        if (message.wMoveType != MPSC_HO_TABLEMOVE_NOTICE.SITSTATE.eSITOUT)
        {
            _goTransLoading.SetActive(true);
            _goBetEventController.EvtNextHand_Check(false);
            Menu.EvtNextHand_Check(false);
        }

        // If no request has named a table yet, the old number stays. Otherwise this table and its
        // entry in the game manager both take the new one, so that they agree; a missing entry is
        // passed over.
        if (_nextTableNo is { } number)
        {
            SetTableNo(number);
            App.GameManager.FindGameInfo(_iServerId)?._iTableNo = number;
        }

        ClearHand();
        ClearBar();
        _goUserSlot.EvtUser_DeleteAllExceptMe();
    }

    private void OnTABLEMOVE_REQ(MPSC_HO_TABLEMOVE_REQ message)
    {
        // The offset applies only to the number kept on the client. The answer returns wTableNo
        // exactly as the server sent it.
        _nextTableNo = message.wTableNo + Define.CHAGE_QM_ROOM_NUM;
        App.SendPacketManager.Send_MPCS_HO_TableMoveRes(_iServerId, message.wTableNo);
    }

    /// <summary>
    /// The cast cuts the fraction off instead of rounding: with a factor of 2.5, an amount of 3
    /// gives 7.5 and so 7.
    /// </summary>
    private long ToVelora(long money) => (long)(money * App.GameManager.QM_Money_Gap);
}
