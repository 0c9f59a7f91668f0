/*
 * Defines the messages with which a player joins and leaves a table. JoinRequest holds the common
 * start, and the requests of each family and of tournaments add their own fields to it.
 * MPCS_CreateRoomReq goes one step further and derives from MPCS_R_ConnectReq, so a field added to
 * that class also changes the request that creates a room. The answers to a join have one class
 * per family under the same numbers. Two further requests stop and resume watching without closing
 * anything.
 */
using static Skivo.Protocol.Lobby.VLDefineMC;

namespace Skivo.Protocol.GameCommon;

/// <summary>What every request to join a table begins with.</summary>
[Layout]
public abstract partial class JoinRequest : ZN_PK_HEADER
{
    /// <summary>The game kind.</summary>
    public ushort wClientType;
    public ushort wVersionHigh, wVersionLow;
    public byte bPlatform, bLanguage;
}

[Message(0x0011, 0x0001, Family.Velora, ServerOnly = true)]
public partial class MPCS_R_ConnectReq : JoinRequest
{
    public ushort wTableNo;
    [Text(MD_MAX_TABLE_PW), Secret] public string szTablePW;
    [Text(MD_MAX_USER_ID)] public string szUserID;
    [Text(MD_MAX_LOGIN_TOKEN), Secret] public string szLoginToken;
    public byte bAutoSitdownType;

    /// <summary>-1 lets the server choose.</summary>
    public sbyte cSeat;
}

/// <summary>Joins a private table that does not exist yet.</summary>
[Message(0x0011, 0x0005, Family.Velora, ServerOnly = true)]
public sealed partial class MPCS_CreateRoomReq : MPCS_R_ConnectReq
{
    /// <summary>
    /// Seat, password and login token are inherited from the ordinary join, so this one request
    /// carries what is needed both to create the table and to sit at it.
    /// </summary>
    public int nMCUserNo;
    public ushort wTableOptionNo;
    public byte bOptionType, bMaxSeat;
}

[Message(0x0011, 0x0001, Family.Quarmel, ServerOnly = true)]
public sealed partial class MPCS_R_CONNECTREQ : JoinRequest
{
    /// <summary>The server's own number, without what the client adds to tell its tables from Velora's.</summary>
    public ushort wTableNo;
    public byte bConnectType, bEvent;
    /// <summary>
    /// Names the player by number, where MPCS_R_ConnectReq has the text szUserID.
    /// </summary>
    public int nUserNo;
    [Text(MD_MAX_LOGIN_TOKEN), Secret] public string szLoginToken;
    public byte bAutoSitdownType;
    public sbyte cSeat;
    public ushort wBlindOptionNo;
    public byte bSiteKey;
}

[Message(0x0021, 0x0001, Family.Velora)]
public sealed partial class MPCS_T_ConnectReq : JoinRequest
{
    /// <summary>
    /// Derives from JoinRequest directly, so it has neither the table password nor the cSeat of
    /// MPCS_R_ConnectReq.
    /// </summary>
    public int nTournamentNo;
    public ushort wTableNo;
    [Text(MD_MAX_USER_ID)] public string szUserID;
    [Text(MD_MAX_LOGIN_TOKEN), Secret] public string szLoginToken;
    public int nMCUserNo;
    public byte bTakeMySeat;
}

[Message(0x0001, 0x0002, Family.Velora)]
public sealed partial class MPSC_ConnectRes : ZN_PK_HEADER
{
    public int nUserNo;
}

[Message(0x0001, 0x0002, Family.Quarmel)]
public sealed partial class MPSC_CONNECT_RES : ZN_PK_HEADER
{
    public int nUserNo;
    /// <summary>
    /// The levels and points exist only in this family's answer; MPSC_ConnectRes stops after the
    /// user number.
    /// </summary>
    public byte bLevel;
    public long n64LevelPoint;
    public byte bGLevel;
    public long n64GLevelPoint;
}

[Layout]
public abstract partial class CreateRoomAnswer : ZN_PK_HEADER
{
    public Code bErrorCode;

    public enum Code : byte
    {
        /// <summary>
        /// Being 0, this is also what an answer holds before its code is set.
        /// </summary>
        ER_NO = 0,
        ER_NO_NEUTRALTABLE = 1,
        ER_NO_OPTION = 2,
        ER_CANT_ADDLIST = 3,
    }
}

[Message(0x0011, 0x0006, Family.Both)]
public sealed partial class MPSC_CreateRoomRes : CreateRoomAnswer;

[Message(0x0011, 0x0006, Family.None)]
public sealed partial class MPSC_CREATEROOM_RES : CreateRoomAnswer;

/// <summary>The player leaves the table.</summary>
[Message(0x0001, 0x0003, Family.Both)]
public sealed partial class MPBT_ConnectClose : ZN_PK_HEADER;

[Message(0x0001, 0x0003, Family.None)]
public sealed partial class MPBT_CONNECT_CLOSE : ZN_PK_HEADER;

/// <summary>The server is closing the table's connection.</summary>
[Message(0x0001, 0x0004, Family.Both)]
public sealed partial class MPSC_CloseInfo : ZN_PK_HEADER
{
    public sbyte cSeat;
}

[Message(0x0001, 0x0005, Family.Quarmel)]
public sealed partial class MPSC_CONNECT_CLOSE_RES : ZN_PK_HEADER
{
    public sbyte cSeat;
    /// <summary>
    /// MPSC_CloseInfo has only the seat; here the player's total comes with it.
    /// </summary>
    public long n64TotalAccount;
}

[Message(0x0003, 0x0070, Family.Velora, ServerOnly = true)]
public sealed partial class MPCS_DisconnectReq : ZN_PK_HEADER;

/// <summary>Nobody looks at the table until MPCS_DO_WATCH_REQ.</summary>
[Message(0x0003, 0x0073, Family.Both, ServerOnly = true)]
public sealed partial class MPCS_DO_NOT_WATCH_REQ : ZN_PK_HEADER;

[Message(0x0003, 0x0074, Family.Both, ServerOnly = true)]
public sealed partial class MPCS_DO_WATCH_REQ : ZN_PK_HEADER;
