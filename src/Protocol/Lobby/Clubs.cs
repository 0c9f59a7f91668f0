/*
 * Describes the lobby's club messages: creating, finding and joining a club, listing clubs, tables
 * and images, entering a table, and reading or collecting club money. All of them use group
 * 0x5005, and each request is followed by its reply under the next number, except the rejection
 * notice, which has none here. Most replies start with an error code whose enum is nested in the
 * reply, so a code has a meaning only together with its message. List replies carry a count, a
 * Piece value and as many records as the count says.
 */
using static Skivo.Protocol.Lobby.VLDefineMC;

namespace Skivo.Protocol.Lobby;

[Message(0x5005, 0x6024, Family.Velora)]
public sealed partial class LMCS_CreateClubReq : ZN_PK_HEADER
{
    [Utf8(MD_MAX_CLUB_NAME)] public string osClubName;
    /// <summary>
    /// Declared as Text, while the replies declare the image address as Utf8 with the same limit.
    /// Use each field's own attribute and don't copy one to the other.
    /// </summary>
    [Text(MD_MAX_BASE_URL)] public string szClubImageURL;
    [Utf8(MD_MAX_CLUB_NOTICE)] public string osNotice;
}

[Message(0x5005, 0x6025, Family.Velora)]
public sealed partial class LMSC_CreateClubRes : ZN_PK_HEADER
{
    public eCode bErrorCode;

    /// <summary>
    /// Based on byte, so the code takes one byte on its own and further values must stay within
    /// 255.
    /// </summary>
    public enum eCode : byte
    {
        ER_NO = 0,
        /// <summary>
        /// 11 means a taken name here but a missing club in the search and join replies, so never
        /// compare codes across messages.
        /// </summary>
        ER_CLUB_NAME_EXISTS = 11,
        ER_ONLY_ONE_CREATE = 12,
        ER_DB = 99,
    }
}

[Message(0x5005, 0x6026, Family.Velora)]
public sealed partial class LMCS_SearchClubReq : ZN_PK_HEADER
{
    /// <summary>
    /// Limited by the same constant as a club's name, so a full name fits as the search word.
    /// </summary>
    [Utf8(MD_MAX_CLUB_NAME)] public string osSearchWord;
}

[Message(0x5005, 0x6027, Family.Velora)]
public sealed partial class LMSC_SearchClubRes : ZN_PK_HEADER
{
    public eCode bErrorCode;
    /// <summary>
    /// The number that join, table list and account requests take to name the club.
    /// </summary>
    public int nClubID;
    [Utf8(MD_MAX_CLUB_NAME)] public string osClubName;
    [Utf8(MD_MAX_BASE_URL)] public string szClubImageUrl;
    [Utf8(MD_MAX_NICKNAME)] public string osFounderNickName;
    [Utf8(11)] public string szCreationDate;
    public int nClubMemberCount;
    [Utf8(MD_MAX_CLUB_NOTICE)] public string osNotice;

    public enum eCode : byte
    {
        ER_NO = 0,
        ER_CLUB_NOT_EXIST = 11,
        ER_DB = 99,
    }
}

[Message(0x5005, 0x6028, Family.Velora)]
public sealed partial class LMCS_JoinClubReq : ZN_PK_HEADER
{
    /// <summary>1 applies, 2 takes the application back or quits the club.</summary>
    public byte bJoin;
    /// <summary>
    /// The club that bJoin acts on; both applying and quitting need it.
    /// </summary>
    public int nClubID;
}

[Message(0x5005, 0x6029, Family.Velora)]
public sealed partial class LMSC_JoinClubRes : ZN_PK_HEADER
{
    public eCode bErrorCode;

    public enum eCode : byte
    {
        ER_NO = 0,
        ER_CLUB_NOT_EXISTS = 11,

        /// <summary>Despite its name: already a member.</summary>
        ER_MEMBER_NOT_EXISTS_1 = 12,
        /// <summary>
        /// The names of 12 and 13 differ only in their ending, yet 12 is for someone who already
        /// belongs to the club. Choose messages by value, not by name.
        /// </summary>
        ER_MEMBER_NOT_EXISTS_2 = 13,
        ER_DB = 99,
    }
}

[Message(0x5005, 0x6030, Family.Velora)]
public sealed partial class LMCS_JoinedClubListReq : ZN_PK_HEADER;

[Message(0x5005, 0x6031, Family.Velora)]
public sealed partial class LMSC_JoinedClubListRes : ZN_PK_HEADER
{
    /// <summary>
    /// A byte, so one message can announce at most 255 clubs; the table and image lists count with
    /// a ushort.
    /// </summary>
    public byte bJoinedClubCnt;
    public Piece bSendAll;
    /// <summary>
    /// Its length comes from bJoinedClubCnt, so the two must agree when the message is built. A
    /// count of 0 means no records.
    /// </summary>
    [Count(nameof(bJoinedClubCnt))] public MS_ClubInfo[] arrMS_ClubInfo;
}

[Message(0x5005, 0x6032, Family.Velora)]
public sealed partial class LMCS_ClubTableListReq : ZN_PK_HEADER
{
    public int nClubID;
}

[Message(0x5005, 0x6033, Family.Velora)]
public sealed partial class LMSC_ClubTableListRes : ZN_PK_HEADER
{
    /// <summary>
    /// Repeats the club asked for, so a late reply can be matched to the right club.
    /// </summary>
    public int nClubID;
    public ushort wTableCount;
    public Piece bSendAll;
    [Count(nameof(wTableCount))] public MS_ClubTableInfo[] arrMS_CLUB_TABLE_INFO;
}

[Message(0x5005, 0x6034, Family.Velora)]
public sealed partial class LMCS_EnterClubTableReq : ZN_PK_HEADER
{
    /// <summary>
    /// The club's own long number for the table, as listed in MS_ClubTableInfo. The reply turns it
    /// into a server number and a ushort table number.
    /// </summary>
    public long n64ClubTableNo;
}

[Message(0x5005, 0x6035, Family.Velora)]
public sealed partial class LMSC_EnterClubTableRes : ZN_PK_HEADER
{
    public eCode bErrorCode;
    /// <summary>
    /// Together with wTableNo this locates the table: a table number alone doesn't say which server
    /// it is on.
    /// </summary>
    public byte bGSNo;
    public ushort wTableNo;
    public byte bSINo;

    public enum eCode : byte
    {
        /// <summary>
        /// Runs from 0 to 6 with no database code, unlike the other error enums here, which use 99
        /// for that.
        /// </summary>
        ER_NO = 0,
        ER_NO_NEUTRALTABLE = 1,
        ER_NO_OPTION = 2,
        ER_CANT_ADDLIST = 3,
        ER_SERVER_CLOSE = 4,
        ER_NO_GAMESERVER = 5,
        ER_NO_CLUB_TABLE_NO = 6,
    }
}

[Message(0x5005, 0x6036, Family.Velora)]
public sealed partial class LMCS_ClubImageListReq : ZN_PK_HEADER;

[Message(0x5005, 0x6037, Family.Velora)]
public sealed partial class LMSC_ClubImageListRes : ZN_PK_HEADER
{
    public ushort wCount;
    public Piece bSendAll;
    [Count(nameof(wCount))] public MS_ClubImageInfo[] arrMS_ClubImageInfo;
}

/// <summary>The player has seen that his application was rejected.</summary>
[Message(0x5005, 0x6038, Family.Velora, ServerOnly = true)]
public sealed partial class LMCS_ClubRejectConfirm : ZN_PK_HEADER
{
    /// <summary>
    /// Names the club whose rejection was seen, since a player can have applications at several
    /// clubs.
    /// </summary>
    public int nClubID;
}

[Message(0x5005, 0x6039, Family.Velora)]
public sealed partial class LMCS_ClubAccountInfoReq : ZN_PK_HEADER
{
    public int nClubID;
}

[Message(0x5005, 0x6040, Family.Velora)]
public sealed partial class LMSC_ClubAccountInfoRes : ZN_PK_HEADER
{
    public Code bErrorCode;
    public int nClubID;

    /// <summary>The player's own money in the club.</summary>
    public long n64ClubTotalAccount;
    /// <summary>
    /// Money in play and rake back are reported beside the total as separate amounts.
    /// </summary>
    public long n64ClubInplayMoney, n64ClubRakeBackMoney;

    public enum Code : byte
    {
        ER_NO = 0,
        ER_NOT_EXIST = 11,
        ER_DB_ERROR = 99,
    }
}

[Message(0x5005, 0x6041, Family.Velora)]
public sealed partial class LMCS_ClubRakeBackReq : ZN_PK_HEADER
{
    public int nClubID;
}

[Message(0x5005, 0x6042, Family.Velora)]
public sealed partial class LMSC_ClubRakeBackRes : ZN_PK_HEADER
{
    /// <summary>
    /// Has the same names and values as the Code of the account reply but is a distinct type, so
    /// sharing a handler takes a cast.
    /// </summary>
    public Code bErrorCode;

    /// <summary>The player's money in the club, with what was collected.</summary>
    public long n64ClubAccount;

    public enum Code : byte
    {
        ER_NO = 0,
        ER_NOT_EXIST = 11,
        ER_DB_ERROR = 99,
    }
}

[Layout]
public sealed partial class MS_ClubInfo
{
    public int nID;
    [Utf8(MD_MAX_CLUB_NAME)] public string osClubName;
    [Utf8(MD_MAX_BASE_URL)] public string szImageUrl;
    [Utf8(MD_MAX_CLUB_NOTICE)] public string osClubNotice;

    /// <summary>1 member, 2 application pending, 3 application rejected.</summary>
    public byte bMemberStatus;

    /// <summary>1 founder, 2 manager, 3 agent, 4 none of them.</summary>
    public byte bMemberGrade;
    public int nMemberCount, nTableCount;
    /// <summary>
    /// A long like the other money amounts, unlike the int counts before it.
    /// </summary>
    public long n64Account;

    /// <summary>2: the club is inactive and can't be entered.</summary>
    public byte bClubStatus;
}

[Layout]
public sealed partial class MS_ClubTableInfo
{
    public int nClubID;
    /// <summary>
    /// Send this number, not nClubID, to enter the table.
    /// </summary>
    public long n64ClubTableNo;
    [Utf8(MD_MAX_CLUB_TABLE_NAME)] public string szTableName;
    public byte bSINo, bOptionType, bMaxSeat;
    public ushort wWaitTime;
    /// <summary>
    /// Blinds and ante are longs, while the buy-in limits after them are ushorts and can't exceed
    /// 65,535.
    /// </summary>
    public long n64SmallBlind, n64BigBlind, n64Ante;
    public ushort wBuyInLimitMin, wBuyInLimitMax;
    public uint dwRake, dwMaxRake;
    public byte bAllinInsurance, bRunItTwice, bPlayingCount;

    /// <summary>Empty for an open table.</summary>
    [Utf8(MD_MAX_TABLE_PW), Secret] public string szTablePW;
    public uint tCreateTable;
}

[Layout]
public sealed partial class MS_ClubImageInfo
{
    /// <summary>
    /// Identifies the image within the list; the create request takes the address and not this
    /// number.
    /// </summary>
    public int nImageIdx;
    [Utf8(MD_MAX_BASE_URL)] public string szImageUrl;
}

[Layout]
public sealed partial class MS_ClubTableInfoSV
{
    public bool bCreated;
    /// <summary>
    /// Has the same type as the table number in LMSC_EnterClubTableRes, as bGSNo has, so both can
    /// be copied there unconverted.
    /// </summary>
    public ushort wTableNo;
    public int nUserNo;
    public byte bGSNo;
}
