using Skivo.Client.Core.Records;
using Skivo.Client.Shell;
using Skivo.Platform.Scene;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Table;

/// <summary>The back key, leaving, errors of the table's server, and the players met.</summary>
public abstract partial class BaseGame
{
    private const string WaitQuestion = "STRING_STATIC_MSG_WAIT_EXIT";

    // The one met last stands last.
    private readonly List<int> listUSN = [];

    private PopupBase? _question;

    /// <summary>The back key, with nothing left to close: a step out, from the waiting list or else from the table.</summary>
    public void OnBackButton()
    {
        if (Reservation)
        {
            Ask(WaitQuestion, OnExitWaitList);
        }
        else
        {
            LeaveTable();
        }
    }

    /// <summary>The menu's way out: a player who has a seat or waits for one is asked first.</summary>
    public void LeaveTable()
    {
        if (App.GameManager.GetMySeatNo(_iServerId) >= 0 && !HasGivenSeatBack)
        {
            Ask(IsTournament ? "UI_LEAVE_TOURNAMENT" : "STRING_STATIC_MSG_EXIT", OnExitPopupOK);
        }
        else if (Reservation)
        {
            Ask(WaitQuestion, () =>
            {
                OnExitWaitList();
                OnExitPopupOK();
            });
        }
        else
        {
            App.NetworkManager.Tables.OnLeave(_iServerId);
            Scene?.OnQuitGame(_iServerId);
        }
    }

    /// <summary>An error of the table's server that a player can do something about.</summary>
    public void OnSysError(int code)
    {
        switch ((uint)code)
        {
            case VLDefineString.IDS_PLAY_NOT_ENOUGH_MONEY:
                TellMissingChips();
                break;
            case VLDefineString.IDS_NOT_ENOUGH_MONEY_FOR_SITDOWN:
                TellMissingChips("STRING_SYS_ENOUGH_MONEY_FOR_SITDOWN");
                break;
            case VLDefineString.IDS_BUYIN_FAIL_FOR_MONEY_OVER:
                RefuseChips();
                break;
            case VLDefineString.IDS_NOT_YOU_RESERVEED_SEAT:
                RefuseSeat("STRING_SYS_FIX_SEAT_ERROR");
                break;
            case VLDefineString.IDS_STAND_UP_FOR_MONEY_OVER:
                RefuseSeat("STRING_SYS_STAND_UP");
                break;
            case VLDefineString.IDS_BUYIN_FAIL_FOR_MAX_TABLE:
                RefuseSeat("ERROR_MAX_MULTI_ROOM_COUNT");
                break;
        }
    }

    /// <summary>The player has nothing left at his seat, which is his only until the server's answer comes.</summary>
    protected virtual bool HasGivenSeatBack => false;

    /// <summary>The box about chips that don't suffice here. A club's are not sold in the store, so there it leads nowhere.</summary>
    protected void TellMissingChips(string key = "STRING_SYS_ENOUGH_MONEY", Func<bool>? hasOtherWay = null) => SayWhenShown(() =>
    {
        if (App.GameManager.FindBaseGameInfo(_iServerId).IsClub)
        {
            App.PopupManager.CreatePopup_Ok(App.StringPack.GetString("UI_CLUB_TOO_FEW_CHIPS"), mark: "clubchips");
        }
        else
        {
            App.PopupManager.TellMissingChips(key, hasOtherWay: hasOtherWay);
        }
    });

    /// <summary>Notes a player of a hand that the own player has taken part in.</summary>
    protected void CollectRecentlyUser(int userNo)
    {
        if (userNo != 0)
        {
            listUSN.Remove(userNo);
            listUSN.Add(userNo);
        }
    }

    /// <summary>The server doesn't let the player bring as many chips as he wanted.</summary>
    protected virtual void RefuseChips()
    {
    }

    /// <summary>The server doesn't let the player have the seat, whatever he brings; the text of the key says why.</summary>
    protected virtual void RefuseSeat(string key) => CreatePopup_Ok(App.StringPack.GetString(key));

    protected override void Destroyed()
    {
        // Whoever is asked whether he leaves has nothing to answer when the table is gone.
        if (_question.Alive() is { } question)
        {
            App.PopupManager.DeletePopup(question.Object);
        }

        if (listUSN.Count > 0)
        {
            App.RecentPlayers.Add(listUSN);
        }
    }

    private void Ask(string question, OnCBEvent yes) => _question = App.PopupManager.CreatePopup_OkCancel(App.StringPack.GetString(question), yes);

    private void OnExitWaitList()
    {
        if (App.GameManager.FindGameInfo(_iServerId) is { } joined)
        {
            App.SendPacketManager.Send_LMCS_WaitListReq(0, [new MS_WaitInfo { bGSNo = joined._GSNo, wTableNo = (ushort)joined._iTableNo }]);
        }
    }

    private void OnExitPopupOK()
    {
        App.NetworkManager.Tables.OnLeave(_iServerId);
        App.SendPacketManager.Send_MPBT_ConnectClose(_iServerId);
        Scene?.QuitGameDelay(_iServerId);
    }
}
