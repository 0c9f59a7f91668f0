/*
 * Describes the lobby's services for one player: finding a table, rake back, changes of password,
 * mail address and nickname, free refills and chip transfers. Each request has an answer with its
 * own id, and most answers hold an error code from an enum nested in the class, since the codes
 * mean different things from one service to the next. A transfer takes two steps, a check and then
 * the transfer itself, and both requests share one body and both answers one set of codes.
 */
using static Skivo.Protocol.Lobby.VLDefineMC;

namespace Skivo.Protocol.Lobby;

[Message(0x5005, 0x6001, Family.None)]
public sealed partial class LMCS_TableInfoReq : ZN_PK_HEADER
{
    public byte bGSNo;
    public ushort wTableNo;
    /// <summary>
    /// Comes back in LMSC_TableInfoRes, so whoever handles the answer needn't remember it.
    /// </summary>
    public byte bShowPassDlg;
}

[Message(0x5005, 0x6002, Family.Velora)]
public sealed partial class LMSC_TableInfoRes : ZN_PK_HEADER
{
    public MS_GSInfo gs_info;
    public ushort wTableNo;
    [Utf8(MD_MAX_TABLE_PW), Secret] public string szTablePW;
    public byte bMaxSeat, bShowPassDlg;
    /// <summary>
    /// Stands last, unlike in the other answers, so the server, table and password before it are
    /// read whatever it says. Check it before using them.
    /// </summary>
    public Code bErrorCode;

    public enum Code : byte
    {
        ER_NO = 0,
        ER_CANT_FIND = 1,
    }
}

[Message(0x5005, 0x6003, Family.Velora, ServerOnly = true)]
public sealed partial class LMCS_RakeBackReq : ZN_PK_HEADER;

[Message(0x5005, 0x6004, Family.Velora)]
public sealed partial class LMSC_RakeBackRes : ZN_PK_HEADER
{
    public Code bErrorCode;
    public long n64RakeBackMoney;

    public enum Code : byte
    {
        ER_NO = 0,
        ER_DB_ERROR = 1,
    }
}

[Message(0x5005, 0x6005, Family.Velora, ServerOnly = true)]
public sealed partial class LMCS_PasswordChangeReq : ZN_PK_HEADER
{
    /// <summary>
    /// One declaration makes two fields, and both attributes apply to each. The old password goes
    /// first; swapped, the two would still compile.
    /// </summary>
    [Text(MD_MAX_USER_PW), Secret] public string szOldPassword, szNewPassword;
}

[Message(0x5005, 0x6006, Family.Velora)]
public sealed partial class LMSC_PasswordChangeRes : ZN_PK_HEADER
{
    public Code bErrorCode;
    /// <summary>
    /// The answer carries a password as well, so it needs the Secret mark as much as the request.
    /// </summary>
    [Utf8(MD_MAX_USER_PW), Secret] public string szNewPassword;

    /// <summary>
    /// The values are particular to this answer: 3 is a database error here but ER_ALREADY_DONE for
    /// a nickname. Don't compare codes across services as numbers.
    /// </summary>
    public enum Code : byte
    {
        ER_NO = 0,
        ER_PREV_NO_MATCH = 1,
        ER_PW_SIZE = 2,
        ER_DB_ERROR = 3,
    }
}

[Message(0x5005, 0x6007, Family.None)]
public sealed partial class LMCS_MailAddressChangeReq : ZN_PK_HEADER
{
    [Text(MD_MAX_MAIL_ADDRESS)] public string szMailAddress;
}

[Message(0x5005, 0x6008, Family.Velora)]
public sealed partial class LMSC_MailAddressChangeRes : ZN_PK_HEADER
{
    public Code bErrorCode;
    [Utf8(MD_MAX_MAIL_ADDRESS)] public string szMailAddress;

    public enum Code : byte
    {
        ER_NO = 0,
        ER_PREV_EMAIL = 1,
        ER_FAILED = 2,
    }
}

[Message(0x5005, 0x600b, Family.Velora, ServerOnly = true)]
public sealed partial class LMCS_FreeRefillSetReq : ZN_PK_HEADER;

[Message(0x5005, 0x600c, Family.Velora)]
public sealed partial class LMSC_FreeRefillSetRes : ZN_PK_HEADER
{
    public Code bErrorCode;
    public long n64FreeRefillMoney;
    /// <summary>
    /// Four bytes each, so the body takes 1 + 8 + 4 + 4 = 17 bytes, against 8 + 1 + 1 = 10 in
    /// LMSC_FreeRefillGetRes.
    /// </summary>
    public int nRemainFreeRefillCount, nDailyFreeRefillCount;

    public enum Code : byte
    {
        ER_NO = 0,
        ER_ALREADY_FULL = 1,
        ER_DAILY_OVER = 2,
        ER_DBERROR = 3,
    }
}

[Message(0x5005, 0x600d, Family.None)]
public sealed partial class LMCS_NickNameChangeReq : ZN_PK_HEADER
{
    [Text(MD_MAX_NICKNAME)] public string osRecvNickName;
}

[Message(0x5005, 0x600e, Family.Velora)]
public sealed partial class LMSC_NickNameChangeRes : ZN_PK_HEADER
{
    /// <summary>
    /// The answer doesn't repeat the nickname, so the sender has to keep it until the code arrives;
    /// the mail address answer does repeat its value.
    /// </summary>
    public Code bErrorCode;

    public enum Code : byte
    {
        ER_NO = 0,
        ER_REJECT = 1,
        ER_EXISTS = 2,
        ER_ALREADY_DONE = 3,
        ER_DB_ERROR = 4,
    }
}

[Message(0x5005, 0x600f, Family.Velora, ServerOnly = true)]
public sealed partial class LMCS_FreeRefillGetReq : ZN_PK_HEADER;

/// <summary>Its counts are narrower than those of the answer to a refill.</summary>
[Message(0x5005, 0x6010, Family.Velora)]
public sealed partial class LMSC_FreeRefillGetRes : ZN_PK_HEADER
{
    public long n64FreeRefillMoney;
    /// <summary>
    /// Bytes convert to the int counts of LMSC_FreeRefillSetRes without loss, but the way back
    /// needs a cast that drops anything above 255.
    /// </summary>
    public byte bRemainFreeRefillCount, bDailyFreeRefillCount;
}

[Layout]
public abstract partial class ChipsTransferBody : ZN_PK_HEADER
{
    /// <summary>
    /// The check and the transfer itself send the same two fields, so only the message id tells a
    /// question from an order to move chips.
    /// </summary>
    public int nRecverUserNo;
    public long n64TransferMoney;
}

[Message(0x5005, 0x6017, Family.Velora, ServerOnly = true)]
public sealed partial class LMCS_ChipsTransferReq : ChipsTransferBody;

[Layout]
public abstract partial class ChipsTransferAnswer : ZN_PK_HEADER
{
    /// <summary>
    /// Declared in the base, so it comes first in both answers, before any field of their own.
    /// </summary>
    public eCode bErrorCode;

    /// <summary>
    /// The numbers have gaps, such as 1 to 10, 17, 19 and 20, so they can't index an array, and a
    /// lookup needs a fallback for unlisted values.
    /// </summary>
    public enum eCode : byte
    {
        ER_NO = 0,
        ER_SENDER_INFO_VERIFICATION_FAIL = 11,
        ER_RECEIVER_NOT_EXIST_OR_AMBIGUOS = 12,
        ER_CHIP_TRANSFER_LIMIT_OVER_PER_DAY = 13,
        ER_IMPROPERLY_TRANSFER_CHIP_COUNT_REQUESTED = 14,
        ER_NOT_ENOUGH_CHIP_TO_TRANSFER = 15,
        ER_FLATFORM_NOT_SUPPORT_CHIP_TRANSFER_FUNCTION = 16,
        ER_NOT_ENOUGH_LEVEL_TO_TRANSFER = 18,
        ER_SENDER_ACCOUNT_MODIFY_FAIL = 21,
        ER_TRANSFER_LOGIN_INSERT_FAIL = 22,
        ER_RECEIVER_ACCOUNT_MODIFY_FAIL = 23,
        ER_RECEIVER_ACCOUNT_LOG_INSERT_FAIL = 24,
        ER_SENDER_ACCOUNT_LOG_INSERT_FAIL = 25,
        ER_DB_ERROR = 99,
    }
}

/// <summary>Goes to both players of a transfer.</summary>
[Message(0x5005, 0x6018, Family.Velora)]
public sealed partial class LMSC_ChipsTransferRes : ChipsTransferAnswer
{
    /// <summary>
    /// Tells which side of the transfer this copy is for. As nUserNo and osNickName describe the
    /// other side, the direction is unknown without it.
    /// </summary>
    public byte isSender;
    public int nTransferSeqNo;
    public long n64TransferMoney;

    /// <summary>The other player.</summary>
    public int nUserNo;
    [Utf8(MD_MAX_NICKNAME)] public string osNickName;
    public int nAccountSeqNo;
    public long n64TotalAccount;
    public uint tTransferDate;
}

/// <summary>Has a transfer checked before the player confirms it.</summary>
[Message(0x5005, 0x6019, Family.Velora, ServerOnly = true)]
public sealed partial class LMCS_CheckChipsTransferReq : ChipsTransferBody;

[Message(0x5005, 0x6020, Family.Velora)]
public sealed partial class LMSC_CheckChipsTransferRes : ChipsTransferAnswer
{
    /// <summary>
    /// Repeats the request's receiver and amount and adds the nickname, so the player can see whom
    /// he is about to pay before confirming.
    /// </summary>
    public int nRecverUserNo;
    public long n64TransferMoney;
    [Utf8(MD_MAX_NICKNAME)] public string osRecvNickName;
}

[Layout]
public sealed partial class MS_ReceiverInfo
{
    /// <summary>
    /// The address is text here, while MS_GSInfo and MS_T_GSInfo hold four bytes, so one can't be
    /// assigned to the other without conversion.
    /// </summary>
    [Utf8(25)] public string szServerIp;
    public ushort wPort;
}
