using static Skivo.Protocol.Lobby.VLDefineMC.eSportEvent_State;

namespace Skivo.House.Sports;

/// <summary>
/// The matches that come and go by themselves, about a dozen at a time. It tells the book what happens, under the book's lock.
/// </summary>
internal sealed class Programme
{
    // One match after the other is paused, but none so late that the next kick-off would take no bets.
    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(45), NoPause = TimeSpan.FromMinutes(2);

    // Some odds move every few seconds, those of one match seldom.
    private static readonly TimeSpan OddsPace = TimeSpan.FromSeconds(6), OddsRest = TimeSpan.FromSeconds(25);

    private readonly SportsBook _book;
    private readonly List<Fixture> _fixtures = [];
    private readonly Series[] _series;

    // The market has numbers of its own, so that teams and goals don't depend on how often it was looked at.
    private readonly Random _draw, _market;
    private DateTimeOffset _nextPause, _nextOdds;

    public Programme(SportsBook book, Random random, DateTimeOffset now)
    {
        (_book, _market, _draw) = (book, new Random(random.Next()), random);

        // Kick-offs are whole seconds on the wire. The quick series has begun before the house, so that it has results already.
        var second = DateTimeOffset.FromUnixTimeSeconds(now.ToUnixTimeSeconds());
        _series =
        [
            new(Every: TimeSpan.FromSeconds(90), Announced: TimeSpan.FromMinutes(4), Opens: TimeSpan.FromMinutes(3)) { Next = second.AddSeconds(-290) },
            new(Every: TimeSpan.FromHours(6), Announced: TimeSpan.FromHours(30), Opens: TimeSpan.FromHours(24)) { Next = second.AddSeconds(-(second.ToUnixTimeSeconds() % 1800)).AddHours(3) },
        ];
    }

    public void Step(DateTimeOffset now)
    {
        foreach (var series in _series)
        {
            AnnounceDue(series, now);
        }

        PauseOne(now);
        foreach (var fixture in _fixtures.ToArray())
        {
            Follow(fixture, now);
        }

        MoveOdds(now);
    }

    private void AnnounceDue(Series series, DateTimeOffset now)
    {
        for (; series.Next - series.Announced <= now; series.Next += series.Every)
        {
            // A machine that has slept has missed some altogether.
            if (now < series.Next + Fixture.Life)
            {
                Announce(series.Next, series.Next - series.Opens, now);
            }
        }
    }

    private void Announce(DateTimeOffset kickOff, DateTimeOffset opens, DateTimeOffset now)
    {
        // No team stands in the list twice, and the league with the fewest matches is next.
        var busy = _fixtures.Where(fixture => now < fixture.Match.KickOff + Fixture.Life).SelectMany(fixture => (string[])[fixture.Match.Home, fixture.Match.Away]).ToHashSet();
        var (league, free) = League.All.Select(league => (League: league, Free: league.Teams.Except(busy).ToArray())).MaxBy(choice => choice.Free.Length);
        _draw.Shuffle(free);
        var chances = Chances.Of(league.StrengthOf(free[0]) / league.StrengthOf(free[1]));
        var match = _book.Announce(league.Name, free[0], free[1], kickOff, chances.Quote(_draw));
        _fixtures.Add(new Fixture(match, opens, chances, _draw));
    }

    private void PauseOne(DateTimeOffset now)
    {
        if (now >= _nextPause)
        {
            _nextPause = now + Pause;
            Fixture[] distant = [.. _fixtures.Where(fixture =>
                fixture.StateAt(now) == eES_Purchased && fixture.Match.State != eES_PurchaseStop && fixture.Match.KickOff > _nextPause + NoPause)];
            if (distant.Length > 0)
            {
                distant[_market.Next(distant.Length)].PausedUntil = _nextPause;
            }
        }
    }

    private void Follow(Fixture fixture, DateTimeOffset now)
    {
        var match = fixture.Match;
        _book.SetScore(match, fixture.ScoreAt(now));
        _book.SetState(match, fixture.StateAt(now));
        if (now >= match.KickOff + Fixture.Life)
        {
            _book.Remove(match);
            _fixtures.Remove(fixture);
        }
    }

    private void MoveOdds(DateTimeOffset now)
    {
        if (now >= _nextOdds
            && _fixtures.Where(fixture => fixture.Match.State == eES_Purchased && now >= fixture.QuotedAt + OddsRest).MinBy(fixture => fixture.QuotedAt) is { } stale)
        {
            (stale.QuotedAt, _nextOdds) = (now, now + OddsPace);
            _book.SetOdds(stale.Match, stale.Chances.Quote(_market));
        }
    }

    /// <summary>Kick-offs at even distances, each announced and opened for bets so long before.</summary>
    private sealed record Series(TimeSpan Every, TimeSpan Announced, TimeSpan Opens)
    {
        public DateTimeOffset Next { get; set; }
    }
}
