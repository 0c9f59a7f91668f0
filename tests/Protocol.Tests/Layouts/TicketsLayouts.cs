/*
 * Pins the ticket and registration messages under the first id word 0x5006, which tournament lists
 * and lobby messages use as well, so the second word has to be unique across those tables too.
 */
namespace Skivo.Protocol.Tests.Layouts;

public sealed class TicketsLayouts : LayoutTable
{
    /// <summary>
    /// Some message classes stand in Record rows, which state a size but no id, direction or
    /// family. LMSC_EnabelRegTourRes is one, with the same 209 bytes as LMSC_EnabelRegTourRes2,
    /// which has an id. A record may also be empty, as LMCS_BigTournamentPopupReq is.
    /// </summary>
    protected override Row[] Rows =>
    [
        Sent<LMCS_TLRegistrationReq>(0x5006, 0x7031, 13, Family.Velora),
        Received<LMSC_TLRegistrationRes>(0x5006, 0x7034, 6, Family.Both),
        Unread<LMSC_TournamentBanner2>(0x5006, 0x7053, 231),
        Sent<LMCS_UserTicketListReq>(0x5006, 0x7060, 1, Family.Velora),
        Received<LMSC_UserTicketListRes>(0x5006, 0x7061, 2, Family.Velora),
        Unread<LMCS_EnableRegTourReq>(0x5006, 0x7062, 4),
        Unread<LMSC_EnabelRegTourRes2>(0x5006, 0x7063, 209),
        Sent<LMCS_EnableTicketReq>(0x5006, 0x7064, 4, Family.Velora),
        Received<LMSC_EnabelTicketRes>(0x5006, 0x7065, 9, Family.Both),
        Received<LMSC_UserTicketListRes2>(0x5006, 0x7066, 2, Family.Velora),
        Received<LMSC_UserTicketListRes3>(0x5006, 0x7067, 2, Family.Velora),
        Record<LMSC_EnabelRegTourRes>(209),
        Record<LMSC_TournamentBanner>(231),
        Record<LMSC_Tournament_Notice3>(232),
        Record<LMCS_TicketExchangeInfoReq>(4),
        Record<LMSC_TicketExchangeInfoRes>(16),
        Record<LMCS_ExchangeTicketReq>(8),
        Record<LMCS_BigTournamentPopupReq>(0),
        Record<LMSC_BigTournamentPopupRes>(4),
        Record<LMCS_CreateTournamentReq>(4),
        Record<MS_TicketInfo3>(30),
        Record<MS_TicketInfo2>(14),
        Record<MS_TicketInfo>(13),
        Record<MS_BigTournamentPopup>(10),
    ];
}
