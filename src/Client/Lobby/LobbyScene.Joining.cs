using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;
using static Skivo.Client.Core.TargetGameTable;

namespace Skivo.Client.Lobby;

/// <summary>Answers that lead to a table: new rooms, practice tables and waiting lists.</summary>
public sealed partial class LobbyScene
{
    // Who waits for so many tables is taken to the last one at once.
    private const int ManyLists = 3;

    private void OnResponse(LMSC_CreateRoomRes answer)
    {
        if (answer.bErrorCode != LMSC_CreateRoomRes.Code.ER_NO)
        {
            ShowErrorCode((int)answer.bErrorCode);
            return;
        }

        const byte seatType = VLDefine.MD_APST_SITDOWN | VLDefine.MD_APST_BUYIN;
        App.LobbyManager.JoinVelora(answer.bGSNo, new TargetGameTable(answer.wTableNo, answer.bGSNo, 0, seatType, eJoinType.ROOM_CONNECT_CREATE, 0)
        {
            CreateRoom = new CreateRoom(answer.create_room),
        });
    }

    private void OnResponse(LMSC_M_TABLEINFO_RES answer)
    {
        App.PopupManager.DeleteLoading();
        App.LobbyManager.JoinQuarmel(answer);
    }

    private void OnResponse(LMSC_WaitListRes answer)
    {
        var (lobby, isAdded) = (App.LobbyManager, answer.bAdd == 1);
        if (answer.bErrorCode != WaitListAnswer.Code.ER_NO)
        {
            // The player has got a seat there: he is off the list all the same.
            if (isAdded || answer.bErrorCode != WaitListAnswer.Code.ER_PARTICIPATED_SEAT)
            {
                ShowErrorCode((int)answer.bErrorCode);
                return;
            }
        }

        foreach (var entry in answer.waitInfo)
        {
            if (!isAdded)
            {
                lobby.DelWaitList(entry.wTableNo);
            }
            else
            {
                lobby.listWaitInfo.Add(entry);
                if (lobby.listWaitInfo.Count >= ManyLists && lobby.FindTable(entry.wTableNo) != null)
                {
                    lobby.JoinTable(entry.wTableNo);
                }
            }

            roomPage.List.Refresh(entry.wTableNo);
        }
    }

    // A seat is free: the offer is always taken.
    private void OnResponse(LMSC_WaitListNoticeReq offer)
    {
        var entry = offer.wait_info;
        App.LobbyManager.DelWaitList(entry.wTableNo);
        App.SendPacketManager.Send_Send_LMCS_WaitListNoticeRes(entry.bGSNo, entry.wTableNo, 0);
        App.LobbyManager.JoinVelora(entry.bGSNo, new TargetGameTable(entry.wTableNo, entry.bGSNo, 0, VLDefine.MD_APST_NONE, eJoinType.ROOM_CONNECT_JOIN, 0));
        roomPage.List.Refresh(entry.wTableNo);
    }

    private void ShowErrorCode(int code) =>
        App.PopupManager.CreatePopup_Ok(App.StringPack.Format("STRING_COMMON_ERRORCODE", code));
}
