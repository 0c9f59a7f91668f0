/*
 * Handles the club messages that Take hands to TakeClub, whichever scene is open; a message that
 * fits no case changes nothing here. The last piece of a list takes the loading box away. The
 * answer to a wish to enter a table goes to OnEnterClubTable, which sends the player on through
 * LobbyManager or tells him the error.
 */
using Skivo.Client.Core;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Table;

/// <summary>The player's clubs, their tables, and the way to one of those.</summary>
public static partial class LobbyAnswers
{
    private static void TakeClub(App app, ZN_PK_HEADER message)
    {
        switch (message)
        {
            case LMSC_ClubAccountInfoRes { bErrorCode: LMSC_ClubAccountInfoRes.Code.ER_NO }:
                app.EventManager.OnEvtPut(EParam.Evt_UpdateMoney);
                break;
            case LMSC_JoinedClubListRes clubs when clubs.bSendAll.HasFlag(Piece.Last):
                app.PopupManager.DeleteLoading();
                break;
            // A list for a club that is no longer the current one touches neither the loading box
            // nor JoinedClubID.
            case LMSC_ClubTableListRes tables when tables.bSendAll.HasFlag(Piece.Last) && tables.nClubID == app.GameManager.ClubState.iCurrentClubID:
                app.PopupManager.DeleteLoading();
                app.GameManager.ClubState.JoinedClubID = tables.nClubID;
                break;
            case LMSC_EnterClubTableRes answer:
                OnEnterClubTable(app, answer);
                break;
        }
    }

    // The club's lobby stays until the table is there: a join may still fail.
    private static void OnEnterClubTable(App app, LMSC_EnterClubTableRes answer)
    {
        app.PopupManager.DeleteLoading();
        // Called before the result is looked at, so the entering ends after a refusal too.
        var (password, askAgain) = app.GameManager.ClubState.EndEntering();
        switch (answer.bErrorCode)
        {
            case LMSC_EnterClubTableRes.eCode.ER_NO:
                app.LobbyManager.JoinVelora(answer.bGSNo, new TargetGameTable(
                    answer.wTableNo, answer.bGSNo, answer.bSINo, 0, TargetGameTable.eJoinType.ROOM_CONNECT_JOIN_WATCH, 0)
                {
                    szTablePW = password,
                    AskPasswordAgain = askAgain,
                });
                break;
            // ER_NO is caught above, so this takes the other codes up to this one. The key ends in
            // the enum member's name: renaming a member changes which text is looked up.
            case <= LMSC_EnterClubTableRes.eCode.ER_NO_CLUB_TABLE_NO:
                Tell(app, $"CLUB_TABLE_ERROR_MSG_{answer.bErrorCode}");
                break;
            default:
                Tell(app, "STRING_COMMON_ERRORCODE", (int)answer.bErrorCode);
                break;
        }
    }
}
