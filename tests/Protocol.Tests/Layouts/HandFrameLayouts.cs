/*
 * Lists the messages that frame a hand, such as stages, timers and the time bank, for the fact
 * inherited from LayoutTable; both families share them.
 */
namespace Skivo.Protocol.Tests.Layouts;

public sealed class HandFrameLayouts : LayoutTable
{
    /// <summary>
    /// Twins have the same id and length, so the bytes can't tell them apart. The Received row
    /// demands the first class from all four readers and the Unread row refuses the second, so
    /// moving a factory to the other twin means swapping both rows.
    /// </summary>
    protected override Row[] Rows =>
    [
        Received<MPSC_StageInfo>(0x0003, 0x0041, 9, Family.Both),
        Unread<MPSC_STAGE_INFO>(0x0003, 0x0041, 9),
        Received<MPSC_TimeInfo>(0x0003, 0x0042, 3, Family.Both),
        Unread<MPSC_TIME_INFO>(0x0003, 0x0042, 3),
        Received<MPCS_TimeOutInfo>(0x0003, 0x0043, 4, Family.Both),
        Unread<MPCS_TIMEOUT_INFO>(0x0003, 0x0043, 4),
        Received<MPSC_StageEndReq>(0x0003, 0x0045, 0, Family.Both),
        Unread<MPSC_STAGE_END_REQ>(0x0003, 0x0045, 0),
        Received<MPCS_StageEndRes>(0x0003, 0x0046, 4, Family.Both),
        Unread<MPCS_STAGE_END_RES>(0x0003, 0x0046, 4),
        Received<MPSC_StageClear>(0x0003, 0x0047, 0, Family.Both),
        Unread<MPSC_STAGE_CLEAR>(0x0003, 0x0047, 0),
        Received<MPSC_TableState>(0x0003, 0x0060, 4, Family.Both),
        Unread<MPSC_TABLE_STATE>(0x0003, 0x0060, 4),
        Received<MPSC_TimeBankUseReq>(0x0003, 0x0080, 2, Family.Both),
        Sent<MPCS_TimeBankUseRes>(0x0003, 0x0081, 5, Family.Both),
        Received<MPSC_TimeBankUseInfo>(0x0003, 0x0082, 3, Family.Both),
        Sent<MPCS_TimeBankStart>(0x0003, 0x0083, 5, Family.Both),
        Sent<MPCS_TimeBankEnd>(0x0003, 0x0084, 2, Family.Both),
        Received<MPSC_StatusInfo>(0x0003, 0x0090, 9, Family.Both),
    ];
}
