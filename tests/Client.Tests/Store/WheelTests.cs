/*
 * Spins the lucky wheel in the lobby against a house whose next prize the test can choose. The
 * tests compare four views of a spin: the label under the pointer, the prize card, the top bar and
 * the house's balance. They also cover paid spins, failing requests, interruptions and the reward
 * table. OpenAsync must come before a click on the spin key, and StepToAsync needs the wheel to
 * exist, since it turns it in the house and then has the client ask for its state.
 */
using Skivo.Client.Lobby.Pages;
using Skivo.Client.Shell;
using Skivo.Client.Store;
using Skivo.Client.Store.Wheel;
using Skivo.House.Accounts;
using Skivo.House.Web;
using Skivo.Platform.Input;

namespace Skivo.Client.Tests.Store;

public sealed class WheelTests : StoreTest
{
    /// <summary>
    /// Parts of the requests' text, used both to set faults and to count what was asked.
    /// </summary>
    private const string Spin = "HourlyBonusItem_Set", State = "HourlyBonusInfo_Get";

    protected override bool BearsPauses => false;

    private LuckyWheel Wheel => App.Stage.Root.GetBelow<LuckyWheel>()!;

    private (long Chips, long Gems) TopBar => (NumberIn(Shown("lblChip")), NumberIn(Shown("lblDiamond")));

    // Money is shown in thousands.
    private (long Chips, long Gems) Owned => (Player.Balance.Chips / 1000, Player.Balance.Diamonds);

    /// <summary>
    /// Runs through four prizes of each gift kind, and brings the wheel back to the same step
    /// before each spin.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    [InlineData(5)]
    public async Task Pointer_card_and_credit_agree_and_the_top_bar_waits_for_them(int count)
    {
        FrameTime = 0.1;
        // Enough gems for the many paid spins, so that none ends in the question to buy more.
        Player.Change(diamonds: 1_000_000);
        await OpenAsync();
        foreach (var prize in from kind in Enum.GetValues<GiftKind>() from index in Enumerable.Range(0, 4) select (kind, index))
        {
            await StepToAsync(count);
            House.Promotions.Prize = prize;
            // Taken before the click, because the spin changes the balance, the tickets and the
            // price of the next spin.
            var (before, tickets, price) = (Player.Balance, Player.Tickets.ToList(), Wheel.isFreeSpin ? 0 : Wheel.nextDiaValue);
            await ClickAsync("_btnSpin");
            await SeeAsync("lblPrizeInfo");
            // The card is already up, but the top bar has only paid the price. The prize must not
            // show there yet.
            Assert.Equal((before.Chips / 1000, before.Diamonds - price), TopBar);

            // The pointer is at the top of the wheel, so the label with the greatest height is the
            // one it has stopped at.
            var (kind, _, label) = Find("objWheel")!.Get<PrizeLabels>()!.All.MaxBy(amount => amount.Label.Object.WorldPosition.Y);
            // Works out the prize from what the house booked. Gems need the price added back: 100
            // gems less a price of 10 plus a prize of 5 leave 95, and 95 - 100 + 10 is 5. A ticket
            // is the single one that was not there before, valued by its buy-in in thousands.
            var credit = prize.kind switch
            {
                GiftKind.Chips => (Player.Balance.Chips - before.Chips) / 1000,
                GiftKind.Ticket => Player.Tickets.Except(tickets).Single().BuyIn / 1000,
                _ => Player.Balance.Diamonds - before.Diamonds + price,
            };
            Assert.Equal(((int)prize.kind, credit, credit), (kind, NumberIn(label.Text), NumberIn(Shown("lblPrizeInfo"))));
            await UntilAsync(() => !Wheel.spinning, "the next spin");
            await UntilAsync(() => TopBar == Owned, "the new balance in the top bar");
        }

        Assert.Empty(Faults);
    }

    [Fact]
    public async Task A_paid_spin_takes_the_last_gems_and_without_any_the_box_leads_to_the_gem_tab()
    {
        // A prize in chips, so that the gems stay at zero after the spin has taken the last of
        // them.
        House.Promotions.Prize = (GiftKind.Chips, 0);
        await OpenAsync();
        await StepToAsync(1);
        // Adds the difference, so the player ends up with exactly the price of one spin, whether
        // he had more or less.
        Player.Change(diamonds: Wheel.nextDiaValue - Player.Balance.Diamonds);
        await KnowBalanceAsync();
        await ClickAsync("_btnSpin");
        await UntilAsync(() => !Wheel.spinning, "the next spin");
        Assert.Equal((0, 0, 1), (Player.Balance.Diamonds, TopBar.Gems, Asked(Spin)));

        await ClickAsync("_btnSpin");
        await ClickAsync("OK");
        await SeePopupsAsync("StorePopup");
        // The count of spins is still one: without gems the client asks the player and not the
        // house.
        Assert.Equal((StorePopup.StoreType.DiaStore, 1), (App.PopupManager.GetPopup<StorePopup>()!.curType, Asked(Spin)));
    }

    [Theory]
    [MemberData(nameof(Failures))]
    public async Task A_spin_that_fails_is_told_and_costs_nothing(string failure)
    {
        await OpenAsync();
        await StepToAsync(1);
        Web.Script.On(Spin, FaultOf(failure));
        await ClickAsync("_btnSpin");
        // A silent house sends no answer at all, so the box appears only when the client itself
        // gives up; hence the long limit.
        await SeeAsync("OK", limit: 70);
        await ClickAsync("OK");
        // The price must be back in the top bar before the second try, which then has to succeed.
        await UntilAsync(() => !Wheel.spinning && TopBar.Gems == Player.Balance.Diamonds, "the gems");
        Web.Script.Clear();
        await ClickAsync("_btnSpin");
        await SeeAsync("lblPrizeInfo");
    }

    [Theory]
    [InlineData("HourlyBonusItemInfo", "refused")]
    [InlineData("HourlyBonusItemInfo", "missing")]
    [InlineData(State, "refused")]
    [InlineData(State, "unreadable")]
    public async Task A_wheel_that_is_not_loaded_says_so_and_asks_again(string question, string failure)
    {
        // Set before the scene is loaded again, so that the new lobby's own requests meet the
        // fault.
        Web.Script.On(question, FaultOf(failure));
        App.SceneManager.SetScene(SceneManager.eScene.Lobby);
        await RunAsync(5);
        Web.Script.Clear();
        await ClickAsync("btn_LuckyBonus");
        // The click gives a message and stays on the room page. It also makes the client ask
        // again, for OpenAsync below succeeds only once the state has loaded.
        Assert.NotNull(Find(Text("STRING_HOURLYBONUS_NOEVENT")));
        Assert.True(App.Stage.Root.GetBelow<LobbyPages>()!.IsRoomPage);
        await OpenAsync();
    }

    [Theory]
    [InlineData("escape", 0)]
    [InlineData("escape", 3)]
    [InlineData("table", 0)]
    [InlineData("lost", 0)]
    public async Task What_cuts_a_spin_short_leaves_nothing_blocked(string cut, int delay)
    {
        // The fourth chip prize, which the message below gives as 5,000 chips.
        House.Promotions.Prize = (GiftKind.Chips, 3);
        // Slows only the first spin. One second after the click, a delay of 0 has let the answer
        // in, while a delay of 3 leaves it still on its way when the spin is cut short.
        Web.Script.On(Spin, Fault.Slow(TimeSpan.FromSeconds(delay)), times: 1);
        await OpenAsync();
        await ClickAsync("_btnSpin");
        await RunAsync(1);
        switch (cut)
        {
            case "escape":
                await PressAsync(Key.Escape);
                // Whoever leaves the wheel still learns of the prize, by a message instead of the
                // card.
                await SeeAsync("You win 5,000 chips!", limit: 4);
                await UntilAsync(() => TopBar == Owned && !Wheel.spinning, "the prize in the top bar");
                await OpenAsync();
                await ClickAsync("_btnSpin");
                await SeeAsync("lblPrizeInfo");
                break;
            case "table":
                await GoAsync(OpenTable(6, [1]));
                await SitDownAsync(0);
                break;
            default:
                House.VeloraLobby.DropAll();
                // The box must lie on top and take clicks soon, without waiting for the spin that
                // was cut off.
                await Me.UntilAsync(() => Find("OK", mustBeReachable: true) != null, "a box that can be answered", limit: 3);
                await ClickAsync("OK");
                await Me.LogInAsync("player");
                await OpenAsync();
                // Leaves before the check for faults, which the other two ways go through.
                return;
        }

        Assert.Empty(Faults);
    }

    /// <summary>
    /// Grades stand three to a page, so columns 0 and 3 are each the first on theirs. That is why
    /// the marker is expected at the same X in both cases.
    /// </summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(35, 3)]
    public async Task The_reward_table_marks_the_own_grade_on_its_page_and_shows_plain_amounts(int level, int column)
    {
        // Thresholds start at index 0 for level 1. The gems pay for the turns that StepToAsync
        // makes.
        Player.Change(points: Levels.Thresholds[level - 1], diamonds: 1000);
        await OpenAsync();
        await StepToAsync(5);
        await ClickAsync("btn_RewardTable");
        await RunAsync(1);
        var marker = Find("objMyGrade")!;
        Assert.Equal(($"lblArray[{column}]", -276), (marker.Parent!.Name, marker.WorldPosition.X));
        Assert.Equal(Wheel.hourlyBonusTableData!.table_RewardChip[column, 0], NumberIn(marker.Parent.Get<PrizeLabels>()!.All.First().Label.Text));
        await ClickAsync(column == 0 ? "page_1" : "page_0");
        await UntilAsync(() => Math.Abs(marker.WorldPosition.X) > 540, "the other page");
    }

    /// <summary>
    /// Waits for the state first, since a click before that only brings the message that there is
    /// no event.
    /// </summary>
    private async Task OpenAsync()
    {
        await UntilAsync(() => App.Stage.Root.GetBelow<LuckyWheel>() is { isLoaded: true }, "the wheel's state");
        await ClickAsync("btn_LuckyBonus");
        await SeeAsync("_btnSpin");
    }

    // Turns the wheel behind the client's back, and lets it ask where it stands.
    private async Task StepToAsync(int count)
    {
        // Reads the state anew after each turn, because a turn moves the step and decides whether
        // the next one is free. A turn that the house refuses returns null and fails the test.
        while (Player.Wheel.At(Clock.GetUtcNow()) is var state && state.Step != count)
        {
            Assert.NotNull(Player.Wheel.Turn(Player, isFree: state.MinutesToFree == 0, Clock.GetUtcNow()));
        }

        var isTold = false;
        // Subscribed before EndSpin, which makes the client ask for the state, so the answer can't
        // slip by unnoticed.
        Wheel.Changed += () => isTold = true;
        Wheel.EndSpin();
        await UntilAsync(() => isTold, "the wheel's state");
        await KnowBalanceAsync();
        await RunAsync(0.7);
    }
}
