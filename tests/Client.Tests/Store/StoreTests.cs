/*
 * Plays the store from the lobby and from tables: buying, slow or failing lists, the free refill,
 * the end of a login, and the cashier with his web page. Each test drives the client by clicks,
 * keys or direct popup calls, waits with the inherited helpers, and then compares the screen with
 * the client's records, the house's balance or the number of requests. Requests are counted from
 * the start of a test, so the expected counts include those of earlier steps.
 */
using Skivo.Client.Store;
using Skivo.House.Web;
using Skivo.Platform.Headless;
using Skivo.Platform.Input;
using Skivo.Platform.Widgets;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Tests.Store;

public sealed class StoreTests : StoreTest
{
    /// <summary>
    /// Sorted by height on the screen, so the first name is that of the top row.
    /// </summary>
    private string[] Rows => [.. App.Stage.Root.AllBelow<itemInApp>().OrderByDescending(row => row.Object.WorldPosition.Y).Select(row => row.Object.Name)];

    /// <summary>
    /// The factors turn a row's number into a credit: a chip row counts thousands, so 5 on the
    /// label means 5,000 chips and no gems, while a gem row counts single gems.
    /// </summary>
    [Theory]
    [InlineData("btn_ChipStore", "gbchipbasic6", 1000, 0)]
    [InlineData("btn_DiaStore", "gbgembasic6", 0, 1)]
    public async Task A_purchase_credits_what_its_row_shows_and_a_cancelled_one_nothing(string key, string first, int chips, int gems)
    {
        var before = Player.Balance;
        await ClickAsync(key);
        await ClickAsync("$9.99");
        // The top row tells which tab is open, and one request shows that its list was fetched
        // only once.
        Assert.Equal((first, 1), (Rows[0], Asked("ShopList")));
        await ClickAsync("Cancel");
        await SeePopupsAsync("StorePopup");
        Assert.Equal(before, Player.Balance);

        await ClickAsync("$9.99");
        // The row for $9.99 has the same name as the top one but ends in 3, so gbchipbasic6
        // becomes gbchipbasic3.
        var shown = ((Label)Find(first.Replace('6', '3'))!.FindAnywhere("_lblResultChip")!.Widget!).Text;
        Assert.Equal((shown, "$9.99"), (Shown("_lblProduct"), Shown("_lblPrice")));
        await PayAsync();
        Assert.Equal((before.Chips + (NumberIn(shown) * chips), before.Diamonds + (NumberIn(shown) * gems)), (Player.Balance.Chips, Player.Balance.Diamonds));
        Assert.Equal(["StorePopup"], Popups);
        // A line of the log may mention a purchase token only in its masked form.
        Assert.DoesNotContain(Log, line => line.Text.Contains("PurchaseToken=", StringComparison.Ordinal) && !line.Text.Contains("PurchaseToken=***", StringComparison.Ordinal));
        Assert.Empty(Faults);
    }

    [Fact]
    public async Task A_late_list_belongs_to_the_tab_that_asked_and_no_list_is_asked_for_twice()
    {
        // Holds the chip list back for three seconds, long enough to change tabs while it is on
        // its way.
        Web.Script.On("MallType=5", Fault.Slow(TimeSpan.FromSeconds(3)));
        await ClickAsync("btn_ChipStore");
        await UntilAsync(() => Asked("MallType=5") > 0);
        Assert.Empty(Rows);
        // The last call leaves the gem tab open. The chip list that arrives later must not replace
        // its rows.
        App.PopupManager.ShowGemStore();
        App.PopupManager.ShowStore();
        App.PopupManager.ShowGemStore();
        await SeePopupsAsync("StorePopup");
        Assert.Equal("gbgembasic6", Rows[0]);

        await PressAsync(Key.Escape);
        await ClickAsync("btn_DiaStore");
        await ClickAsync("tap_BuyChip");
        // Two requests in all, one for each tab: reopening the store and going back to the chips
        // uses the list that came late, with its six entries.
        Assert.Equal(("gbchipbasic6", 6, 2), (Rows[0], App.GameManager._listChipPayment.Count, Asked("ShopList")));
    }

    [Theory]
    [MemberData(nameof(Failures))]
    [InlineData("empty")]
    public async Task A_list_that_does_not_come_is_told_and_can_be_asked_for_again(string failure)
    {
        // The empty case succeeds by its return code but brings no goods, and must end in the same
        // message as a real failure.
        Web.Script.On("ShopList", failure == "empty" ? Fault.Saying("""{"ReturnCode":0,"Cash":[]}""") : FaultOf(failure));
        await ClickAsync("btn_ChipStore");
        await SeeAsync(Text("UI_STORE_EMPTY"));
        Assert.Equal(0, App.PopupManager.LoadingCount);
        // Must come before the second try, which would otherwise meet the same fault.
        Web.Script.Clear();
        await ClickAsync(Text("UI_TRY_AGAIN"));
        await SeeAsync("gbchipbasic6");
        Assert.Null(Find(Text("UI_STORE_EMPTY")));
    }

    [Fact]
    public async Task Who_has_nothing_comes_from_the_lobby_to_the_refill_and_on_to_a_seat()
    {
        await LoseAllChipsAsync();
        await ClickAsync("_mainKey");
        await SeePopupsAsync(Text("STRING_SYS_ENOUGH_MONEY"));
        // Escape only closes the question; the same question answered with OK below leads to the
        // store.
        await PressAsync(Key.Escape);
        await SeePopupsAsync();

        await ClickAsync("_mainKey");
        await ClickAsync("OK");
        await ClickAsync("_btnRefill");
        await SeeAsync("(2/3)");
        Assert.Equal(["StorePopup"], Popups);
        // The house, the client's record and the label must agree. The label counts thousands,
        // hence the factor.
        Assert.Equal((Player.Balance.Chips, Player.Balance.Chips), (Known.n64TotalAccount, NumberIn(Shown("lblChip")) * 1000));

        await PressAsync(Key.Escape);
        await GoAsync(OpenTable(6, [1, 2]));
        await SitDownAsync(0);
    }

    /// <summary>
    /// The first attempt to sit down without chips brings the cheer-up popup over the store. The
    /// second brings the store alone, so its refill key can be clicked without closing anything
    /// first.
    /// </summary>
    [Fact]
    public async Task At_two_tables_the_refill_counts_once_and_the_offer_to_cheer_up_comes_once()
    {
        await GoAsync(OpenTable(6, [1], Family.Quarmel));
        await GoAsync(OpenTable(6, [1]));
        await LoseAllChipsAsync();
        await AskForASeatAsync();
        await SeePopupsAsync("StorePopup", "CheerUpPopup");
        await PressAsync(Key.Escape);
        await ClickAsync("_btnRefill");
        await SeeAsync("(2/3)");
        Assert.Equal((20_000_000, 20_000_000), (Player.Balance.Chips, Known.n64TotalAccount));

        await PressAsync(Key.Escape);
        await LoseAllChipsAsync();
        await AskForASeatAsync();
        await ClickAsync("_btnRefill");
        await SeeAsync("(1/3)");
        // Still one such request after two refills and two attempts to sit down.
        Assert.Equal(1, Asked("SalesType=2"));
        await PressAsync(Key.Escape);
        await SitDownAsync(0);

        // Calls the handler of seat 0 directly, then agrees to the question that follows for want
        // of chips.
        async Task AskForASeatAsync()
        {
            Game.Object.AllBelow<Client.Seats.SitButton>().First(button => button.cSeat == 0).OnSitButtonClick();
            await ClickAsync("OK");
        }
    }

    /// <summary>
    /// The first part asks with the chips a player starts with and is refused. The loop then uses
    /// up the three refills and asks once more: the counter reads 3, 2 and 1 before the accepted
    /// ones, and 0 before the refusal.
    /// </summary>
    [Fact]
    public async Task A_refill_is_refused_with_enough_chips_and_for_the_fourth_time()
    {
        bool LooksOffered() => ((Button)Find("_btnRefill")!.Widget!).Style == App.Stage.Resources.Styles.Get<ButtonStyle>("main");

        await ClickAsync("btn_ChipStore");
        await ClickAsync("_btnRefill");
        await SeeAsync(Text("STRING_POPUP_STORE_FREE_ALERT2"));
        Assert.False(LooksOffered());

        await PressAsync(Key.Escape);
        foreach (var (left, answer) in ((int, string)[])[(3, "(2/3)"), (2, "(1/3)"), (1, "(0/3)"), (0, Text("STRING_POPUP_STORE_FREE_ALERT3"))])
        {
            // Emptying the account first makes the next change end at exactly 7,999, whatever the
            // last refill gave.
            await LoseAllChipsAsync();
            Assert.True(Player.Change(chips: 7_999));
            await UntilAsync(() => Known.n64TotalAccount == 7_999, "the last chips");
            await ClickAsync("btn_ChipStore");
            await SeeAsync($"({left}/3)");
            Assert.Equal(left > 0, LooksOffered());
            await ClickAsync("_btnRefill");
            await SeeAsync(answer);
            // Even after an accepted refill the key loses its look at once, since the player now
            // has enough chips.
            Assert.False(LooksOffered());
            await PressAsync(Key.Escape);
        }
    }

    [Fact]
    public async Task The_store_closes_with_a_login_that_the_server_ends()
    {
        await ClickAsync("btn_ChipStore");
        await SeeAsync("_btnRefill");
        // The house ends the login from its side while the store is open, and the popup must not
        // survive into the login screen.
        House.VeloraMembers.Tell(Player, new LMSC_SysError { bType = 0, dwCode = 1 });
        await SeeAsync("Log in");
        Assert.DoesNotContain("StorePopup", Popups);
    }

    [Fact]
    public async Task The_chips_in_the_top_bar_lead_to_the_cashier_and_his_page()
    {
        // The @ and & in this name need escaping twice: as %40 and %26 in the address, and the &
        // as &amp; in the page.
        App.DataHelper.Overwrite(new Client.Core.Records.UserID("go@a&b"));
        await ClickAsync("btn_Cashier");
        await SeeAsync("Cashier");
        Assert.Equal(2, Texts.Count(text => text == "$200,000"));
        await ClickAsync("goBtnBuyChips");
        var page = Assert.Single(((HeadlessDevice)App.Device).Pages);
        Assert.EndsWith("/?cid=1359&snid=go%40a%26b&src=velora&region=ENG", page);

        // Nobody moves the clock for a browser, so it gets its answer at once.
        House.Manners.Lag = default;
        using var browser = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        Assert.Contains("go@a&amp;b", await browser.GetStringAsync(page, Stop));

        // Without a configured page the cashier still opens, but offers no key to buy.
        App.Settings.StorePages.Clear();
        await ClickAsync("btn_Cashier");
        await SeeAsync("Cashier");
        Assert.Null(Find("goBtnBuyChips"));
    }
}
