/*
 * Pins the waiting list messages under 0x5003 and the room creation messages under 0x5004.
 */
namespace Skivo.Protocol.Tests.Layouts;

public sealed class WaitingListsLayouts : LayoutTable
{
    /// <summary>
    /// The id 0x5003, 0x4004 is sent in the Velora family but received in the Quarmel family,
    /// through two classes of the same four bytes.
    /// </summary>
    protected override Row[] Rows =>
    [
        Sent<LMCS_WaitListReq>(0x5003, 0x4001, 2, Family.Velora),
        Received<LMSC_WaitListRes>(0x5003, 0x4002, 3, Family.Velora),
        Received<LMSC_WAITLIST_RES>(0x5003, 0x4002, 3, Family.Quarmel),
        Received<LMSC_WaitListNoticeReq>(0x5003, 0x4003, 4, Family.Velora),
        Sent<LMCS_WaitListNoticeRes>(0x5003, 0x4004, 4, Family.Velora),
        Received<LMCS_WAITLIST_NOTICE_RES>(0x5003, 0x4004, 4, Family.Quarmel),
        Sent<LMCS_CreateRoomReq>(0x5004, 0x5001, 33, Family.Velora),
        Received<LMSC_CreateRoomRes>(0x5004, 0x5002, 37, Family.Both),
        Record<MS_WaitInfo>(4),
        Record<MS_CreateRoom>(31),
    ];
}
