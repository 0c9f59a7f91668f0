using Skivo.Client.Table.Strip;
using Skivo.Client.Tests.Holdem;
using Skivo.House.Rules;
using Skivo.Platform.Widgets;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Client.Tests.OmahaStud;

public sealed class OmahaPlayTests : HoldemTest
{
    private const Buttons Follow = Buttons.Check | Buttons.Call | Buttons.AllInCall | Buttons.RunItTwice;

    [Fact]
    public async Task A_hand_is_run_twice_and_my_best_hand_is_that_of_the_board_which_I_win()
    {
        var table = OpenTable(6, [], kind: MD_CLIENTTYPE_OH);
        table.Script.Deal(Parse("Ah 7c 8d Kh Qs Qd 3c 4s Qc 2d 9s 5c Jd Jh 2h Ts 6c 9h")).Then(2, Follow);
        await GoAsync(table);
        await SitDownAsync(0);
        await ClickAsync("_objRunItTwice");
        table.Come(Accounts.Invented.First(), 2, 3 * table.Stakes.BigBlind);
        await AllInAsync();
        await UntilAsync(() => Board.Length == 10, "the second board");
        await PlayAsync(1, _ => "_objFold", () => Assert.Equal([200_000, 0, 12_000, 0, 0, 0], Stacks));

        Assert.Equal(Parse("Ah Kh Jh 2h 9h"), App.GameManager.GetBestHand(MD_CLIENTTYPE_OH).Cards);
        Assert.Empty(Faults);
    }

    [Fact]
    public async Task The_strip_shows_four_cards_beside_a_whole_name_and_folds_them()
    {
        await GoAsync(OpenTable(6, []));
        await GoAsync(OpenTable(6, [2], kind: MD_CLIENTTYPE_AN_OH));
        await SitDownAsync(0);
        var (omaha, slots) = (Slot, App.Stage.Root.AllBelow<ShortcutItem>().ToArray());
        await UntilAsync(() => slots[1].Object.FindAnywhere("_sprCard[3]")!.IsActive, "four cards in the strip");
        Assert.False(((Label)slots[1].Object.FindAnywhere("_lblName")!.Widget!).IsCut);

        slots[0].OnClickItem();
        await ClickAsync("_btnFold");
        await UntilAsync(() => omaha.lUser[0].IsFold, "the fold");
        Assert.Empty(Faults);
    }
}
