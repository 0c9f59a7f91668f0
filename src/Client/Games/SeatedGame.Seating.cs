using Skivo.Client.Core;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Games;

/// <summary>Players come and go, sit out and come back.</summary>
public abstract partial class SeatedGame
{
    // The first of the faces that can be sent: a greeting.
    private const int Greeting = 0;

    // A table without this key starts as soon as it may.
    [Node(Optional = true)] private readonly SceneObject? _btnStart;

    /// <summary>The part of the buy-in below which the server fills my stack up, if I want that, in percent.</summary>
    protected virtual byte AutoRebuyPercent => (byte)(App.GameManager.GetOptionAutoRebuy() * 100);

    /// <summary>Starts the hands of the player's own room.</summary>
    public void OnClickStartBtn() => App.SendPacketManager.Send_MPCS_GameStartRes(_iServerId);

    /// <summary>Seats the players of a snapshot, one record a seat, in the place of whoever sat there.</summary>
    protected void SeatPlayers(IReadOnlyList<MS_SeatData> players, sbyte mySeat)
    {
        // A club's ante may have been told since the blinds were.
        ShowStakes();
        Players.ResetUserSlot();
        bMySeat = IsSeat(mySeat) ? mySeat : (sbyte)-1;
        App.GameManager.SetMySeatNo(_iServerId, bMySeat);

        // Free seats stand where they belong at once; only taken ones would glide there.
        TurnSeats();
        foreach (var seat in Seats.Where(seat => players[seat].dwSeatState != 0))
        {
            Players.EvtUser(seat, players[seat]);
        }

        if (IsSeated)
        {
            TurnSeats();
            TakeMySeat(players[bMySeat]);
        }
        else
        {
            ShowNoSeat();
        }

        UpdateUIWaitList();
        App.PopupManager.ClearLoading();
    }

    /// <summary>Somebody has taken a seat; it may be the player himself.</summary>
    protected virtual void SatDown(sbyte seat, MS_SeatData player)
    {
        if (!IsSeat(seat))
        {
            return;
        }

        Players.EvtUser(seat, player);
        if (Players.Boxes[seat].IsMe)
        {
            App.LobbyManager.DelWaitList((ushort)_iTableNo);
            Reservation = false;
            bMySeat = seat;
            TurnSeats();
            TakeMySeat(player);
            App.SendPacketManager.Send_MPBT_SysMsg(_iServerId, SysMsgBody.Type.eB_CHAT, bMySeat, App.GameManager.GetEmoticonMsg(Greeting) ?? "");
        }

        UpdateUIWaitList();
    }

    /// <summary>Brings the seats into the order in which the player sees them from his own.</summary>
    protected virtual void TurnSeats() => Players.EvtUser_ResetPos(bMySeat);

    /// <summary>What changes for a player who has a seat from now on.</summary>
    protected virtual void TakeMySeat(MS_SeatData me)
    {
        _rebuyWarning.Hide();
        _lIncomeMoney = me.n64IncomeAccount;
        App.GlobalData.TournaWinCnt = me.nWinTournament;
        App.GlobalData.WinRate = me.bRingWinningRate;
        Menu.EvtNextHand_ShowButton(true);
        Keys.AwaySign = Players.Boxes[bMySeat].UserData.bIconIdx;
        TakeMyState(me.dwSeatState);
        if (!Define.IS_PRACTICE_GAME(_iServerId))
        {
            CloseVoicePanel();
        }

        Players.EvtUser_UpdtateVoiceChat(false);
        App.SendPacketManager.SendAutoRebuy(_bGameKind, _iServerId, AutoRebuyPercent);
    }

    /// <summary>Keys and menu follow the state of my seat.</summary>
    protected virtual void ShowMyState(uint state)
    {
        Keys.EvtSitoutCheck_SetSitout(state);
        Menu.EvtSitoutCheck_SetSitout(state);
    }

    /// <summary>A player has stood up; if it was me, <see cref="bMySeat"/> still says so when this is called.</summary>
    protected virtual void LeaveSeat(sbyte seat)
    {
        Players.EvtUser_OutUser(seat);
        if (IsMySeat(seat))
        {
            bMySeat = -1;
            ShowNoSeat();
            Players.EvtUser_ChatBubbleRemove();
            if (IsTournament)
            {
                App.NetworkManager.Tables.OnLetGo(_iServerId);
            }
        }
    }

    /// <summary>A player has ticked or unticked an option; each game has its own message for it.</summary>
    protected virtual void OnResCheckOptionInfo(CheckOptionBody option)
    {
        if (option.bType != CheckOptionBody.Type.eCI_SITOUTNEXTHAND)
        {
            return;
        }

        var isChecked = option.bCheck != 0;
        if (IsMySeat(option.cSeat))
        {
            Menu.EvtNextHand_Check(isChecked);
            Players.EvtUser_SitoutNextHandCheck(option.cSeat, isChecked);
        }

        if (!isChecked)
        {
            SetAwaySign(option.cSeat, 0);
        }
    }

    /// <summary>One item of a ring table's status.</summary>
    protected virtual void OnResRStatusInfo(MPSC_R_StatusInfo message)
    {
        Log.Info($"OnResRStatusInfo bType:{message.bType} n64Data:{message.n64Data}");
        var table = App.GameManager.FindBaseGameInfo(_iServerId);
        switch (message.bType)
        {
            case RingStatusBody.Type.eSI_REAL_PATICIPTATE:
                Players.EvtUser_SetPlayUser(message.n64Data);
                break;
            case RingStatusBody.Type.eSI_ICON_INDEX:
                SetAwaySign((sbyte)(message.n64Data >> 8), (byte)message.n64Data);
                break;
            case RingStatusBody.Type.eSI_CLUB_ID:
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

    private void SetAwaySign(sbyte seat, byte sign)
    {
        Players.EvtUser_SetIconIndex(seat, sign);
        if (IsMySeat(seat))
        {
            Keys.AwaySign = sign;
        }
    }

    private void TakeMyState(uint state)
    {
        MySeatState = state;
        ShowMyState(state);
    }

    // Nothing is left to ask of somebody who only watches.
    private void ShowNoSeat()
    {
        _goBuyin.Hide();
        TakeMyState(VLDefine.MD_ST_NONE);
        Menu.EvtNextHand_ShowButton(false);
        _btnStart?.SetActive(false);
    }

    private void OnResSeatDown2(MPSC_SeatDown2 message) => SatDown(message.cSeat, message.rSeatData);

    private void OnResSeatInfo(MPSC_SeatInfo message)
    {
        Log.Info($"ClientLog ======> : OnResSeatInfo seat:{message.cSeat} MySeat:{bMySeat} dwState:{message.dwSeatState}");
        if (IsMySeat(message.cSeat))
        {
            TakeMyState(message.dwSeatState);
        }

        if ((message.dwSeatState & VLDefine.MD_STG_SEAT) != 0)
        {
            Players.EvtUser_SetUserState(message.cSeat, message.dwSeatState);
        }
        else if (IsSeat(message.cSeat))
        {
            LeaveSeat(message.cSeat);
            UpdateUIWaitList();
        }
    }

    private void OnResGameStartReq(MPSC_GameStartReq message)
    {
        if (!IsMySeat(message.cSeat))
        {
            return;
        }

        var mayStart = message.bShowStartBtn == 1;
        _btnStart?.SetActive(mayStart);
        if (mayStart && _btnStart == null)
        {
            OnClickStartBtn();
        }
    }
}
