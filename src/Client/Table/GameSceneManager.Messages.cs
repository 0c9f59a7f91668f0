using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Client.Net;
using Skivo.Client.Shell;
using Skivo.Client.Table.Strip;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Table;

/// <summary>Brings each message to the table it belongs to, and what the lobbies tell to everyone who shows it.</summary>
public sealed partial class GameSceneManager
{
    private StripMessages? _stripMessages;

    /// <summary>Takes a message of any connection.</summary>
    public void OnPacket(PacketPackage package)
    {
        var (id, message) = (package.iServerId, package.Packet);
        if (listEnterRoom.TryGetValue(id, out var own))
        {
            own.PushPacket(message);
            return;
        }

        if (id == NetworkManager.SERVER_TYPE_LOBBY)
        {
            foreach (var table in listEnterRoom.Values)
            {
                table.OnQuickPacket(message);
            }
        }

        if (id is NetworkManager.SERVER_TYPE_LOBBY or NetworkManager.SERVER_TYPE_QMLOBBY)
        {
            OnLobbyPacket(id, message);
        }
    }

    /// <summary>Hears of a message that a table has begun to act on.</summary>
    internal void OnBaseGamePacket(BaseGame table, ZN_PK_HEADER message) =>
        (_stripMessages ??= new StripMessages(App, this, _MultiShortcut)).Follow(table, message);

    private void OnLobbyPacket(int serverId, ZN_PK_HEADER message)
    {
        ListMessages.Apply(App, message);
        switch (message)
        {
            case LMSC_AccountInfo update:
                TakeAccount(update.account_info);
                break;
            case LMSC_AccountInfo2 update:
                TakeAccount(update.account_info);
                break;
            case LMSC_ClubAccountInfoRes { bErrorCode: LMSC_ClubAccountInfoRes.Code.ER_NO }:
                App.EventManager.OnEvtPut(EParam.Evt_UpdateMoney);
                break;
            case LMSC_FreeRefillSetRes answer:
                App.LobbyManager.OnFreeRefillSetRes(answer);
                break;
            case LMSC_WaitListRes answer:
                OnResWaitListRes(answer);
                break;
            case LMSC_AddWaitInfo joined:
                SlotOfTable(joined.wTableNo)?.AddWaitUser(joined.wait_user_info);
                FindTable(joined.wTableNo)?.AddWaitTotUserCnt(isAdd: true);
                break;
            case LMSC_DelWaitInfo left:
                SlotOfTable(left.wTableNo)?.DelWaitUser(left.nUserNo);
                FindTable(left.wTableNo)?.AddWaitTotUserCnt(isAdd: false);
                break;
            case LMSC_RoomListRes room:
                OnResRoomListRes(room);
                break;
            case LMSC_TLGameServerInfo server:
                App.LobbyManager.dicTournaGSInfo[server.nTournamentNo] = server.t_gs_info;
                break;
            case LMSC_TLBlindOption blinds:
                App.GameManager.AddTournaBlind(blinds.nTournamentNo, blinds.t_blind_info);
                break;
            case LMSC_TLBasicInfo4 description:
                OnResTLBasicInfo4(description);
                break;
            case LMSC_EnabelTicketRes tickets:
                App.PopupManager.GetPopupByType(PopupManager.Popup_Type.TournamentPopup)?.Object.Send("EnableTicketRes", tickets.nTicketCnt);
                break;
            case LMSC_JoinedClubListRes:
                App.PopupManager.DeleteLoading();
                break;
            case LMSC_ClubTableListRes tables:
                OnResClubTableList(tables);
                break;
            case LMSC_EnterClubTableRes answer:
                OnResEnterClubTableRes(answer);
                break;
            default:
                LobbyAnswers.Show(App, message);
                break;
        }

        foreach (var part in _parts)
        {
            part.OnLobbyPacket(serverId, message);
        }
    }
}
