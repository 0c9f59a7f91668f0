/*
 * Carries the talk between lobby and player about waiting for a seat and about opening a table. A
 * waiting-list request names several tables and is answered with one code; when a seat comes free,
 * a notice names the table and the player's reply repeats its numbers. Creating a room is a
 * separate request and answer. Velora and Quarmel messages with the same content share an abstract
 * body, so a change to that body alters both.
 */
namespace Skivo.Protocol.Lobby;

[Message(0x5003, 0x4001, Family.Velora, ServerOnly = true)]
public sealed partial class LMCS_WaitListReq : ZN_PK_HEADER
{
    public byte bReqCount;

    /// <summary>1 puts the player on these lists, 0 takes him off them.</summary>
    public byte bAdd;
    /// <summary>
    /// One bAdd covers all the entries, so joining one list and leaving another takes two requests.
    /// </summary>
    [Count(nameof(bReqCount))] public MS_WaitInfo[] arrInfo;
}

[Layout]
public abstract partial class WaitListAnswer : ZN_PK_HEADER
{
    public byte bAdd, bResCount;
    public Code bErrorCode;
    [Count(nameof(bResCount))] public MS_WaitInfo[] waitInfo;

    /// <summary>
    /// One code for the whole answer, not one for each entry of waitInfo.
    /// </summary>
    public enum Code : byte
    {
        ER_NO = 0,
        ER_SYNC = 1,
        ER_MAX_REQ = 2,
        ER_ALREADY_SYNC = 3,
        ER_NO_TABLE = 4,
        ER_NO_GS = 5,
        ER_ALREADY_ADD = 6,
        ER_ALREADY_DEL = 7,
        ER_MAX_TABLECOUNT = 8,
        ER_CRITICAL = 9,
        ER_PARTICIPATED_SEAT = 10,
    }
}

[Message(0x5003, 0x4002, Family.Velora)]
public sealed partial class LMSC_WaitListRes : WaitListAnswer;

[Message(0x5003, 0x4002, Family.Quarmel)]
public sealed partial class LMSC_WAITLIST_RES : WaitListAnswer;

/// <summary>A seat is free for the player.</summary>
[Message(0x5003, 0x4003, Family.Velora)]
public sealed partial class LMSC_WaitListNoticeReq : ZN_PK_HEADER
{
    public MS_WaitInfo wait_info;
}

[Layout]
public abstract partial class WaitListNoticeAnswer : ZN_PK_HEADER
{
    /// <summary>
    /// Both numbers repeat those of the notice's wait_info; the seat is left out.
    /// </summary>
    public byte bGSNo;
    public ushort wTableNo;
    public byte bNoThanks;
}

[Message(0x5003, 0x4004, Family.Velora, ServerOnly = true)]
public sealed partial class LMCS_WaitListNoticeRes : WaitListNoticeAnswer;

[Message(0x5003, 0x4004, Family.Quarmel)]
public sealed partial class LMCS_WAITLIST_NOTICE_RES : WaitListNoticeAnswer;

[Message(0x5004, 0x5001, Family.Velora, ServerOnly = true)]
public sealed partial class LMCS_CreateRoomReq : ZN_PK_HEADER
{
    public MS_CreateRoom create_room;
    public byte bAutoSitdownType;
    public sbyte cSeat;
}

[Message(0x5004, 0x5002, Family.Both)]
public sealed partial class LMSC_CreateRoomRes : ZN_PK_HEADER
{
    /// <summary>
    /// Repeats the settings of the request, with the numbers of the table added below.
    /// </summary>
    public MS_CreateRoom create_room;
    public byte bGSNo;
    public ushort wTableNo;
    public byte bAutoSitdownType;
    public sbyte cSeat;
    public Code bErrorCode;

    /// <summary>
    /// Numbered apart from WaitListAnswer.Code: ER_CRITICAL is 3 here and 9 there, so the codes
    /// can't be cast to each other.
    /// </summary>
    public enum Code : byte
    {
        ER_NO = 0,
        ER_ALREADY_REQ = 1,
        ER_NOMORE_TABLE = 2,
        ER_CRITICAL = 3,
        ER_NO_DC = 4,
    }
}

[Layout]
public sealed partial class MS_WaitInfo
{
    public byte bGSNo;
    public ushort wTableNo;
    /// <summary>
    /// Signed, so it can be below 0; check it before using it as an index.
    /// </summary>
    public sbyte cSeat;
}

[Layout]
public sealed partial class MS_CreateRoom
{
    public byte bSINo;
    public ushort wTableOptionNo;
    public byte bOptionType, bMaxSeat;
    [Text(VLDefineMC.MD_MAX_TABLE_PW), Secret] public string szTablePW;
}
