/*
 * Lists the messages for sitting down, buying in, rebuying and starting a game, which the fact
 * inherited from LayoutTable checks against both families' factories. Where the families use
 * different classes for one id, each class has its own row, and the other family's factory must
 * not return it.
 */
namespace Skivo.Protocol.Tests.Layouts;

public sealed class BuyInLayouts : LayoutTable
{
    /// <summary>
    /// Received asks that the family's client and server both decode the class, so it also covers
    /// names that begin with MPCS, such as MPCS_AutoRebuyRes. Sent fails if a client decodes the
    /// class. Lengths leave out the header, so MPCS_GameStartRes has 0.
    /// </summary>
    protected override Row[] Rows =>
    [
        Sent<MPCS_SitDownReq>(0x0013, 0x0031, 3, Family.Both),
        Received<MPSC_BuyinInfo>(0x0013, 0x0034, 34, Family.Velora),
        Received<MPSC_BUYIN_INFO>(0x0013, 0x0034, 34, Family.Quarmel),
        Sent<MPCS_AccountReq>(0x0013, 0x0035, 9, Family.Velora),
        Sent<MPCS_ACCOUNT_REQ>(0x0013, 0x0035, 9, Family.Quarmel),
        Received<MPSC_AccountReserve>(0x0013, 0x0036, 8, Family.Velora),
        Received<MPSC_ACCOUNT_RESERVE>(0x0013, 0x0036, 8, Family.Quarmel),
        Received<MPSC_AccountCashRes>(0x0013, 0x0037, 23, Family.Velora),
        Received<MPSC_ACCOUNT_RES>(0x0013, 0x0037, 23, Family.Quarmel),
        Received<MPSC_AutoRebuyReq>(0x0013, 0x0038, 1, Family.Both),
        Received<MPCS_AutoRebuyRes>(0x0013, 0x0039, 4, Family.Velora),
        Received<MPCS_AUTOREBUY_RES>(0x0013, 0x0039, 4, Family.Quarmel),
        Sent<MPCS_AUTO_REBUY>(0x0013, 0x003a, 9, Family.Quarmel),
        Received<MPSC_StageReady>(0x0013, 0x0040, 1, Family.Velora),
        Received<MPSC_STAGE_READY>(0x0013, 0x0040, 1, Family.Quarmel),
        Received<MPSC_GameStartReq>(0x0013, 0x0048, 2, Family.Both),
        Received<MPCS_GameStartRes>(0x0013, 0x0049, 0, Family.Velora),
        Received<MPCS_GAMESTART_RES>(0x0013, 0x0049, 0, Family.Quarmel),
        Received<MPSC_WaitListInfo>(0x0013, 0x0062, 1, Family.Velora),
        Received<MPSC_WAITLIST_INFO>(0x0013, 0x0062, 1, Family.Quarmel),
        Received<MPSC_TransferInfo>(0x0013, 0x0071, 9, Family.Velora),
        Received<MPSC_TRANSFER_INFO>(0x0013, 0x0071, 9, Family.Quarmel),
        Record<MS_TransSVData>(9),
        Record<MS_TransTableData>(12),
    ];
}
