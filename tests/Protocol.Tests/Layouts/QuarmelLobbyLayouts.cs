/*
 * Pins the ids and body sizes of lobby messages that the Quarmel family receives under the first
 * id word 0x500c, together with the sizes of the MS_ records. The class has no logic of its own
 * and hands its rows to LayoutTable.
 */
namespace Skivo.Protocol.Tests.Layouts;

public sealed class QuarmelLobbyLayouts : LayoutTable
{
    /// <summary>
    /// The three bytes of LMSC_BLINDOPTION_INFO cannot hold an MS_MC_BLIND_INFO of 23, so the
    /// record needs its own row to have its size checked. The LMCS_ request is listed as received
    /// too.
    /// </summary>
    protected override Row[] Rows =>
    [
        Received<LMSC_BLINDOPTION_INFO>(0x500c, 0xb100, 3, Family.Quarmel),
        Received<LMSC_BLINDOPTION_CHANGE>(0x500c, 0xb101, 3, Family.Quarmel),
        Received<LMSC_BLINDOPTION_DEL>(0x500c, 0xb102, 3, Family.Quarmel),
        Received<LMSC_TABLELIST_INFO>(0x500c, 0xb120, 3, Family.Quarmel),
        Received<LMSC_TABLELIST_CHANGE>(0x500c, 0xb121, 3, Family.Quarmel),
        Received<LMSC_TABLELIST_DEL>(0x500c, 0xb122, 3, Family.Quarmel),
        Received<LMSC_TABLE_ENTERED>(0x500c, 0xb123, 3, Family.Quarmel),
        Received<LMCS_TABLEDETAIL_REQ>(0x500c, 0xb130, 6, Family.Quarmel),
        Received<LMSC_TABLEDETAIL_RES>(0x500c, 0xb131, 8, Family.Quarmel),
        Received<LMSC_TABLEDETAIL_SITDOWN>(0x500c, 0xb132, 48, Family.Quarmel),
        Received<LMSC_TABLEDETAIL_STANDUP>(0x500c, 0xb133, 7, Family.Quarmel),
        Received<LMSC_TABLEDETAIL_CHANGE>(0x500c, 0xb134, 3, Family.Quarmel),
        Received<LMSC_GSLIST_INFO>(0x500c, 0xb140, 3, Family.Quarmel),
        Received<LMSC_GSLIST_CHANGE>(0x500c, 0xb141, 3, Family.Quarmel),
        Received<LMSC_GSLIST_DEL>(0x500c, 0xb142, 3, Family.Quarmel),
        Record<MS_MC_BLIND_INFO>(23),
        Record<MS_MC_GS_INFO>(12),
        Record<MS_MC_TABLE_INFO>(15),
        Record<MS_MC_TABLE_ENTERED>(3),
        Record<MS_MC_USER_INFO>(46),
        Record<MS_MC_USER_INFO_SV>(49),
        Record<MS_TABLE_DETAIL>(13),
    ];
}
