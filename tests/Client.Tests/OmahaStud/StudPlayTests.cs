/*
 * Plays hands of seven-card stud, high and low, through a running client at a house table whose
 * deck and rivals are scripted. SitAsync opens that table, fixes the cards and the rivals' checks
 * and seats the players, so it comes before anything that reads the hand. CheckUntilAsync then
 * carries the hand on by checking until the moment a test wants to look at. The results are read
 * from the client's own view, by way of Known, Stacks and the labels, and not from the house.
 */
using Skivo.Client.Games.OmahaStud;
using Skivo.Client.Seats.Poker;
using Skivo.Client.Table.Cards;
using Skivo.Client.Table.Strip;
using Skivo.Client.Tests.Holdem;
using Skivo.House.Rules;
using Skivo.Platform.Input;
using Skivo.Platform.Widgets;
using static Skivo.Protocol.GameCommon.VLDefine;
using HouseTable = Skivo.House.Games.Table;

namespace Skivo.Client.Tests.OmahaStud;

public sealed class StudPlayTests : HoldemTest
{
    /// <summary>
    /// The third hand dealt in SitAsync is mine, so this must stay 2 while the invented players
    /// take seats 0 and 1.
    /// </summary>
    private const int MySeat = 2;
    private const long Ante = 2_000;

    // Seat 0 shows kings, so that it opens every street, and has two pairs. Invented players declare what their cards are good for.
    private const string Kings = "As Ah Ks Kd Qh 9h 9d";
    /// <summary>
    /// The first three cards are dealt together and the others one a street. SevenLow makes
    /// 7-5-4-3-2, which loses the low to the 6-4-3-2-A of SixLow; SixLow has only four clubs, so it
    /// is no flush.
    /// </summary>
    private const string SevenLow = "2c 3d 4h 5s 7c Qd Jc", Tens = "Tc Td 8s Jh Qd 2s 3s";
    private const string WheelAndFlush = "Ac 2d 3c 4c 5c 6c 8d", SixLow = "Ac 2d 3c 4c 6c 8d Jd";

    /// <summary>
    /// Nobody bets, so the pot is 6,000 and a half is worth 3,000, or 1,000 more than the ante.
    /// Declaring low with SixLow wins one half and the kings win the other. Swing with the flush
    /// takes both halves, a gain of 4,000, but swing with SixLow loses the high side and with it
    /// everything. Against the tens nobody goes low, so the kings win the whole pot. Without a
    /// declaration even the best hand loses its ante.
    /// </summary>
    [Theory]
    [InlineData(SevenLow, SixLow, "Low", 1_000, -2_000, 1_000)]
    [InlineData(SevenLow, WheelAndFlush, "Swing", -2_000, -2_000, 4_000)]
    [InlineData(SevenLow, SixLow, "Swing", 1_000, 1_000, -2_000)]
    [InlineData(Tens, SixLow, "High", 4_000, -2_000, -2_000)]
    [InlineData(SevenLow, WheelAndFlush, "", -2_000, 1_000, 1_000)]
    public async Task The_pot_of_three_antes_goes_by_the_declarations(string second, string mine, string declared, long gain0, long gain1, long gain2)
    {
        var table = await SitAsync(second, mine);
        var start = table.Stakes.UsualBuyIn;
        await CheckUntilAsync(() => Find("btnHigh") != null);
        Assert.Equal((3 * Ante, 3 * Ante), (Total, OnTheFelt));
        Assert.Equal(mine == SixLow ? "↑ High card" : "↑ Flush", ((Label)Slot.lUser[MySeat].Object.FindAnywhere("_objJokboHi")!.Widget!).Text);
        await SeeAsync("↓ High card");
        // With nothing declared there is no click, and the wait below lasts until the table has
        // gone on without my answer.
        if (declared.Length > 0)
        {
            await ClickAsync(declared);
        }

        await UntilAsync(() => Slot.lUser.Exists(user => user.Winner.IsWinner), "the winners");
        // The table has five seats, so the two that stay empty count as zero.
        Assert.Equal([start + gain0, start + gain1, start + gain2, 0, 0], Stacks);
        // By now the second player's seven cards are open to me, hidden ones included. Both sides
        // are sorted because the order in which they lie does not matter here.
        Assert.Equal(Parse(second).Order(), Known(Me, 1).Order());
        Assert.Empty(Faults);
    }

    [Theory]
    [InlineData("_SelectOpenCard", 3, "")]
    [InlineData("_objCheck", 5, "Ks Kd Qh")]
    [InlineData("btnHigh", 7, "Ks Kd Qh 9h")]
    public async Task Who_comes_or_comes_back_in_a_hand_sees_what_lies_open_and_no_more(string moment, int cards, string open)
    {
        var watcher = await AddPlayerAsync("Rival");
        var table = await SitAsync(SevenLow, SixLow);
        // The key alone would not do: the check key comes on several streets, so the number of my
        // cards picks out the right one.
        await CheckUntilAsync(() => Find(moment) != null && Known(Me, MySeat).Length == cards);
        House.VeloraGames.DropAll();
        await ClickAsync("Yes");
        await GoAsync(table, watcher);
        await UntilAsync(() => TableOf(Me) is { IsSeated: true }, "my seat");

        Assert.Equal(Parse(SixLow)[..cards], Known(Me, MySeat));
        // The first two cards and the seventh are hidden, so the open ones are numbers three to
        // six. With five cards dealt the slice is 2..5, three cards; with seven it stops at 6 and
        // gives four.
        Assert.Equal(open.Length == 0 ? [] : Parse(SixLow)[2..Math.Min(cards, 6)], Known(watcher, MySeat));
        Assert.All([Me, watcher], player => Assert.Equal(open.Length == 0 ? [] : Parse(open), Known(player, 0)));
        // Coming back must not cost a second ante.
        Assert.Equal(3 * Ante, Total);
        await SeeAsync("↓ High card", 1);
        await CheckUntilAsync(() => Slot.lUser.Exists(user => user.Winner.IsWinner));
        Assert.Equal([1_000, 1_000, -2_000], Stacks[..3].Select(stack => stack - table.Stakes.UsualBuyIn));
        Assert.Empty(Faults);
    }

    [Fact]
    public async Task Choice_and_declaration_call_me_from_another_table_and_are_answered_to_their_own()
    {
        var other = OpenTable(6, []);
        await GoAsync(other);
        await SitAsync(SevenLow, SixLow);
        // The stud table is remembered as an object, because TableOf(Me) changes as soon as
        // another table comes to the front. The first shortcut belongs to the table opened first,
        // the second to the stud table.
        var (stud, slots) = (Game, App.Stage.Root.AllBelow<ShortcutItem>().ToArray());

        // Looking away is what makes the next wait mean something: the client has to bring the
        // stud table back by itself.
        slots[0].OnClickItem();
        await UntilAsync(() => TableOf(Me) == stud && Find("_SelectOpenCard") != null, "the call to choose");
        await RunAsync(0.5);
        // The first card is the ace. Choosing it swaps it with the third, so Ac 2d 3c becomes 3c
        // 2d Ac.
        Screen.Click(stud.Object.GetBelow<ChooseCard>()!.Object.Children[0]);
        await UntilAsync(() => Known(Me, MySeat).SequenceEqual(Parse("3c 2d Ac")), "my ace in the open place", 5);

        // The ace opens the first street, the kings all others.
        await CheckUntilAsync(() => Known(Me, MySeat).Length == 7);
        await ClickAsync("_objCheck");
        slots[0].OnClickItem();
        await UntilAsync(() => ShownIn(slots[1]) == 7, "seven cards in the strip");
        await UntilAsync(() => TableOf(Me) == stud, "the call to declare");
        await ClickAsync("Low");
        await UntilAsync(() => Slot.lUser[MySeat].Winner.IsWinner, "my half");
        Assert.Empty(Faults);

        static int ShownIn(ShortcutItem slot) => slot.Object.AllBelow<Picture>().Count(picture => picture.Object.Name.StartsWith("_sprCard[", StringComparison.Ordinal));
    }

    [Fact]
    public async Task A_chat_line_leads_to_a_stud_table_with_company()
    {
        await GoAsync(OpenTable(6, []));
        await SitDownAsync(0);
        await FillAsync("_inputChat", "/stud");
        await PressAsync(Key.Enter);
        // The table counts as found only when at least three stacks hold chips, so an empty one
        // would not pass.
        await UntilAsync(() => TableOf(Me) is SevenGame && Stacks.Count(stack => stack > 0) >= 3, "the stud table");
        Assert.Contains(Texts, text => text.StartsWith("Stud", StringComparison.Ordinal) && text.Contains("Ante 2", StringComparison.Ordinal));
        Assert.Null(Game.Object.FindAnywhere("historyKey"));
    }

    /// <summary>
    /// Takes the cards one player's client shows face up at a seat, in the order they lie there.
    /// Cards that are face down are left out, so the length also tells how many are known.
    /// </summary>
    private static byte[] Known(TestPlayer player, int seat) =>
        [.. TableOf(player).Object.GetBelow<UserSlot>()!.lUser[seat].Cards.Hand.Where(card => card.IsOpen).Select(card => card.bCardNum)];

    /// <summary>I sit behind two players who only check.</summary>
    private async Task<HouseTable> SitAsync(string second, string mine)
    {
        var table = OpenTable(5, [], kind: MD_CLIENTTYPE_SC_HL);
        byte[][] hands = [Parse(Kings), Parse(second), Parse(mine)];
        // Each hand gets its first three cards in one go, then the streets pass round the hands
        // one card at a time. That is 9 + 12 = 21 cards, beginning As Ah Ks, 2c 3d 4h, Ac 2d 3c,
        // and then Kd 5s 4c.
        table.Script.Deal([.. hands.SelectMany(hand => hand[..3]), .. Enumerable.Range(3, 4).SelectMany(street => hands.Select(hand => hand[street]))]);
        // There are five rounds of betting, from the third card to the seventh, and both rivals
        // need a check for each.
        for (var street = 0; street < 5; street++)
        {
            table.Script.Then(0, Buttons.Check).Then(1, Buttons.Check);
        }

        FrameTime = 1.0 / 20;
        await GoAsync(table);
        await SitDownAsync(MySeat);
        Assert.All(Accounts.Invented.Zip([0, 1]), comer => Assert.True(table.Come(comer.First, comer.Second, table.Stakes.UsualBuyIn)));
        return table;
    }

    private async Task CheckUntilAsync(Func<bool> isThere)
    {
        while (true)
        {
            // Waits for either event, then tests the wanted one first. A caller who waits for the
            // check key itself therefore finds it still unpressed.
            await UntilAsync(() => isThere() || Find("_objCheck") != null, "my turn");
            if (isThere())
            {
                return;
            }

            await ClickAsync("_objCheck");
        }
    }
}
