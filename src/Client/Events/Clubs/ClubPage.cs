using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Client.Lobby;
using Skivo.Client.Lobby.Pages;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;
using static Skivo.Client.Shell.PopupManager;

namespace Skivo.Client.Events.Clubs;

/// <summary>
/// The lobby's page of clubs, and the ways between its screens. A club opens in three steps: its account, its tables, its lobby.
/// The list of clubs stays under all of them, so that whatever fails leaves the player there.
/// </summary>
public sealed class ClubPage : LobbyPage, ILobbyPart
{
    private const byte Applies = 1, Leaves = 2;

    private static readonly Popup_Type[] Popups =
    [
        Popup_Type.ClubTablePasswordInputPopup, Popup_Type.ClubImageSelectUIPopup, Popup_Type.ClubCreatePopup,
        Popup_Type.ClubCreateEMailVerificationPopup, Popup_Type.ClubSearchPopup, Popup_Type.ClubLobbyUIPopup,
    ];

    [Node] private readonly ClubMainLobby clubMainLobby;

    // The club that is open, or is being opened.
    private MS_ClubInfo? _club;
    private bool _isApplying;

    protected internal override bool ComesFirst => State.IsPlayedClubGame;

    private ClubState State => App.GameManager.ClubState;

    private List<MS_ClubInfo> Clubs => App.DataHelper.Find<ClubInfoList>()?.listClubInfo ?? [];

    /// <summary>Back to the list of clubs, which is fetched anew.</summary>
    public void OnClick_ClubMainLobby()
    {
        LeaveClub();
        ClubRequests.Ask(App, new LMCS_JoinedClubListReq());
    }

    public void OnClick_Club(MS_ClubInfo clubInfo)
    {
        (_club, State.iCurrentClubID) = (clubInfo, ClubState.NoClub);
        ClubRequests.Ask(App, new LMCS_ClubAccountInfoReq { nClubID = clubInfo.nID });
    }

    /// <summary>Applies to a club, or else takes an application back or leaves.</summary>
    public void SendJoinClubReq(int club, bool applies)
    {
        _isApplying = applies;
        ClubRequests.Ask(App, new LMCS_JoinClubReq { bJoin = applies ? Applies : Leaves, nClubID = club });
    }

    void ILobbyListener.OnLobbyPacket(int serverId, ZN_PK_HEADER message)
    {
        // An answer that comes after the player has left the page has lost its indicator long ago.
        if (!IsOpen)
        {
            return;
        }

        switch (message)
        {
            case LMSC_JoinedClubListRes list when list.bSendAll.HasFlag(Piece.Last): OnClubs(); break;
            case LMSC_ClubAccountInfoRes answer when _club != null && State.iCurrentClubID == ClubState.NoClub: OnResponse(answer, _club); break;
            case LMSC_ClubTableListRes list when list.bSendAll.HasFlag(Piece.Last) && list.nClubID == State.iCurrentClubID && _club != null: OnClick_ClubLobbyUI(_club); break;
            case LMSC_CreateClubRes answer: OnResponse(answer); break;
            case LMSC_JoinClubRes answer: OnResponse(answer); break;
        }
    }

    protected internal override void OnOpen()
    {
        ClubRequests.SendClubImageListReq(App);
        OnClick_ClubMainLobby();
    }

    protected internal override void OnClosed()
    {
        State.IsPlayedClubGame = false;
        LeaveClub();
        clubMainLobby.ClearClubInfoList();
    }

    protected override void Destroyed()
    {
        if (!Stage.IsQuitting)
        {
            CloseAllBut(Popup_Type.None);
        }
    }

    private void OnClick_Search() => App.PopupManager.CreatePopup<ClubSearchUI>(Popup_Type.ClubSearchPopup).Page = this;

    private void OnClick_Create()
    {
        if (Clubs.Exists(club => club is { bMemberStatus: not ClubInfos.Hidden, bMemberGrade: ClubInfos.Founder }))
        {
            ClubRequests.Tell(App, "CLUB_CReATE_ALERT_CREATE_ONLY_ONE");
        }
        else if (App.DataHelper.Find<MS_DBLoginInfo4>()?.bEmailAuthorized == 1)
        {
            ClubRequests.SendClubImageListReq(App);
            App.PopupManager.CreatePopup(Popup_Type.ClubCreatePopup);
        }
        else
        {
            App.PopupManager.CreatePopup(Popup_Type.ClubCreateEMailVerificationPopup);
        }
    }

    private void OnClick_ClubLobbyUI(MS_ClubInfo club)
    {
        CloseAllBut(Popup_Type.ClubLobbyUIPopup);
        App.PopupManager.CreatePopup<ClubLobbyUI>(Popup_Type.ClubLobbyUIPopup).SetUIData(this, club);
    }

    private void OnClubs()
    {
        clubMainLobby.SetClubInfoList(Clubs);
        if (!State.IsPlayedClubGame)
        {
            return;
        }

        // Back from a table: on to its club, or else to the one that was looked at last.
        var club = Clubs.Find(club => club.nID == State.PlayedClubID) ?? Clubs.Find(club => club.nID == State.JoinedClubID);
        State.Reset();
        if (club != null)
        {
            OnClick_Club(club);
        }
    }

    private void OnResponse(LMSC_ClubAccountInfoRes answer, MS_ClubInfo club)
    {
        if (answer.bErrorCode != LMSC_ClubAccountInfoRes.Code.ER_NO)
        {
            App.PopupManager.DeleteLoading();
            ClubRequests.TellMoneyRefusal(App, (int)answer.bErrorCode);
        }
        else if (answer.nClubID == club.nID)
        {
            // The indicator stays for the tables.
            ClubRequests.SendClubTableListReq(App, club.nID);
        }
    }

    private void OnResponse(LMSC_CreateClubRes answer)
    {
        App.PopupManager.DeleteLoading();
        if (answer.bErrorCode == LMSC_CreateClubRes.eCode.ER_NO)
        {
            OnClick_ClubMainLobby();
        }

        var key = answer.bErrorCode switch
        {
            LMSC_CreateClubRes.eCode.ER_NO => "CLUB_CREATE_COMPLETED",
            LMSC_CreateClubRes.eCode.ER_CLUB_NAME_EXISTS => "CLUB_NAME_ALREADY_EXIST",
            LMSC_CreateClubRes.eCode.ER_ONLY_ONE_CREATE => "CLUB_CReATE_ALERT_CREATE_ONLY_ONE",
            LMSC_CreateClubRes.eCode.ER_DB => "STRING_SYS_DB_ERROR",
            _ => null,
        };
        ClubRequests.Tell(App, key, (int)answer.bErrorCode);
    }

    private void OnResponse(LMSC_JoinClubRes answer)
    {
        App.PopupManager.DeleteLoading();
        if (answer.bErrorCode != LMSC_JoinClubRes.eCode.ER_NO)
        {
            var key = answer.bErrorCode switch
            {
                LMSC_JoinClubRes.eCode.ER_CLUB_NOT_EXISTS => "CLUB_JOIN_ERROR_MSG_ER_CLUB_NOT_EXISTS",
                LMSC_JoinClubRes.eCode.ER_MEMBER_NOT_EXISTS_1 => "CLUB_JOIN_ERROR_MSG_ER_MEMBER_ALREADY_JOIN",
                LMSC_JoinClubRes.eCode.ER_MEMBER_NOT_EXISTS_2 => "CLUB_JOIN_ERROR_MSG_ER_MEMBER_NOT_USER",
                LMSC_JoinClubRes.eCode.ER_DB => "STRING_TNRES_DB_ERROR",
                _ => null,
            };
            ClubRequests.Toast(App, key, (int)answer.bErrorCode);
            return;
        }

        OnClick_ClubMainLobby();
        if (_isApplying)
        {
            _isApplying = false;
            ClubRequests.Tell(App, "CLUB_SEARCH_CLUB_JOIN_SENT_SUCCESS");
        }
    }

    private void LeaveClub()
    {
        (_club, State.iCurrentClubID) = (null, ClubState.NoClub);
        CloseAllBut(Popup_Type.None);
    }

    // Only the page's own: a box may tell why the table was left, or offer the way back to it.
    private void CloseAllBut(Popup_Type kept)
    {
        foreach (var type in Popups.Where(type => type != kept))
        {
            App.PopupManager.ImmediateClosePopup(App.PopupManager.GetPopupByType(type));
        }
    }
}
