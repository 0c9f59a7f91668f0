/*
 * Plays Omaha against the test's own house, from sitting down to the end of a hand. In the first
 * two tests Script.Deal fixes the cards and Then the moves of the opponent in seat 2, so that the
 * outcome is known; the third watches the strip of tables while another table is in front.
 */
using Skivo.Client.Seats.Offers;
using Skivo.Client.Table.Strip;
using Skivo.Client.Tests.Holdem;
using Skivo.House.Rules;
using Skivo.Platform.Widgets;
using static Skivo.Client.Core.stOPTION_DATA;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Client.Tests.OmahaStud;

public sealed class OmahaPlayTests : HoldemTest
{
    private const Buttons Follow = Buttons.Check | Buttons.Call | Buttons.AllInCall | Buttons.RunItTwice;

    [Fact]
    public async Task A_hand_is_run_twice_and_my_best_hand_is_that_of_the_board_which_I_win()
    {
        var table = OpenTable(6, [], kind: MD_CLIENTTYPE_OH);
        // Four cards for me, four for the opponent, then two boards of five. On Qc 2d 9s 5c Jd his
        // queens make three of a kind; on Jh 2h Ts 6c 9h my Ah Kh make a flush.
        table.Script.Deal(Parse("Ah 7c 8d Kh Qs Qd 3c 4s Qc 2d 9s 5c Jd Jh 2h Ts 6c 9h")).Then(2, Follow);
        await GoAsync(table);
        await SitDownAsync(0);
        // Chosen before the opponent comes, so it is already set when the hand begins.
        await ClickAsync("_objRunItTwice");
        table.Come(Accounts.Invented.First(), 2, 3 * table.Stakes.BigBlind);
        await AllInAsync();
        await UntilAsync(() => Board.Length == 10, "the second board");
        // Each wins one board, so both get back what they brought; for him that is three big
        // blinds, 12,000. The check runs as the next hand starts.
        await PlayAsync(1, _ => "_objFold", () => Assert.Equal([200_000, 0, 12_000, 0, 0, 0], Stacks));

        Assert.Equal(Parse("Ah Kh Jh 2h 9h"), App.GameManager.GetBestHand(MD_CLIENTTYPE_OH).Cards);
        Assert.Empty(Faults);
    }

    [Fact]
    public async Task Who_loses_his_chips_is_told_so_and_finds_the_buy_in_behind_the_box()
    {
        var table = OpenTable(6, [], kind: MD_CLIENTTYPE_OH);
        table.Script.Deal(Parse("2c 3d 7h 8s As Ad Ks Kd Ah Kh Qc Jd 2s"));
        for (var move = 0; move < 8; move++)
        {
            table.Script.Then(2, Buttons.Check | Offer.Calls);
        }

        await GoAsync(table);
        await SitDownAsync(0);
        table.Come(Accounts.Invented.First(), 2, table.Stakes.MostBuyIn);

        // At pot limit it takes every street to get them in.
        for (var fold = MoveKeysAt(Game).First(); Stacks[0] > 0;)
        {
            await UntilAsync(() => fold.IsActive, "my turn");
            // The stack is noted before the bet and must fall before the next round; otherwise the
            // loop could act twice on the same turn.
            var before = Stacks[0];
            await AllInAsync();
            await UntilAsync(() => Stacks[0] < before, "my bet");
        }

        // He has more, so nothing says that he has not.
        await UntilAsync(() => Game.Object.GetBelow<Buyin>(includeHidden: true)!.IsOpen, "the buy-in");
        await RunAsync(0.5);
        Assert.Null(Find(Text("STRING_SYS_ENOUGH_MONEY")));
        await ClickAsync("Sit down");
        await UntilAsync(() => Stacks[0] > 0, "new chips");
        Assert.Empty(Faults);
    }

    [Fact]
    public async Task The_strip_shows_four_cards_beside_a_whole_name_and_folds_them()
    {
        // Else the table comes to the screen as soon as it asks me, and its slot has nothing to offer.
        App.GameManager.SetOption(eGameOption.None);
        await GoAsync(OpenTable(6, []));
        await GoAsync(OpenTable(6, [2], kind: MD_CLIENTTYPE_AN_OH));
        await SitDownAsync(0);
        // Both are taken while the Omaha table is in front, because the fold is checked on it
        // after the other table has come forward.
        var (omaha, slots) = (Slot, App.Stage.Root.AllBelow<ShortcutItem>().ToArray());
        // Index 3 is the fourth card, which a two-card table does not need.
        await UntilAsync(() => slots[1].Object.FindAnywhere("_sprCard[3]")!.IsActive, "four cards in the strip");
        Assert.False(((Label)slots[1].Object.FindAnywhere("_lblName")!.Widget!).IsCut);

        slots[0].OnClickItem();
        await ClickAsync("_btnFold");
        await UntilAsync(() => omaha.lUser[0].IsFold, "the fold", 3);
        // Folding from the strip must leave the first table in front.
        Assert.Equal(1, App.GameManager.ActiveServerID);
        Assert.Empty(Faults);
    }
}
