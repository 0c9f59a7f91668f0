/*
 * Brings news to the player that he didn't ask for, such as notes, operator messages and changes
 * of money, and carries the lists of buddies. Notices use group 0x5008, buddies 0x5009. Unlike the
 * table updates, several ids mean different things by family: 0x9008 switches a lobby feature for
 * Velora but reports changed money for Quarmel. A notice often holds just a code or a user number,
 * so the details have to come from elsewhere.
 */
using static Skivo.Protocol.Lobby.VLDefineMC;

namespace Skivo.Protocol.Lobby;

/// <summary>The player has confirmed his e-mail address.</summary>
[Message(0x5008, 0x9001, Family.Velora)]
public sealed partial class LMSC_MailAddressAuth : ZN_PK_HEADER;

[Message(0x5008, 0x9001, Family.Quarmel)]
public sealed partial class LMSC_MAILADDRESS_AUTH : ZN_PK_HEADER;

/// <summary>An inquiry of the player has an answer.</summary>
[Message(0x5008, 0x9002, Family.Velora)]
public sealed partial class LMSC_ManToManAnswer : ZN_PK_HEADER;

[Message(0x5008, 0x9002, Family.Quarmel)]
public sealed partial class LMSC_MANTOMAN_ANSWER : ZN_PK_HEADER;

[Message(0x5008, 0x9004, Family.Velora)]
public sealed partial class LMSC_NoticeMessage : ZN_PK_HEADER
{
    public Code bMessageCode;

    public enum Code : byte
    {
        /// <summary>
        /// A real notice has the value 0, so 0 can't be used to mean that there is none.
        /// </summary>
        ER_GAMEBLOCK = 0,
        ER_SYSTEM_DOWN = 1,
        ER_NEED_UPDATE = 2,
        /// <summary>
        /// Blocking and unblocking come as two codes of one message, and the state has to be kept
        /// between them.
        /// </summary>
        ER_CHAT_BLOCK = 3,
        ER_CHAT_UNBLOCK = 4,
        ER_NoticeMemo = 5,
    }
}

[Message(0x5008, 0x9004, Family.Quarmel)]
public sealed partial class LMSC_NOTICE_MESSAGE : ZN_PK_HEADER
{
    public Code bMessageCode;

    /// <summary>
    /// Ends at 2, so the chat and memo notices of the Velora list have no counterpart here.
    /// </summary>
    public enum Code : byte
    {
        ER_GAMEBLOCK = 0,
        ER_SYSTEM_DOWN = 1,
        ER_NEED_UPDATE = 2,
    }
}

/// <summary>Another player has sent a note.</summary>
[Message(0x5008, 0x9005, Family.Velora)]
public sealed partial class LMSC_NoticeSlippaper : ZN_PK_HEADER
{
    /// <summary>
    /// Only the sender's number comes along, neither his nickname nor the text of the note.
    /// </summary>
    public int nFromUserNo;
}

[Message(0x5008, 0x9005, Family.Quarmel)]
public sealed partial class LMSC_NOTICE_SLIPPAPER : ZN_PK_HEADER
{
    public int nFromUserNo;
}

[Message(0x5008, 0x9006, Family.Quarmel)]
public sealed partial class LMBT_NOTICE_NEWTHING : ZN_PK_HEADER
{
    public Code bNoticeCode;
    public int nUserNo;

    public enum Code : byte
    {
        EN_GIFT = 0,
        EN_QUEST = 1,
    }
}

[Message(0x5008, 0x9007, Family.Velora)]
public sealed partial class LMSC_OperatorMessage : ZN_PK_HEADER
{
    /// <summary>
    /// A set of flags: 5 means lobby and tournaments (1 + 4). Test single bits, as a comparison
    /// with one member fails when several are set.
    /// </summary>
    public eWhere bWhere;
    public byte bSINo;
    /// <summary>
    /// Doubled because a UTF-16 unit takes two bytes, so the constant counts units and the
    /// attribute bytes.
    /// </summary>
    [Utf16(2 * MD_MAX_OPERATOR_MESSAGE)] public string strMsg;

    [Flags]
    public enum eWhere : byte
    {
        eLobby = 1,
        eRing = 2,
        eTourney = 4,
    }
}

[Message(0x5008, 0x9007, Family.None)]
public sealed partial class LMBT_NOTICE_QUESTCLEAR : ZN_PK_HEADER;

/// <summary>Switches a feature of the lobby on (1) or off.</summary>
[Message(0x5008, 0x9008, Family.Velora)]
public sealed partial class LMSC_EventNotice : ZN_PK_HEADER
{
    /// <summary>
    /// An enum can hold any byte, so a handler has to check for eEvent_Sports before it acts on the
    /// switch.
    /// </summary>
    public eEvent bEventType;
    public byte bSwitch, bBlink;

    public enum eEvent : byte
    {
        eEvent_Sports = 0,
    }
}

/// <summary>The player's money has changed; the new balance has to be asked for.</summary>
[Message(0x5008, 0x9008, Family.Quarmel)]
public sealed partial class LMBT_NOTICE_MONEYCHANGE : ZN_PK_HEADER;

[Message(0x5008, 0x9009, Family.Velora)]
public sealed partial class LMSC_EventRewardTicket : ZN_PK_HEADER
{
    /// <summary>
    /// This eEvent is nested here and has nothing to do with the one in LMSC_EventNotice, though
    /// both begin at 0.
    /// </summary>
    public eEvent bType;
    public byte bMinute;
    public int nTourNo, nUserNo;

    public enum eEvent : byte
    {
        eRT_EventWinner = 0,
        eRT_BeforeStartingNotice = 1,
    }
}

[Message(0x5008, 0x9009, Family.None)]
public sealed partial class LMSC_NOTICE_JACKPOT : MPSC_NOTICE_JACKPOT;

[Message(0x5009, 0xa002, Family.Quarmel)]
public sealed partial class LMSC_BUDDYLIST_RES : ZN_PK_HEADER
{
    /// <summary>
    /// The whole list in one message, without a page number, so 255 buddies at most.
    /// </summary>
    public byte bBuddyCnt;
    [Count(nameof(bBuddyCnt))] public MS_BuddyInfo[] buddyInfo;
}

[Message(0x5009, 0xa003, Family.None)]
public sealed partial class LMCS_BuddyRankingReq : ZN_PK_HEADER
{
    public byte bPageNo, bListCnt;
}

[Message(0x5009, 0xa007, Family.None)]
public sealed partial class LMCS_BuddyLobbyListReq : ZN_PK_HEADER
{
    public byte bPageNo, bListCnt;
}

[Layout]
public abstract partial class BuddyPageBody : ZN_PK_HEADER
{
    /// <summary>
    /// The count is that of this page. No total comes with it, so the message itself doesn't say
    /// how many pages there are.
    /// </summary>
    public byte bPageNo, bBuddyCnt;
    [Count(nameof(bBuddyCnt))] public MS_BuddyInfo[] buddyInfo;
}

[Message(0x5009, 0xa004, Family.Velora)]
public sealed partial class LMSC_BuddyRankingRes : BuddyPageBody;

[Message(0x5009, 0xa004, Family.Quarmel)]
public sealed partial class LMSC_BUDDYRANKING_RES : BuddyPageBody;

[Message(0x5009, 0xa006, Family.Quarmel)]
public sealed partial class LMSC_HOLDEMRANKING_RES : BuddyPageBody;

[Message(0x5009, 0xa008, Family.Velora)]
public sealed partial class LMSC_BuddyLobbyListRes : BuddyPageBody;

[Layout]
public sealed partial class MS_BuddyInfo
{
    public byte bBuddyYN;
    /// <summary>
    /// No server number stands beside it, unlike in the table updates of the lobby.
    /// </summary>
    public ushort wTableNo;
    [Utf8(MD_MAX_NICKNAME)] public string osNickName;
    public int nUserNo;
    public byte bUserLevel;
    /// <summary>
    /// Signed in spite of its prefix: a value above long.MaxValue shows up negative and needs a
    /// cast to ulong.
    /// </summary>
    public long u64FacebookNo;
    public byte bWinningRateHoldem;
    public long n64VL;
    public byte bLoginYN;
}
