/*
 * Checks how PrizePool splits a tournament's prize pool into places and how it works out the pool
 * itself. The tests build their input with Tournament, which passes the wanted pool in as the
 * guarantee, and compare amounts, ranks and percentages with worked figures. The set number
 * chooses the scheme: 0 and 2 share by percentage according to the field, while 1 pays tickets
 * first.
 */
using Skivo.Protocol.Lobby;
using Skivo.Protocol.Prizes;

namespace Skivo.Protocol.Tests;

public sealed class PrizeTests
{
    /// <summary>
    /// In the ticket case, 1,000,000 pays for three tickets of 300,000, so ranks 1 to 3 show a
    /// prize of 0 and the remaining 100,000 is split 50, 30 and 20 percent over ranks 4 to 6. With
    /// a pool of 50, rank 10 would get 1.75 percent, less than one unit, and the list ends at rank
    /// 9.
    /// </summary>
    [Theory]
    [InlineData(0, 120, 1_000_000, "1:300000 10:17500 11:10000 20:10000", 20)]
    [InlineData(0, 0, 1_000_000, "1:700000 2:300000", 2)]
    [InlineData(2, 64, 1_000_000, "9:30000 10:24000 12:24000", 12)]
    [InlineData(2, 2, 1_000_000, "1:1000000", 1)]
    [InlineData(1, 0, 1_000_000, "1:0 3:0 4:50000 5:30000 6:20000", 6)]
    [InlineData(0, 120, 50, "1:15 9:1", 9)]
    public void Pools_are_shared_out_by_their_set(byte set, ushort field, long pool, string places, int count)
    {
        var list = PrizePool.GetPrizeList(Tournament(set, field, pool));

        Assert.Equal(count, list.Count);
        Assert.Equal(Enumerable.Range(1, count), list.Select(place => place.nRank));
        foreach (var place in places.Split(' ').Select(text => text.Split(':').Select(long.Parse).ToArray()))
        {
            // Ranks count from 1 and the list from 0.
            Assert.Equal(place[1], list[(int)place[0] - 1].lPrize);
        }
    }

    [Fact]
    public void Shares_are_shown_in_percent()
    {
        // Index 10 is rank 11, whose 10,000 of 1,000,000 is 1 percent.
        Assert.Equal(1f, PrizePool.GetPrizeList(Tournament(0, 120, 1_000_000))[10].fRate);
        Assert.Equal(2.4f, PrizePool.GetPrizeList(Tournament(2, 64, 1_000_000))[9].fRate);
    }

    [Fact]
    public void A_ticket_tournament_without_a_buy_in_gives_the_rest_to_one_player()
    {
        var tournament = Tournament(1, 0, 1_000_000);
        tournament.t_tour_info.dwBuyin = 0;

        // The 100,000 left after three tickets is not split when the buy-in is 0, and goes whole
        // to the last entry.
        Assert.Equal(100_000, PrizePool.GetPrizeList(tournament)[^1].lPrize);
    }

    [Fact]
    public void The_pool_is_what_was_paid_but_not_less_than_promised()
    {
        var tournament = Tournament(0, 0, pool: 0);
        // This buy-in is above int.MaxValue, so the sum fails if it is done in 32 bits.
        tournament.t_tour_info.dwBuyin = 3_000_000_000;
        tournament.t_chip_info = new MS_T_ChipInfo { wBuyinCnt = 3, wDoubleBuyinCnt = 1, wRebuyCnt = 2, wAddonCnt = 4 };
        tournament.t_semi_info.dwAddon = 1_000;
        // A double buy-in counts twice: 3 + 2 × 1 + 2 = 7 buy-ins make 21,000,000,000, and four
        // add-ons of 1,000 bring 4,000 more.
        Assert.Equal(21_000_004_000, PrizePool.GetTotalPrize(tournament));

        tournament.wMinRegistration = 10;
        // Ten registrations at the buy-in exceed what was paid and replace it; the add-ons are not
        // put on top.
        Assert.Equal(30_000_000_000, PrizePool.GetTotalPrize(tournament));

        tournament.t_tour_info.lGuarantee = 50_000_000_000;
        Assert.Equal(50_000_000_000, PrizePool.GetTotalPrize(tournament));
    }

    /// <summary>
    /// No chips are counted here, so the guarantee decides the pool. The ticket price matters to
    /// set 1.
    /// </summary>
    private static LMSC_TLBasicInfo4 Tournament(byte set, ushort field, long pool)
    {
        var tournament = new LMSC_TLBasicInfo4 { bPrizeSet = set, lPrizePerTicket = 300_000 };
        tournament.t_tour_info.dwBuyin = 10_000;
        tournament.t_tour_info.wTotalEntrantCnt = field;
        tournament.t_tour_info.lGuarantee = pool;
        return tournament;
    }
}
