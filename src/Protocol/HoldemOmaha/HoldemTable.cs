/*
 * Describes how a Hold'em table presents itself: its options, the snapshot of a hand in progress,
 * the winners' places, antes, the wait for the big blind and the tournament terms. Two families
 * use the same numbers with different layouts, so the family has to be known before a message can
 * be read. Within one family, message 0x0140 has two layouts as well, and there the length
 * decides. TableOptionBody, WaitForBBBody and TournamentOptionBody are shared with Omaha. Ring
 * tables use groups starting with 0x1 and 0x2 here, tournament tables 0x3065.
 */
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Protocol.HoldemOmaha;

// Hold'em and quick Hold'em speak the same messages under two groups; new objects carry the first.

[Layout]
public abstract partial class TableOptionBody : ZN_PK_HEADER
{
    /// <summary>
    /// bGameType takes one of the MD_GAME_TYPE_ values, a plain number and not bits like
    /// bOptionType.
    /// </summary>
    public byte bMaxPlayer, bGameType;

    /// <summary>MD_GAME_TYPE2_ bits.</summary>
    public byte bOptionType;
    public long n64SBlind, n64BBlind;

    /// <summary>The seconds for an action, and for the lock after it.</summary>
    public byte bSelectTime, bLockTime;
}

[Message(0x1001, 0x0101, Family.Velora), Message(0x1002, 0x0101, Family.Velora)]
public sealed partial class MPSC_HO_TableOption : TableOptionBody;

[Message(0x1001, 0x0101, Family.Quarmel), Message(0x1002, 0x0101, Family.Quarmel)]
public sealed partial class MPSC_HO_TABLE_OPTION : ZN_PK_HEADER
{
    public byte bMaxPlayer, bGameType, bOptionType;
    public long n64SBlind, n64BBlind;
    /// <summary>
    /// Sits between the blinds and the times, so this message can't derive from TableOptionBody,
    /// where those fields follow each other directly.
    /// </summary>
    public ushort wForPlayRecommandLimit;
    public byte bSelectTime, bLockTime;
    public ushort wForPlayMaxLimit, wForPlayMinLimit;
}

[Message(0x1001, 0x0102, Family.Both), Message(0x1002, 0x0102, Family.Both)]
public sealed partial class MPBT_HO_CheckOptionInfo : CheckOptionBody;

[Message(0x1001, 0x0102, Family.None)]
public sealed partial class MPBT_HO_CHECKOPTION_INFO : CheckOptionBody;

[Message(0x1001, 0x0140, Family.Velora), Message(0x1002, 0x0140, Family.Velora)]
public sealed partial class MPSC_HO_TableInfo : SnapshotBody
{
    /// <summary>
    /// Nine seats of state, cards and bets run in parallel by seat index, while n64CurPot is
    /// indexed by pot.
    /// </summary>
    [Length(MD_HO_MAX_SEAT)] public MS_SeatData2[] rSeatData;
    [Length(MD_HO_MAX_SEAT)] public ZGS_HO_PCARD[] rPCard;
    public ZGS_HO_BCARD rBCard;
    /// <summary>
    /// Sized by the pot limit and not by the seats; both happen to be 9 in Hold'em.
    /// </summary>
    [Length(VLDefineHO.HO_MAX_POT)] public long[] n64CurPot;
    [Length(MD_HO_MAX_SEAT)] public long[] n64PBet;
}

/// <summary>The snapshot with a second board; only its length tells it from the one above.</summary>
[Message(0x1001, 0x0140, Family.Velora, Length = 878), Message(0x1002, 0x0140, Family.Velora, Length = 878)]
public sealed partial class MPSC_HO_TableInfo5 : SnapshotBody
{
    /// <summary>
    /// This byte and the second board are what the class adds to MPSC_HO_TableInfo. They make up
    /// the difference in length, so a field added or resized in either class must keep the lengths
    /// distinct and this one equal to its Length of 878.
    /// </summary>
    public byte bRunInTwiceState;
    [Length(MD_HO_MAX_SEAT)] public MS_SeatData2[] rSeatData;
    [Length(MD_HO_MAX_SEAT)] public ZGS_HO_PCARD[] rPCard;
    /// <summary>
    /// Two boards of up to five cards each, for a board that is run twice.
    /// </summary>
    [Length(VLDefineHO.HO_MAX_BCARD_INDEX)] public ZGS_HO_BCARD[] rBCard;
    [Length(VLDefineHO.HO_MAX_POT)] public long[] n64CurPot;
    [Length(MD_HO_MAX_SEAT)] public long[] n64PBet;
}

[Layout]
public sealed partial class MPSC_HO_TABLEINFO : SnapshotBody
{
    /// <summary>
    /// Holds MS_SeatData records where the snapshots above hold MS_SeatData2; the other arrays
    /// match those of MPSC_HO_TableInfo.
    /// </summary>
    [Length(MD_HO_MAX_SEAT)] public MS_SeatData[] rSeatData;
    [Length(MD_HO_MAX_SEAT)] public ZGS_HO_PCARD[] rPCard;
    public ZGS_HO_BCARD rBCard;
    [Length(VLDefineHO.HO_MAX_POT)] public long[] n64CurPot;
    [Length(MD_HO_MAX_SEAT)] public long[] n64PBet;
}

[Message(0x1001, 0x0140, Family.Quarmel), Message(0x1002, 0x0140, Family.Quarmel)]
public sealed partial class MPSC_HO_TABLE_INFO : ZN_PK_HEADER, ISnapshot
{
    /// <summary>
    /// Declares its leading fields itself instead of taking them from SnapshotBody. ISnapshot is
    /// what lets code handle it alongside the other snapshots.
    /// </summary>
    public uint dwTableNo, dwStageNo;
    public byte bBlindStep;
    public sbyte cSeat;
    public long n64DBAccount;
    public byte bTime;
    public uint dwTableState;
    public sbyte cDealerSeat, cCurrentSeat;
    public byte bCurrentSeatLock, bWaitList;
    /// <summary>
    /// This family's own seat record; the cards, board, pots and bets after it have the same types
    /// as in MPSC_HO_TableInfo.
    /// </summary>
    [Length(MD_HO_MAX_SEAT)] public MS_SeatDataQM[] rSeatData;
    [Length(MD_HO_MAX_SEAT)] public ZGS_HO_PCARD[] rPCard;
    public ZGS_HO_BCARD rBCard;
    [Length(VLDefineHO.HO_MAX_POT)] public long[] n64CurPot;
    [Length(MD_HO_MAX_SEAT)] public long[] n64PBet;
    public long n64BetMoneyForKoreaVer;
}

[Layout]
public abstract partial class HoldemWinnersBody : ZN_PK_HEADER
{
    [Length(MD_HO_MAX_SEAT)] public ZGS_HO_WINNERPOS[] rWinnerPos;
}

[Message(0x1001, 0x0141, Family.Both), Message(0x1002, 0x0141, Family.Both)]
public sealed partial class MPSC_HO_WinnerposInfo : HoldemWinnersBody;

[Message(0x1001, 0x0141, Family.None)]
public sealed partial class MPSC_HO_WINNERPOS_INFO : HoldemWinnersBody;

[Message(0x2001, 0x0103, Family.Both)]
public sealed partial class MPCS_HO_ClientOptoinInfo : ClientOptionBody
{
    /// <summary>
    /// Extends the shared options for group 0x2001 only; the class for group 0x2002 adds nothing to
    /// ClientOptionBody.
    /// </summary>
    public ushort wDefaultBuyinBB;
}

[Message(0x2002, 0x0103, Family.Quarmel)]
public sealed partial class MPCS_HO_CLIENTOPTION_INFO : ClientOptionBody;

[Message(0x2001, 0x0105, Family.Both)]
public sealed partial class MPSC_HO_AnteInfo_R : AnteBody
{
    protected override int Seats => MD_HO_MAX_SEAT;
}

[Layout]
public abstract partial class WaitForBBBody : ZN_PK_HEADER
{
    public byte bShow, bCheck;
}

[Message(0x2001, 0x0115, Family.Both)]
public sealed partial class MPSC_HO_WaitForBB : WaitForBBBody;

[Message(0x2002, 0x0115, Family.Quarmel)]
public sealed partial class MPSC_HO_WAITFORBB : WaitForBBBody;

[Layout]
public abstract partial class TournamentOptionBody : ZN_PK_HEADER
{
    /// <summary>MD_CTS_ bits.</summary>
    public byte bCurrentState;

    /// <summary>The seconds until the start, or since it.</summary>
    public uint dwRemainOrPassedTime;
    public byte bMaxLevel;
    /// <summary>
    /// The two money amounts are longs marked Thousands, while the chip amounts are plain uints.
    /// Keep the marker with the money when moving fields.
    /// </summary>
    [Thousands] public long lRequireRebuyMoney;
    public uint lRebuyChips;
    [Thousands] public long lRequireAddonMoney;
    public uint lAddonChips;
}

[Message(0x3065, 0x0201, Family.Velora)]
public sealed partial class MPSC_HO_TournamentOption : TournamentOptionBody;

[Message(0x3065, 0x0202, Family.Velora)]
public sealed partial class MPSC_HO_AnteInfo : AnteBody
{
    /// <summary>
    /// Same body and seat count as MPSC_HO_AnteInfo_R, but for tournaments. The low byte of group
    /// 0x3065 is 101, the value of MD_CLIENTTYPE_THO.
    /// </summary>
    protected override int Seats => MD_HO_MAX_SEAT;
}

[Layout]
public sealed partial class ZGS_HO_BCARD : CardsRecord
{
    /// <summary>
    /// Room for a full board of five, which also covers a flop or turn with fewer cards.
    /// </summary>
    protected override int Room => VLDefineHO.HO_MAX_BCARD;
}

[Layout]
public sealed partial class ZGS_HO_WINNERPOS : WinnerposRecord;
