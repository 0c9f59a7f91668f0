/*
 * Turns each message of the lobby servers into a change on screen. OnPacket lets ListMessages work
 * on the message first, then picks a reaction by packet type, so what is drawn afterwards comes
 * from lists already brought up to date. Messages that alter which tables there are end in
 * SetRoomList, which filters, sorts and recommends anew, while those about a single table go
 * through UpdateRow and leave the other rows in place. Packet types without a case change nothing
 * here beyond what ListMessages did.
 */
using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Client.Core.Records;
using Skivo.Client.Lobby.Rooms;
using Skivo.Client.Net;
using Skivo.Client.Table;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Lobby;

/// <summary>The messages of the lobby servers, one a frame.</summary>
public sealed partial class LobbyScene
{
    private const int Isolated = 31;

    /// <summary>Takes a message: first into the lists, then onto the screen.</summary>
    public void OnPacket(PacketPackage package)
    {
        // Must stay ahead of the switch: SetRoomList, Recommend and FindTable work from the
        // client's lists, not from the packet, and would otherwise show the state before this
        // message.
        ListMessages.Apply(App, package.Packet);
        switch (package.Packet)
        {
            // Tables come and go.
            case LMSC_AddTable or LMSC_DelTable or LMSC_TABLELIST_DEL: SetRoomList(isAnimation: false); break;
            case LMSC_TABLELIST_CHANGE answer: OnResponse(answer); break;
            case LMSC_TableList { bSendAll: var piece }: OnListPiece(piece); break;
            case LMSC_TABLELIST_INFO { bSendAll: var piece }: OnListPiece(piece); break;

            // Players come and go.
            case LMSC_MiddleTableInfo change: UpdateRow(change.wTableNo); break;
            // Table numbers in this packet lack the offset under which the client lists these
            // tables, so it is added before the row is looked up.
            case LMSC_TABLE_ENTERED changes: Array.ForEach(changes.arrTableEntered, change => UpdateRow(change.wTableNo + Define.CHAGE_QM_ROOM_NUM)); break;
            case LMSC_RoomListRes answer: roomPage.ShowPlayers(TablePlayers.Of(answer)); break;
            case LMSC_TABLEDETAIL_RES answer: OnResponse(answer); break;

            // Ways to a table.
            case LMSC_GSList { bSendAll: var piece }: App.NetworkManager.IsGSConnectReady |= piece.HasFlag(Piece.Last); break;
            case LMSC_CreateRoomRes answer: OnResponse(answer); break;
            case LMSC_M_TABLEINFO_RES answer: OnResponse(answer); break;
            case LMSC_WaitListRes answer: OnResponse(answer); break;
            case LMSC_WaitListNoticeReq offer: OnResponse(offer); break;
            case LMSC_AddWaitInfo change: roomPage.AddWaiting(change); roomPage.List.Refresh(change.wTableNo); break;
            case LMSC_DelWaitInfo change: roomPage.RemoveWaiting(change); roomPage.List.Refresh(change.wTableNo); break;

            // The player himself.
            case LMSC_AccountInfo { account_info: var account }: OnAccount(account); break;
            case LMSC_AccountInfo2 { account_info: var account }: OnAccount(account); break;
            case LMSC_UserTicketListRes3 answer: OnResponse(answer); break;
            case LMSC_FreeRefillSetRes answer: App.LobbyManager.OnFreeRefillSetRes(answer); break;
            case LMSC_PasswordChangeRes or LMSC_NoticeMessage or LMSC_TLRegistrationRes: LobbyAnswers.Show(App, package.Packet); break;
        }
    }

    /// <summary>Reacts to a system error of a lobby; the connections have shown what most of them mean.</summary>
    public void OnSysError(ServerIdInfo error)
    {
        Log.Info($"LobbyScene::OnError Code:{error.iArg1}");
        // Other codes end with the log entry above.
        if (error.iArg1 == Isolated)
        {
            App.PopupManager.CreatePopup_Ok($"{App.StringPack.GetString("STRING_LOGIN_ISOLATION")}\n{App.GlobalDefine._szHelpUrl}");
        }
    }

    // A list that was still missing when the lobby opened flies in; later ones replace what is shown.
    private void OnListPiece(Piece piece)
    {
        // A list may come in several pieces; drawing waits for the last, so a half-filled list is
        // not shown.
        if (piece.HasFlag(Piece.Last))
        {
            // IsEmpty is read before SetRoomList fills the list, so it still tells whether rows
            // were on show.
            SetRoomList(isAnimation: roomPage.List.IsEmpty);
        }
    }

    private void OnResponse(LMSC_TABLELIST_CHANGE changes)
    {
        // One record without a row is enough to rebuild the list, since its change may let it
        // through the filter: of tables 5 and 7 with only 5 listed, both are handled by
        // SetRoomList. With no records, All is true and nothing is redrawn.
        if (changes.arrTableInfo.All(record => roomPage.List.Lists(record.wTableNo + Define.CHAGE_QM_ROOM_NUM)))
        {
            Array.ForEach(changes.arrTableInfo, record => UpdateRow(record.wTableNo + Define.CHAGE_QM_ROOM_NUM));
        }
        else
        {
            SetRoomList(isAnimation: false);
        }
    }

    private void OnResponse(LMSC_TABLEDETAIL_RES answer)
    {
        Recommend();
        roomPage.ShowPlayers(TablePlayers.Of(answer));
    }

    private void OnResponse(LMSC_UserTicketListRes3 answer)
    {
        // The first piece replaces the tickets held so far; later ones are added to it, so the
        // pieces must come in order.
        if (answer.bSendAll.HasFlag(Piece.First))
        {
            App.LobbyManager._listTicket.Clear();
        }

        App.LobbyManager._listTicket.AddRange(answer.ticketInfo);
    }

    private void OnAccount(MS_AccountInfo account)
    {
        App.GlobalData.TakeAccount(account);
        _TopProfile.UpdateUserState();
        SetRoomList(isAnimation: false);
    }

    // Who sits there is asked anew for the table whose players are on show.
    private void UpdateRow(int tableNo)
    {
        // Recommend runs even if the changed table has no row, as the change can alter which table
        // suits best. FindTable gives null for a selected table that has gone, and then no
        // question is sent.
        roomPage.List.Refresh(tableNo);
        Recommend();
        if (roomPage.List.SelectedTable == tableNo && App.LobbyManager.FindTable(tableNo) is { } table)
        {
            App.LobbyManager.AskWhoSits(table);
        }
    }
}
