using Skivo.Protocol.Lobby;
using static Skivo.Protocol.Lobby.VLDefineMC;

namespace Skivo.House.Sports;

/// <summary>A match to bet on, as it stands now. Only the <see cref="SportsBook"/> changes it.</summary>
public sealed class Match
{
    /// <summary>How many bets one player may place on a match.</summary>
    public const int MostBets = 10;

    /// <summary>How much he may stake on it in all.</summary>
    public const long MostStaked = 150_000_000;

    public static IReadOnlyList<long> Stakes { get; } = [1_000_000, 5_000_000, 10_000_000, 25_000_000, 50_000_000];

    public required int Number { get; init; }

    public required string League { get; init; }

    public required string Home { get; init; }

    public required string Away { get; init; }

    public required DateTimeOffset KickOff { get; init; }

    public eSportEvent_State State { get; internal set; }

    /// <summary>In hundredths: home, away, draw.</summary>
    public IReadOnlyList<ushort> Odds { get; internal set; } = [];

    public (byte Home, byte Away) Score { get; internal set; }

    /// <summary>The side that is ahead: 1 home, 0 neither, -1 away.</summary>
    public int Leader => Math.Sign(Score.Home - Score.Away);

    internal MS_MatchInfo ScoreRecord => new() { cMatchResult = (sbyte)Leader, bHomeScore = Score.Home, bAwayScore = Score.Away };

    /// <summary>Null for what is no side.</summary>
    internal ushort? OddsOf(LMCS_SportsPurchaseReq.ePick side) => side switch
    {
        LMCS_SportsPurchaseReq.ePick.ePT_Home => Odds[0],
        LMCS_SportsPurchaseReq.ePick.ePT_Away => Odds[1],
        LMCS_SportsPurchaseReq.ePick.ePT_Tie => Odds[2],
        _ => null,
    };

    internal MS_SportsEventList RecordAt(DateTimeOffset now) => new()
    {
        msEventInfo = new MS_SportsEventInfo
        {
            nEventNo = Number, bEventState = State, szLeague = League, szTeam = [Home, Away], wOdds = [.. Odds],
            tMatchDate = (uint)KickOff.ToUnixTimeSeconds(), tDBTime = (uint)now.ToUnixTimeSeconds(),
            n64MinBetMoney = Stakes[0], n64MaxBetMoney = Stakes[^1], wBetLimitCnt = MostBets, n64BetLimitMoney = MostStaked,
        },
        msEventGroup = new MS_SportsEventGroup { bGameKind = MS_SportsEventGroup._eSports.eFootBall, szGameName = "Football" },
        msMatchInfo = ScoreRecord,
    };
}
