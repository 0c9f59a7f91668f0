/*
 * Declares the records that make up one player's blackjack round, nested from MBJ_Gamer down to
 * the cards of a single hand. The generated constructors create the arrays and inner records, and
 * the fields are read and written in the order declared here.
 */
using static Skivo.Protocol.Blackjack.VLDefineMBJ;

namespace Skivo.Protocol.Blackjack;

// A player's round as the servers keep it; no message carries it.

[Layout]
public sealed partial class MS_BJ_Cards
{
    /// <summary>
    /// A received count above the length of bCard is cut to that length, so it can serve as a bound
    /// for the array.
    /// </summary>
    [Max(nameof(bCard))] public byte bCardCnt;
    [Length(BJ_MAX_CARD_LIST)] public byte[] bCard;
}

[Layout]
public sealed partial class MS_BJ_Game
{
    /// <summary>
    /// These arrays share one length, so a hand's index is valid in all of them.
    /// </summary>
    [Length(BJ_MAX_SPLIT_COUNT)] public MS_BJ_Cards[] rCard;
    [Length(BJ_MAX_SPLIT_COUNT)] public long[] n64BetMoney;
    [Length(BJ_MAX_SPLIT_COUNT)] public uint[] dwLastCommand;
    [Length(BJ_MAX_SPLIT_COUNT)] public byte[] bCardSum;
    [Length(BJ_MAX_SPLIT_COUNT)] public ME_BJResult[] bResult;
}

[Layout]
public sealed partial class BJ_StageData
{
    public MS_BJ_Game msBJGame;
    public sbyte cCurrentPlaceIdx;
    public uint dwHandState;
    [Length(BJ_MAX_SPLIT_COUNT)] public uint[] dwSelectBtnFlags;
    public byte bSplitCnt;
    [Length(BJ_MAX_SPLIT_COUNT)] public long[] n64PayMoney;
    public long n64PayTotal;
    public bool bBettingStarted, bBettingRequested;
}

[Layout]
public sealed partial class BJ_WholeData
{
    /// <summary>
    /// Takes 25 bytes with the next line: 1 + 3 * 8.
    /// </summary>
    public byte bPrevActionType;
    public long n64PrevGainMoney, n64PrevBetMoney, n64PrevTotalBet;
}

[Layout]
public sealed partial class MBJ_Gamer
{
    public BJ_StageData bj_StageData;
    public BJ_WholeData bj_WholeData;
    public uint dwTableState;
    public long n64BetAccount, n64InplayMoney;
    public int nExpireDataTime;
    public long n64DBMoney;
}
