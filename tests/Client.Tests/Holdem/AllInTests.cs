/*
 * Plays all-in hands with a fixed deck against scripted rivals, and checks what the client shows
 * and what the stacks become. Deal lists two cards for each player, from seat 0 upwards, and then
 * the board; Then says which seat acts next and what it may do. The script has to be ready before
 * the hand can start, that is, before the last player needed sits down.
 */
using Skivo.Client.Table;
using Skivo.Client.Table.Strip;
using Skivo.House.Rules;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Tests.Holdem;

public sealed class AllInTests : HoldemTest
{
    /// <summary>
    /// Lets a rival go along with whatever he faces, without ever raising.
    /// </summary>
    private const Buttons Follow = Buttons.Check | Buttons.Call | Buttons.AllInCall;

    [Fact]
    public async Task A_hand_that_is_run_twice_shows_and_pays_both_boards()
    {
        var table = OpenTable(6, [2]);
        // Aces at seat 0 meet kings at seat 2. The first board, 2c 7h 9d 4s 5s, leaves the aces
        // ahead; the second brings Kc and gives the kings three of a kind. So both stacks end at
        // 200,000 again.
        table.Script.Deal(Parse("As Ad Ks Kd 2c 7h 9d 4s 5s Kc 8h 3c Jd 6d")).Then(2, Follow | Buttons.RunItTwice).Then(2, Follow | Buttons.RunItTwice);
        await GoAsync(table);
        await SitDownAsync(0);
        await ClickAsync("_objRunItTwice");
        await AllInAsync();
        await UntilAsync(() => Board.Length == 10, "the second board");
        Assert.Equal(Parse("2c 7h 9d 4s 5s Kc 8h 3c Jd 6d"), Board);
        await SeeAsync("First board");

        // Each has won a board, and nobody has lost.
        var strip = Game.Object.GetAbove<GameSceneManager>()!.Object.GetBelow<MultiShortcut>()!.Slots[0];
        var told = new HashSet<string>();
        // The words on the strip may be gone by the end of the hand, so they are gathered while it
        // runs.
        await PlayAsync(1, _ => "_objFold", () => Assert.Equal([200_000, 0, 200_000, 0, 0, 0], Stacks),
            look: () => told.UnionWith(strip.Object.AllBelow<Label>().Select(label => label.Text)));
        Assert.Contains("Win", told);
        Assert.DoesNotContain("Lose", told);
        Assert.Empty(Faults);
    }

    [Theory]
    [InlineData("Qs Qd", "Win")]
    [InlineData("8s 3d", "Lose")]
    public async Task The_strip_tells_a_short_stack_how_the_main_pot_went_whoever_gets_the_side_pot(string cards, string word)
    {
        var (table, other) = (OpenTable(6, []), OpenTable(6, []));
        await GoAsync(table);
        await SitDownAsync(0);
        var strip = Game.Object.GetAbove<GameSceneManager>()!.Object.GetBelow<MultiShortcut>()!.Slots[0];
        // Seat 2 has jacks and seat 4 tens, so the side pot goes to seat 2 in both cases. Queens
        // win the main pot, while 8s 3d makes no pair and loses it.
        table.Script.Deal(Parse($"{cards} Js Jd Ts Td 2c 7h 9d 4s 5s")).Then(2, Buttons.Call).Then(4, Buttons.AllInRaise).Then(2, Buttons.AllInCall);
        foreach (var (rival, seat) in Accounts.Invented.Zip([2, 4]))
        {
            // Three times my stack lets the rivals bet on beyond my all-in, which makes the side
            // pot.
            Assert.True(table.Come(rival, seat, 3 * Stacks[0]));
        }

        await AllInAsync();
        // From the second table he sees the first one only through its strip.
        await GoAsync(other);
        var told = new HashSet<string>();
        FramesRan += () => told.UnionWith(strip.Object.AllBelow<Label>().Select(label => label.Text).Where(text => text is "Win" or "Lose"));
        await UntilAsync(() => told.Count > 0, "a word about the main pot");

        // The side pot and the result follow.
        await RunAsync(4);
        Assert.Equal([word], told);
        Assert.Empty(Faults);
    }

    /// <summary>
    /// An empty answer presses nothing, and the offer must then end like Skip.
    /// </summary>
    [Theory]
    [InlineData("Buy", true)]
    [InlineData("Skip", false)]
    [InlineData("", false)]
    public async Task A_leader_can_insure_his_hand(string answer, bool isPaid)
    {
        var table = OpenTable(6, [2]);
        table.Script.Deal(Parse("As Ad Kh Qh 2h 7h 9c 3h 4c")).Then(2, Follow).Then(2, Follow).Then(2, Follow);
        await GoAsync(table);
        await SitDownAsync(0);
        await UntilAsync(() => Find("_objCall") != null, "my turn");
        await ClickAsync("_objCall");
        await UntilAsync(() => Board.Length == 3, "the flop");
        await AllInAsync();

        // After the flop 45 cards are unseen, which gives 990 pairs for turn and river. The aces
        // win with 619 of them, 62.53%, and the flush draw with 371, 37.47%.
        await SeeAsync("62.53%");
        await SeeAsync("37.47%");
        if (answer.Length > 0)
        {
            await ClickAsync(answer);
        }

        // The flush is there, and one card can't help the aces any more.
        await UntilAsync(() => Board.Length == 4, "the turn");
        await RunAsync(1);
        Assert.Equal(isPaid, Texts.Contains("100.00%"));
        await PlayAsync(1, keys => keys[0], () => Assert.Equal(HeldAt(table), Stacks));
        // The aces lose the pot either way. Only who bought the insurance still has a seat and
        // chips, though fewer than the 200,000 he came with.
        Assert.Equal(isPaid, Game.IsSeated && Stacks[0] is > 0 and < 200_000);
        Assert.Empty(Faults);
    }
}
