/*
 * Plays many hands of each kind of game and compares the stack built up from the table's messages
 * with the chips the account has in play. When the player leaves, nothing may stay in play. The
 * Quarmel test does the same with amounts that must be converted.
 */
using Skivo.House.Games;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.House.Tests.Games;

public sealed class ChipsTests : TableTest
{
    [Theory]
    [InlineData(MD_CLIENTTYPE_HO, 9, 200)]
    [InlineData(MD_CLIENTTYPE_HO, 6, 30)]
    [InlineData(MD_CLIENTTYPE_HO, 5, 30)]
    [InlineData(MD_CLIENTTYPE_SHORTDECK, 6, 15)]
    [InlineData(MD_CLIENTTYPE_AN_HO, 9, 15)]
    [InlineData(MD_CLIENTTYPE_OH, 6, 10)]
    [InlineData(MD_CLIENTTYPE_AN_OH, 6, 10)]
    [InlineData(MD_CLIENTTYPE_SC, 5, 15)]
    [InlineData(MD_CLIENTTYPE_SC_HL, 5, 15)]
    public async Task Every_chip_is_where_the_messages_say_for_an_evening(int kind, int seats, int hands)
    {
        var me = SignUp("player");
        var table = Open(kind, seats, 1_000);
        var money = me.Balance.Chips;
        // Fills the other seats and leaves seat 0 to the player.
        Seat(table, [.. Enumerable.Range(1, seats - 1)]);
        var (client, mirror) = await JoinAsync(table, me, MD_APST_SITDOWN | MD_APST_BUYIN, 0);
        await mirror.UntilAsync<MPSC_SeatDown2>(seat => seat.rSeatData.nUserNo == me.Number);
        await mirror.HandsAsync(hands);

        Assert.Equal(mirror.Stacks[0], me.Balance.InPlay);
        client.Send(new MPBT_ConnectClose());
        await mirror.UntilAsync<MPSC_SeatInfo>(info => info is { cSeat: 0, dwSeatState: 0 });
        Assert.Equal(0, me.Balance.InPlay);
        // Makes sure that chips really changed hands; a session without wins or losses would prove
        // little.
        Assert.NotEqual(money, me.Balance.Chips);
    }

    [Fact]
    public async Task Quarmel_tables_count_in_their_own_unit_and_pay_the_account_back()
    {
        var me = SignUp("player");
        var table = Open(MD_CLIENTTYPE_HO, 6, family: Family.Quarmel);
        Seat(table, 1, 2, 3);
        var (client, mirror) = await JoinAsync(table, me, MD_APST_SITDOWN, 0);
        await mirror.HandsAsync(30);
        // The table counts in units and the account in chips, so the stack is multiplied to
        // compare.
        Assert.Equal(mirror.Stacks[0] * Stakes.QuarmelUnit, me.Balance.InPlay);
        client.Send(new MPBT_ConnectClose());
        var left = await mirror.UntilAsync<MPSC_CONNECT_CLOSE_RES>();
        // The total sent on leaving is in units again, rounded down by the integer division.
        Assert.Equal(me.Balance.Chips / Stakes.QuarmelUnit, left.n64TotalAccount);
        Assert.Equal(0, me.Balance.InPlay);
    }
}
