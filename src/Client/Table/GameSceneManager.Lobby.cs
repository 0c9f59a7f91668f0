using Skivo.Client.Table.Strip;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Table;

/// <summary>The waiting lists of the open tables, as the lobby tells of them.</summary>
public sealed partial class GameSceneManager
{
    // Tournament tables go by the tournament's number, which may be that of a ring table.
    private BaseGame? FindTable(int tableNo) => listEnterRoom.Values.FirstOrDefault(table => !table.IsTournament && table.TableNo == tableNo);

    private ShortcutItem? SlotOfTable(int tableNo) => FindTable(tableNo) is { } table ? _MultiShortcut.SlotOf(table.ServerID) : null;

    private void FollowWaitingLists(ZN_PK_HEADER message)
    {
        switch (message)
        {
            case LMSC_WaitListRes { bErrorCode: WaitListAnswer.Code.ER_NO } answer:
                OnResWaitListRes(answer);
                break;
            case LMSC_WaitListNoticeReq offer:
                OnSeatOffered(offer.wait_info);
                break;
            case LMSC_AddWaitInfo joined:
                SlotOfTable(joined.wTableNo)?.AddWaitUser(joined.wait_user_info);
                FindTable(joined.wTableNo)?.AddWaitTotUserCnt(isAdd: true);
                break;
            case LMSC_DelWaitInfo left:
                SlotOfTable(left.wTableNo)?.DelWaitUser(left.nUserNo);
                FindTable(left.wTableNo)?.AddWaitTotUserCnt(isAdd: false);
                break;

            // Comes after the player has joined a waiting list: the strip shows his place on it.
            case LMSC_RoomListRes room when FindTable(room.wTableNo) is { Reservation: true }:
                SlotOfTable(room.wTableNo)?.SetWaitInfo(true, room.waitInfo);
                break;
        }
    }

    /// <summary>A table that opens may be one that the player waits for already: its slot then shows his place.</summary>
    private void ResumeWaiting(BaseGame table)
    {
        var entry = App.LobbyManager.listWaitInfo.Find(entry => entry.wTableNo == table.TableNo);
        table.Reservation = entry != null;
        if (entry != null)
        {
            App.SendPacketManager.Send_LMCS_RoomListReq(entry.bGSNo, entry.wTableNo);
        }
    }

    // The offer has been accepted already: at a table that is open, the seat is asked for there.
    private void OnSeatOffered(MS_WaitInfo entry)
    {
        if (FindTable(entry.wTableNo) is { } table)
        {
            table.Reservation = false;
            SlotOfTable(entry.wTableNo)?.SetWaitInfo(false, []);
            table.WishSeat(entry.cSeat);
        }
        else
        {
            App.LobbyManager.JoinOffered(entry);
        }
    }

    private void OnResWaitListRes(LMSC_WaitListRes answer)
    {
        foreach (var entry in answer.waitInfo)
        {
            var table = FindTable(entry.wTableNo);
            if (answer.bAdd == 1)
            {
                table?.Reservation = true;
                App.SendPacketManager.Send_LMCS_RoomListReq(entry.bGSNo, entry.wTableNo);
            }
            else if (table != null)
            {
                OnQuitGame(table.ServerID);
            }
        }
    }
}
