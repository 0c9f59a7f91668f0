/*
 * Signs a player in and out, reports his balance and carries lobby chat. A login goes by name and
 * password or by token, and the answer pairs an error code with a record of the player. The
 * records grow by inheritance: MS_AccountInfo holds the money, MS_DBLoginInfo adds token and
 * identity, and the numbered types add the rest. A login record is thus also an account record,
 * and code that applies MS_AccountInfo can take either, with nAccountSeqNo telling which is newer.
 */
using static Skivo.Protocol.Lobby.VLDefineMC;

namespace Skivo.Protocol.Lobby;

[Message(0x5001, 0x0003, Family.Velora, ServerOnly = true)]
public sealed partial class LMCS_LoginReq4 : ZN_PK_HEADER
{
    [Text(MD_MAX_USER_ID)] public string szID;
    [Text(MD_MAX_USER_PW), Secret] public string szPW;
    public long lMacAddress;
    public byte bSiteKey, bPlatform, bLanguage;
    /// <summary>
    /// Taken from VLDefineMC through the static using, while the requests with QMDefineMC in front
    /// take the other family's version. Don't swap the two.
    /// </summary>
    public ushort wMCVersion = MD_MC_VERSION;
    public byte bForceLoginYN = 1;

    /// <summary>The device's address in its own network.</summary>
    [Length(4)] public byte[] bIP;
}

[Message(0x6000, 0x0001, Family.Quarmel, ServerOnly = true)]
public sealed partial class LMCS_VLLoginReq : ZN_PK_HEADER
{
    public int nVLUserNo;
    [Text(MD_MAX_LOGIN_TOKEN), Secret] public string szLoginToken;
    /// <summary>
    /// The defaults go out unless the caller sets other values. bPlatform has none and stays 0 if
    /// forgotten.
    /// </summary>
    public byte bSiteKey = 8, bPlatform, bLanguage = 1;
    public ushort wMCVersion = QMDefineMC.MD_MC_VERSION;
    public byte bForceLoginYN = 1;
}

[Message(0x5001, 0x0003, Family.None)]
public sealed partial class LMCS_LoginReq2 : ZN_PK_HEADER
{
    /// <summary>
    /// Shares group 0x5001 and id 0x0003 with LMCS_LoginReq4, but has fewer fields and stands under
    /// Family.None, so group and id alone don't tell the two apart.
    /// </summary>
    [Text(MD_MAX_USER_ID)] public string szID;
    [Text(MD_MAX_USER_PW), Secret] public string szPW;
    public byte bSiteKey = 8, bPlatform, bLanguage = 1;
    public ushort wMCVersion = QMDefineMC.MD_MC_VERSION;
    public byte bForceLoginYN = 1;
}

[Message(0x5002, 0x1009, Family.None)]
public sealed partial class LMCS_LoginByTokenReq3 : ZN_PK_HEADER
{
    [Text(MD_MAX_USER_ID)] public string szID;
    [Text(MD_MAX_LOGIN_TOKEN), Secret] public string szLoginToken;
    /// <summary>
    /// Nothing here has a default, the version in the next field included: what the caller leaves
    /// out goes out as 0.
    /// </summary>
    public byte bSiteKey, bPlatform, bLanguage;
    public ushort wMCVersion;
}

[Layout]
public sealed partial class LMCS_LoginByTokenReq : ZN_PK_HEADER
{
    /// <summary>
    /// Two bytes wide in spite of its prefix; in the other login requests the language is a single
    /// byte. This type has a Layout but no Message attribute, and so no group and id of its own.
    /// </summary>
    public ushort bLanguage;
    [Text(MD_MAX_USER_ID)] public string szID;
    [Text(MD_MAX_LOGIN_TOKEN), Secret] public string szLoginToken;
}

[Layout]
public abstract partial class VeloraLoginAnswer : ZN_PK_HEADER
{
    public enum Code : byte
    {
        /// <summary>
        /// Success is 0, which is also what an unset field holds, so a fresh answer object looks
        /// like a success until it is filled.
        /// </summary>
        ER_NO = 0,
        ER_ALREADY_CALL = 1,
        ER_NO_ID = 2,
        ER_PASSWORD = 3,
        ER_LOGIN_CALL_COUNT = 4,
        ER_LEAVE = 5,
        ER_ISOLATION = 6,
        ER_ALREADY_LOGINED = 7,
        ER_DB_ERROR = 8,
        ER_VERSION_ERROR = 9,
        ER_ANOTHER_PLAYER = 10,
        ER_NO_CERTIFICATION = 11,
        ER_MAC_ADDRESS = 12,
        ER_GAME_GRADE_ERROR = 13,
        ER_OTHER_LAST_LOGIN_IP = 14,
        ER_INCORRECT_SITEKEY = 15,
        ER_MIGRATION_USER = 16,
    }
}

[Message(0x5001, 0x0004, Family.Velora)]
public partial class LMSC_LoginRes4 : VeloraLoginAnswer
{
    /// <summary>Valid only with ER_NO.</summary>
    public MS_DBLoginInfo4 login_info;
    /// <summary>
    /// To be checked before login_info is used, although the record is declared first.
    /// </summary>
    public Code bErrorCode;
}

[Message(0x5002, 0x1112, Family.Velora)]
public sealed partial class LMSC_LoginByTokenRes4 : LMSC_LoginRes4;

[Message(0x5001, 0x0002, Family.Velora)]
public partial class LMSC_LoginRes3 : VeloraLoginAnswer
{
    /// <summary>
    /// Lacks the n64Diamond of the record in LMSC_LoginRes4; the error codes are the same, as both
    /// take them from VeloraLoginAnswer.
    /// </summary>
    public MS_DBLoginInfo3 login_info;
    public Code bErrorCode;
}

[Message(0x5002, 0x1002, Family.Velora)]
public sealed partial class LMSC_LoginByTokenRes3 : LMSC_LoginRes3;

[Message(0x5001, 0x0002, Family.Quarmel)]
public partial class LMSC_LOGIN_RES2 : ZN_PK_HEADER
{
    /// <summary>Valid only with ER_NO.</summary>
    public MS_DBLOGININFO2 login_info;
    public Code bErrorCode;

    /// <summary>
    /// The numbers 0 to 9 agree with VeloraLoginAnswer.Code, but 10 to 16 don't exist here. The two
    /// enums are separate types, so shared code has to compare numbers.
    /// </summary>
    public enum Code : byte
    {
        ER_NO = 0,
        ER_ALREADY_CALL = 1,
        ER_NO_ID = 2,
        /// <summary>
        /// Velora calls the same number ER_PASSWORD, so matching the two lists by name would miss
        /// it.
        /// </summary>
        ER_PASSushort = 3,
        ER_LOGIN_CALL_COUNT = 4,
        ER_LEAVE = 5,
        ER_ISOLATION = 6,
        ER_ALREADY_LOGINED = 7,
        ER_DB_ERROR = 8,
        ER_VERSION_ERROR = 9,
    }
}

[Message(0x5002, 0x1002, Family.Quarmel)]
public sealed partial class LMSC_LOGIN_BY_TOKEN_RES2 : LMSC_LOGIN_RES2;

[Message(0x5001, 0x0004, Family.Quarmel)]
public sealed partial class LMSC_APIKEY_INFO : ZN_PK_HEADER
{
    /// <summary>
    /// For Velora, group 0x5001 with id 0x0004 is a login answer; here the same pair brings this
    /// key. Reading it without regard to the family would give the wrong type.
    /// </summary>
    [Utf8(65), Secret] public string szKey;
}

[Message(0x5002, 0x1003, Family.None)]
public sealed partial class LMCS_LogoutReq : ZN_PK_HEADER;

[Message(0x5002, 0x1004, Family.Velora)]
public sealed partial class LMSC_LogoutRes : ZN_PK_HEADER;

[Message(0x5002, 0x1004, Family.Quarmel)]
public sealed partial class LMSC_LOGOUT_RES : ZN_PK_HEADER;

[Message(0x5002, 0x1005, Family.Both, ServerOnly = true)]
public sealed partial class LMCS_AccountCheckReq : ZN_PK_HEADER;

[Message(0x5002, 0x1006, Family.Velora)]
public sealed partial class LMSC_AccountInfo : ZN_PK_HEADER
{
    public MS_AccountInfo account_info;
}

[Message(0x5002, 0x1006, Family.Quarmel)]
public sealed partial class LMSC_ACCOUNT_INFO : ZN_PK_HEADER
{
    public MS_AccountInfo account_info;
}

[Message(0x5002, 0x1116, Family.Velora)]
public sealed partial class LMSC_AccountInfo2 : ZN_PK_HEADER
{
    /// <summary>
    /// Same as LMSC_AccountInfo but for the diamonds, and under an id of its own, 0x1116.
    /// </summary>
    public MS_AccountInfo2 account_info;
}

[Message(0x5002, 0x1007, Family.None)]
public sealed partial class LMCS_LobbyChatReq : ZN_PK_HEADER
{
    [Text(MD_MAX_NICKNAME)] public string osRecvNickName;
    /// <summary>
    /// Gives the length of pMsg, which ends with a terminator, so the two have to be set to match.
    /// </summary>
    public ushort wAddedNullLength;
    [Utf16(nameof(wAddedNullLength), Terminated = true)] public string pMsg;
}

[Layout]
public abstract partial class LobbyChatBody : ZN_PK_HEADER
{
    [Utf8(MD_MAX_NICKNAME)] public string osSendNickName, osRecvNickName;
    public byte bSendSitekey;
    public ushort wAddedNullLength;
    [Utf16(nameof(wAddedNullLength), Terminated = true)] public string pMsg;
}

[Message(0x5002, 0x1008, Family.Velora)]
public sealed partial class LMSC_LobbyChatRes : LobbyChatBody;

[Message(0x5002, 0x1008, Family.Quarmel)]
public sealed partial class LMSC_LOBBY_CHAT_RES : LobbyChatBody;

[Layout]
public partial class MS_AccountInfo
{
    /// <summary>Grows with every change of money, so that an older update can't undo a newer one.</summary>
    public int nAccountSeqNo;
    /// <summary>
    /// Example: with 500 here and 200 in n64TotalPlayMoney, the player has 700 in all.
    /// </summary>
    public long n64TotalAccount;
    public ushort wTicketCount;

    /// <summary>Chips at tables, which the total above leaves out.</summary>
    public long n64TotalPlayMoney;
    public long n64RakeBack;
    public byte bUserLevel;
    public long n64VL;
}

[Layout]
public sealed partial class MS_AccountInfo2 : MS_AccountInfo
{
    public long n64Diamond;
}

[Layout]
public partial class MS_DBLoginInfo : MS_AccountInfo
{
    /// <summary>Shown again to the other lobby and to the game servers.</summary>
    [Utf8(MD_MAX_LOGIN_TOKEN, Keep = 32), Secret] public string szLoginToken;
    public int nUserNo;
    [Utf8(MD_MAX_NICKNAME)] public string osNickName;
    public byte bSiteKey, bPlatform, bMale;
    [Utf8(MD_MAX_MAIL_ADDRESS)] public string szEmail;
    public byte bEmailAuthorized;
    [Utf8(3)] public string szCountry;
    public byte bUserType, havePremiumTicket;
}

[Layout]
public sealed partial class MS_DBLoginInfo2 : MS_DBLoginInfo
{
    /// <summary>
    /// Has the same fields as MS_DBLOGININFO2, which LMSC_LOGIN_RES2 carries. The names differ only
    /// in case, but neither type derives from the other, so one can't be cast to the other.
    /// </summary>
    [Length(5)] public sbyte[] szAvata;
}

[Layout]
public sealed partial class MS_DBLOGININFO2 : MS_DBLoginInfo
{
    [Length(5)] public sbyte[] szAvata;
}

[Layout]
public partial class MS_DBLoginInfo3 : MS_DBLoginInfo
{
    /// <summary>
    /// Declared again because this type derives from MS_DBLoginInfo and not from MS_DBLoginInfo2.
    /// </summary>
    [Length(5)] public sbyte[] szAvata;
    public byte bChatBlock;
    public int nAgent;
}

[Layout]
public sealed partial class MS_DBLoginInfo4 : MS_DBLoginInfo3
{
    /// <summary>
    /// Not inherited from MS_AccountInfo2, which declares a field of the same name. Code that shows
    /// the diamonds has to look at both types.
    /// </summary>
    public long n64Diamond;
}
