using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Client.Shell;
using Skivo.Client.Table.Strip;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Table;

/// <summary>What the lobbies tell while tables are open: money, waiting lists, tournaments and clubs.</summary>
public sealed partial class GameSceneManager
{
    // Tournament tables go by the tournament's number, which may be that of a ring table.
    private BaseGame? FindTable(int tableNo) => listEnterRoom.Values.FirstOrDefault(table => !table.IsTournament && table.TableNo == tableNo);

    private ShortcutItem? SlotOfTable(int tableNo) => FindTable(tableNo) is { } table ? _MultiShortcut.SlotOf(table.ServerID) : null;

    private void TakeAccount(MS_AccountInfo account)
    {
        App.GlobalData.TakeAccount(account);
        App.EventManager.OnEvtPut(EParam.Evt_UpdateMoney);
    }

    private void OnResWaitListRes(LMSC_WaitListRes answer)
    {
        foreach (var entry in answer.waitInfo)
        {
            switch (answer.bErrorCode)
            {
                case WaitListAnswer.Code.ER_NO when answer.bAdd == 1:
                    App.LobbyManager.listWaitInfo.Add(entry);
                    if (FindTable(entry.wTableNo) is { } awaited)
                    {
                        awaited.Reservation = true;
                    }

                    App.SendPacketManager.Send_LMCS_RoomListReq(entry.bGSNo, entry.wTableNo);
                    break;
                case WaitListAnswer.Code.ER_NO:
                    App.LobbyManager.DelWaitList(entry.wTableNo);
                    if (FindTable(entry.wTableNo) is { } given)
                    {
                        OnQuitGame(given.ServerID);
                    }

                    break;
                case WaitListAnswer.Code.ER_PARTICIPATED_SEAT when answer.bAdd == 0:
                    App.LobbyManager.DelWaitList(entry.wTableNo);
                    break;
            }
        }
    }

    // Comes after the player has joined a waiting list: the strip shows his place on it.
    private void OnResRoomListRes(LMSC_RoomListRes room)
    {
        if (FindTable(room.wTableNo) is { Reservation: true })
        {
            SlotOfTable(room.wTableNo)?.SetWaitInfo(true, room.waitInfo);
        }
    }

    private void OnResTLBasicInfo4(LMSC_TLBasicInfo4 description)
    {
        App.GameManager.AddTournaInfo(description);
        if (App.GameManager.isTournaInfoReq)
        {
            App.GameManager.isTournaInfoReq = false;
            App.PopupManager.CreatePopup(PopupManager.Popup_Type.TournamentPopup)?.Object.Send("SetInfoPop", description);
        }

        App.SendPacketManager.Send_LMCS_TLViewChangeReq(description.t_tour_info.nTournamentNo, 0);
    }

    private void OnResClubTableList(LMSC_ClubTableListRes tables)
    {
        if (tables.nClubID != App.GameManager.ClubState.iCurrentClubID)
        {
            return;
        }

        if (!tables.bSendAll.HasFlag(Piece.First) && App.DataHelper.Find<ClubTableInfoList>() is { } known)
        {
            known.AddRange(tables.arrMS_CLUB_TABLE_INFO);
        }
        else
        {
            App.DataHelper.Overwrite(new ClubTableInfoList(tables.arrMS_CLUB_TABLE_INFO));
        }

        if (tables.bSendAll.HasFlag(Piece.Last))
        {
            App.PopupManager.DeleteLoading();
            App.GameManager.ClubState.JoinedClubID = tables.nClubID;
        }
    }

    private void OnResEnterClubTableRes(LMSC_EnterClubTableRes answer)
    {
        App.PopupManager.DeleteLoading();
        if (answer.bErrorCode != LMSC_EnterClubTableRes.eCode.ER_NO)
        {
            LobbyAnswers.Show(App, answer);
        }
        else
        {
            App.LobbyManager.JoinVelora(answer.bGSNo, new TargetGameTable(
                answer.wTableNo, answer.bGSNo, answer.bSINo, 0, TargetGameTable.eJoinType.ROOM_CONNECT_JOIN_WATCH, 0));
        }
    }
}
