/*
 * Turns the lobby's messages about new rooms, practice tables and waiting lists into joins through
 * LobbyManager. OnLobbyPacket picks the handler by the type of the message and ignores all others.
 * A refused room or waiting-list request ends in a popup with its error code.
 */
using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Client.Table;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;
using static Skivo.Client.Core.TargetGameTable;

namespace Skivo.Client.Lobby.Rooms;

/// <summary>Answers that lead to a table: new rooms, practice tables and waiting lists.</summary>
public sealed class JoinAnswers : AppComponent, ILobbyPart
{
    // Who waits for so many tables is taken to the last one at once.
    private const int ManyLists = 3;

    void ILobbyListener.OnLobbyPacket(int serverId, ZN_PK_HEADER message)
    {
        switch (message)
        {
            // The list comes in pieces. Only the one flagged Last sets IsGSConnectReady; the
            // earlier ones match no case and do nothing.
            case LMSC_GSList { bSendAll: var piece } when piece.HasFlag(Piece.Last): App.NetworkManager.IsGSConnectReady = true; break;
            case LMSC_CreateRoomRes answer: OnResponse(answer); break;
            case LMSC_M_TABLEINFO_RES answer: OnResponse(answer); break;
            case LMSC_WaitListRes answer: OnResponse(answer); break;
            case LMSC_WaitListNoticeReq offer: App.LobbyManager.JoinOffered(offer.wait_info); break;
        }
    }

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
        var lobby = App.LobbyManager;
        if (!LobbyAnswers.IsDone(answer))
        {
            ShowErrorCode((int)answer.bErrorCode);
        }
        else if (answer.bAdd == 1)
        {
            // The count decides how many of the answer's last entries are joined: with 2 waiting
            // lists TakeLast gets 0 and takes none, with 3 it takes one, with 4 two. Tables that
            // the lobby can't find are left out afterwards, so no earlier entry takes their place.
            foreach (var entry in answer.waitInfo.TakeLast(lobby.listWaitInfo.Count - ManyLists + 1).Where(entry => lobby.FindTable(entry.wTableNo) != null))
            {
                lobby.JoinTable(entry.wTableNo);
            }
        }
    }

    private void ShowErrorCode(int code) =>
        App.PopupManager.CreatePopup_Ok(App.StringPack.Format("STRING_COMMON_ERRORCODE", code));
}
