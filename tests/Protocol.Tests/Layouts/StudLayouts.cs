/*
 * Pins the ids, body sizes and some field offsets of the SC messages, which belong to Velora. Most
 * of the table is about sizes; the At rows at its end add the position of single fields, counted
 * from the start of the body. LayoutTable takes the rows from the overridden property, so a new
 * message is covered by adding a row for it.
 */
namespace Skivo.Protocol.Tests.Layouts;

/// <summary>
/// MPCS_SC_ClientOptoinInfo is the one Sent row and has 0x2004 as its first id word, where the
/// received messages have 0x1004. Other MPCS_ classes are listed as received, so the prefix does
/// not settle which kind of row a message needs.
/// </summary>
public sealed class StudLayouts : LayoutTable
{
    /// <summary>
    /// In MPSC_SC_PCard3Info, bCard[0, 0] lies at 2 and bCard[4, 0] at 18, so a row of cards takes
    /// (18 - 2) / 4 = 4 bytes, and five rows end at 2 + 20 = 22, the size of the body. In
    /// MPSC_SC_Choice7GuStart, dwSeatFlags at 7 leaves the last four of 11 bytes.
    /// </summary>
    protected override Row[] Rows =>
    [
        Received<MPSC_SC_TableInfo2>(0x1004, 0x0100, 518, Family.Velora),
        Received<MPSC_SC_TableOption>(0x1004, 0x0101, 23, Family.Velora),
        Received<MPBT_SC_CheckOptionInfo>(0x1004, 0x0102, 3, Family.Velora),
        Received<MPSC_SC_AnteInfo>(0x1004, 0x0110, 101, Family.Velora),
        Received<MPSC_SC_PCard3Info>(0x1004, 0x0111, 22, Family.Velora),
        Received<MPSC_SC_Choice3GuStart>(0x1004, 0x0115, 10, Family.Velora),
        Received<MPCS_SC_Choice3GuReq>(0x1004, 0x0116, 6, Family.Velora),
        Received<MPSC_SC_Choice3GuRes>(0x1004, 0x0117, 5, Family.Velora),
        Received<MPSC_SC_Choice3GuInfo>(0x1004, 0x0118, 11, Family.Velora),
        Received<MPSC_SC_PCard1Info>(0x1004, 0x0120, 7, Family.Velora),
        Received<MPSC_SC_PCardInfo>(0x1004, 0x0121, 10, Family.Velora),
        Received<MPSC_SC_CardHandInfo>(0x1004, 0x0122, 21, Family.Velora),
        Received<MPSC_SC_SelectReq>(0x1004, 0x0130, 74, Family.Velora),
        Received<MPCS_SC_SelectRes>(0x1004, 0x0131, 17, Family.Velora),
        Received<MPSC_SC_SelectInfo>(0x1004, 0x0132, 30, Family.Velora),
        Received<MPSC_SC_Choice7GuStart>(0x1004, 0x0141, 11, Family.Velora),
        Received<MPCS_SC_Choice7GuReq>(0x1004, 0x0142, 6, Family.Velora),
        Received<MPSC_SC_Choice7GuRes>(0x1004, 0x0143, 2, Family.Velora),
        Received<MPSC_SC_Choice7GuInfo>(0x1004, 0x0144, 6, Family.Velora),
        Received<MPSC_SC_ShowReq>(0x1004, 0x0150, 5, Family.Velora),
        Received<MPCS_SC_ShowRes>(0x1004, 0x0151, 8, Family.Velora),
        Received<MPSC_SC_ShowInfo>(0x1004, 0x0152, 5, Family.Velora),
        Received<MPSC_SC_MuckCardInfo>(0x1004, 0x0153, 40, Family.Velora),
        Received<MPSC_SC_ReturnChipInfo>(0x1004, 0x0154, 17, Family.Velora),
        Received<MPSC_SC_ChipTableInfo>(0x1004, 0x0155, 81, Family.Velora),
        Received<MPSC_SC_HandsInfo>(0x1004, 0x0160, 100, Family.Velora),
        Received<MPSC_SC_PotInfo>(0x1004, 0x0161, 49, Family.Velora),
        Received<MPSC_SC_ResultInfo>(0x1004, 0x0162, 85, Family.Velora),
        Received<MPCS_SC_ResultUsersInfo>(0x1004, 0x0163, 34, Family.Velora),
        Received<MPSC_SC_WinnerposInfo>(0x1004, 0x0164, 30, Family.Velora),
        Sent<MPCS_SC_ClientOptoinInfo>(0x2004, 0x0103, 2, Family.Velora),
        Record<ZGS_SC_PCARD>(8),
        Record<ZGS_SC_SELECT>(60),
        Record<ZGS_SC_CARDHAND>(20),
        Record<ZGS_SC_WINNERPOS>(6),
        Record<ZGS_SC_Ante>(12),

        At<MPSC_SC_PCard3Info>(2, message => message.bCard[0, 0] = 1),
        At<MPSC_SC_PCard3Info>(18, message => message.bCard[4, 0] = 1),
        At<MPSC_SC_Choice7GuStart>(7, message => message.dwSeatFlags = 1),
    ];
}
