/*
 * Pins the messages under the first id words 0x0013 and 0x0014, from table status and all-in
 * insurance to bankruptcy and dealer tips.
 */
namespace Skivo.Protocol.Tests.Layouts;

public sealed class TableStatusLayouts : LayoutTable
{
    /// <summary>
    /// Where two classes describe the same message, as with MPSC_R_StatusInfo and
    /// MPSC_R_STATUS_INFO, one is Received for both families and the other Unread. MPSC_Bankrupt
    /// and MPSC_BANKRUPT instead split one id by family.
    /// </summary>
    protected override Row[] Rows =>
    [
        Received<MPSC_R_StatusInfo>(0x0013, 0x0050, 9, Family.Both),
        Unread<MPSC_R_STATUS_INFO>(0x0013, 0x0050, 9),
        Sent<MPCS_R_StatusReq>(0x0013, 0x0051, 6, Family.Both),
        Received<MPSC_AllinInsuranceReq>(0x0013, 0x0052, 17, Family.Both),
        Sent<MPCS_AllinInsuranceRes>(0x0013, 0x0053, 1, Family.Both),
        Received<MPSC_AllinInsuranceToolTip>(0x0013, 0x0054, 2, Family.Both),
        Received<MPSC_AllinInsuranceResult>(0x0013, 0x0055, 9, Family.Both),
        Received<MPSC_Bankrupt>(0x0014, 0x4000, 4, Family.Velora),
        Received<MPSC_BANKRUPT>(0x0014, 0x4000, 4, Family.Quarmel),
        Unread<MPCS_DealerTipReq>(0x0014, 0x4001, 0),
        Received<MPSC_DealerTipRes>(0x0014, 0x4002, 1, Family.Both),
        Unread<MPSC_DEALER_TIP_RES>(0x0014, 0x4002, 1),
        Unread<MPSC_BIGGEST_MVP>(0x0014, 0x4003, 123),
        Unread<MPSC_HOT_PLAYER>(0x0014, 0x4004, 111),
    ];
}
