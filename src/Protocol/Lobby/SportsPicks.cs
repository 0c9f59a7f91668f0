/*
 * Carries bets on sports events: the list of events, the state, odds, stakes and orders of each,
 * and the purchase with its result. The client loads the list in pieces, asks about one event, and
 * then buys with the odds it has shown; nEventNo ties the messages together. The one method,
 * CompareClocks, turns the server's time into an offset: with the server at 1000 s and the device
 * at 990 s it stores 10 s, or 100,000,000 ticks, to be added to the device's time. Any delay
 * before the call distorts the offset.
 */
using static Skivo.Protocol.Lobby.VLDefineMC;

namespace Skivo.Protocol.Lobby;

// Odds are in hundredths: 150 pays one and a half times the stake.

[Message(0x500d, 0xe001, Family.Velora)]
public sealed partial class LMSC_SportsEventUrl : ZN_PK_HEADER
{
    public MS_SportsEventUrl msSportsEventUrl;
}

[Message(0x500d, 0xe002, Family.Velora, ServerOnly = true)]
public sealed partial class LMCS_SportsEventListReq : ZN_PK_HEADER;

[Message(0x500d, 0xe003, Family.Velora)]
public sealed partial class LMSC_SportsEventListRes : ZN_PK_HEADER
{
    /// <summary>
    /// More than 255 events don't fit into one message, so entries have to be gathered until the
    /// Last flag is set.
    /// </summary>
    public Piece bSendAll;
    public byte bEventCount;
    [Count(nameof(bEventCount))] public MS_SportsEventList[] msEventList;
}

[Message(0x500d, 0xe004, Family.Velora)]
public sealed partial class LMSC_SportsEventListAdd : ZN_PK_HEADER
{
    public MS_SportsEventList msEventList;
}

[Message(0x500d, 0xe005, Family.Velora)]
public sealed partial class LMSC_SportsEventListDel : ZN_PK_HEADER
{
    public int nEventNo;
}

[Message(0x500d, 0xe006, Family.Velora, ServerOnly = true)]
public sealed partial class LMCS_SportsEventInfoReq : ZN_PK_HEADER
{
    public int nEventNo;
    /// <summary>
    /// An untouched request says eWR_No, so eWR_Yes has to be set on purpose.
    /// </summary>
    public eWR bWantRes;

    public enum eWR : byte
    {
        eWR_No = 0,
        eWR_Yes = 1,
    }
}

[Message(0x500d, 0xe007, Family.Velora)]
public sealed partial class LMSC_SportsEventInfoRes : ZN_PK_HEADER
{
    /// <summary>
    /// Only the number comes back; orders, stakes and match data have messages of their own.
    /// </summary>
    public int nEventNo;
}

[Message(0x500d, 0xe008, Family.Velora, ServerOnly = true)]
public sealed partial class LMCS_SportsPurchaseReq : ZN_PK_HEADER
{
    public int nEventNo;
    public ePick bPickType;

    /// <summary>What the player saw, so that the server can refuse when the odds have changed.</summary>
    public ushort wOdds;
    /// <summary>
    /// Example: a stake of 1000 at odds of 150 can bring 1000 * 150 / 100 = 1500. Multiply first,
    /// as 150 / 100 in integers is 1.
    /// </summary>
    public long n64Stake, n64PossibleMoney;

    /// <summary>
    /// Not an index into the odds, which MS_SportsEventInfo orders as home, away, tie: home (1) is
    /// at 0, away (-1) at 1 and tie (0) at 2. An unset pick is a bet on the tie.
    /// </summary>
    public enum ePick : sbyte
    {
        ePT_Away = -1,
        ePT_Tie = 0,
        ePT_Home = 1,
    }
}

[Message(0x500d, 0xe009, Family.Velora)]
public sealed partial class LMSC_SportsPurchaseRes : ZN_PK_HEADER
{
    /// <summary>
    /// Only two results have names here, so a handler needs a general case for other refusals.
    /// </summary>
    public const int Accepted = 0, OddsChanged = -11;

    public int nEventNo;

    /// <summary>All but 0 are refusals.</summary>
    public int nResult;
    public eSportEvent_State bEventState;
    [Length(3)] public ushort[] wOdds;
    public MS_OrderInfo msOI;
}

[Message(0x500d, 0xe00a, Family.Velora)]
public sealed partial class LMSC_SportsPurchaseInfo : ZN_PK_HEADER
{
    public int nEventNo;
    [Length(3)] public ushort[] wOdds;
    public eSportEvent_State bEventState;
}

[Message(0x500d, 0xe00b, Family.Velora)]
public sealed partial class LMSC_SportsOrderList : ZN_PK_HEADER
{
    /// <summary>
    /// Given once for all orders, since MS_OrderInfo doesn't name its event.
    /// </summary>
    public int nEventNo;
    public eSportEvent_State bEventState;
    public byte bOrderCount;
    [Count(nameof(bOrderCount))] public MS_OrderInfo[] msOrderInfo;
}

/// <summary>The stakes that the player can choose from.</summary>
[Message(0x500d, 0xe00c, Family.Velora)]
public sealed partial class LMSC_SportsStakeList : ZN_PK_HEADER
{
    public int nEventNo;
    public byte bStakeCount;
    [Count(nameof(bStakeCount))] public long[] n64Stake;
}

[Message(0x500d, 0xe00d, Family.Velora)]
public sealed partial class LMSC_SportsMatchInfo : ZN_PK_HEADER
{
    public MS_MatchInfo msMatchInfo;
    public int nEventNo;
    public eSportEvent_State bEventState;
}

[Message(0x500d, 0xe00e, Family.Velora)]
public sealed partial class LMSC_SportsOddsUpdate : ZN_PK_HEADER
{
    public int nEventNo;
    /// <summary>
    /// Has to replace the odds kept for the event, because the next purchase must state the odds
    /// that the player sees.
    /// </summary>
    [Length(3)] public ushort[] wOdds;
}

[Message(0x500d, 0xe00f, Family.Velora)]
public sealed partial class LMSC_SportsEventState : ZN_PK_HEADER
{
    public int nEventNo;
    public eSportEvent_State bEventState;
}

[Layout]
public sealed partial class MS_SportsEventInfo
{
    public int nEventNo;
    public byte bEventType;
    public eSportEvent_State bEventState;
    [Utf8(MD_MAX_LEAGUE_NAME)] public string szLeague;
    public int nLeagueNo;

    /// <summary>Home, away; so are the next two.</summary>
    [Length(2), Utf8(MD_MAX_TEAM_NAME)] public string[] szTeam;
    [Length(2), Utf8(MD_MAX_TEAM_INITIAL)] public string[] szTeamInitial;
    /// <summary>
    /// Index 0 and 1 match those of szTeam, so one index picks name, initials and number of a team.
    /// </summary>
    [Length(2)] public int[] nTeamNo;
    [Utf8(MD_MAX_MATCH_PLACE)] public string szMatchPlace;

    /// <summary>Start of the match and the server's clock when it sent the record, in seconds since 1970, UTC.</summary>
    public uint tMatchDate, tDBTime;

    /// <summary>Home, away, tie.</summary>
    [Length(3)] public ushort[] wOdds;
    public long n64MinBetMoney, n64MaxBetMoney;
    public ushort wBetLimitCnt;
    public long n64BetLimitMoney;

    /// <summary>How far the server's clock is ahead of the device's, in ticks; see <see cref="CompareClocks"/>.</summary>
    [NotOnWire] public long lDBGapTime;

    /// <summary>To be called as soon as the record has arrived.</summary>
    public void CompareClocks(DateTimeOffset now) => lDBGapTime = (DateTimeOffset.FromUnixTimeSeconds(tDBTime) - now).Ticks;
}

[Layout]
public sealed partial class MS_SportsEventGroup
{
    public _eSports bGameKind;
    [Utf8(MD_MAX_GAME_NAME)] public string szGameName;
    public int nSeaonNo;
    [Utf8(MD_MAX_SEASON_NAME)] public string szSeasonName;

    /// <summary>
    /// Starts at 1, so an unset 0 names no sport.
    /// </summary>
    public enum _eSports : byte
    {
        eFootBall = 1,
        eBaseBall = 2,
        eFormula = 3,
        eBasketBall = 4,
        eTennis = 5,
        eGolf = 6,
        eVolleyBall = 7,
        eeBoxing = 8,
    }
}

[Layout]
public sealed partial class MS_MatchInfo
{
    public byte bMatchState;
    public sbyte cMatchResult;
    public byte bHomeScore, bAwayScore;
}

[Layout]
public sealed partial class MS_SportsEventList
{
    public MS_SportsEventInfo msEventInfo;
    public MS_SportsEventGroup msEventGroup;
    public MS_MatchInfo msMatchInfo;
}

/// <summary>Where the emblems of teams and leagues are found.</summary>
[Layout]
public sealed partial class MS_SportsEventUrl
{
    [Utf8(MD_MAX_BASE_URL)] public string szTeamEmblemBaseUrl, szLeagueEmblemBaseUrl;
}

[Layout]
public sealed partial class MS_OrderInfo
{
    public long n64OrderNo;
    /// <summary>
    /// Uses the enum of the request, so an order reads back with the same -1, 0 and 1.
    /// </summary>
    public LMCS_SportsPurchaseReq.ePick cPick;
    public sbyte cMatchResult;
    /// <summary>
    /// Belongs to this order; an odds update names only the event and doesn't apply here.
    /// </summary>
    public ushort wOdds;
    public long n64Stake, n64PossibleMoney;
    public uint tPurchaseTime;
}

[Layout]
public sealed partial class MS_OrderList
{
    public MS_OrderInfo msOrderInfo;
    public int nEventNo;
    /// <summary>
    /// Three bytes without a field follow the state. Dropping the attribute would misplace whatever
    /// comes after the record.
    /// </summary>
    [SkipAfter(3)] public eSportEvent_State bEventState;
}
