/*
 * Plays tournaments in a house through a client and checks the outcome from two sides: the
 * messages gathered by the client's mirror and the state of the tournament object. A test opens a
 * tournament from a plan, enters it with PlayAsync and then waits for messages. Where money
 * matters, the balance is noted before PlayAsync, because the price is taken during that call. The
 * last test plays nothing and puts table counts straight to the balancing rule.
 */
using Skivo.House.Rules;
using Skivo.House.Tests.Games;
using Skivo.House.Tournaments;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;
using Skivo.Protocol.Lobby;
using Skivo.Protocol.Prizes;
using Status = Skivo.Protocol.GameCommon.MPSC_T_StatusInfo.eType;

namespace Skivo.House.Tests.Tournaments;

public sealed class WholeTournamentTests : TournamentTest
{
    [Theory]
    [InlineData(Game.Holdem, 0)]
    [InlineData(Game.Holdem, 1)]
    [InlineData(Game.Omaha, 2)]
    public async Task No_chip_is_lost_every_place_is_given_once_and_the_prizes_are_those_of_the_list(Game game, int prizeSet)
    {
        var tournament = await OpenAsync(new TournamentPlan
        {
            Game = game, PrizeSet = prizeSet, PrizeTicket = 40_000_000, HasDoubleBuyIn = true, Rebuys = 2, HasAddOn = true, BotsBuy = 0.5,
        });
        var before = Me.Balance.Chips;
        var (client, mirror) = await PlayAsync(tournament);
        Assert.Equal([4, 5, 5], tournament.Tables.Select(table => table.Sitters.Count).Order());

        mirror.Decide = Wait;
        var told = await mirror.UntilAsync<MPSC_PrizeInfo2>();
        Assert.IsType<MPSC_StageClear>(await client.NextAsync());
        for (; !tournament.IsOver; await client.PassAsync(TimeSpan.FromSeconds(20)))
        {
            // Chips come in only as stacks of 5,000: one or two at the buy-in, one for each rebuy
            // and one for the add-on. A double entrant with one rebuy and a single one with the
            // add-on make 3 + 2 = 5 stacks, so 25,000 chips must lie between them at each step.
            var stacks = tournament.Entrants.Sum(entrant => (entrant.IsDouble ? 2 : 1) + entrant.Rebuys + (entrant.HasAddOn ? 1 : 0));
            Assert.Equal(5_000 * stacks, tournament.Entrants.Sum(entrant => entrant.Chips));
            Assert.True(Clock.Passed < TimeSpan.FromMinutes(35), "It never ends.");
        }

        var entrants = tournament.Entrants.OrderBy(entrant => entrant.Place).ToList();
        Assert.Equal(Enumerable.Range(1, 14), entrants.Select(entrant => entrant.Place));
        // The winner ends with all the chips, so his chips divided by 5,000 give the number of
        // stacks sold: 100,000 chips mean 20. The expected list is computed from that count and
        // the plan's own values.
        var prizes = PrizePool.GetPrizeList(new LMSC_TLBasicInfo4
        {
            t_tour_info = new MS_T_TourInfo3 { dwBuyin = 10_000_000, wTotalEntrantCnt = 14 }, bPrizeSet = (byte)prizeSet, lPrizePerTicket = 40_000_000,
            t_semi_info = new MS_T_SemiInfo(),
            t_chip_info = new MS_T_ChipInfo { wBuyinCnt = (ushort)(entrants[0].Chips / 5_000) },
        });
        // OfType drops the places without a prize and keeps the order by place, so this also
        // checks who gets which prize.
        Assert.Equal(prizes, entrants.Select(entrant => entrant.Prize).OfType<VLF_PrizeTable>());
        Assert.Equal(entrants.Single(entrant => entrant.Player == Me).Place, told.wRank);
        Assert.Equal((before - 11_000_000 + told.n64Prize, 0), (Me.Balance.Chips, Me.Balance.InPlay));
        Assert.Contains(mirror.Seen, message => message is MPSC_HO_AnteInfo or MPSC_OH_AnteInfo);
    }

    [Fact]
    public async Task Who_is_left_alone_is_moved_to_the_final_table_with_his_stack()
    {
        var tournament = await OpenAsync(new TournamentPlan { Others = 3, Seats = 3, BigBlinds = [10_000] });
        var (_, mirror) = await PlayAsync(tournament);
        var (mine, other) = (tournament.TableOf(Me)!, tournament.Tables.Single(table => table != tournament.TableOf(Me)));
        // The blinds put everybody all in: I win, and the others share their pots.
        mine.Script.Deal(CardText.Parse((mine.Sitters[0].Player == Me ? "As Ad 7c 2d" : "7c 2d As Ad") + " Ah Kd 9c 4s 3h"));
        // Ten hands are laid out for the other table, which may play on while mine finishes. The
        // board is a royal flush, so each pot is split and both players there stay in.
        for (var hand = 0; hand < 10; hand++)
        {
            other.Script.Deal(CardText.Parse("2c 3d 2d 3c As Ks Qs Js Ts"));
        }

        await mirror.UntilAsync<MPSC_StageClear>();
        mirror.Seen.Clear();
        await mirror.UntilAsync<MPSC_T_StatusInfo>(status => status is { bType: Status.eSI_CHANGE_TABLE, n64Data: 1 });
        Assert.Equal(
            [(Status.eSI_CHANGE_TABLE, 0), (Status.eSI_FINAL_TABLE, 1), (Status.eSI_FINAL_TABLE_STATE, 1), (Status.eSI_CHANGE_TABLE, 1L)],
            mirror.Seen.OfType<MPSC_T_StatusInfo>().Select(status => (status.bType, status.n64Data)));
        var snapshot = mirror.Seen.OfType<MPSC_HO_TableInfo5>().Single();
        // Two starting stacks of 5,000 make the 10,000 that move with me.
        Assert.Equal((Me.Number, 10_000), (snapshot.rSeatData[snapshot.cSeat].nUserNo, snapshot.rSeatData[snapshot.cSeat].n64Account));
        Assert.Equal([other], tournament.Tables);
        await mirror.UntilAsync<MPSC_StageInfo>(stage => stage.dwSeatedMark == 0b111);
    }

    [Fact]
    public async Task Who_leaves_is_blinded_away_may_come_back_and_is_refunded_when_the_house_closes()
    {
        var tournament = await OpenAsync(new TournamentPlan { Others = 1, BigBlinds = [100] });
        var before = Me.Balance.Chips;
        Assert.Equal(VLDefineString.IDS_TABLE_ENTER_ERROR, (await (await KnockAsync(tournament)).Mirror.UntilAsync<MPBT_SysError>()).dwCode);

        var (client, _) = await PlayAsync(tournament);
        client.Send(new MPBT_ConnectClose());
        await Lobby.PassAsync(TimeSpan.FromMinutes(4));
        var (_, mirror) = await KnockAsync(tournament);
        await mirror.UntilAsync<MPSC_HO_SelectReq>();
        Assert.Contains(mirror.Seen, message => message is MPSC_T_StatusInfo { bType: Status.eSI_FINAL_TABLE_STATE, n64Data: 1 });
        // At least one big blind of 100 is gone from the 5,000, and something is left to come back
        // to.
        Assert.InRange(mirror.Stacks[mirror.OwnSeat], 1, 4_900);

        House.Tournaments.Dispose();
        Assert.Equal((before, 0), (Me.Balance.Chips, Me.Balance.InPlay));
    }

    [Fact]
    public async Task Who_sits_out_is_dealt_in_and_asked_nothing_until_he_is_back()
    {
        var (client, mirror) = await PlayAsync(await OpenAsync(new TournamentPlan { Others = 1, BigBlinds = [100] }));
        SitOut(1);
        await mirror.HandsAsync(3);
        Assert.Empty(mirror.Seen.OfType<MPSC_HO_SelectReq>());
        // My seat still makes moves, so it was dealt in and the house acted for it.
        Assert.Contains(mirror.Seen, message => message is SelectBody move && move.cSeat == mirror.OwnSeat);
        SitOut(0);
        await mirror.UntilAsync<MPSC_HO_SelectReq>();

        void SitOut(byte isTicked) => client.Send(new MPBT_HO_CheckOptionInfo { bType = CheckOptionBody.Type.eCI_SITOUTNEXTHAND, bCheck = isTicked });
    }

    /// <summary>
    /// A star marks a table that is not resting: it may receive a player but not give one. With 6
    /// seats, 6 and 4 differ by two, so one player moves; 5, 4 and 5 are even enough and need all
    /// three tables. 4, 4* and 4 would fit at two tables, so the first gives its players up. When
    /// NextMove returns null the pattern does not match, and the result is null.
    /// </summary>
    [Theory]
    [InlineData("6 6 6", null)]
    [InlineData("5 4 5", null)]
    [InlineData("6 4", "0>1")]
    [InlineData("6* 4", null)]
    [InlineData("4 4* 4", "0>1")]
    [InlineData("5* 3* 4", "2>1")]
    [InlineData("0 1 5*", "1>2")]
    [InlineData("3* 3*", null)]
    [InlineData("0 2", null)]
    public void Players_are_taken_only_from_tables_that_rest(string tables, string? move) => Assert.Equal(
        move, TableBalance.NextMove([.. tables.Split(' ').Select(table => (table[0] - '0', table.EndsWith('*')))], 6) is var (from, to) ? $"{from}>{to}" : null);
}
