/*
 * Checks how bets and pots appear as chips, by calling the events of a SeatTable and reading
 * amounts, texts and opacity. A bet is booked at once, but its text waits while chips fly; pots
 * wait for the bets that move into them. The screen therefore runs in short steps, to look before
 * and after landing. An amount of 1,000,000 reads as $1,000.
 */
using Skivo.Client.Table.Chips;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Tests.Seats;

public sealed class ChipTests
{
    /// <summary>
    /// The size is the number of digits less three, but at least 0: nine digits give 6. Chips run
    /// from the largest unit down and stop at 20. So 999, which would need 27, keeps two of its
    /// nine ones, and 123,456,789 ends within its thousands. An amount of 40 still gives one chip.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "")]
    [InlineData(40, 0, "100")]
    [InlineData(999, 0, "100 100 100 100 100 100 100 100 100 10 10 10 10 10 10 10 10 10 1 1")]
    [InlineData(2_500, 1, "1000 1000 100 100 100 100 100")]
    [InlineData(123_456_789, 6, "100000000 10000000 10000000 1000000 1000000 1000000 100000 100000 100000 100000 10000 10000 10000 10000 10000 1000 1000 1000 1000 1000")]
    public void An_amount_is_thrown_as_a_few_chips(long amount, int size, string chips)
    {
        Assert.Equal(size, ChipUnits.IndexOf(amount));
        Assert.Equal(chips, string.Join(' ', ChipUnits.Of(amount, 20)));
    }

    [Fact]
    public void A_bet_is_seen_when_its_chips_have_landed()
    {
        using var table = new SeatTable(9);
        table.Chips.EvtBetChip_AddBetting(2, 1_000_000);
        Assert.Equal("$1,000", Shown(table, 2));

        table.Screen.Run(0.1);
        // With chips in flight the two values part: lMoney is 3,000,000 at once, while the text
        // keeps the old bet until they land.
        table.Chips.EvtChipAni(2, 2_000_000);
        table.Chips.EvtBetChip_AddBetting(2, 2_000_000);
        Assert.Equal(3_000_000, table.Bet(2).lMoney);
        table.Screen.Run(0.2);
        Assert.Equal("$1,000", Shown(table, 2));
        table.Screen.Run(0.4);
        Assert.Equal("$3,000", Shown(table, 2));

        table.Chips.EvtBetChip_SubBetting(2, 3_000_000);
        Assert.Equal("", Shown(table, 2));
    }

    [Fact]
    public void Pots_grow_when_the_bets_come_and_go_to_their_winners()
    {
        using var table = new SeatTable(9);
        table.Chips.EvtBetChip_AddBetting(0, 5_000_000);
        table.Chips.EvtPotMoney(0, 5_000_000);
        table.Chips.EvtPotMoney(2, 800_000_000);
        table.Chips.EvtBetChip_MovePot();
        table.Screen.Run(0.1);
        Assert.Equal("", Pot(table, 0));
        table.Screen.Run(0.5);
        Assert.Equal("$5,000", Pot(table, 0));

        // The third pot stands for all further ones: what is left of it stays.
        table.Chips.EvtPotMoney_MoveToWinner(0, 5_000_000, [0, 5_000_000, 0]);
        // Pot 4 falls to the third pot. Of the 500,000,000 named here, seats 0 and 1 get
        // 300,000,000 and the share of -5 is passed over, so $200,000 stays. The 800,000,000 set
        // earlier does not enter into it.
        table.Chips.EvtPotMoney_MoveToWinner(4, 500_000_000, [200_000_000, 100_000_000, -5, 0, 0, 0, 0, 0, 0]);
        table.Screen.Run(0.2);
        Assert.Equal(["", "$200,000"], [Pot(table, 0), Pot(table, 2)]);
        Assert.Equal([true, true, false], Enumerable.Range(0, 3).Select(seat => Stack(table, seat).Alpha > 0));

        table.Screen.Run(1);
        Assert.DoesNotContain(Enumerable.Range(0, 9), seat => Stack(table, seat).Alpha > 0);
    }

    [Fact]
    public void A_new_picture_of_the_table_starts_from_nothing_and_adds_no_second_set()
    {
        using var table = new SeatTable(9);
        table.Chips.EvtBetChip_AddBetting(1, 5_000_000);
        table.Chips.EvtPotMoney(1, 9_000_000);
        // Hidden chips are counted too, or a second set could go unnoticed.
        var count = table.Root.AllBelow<Chip>(includeHidden: true).Count();
        table.SetUp(6);
        table.SetUp(9);
        Assert.Equal((count, 9, 9), (table.Root.AllBelow<Chip>(includeHidden: true).Count(), table.Slot.lUser.Count, table.Slot.lSit.Count));
        Assert.Equal(["", ""], [Shown(table, 1), Pot(table, 1)]);
        table.Chips.EvtBetChip_AddBetting(1, 1_000_000);
        Assert.Equal(1_000_000, table.Bet(1).lMoney);
    }

    [Fact]
    public void Seats_and_pots_that_are_none_are_left_alone()
    {
        using var table = new SeatTable(6);
        table.Log.Clear();
        // The cast of the constant -1 to a byte needs unchecked and gives 255. Both 255 and -1
        // stand for no seat and leave no log line, while numbers just past the end, such as seat 6
        // of six, are logged.
        unchecked
        {
            table.Chips.EvtBetChip_AddBetting((byte)-1, 100);
            table.Chips.EvtDealerChip_Move(-1);
            table.Slot.EvtUser_SetTurn(-1, 20);
            table.Slot.EvtUser_SetWinner((byte)-1, 0);
        }

        Assert.Empty(table.Log);
        table.Chips.EvtBetChip_AddBetting(6, 100);
        table.Chips.EvtPotMoney(3, 100);
        table.Slot.EvtUser_SetPanMoney(8, 100);
        Assert.Equal(3, table.Log.Count);
        Assert.DoesNotContain(table.Root.AllBelow<Chip>(), chip => chip.lMoney != 0);
    }

    private static string Shown(SeatTable table, int seat) => Amount(table.Bet(seat));

    private static string Pot(SeatTable table, int pot) => Amount(table.Chips.Object.Find($"_chipPots[{pot}]")!.Get<Chip>()!);

    /// <summary>
    /// Empty while the money label is transparent, whatever text it holds, so an amount not yet
    /// shown differs from a visible one.
    /// </summary>
    private static string Amount(Chip chip) =>
        chip.Object.Find("_trMoney")!.Widget!.Alpha > 0 ? SeatTable.Text(chip.Object, "_txtMoney") : "";

    private static Widget Stack(SeatTable table, int seat) => table.Bet(seat).Object.Find("_sprChip")!.Widget!;
}
