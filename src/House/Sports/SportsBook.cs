using Skivo.House.Accounts;
using Skivo.House.Lobby;
using Skivo.House.Net;
using Skivo.Protocol.Lobby;
using static Skivo.Protocol.Lobby.VLDefineMC;

namespace Skivo.House.Sports;

/// <summary>
/// The matches to bet on; everybody in the lobby hears of each change. The <see cref="Programme"/> makes them, until a test
/// calls <see cref="Clear"/> and makes its own.
/// </summary>
public sealed class SportsBook
{
    private const int MatchesInPiece = 9;

    private static readonly TimeSpan Pace = TimeSpan.FromSeconds(1);

    private readonly Lock _gate = new();
    private readonly List<Match> _matches = [];
    private readonly Bookmaker _bookmaker;
    private readonly Members _members;
    private readonly TimeProvider _clock;
    private readonly Manners _manners;
    private readonly HouseLog _log;
    private readonly ITimer _steps;
    private Programme? _programme;
    private int _lastNumber;

    internal SportsBook(AccountBook accounts, Members members, HouseOptions options, HouseLog log)
    {
        (_bookmaker, _members, _clock, _manners, _log) = (new Bookmaker(accounts), members, options.Clock, options.Manners, log);
        _programme = new Programme(this, options.Seed is { } seed ? new Random(seed) : new Random(), _clock.GetUtcNow());
        Step();
        _steps = _clock.CreateTimer(_ => Step(), null, Pace, Pace);
    }

    /// <summary>The listed matches, in the order in which they were announced.</summary>
    public IReadOnlyList<Match> Matches
    {
        get
        {
            lock (_gate)
            {
                return [.. _matches];
            }
        }
    }

    /// <summary>Lists a match that takes no bets yet.</summary>
    /// <param name="odds">In hundredths: home, away, draw.</param>
    public Match Announce(string league, string home, string away, DateTimeOffset kickOff, ushort[] odds)
    {
        lock (_gate)
        {
            var match = new Match { Number = ++_lastNumber, League = league, Home = home, Away = away, KickOff = kickOff, Odds = odds };
            _matches.Add(match);
            _members.TellAll(new LMSC_SportsEventListAdd { msEventList = match.RecordAt(_clock.GetUtcNow()) });
            return match;
        }
    }

    public void SetOdds(Match match, ushort[] odds)
    {
        lock (_gate)
        {
            match.Odds = odds;
            _members.TellAll(new LMSC_SportsOddsUpdate { nEventNo = match.Number, wOdds = odds });
        }
    }

    public void SetScore(Match match, (byte Home, byte Away) score)
    {
        lock (_gate)
        {
            if (match.Score != score)
            {
                match.Score = score;
                TellScore(match);
            }
        }
    }

    /// <summary>The end of a match decides its bets, by the score as it stands.</summary>
    public void SetState(Match match, eSportEvent_State state)
    {
        lock (_gate)
        {
            if (match.State == state)
            {
                return;
            }

            match.State = state;
            if (state == eSportEvent_State.eES_EventEnd)
            {
                _bookmaker.Pay(match);
                TellScore(match);
            }
            else
            {
                _members.TellAll(new LMSC_SportsEventState { nEventNo = match.Number, bEventState = state });
            }
        }
    }

    /// <summary>Takes a match off the list; the stakes of undecided bets go back.</summary>
    public void Remove(Match match)
    {
        lock (_gate)
        {
            _matches.Remove(match);
            _bookmaker.Refund(match);
            _members.TellAll(new LMSC_SportsEventListDel { nEventNo = match.Number });
        }
    }

    /// <summary>Ends the programme and removes all matches.</summary>
    public void Clear()
    {
        _steps.Dispose();
        lock (_gate)
        {
            _programme = null;
            Array.ForEach([.. _matches], Remove);
        }
    }

    internal void SendMatches(Connection connection)
    {
        lock (_gate)
        {
            // Clients draw the crests themselves, so there are no addresses of emblems.
            connection.Send(new LMSC_SportsEventUrl());
            var now = _clock.GetUtcNow();
            foreach (var (items, flags) in _manners.Pieces(_matches.Select(match => match.RecordAt(now)), MatchesInPiece))
            {
                connection.Send(new LMSC_SportsEventListRes { msEventList = items, bSendAll = flags });
            }
        }
    }

    internal void SendStakes(Connection connection, int number)
    {
        if (Matches.Any(match => match.Number == number))
        {
            connection.Send(new LMSC_SportsStakeList { nEventNo = number, n64Stake = [.. Match.Stakes] });
        }
    }

    internal void Bet(Connection connection, Account player, LMCS_SportsPurchaseReq request)
    {
        lock (_gate)
        {
            var answer = _bookmaker.Take(player, _matches.Find(match => match.Number == request.nEventNo), request, _clock.GetUtcNow());
            connection.Send(answer);
            if (answer.nResult == (int)BetResult.Accepted)
            {
                _members.TellAll(new LMSC_SportsPurchaseInfo { nEventNo = answer.nEventNo, wOdds = answer.wOdds, bEventState = answer.bEventState }, but: player);
            }
        }
    }

    private void TellScore(Match match) =>
        _members.TellAll(new LMSC_SportsMatchInfo { nEventNo = match.Number, bEventState = match.State, msMatchInfo = match.ScoreRecord });

    private void Step()
    {
        lock (_gate)
        {
            try
            {
                _programme?.Step(_clock.GetUtcNow());
            }
            catch (Exception error)
            {
                // An exception on a timer's thread would end the whole house.
                _log.Write($"The sports programme failed: {error}");
            }
        }
    }
}
