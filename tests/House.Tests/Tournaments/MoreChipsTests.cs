/*
 * Tests the buying of more chips during a tournament: the rebuy after a lost stack and the add-on
 * in the break. LoseAsync brings the player to the rebuy offer, and the tests then accept it,
 * ignore it or ask without money. Requests go out through the client, while the mirror follows the
 * table and supplies the answers, so the order of the waits is part of what is tested.
 */
using Skivo.House.Tests.Games;
using Skivo.House.Tests.Net;
using Skivo.House.Tournaments;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;
using static Skivo.Protocol.GameCommon.VLDefine_T;
using static Skivo.Protocol.GameCommon.VLDefineString;

namespace Skivo.House.Tests.Tournaments;

public sealed class MoreChipsTests : TournamentTest
{
    /// <summary>The blinds put both all in, and I lose.</summary>
    private async Task<(TestClient Client, TableMirror Mirror)> LoseAsync()
    {
        // A stack is 5,000, so a big blind of 10,000 leaves nobody a decision and the cards alone
        // settle the first hand.
        var tournament = await OpenAsync(new TournamentPlan { Others = 1, BigBlinds = [10_000], Rebuys = 2, HasDoubleBuyIn = true, BotsBuy = 0 });
        var (client, mirror) = await PlayAsync(tournament);
        var table = tournament.TableOf(Me)!;
        table.Script.Deal(CardText.Parse((table.Sitters[0].Player == Me ? "7c 2d As Ad" : "As Ad 7c 2d") + " Ah Kd 9c 4s 3h"));
        var offer = await mirror.UntilAsync<MPSC_MoreChipsInfo>();
        Assert.Equal((mirror.OwnSeat, MD_RAB_REBUY | MD_RAB_DREBUY), (offer.cSeat, offer.bButton));
        return (client, mirror);
    }

    [Theory]
    [InlineData(MD_RAB_REBUY, 1)]
    [InlineData(MD_RAB_DREBUY, 2)]
    public async Task A_rebuy_costs_a_buy_in_for_each_stack_and_the_next_hand_starts(byte button, int stacks)
    {
        var (client, mirror) = await LoseAsync();
        var before = Me.Balance.Chips;
        client.Send(new MPCS_MoreChipsReq { bButton = button });
        // The second request must cost nothing: the balance below falls by one purchase only.
        client.Send(new MPCS_MoreChipsReq { bButton = button });
        var result = await mirror.UntilAsync<MPSC_MoreChipsResult>();
        await mirror.UntilAsync<MPSC_StageInfo>();

        // A double rebuy carries the plain rebuy's bit as well, hence the mask. The stack was
        // empty, so the new total is 5,000 or 10,000.
        Assert.Equal((MD_RAB_REBUY, stacks * 5_000L), (result.bButton & MD_RAB_REBUY, result.n64Chips));
        Assert.Equal(before - stacks * 10_000_000, Me.Balance.Chips);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task Who_says_nothing_or_cannot_pay_is_out_with_the_prize_of_his_place(bool tries)
    {
        var (client, mirror) = await LoseAsync();
        // Done after the entry is paid and before any answer, so the offer stands but cannot be
        // paid for.
        Me.Change(chips: -Me.Balance.Chips);
        var asked = Clock.Passed;
        if (tries)
        {
            client.Send(new MPCS_MoreChipsReq { bButton = MD_RAB_REBUY });
            Assert.Equal(IDS_TOUR_REBUY_NO_MONEY, (await mirror.UntilAsync<MPBT_SysError>()).dwCode);
        }

        var prize = await mirror.UntilAsync<MPSC_PrizeInfo2>();
        // Silence has to last more than 15 seconds; a refused try is not held to that.
        Assert.True(tries || Clock.Passed - asked > TimeSpan.FromSeconds(15));
        // The balance was emptied before, so it now equals the prize for second place.
        Assert.Equal((2, mirror.OwnSeat, 6_000_000L, 6_000_000L), (prize.wRank, prize.cTopRankSeatIdx, prize.n64Prize, Me.Balance.Chips));
        var profile = (await Lobby.AskAsync<LMSC_UserProfileRes5>(new LMCS_UserProfileReq { nUserNo = Me.Number })).user_profile;
        // Second place counts as a tournament won because it is paid, but not as a first place.
        Assert.Equal((1, 1, 0, 0), (profile.nPlayTournament, profile.nWinTournament, profile.nFirstCountTournament, profile.nPlayHoldem));
    }

    [Fact]
    public async Task The_add_on_is_sold_once_in_the_first_break_and_the_blinds_rise_after_it()
    {
        var tournament = await OpenAsync(new TournamentPlan { Others = 1, BigBlinds = [2, 4], LevelsToBreak = 1, HasAddOn = true, BotsBuy = 0 });
        var (client, mirror) = await PlayAsync(tournament);
        // Checking or folding costs no more than the blinds, so the player is still seated when
        // the break comes.
        mirror.Decide = Wait;
        Assert.Equal(IDS_TOUR_NO_ADDON_TYPE, (await BuyAsync<MPBT_SysError>()).dwCode);

        await mirror.UntilAsync<MPSC_MoreChipsInfo>();
        Assert.Equal(60u, (await mirror.UntilAsync<MPSC_BreakTimeInfo>()).dwBreakTime);
        // Read within the break, to compare with the stack, the money and the number of hands
        // later on.
        var (money, stack, hands) = (Me.Balance.Chips, mirror.Stacks[mirror.OwnSeat], mirror.Hands);
        Assert.Equal(stack + 5_000, (await BuyAsync<MPSC_MoreChipsResult>()).n64Chips);
        var standing = await mirror.UntilAsync<MPSC_SemiInfo>();
        Assert.Equal((1, 0u), (standing.wRank, standing.tInBreakTime));
        Assert.Equal(IDS_TOUR_ADDON_MAX_COUNT, (await BuyAsync<MPBT_SysError>()).dwCode);
        Assert.Equal(money - 10_000_000, Me.Balance.Chips);

        await mirror.UntilAsync<MPSC_BreakTimeInfo>(end => end.bShowMsg == 0);
        // The hand count has not moved since the break, so the higher blinds are in force before
        // the next hand.
        Assert.Equal((4, hands), ((await mirror.UntilAsync<MPSC_LevelInfo>()).n64BBlind, mirror.Hands));
        await mirror.UntilAsync<MPSC_BreakTimeInfo>(next => next.bBreakTimeIndex == 2);
        // The second break has begun by now, and still the offer of the first is the only one
        // seen.
        Assert.Single(mirror.Seen.OfType<MPSC_MoreChipsInfo>());

        // Sends the same request each time; the caller names the answer it expects, the result or
        // an error.
        Task<T> BuyAsync<T>() where T : ZN_PK_HEADER
        {
            client.Send(new MPCS_MoreChipsReq { bButton = MD_RAB_ADDON });
            return mirror.UntilAsync<T>();
        }
    }
}
