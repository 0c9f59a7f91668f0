/*
 * Keeps the Quarmel lobby's three lists, of blind options, tables and game servers, and the
 * details of a single table. Each list has a message for its contents, one for changes and one for
 * deletions, which holds only numbers. The lists belong together: a table names its server by
 * bGSNo and its blinds by wTableOptionNo. Details are asked for by table number and then kept
 * current by the sit-down, stand-up and change messages.
 */
using static Skivo.Protocol.Lobby.QMDefineMC;

namespace Skivo.Protocol.Lobby;

[Layout]
public abstract partial class BlindOptionsBody : ZN_PK_HEADER
{
    public ushort wCount;
    /// <summary>
    /// Two flags, to be tested bit by bit. A list in three messages comes as 0x01, 0x00 and 0x10;
    /// one that fits into a single message has both, 0x11.
    /// </summary>
    public Piece bSendAll;
    [Count(nameof(wCount))] public MS_MC_BLIND_INFO[] arrBlindInfo;
}

[Message(0x500c, 0xb100, Family.Quarmel)]
public sealed partial class LMSC_BLINDOPTION_INFO : BlindOptionsBody;

[Message(0x500c, 0xb101, Family.Quarmel)]
public sealed partial class LMSC_BLINDOPTION_CHANGE : BlindOptionsBody;

[Message(0x500c, 0xb102, Family.Quarmel)]
public sealed partial class LMSC_BLINDOPTION_DEL : ZN_PK_HEADER
{
    /// <summary>
    /// Counts the entries of this message, not of the whole deletion, which may be spread over
    /// several.
    /// </summary>
    public ushort wCount;
    public Piece bSendAll;
    [Count(nameof(wCount))] public ushort[] arrOptionNo;
}

[Layout]
public abstract partial class QuarmelTablesBody : ZN_PK_HEADER
{
    public ushort wCount;
    public Piece bSendAll;
    [Count(nameof(wCount))] public MS_MC_TABLE_INFO[] arrTableInfo;
}

[Message(0x500c, 0xb120, Family.Quarmel)]
public sealed partial class LMSC_TABLELIST_INFO : QuarmelTablesBody;

[Message(0x500c, 0xb121, Family.Quarmel)]
public sealed partial class LMSC_TABLELIST_CHANGE : QuarmelTablesBody;

[Message(0x500c, 0xb122, Family.Quarmel)]
public sealed partial class LMSC_TABLELIST_DEL : ZN_PK_HEADER
{
    public ushort wCount;
    public Piece bSendAll;
    [Count(nameof(wCount))] public ushort[] arrTableNo;
}

[Message(0x500c, 0xb123, Family.Quarmel)]
public sealed partial class LMSC_TABLE_ENTERED : ZN_PK_HEADER
{
    public ushort wCount;
    public Piece bSendAll;
    /// <summary>
    /// Brings only the number of players, so the rest of the stored MS_MC_TABLE_INFO has to be left
    /// as it is.
    /// </summary>
    [Count(nameof(wCount))] public MS_MC_TABLE_ENTERED[] arrTableEntered;
}

[Message(0x500c, 0xb130, Family.Quarmel)]
public sealed partial class LMCS_TABLEDETAIL_REQ : ZN_PK_HEADER
{
    /// <summary>
    /// Comes back in the answer under the same name, so that a late answer for a table chosen
    /// earlier can be told from the current one.
    /// </summary>
    public uint dwReqIndex;
    public ushort wTableNo;
}

[Message(0x500c, 0xb131, Family.Quarmel)]
public sealed partial class LMSC_TABLEDETAIL_RES : ZN_PK_HEADER
{
    public uint dwReqIndex;
    /// <summary>
    /// NONE is the good case; with NotFound there is no table to show.
    /// </summary>
    public eResult bResult;
    public ushort wTableNo;
    public byte bCount;
    [Count(nameof(bCount))] public MS_MC_USER_INFO[] arrUserInfo;

    public enum eResult : byte
    {
        NONE = 0,
        NotFound = 1,
    }
}

[Message(0x500c, 0xb132, Family.Quarmel)]
public sealed partial class LMSC_TABLEDETAIL_SITDOWN : ZN_PK_HEADER
{
    public MS_MC_USER_INFO userInfo;
    public ushort wTableNo;
}

[Message(0x500c, 0xb133, Family.Quarmel)]
public sealed partial class LMSC_TABLEDETAIL_STANDUP : ZN_PK_HEADER
{
    /// <summary>
    /// Seat and user number both come, so a handler can make sure that the seat still holds this
    /// player before it empties it.
    /// </summary>
    public ushort wTableNo;
    public sbyte cSeat;
    public int nUserNo;
}

[Message(0x500c, 0xb134, Family.Quarmel)]
public sealed partial class LMSC_TABLEDETAIL_CHANGE : ZN_PK_HEADER
{
    public ushort wTableNo;
    public byte bChangeCnt;
    /// <summary>
    /// Entries hold seat, user number and chips but no nickname, so they can update a known player
    /// but not introduce a new one.
    /// </summary>
    [Count(nameof(bChangeCnt))] public MS_TABLE_DETAIL[] arrUserInfo;
}

[Layout]
public abstract partial class QuarmelServersBody : ZN_PK_HEADER
{
    public ushort wCount;
    public Piece bSendAll;
    [Count(nameof(wCount))] public MS_MC_GS_INFO[] arrGSInfo;
}

[Message(0x500c, 0xb140, Family.Quarmel)]
public sealed partial class LMSC_GSLIST_INFO : QuarmelServersBody;

[Message(0x500c, 0xb141, Family.Quarmel)]
public sealed partial class LMSC_GSLIST_CHANGE : QuarmelServersBody;

[Message(0x500c, 0xb142, Family.Quarmel)]
public sealed partial class LMSC_GSLIST_DEL : ZN_PK_HEADER
{
    public ushort wCount;
    public Piece bSendAll;
    /// <summary>
    /// Bytes, as server numbers are, while the deletions of tables and blind options use ushort.
    /// </summary>
    [Count(nameof(wCount))] public byte[] arrGSNo;
}

[Layout]
public sealed partial class MS_MC_BLIND_INFO
{
    public byte bGameType;
    /// <summary>
    /// The key of the record: tables refer to it as wTableOptionNo.
    /// </summary>
    public ushort wBlindPotionNo;
    public byte bBlindStep;
    public long n64BigBlind;
    public ushort wSuiteBuyinMulti;
    public byte bMaxSeat;
    /// <summary>
    /// Takes up eight bytes in each entry. Without it, every entry after the first in arrBlindInfo
    /// would be read from the wrong place.
    /// </summary>
    public long n64Reserved;
}

[Layout]
public sealed partial class MS_MC_GS_INFO
{
    public byte bGameType, bGSNo;
    [Length(4)] public byte[] dwServerIp;
    public ushort wGSPort;
    public int bServerVersion;
}

[Layout]
public sealed partial class MS_MC_TABLE_INFO
{
    /// <summary>
    /// Leads to the MS_MC_GS_INFO with the address and port, which the table record itself lacks.
    /// </summary>
    public byte bGSNo;
    public ushort wTableNo, wTableOptionNo;
    public byte bEnteredCount;
    public long n64TotalPot;
    public byte bPlrsFlop;
}

[Layout]
public sealed partial class MS_MC_TABLE_ENTERED
{
    public ushort wTableNo;
    public byte bEnteredCount;
}

[Layout]
public abstract partial class QuarmelTableUser
{
    /// <summary>Counted from 1, unlike the seats of Velora tables.</summary>
    public sbyte cSeat;
    [Utf8(MD_MAX_NICKNAME)] public string strNickName;
    public long n64InPlayMoney;
}

[Layout]
public sealed partial class MS_MC_USER_INFO : QuarmelTableUser
{
    public int nUserNo;
}

[Layout]
public sealed partial class MS_MC_USER_INFO_SV : QuarmelTableUser
{
    /// <summary>Too narrow for a user number, which follows in iUserNo.</summary>
    public byte nUserNo;
    /// <summary>
    /// Says which table the user belongs to; MS_MC_USER_INFO has no such field, as its messages
    /// name the table themselves.
    /// </summary>
    public ushort wTableNo;
    public int iUserNo;
}

[Layout]
public sealed partial class MS_TABLE_DETAIL
{
    /// <summary>Counted from 1.</summary>
    public sbyte cSeat;
    public int nUserNo;
    public long n64Chips;
}
