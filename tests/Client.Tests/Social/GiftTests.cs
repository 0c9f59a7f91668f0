/*
 * Checks that gifts in the bag are handed over once, and that the rows, the counters and the house
 * agree afterwards, also when answers fail or come late. The tests open the bag, wait for its
 * three gifts, and take the first by its own key or the whole list by "Receive all". Faults on
 * GiftBox_get hit the loading of the list, those on GiftBox_set the handing over.
 */
using Skivo.Client.Social.Bag;
using Skivo.Client.Tests.Lobby;
using Skivo.Client.Tests.Store;
using Skivo.House.Web;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Tests.Social;

/// <summary>The gifts in the bag.</summary>
public sealed class GiftTests : LobbyTest
{
    private string[] Gifts => [.. App.Stage.Root.AllBelow<itemGift>().Select(row => Shown(row, "lblGiftName"))];

    /// <summary>
    /// Looked up at each use, so once a gift has gone this is the key of the one that moved up.
    /// </summary>
    private SceneObject FirstKey => App.Stage.Root.GetBelow<itemGift>()!.Object.GetBelow<Button>()!.Object;

    [Fact]
    public async Task One_gift_and_then_all_bring_what_their_rows_say_once()
    {
        var before = Player.Balance;
        await ClickAsync("btn_MyBag");
        await UntilAsync(() => Gifts is ["Chips: $500", "Tickets: 1", "Gems: 20"], "the gifts");
        // The answer takes two seconds, so the three quick presses fall within the time of one
        // request. The count of Mode=1 at the end shows that no second one was sent.
        Web.Script.On("GiftBox_set", Fault.Slow(TimeSpan.FromSeconds(2)), 1);
        await RunAsync(1);
        Screen.Point(FirstKey);
        for (var press = 0; press < 3; press++)
        {
            App.Stage.Input.PressPointer();
            await RunAsync(0.02);
            App.Stage.Input.ReleasePointer();
        }

        await SeeAsync("Chips received: $500");
        await UntilAsync(() => Gifts is ["Tickets: 1", "Gems: 20"], "the others");
        await SeeAsync("$200,500");

        await ClickAsync("Receive all");
        await SeeAsync("All gifts received");
        await SeeAsync(Text("STRING_POPUP_MYBAG_GETGIFTLIST_NO"));
        // The row's $500 are 500,000 chips, as amounts are shown divided by a thousand. The ticket
        // joins one that the player already had.
        Assert.Equal((before.Chips + 500_000, before.Diamonds + 20, 2), (Player.Balance.Chips, Player.Balance.Diamonds, Player.Tickets.Count));
        await SeeAsync($"{before.Diamonds + 20}");
        await UntilAsync(() => ((Counter)Find("_ticketCount")!.Widget!).Count == 2, "the tickets");
        Assert.False(((Button)Find("_btnAllReceive")!.Widget!).IsEnabled);
        Assert.Single(Web.Log.Requests, request => request.Query.Contains("Mode=1", StringComparison.Ordinal));
        Assert.Empty(Faults);
    }

    [Fact]
    public async Task The_second_click_of_a_double_click_leaves_the_gift_that_moves_up()
    {
        await ClickAsync("btn_MyBag");
        await UntilAsync(() => Gifts.Length == 3, "the gifts");
        await Me.ClickAsync(FirstKey);
        await UntilAsync(() => Gifts.Length == 2, "the others");
        // The pointer still rests where the first key was, and "Tickets: 1" has moved under it. A
        // press at this moment must do nothing, while the click a second later counts again.
        App.Stage.Input.PressPointer();
        App.Stage.Input.ReleasePointer();
        await RunAsync(1);
        Assert.Equal(["Tickets: 1", "Gems: 20"], Gifts);

        await Me.ClickAsync(FirstKey);
        await UntilAsync(() => Gifts is ["Gems: 20"], "the last one");
    }

    [Theory]
    [MemberData(nameof(StoreTest.Failures), MemberType = typeof(StoreTest))]
    public async Task A_gift_that_is_not_given_stays_and_says_so(string failure)
    {
        var told = failure == "refused" ? App.StringPack.Format("STRING_COMMON_ERRORCODE", 5) : Text("STRING_POP_NETWORK_ERROR").TrimEnd();
        Web.Script.On("GiftBox_get", StoreTest.FaultOf(failure), 1);
        await ClickAsync("btn_MyBag");
        await SeeAsync(told);
        await ClickAsync("OK");
        Assert.Empty(Gifts);

        // The page asks anew whenever it is shown.
        await ClickAsync("Messages");
        await ClickAsync("Gifts");
        await UntilAsync(() => Gifts.Length == 3, "the gifts");
        Web.Script.On("GiftBox_set", StoreTest.FaultOf(failure), 1);
        await ClickAsync("Receive all");
        // The message may take long to come, hence the higher limit. Afterwards the rows and the
        // house must both still hold three gifts.
        await SeeAsync(told, limit: 70);
        await ClickAsync("OK");
        Assert.Equal((3, 3, 0), (Gifts.Length, Player.Gifts.Count, App.PopupManager.LoadingCount));
    }

    /// <summary>
    /// A delay below 0 means that no answer comes, and 20 that it comes after twenty seconds. The
    /// house has given the gift in either case, so the client must report success: no rows are left
    /// after taking all, two after taking one.
    /// </summary>
    [Theory]
    [InlineData(20, false)]
    [InlineData(-1, false)]
    [InlineData(-1, true)]
    public async Task What_was_given_without_an_answer_in_time_is_told_as_given(int delay, bool isAll)
    {
        await ClickAsync("btn_MyBag");
        await UntilAsync(() => Gifts.Length == 3, "the gifts");
        Web.Script.On("GiftBox_set", Fault.Late(delay < 0 ? Timeout.InfiniteTimeSpan : TimeSpan.FromSeconds(delay)));
        await (isAll ? ClickAsync("Receive all") : Me.ClickAsync(FirstKey));
        await SeeAsync(isAll ? "All gifts received" : "Chips received: $500", limit: 70);
        await UntilAsync(() => Gifts.Length == (isAll ? 0 : 2), "the others");
        await SeeAsync("$200,500");
    }

    private static string Shown(itemGift row, string label) => ((Label)row.Object.FindAnywhere(label)!.Widget!).Text;
}
