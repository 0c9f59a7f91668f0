/*
 * Pins the messages about a single tournament, with its blinds, entrants, chips and tables, and
 * the records they repeat. Nearly everything here has the first id word 0x5006;
 * LMSC_TMLobbyInfoRes2 has 0x500a.
 */
namespace Skivo.Protocol.Tests.Layouts;

public sealed class TournamentLobbyLayouts : LayoutTable
{
    /// <summary>
    /// The size is the part of the body before any list. For LMSC_TLBlindOption that is 2 + 1 + 1 +
    /// 4 = 8 bytes, and two levels of MS_T_BlindInfo would add 2 × 4 more on the wire without
    /// changing the row.
    /// </summary>
    protected override Row[] Rows =>
    [
        Unread<LMCS_TSemiInfoReq>(0x5006, 0x7011, 4),
        Unread<LMSC_TSemiInfoRes>(0x5006, 0x7012, 234),
        Sent<LMCS_TLViewChangeReq>(0x5006, 0x7021, 5, Family.Velora),
        Received<LMSC_TLBasicInfo4>(0x5006, 0x7022, 86, Family.Velora),
        Received<LMSC_TLBlindOption>(0x5006, 0x7023, 8, Family.Velora),
        Received<LMSC_TLEntrantsInfo>(0x5006, 0x7024, 7, Family.Velora),
        Received<LMSC_TLGameServerInfo>(0x5006, 0x7025, 10, Family.Both),
        Unread<LMSC_TLViewChangeRes>(0x5006, 0x7026, 9),
        Unread<LMSC_TLEntrantAdd>(0x5006, 0x7032, 23),
        Unread<LMSC_TLEntrantDel>(0x5006, 0x7033, 9),
        Unread<LMSC_TLBustOut>(0x5006, 0x7035, 5),
        Unread<LMSC_TLChangeBlind>(0x5006, 0x7041, 8),
        Unread<LMSC_TLChangePrizeSet>(0x5006, 0x7042, 5),
        Received<LMSC_TLChangeChips>(0x5006, 0x7043, 8, Family.Velora),
        Unread<LMSC_TLChangeTableNo>(0x5006, 0x7044, 0),
        Received<LMSC_TLRenewChipInfo>(0x5006, 0x7046, 12, Family.Velora),
        Received<LMSC_TEntranceNotice2>(0x5006, 0x7051, 13, Family.Velora),
        Received<LMSC_TMLobbyInfoRes2>(0x500a, 0xb002, 94, Family.Velora),
        Record<MS_T_SemiInfo>(28),
        Record<MS_T_ChipInfo>(8),
        Record<MS_T_EntrantInfo>(18),
        Record<MS_T_ChipUpdate>(13),
        Record<MS_T_GSInfo>(6),
        Record<MS_T_BlindInfo>(4),
        Record<MS_T_BlindSetInfo>(3),
        Record<MS_T_BustOut>(15),
        Record<MS_T_GSSyncData>(3),
        Record<MS_T_TableNo>(6),
    ];
}
