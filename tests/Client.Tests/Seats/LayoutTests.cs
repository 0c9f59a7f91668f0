/*
 * Checks how seats are turned around the player and that nothing on the table covers anything
 * else. The turning is read from Slot and Chips side by side, since each keeps its own numbering
 * and bets would land at the wrong player if they differed. The other two tests fill a table, let
 * it come to rest and have Overlaps.Find list each pair of things that collide.
 */
using Skivo.Client.Table;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Tests.Seats;

public sealed class LayoutTests
{
    /// <summary>
    /// The place is (seat - mySeat + seats / 2) modulo seats, with the half rounded down. For 9
    /// seats and my seat 7, seat 0 gets 0 - 7 + 4 = -3, which is 6, and seat 7 gets 4, the middle.
    /// </summary>
    [Theory]
    [InlineData(9, 7, "6 7 8 0 1 2 3 4 5")]
    [InlineData(6, 1, "2 3 4 5 0 1")]
    [InlineData(5, 0, "2 3 4 0 1")]
    [InlineData(8, 2, "2 3 4 5 6 7 0 1")]
    public void My_seat_turns_to_the_middle_and_chips_turn_with_it(byte seats, sbyte mySeat, string places)
    {
        using var table = new SeatTable(seats, mySeat);
        Assert.Equal(places, string.Join(' ', table.Slot.lUser.Select(user => user.bClientSeatNum)));
        Assert.Equal(places, string.Join(' ', Enumerable.Range(0, seats).Select(seat => table.Chips.GetClientSeat((byte)seat))));

        table.Chips.EvtBetChip_OutUser(mySeat);
        table.Slot.EvtUser_OutUser(mySeat);
        Assert.Equal(Enumerable.Range(0, seats), table.Slot.lUser.Select(user => (int)user.bClientSeatNum));
        Assert.Equal(Enumerable.Range(0, seats), Enumerable.Range(0, seats).Select(seat => table.Chips.GetClientSeat((byte)seat)));
    }

    /// <summary>Everything that can stand on a table at the same time, with long amounts.</summary>
    [Theory]
    [InlineData(9, 3)]
    [InlineData(9, -1)]
    [InlineData(6, 0)]
    [InlineData(6, -1)]
    [InlineData(5, 4)]
    [InlineData(5, -1)]
    public void Nothing_on_the_table_lies_on_anything_else(byte seats, sbyte mySeat)
    {
        using var table = new SeatTable(seats, mySeat);
        for (byte i = 0; i < seats; i++)
        {
            table.Chips.EvtBetChip_AddBetting(i, 123_456_000);
        }

        for (byte i = 0; i < 3; i++)
        {
            table.Chips.EvtPotMoney(i, 23_456_000);
        }

        for (var i = 0; i < 5; i++)
        {
            table.Board.EvtTableCard_Setting(i, 20, ME_RunItTwice.NONE);
        }

        for (var dealer = 0; dealer < seats; dealer++)
        {
            table.Chips.EvtDealerChip_SetPos(dealer);
            // Overlaps skips whatever is moving, so the dealer button needs time to arrive or the
            // check would miss it.
            table.Screen.Run(1.5);
            var overlaps = Overlaps.Find(table.Root);
            Assert.True(overlaps.Length == 0, $"dealer {dealer}: {overlaps}");
        }
    }

    [Theory]
    [InlineData(9, 3, VLDefine.MD_CLIENTTYPE_HO)]
    [InlineData(6, 0, VLDefine.MD_CLIENTTYPE_HO)]
    [InlineData(6, 0, VLDefine.MD_CLIENTTYPE_OH)]
    [InlineData(5, 4, VLDefine.MD_CLIENTTYPE_HO)]
    [InlineData(5, 4, VLDefine.MD_CLIENTTYPE_SC)]
    public void A_won_amount_lies_on_nothing(byte seats, sbyte mySeat, byte kind)
    {
        using var table = new SeatTable(seats, mySeat, kind: kind);
        var seen = new HashSet<string>();
        for (byte seat = 0; seat < seats; seat++)
        {
            table.Chips.EvtDealerChip_SetPos(seat);
            table.Slot.EvtUser_ReturnMoney(seat, 123_456_000);
            table.Screen.Run(1.5);
            // Other overlaps are not this test's matter, so lines without the won amount are
            // dropped. The seat is put in front to tell the cases apart in the failure.
            seen.UnionWith(Overlaps.Find(table.Root).Split('\n').Where(line => line.Contains("won", StringComparison.Ordinal)).Select(line => $"seat {seat}: {line}"));
            // Lets this amount disappear before the next seat gets one.
            table.Screen.Run(3);
        }

        Assert.Empty(seen);
    }
}
