/*
 * Handles the messages that PopPacket takes from the twelve slots before the open screen can get
 * them. LoginPacketProcess deals first with pings, the handshake and repeated login answers, then
 * with system errors, and only then picks a handler by slot. A handler that returns true keeps the
 * message; false lets PopPacket send it on to the screen. A lobby login that succeeds fills the
 * shared records in App.GlobalData and App.DataHelper before the scene changes, and one that fails
 * drops the lobby connection. Table slots open their scene when the server confirms the
 * connection.
 */
using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Client.Core.Records;
using Skivo.Client.Shell;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Net;

/// <summary>Messages that the connections act on before any screen sees them.</summary>
public sealed partial class NetworkManager
{
    /// <summary>The lobby's code for an account that was last used elsewhere: the player has to say who he is, and can then log in.</summary>
    public const int UnknownPlace = 14;

    /// <summary>
    /// The two refusals after which OnLogin offers the form again. ShowLoginError has the same
    /// numbers as literals, so both places must change together.
    /// </summary>
    private const int UnknownId = 2, WrongPassword = 3;

    /// <summary>Called once the player's record is stored, before the lobby opens.</summary>
    public event Action? LoggedIn;

    /// <summary>Called with the code by which the lobby has answered an account and its password; 0 lets the player in.</summary>
    public event Action<int>? LoginAnswered;

    /// <summary>Acts on a received message; true when no screen is to get it.</summary>
    public bool LoginPacketProcess(int id, ZN_PK_HEADER message)
    {
        switch (message)
        {
            case ZND_AlivePing:
                return true;
            case MPSC_SecretNumRes answer:
                // False when the slot is no longer connecting or the closing handshake message
                // could not be sent. OnConnected is then skipped, yet the message is still kept
                // from the screen.
                if (_networker[id].OnSecretNumRes(answer.dwSecretNum))
                {
                    OnConnected(id);
                }

                return true;
            // The condition on bErrorCode belongs to LMSC_LOGIN_RES2 alone: an LMSC_LoginRes4 ends
            // the wait even when it refuses. With the slot out of _unanswered, OnDisconnected no
            // longer takes a later loss for a failed join.
            case LMSC_LoginRes4 or LMSC_LOGIN_RES2 { bErrorCode: 0 } when !IsTable(id):
                // IsSaidAgain is asked only when nobody was waiting for this answer. A first login
                // goes on to the slot's handler; a repeated one stops here, so the lobby is not
                // opened and LoggedIn not raised a second time.
                if (!_unanswered.Remove(id) && IsSaidAgain(message))
                {
                    return true;
                }

                break;
        }

        // Only null falls through to the slots; a false from TakeSystemError stands and sends the
        // error to the screen. Slot 9, for example, matches the third arm, and slot 3 reaches the
        // last one.
        return TakeSystemError(id, message) ?? id switch
        {
            SERVER_TYPE_LOBBY => TakeFromVeloraLobby(message),
            SERVER_TYPE_QMLOBBY => TakeFromQuarmelLobby(message),
            > SERVER_TYPE_QMLOBBY => TakeFromQuarmelTable(id, message),
            _ => TakeFromVeloraTable(id, message),
        };
    }

    private bool TakeFromVeloraLobby(ZN_PK_HEADER message)
    {
        switch (message)
        {
            // Has to stand before LMSC_LoginRes4, which is its base type and would match it too.
            case LMSC_LoginByTokenRes4 answer:
                OnTokenLogin(SERVER_TYPE_LOBBY, answer);
                return true;
            case LMSC_LoginRes4 answer:
                OnLogin(answer);
                return true;
            // The connection to the table starts here, and the screen still gets the notice
            // because the result is false.
            case LMSC_EntranceNotice notice:
                OnEntranceNotice(notice);
                return false;
            case LMSC_TEntranceNotice2 notice:
                App.Log.Info($"LMSC_TEntranceNotice No:{notice.nTournamentNo} bSINo:{notice.bSINo} bEntranceType:{notice.bEntranceType}");
                ConnectTGameServer(notice.gs_info, TargetGameTable.OfTournament(notice.nTournamentNo, notice.bSINo) with { IsCalled = true });
                return false;
            default:
                return false;
        }
    }

    // The player is in already, and what he owns may have changed since.
    private bool IsSaidAgain(ZN_PK_HEADER message) => message is LMSC_LoginRes4 { bErrorCode: 0, login_info: var login } and not LMSC_LoginByTokenRes4
        && App.DataHelper.Find<MS_DBLoginInfo4>()?.nUserNo == login.nUserNo;

    private void OnLogin(LMSC_LoginRes4 answer)
    {
        var (login, code) = (answer.login_info, (int)answer.bErrorCode);
        App.Log.Info($"OnResLMSC_LoginRes4 ErrorCode:{code} bSiteKey:{login.bSiteKey}");
        if (code == 0)
        {
            // The records are written before LoggedIn is raised, as its subscribers may read them,
            // and both events come before OpenLobby changes the scene.
            App.GlobalData.g_iMyUserNo = login.nUserNo;
            App.GlobalData.g_strNickName = login.osNickName;
            App.GlobalData.InitSeqNo(login.nAccountSeqNo);
            App.DataHelper.Overwrite(login);
            App.DataHelper.Overwrite(new UserNo(login.nUserNo));
            App.Log.Info($"OnResLMSC_LoginRes4 Diamonds : {login.n64Diamond}");
            LoggedIn?.Invoke();
            LoginAnswered?.Invoke(code);
            OpenLobby();
            ConnectToQMLobby();
            return;
        }

        if (code == UnknownPlace)
        {
            App.PopupManager.CreatePopup_OkCancel(App.StringPack.GetString("STRING_LOGIN_OTHER_LAST_LOGIN_IP"), OnIdentityVerification, null);
        }
        else
        {
            // Closing the box leads back to the form for codes 2 and 3 only; after code 5, say,
            // nothing follows.
            ShowLoginError(code, code is UnknownId or WrongPassword ? OfferForm : null);
        }

        RefuseLogin(code);
        LoginAnswered?.Invoke(code);
    }

    // What was typed wrong can be typed again at once.
    private void OfferForm()
    {
        // Runs when the box is closed, so the scene is checked at that moment: the player may have
        // left the login screen since the refusal.
        if (App.RememberedLogin.RefusedId.Length > 0 && App.SceneManager._eOpenScene == SceneManager.eScene.Login)
        {
            App.PopupManager.CreatePopup(PopupManager.Popup_Type.LoginPopup);
        }
    }

    /// <summary>
    /// Serves the lobby and the Velora tables. At a table, success only renews the stored login,
    /// and the scene waits for MPSC_ConnectRes; a refusal there shows its text without dropping the
    /// connection here.
    /// </summary>
    private void OnTokenLogin(int id, LMSC_LoginByTokenRes4 answer)
    {
        var (login, code) = (answer.login_info, (int)answer.bErrorCode);
        if (code == 0)
        {
            App.GlobalData.InitSeqNo(login.nAccountSeqNo);
            App.DataHelper.Overwrite(login);
            if (id == SERVER_TYPE_LOBBY)
            {
                App.Log.Info($"OnResLMSC_LoginRes4 : login info{login.n64Diamond}");
                OpenLobby();
            }

            return;
        }

        if (code == 3)
        {
            // Only sets the flag and closes nothing. When the connection ends, OnDisconnected then
            // treats it as requested and shows no network error.
            SetRequestDisconnect(id);
        }

        ShowLoginError(code, code == 3 && id == SERVER_TYPE_LOBBY ? OnGotoLoginPage : null);
        if (id == SERVER_TYPE_LOBBY)
        {
            RefuseLogin(code);
        }
    }

    /// <summary>
    /// Changes the scene only from the login screen, so a login answered while a table is open
    /// leaves the player at that table.
    /// </summary>
    private void OpenLobby()
    {
        if (App.SceneManager._eOpenScene == SceneManager.eScene.Login)
        {
            App.SceneManager.SetScene(SceneManager.eScene.Lobby, 0);
        }
    }

    /// <summary>
    /// The drop counts as requested, so OnDisconnected merely informs the screen later. An
    /// unrequested loss could end in ShowNetworkError, which closes all popups, the one with the
    /// reason for the refusal included.
    /// </summary>
    private void RefuseLogin(int code)
    {
        DisconnectFromLobby();
        TellSystemError(SERVER_TYPE_LOBBY, code);
    }

    private void ShowLoginError(int code, OnCBEvent? closed = null)
    {
        // The addition is joined directly to the text: code 6 brings its own line break, code 15
        // has none. Codes without an arm get the network error; 14 does too when it comes through
        // OnTokenLogin, since only OnLogin treats it apart.
        var (key, addition) = code switch
        {
            1 => ("STRING_LOGIN_ERROR_ALREADY", ""),
            2 => ("STRING_LOGIN_NO_ID", ""),
            3 => ("STRING_LOGIN_PASSWORD", ""),
            4 => ("STRING_LOGIN_CALL_COUNT", ""),
            5 => ("STRING_LOGIN_LEAVE", ""),
            6 => ("STRING_LOGIN_ISOLATION", "\n" + App.GlobalDefine._szHelpUrl),
            7 => ("STRING_LOGIN_LOGINED", ""),
            8 => ("STRING_LOGIN_DB_ERROR", ""),
            9 => ("STRING_LOGIN_VERSION", ""),
            15 => ("STRING_TRY_LOGIN_NO_SKIVO_USER", App.GlobalDefine._szHelpUrl),
            16 => ("STRING_LOGIN_MIGRATION_USER", ""),
            _ => ("STRING_POP_NETWORK_ERROR", ""),
        };
        ShowBox(key, addition, closed);
    }

    // The service asks who it is when the last login came from elsewhere.
    private void OnIdentityVerification() => App.AndroidManager.OnWebView(
        $"{App.GlobalDefine.szApiUrl}/manager/IPConfirm_Input.asp?SiteKey={App.GlobalDefine.iSiteKey}&UserId={Uri.EscapeDataString(App.Preferences.GetString("id"))}");

    /// <summary>
    /// Connects with the address in the notice itself, so it also works while there is no
    /// GameServerList. An existing list gains the server only if its number is missing, which
    /// avoids duplicates.
    /// </summary>
    private void OnEntranceNotice(LMSC_EntranceNotice notice)
    {
        var (server, table) = (notice.access_info.gsInfo, notice.access_info.tableInfo);
        App.Log.Info($"LMSC_EntranceNotice GsInfo GsNo:{server.bGSNo} SINo:{server.bSINo}");
        App.Log.Info($"LMSC_EntranceNotice TableInfo wTableNo:{table.wTableNo}");

        // The lobby may not have named it, and a move to another of its tables tells its number alone.
        if (App.DataHelper.Find<GameServerList>() is { } servers && servers.Find(server.bGSNo) == null)
        {
            servers.Add(server);
        }

        ConnectGameServer(server, new TargetGameTable(table.wTableNo, server.bGSNo, server.bSINo, 0, TargetGameTable.eJoinType.ROOM_CONNECT_JOIN, 0)
        {
            szTablePW = notice.access_info.szTablePW,
            IsCalled = true,
        });
    }

    private bool TakeFromQuarmelLobby(ZN_PK_HEADER message)
    {
        switch (message)
        {
            // Only a successful login is stored. A refusal matches no case and goes to the screen,
            // as everything from this lobby does.
            case LMSC_LOGIN_RES2 { bErrorCode: 0 } answer:
                App.GlobalData.g_iMyQMUserNo = answer.login_info.nUserNo;
                App.GlobalDefine.iQMSiteKey = answer.login_info.bSiteKey;
                App.DataHelper.Overwrite(answer.login_info);
                break;
            case LMSC_ENTRANCE_NOTICE notice:
                // The target's table number is shifted by CHAGE_QM_ROOM_NUM, while the notice that
                // the screen receives still has the bare one.
                ConnectQMGameServer(
                    new MS_MC_GS_INFO { dwServerIp = notice.dwServerip, wGSPort = notice.wPort },
                    new TargetGameTable(notice.wTableNo + Define.CHAGE_QM_ROOM_NUM, 0, notice.bSINo, 0, TargetGameTable.eJoinType.ROOM_CONNECT_JOIN, 0) { IsCalled = true });
                break;
        }

        return false;
    }

    private bool TakeFromVeloraTable(int id, ZN_PK_HEADER message)
    {
        switch (message)
        {
            case MPSC_CreateRoomRes answer:
                // Other codes, 0 among them, are kept from the screen without any action.
                if ((int)answer.bErrorCode is >= 1 and <= 3)
                {
                    ShowBox("STRING_LOGIN_ERROR_ALREADY");
                    DisconnectToServer(id, true);
                }

                return true;
            case MPSC_ConnectRes:
                // Without join information the kind is 0, and SceneOf chooses by that.
                OpenTable(id, SceneOf(App.AssignManager.GetJoinGameInfo(id)?._SINo ?? 0));
                return true;
            case LMSC_LoginByTokenRes4 answer:
                OnTokenLogin(id, answer);
                return true;
            default:
                return false;
        }
    }

    private bool TakeFromQuarmelTable(int id, ZN_PK_HEADER message)
    {
        if (message is not MPSC_CONNECT_RES)
        {
            return false;
        }

        OpenTable(id, SceneManager.eScene.HoldemGame);
        return true;
    }

    /// <summary>
    /// Only the last two decimal digits count, so kinds 100 apart share a scene: 105 and 205 both
    /// give 5. A kind that is not listed opens SCardAndHiLo.
    /// </summary>
    private static SceneManager.eScene SceneOf(byte gameKind) => (gameKind % 100) switch
    {
        VLDefine.MD_CLIENTTYPE_HO or VLDefine.MD_CLIENTTYPE_SHORTDECK => SceneManager.eScene.HoldemGame,
        VLDefine.MD_CLIENTTYPE_AN_HO => SceneManager.eScene.AntiHoldemGame,
        VLDefine.MD_CLIENTTYPE_FL_HO => SceneManager.eScene.FLHoldemGame,
        VLDefine.MD_CLIENTTYPE_OH => SceneManager.eScene.OmahaGame,
        VLDefine.MD_CLIENTTYPE_AN_OH => SceneManager.eScene.AnteOmahaGame,
        VLDefine.MD_CLIENTTYPE_OFC or VLDefine.MD_CLIENTTYPE_PRO_OFC => SceneManager.eScene.OFC,
        VLDefine.MD_CLIENTTYPE_MBJ => SceneManager.eScene.BlackJack,
        _ => SceneManager.eScene.SCardAndHiLo,
    };
}
