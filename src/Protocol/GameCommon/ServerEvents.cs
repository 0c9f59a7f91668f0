/*
 * Defines what can reach or leave a table beside the play itself: errors, chat, changes of money,
 * voice notices and presents. Nearly all of it is plain data; only MPSC_NOTICE_JACKPOT has code, a
 * pair of methods for a number of unusual width. Some message numbers occur more than once with
 * different fields, as 0x0002, 0x0024 does for the two families, so always look at the family as
 * well.
 */
using static Skivo.Protocol.Lobby.VLDefineMC;

namespace Skivo.Protocol.GameCommon;

[Layout]
public abstract partial class SysErrorBody : ZN_PK_HEADER
{
    /// <summary>
    /// A new error starts as eSE_DISCONNECT, because that is 0; one that is only to be shown must
    /// be set to eSE_DISPLAY.
    /// </summary>
    public Type bType;

    /// <summary>One of VLDefineString.</summary>
    public uint dwCode;

    /// <summary>The message that caused the error.</summary>
    public ushort wHWord, wLWord;

    public enum Type : byte
    {
        eSE_DISCONNECT = 0,
        eSE_DISPLAY = 1,
    }
}

[Message(0x0002, 0x0021, Family.Both)]
public sealed partial class MPBT_SysError : SysErrorBody;

[Message(0x0002, 0x0021, Family.None)]
public sealed partial class MPBT_SYS_ERROR : SysErrorBody;

[Layout]
public abstract partial class SysMsgBody : ZN_PK_HEADER
{
    /// <summary>
    /// The names begin at 1, so a message whose type was never set matches none of them.
    /// </summary>
    public Type bType;
    public sbyte cSeat;
    public byte bSiteKey, bPlatform;
    /// <summary>
    /// Gives the length of pMsg, so it must be known before the text can be read and has to stay
    /// ahead of it.
    /// </summary>
    public ushort wAddedNullLength;
    [Utf16(nameof(wAddedNullLength), Terminated = true)] public string pMsg;

    public enum Type : byte
    {
        eB_CHAT = 1,
        eB_INFORMATION = 2,
        eB_ALERT = 3,
        eB_CHAT_MANAGER = 4,
        eB_CHAT_VIEWER = 5,
        eB_CHAT_PLAYER = 6,
    }
}

/// <summary>Chat and notices at a table.</summary>
[Message(0x0002, 0x0022, Family.Both)]
public sealed partial class MPBT_SysMsg : SysMsgBody;

[Message(0x0002, 0x0022, Family.None)]
public sealed partial class MPBT_MSG : SysMsgBody;

[Layout]
public abstract partial class ChatBlockBody : ZN_PK_HEADER
{
    /// <summary>
    /// Flags, so one message can name several kinds, such as 1 + 4 = 5 for players and all-in,
    /// while bIsSet is a single value for the whole set. The enum is four bytes wide, unlike the
    /// byte enums of the other messages here.
    /// </summary>
    public BlockType bBlockType;
    public byte bIsSet;

    [Flags]
    public enum BlockType : uint
    {
        eCB_PLAYER = 1,
        eCB_FINALTABLE = 2,
        eCB_ALLIN = 4,
    }
}

[Message(0x0002, 0x0023, Family.Both)]
public sealed partial class MPSC_ChatBlock : ChatBlockBody;

[Message(0x0002, 0x0023, Family.None)]
public sealed partial class MPSC_CHAT_BLOCK : ChatBlockBody;

[Message(0x0002, 0x0024, Family.Velora)]
public sealed partial class MPSC_ChangeAccount : ZN_PK_HEADER
{
    public MS_AccountInfo account_info;
}

[Layout]
public sealed partial class MPSC_CHANGE_ACCOUNT_OLD : ZN_PK_HEADER
{
    public MS_AccountInfo account_info;
}

[Message(0x0002, 0x0024, Family.Quarmel)]
public sealed partial class MPSC_CHANGE_ACCOUNT : ZN_PK_HEADER
{
    /// <summary>The money outside the tables.</summary>
    public long n64DBAccount;

    /// <summary>What comes on top of the chips at this table.</summary>
    public long n64InplayMoney;
}

[Message(0x0002, 0x0025, Family.Both)]
public sealed partial class MPSC_ChangeClubAccount : ZN_PK_HEADER
{
    public long n64TotalClubAccount, n64TotalClubPlayMoney;
}

/// <summary>The player's Velora money, told at a Quarmel table.</summary>
[Message(0x0002, 0x0026, Family.Quarmel)]
public sealed partial class MPSC_VL_CHANGE_ACCOUNT : ZN_PK_HEADER
{
    public int nAccountSeqNo;
    public long n64TotalAccount, n64TotalPlayMoney;
    public byte bUserLevel;
}

[Message(0x0002, 0x0025, Family.None)]
public sealed partial class MPCS_ACCOUNT_WITHDRAW : ZN_PK_HEADER
{
    /// <summary>
    /// Shares its numbers with MPSC_ChangeClubAccount but has one amount instead of two; only the
    /// family mark tells the classes apart.
    /// </summary>
    public long n64Account;
}

[Message(0x0002, 0x0032, Family.None)]
public partial class MPSC_NOTICE_JACKPOT : ZN_PK_HEADER
{
    /// <summary>Five bytes on the wire: the upper 32 bits come before the lowest eight.</summary>
    [ByHand] public long n64Seq;
    public int nUserNo;
    [Utf8(MD_MAX_NICKNAME)] public string osNickName;
    public long n64JackpotMoney;
    public byte bGameType, bBlindStep;

    /// <summary>
    /// Counterpart of Write_n64Seq: both must keep the same order and widths. With 1 as the upper
    /// part and 2 as the last byte the result is 1 * 256 + 2 = 258.
    /// </summary>
    private void Read_n64Seq(ref PacketReader reader)
    {
        var upper = reader.Number<int>();
        // 256L makes the product a long; as an int it would overflow once the upper part reached
        // 8,388,608. The upper part is signed, so -1 followed by 255 gives -1.
        n64Seq = (upper * 256L) + reader.Number<byte>();
    }

    private void Write_n64Seq(PacketWriter writer)
    {
        // The shift keeps the sign, so negative numbers also survive the round trip. Only 40 bits
        // travel: values from -2^39 to 2^39 - 1 come back unchanged, and larger ones lose their
        // upper bits.
        writer.Number((int)(n64Seq >> 8));
        // Keeps the lowest eight bits, so 258 leaves 2. This relies on unchecked arithmetic; in a
        // checked context a value above 255 would throw.
        writer.Number((byte)n64Seq);
    }
}

/// <summary>A voice message has been uploaded and can be fetched.</summary>
[Message(0x0002, 0x0064, Family.Both)]
public sealed partial class MPCS_VoiceNoticeReq : ZN_PK_HEADER
{
    public int nVoiceRecordSeconds;
}

[Message(0x0002, 0x0065, Family.Both)]
public sealed partial class MPSC_VoiceNoticeInfo : ZN_PK_HEADER
{
    public sbyte cSeat;
    public int nUserNo, nVoiceRecordSeconds;
}

[Layout]
public abstract partial class PresentBody : ZN_PK_HEADER
{
    public sbyte cFromSeat, cToSeat;
    public int nPresentCode;
}

[Message(0x0004, 0x4004, Family.None)]
public sealed partial class MPCS_PresentSendReq : PresentBody;

[Message(0x0004, 0x4005, Family.Both)]
public sealed partial class MPSC_PresentSendRes : PresentBody;

[Message(0x0004, 0x4008, Family.Quarmel, ServerOnly = true)]
public sealed partial class MPCS_VL_MONEYCHANGE : ZN_PK_HEADER
{
    public long n64VLAccount;
}
