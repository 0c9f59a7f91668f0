/*
 * Tests the sports book both by its clock and by hand. The first two tests let the house run its
 * own matches and watch the list and the lobby's messages; the others clear the book through
 * OpenMatch, announce a match with known odds and drive its state, score and odds themselves. Bets
 * go through the lobby as a client would send them, and the outcome is read from the account, so
 * each test ties a message to the chips it moves.
 */
using Skivo.House.Accounts;
using Skivo.House.Sports;
using Skivo.House.Tests.Net;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;
using static Skivo.Protocol.Lobby.LMCS_SportsPurchaseReq.ePick;
using static Skivo.Protocol.Lobby.VLDefineMC.eSportEvent_State;

namespace Skivo.House.Tests.Sports;

public sealed class SportsBookTests : HouseTest
{
    private static readonly long Small = Match.Stakes[0], Large = Match.Stakes[^1];

    protected override HouseOptions Options => base.Options with { Tables = 0 };

    private SportsBook Book => House.Sports;

    [Fact]
    public async Task There_is_always_something_to_bet_on_soon_and_the_seed_decides_what()
    {
        // The twin starts from the same options and is left alone until the end, when teams,
        // times, states, scores and odds must all agree with this house.
        await using var twin = await PracticeHouse.StartAsync(Options, TestContext.Current.CancellationToken);
        // Order sorts by the value of the state, so the expected list has to stand in that order
        // too.
        Assert.Equal([eES_PurchaseWait, eES_Purchased, eES_PurchaseEnd, eES_EventEnd, eES_PurchaseStop], Book.Matches.Select(match => match.State).Distinct().Order());
        for (var second = 0; second < 1200; second++)
        {
            // Steps of one second let the checks below see every second of the twenty minutes, not
            // just the end.
            Clock.Advance(TimeSpan.FromSeconds(1));
            var matches = Book.Matches;
            Assert.InRange(matches.Count, 10, 14);
            Assert.Contains(matches, match => match.State == eES_Purchased && match.KickOff <= Clock.GetUtcNow().AddMinutes(2));
            // No team may stand in two matches of the list at once, whether at home or away.
            Assert.Distinct(matches.SelectMany(match => (string[])[match.Home, match.Away]));

            // Whoever bets on all three sides loses a little.
            Assert.All(matches, match => Assert.InRange(match.Odds.Sum(odds => 100.0 / odds), 1.02, 1.12));
        }

        Assert.Equal(Book.Matches.Select(Whole), twin.Sports.Matches.Select(Whole));

        // The odds are joined to a string because arrays compare by reference; two houses with
        // equal odds would otherwise differ.
        static object Whole(Match match) => (match.Home, match.Away, match.KickOff, match.State, match.Score, string.Join(' ', match.Odds));
    }

    [Fact]
    public async Task The_lobby_hears_a_match_from_its_announcement_to_its_removal()
    {
        SignUp("player");
        var (lobby, _) = await LogInAsync("player");
        var added = (await lobby.NextAsync<LMSC_SportsEventListAdd>()).msEventList.msEventInfo;
        Assert.Equal((eES_PurchaseWait, Clock.GetUtcNow().ToUnixTimeSeconds()), (added.bEventState, added.tDBTime));

        var match = Book.Matches.Single(match => match.Number == added.nEventNo);
        var (states, goals, moves) = (new List<(VLDefineMC.eSportEvent_State State, long Second)>(), 0, 0);
        // The first round has no message and only starts the loop. It ends at the removal of this
        // very match; removals of others are passed over.
        for (ZN_PK_HEADER? message = null; message is not LMSC_SportsEventListDel gone || gone.nEventNo != match.Number; message = await lobby.NextAsync())
        {
            // Seconds count from the kick-off, so they are negative while the match is still
            // ahead.
            var second = Clock.GetUtcNow().ToUnixTimeSeconds() - added.tMatchDate;
            switch (message)
            {
                case LMSC_SportsEventState change when change.nEventNo == match.Number: states.Add((change.bEventState, second)); break;
                // This case must stand before the next one, which takes all the other match infos,
                // those of other matches included, and would swallow the end.
                case LMSC_SportsMatchInfo { bEventState: eES_EventEnd } end when end.nEventNo == match.Number: states.Add((end.bEventState, second)); break;
                case LMSC_SportsMatchInfo: goals++; break;
                case LMSC_SportsOddsUpdate change when change.nEventNo == match.Number: moves++; break;
            }
        }

        // Betting opens 180 seconds before the kick-off and ends with it, and the match is over
        // 180 seconds later. States between the first and the last two are not looked at.
        Assert.Equal([(eES_Purchased, -180), (eES_PurchaseEnd, 0), (eES_EventEnd, 180)], [states[0], .. states[^2..]]);
        Assert.InRange(moves, 2, 8);
        Assert.InRange(goals, 5, 40);
    }

    [Theory]
    [InlineData(BetResult.NoSuchMatch)]
    [InlineData(BetResult.NotOpen)]
    [InlineData(BetResult.NoSuchSide)]
    [InlineData(BetResult.NoSuchStake)]
    [InlineData(BetResult.TooFewChips)]
    [InlineData(BetResult.TooManyBets)]
    [InlineData(BetResult.TooMuchStaked)]
    [InlineData(BetResult.OddsChanged)]
    public async Task A_refused_bet_has_its_own_code_and_costs_nothing(BetResult refusal)
    {
        var (me, match) = (SignUp("player"), OpenMatch());
        var (lobby, _) = await LogInAsync("player");
        var bet = Bet(match, refusal == BetResult.TooMuchStaked ? Large : Small);
        // These bets are accepted and fill the limit first: the eleventh small bet is one too
        // many, and the fourth large one stakes too much.
        for (var earlier = refusal switch { BetResult.TooManyBets => 10, BetResult.TooMuchStaked => 3, _ => 0 }; earlier > 0; earlier--)
        {
            Assert.Equal(0, (await lobby.AskAsync<LMSC_SportsPurchaseRes>(bet)).nResult);
        }

        switch (refusal)
        {
            case BetResult.NoSuchMatch: bet.nEventNo++; break;
            case BetResult.NotOpen: Book.SetState(match, eES_PurchaseStop); break;
            // The odds move along with the side, since 350 is the match's third price. Otherwise
            // the refusal could just as well come from wrong odds.
            case BetResult.NoSuchSide: (bet.bPickType, bet.wOdds) = ((LMCS_SportsPurchaseReq.ePick)2, 350); break;
            case BetResult.NoSuchStake: bet.n64Stake = -Small; break;
            // Leaves the player one chip short of the stake.
            case BetResult.TooFewChips: me.Change(chips: Small - 1 - me.Balance.Chips); break;
            // The away side goes from 420 to 421 while the bet still names 420; a difference of
            // one is enough.
            case BetResult.OddsChanged: Book.SetOdds(match, [185, 421, 350]); break;
        }

        // Taken after the preparations, so that earlier bets and the changed balance do not count
        // as a cost of the refusal.
        var before = (me.Balance.Chips, me.Bets.Count);
        var answer = await lobby.AskAsync<LMSC_SportsPurchaseRes>(bet);
        Assert.Equal((refusal, before), ((BetResult)answer.nResult, (me.Balance.Chips, me.Bets.Count)));
        // A refusal also brings the match's present state and odds, except where there is no match
        // to tell about.
        Assert.True(refusal == BetResult.NoSuchMatch || (answer.bEventState == match.State && answer.wOdds.SequenceEqual(match.Odds)));
    }

    [Fact]
    public async Task A_bet_is_told_to_the_others_and_paid_once_at_its_own_odds()
    {
        var (me, match) = (SignUp("player"), OpenMatch());
        SignUp("other");
        var ((lobby, _), (other, _)) = (await LogInAsync("player"), await LogInAsync("other"));
        for (var twice = 0; twice < 2; twice++)
        {
            Assert.Equal(Match.Stakes, (await lobby.AskAsync<LMSC_SportsStakeList>(new LMCS_SportsEventInfoReq { nEventNo = match.Number })).n64Stake);
            // Odds are in hundredths: a stake of 1,000,000 at 420 may pay 4,200,000. The house
            // works this out itself, for Bet claims long.MaxValue.
            Assert.Equal(4_200_000, (await lobby.AskAsync<LMSC_SportsPurchaseRes>(Bet(match, Small))).msOI.n64PossibleMoney);
            Assert.Equal(match.Number, (await other.NextAsync<LMSC_SportsPurchaseInfo>()).nEventNo);
        }

        // The new odds must not touch bets already made. At 300 the two bets would win 4,000,000
        // instead of 6,400,000.
        Book.SetOdds(match, [200, 300, 400]);
        Book.SetScore(match, (1, 2));
        Book.SetState(match, eES_EventEnd);
        Book.SetState(match, eES_PurchaseEnd);
        // The match ends a second time after a step back, and is then removed; neither may pay the
        // bets again.
        Book.SetState(match, eES_EventEnd);
        Book.Remove(match);
        Assert.Equal([-1, -1], me.Bets.Select(bet => bet.Result));
        // Each bet wins 4,200,000 less its stake of 1,000,000, which makes 6,400,000 for the two.
        Assert.Equal(AccountBook.StartChips + 6_400_000, me.Balance.Chips);
    }

    [Fact]
    public async Task Open_stakes_come_back_when_the_house_closes_or_is_killed()
    {
        var file = Path.Combine(Directory.CreateTempSubdirectory("skivo-bets-").FullName, "accounts.json");
        var (me, lost) = (SignUp("player"), OpenMatch());
        // Announced after OpenMatch, which clears the book and would take this match with it.
        var open = Book.Announce("League", "North", "South", lost.KickOff, [185, 420, 350]);
        Book.SetState(open, eES_Purchased);
        using (new AccountFile(House.Accounts, file, Clock))
        {
            var (lobby, _) = await LogInAsync("player");
            await lobby.AskAsync<LMSC_SportsPurchaseRes>(Bet(lost, Small));
            await lobby.AskAsync<LMSC_SportsPurchaseRes>(Bet(open, Large));
            await lobby.PassAsync(TimeSpan.FromSeconds(2));
            // No score was set, so the bet on the away side loses and its stake is gone for good.
            Book.SetState(lost, eES_EventEnd);
            await lobby.PassAsync(TimeSpan.FromSeconds(2));

            var nextEvening = new AccountBook(Clock);
            // Reads the file while the first house is still running, as after a kill. Only the
            // lost stake may be missing there; the large one on the open match is back.
            new AccountFile(nextEvening, file, Clock).Dispose();
            Assert.Equal(AccountBook.StartChips - Small, nextEvening.FindId("player")!.Balance.Chips);
        }

        Directory.Delete(Path.GetDirectoryName(file)!, recursive: true);
        // Clearing the book is the orderly close, and it gives the open stake back to the live
        // account.
        Book.Clear();
        Assert.Equal(AccountBook.StartChips - Small, me.Balance.Chips);
    }

    /// <summary>
    /// The odds have to equal the away price that OpenMatch sets, or the bet is refused as changed.
    /// </summary>
    private static LMCS_SportsPurchaseReq Bet(Match match, long stake) =>
        new() { nEventNo = match.Number, bPickType = ePT_Away, wOdds = 420, n64Stake = stake, n64PossibleMoney = long.MaxValue };

    private Match OpenMatch()
    {
        Book.Clear();
        // The kick-off is an hour away, so that the clock does not end the betting while a test
        // runs. The match takes bets only after the state is set below.
        var match = Book.Announce("League", "East", "West", Clock.GetUtcNow().AddHours(1), [185, 420, 350]);
        Book.SetState(match, eES_Purchased);
        return match;
    }
}
