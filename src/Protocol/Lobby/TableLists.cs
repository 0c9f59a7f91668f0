/*
 * Describes the messages that carry stake options, servers, tables and seats, together with the
 * records nested in them. The classes hold no logic: attributes tie a message to a pair of ids and
 * a family, and the fields stand in wire order, so moving, retyping or inserting one changes the
 * format. Where two families share a body, an abstract base holds the fields and two empty sealed
 * classes put it under the same ids. Counters stand before the arrays they size, and the two have
 * to agree. The numbers in a request appear again in its answers.
 */
using static Skivo.Protocol.Lobby.VLDefineMC;

namespace Skivo.Protocol.Lobby;

[Message(0x5002, 0x1011, Family.Velora)]
public sealed partial class LMSC_TableOptionList : ZN_PK_HEADER
{
    /// <summary>
    /// Gives table_option its length; being a byte, it can't count more than 255 options in one
    /// message.
    /// </summary>
    public byte bOptionCount;
    public Piece bSendAll;
    [Count(nameof(bOptionCount))] public MS_TableOption[] table_option;
}

[Message(0x5002, 0x1011, Family.Quarmel)]
public sealed partial class LMSC_TABLEOPTION_LIST : ZN_PK_HEADER
{
    public byte bOptionCount;
    public Piece bSendAll;
    /// <summary>
    /// The elements differ from those of the Velora list after their first five fields, so the two
    /// lists can't share a base as the change messages do.
    /// </summary>
    [Count(nameof(bOptionCount))] public MS_TABLEOPTION[] table_option;
}

[Message(0x5002, 0x1012, Family.Velora)]
public sealed partial class LMSC_TableOptionAdd : ZN_PK_HEADER
{
    public MS_TableOption table_option;
}

/// <summary>Carries the Velora record, unlike the Quarmel list.</summary>
[Message(0x5002, 0x1012, Family.Quarmel)]
public sealed partial class LMSC_TABLEOPTION_ADD : ZN_PK_HEADER
{
    public MS_TableOption table_option;
}

[Layout]
public sealed partial class LMSC_TableOptionAdd_20160829 : ZN_PK_HEADER
{
    /// <summary>
    /// Holds the short record, which ends at bSINo and has neither bRunItTwice nor buy-in limits.
    /// </summary>
    public MS_TableOption_20160829 table_option;
}

[Layout]
public abstract partial class TableOptionChangeBody : ZN_PK_HEADER
{
    /// <summary>
    /// Only the option's number and its use type travel; a receiver that needs the stakes must have
    /// them from an earlier list or add.
    /// </summary>
    public ushort wTableOptionNo;
    /// <summary>
    /// The skipped byte has no field but counts towards the size: 2 + 1 + 1 = 4 bytes after the
    /// header.
    /// </summary>
    [SkipAfter(1)] public byte bUseType;
}

[Message(0x5002, 0x1013, Family.Velora)]
public sealed partial class LMSC_TableOptionChange : TableOptionChangeBody;

[Message(0x5002, 0x1013, Family.Quarmel)]
public sealed partial class LMSC_TABLEOPTION_CHANGE : TableOptionChangeBody;

[Message(0x5002, 0x2001, Family.Velora, ServerOnly = true)]
public sealed partial class LMCS_TableListReq : ZN_PK_HEADER
{
    public byte bSINo;
}

[Layout]
public abstract partial class ServerListBody : ZN_PK_HEADER
{
    public byte bSINo, bGSCount;
    public Piece bSendAll;
    [Count(nameof(bGSCount))] public MS_GSInfo[] gslist;
}

[Message(0x5002, 0x2002, Family.Velora)]
public sealed partial class LMSC_GSList : ServerListBody;

[Message(0x5002, 0x2002, Family.Quarmel)]
public sealed partial class LMSC_GSLIST : ServerListBody;

[Layout]
public abstract partial class TableListBody : ZN_PK_HEADER
{
    public byte bSINo;
    /// <summary>
    /// Two bytes wide, unlike bGSCount, so up to 65535 tables can be counted.
    /// </summary>
    public ushort wTableCount;
    public Piece bSendAll;
    [Count(nameof(wTableCount))] public MS_TableInfo[] tables;
}

[Message(0x5002, 0x2003, Family.Velora)]
public sealed partial class LMSC_TableList : TableListBody;

/// <summary>Comes from the server, whatever its name says.</summary>
[Message(0x5002, 0x2003, Family.Quarmel)]
public sealed partial class LMCS_TABLELIST : TableListBody;

/// <summary>Asks who sits at the table and who waits for it.</summary>
[Message(0x5002, 0x2004, Family.Velora, ServerOnly = true)]
public sealed partial class LMCS_RoomListReq : ZN_PK_HEADER
{
    public byte bGSNo;
    public ushort wTableNo;
}

[Layout]
public abstract partial class RoomListBody : ZN_PK_HEADER
{
    public byte bGSNo;
    public ushort wTableNo;
    /// <summary>
    /// Both counters come before either array. With bSeatCount 6 and bWaitCount 2, six seat records
    /// follow and then two waiting records; swapped counters would read the wrong types.
    /// </summary>
    public byte bSeatCount, bWaitCount;
    public Piece bSendAll;
    [Count(nameof(bSeatCount))] public MS_Seat_UserInfo[] seatInfo;
    [Count(nameof(bWaitCount))] public MS_Wait_UserInfo[] waitInfo;
}

[Message(0x5002, 0x2005, Family.Velora)]
public sealed partial class LMSC_RoomListRes : RoomListBody;

[Message(0x5002, 0x2005, Family.Quarmel)]
public sealed partial class LMSC_ROOMLIST_RES : RoomListBody;

[Layout]
public sealed partial class LMCS_TableTransferReq : ZN_PK_HEADER
{
    public byte bGSNo;
    public ushort wTableNo;
}

/// <summary>The stakes and buy-ins that tables are made from.</summary>
[Layout]
public partial class MS_TableOption_20160829
{
    /// <summary>
    /// MS_TableOption inherits these fields, so a change here also alters the Velora option list
    /// and both add messages.
    /// </summary>
    public ushort wTableOptionNo;

    /// <summary>The small blind; the big one is twice as much.</summary>
    public long n64SeedMoney;

    /// <summary>The fixed buy-in of games that have one.</summary>
    public long n64TableMoney;
    public byte bUseType, bSINo;
}

[Layout]
public partial class MS_TableOption : MS_TableOption_20160829
{
    public byte bRunItTwice;

    /// <summary>Multiples of the seed money.</summary>
    public ushort wBuyInLimitMin, wBuyInLimitMax, wBuyInLimitRecommend;
}

[Layout]
public sealed partial class MSR_TableOption : MS_TableOption
{
    /// <summary>
    /// Stays out of the wire form, so this record has the same bytes as MS_TableOption and the
    /// value must be set in code.
    /// </summary>
    [NotOnWire] public byte bRunItTwice2;
}

[Layout]
public sealed partial class MS_TABLEOPTION
{
    public ushort wTableOptionNo;
    public long n64SeedMoney, n64TableMoney;
    public byte bUseType, bSINo;
    /// <summary>
    /// From here on the record parts from MS_TableOption, which continues with bRunItTwice and the
    /// buy-in limits instead.
    /// </summary>
    public int nServerVersion;
    public ushort wVersionHigh, wVersionLow, wHWordPacket, wLWordPacket;
}

[Layout]
public sealed partial class MS_GSInfo
{
    public byte bSINo, bGSNo;
    /// <summary>
    /// Four single bytes rather than an integer; the length is fixed, so no counter stands before
    /// them.
    /// </summary>
    [Length(4)] public byte[] dwServerIp;
    public ushort wGSPort;
}

/// <summary>What stays the same about a table.</summary>
[Layout]
public sealed partial class MS_TableInfo_H
{
    public ushort wTableNo, wTableOptionNo;
    public byte bReal, bMaxSeat;

    /// <summary>Bits; tables with 0x08 are left out of filtered lists.</summary>
    public byte bOptionType;
}

[Layout]
public sealed partial class MS_TableInfo_M
{
    /// <summary>
    /// These counters size no array here; the players themselves come with RoomListBody.
    /// </summary>
    public byte bSeatCount, bWaitCount;
}

[Layout]
public sealed partial class MS_TableInfo_T
{
    public long n64AvgPot;
    public byte bPlrsFlop, bHandsHour;
}

[Layout]
public sealed partial class MS_TableInfo
{
    public MS_TableInfo_H info_h;
    public MS_TableInfo_M info_m;
    public MS_TableInfo_T info_t;
    /// <summary>
    /// The table's number is in info_h but its server's number is here, and LMCS_RoomListReq needs
    /// both.
    /// </summary>
    public byte bGSNo;
}

[Layout]
public sealed partial class MS_Wait_UserInfo
{
    public int nUserNo;
    [Utf8(MD_MAX_NICKNAME)] public string osNickName;
    [Utf8(3)] public string szCountry;
}

[Layout]
public sealed partial class MS_UserList
{
    /// <summary>
    /// Repeats the fields of RoomListBody in the same order but without bSendAll. The two aren't
    /// linked, so a change to one must be made in the other by hand.
    /// </summary>
    public byte bGSNo;
    public ushort wTableNo;
    public byte bSeatCount, bWaitCount;
    [Count(nameof(bSeatCount))] public MS_Seat_UserInfo[] seatInfo;
    [Count(nameof(bWaitCount))] public MS_Wait_UserInfo[] waitInfo;
}
