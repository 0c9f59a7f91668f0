using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Client.Lobby.Rooms;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;
using static Skivo.Client.Core.TargetGameTable;

namespace Skivo.Client.Lobby;

/// <summary>Each way to a table ends in one connection to its game server. Nobody tests money or seats before: the game server does.</summary>
public sealed partial class LobbyManager
{
    /// <summary>Goes to a listed table, to play or to watch; says so when it is gone.</summary>
    public void JoinTable(int tableNo, eJoinType joinType = eJoinType.ROOM_CONNECT_JOIN, byte seatType = VLDefine.MD_APST_NONE, sbyte seat = -1)
    {
        if (FindTable(tableNo) is not { } table)
        {
            ShowEnterError();
        }
        else if (!table.IsQuarmel)
        {
            JoinVelora(table.bGSNo, new TargetGameTable(tableNo, table.bGSNo, table.bSINo, seatType, joinType, 0) { cSeat = seat });
        }
        else if (App.DataHelper.Find<QMGSInfoList>()?.Find(table.bGSNo) is { } server)
        {
            App.NetworkManager.ConnectQMGameServer(server, new TargetGameTable(tableNo, table.bGSNo, table.bSINo, seatType, joinType, 0)
            {
                wBlindOptionNo = table.wTableOptionNo,
                cSeat = seat,
            });
        }
        else
        {
            ReportMissingServer(table.bGSNo);
        }
    }

    /// <summary>Goes to a listed table and sits down at once, in that seat if it is still free; -1 for any.</summary>
    public void TakeSeat(GameTable table, sbyte seat = -1)
    {
        var isOpenFace = table.bSINo is VLDefine.MD_CLIENTTYPE_OFC or VLDefine.MD_CLIENTTYPE_PRO_OFC;

        // A server that seats the player by itself also chooses the seat.
        var seatType = seat >= 0 ? VLDefine.MD_APST_NONE : VLDefine.MD_APST_SITDOWN | (isOpenFace ? VLDefine.MD_APST_BUYIN : 0);
        JoinTable(table.iTableNo, eJoinType.ROOM_CONNECT_JOIN, (byte)seatType, seat);
    }

    /// <summary>Goes to a Velora table that may not be listed: one where a seat has become free, or a new room.</summary>
    public void JoinVelora(byte gameServer, TargetGameTable table)
    {
        if (App.DataHelper.Find<GameServerList>()?.Find(gameServer) is { } server)
        {
            App.NetworkManager.ConnectGameServer(server, table with { _SINo = table._SINo == 0 ? server.bSINo : table._SINo });
        }
        else
        {
            ReportMissingServer(gameServer);
        }
    }

    /// <summary>Goes to the Quarmel table that the lobby has chosen for the blinds that were asked for.</summary>
    public void JoinQuarmel(LMSC_M_TABLEINFO_RES answer)
    {
        var table = new TargetGameTable(
            answer.wTableNo + Define.CHAGE_QM_ROOM_NUM, 0, _bQMJoinSINo, VLDefine.MD_APST_SITDOWN, eJoinType.ROOM_CONNECT_JOIN, 0) { wBlindOptionNo = _wQMJoinOptionNo };
        _bQMJoinSINo = 0;
        App.NetworkManager.ConnectQMGameServer(new MS_MC_GS_INFO { dwServerIp = answer.dwServerip, wGSPort = answer.wPort }, table);
    }

    /// <summary>The table of that number, of either lobby.</summary>
    public GameTable? FindTable(int tableNo) => tableNo > Define.CHAGE_QM_ROOM_NUM
        ? App.DataHelper.Find<QMGameTableList>()?.Find(tableNo)
        : App.DataHelper.Find<GameTableList>()?.Find(tableNo);

    /// <summary>What the player can do at a table, by his money and its seats.</summary>
    public TableAccess AccessTo(GameTable table)
    {
        var money = App.DataHelper.Find<MS_DBLoginInfo4>() is { } player ? player.n64TotalAccount + player.n64TotalPlayMoney : 0;
        var isFull = table.bSeatCount >= table.bMaxSeat;
        return money < table.EnterFee || (isFull && table.IsQuarmel) ? TableAccess.Watch : isFull ? TableAccess.Wait : TableAccess.Join;
    }

    /// <summary>Whether the player is on the table's waiting list.</summary>
    public bool IsWaitingFor(GameTable table) => listWaitInfo.Exists(entry => entry.wTableNo == table.iTableNo);

    /// <summary>Asks who sits at a table and who waits for it.</summary>
    public void AskWhoSits(GameTable table)
    {
        if (table.IsQuarmel)
        {
            App.SendPacketManager.Send_LMCS_TABLEDETAIL_REQ(0, (ushort)(table.iTableNo - Define.CHAGE_QM_ROOM_NUM));
        }
        else
        {
            App.SendPacketManager.Send_LMCS_RoomListReq(table.bGSNo, (ushort)table.iTableNo);
        }
    }

    /// <summary>Tells that a table can't be entered.</summary>
    internal void ShowEnterError() => App.PopupManager.CreatePopup_Ok(App.StringPack.GetString("STRING_SYS_TABLE_ENTER_ERROR"));

    private void ReportMissingServer(byte number)
    {
        App.Log.Error($"Game server {number} is not listed");
        ShowEnterError();
    }
}
