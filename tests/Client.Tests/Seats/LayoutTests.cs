using Skivo.Client.Table;

namespace Skivo.Client.Tests.Seats;

public sealed class LayoutTests
{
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
            table.Screen.Run(1.5);
            var overlaps = Overlaps.Find(table.Root);
            Assert.True(overlaps.Length == 0, $"dealer {dealer}: {overlaps}");
        }
    }
}
