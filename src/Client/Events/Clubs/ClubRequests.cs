using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Client.Shell;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Events.Clubs;

/// <summary>What the screens of clubs ask the lobby server, in the lobby and over a table, and how they tell of its refusals.</summary>
public static class ClubRequests
{
    /// <summary>Sends a request behind the loading indicator, which its answer takes away.</summary>
    public static void Ask(App app, ZN_PK_HEADER request)
    {
        app.PopupManager.AddLoading();
        app.NetworkManager.SendPacketToLobby(request);
    }

    /// <summary>From now on only this club's tables are kept.</summary>
    public static void SendClubTableListReq(App app, int iClubID)
    {
        app.GameManager.ClubState.iCurrentClubID = iClubID;
        app.DataHelper.Remove<ClubTableInfoList>();
        app.NetworkManager.SendPacketToLobby(new LMCS_ClubTableListReq { nClubID = iClubID });
    }

    /// <summary>Asks for the stock emblems, unless they are known.</summary>
    public static void SendClubImageListReq(App app)
    {
        if (ClubEmblem.Stock(app).Count == 0)
        {
            app.NetworkManager.SendPacketToLobby(new LMCS_ClubImageListReq());
        }
    }

    /// <summary>Sets out for a table; for a private one after its password has been typed.</summary>
    public static void Enter(App app, MS_ClubTableInfo table)
    {
        if (table.szTablePW.Length == 0)
        {
            SendLMCS_EnterClubTableReq(app, table.n64ClubTableNo, "");
        }
        else
        {
            app.PopupManager.CreatePopup<ClubTablePasswordInput>(PopupManager.Popup_Type.ClubTablePasswordInputPopup).SetClubTableNo(table);
        }
    }

    internal static void SendLMCS_EnterClubTableReq(App app, long lClubTableNo, string password, Action? askAgain = null)
    {
        var request = new LMCS_EnterClubTableReq { n64ClubTableNo = lClubTableNo };
        app.GameManager.ClubState.BeginEntering(password, askAgain);
        if (app.GameManager.Stage == GameManager.eStage.STAGE_GAME)
        {
            // Nothing may cover a table where the player may be asked for a move.
            app.NetworkManager.SendPacketToLobby(request);
        }
        else
        {
            Ask(app, request);
        }
    }

    /// <summary>Shows a box; without a key of its own the refusal is told by its code.</summary>
    internal static void Tell(App app, string? key, int code = 0) => app.PopupManager.CreatePopup_Ok(Words(app, key, code));

    /// <summary>The same in a toast.</summary>
    internal static void Toast(App app, string? key, int code = 0) => app.ToastPopup.simpleToastMessage(Words(app, key, code), ToastKind.Wrong);

    /// <summary>The refusals that the answers about a club's money have in common.</summary>
    internal static void TellMoneyRefusal(App app, int code)
    {
        switch ((LMSC_ClubAccountInfoRes.Code)code)
        {
            case LMSC_ClubAccountInfoRes.Code.ER_NOT_EXIST: Toast(app, "CLUB_JOIN_ERROR_MSG_ER_CLUB_NOT_EXISTS"); break;
            case LMSC_ClubAccountInfoRes.Code.ER_DB_ERROR: Toast(app, "STRING_SYS_DB_ERROR"); break;
            default: Tell(app, null, code); break;
        }
    }

    private static string Words(App app, string? key, int code) => app.StringPack.Format(key ?? "STRING_COMMON_ERRORCODE", code);
}
