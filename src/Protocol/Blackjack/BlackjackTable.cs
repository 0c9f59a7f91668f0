/*
 * Declares the messages of a blackjack table: its whole state, and the bets, cards, insurance and
 * commands of a round. Each class lists only its fields; the constructor, reader and writer are
 * generated from them. Declaration order is the order on the wire, so moving, inserting or
 * retyping a field changes the format. Messages about a command share their first fields through
 * CommandBody.
 */
using static Skivo.Protocol.Blackjack.VLDefineMBJ;

namespace Skivo.Protocol.Blackjack;

// A seat has a main hand, 0, and at most one split hand, 1.

[Message(0x100c, 0x0001, Family.Velora)]
public sealed partial class MPSC_MBJ_TableInfo : ZN_PK_HEADER, ISnapshot
{
    public uint dwTableNo;
    public long n64MinBet, n64MaxBet;

    /// <summary>BJ_STATE_ bits.</summary>
    public uint dwTableState;
    public sbyte cCurrentSeat;
    public byte bCurrentSeatLock;
    /// <summary>
    /// Cut to the length of bDealerCard when read, so a loop up to the count stays inside the
    /// array.
    /// </summary>
    [Max(nameof(bDealerCard))] public byte bDealerCardCount;
    [Length(BJ_MAX_CARD_LIST)] public byte[] bDealerCard;
    /// <summary>
    /// Indexed by seat, then hand. The limit is a number here, because naming bPlayerCard would
    /// take its Length, which for an array of three dimensions is the product of them all.
    /// </summary>
    [Length(BJ_MAX_SEAT, BJ_MAX_SPLIT_COUNT), Max(BJ_MAX_CARD_LIST)] public byte[,] bPlayerCardCount;
    [Length(BJ_MAX_SEAT, BJ_MAX_SPLIT_COUNT, BJ_MAX_CARD_LIST)] public byte[,,] bPlayerCard;
    /// <summary>
    /// Two separate fields: the whole of the first array travels before the second begins.
    /// </summary>
    [Length(BJ_MAX_SEAT, BJ_MAX_SPLIT_COUNT)] public long[,] n64BetAmount, n64DoubleBetAmount;
    [Length(BJ_MAX_SEAT)] public long[] n64InsurnaceBetAmount;
    [Length(BJ_MAX_SEAT, BJ_MAX_SPLIT_COUNT)] public uint[,] dwLastCommand;
    [Length(BJ_MAX_SEAT, BJ_MAX_SPLIT_COUNT)] public ME_BJResult[,] bResult;
    [Length(BJ_MAX_SEAT)] public MS_SeatData2[] rSeatData;
}

[Message(0x100c, 0x0002, Family.Velora)]
public sealed partial class MPBT_MBJ_CheckOption_Info : CheckOptionBody;

[Message(0x100c, 0x000b, Family.Velora)]
public sealed partial class MPSC_MBJ_BetReq : ZN_PK_HEADER
{
    public long n64Rebet;

    /// <summary>BJ_BTN_ bits.</summary>
    public uint dwButton;
}

[Message(0x100c, 0x000c, Family.Velora, ServerOnly = true)]
public sealed partial class MPCS_MBJ_BetRes : ZN_PK_HEADER
{
    public long n64BetAmount;
}

[Message(0x100c, 0x000d, Family.Velora)]
public sealed partial class MPSC_MBJ_BetInfo : ZN_PK_HEADER
{
    /// <summary>
    /// The contents take 17 bytes without padding: 1 for the seat and 8 for each amount.
    /// </summary>
    public sbyte cSeatIdx;
    public long n64BetAmount, n64PlayerAccount;
}

/// <summary>Two cards for every seat that plays, and the dealer's open one.</summary>
[Message(0x100c, 0x0015, Family.Velora)]
public sealed partial class MPSC_MBJ_FirstCardInfo : ZN_PK_HEADER
{
    /// <summary>
    /// The arrays have a place for every seat, whether it plays or not, so a seat's index is the
    /// same in all of them.
    /// </summary>
    [Length(BJ_MAX_SEAT)] public byte[] bUsingPlace;
    /// <summary>
    /// A single signed byte here, unlike the arrays of the same name in the table and dealer
    /// messages.
    /// </summary>
    public sbyte bDealerCard;
    [Length(BJ_MAX_SEAT, 2)] public byte[,] bCard;
    [Length(BJ_MAX_SEAT)] public byte[] bCardSum;
}

[Message(0x100c, 0x0016, Family.Velora)]
public sealed partial class MPSC_MBJ_CardInfo : ZN_PK_HEADER
{
    public sbyte cSeatIdx, cSplitIdx;
    public byte bDealMode, bCard, bSum;
}

[Message(0x100c, 0x0017, Family.Velora)]
public sealed partial class MPSC_MBJ_DearlerCardInfo : ZN_PK_HEADER
{
    /// <summary>
    /// The count stands before the array but is limited by it, which works because the constructor
    /// has already created the array at its full length.
    /// </summary>
    [Max(nameof(bDealerCard))] public byte bCardCount;
    [Length(BJ_MAX_CARD_LIST)] public byte[] bDealerCard;
}

[Message(0x100c, 0x0018, Family.Velora)]
public sealed partial class MPSC_MBJ_PlaceResultInfo : ZN_PK_HEADER
{
    /// <summary>
    /// Seat and split index together name one hand, as they do in the card and command messages.
    /// </summary>
    public sbyte cSeatIdx, cSplitIdx;
    /// <summary>
    /// A single enumeration must name its width, so ME_BJResult can't be left at the default int.
    /// </summary>
    public ME_BJResult bResult;
    /// <summary>
    /// A byte and not a bool, so it is read as a number and not through Flag.
    /// </summary>
    public byte bCardSum, bDoubleBetYN;
    public long n64PayMoney, n64PlayerAccount;
}

[Message(0x100c, 0x001e, Family.Velora)]
public sealed partial class MPSC_MBJ_InsuranceReq : ZN_PK_HEADER
{
    /// <summary>MD_BTN_INSURANCE or MD_BTN_EVENMONEY, and the answers allowed.</summary>
    public uint dwInsuranceType, dwCommand;
}

[Message(0x100c, 0x001f, Family.Velora, ServerOnly = true)]
public sealed partial class MPCS_MBJ_InsuranceRes : ZN_PK_HEADER
{
    public sbyte cSeatIdx;
    public uint dwCommand;
}

[Message(0x100c, 0x0020, Family.Velora)]
public sealed partial class MPSC_MBJ_InsuranceInfo : ZN_PK_HEADER
{
    /// <summary>0 unless it makes a blackjack.</summary>
    public byte bDealerHiddenCard;
    /// <summary>
    /// This array and the two after it are indexed by seat.
    /// </summary>
    [Length(BJ_MAX_SEAT)] public uint[] dwCommand;
    [Length(BJ_MAX_SEAT)] public long[] n64GainMoney, n64PlayerAccount;
}

[Message(0x100c, 0x0021, Family.Velora)]
public sealed partial class MPSC_MBJ_InsuranceSelectEnd : ZN_PK_HEADER
{
    public sbyte cSeatIdx;
}

[Layout]
public abstract partial class CommandBody : ZN_PK_HEADER
{
    /// <summary>
    /// These fields come first in every message derived from this class, because the generated code
    /// calls the base before its own lines. They take 6 bytes: 1 + 1 + 4.
    /// </summary>
    public sbyte cSeatIdx, cSplitIdx;

    /// <summary>MD_BTN_ bits: those on offer, or the one taken.</summary>
    public uint dwCommand;
}

[Message(0x100c, 0x0028, Family.Velora)]
public sealed partial class MPSC_MBJ_CommandReq : CommandBody;

[Message(0x100c, 0x0029, Family.Velora, ServerOnly = true)]
public sealed partial class MPCS_MBJ_CommandRes : CommandBody;

[Message(0x100c, 0x002a, Family.Velora)]
public sealed partial class MPSC_MBJ_CommnadInfo : CommandBody
{
    /// <summary>
    /// Follows the 6 bytes of CommandBody, which makes 22 bytes of contents in all.
    /// </summary>
    public long n64BetAmount, n64PlayerAccount;
}
