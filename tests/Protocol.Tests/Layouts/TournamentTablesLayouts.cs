/*
 * Pins the messages sent at tournament tables, on breaks, levels, prizes and extra chips, under
 * the first id words 0x0023 and 0x0024.
 */
namespace Skivo.Protocol.Tests.Layouts;

public sealed class TournamentTablesLayouts : LayoutTable
{
    /// <summary>
    /// MPCS_MoreChipsReq is listed as received although its neighbour MPCS_MoreChipsInfoReq is
    /// unread, so take the kind of row from the existing entry and not from the prefix.
    /// MPSC_TournamentStart has no body: its arrival is the whole message.
    /// </summary>
    protected override Row[] Rows =>
    [
        Received<MPSC_T_StatusInfo>(0x0023, 0x0051, 9, Family.Velora),
        Received<MPSC_TournamentStart>(0x0023, 0x0071, 0, Family.Velora),
        Received<MPSC_BreakTimeInfo>(0x0023, 0x0072, 6, Family.Velora),
        Received<MPSC_PrizeInfo>(0x0023, 0x0073, 28, Family.Velora),
        Received<MPSC_LevelInfo>(0x0023, 0x0074, 27, Family.Velora),
        Received<MPSC_PrizeInfo2>(0x0023, 0x0075, 231, Family.Velora),
        Received<MPSC_MoreChipsButton>(0x0023, 0x0081, 1, Family.Velora),
        Unread<MPCS_MoreChipsInfoReq>(0x0023, 0x0082, 1),
        Received<MPSC_MoreChipsInfo>(0x0023, 0x0083, 4, Family.Velora),
        Received<MPCS_MoreChipsReq>(0x0023, 0x0084, 2, Family.Velora),
        Received<MPSC_MoreChipsResult>(0x0023, 0x0085, 12, Family.Velora),
        Unread<MPCS_StageEndLog>(0x0023, 0x0091, 5),
        Received<MPSC_SemiInfo>(0x0024, 0x00a1, 10, Family.Velora),
        Sent<MPCS_LobbyInfoReq>(0x0024, 0x00a2, 0, Family.Velora),
        Received<MPSC_LobbyInfoRes>(0x0024, 0x00a3, 33, Family.Velora),
    ];
}
