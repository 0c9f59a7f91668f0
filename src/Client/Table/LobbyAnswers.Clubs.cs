using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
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
            case LMSC_JoinedClubListRes:
                app.PopupManager.DeleteLoading();
                break;
            case LMSC_ClubTableListRes tables when tables.nClubID == app.GameManager.ClubState.iCurrentClubID:
                OnClubTables(app, tables);
                break;
            case LMSC_EnterClubTableRes answer:
                OnEnterClubTable(app, answer);
                break;
        }
    }

    private static void OnClubTables(App app, LMSC_ClubTableListRes tables)
    {
        if (!tables.bSendAll.HasFlag(Piece.First) && app.DataHelper.Find<ClubTableInfoList>() is { } known)
        {
            known.AddRange(tables.arrMS_CLUB_TABLE_INFO);
        }
        else
        {
            app.DataHelper.Overwrite(new ClubTableInfoList(tables.arrMS_CLUB_TABLE_INFO));
        }

        if (tables.bSendAll.HasFlag(Piece.Last))
        {
            app.PopupManager.DeleteLoading();
            app.GameManager.ClubState.JoinedClubID = tables.nClubID;
        }
    }

    private static void OnEnterClubTable(App app, LMSC_EnterClubTableRes answer)
    {
        app.PopupManager.DeleteLoading();
        switch (answer.bErrorCode)
        {
            case LMSC_EnterClubTableRes.eCode.ER_NO:
                app.LobbyManager.JoinVelora(answer.bGSNo, new TargetGameTable(
                    answer.wTableNo, answer.bGSNo, answer.bSINo, 0, TargetGameTable.eJoinType.ROOM_CONNECT_JOIN_WATCH, 0));
                break;
            case >= LMSC_EnterClubTableRes.eCode.ER_NO_NEUTRALTABLE and <= LMSC_EnterClubTableRes.eCode.ER_NO_CLUB_TABLE_NO:
                Tell(app, $"CLUB_TABLE_ERROR_MSG_{answer.bErrorCode}");
                break;
        }
    }
}
