/*
 * Pins the messages under the first id word 0x5002 that carry table options, tables and rooms, and
 * the sizes of the records around them. Several ids have two rows, one class for Velora and
 * another for Quarmel, with equal sizes. A change to the shared layout therefore has to be made in
 * both classes and both rows.
 */
namespace Skivo.Protocol.Tests.Layouts;

public sealed class TableListsLayouts : LayoutTable
{
    /// <summary>
    /// Equal message sizes do not make the records equal: MS_TableOption takes 27 bytes and
    /// MS_TABLEOPTION 32, and the names differ in little but case.
    /// </summary>
    protected override Row[] Rows =>
    [
        Received<LMSC_TableOptionList>(0x5002, 0x1011, 2, Family.Velora),
        Received<LMSC_TABLEOPTION_LIST>(0x5002, 0x1011, 2, Family.Quarmel),
        Received<LMSC_TableOptionAdd>(0x5002, 0x1012, 27, Family.Velora),
        Received<LMSC_TABLEOPTION_ADD>(0x5002, 0x1012, 27, Family.Quarmel),
        Received<LMSC_TableOptionChange>(0x5002, 0x1013, 4, Family.Velora),
        Received<LMSC_TABLEOPTION_CHANGE>(0x5002, 0x1013, 4, Family.Quarmel),
        Sent<LMCS_TableListReq>(0x5002, 0x2001, 1, Family.Velora),
        Received<LMSC_GSList>(0x5002, 0x2002, 3, Family.Velora),
        Received<LMSC_GSLIST>(0x5002, 0x2002, 3, Family.Quarmel),
        Received<LMSC_TableList>(0x5002, 0x2003, 4, Family.Velora),
        Received<LMCS_TABLELIST>(0x5002, 0x2003, 4, Family.Quarmel),
        Sent<LMCS_RoomListReq>(0x5002, 0x2004, 3, Family.Velora),
        Received<LMSC_RoomListRes>(0x5002, 0x2005, 6, Family.Velora),
        Received<LMSC_ROOMLIST_RES>(0x5002, 0x2005, 6, Family.Quarmel),
        Record<LMSC_TableOptionAdd_20160829>(20),
        Record<LMCS_TableTransferReq>(3),
        Record<MS_TableOption_20160829>(20),
        Record<MS_TableOption>(27),
        Record<MSR_TableOption>(27),
        Record<MS_TABLEOPTION>(32),
        Record<MS_GSInfo>(8),
        Record<MS_TableInfo_H>(7),
        Record<MS_TableInfo_M>(2),
        Record<MS_TableInfo_T>(10),
        Record<MS_TableInfo>(20),
        Record<MS_Wait_UserInfo>(40),
        Record<MS_UserList>(5),
    ];
}
