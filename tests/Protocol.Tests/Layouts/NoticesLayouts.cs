/*
 * Lists the notices and the buddy and ranking messages for the fact inherited from LayoutTable,
 * which tests every message row against the factories of both families.
 */
namespace Skivo.Protocol.Tests.Layouts;

public sealed class NoticesLayouts : LayoutTable
{
    /// <summary>
    /// From 0x9007 to 0x9009 the families give one id unrelated bodies: 0x9008 is a 3-byte event
    /// notice for Velora and an empty money change for Quarmel. Quarmel's classes for 0x9007 and
    /// 0x9009 are Unread, so teaching a factory to decode them means changing their rows too. The
    /// buddy lists are measured empty, and the 59-byte entry has its own row.
    /// </summary>
    protected override Row[] Rows =>
    [
        Received<LMSC_MailAddressAuth>(0x5008, 0x9001, 0, Family.Velora),
        Received<LMSC_MAILADDRESS_AUTH>(0x5008, 0x9001, 0, Family.Quarmel),
        Received<LMSC_ManToManAnswer>(0x5008, 0x9002, 0, Family.Velora),
        Received<LMSC_MANTOMAN_ANSWER>(0x5008, 0x9002, 0, Family.Quarmel),
        Received<LMSC_NoticeMessage>(0x5008, 0x9004, 1, Family.Velora),
        Received<LMSC_NOTICE_MESSAGE>(0x5008, 0x9004, 1, Family.Quarmel),
        Received<LMSC_NoticeSlippaper>(0x5008, 0x9005, 4, Family.Velora),
        Received<LMSC_NOTICE_SLIPPAPER>(0x5008, 0x9005, 4, Family.Quarmel),
        Received<LMBT_NOTICE_NEWTHING>(0x5008, 0x9006, 5, Family.Quarmel),
        Received<LMSC_OperatorMessage>(0x5008, 0x9007, 604, Family.Velora),
        Unread<LMBT_NOTICE_QUESTCLEAR>(0x5008, 0x9007, 0),
        Received<LMSC_EventNotice>(0x5008, 0x9008, 3, Family.Velora),
        Received<LMBT_NOTICE_MONEYCHANGE>(0x5008, 0x9008, 0, Family.Quarmel),
        Received<LMSC_EventRewardTicket>(0x5008, 0x9009, 10, Family.Velora),
        Unread<LMSC_NOTICE_JACKPOT>(0x5008, 0x9009, 52),
        Received<LMSC_BUDDYLIST_RES>(0x5009, 0xa002, 1, Family.Quarmel),
        Unread<LMCS_BuddyRankingReq>(0x5009, 0xa003, 2),
        Received<LMSC_BuddyRankingRes>(0x5009, 0xa004, 2, Family.Velora),
        Received<LMSC_BUDDYRANKING_RES>(0x5009, 0xa004, 2, Family.Quarmel),
        Received<LMSC_HOLDEMRANKING_RES>(0x5009, 0xa006, 2, Family.Quarmel),
        Unread<LMCS_BuddyLobbyListReq>(0x5009, 0xa007, 2),
        Received<LMSC_BuddyLobbyListRes>(0x5009, 0xa008, 2, Family.Velora),
        Record<MS_BuddyInfo>(59),
    ];
}
