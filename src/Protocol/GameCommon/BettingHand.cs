namespace Skivo.Protocol.GameCommon;

// Hold'em, Omaha and stud are played with the same messages; only the numbers of seats and cards differ.

/// <summary>A message with one element for each seat, of which every game has its own number.</summary>
public abstract class SeatsBody : ZN_PK_HEADER
{
    protected abstract int Seats { get; }
}

/// <summary>What a table's snapshot begins with.</summary>
[Layout]
public abstract partial class SnapshotBody : ZN_PK_HEADER, ISnapshot
{
    public uint dwTableNo, dwStageNo;

    /// <summary>The player's own seat, -1 when he watches.</summary>
    public sbyte cSeat;

    /// <summary>The seconds that the current seat has left.</summary>
    public byte bTime;
    public uint dwTableState;
    public sbyte cDealerSeat, cCurrentSeat;
    public byte bCurrentSeatLock, bWaitList;
}

/// <summary>An option that a player ticks at the table; the client leaves the seat at 0.</summary>
[Layout]
public abstract partial class CheckOptionBody : ZN_PK_HEADER
{
    public Type bType;
    public byte bCheck;
    public sbyte cSeat;

    public enum Type : byte
    {
        eCI_WAITFORBB = 0,
        eCI_SITOUTNEXTBLIND = 1,
        eCI_SITOUTNEXTHAND = 2,
        eCI_STANDUPNEXTHAND = 3,
    }
}

[Layout]
public abstract partial class ClientOptionBody : ZN_PK_HEADER
{
    public byte bUseAutoRebuy, bRebuyPercent;
}

[Layout]
public abstract partial class AnteBody : SeatsBody
{
    [Length(nameof(Seats))] public uint[] dwFlags;

    /// <summary>What each seat puts in, and its chips afterwards.</summary>
    [Length(nameof(Seats))] public long[] n64Ante, n64Account;
}

/// <summary>The answer to a turn prompt.</summary>
[Layout]
public abstract partial class SelectAnswer : ZN_PK_HEADER
{
    /// <summary>One MD_BTN_ bit.</summary>
    public uint dwBtnFlags;
    public long n64Bet;

    /// <summary>The prompt that is answered.</summary>
    public uint dwTableActionID;
}

/// <summary>A seat has acted.</summary>
[Layout]
public abstract partial class SelectBody : ZN_PK_HEADER
{
    public Type bActionType;
    public sbyte cSeat;

    /// <summary>The seat's chips afterwards.</summary>
    public long n64Account;

    /// <summary>One MD_BTN_ bit.</summary>
    public uint dwBtnFlags;

    /// <summary>What the seat has put in now, and the highest bet of the round afterwards.</summary>
    public long n64Bet, n64TopStakes;

    public enum Type : byte
    {
        eSELECT_BY_USER = 0,
        eSELECT_BY_CLOSE_REQUEST = 1,
        eSELECT_BY_KICKOUT = 2,
        eSELECT_BY_TIMEOUT = 3,
        eSELECT_BY_SITOUT = 4,
    }
}

[Layout]
public abstract partial class ReturnChipBody : ZN_PK_HEADER
{
    public sbyte cSeat;
    public long n64Chips, n64Account;
}

[Layout]
public abstract partial class ChipTableBody : SeatsBody
{
    [Max(nameof(n64CurPot))] public byte bPotCount;

    /// <summary>The main pot first; there are as many as seats.</summary>
    [Length(nameof(Seats))] public long[] n64CurPot;

    /// <summary>What lies in front of each seat.</summary>
    [Length(nameof(Seats))] public long[] n64PBet;
}

/// <summary>Offers a seat to show or muck its cards, or tells what it chose.</summary>
[Layout]
public abstract partial class ShowBody : ZN_PK_HEADER
{
    public sbyte cSeat;

    /// <summary>MD_BTN_ bits.</summary>
    public uint dwBtnFlags;
}

[Layout]
public abstract partial class ShowAnswer : ZN_PK_HEADER
{
    public uint dwStageNo, dwBtnFlags;
}

/// <summary>One pot is paid out.</summary>
[Layout]
public abstract partial class PotBody : SeatsBody
{
    public byte bPotIndex;
    public long n64PotMoney;
    [Length(nameof(Seats))] public long[] n64ReturnHi;
}

[Layout]
public abstract partial class ResultBody : SeatsBody
{
    /// <summary>Each seat's chips after the hand, and what it has won or lost in it.</summary>
    [Length(nameof(Seats))] public long[] n64Account, n64IncomeAccount;
}

[Layout]
public abstract partial class ResultUsersBody : SeatsBody
{
    [Length(nameof(Seats))] public byte[] bChangedLevel, bRingWinningRate;

    /// <summary>Only what the receiving player gets.</summary>
    public long n64LevelUpBonusMoney, n64AchievementBonusMoney, n64AchievementBonusVL;
}
