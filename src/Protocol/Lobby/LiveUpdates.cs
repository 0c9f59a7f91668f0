/*
 * Carries the changes to the lobby's view of game servers and tables, so that a list already
 * loaded can be kept up to date one entry at a time. The Message attribute gives group, id and
 * family; Velora and Quarmel share each group and id here, so the family decides which type
 * applies. Where both families send the same fields, an abstract body declares them and two empty
 * sealed types bind it to the ids. Server number and table number lead from an update to its
 * entry.
 */
using static Skivo.Protocol.Lobby.VLDefineMC;

namespace Skivo.Protocol.Lobby;

[Message(0x5002, 0x3001, Family.Velora)]
public sealed partial class LMSC_AddGs : ZN_PK_HEADER
{
    public MS_GSInfo gs_info;
}

[Message(0x5002, 0x3001, Family.Quarmel)]
public sealed partial class LMSC_ADD_GS : ZN_PK_HEADER
{
    public MS_GSInfo gs_info;
}

[Message(0x5002, 0x3002, Family.Velora)]
public sealed partial class LMSC_DelGs : ZN_PK_HEADER
{
    /// <summary>
    /// The number alone is enough to drop the entry; the add message brings a whole MS_GSInfo
    /// record instead.
    /// </summary>
    public byte bGSNo;
}

[Message(0x5002, 0x3002, Family.Quarmel)]
public sealed partial class LMSC_DEL_GS : ZN_PK_HEADER
{
    public byte bGSNo;
}

[Layout]
public abstract partial class AddTableBody : ZN_PK_HEADER
{
    public MS_TableInfo_H table_info_h;
    /// <summary>
    /// No table number stands beside the record here, unlike in the middle and summary bodies.
    /// </summary>
    public byte bGSNo;
}

[Message(0x5002, 0x3003, Family.Velora)]
public sealed partial class LMSC_AddTable : AddTableBody;

[Message(0x5002, 0x3003, Family.Quarmel)]
public sealed partial class LMSC_ADD_TABLE : AddTableBody;

[Layout]
public abstract partial class MiddleTableInfoBody : ZN_PK_HEADER
{
    public MS_TableInfo_M table_info_m;
    public byte bGSNo;
    public ushort wTableNo;
}

[Message(0x5002, 0x3004, Family.Velora)]
public sealed partial class LMSC_MiddleTableInfo : MiddleTableInfoBody;

[Message(0x5002, 0x3004, Family.Quarmel)]
public sealed partial class LMSC_MIDDLE_TABLEINFO : MiddleTableInfoBody;

[Layout]
public abstract partial class SummaryInfoBody : ZN_PK_HEADER
{
    public MS_TableInfo_T table_info_t;
    public byte bGSNo;
    public ushort wTableNo;
}

[Message(0x5002, 0x3005, Family.Velora)]
public sealed partial class LMSC_SummaryInfo : SummaryInfoBody;

[Message(0x5002, 0x3005, Family.Quarmel)]
public sealed partial class LMSC_SUMMARY_INFO : SummaryInfoBody;

[Layout]
public abstract partial class DelTableBody : ZN_PK_HEADER
{
    public byte bGSNo;
    public ushort wTableNo;
}

[Message(0x5002, 0x3006, Family.Velora)]
public sealed partial class LMSC_DelTable : DelTableBody;

[Message(0x5002, 0x3006, Family.Quarmel)]
public sealed partial class LMSC_DEL_TABLE : DelTableBody;

[Layout]
public abstract partial class SeatDownInfoBody : ZN_PK_HEADER
{
    public MS_Seat_UserInfo seat_user_info;
    public byte bGSNo;
    public ushort wTableNo;
}

[Message(0x5002, 0x3007, Family.Velora)]
public sealed partial class LMSC_SeatDownInfo : SeatDownInfoBody;

[Message(0x5002, 0x3007, Family.Quarmel)]
public sealed partial class LMSC_SEATDOWN_INFO : SeatDownInfoBody;

[Layout]
public abstract partial class ChipChangeInfoBody : ZN_PK_HEADER
{
    public byte bGSNo;
    public ushort wTableNo;
    /// <summary>
    /// Number of entries in userInfo. Being a byte, it limits one message to 255 changed players.
    /// </summary>
    public byte bChangedCnt;
    [Count(nameof(bChangedCnt))] public MS_Chips_UserInfo[] userInfo;
}

[Message(0x5002, 0x3008, Family.Velora)]
public sealed partial class LMSC_ChipChangeInfo : ChipChangeInfoBody;

[Message(0x5002, 0x3008, Family.Quarmel)]
public sealed partial class LMSC_CHIPCHANGE_INFO : ChipChangeInfoBody;

/// <summary>A player has left his seat, or the waiting list of the table.</summary>
[Layout]
public abstract partial class UserLeftBody : ZN_PK_HEADER
{
    /// <summary>
    /// The fields don't tell which of the two was left; only the type does: 0x3009 stands for the
    /// seat, 0x300b for the waiting list. A handler written for this base class has to check the
    /// derived type.
    /// </summary>
    public byte bGSNo;
    public ushort wTableNo;
    public int nUserNo;
}

[Message(0x5002, 0x3009, Family.Velora)]
public sealed partial class LMSC_StandUpInfo : UserLeftBody;

[Message(0x5002, 0x3009, Family.Quarmel)]
public sealed partial class LMSC_STANDUP_INFO : UserLeftBody;

[Layout]
public abstract partial class AddWaitInfoBody : ZN_PK_HEADER
{
    public MS_Wait_UserInfo wait_user_info;
    public byte bGSNo;
    public ushort wTableNo;
}

[Message(0x5002, 0x300a, Family.Velora)]
public sealed partial class LMSC_AddWaitInfo : AddWaitInfoBody;

[Message(0x5002, 0x300a, Family.Quarmel)]
public sealed partial class LMSC_ADDWAIT_INFO : AddWaitInfoBody;

[Message(0x5002, 0x300b, Family.Velora)]
public sealed partial class LMSC_DelWaitInfo : UserLeftBody;

[Message(0x5002, 0x300b, Family.Quarmel)]
public sealed partial class LMSC_DELWAIT_INFO : UserLeftBody;

/// <summary>Tells the client to join the table now.</summary>
[Message(0x5002, 0x300c, Family.Velora)]
public sealed partial class LMSC_EntranceNotice : ZN_PK_HEADER
{
    /// <summary>
    /// Holds whole server and table records and the password, whereas the Quarmel notice has only
    /// address, port and numbers. The two types share no body, so each needs a handler of its own.
    /// </summary>
    public MS_TableAccessInfo access_info;
}

/// <summary>Tells the client to join the table now.</summary>
[Message(0x5002, 0x300c, Family.Quarmel)]
public sealed partial class LMSC_ENTRANCE_NOTICE : ZN_PK_HEADER
{
    /// <summary>
    /// Always four bytes, so no count field goes with it.
    /// </summary>
    [Length(4)] public byte[] dwServerip;
    public ushort wPort, wTableNo;
    public byte bSINo;
}

[Layout]
public sealed partial class MS_TableAccessInfo
{
    public MS_GSInfo gsInfo;
    public MS_TableInfo_H tableInfo;
    [Utf8(MD_MAX_TABLE_PW), Secret] public string szTablePW;
}
