/*
 * Lists the wire layouts expected of the OFC messages and their nested records, as data for the
 * base class LayoutTable. Received rows give two id words, a body size in bytes without the
 * header, and a family; Record rows give the size of a structure that has no id here; At rows tie
 * one field to a byte offset. When the fields or id of a listed class change, its row has to
 * change in step.
 */
namespace Skivo.Protocol.Tests.Layouts;

/// <summary>
/// The PRO card records are two bytes longer than their plain counterparts, 17 against 15, and the
/// move messages built around them grow alike: 19 to 21 for the request and 16 to 18 for the
/// answer.
/// </summary>
public sealed class OpenFaceLayouts : LayoutTable
{
    /// <summary>
    /// The At rows catch what a size cannot: swapping the indexes of nScore would still give 150
    /// bytes. Element [0, 1, 0] at 8 and [1, 0, 0] at 24 show that the last index runs fastest, and
    /// nTotalScore starts at 72, which is 3 × 24.
    /// </summary>
    protected override Row[] Rows =>
    [
        Received<MPSC_OFC_TableOption>(0x1006, 0x0101, 22, Family.Velora),
        Received<MPBT_OFC_CheckOptionInfo>(0x1006, 0x0102, 3, Family.Velora),
        Received<MPSC_OFC_TimeInfo>(0x1006, 0x0103, 4, Family.Velora),
        Received<MPSC_OFC_MakingHandReq>(0x1006, 0x0110, 13, Family.Velora),
        Received<MPCS_OFC_MakingHandRes>(0x1006, 0x0111, 21, Family.Velora),
        Received<MPSC_OFC_MakingHandInfo>(0x1006, 0x0112, 18, Family.Velora),
        Received<MPCS_OFC_MoveCardReq>(0x1006, 0x0115, 10, Family.Velora),
        Received<MPSC_OFC_MoveCardRes>(0x1006, 0x0116, 7, Family.Velora),
        Received<MPSC_OFC_MoveCardInfo>(0x1006, 0x0117, 7, Family.Velora),
        Received<MPSC_OFC_NormalShowCard>(0x1006, 0x0118, 16, Family.Velora),
        Received<MPSC_OFC_ThrowCardInfo>(0x1006, 0x0129, 5, Family.Velora),
        Received<MPSC_OFC_CardHandInfo>(0x1006, 0x0130, 13, Family.Velora),
        Received<MPSC_OFC_ResultInfo>(0x1006, 0x0135, 150, Family.Velora),
        Received<MPSC_OFC_ResultUsersInfo>(0x1006, 0x0136, 30, Family.Velora),
        Received<MPSC_OFC_ResultSubTotal>(0x1006, 0x0137, 72, Family.Velora),
        Received<MPSC_OFC_TableInfo>(0x1006, 0x0140, 391, Family.Velora),
        Received<MPSC_OFC_WinnerposInfo>(0x1006, 0x0141, 102, Family.Velora),
        Received<MPCS_OFC_ClientOptoinInfo>(0x2006, 0x0103, 2, Family.Velora),

        Received<MPSC_OFC_FantasyMakingHandReq>(0x1006, 0x0120, 22, Family.Velora),
        Received<MPCS_OFC_FantasyMakingHandRes>(0x1006, 0x0121, 21, Family.Velora),
        Received<MPSC_OFC_FantasyMakingHandInfo>(0x1006, 0x0122, 18, Family.Velora),
        Received<MPCS_OFC_FantasyMoveCardReq>(0x1006, 0x0125, 19, Family.Velora),
        Received<MPSC_OFC_FantasyMoveCardRes>(0x1006, 0x0126, 16, Family.Velora),
        Received<MPSC_OFC_FantasyShowCard>(0x1006, 0x0128, 16, Family.Velora),
        Received<MPSC_PRO_OFC_TableInfo>(0x1006, 0x0150, 403, Family.Velora),
        Received<MPSC_PRO_OFC_FantasyMakingHandReq>(0x1006, 0x0151, 24, Family.Velora),
        Received<MPCS_PRO_OFC_FantasyMoveCardReq>(0x1006, 0x0152, 21, Family.Velora),
        Received<MPSC_PRO_OFC_FantasyMoveCardRes>(0x1006, 0x0153, 18, Family.Velora),

        Record<ZGS_OFCHCard>(6),
        Record<ZGS_OFCHCardPos>(6),
        Record<ZGS_OFCHCardF>(15),
        Record<ZGS_OFCHCardFPos>(15),
        Record<ZGS_PRO_OFCHCardF>(17),
        Record<ZGS_PRO_OFCHCardFPos>(17),
        Record<ZGS_OFCBCard>(15),
        Record<ZGS_OFC_CardHand>(11),
        Record<ZGS_OFC_WinnerPos>(14),

        At<MPSC_OFC_ResultInfo>(8, message => message.nScore[0, 1, 0] = 1),
        At<MPSC_OFC_ResultInfo>(24, message => message.nScore[1, 0, 0] = 1),
        At<MPSC_OFC_ResultInfo>(72, message => message.nTotalScore[0] = 1),
        At<MPSC_OFC_TableInfo>(28, message => message.rSeatData[0].dwSeatState = 1),
    ];
}
