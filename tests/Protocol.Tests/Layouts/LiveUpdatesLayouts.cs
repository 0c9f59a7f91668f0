/*
 * Lists the lobby's updates about servers, tables, seats and waiting lists for the fact inherited
 * from LayoutTable. Each id has one class for Velora and one for Quarmel, and a row fails if the
 * wrong family's factory returns its class.
 */
namespace Skivo.Protocol.Tests.Layouts;

public sealed class LiveUpdatesLayouts : LayoutTable
{
    /// <summary>
    /// The two classes of an id have equal lengths except at 0x300c, where Velora's notice takes 41
    /// bytes and Quarmel's 9. A change to one class of an equal pair therefore needs a look at the
    /// other. The rows use Received, so the servers' factories must decode these classes as well as
    /// the clients'.
    /// </summary>
    protected override Row[] Rows =>
    [
        Received<LMSC_AddGs>(0x5002, 0x3001, 8, Family.Velora),
        Received<LMSC_ADD_GS>(0x5002, 0x3001, 8, Family.Quarmel),
        Received<LMSC_DelGs>(0x5002, 0x3002, 1, Family.Velora),
        Received<LMSC_DEL_GS>(0x5002, 0x3002, 1, Family.Quarmel),
        Received<LMSC_AddTable>(0x5002, 0x3003, 8, Family.Velora),
        Received<LMSC_ADD_TABLE>(0x5002, 0x3003, 8, Family.Quarmel),
        Received<LMSC_MiddleTableInfo>(0x5002, 0x3004, 5, Family.Velora),
        Received<LMSC_MIDDLE_TABLEINFO>(0x5002, 0x3004, 5, Family.Quarmel),
        Received<LMSC_SummaryInfo>(0x5002, 0x3005, 13, Family.Velora),
        Received<LMSC_SUMMARY_INFO>(0x5002, 0x3005, 13, Family.Quarmel),
        Received<LMSC_DelTable>(0x5002, 0x3006, 3, Family.Velora),
        Received<LMSC_DEL_TABLE>(0x5002, 0x3006, 3, Family.Quarmel),
        Received<LMSC_SeatDownInfo>(0x5002, 0x3007, 50 + 3, Family.Velora),
        Received<LMSC_SEATDOWN_INFO>(0x5002, 0x3007, 50 + 3, Family.Quarmel),
        Received<LMSC_ChipChangeInfo>(0x5002, 0x3008, 4, Family.Velora),
        Received<LMSC_CHIPCHANGE_INFO>(0x5002, 0x3008, 4, Family.Quarmel),
        Received<LMSC_StandUpInfo>(0x5002, 0x3009, 7, Family.Velora),
        Received<LMSC_STANDUP_INFO>(0x5002, 0x3009, 7, Family.Quarmel),
        Received<LMSC_AddWaitInfo>(0x5002, 0x300a, 43, Family.Velora),
        Received<LMSC_ADDWAIT_INFO>(0x5002, 0x300a, 43, Family.Quarmel),
        Received<LMSC_DelWaitInfo>(0x5002, 0x300b, 7, Family.Velora),
        Received<LMSC_DELWAIT_INFO>(0x5002, 0x300b, 7, Family.Quarmel),
        Received<LMSC_EntranceNotice>(0x5002, 0x300c, 41, Family.Velora),
        Received<LMSC_ENTRANCE_NOTICE>(0x5002, 0x300c, 9, Family.Quarmel),
        Record<MS_TableAccessInfo>(41),
    ];
}
