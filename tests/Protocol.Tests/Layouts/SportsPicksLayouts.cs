/*
 * Pins the sports messages that Velora exchanges under the first id word 0x500d, and the sizes of
 * the records that go with them. Requests stand as Sent rows and what the server returns as
 * Received rows, so a message that changes direction needs another kind of row, not just another
 * id.
 */
namespace Skivo.Protocol.Tests.Layouts;

public sealed class SportsPicksLayouts : LayoutTable
{
    /// <summary>
    /// A size of 0, as for LMCS_SportsEventListReq, means a message that is nothing but its header.
    /// LMSC_SportsEventListAdd and MS_SportsEventList are both 459 bytes and LMSC_SportsEventUrl
    /// and MS_SportsEventUrl both 258, so a changed field may touch two rows.
    /// </summary>
    protected override Row[] Rows =>
    [
        Received<LMSC_SportsEventUrl>(0x500d, 0xe001, 258, Family.Velora),
        Sent<LMCS_SportsEventListReq>(0x500d, 0xe002, 0, Family.Velora),
        Received<LMSC_SportsEventListRes>(0x500d, 0xe003, 2, Family.Velora),
        Received<LMSC_SportsEventListAdd>(0x500d, 0xe004, 459, Family.Velora),
        Received<LMSC_SportsEventListDel>(0x500d, 0xe005, 4, Family.Velora),
        Sent<LMCS_SportsEventInfoReq>(0x500d, 0xe006, 5, Family.Velora),
        Received<LMSC_SportsEventInfoRes>(0x500d, 0xe007, 4, Family.Velora),
        Sent<LMCS_SportsPurchaseReq>(0x500d, 0xe008, 23, Family.Velora),
        Received<LMSC_SportsPurchaseRes>(0x500d, 0xe009, 47, Family.Velora),
        Received<LMSC_SportsPurchaseInfo>(0x500d, 0xe00a, 11, Family.Velora),
        Received<LMSC_SportsOrderList>(0x500d, 0xe00b, 6, Family.Velora),
        Received<LMSC_SportsStakeList>(0x500d, 0xe00c, 5, Family.Velora),
        Received<LMSC_SportsMatchInfo>(0x500d, 0xe00d, 9, Family.Velora),
        Received<LMSC_SportsOddsUpdate>(0x500d, 0xe00e, 10, Family.Velora),
        Received<LMSC_SportsEventState>(0x500d, 0xe00f, 5, Family.Velora),
        Record<MS_SportsEventInfo>(384),
        Record<MS_SportsEventGroup>(71),
        Record<MS_MatchInfo>(4),
        Record<MS_SportsEventList>(459),
        Record<MS_SportsEventUrl>(258),
        Record<MS_OrderInfo>(32),
        Record<MS_OrderList>(40),
    ];
}
