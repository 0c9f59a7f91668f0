/*
 * Takes purchases from the dialog to the player's account. BuyAsync creates a player, opens the
 * dialog and answers it, after which the client asks the house for credit and shows the result in
 * a label. The tests compare that label, the balance, the callback count and LoadingCount, which
 * must be back at zero when a purchase ends.
 */
using Skivo.Client.Shell;
using Skivo.Client.Web.Device;
using Skivo.Client.Web.Tracking;
using Skivo.House.Accounts;
using Skivo.House.Web;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Tests.Web;

public sealed class PurchaseTests : WebClientTest
{
    /// <summary>
    /// BuyAsync sets this and _before, so they mean nothing until it has run.
    /// </summary>
    private Account _player = null!;
    private long _before;
    /// <summary>
    /// Counts the calls of the callback given to InAppBuy, so a purchase told twice would show as
    /// 2.
    /// </summary>
    private int _bought;

    protected override bool HasContent => true;

    [Fact]
    public async Task A_paid_purchase_raises_the_account_and_says_so()
    {
        // An open page must be closed by the time the purchase has gone through.
        App.PopupManager.OpenWebPopup("https://example.com/offer");
        await BuyAsync("gbchipbasic2", "OnPay");
        await UntilAsync(() => Shows("Your chips have arrived: $24,200"));
        Assert.Null(App.Stage.Root.GetBelow<WebPopup>());
        // The balance rises by 24,200,000 while the label says $24,200, a thousandth of it.
        Assert.Equal((24_200_000, 1, 0), (_player.Balance.Chips - _before, _bought, App.PopupManager.LoadingCount));
        Assert.Contains("/mobile/mall/api_GameChipShopBuy_set_V3.asp", Assert.Single(House.Log.Requests).Path);
        Assert.DoesNotContain(Lines, line => line.Text.Contains("PurchaseToken=") && !line.Text.Contains("PurchaseToken=***"));
    }

    [Fact]
    public async Task A_purchase_that_is_not_paid_asks_the_service_nothing()
    {
        await BuyAsync("gbchipbasic2", "OnRefuse");
        // Gives a request that was sent by mistake a second to appear in the log.
        await RunAsync(1);
        Assert.Empty(House.Log.Requests);
        Assert.Equal((0, 0), (_bought, App.PopupManager.LoadingCount));
    }

    /// <summary>
    /// A ReturnCode other than success is shown as a number. Text that is no JSON, JSON without a
    /// ReturnCode and a refused request all count as an api error. A null answer selects the
    /// refusal.
    /// </summary>
    [Theory]
    [InlineData("""{"ReturnCode":7,"ProductId":"gbchipbasic2"}""", "Error Payment code-7")]
    [InlineData("<html>busy</html>", "Error Payment code(api error)")]
    [InlineData("""{"ReturnMsg":"maintenance"}""", "Error Payment code(api error)")]
    [InlineData(null, "Error Payment code(api error)")]
    public async Task A_purchase_that_is_not_credited_says_so_and_leaves_nothing_waiting(string? answer, string message)
    {
        House.Script.On("GameChipShopBuy", answer == null ? Fault.Refusing : Fault.Saying(answer));
        await BuyAsync("gbchipbasic2", "OnPay");
        await UntilAsync(() => Shows(message));
        Assert.Equal((0, 0), (_bought, App.PopupManager.LoadingCount));
    }

    [Theory]
    [InlineData("closeWebview", 0)]
    [InlineData("gbchipbasic2", 1)]
    public void What_an_open_page_posts_closes_it_and_may_be_a_product(string message, int purchases)
    {
        App.PopupManager.OpenWebPopup("https://example.com/offer");
        App.Device.TakePagePost(message);
        // The first message has closed the page, so this product must be ignored. If it were
        // taken, the counts would be 1 and 2 instead of 0 and 1.
        App.Device.TakePagePost("gbgembasic2");
        Assert.Null(App.Stage.Root.GetBelow<WebPopup>());
        Assert.Equal(purchases, App.Stage.Root.AllBelow<PurchaseDialog>().Count());
    }

    [Fact]
    public async Task An_answer_that_takes_most_of_a_minute_is_waited_for()
    {
        // Far beyond the 15 s after which other requests are given up, so a purchase needs a
        // longer limit of its own.
        House.Script.On("GameChipShopBuy", Fault.Slow(TimeSpan.FromSeconds(55)));
        await BuyAsync("gbgembasic2", "OnPay");
        await UntilAsync(() => Shows("Your gems have arrived: 297"), 60);
    }

    [Fact]
    public async Task Each_of_two_purchases_at_a_time_is_told_to_its_own_screen()
    {
        // Applies to requests that name this product, so the first purchase is still waiting when
        // the second begins 16 s later.
        House.Script.On("gbgembasic2", Fault.Late(TimeSpan.FromSeconds(30)));
        await BuyAsync("gbgembasic2", "OnPay");
        await RunAsync(16);
        var other = 0;
        App.AndroidManager.InAppBuy("gbchipbasic2", () => other++);
        await RunAsync(0.1);
        // The first purchase's dialog has to be gone by now, or First would find that one and
        // refuse the wrong purchase.
        App.Stage.Root.Children.First(child => child.Name == "PurchaseDialog").Send("OnRefuse", required: true);
        await UntilAsync(() => Shows("Your gems have arrived: 297"), 60);
        Assert.Equal((1, 0, 0), (_bought, other, App.PopupManager.LoadingCount));
    }

    [Fact]
    public async Task The_record_of_the_other_store_goes_out_as_a_form()
    {
        Accounts.Create(new SignUp("player", "secret", "Player1"), out var player);
        App.GlobalData.g_iMyUserNo = player!.Number;
        // The plus, slash and equals signs in the receipt would be changed by a form that did not
        // escape them. The identifier becomes the key under which the account keeps the purchase.
        App.AndroidManager.IOSIAP_Success("""{"identifier":"order 1","item_name":"skivo","ProductId":"gbgembasic2","sandbox":"Sandbox","receipt_data":"a+b/c="}""");
        await UntilAsync(() => Shows("Your gems have arrived: 297"));
        Assert.Equal("gbgembasic2", player.Purchases["order 1"]);
    }

    /// <summary>
    /// The first two products differ by a final 0, so matching by the beginning of the name would
    /// mix them up. For the unknown "ticket" Find gives null, and so both values are null.
    /// </summary>
    [Theory]
    [InlineData("gbchiplvo10", TrackingID.OFFER_LEVEL10_BUY, 89.99)]
    [InlineData("gbchiplvo1", TrackingID.OFFER_LEVEL1_BUY, 0.99)]
    [InlineData("gbgembasic2", TrackingID.GEM_499_BUY, 4.99)]
    [InlineData("gbchipsp1", TrackingID.OFFER_STARTERPACK_BUY, 0.99)]
    [InlineData("ticket", null, null)]
    public void Products_count_as_their_own_events(string product, string? token, double? price) =>
        Assert.Equal((token, price), (PurchaseEvents.Find(product)?.Bought, PurchaseEvents.Find(product)?.Price));

    /// <summary>
    /// Opens the dialog for a new player and presses the button whose method is named by answer.
    /// The credit may still be on its way on return, so callers wait for a label.
    /// </summary>
    private async Task BuyAsync(string product, string answer)
    {
        Accounts.Create(new SignUp("player", "secret", "Player1"), out var player);
        _player = player!;
        // Read before buying, so that the rise can be worked out later.
        _before = _player.Balance.Chips;
        App.GlobalData.g_iMyUserNo = _player.Number;
        App.AndroidManager.InAppBuy(product, () => _bought++);
        await RunAsync(0.1);
        App.Stage.Root.Children.First(child => child.Name == "PurchaseDialog").Send(answer, required: true);
    }

    /// <summary>
    /// Compares whole labels, so a longer text that contains the message does not count.
    /// </summary>
    private bool Shows(string text) => App.Stage.Root.AllBelow<Label>().Any(label => label.Text == text);
}
