/*
 * Pins the messages that list tournaments and report changes to them, and the sizes of the records
 * they use.
 */
namespace Skivo.Protocol.Tests.Layouts;

public sealed class TournamentListsLayouts : LayoutTable
{
    /// <summary>
    /// LMSC_TLChangeState has two rows because it goes with two ids, received as 0x7004 and unread
    /// as 0x7045. The 4 bytes of LMSC_T_ListRes4 stop before its list of tournaments.
    /// </summary>
    protected override Row[] Rows =>
    [
        Sent<LMCS_T_ListReq>(0x5006, 0x7001, 1, Family.Velora),
        Unread<LMCS_TListReq>(0x5006, 0x7001, 1),
        Received<LMSC_TListChangePlayer>(0x5006, 0x7003, 6, Family.Velora),
        Received<LMSC_TLChangeState>(0x5006, 0x7004, 5, Family.Velora),
        Unread<LMSC_TLChangeState>(0x5006, 0x7045, 5),
        Unread<LMSC_TListChangeState>(0x5006, 0x7004, 5),
        Received<LMSC_T_ListRes4>(0x5006, 0x7006, 4, Family.Velora),
        Record<LMSC_TListRes>(206),
        Record<LMSC_TListRes2>(206),
        Record<LMSC_TListCreate>(231),
        Record<LMSC_TListCreate2>(231),
        Record<TournamentEntry>(31),
        Record<MS_T_TourInfo>(27),
        Record<MS_T_TourInfo3>(29),
        Record<MS_TournamentInfo>(13),
    ];
}
