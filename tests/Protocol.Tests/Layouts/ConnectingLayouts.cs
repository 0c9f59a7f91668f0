/*
 * Lists the messages that open and close connections and create rooms, for the fact inherited from
 * LayoutTable.
 */
namespace Skivo.Protocol.Tests.Layouts;

public sealed class ConnectingLayouts : LayoutTable
{
    /// <summary>
    /// An id may mean a different body in each family: 0x0011/0x0001 takes 122 bytes for Velora and
    /// 54 for Quarmel. An Unread row still checks its class's length, and fails if a factory
    /// returns that class instead of its twin.
    /// </summary>
    protected override Row[] Rows =>
    [
        Sent<MPCS_R_ConnectReq>(0x0011, 0x0001, 122, Family.Velora),
        Sent<MPCS_CreateRoomReq>(0x0011, 0x0005, 130, Family.Velora),
        Sent<MPCS_R_CONNECTREQ>(0x0011, 0x0001, 54, Family.Quarmel),
        Received<MPCS_T_ConnectReq>(0x0021, 0x0001, 103, Family.Velora),
        Received<MPSC_ConnectRes>(0x0001, 0x0002, 4, Family.Velora),
        Received<MPSC_CONNECT_RES>(0x0001, 0x0002, 22, Family.Quarmel),
        Received<MPSC_CreateRoomRes>(0x0011, 0x0006, 1, Family.Both),
        Unread<MPSC_CREATEROOM_RES>(0x0011, 0x0006, 1),
        Received<MPBT_ConnectClose>(0x0001, 0x0003, 0, Family.Both),
        Unread<MPBT_CONNECT_CLOSE>(0x0001, 0x0003, 0),
        Received<MPSC_CloseInfo>(0x0001, 0x0004, 1, Family.Both),
        Received<MPSC_CONNECT_CLOSE_RES>(0x0001, 0x0005, 9, Family.Quarmel),
        Sent<MPCS_DisconnectReq>(0x0003, 0x0070, 0, Family.Velora),
        Sent<MPCS_DO_NOT_WATCH_REQ>(0x0003, 0x0073, 0, Family.Both),
        Sent<MPCS_DO_WATCH_REQ>(0x0003, 0x0074, 0, Family.Both),
    ];
}
