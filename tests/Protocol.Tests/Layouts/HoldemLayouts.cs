/*
 * Lists the Hold'em messages and records for the fact inherited from LayoutTable. Messages common
 * to ordinary and quick tables go through Hand, which turns one line into two rows, and the
 * spreads put those rows into the same array as the single ones. Rows for one group, for unread
 * classes and for plain records are written out directly.
 */
namespace Skivo.Protocol.Tests.Layouts;

/// <summary>
/// A message row stamps its group and id on the object before writing it, which is how one class
/// can be tested under both 0x1001 and 0x1002. Hand makes a new object for each of its rows, so the
/// stamps don't mix. For example, Hand&lt;MPSC_HO_BCard3Info&gt;(0x0111, 3) checks 0x1001/0x0111
/// and 0x1002/0x0111, each with a body of 3 bytes and for both families.
/// </summary>
public sealed class HoldemLayouts : LayoutTable
{
    /// <summary>
    /// An id alone doesn't always pick the class. Under 0x0140 Velora must decode MPSC_HO_TableInfo
    /// at 861 bytes and MPSC_HO_TableInfo5 at 868, while Quarmel must decode MPSC_HO_TABLE_INFO at
    /// 914, so a change to either length can affect which class is chosen. The Unread rows use
    /// group 0x1001 alone. Some classes named like messages, such as MPSC_HO_TABLEINFO, are Record
    /// rows, so their length is checked but no id or reader.
    /// </summary>
    protected override Row[] Rows =>
    [
        .. Hand<MPSC_HO_TableOption>(0x0101, 21, Family.Velora),
        .. Hand<MPSC_HO_TABLE_OPTION>(0x0101, 27, Family.Quarmel),
        .. Hand<MPBT_HO_CheckOptionInfo>(0x0102, 3),
        .. Hand<MPSC_HO_TableInfo>(0x0140, 861, Family.Velora),
        .. Hand<MPSC_HO_TableInfo5>(0x0140, 868, Family.Velora),
        .. Hand<MPSC_HO_TABLE_INFO>(0x0140, 914, Family.Quarmel),
        .. Hand<MPSC_HO_WinnerposInfo>(0x0141, 54),

        .. Hand<MPSC_HO_DealtCardInfo>(0x0110, 27),
        .. Hand<MPSC_HO_BCard3Info>(0x0111, 3),
        .. Hand<MPSC_HO_BCard1Info>(0x0112, 2),
        .. Hand<MPSC_HO_PCardInfo>(0x0113, 4),
        .. Hand<MPSC_HO_CardHandInfo>(0x0114, 11),
        .. Hand<MPSC_HO_BlindInfo>(0x0116, 37),
        .. Hand<MPSC_HO_SelectReq>(0x0117, 73),
        .. Hand<MPCS_HO_SelectRes>(0x0118, 16),
        .. Hand<MPSC_HO_SelectInfo>(0x0119, 30),
        .. Hand<MPSC_HO_ShowReq>(0x0120, 5),
        .. Hand<MPCS_HO_ShowRes>(0x0121, 8),
        .. Hand<MPSC_HO_ShowInfo>(0x0122, 5),
        .. Hand<MPSC_HO_MuckCardInfo>(0x0123, 27),
        .. Hand<MPSC_HO_SelectShowPCardInfo>(0x0125, 4),
        .. Hand<MPSC_HO_ReturnChipInfo>(0x0130, 17),
        .. Hand<MPSC_HO_ChipTableInfo>(0x0131, 145),
        .. Hand<MPSC_HO_HandsInfo>(0x0133, 90),
        .. Hand<MPSC_HO_PotInfo>(0x0134, 81),
        .. Hand<MPSC_HO_ResultInfo>(0x0135, 144, Family.Velora),
        .. Hand<MPSC_HO_RESULT_INFO>(0x0135, 144, Family.Quarmel),
        .. Hand<MPCS_HO_ResultUsersInfo>(0x0136, 42),
        .. Hand<MPSC_HO_SpeedBtnInfo>(0x0150, 36),

        .. Hand<MPSC_HO_ACCOUNT_ANI>(0x0142, 9, Family.Quarmel),
        Sent<MPCS_HO_QUICKFOLD_REQ>(0x1002, 0x0165, 0, Family.Quarmel),
        .. Hand<MPSC_HO_TABLEMOVE_NOTICE>(0x0166, 12, Family.Quarmel),
        .. Hand<MPSC_HO_TABLEMOVE_REQ>(0x0167, 2, Family.Quarmel),
        Sent<MPCS_HO_TABLEMOVE_RES>(0x1002, 0x0168, 2, Family.Quarmel),

        // Ring and tournament tables.
        Received<MPCS_HO_ClientOptoinInfo>(0x2001, 0x0103, 4, Family.Both),
        Received<MPCS_HO_CLIENTOPTION_INFO>(0x2002, 0x0103, 2, Family.Quarmel),
        Received<MPSC_HO_AnteInfo_R>(0x2001, 0x0105, 180, Family.Both),
        Received<MPSC_HO_WaitForBB>(0x2001, 0x0115, 2, Family.Both),
        Received<MPSC_HO_WAITFORBB>(0x2002, 0x0115, 2, Family.Quarmel),
        Received<MPSC_HO_TournamentOption>(0x3065, 0x0201, 22, Family.Velora),
        Received<MPSC_HO_AnteInfo>(0x3065, 0x0202, 180, Family.Velora),

        // Older forms and unused twins.
        Unread<MPBT_HO_CHECKOPTION_INFO>(0x1001, 0x0102, 3),
        Unread<MPSC_HO_DEALTCARD_INFO>(0x1001, 0x0110, 27),
        Unread<MPSC_HO_BCARD3_INFO>(0x1001, 0x0111, 3),
        Unread<MPSC_HO_PCARD_INFO>(0x1001, 0x0113, 4),
        Unread<MPSC_HO_CARDHAND_INFO>(0x1001, 0x0114, 11),
        Unread<MPSC_HO_BLIND_INFO>(0x1001, 0x0116, 37),
        Unread<MPSC_HO_SELECT_REQ>(0x1001, 0x0117, 73),
        Unread<MPCS_HO_SELECT_RES>(0x1001, 0x0118, 16),
        Unread<MPSC_HO_SHOW_REQ>(0x1001, 0x0120, 5),
        Unread<MPCS_HO_SHOW_RES>(0x1001, 0x0121, 8),
        Unread<MPSC_HO_SHOW_INFO>(0x1001, 0x0122, 5),
        Unread<MPSC_HO_MUCKCARD_INFO>(0x1001, 0x0123, 27),
        Unread<MPCS_HO_SelectShowRes>(0x1001, 0x0124, 9),
        Unread<MPSC_HO_RETURNCHIP_INFO>(0x1001, 0x0130, 17),
        Unread<MPSC_HO_CHIPTABLE_INFO>(0x1001, 0x0131, 145),
        Unread<MPSC_HO_HANDS_INFO>(0x1001, 0x0133, 90),
        Unread<MPSC_HO_POT_INFO>(0x1001, 0x0134, 81),
        Unread<MPCS_HO_RESULT_USERSINFO>(0x1001, 0x0136, 42),
        Unread<MPSC_HO_WINNERPOS_INFO>(0x1001, 0x0141, 54),
        Unread<MPSC_HO_SPEEDBTN_INFO>(0x1001, 0x0150, 36),
        Unread<MPSC_HO_BONUSSYSTEM_INFO>(0x1001, 0x0170, 10),
        Unread<MPSC_HO_BONUSSYSTEM_RESULT>(0x1001, 0x0171, 8),
        Record<MPSC_HO_TABLEINFO>(816),
        Record<MPSC_HO_BCCARD1_INFO>(2),
        Record<MPSC_HH_SELECT_INFO>(30),
        Record<MPCS_HO_TABLEMOVE_REQ>(0),

        Record<ZGS_HO_PCARD>(3),
        Record<ZGS_HO_BCARD>(6),
        Record<ZGS_HO_BLIND>(20),
        Record<ZGS_HO_SELECT>(60),
        Record<ZGS_HO_CARDHAND>(10),
        Record<ZGS_HO_WINNERPOS>(6),
    ];

    /// <summary>A hand's message, which Hold'em and quick Hold'em tables send alike.</summary>
    private static Row[] Hand<T>(ushort id, int body, Family family = Family.Both) where T : ZN_PK_HEADER, new() =>
        [Received<T>(0x1001, id, body, family), Received<T>(0x1002, id, body, family)];
}
