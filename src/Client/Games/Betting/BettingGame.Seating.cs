/*
 * Follows who sits where and keeps bMySeat, the player's own seat, which many other handlers
 * compare with or use as an index. SatDown sets it when the server seats the player, and
 * OnResSeatInfo puts it back to -1 when that seat is emptied. Messages about options and the start
 * key act on the player's own controls only if the seat is his. Status messages carry one number,
 * whose meaning depends on their type.
 */
using Skivo.Client.Core;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Games.Betting;

/// <summary>Players come and go, sit out and come back, and the next hand gets ready.</summary>
public abstract partial class BettingGame
{
    // The first of the faces that can be sent: a greeting.
    private const int Greeting = 0;

    [Node] private readonly SceneObject _btnStart;

    /// <summary>Starts the hands of the player's own room.</summary>
    public void OnClickStartBtn()
    {
        // A table of kind 0 sends nothing, even if the key is clicked.
        if (_bGameKind != 0)
        {
            App.SendPacketManager.Send_MPCS_GameStartRes(_iServerId);
        }
    }

    /// <summary>Somebody has taken a seat; it may be the player himself.</summary>
    protected void SatDown(sbyte seat, MS_SeatData player)
    {
        // The player has two user numbers, and the table's money type decides which one the seat
        // data is compared with. With the wrong one he would not be recognised in his own seat.
        var me = Define.IS_REAL_MONEY(_iServerId) == Define.eMoneyType.MONEY_NONE ? App.GlobalData.g_iMyUserNo : App.GlobalData.g_iMyQMUserNo;
        if (player.nUserNo == me && IsSeat(seat))
        {
            App.LobbyManager.DelWaitList((ushort)_iTableNo);
            Reservation = false;
            // Set before the calls below: the greeting is sent with this seat, and handlers that
            // ask IsMySeat depend on it.
            bMySeat = seat;
            _goUserSlot.EvtUser_ResetPos(seat);
            _goUserChip.EvtChip_ResetPos(seat);
            TakeMySeat(player);
            App.SendPacketManager.Send_MPBT_SysMsg(_iServerId, SysMsgBody.Type.eB_CHAT, bMySeat, App.GameManager.GetEmoticonMsg(Greeting) ?? "");
            _goBetEventController.EvtrunitTwice_Disable(false);
        }

        UpdateUIWaitList();
    }

    /// <summary>A player has ticked or unticked an option.</summary>
    protected void OnResCheckOptionInfo(CheckOptionBody option)
    {
        var isChecked = option.bCheck != 0;
        // Waiting for the big blind concerns the player's own bar only; the same option from
        // another seat changes nothing.
        if (IsMySeat(option.cSeat) && option.bType == CheckOptionBody.Type.eCI_WAITFORBB)
        {
            _goBetEventController.EvtWaitBB_Check(isChecked);
        }

        // What follows is for sitting out the next hand alone.
        if (option.bType != CheckOptionBody.Type.eCI_SITOUTNEXTHAND)
        {
            return;
        }

        if (IsMySeat(option.cSeat))
        {
            // Bar and menu both show this option, so both must be told or they would disagree.
            _goBetEventController.EvtNextHand_Check(isChecked);
            Menu.EvtNextHand_Check(isChecked);
            _goUserSlot.EvtUser_SitoutNextHandCheck((byte)option.cSeat, isChecked);
        }

        // Holds for any seat, not just the player's. Unticking puts the icon back to 0, while
        // ticking leaves it as it is; the icon itself comes with eSI_ICON_INDEX.
        if (!isChecked)
        {
            _goUserSlot.EvtUser_SetIconIndex((byte)option.cSeat, 0);
        }
    }

    private void OnResSeatDown2(MPSC_SeatDown2 message)
    {
        // The seat is filled before SatDown, which may reset the positions of seats and chips
        // around the player.
        _goUserSlot.EvtUser((byte)message.cSeat, message.rSeatData);
        _goUserSlot.EvtUser_SeatDown((byte)message.cSeat);
        SatDown(message.cSeat, message.rSeatData);
    }

    private void OnResSeatInfo(MPSC_SeatInfo message)
    {
        // Kept in a variable because bMySeat is overwritten further down.
        var isMine = IsMySeat(message.cSeat);
        Log.Info($"ClientLog ======> : OnResSeatInfo seat:{message.cSeat} MySeat:{bMySeat} dwState:{message.dwSeatState}");
        if (isMine)
        {
            _goBetEventController.EvtSitoutCheck_SetSitout(message.dwSeatState);
            Menu.EvtSitoutCheck_SetSitout(message.dwSeatState);
        }

        // With the seat bit set somebody still sits there and only his state changes. Without it
        // the seat has become empty, and the rest of the method clears it.
        if ((message.dwSeatState & VLDefine.MD_STG_SEAT) != 0)
        {
            _goUserSlot.EvtUser_SetUserState(message.cSeat, message.dwSeatState);
            return;
        }

        _goUserChip.EvtBetChip_OutUser(message.cSeat);
        _goUserSlot.EvtUser_OutUser(message.cSeat);
        if (isMine)
        {
            // -1 is no seat, so later messages for this seat number are no longer taken for the
            // player's own.
            bMySeat = -1;
            _goBuyin.Hide();
            Menu.EvtNextHand_ShowButton(false);
            _goUserSlot.EvtUser_ChatBubbleRemove();
        }

        UpdateUIWaitList();
    }

    private void OnResGameStartReq(MPSC_GameStartReq message)
    {
        if (IsMySeat(message.cSeat))
        {
            // Only the value 1 shows the key; anything else hides it.
            _btnStart.SetActive(message.bShowStartBtn == 1);
        }
    }

    private void OnResStageReady(MPSC_StageReady message) => _goUserSlot.EvtUserCard_Reset();

    private void OnResRStatusInfo(MPSC_R_StatusInfo message)
    {
        Log.Info($"OnResRStatusInfo bType:{message.bType} n64Data:{message.n64Data}");
        var table = App.GameManager.FindBaseGameInfo(_iServerId);
        switch (message.bType)
        {
            case RingStatusBody.Type.eSI_DEALER_SEAT:
                MoveDealer((sbyte)message.n64Data);
                break;
            case RingStatusBody.Type.eSI_REAL_PATICIPTATE:
                _goUserSlot.EvtUser_SetPlayUser(message.n64Data);
                break;
            case RingStatusBody.Type.eSI_ICON_INDEX:
                // Two bytes packed into one number: the lowest is the icon, the next the seat.
                // 0x0305 gives seat 3 and icon 5.
                var (icon, seat) = ((byte)message.n64Data, (byte)(message.n64Data >> 8));
                _goUserSlot.EvtUser_SetIconIndex(seat, icon);
                break;
            case RingStatusBody.Type.eSI_CLUB_ID:
                // Kept in the table's game info, where OnResChangeClubAccount looks for it when
                // club money changes.
                table.ClubID = (int)message.n64Data;
                break;
            case RingStatusBody.Type.eSI_CLUB_ANTE:
                table.lClubAnte = message.n64Data;
                break;
            case RingStatusBody.Type.eSI_CLUB_TABLE_NO:
                table.lClubTableNo = message.n64Data;
                break;
        }
    }

    private void MoveDealer(sbyte seat)
    {
        // A number that is no seat leaves the button and the noted dealer where they were, so the
        // two stay in step.
        if (IsSeat(seat))
        {
            _goUserChip.EvtDealerChip_Move(seat);
            _goUserSlot.bDealer = (byte)seat;
        }
    }
}
