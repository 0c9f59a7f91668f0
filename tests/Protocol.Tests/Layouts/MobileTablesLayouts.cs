/*
 * Lists the mobile lobby's table messages and the system error for the fact inherited from
 * LayoutTable. Table lists are measured empty: the answer takes 2 bytes, less than one 30-byte
 * MS_MChannelInfo.
 */
namespace Skivo.Protocol.Tests.Layouts;

public sealed class MobileTablesLayouts : LayoutTable
{
    protected override Row[] Rows =>
    [
        Sent<LMCS_TMLobbyInfoReq>(0x500a, 0xb001, 4, Family.Both),
        Sent<LMCS_MTableListReq>(0x500a, 0xb003, 1, Family.Quarmel),
        Received<LMSC_M_TABLELIST_RES>(0x500a, 0xb004, 2, Family.Quarmel),
        Sent<LMCS_MTableInfoReq>(0x500a, 0xb005, 4, Family.Quarmel),
        Received<LMSC_M_TABLEINFO_RES>(0x500a, 0xb006, 8, Family.Quarmel),
        Received<LMSC_M_QUEST_COMPLETE>(0x500a, 0xb007, 2, Family.Quarmel),
        Received<LMSC_SysError>(0x500b, 0xc001, 9, Family.Velora),
        Received<LMSC_SYS_ERROR>(0x500b, 0xc001, 9, Family.Quarmel),
        Record<MS_MChannelInfo>(30),
    ];
}
