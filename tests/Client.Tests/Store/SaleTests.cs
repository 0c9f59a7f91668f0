/*
 * Checks the offers in the lobby and at a table: the starter pack, the limited offer in steps, and
 * those for a level, a tournament and a player out of chips. Tests script the web service's
 * answers where they need a failure, a delay or a certain time left, then click their way to the
 * payment. BuyAsync completes a purchase and compares the chips credited with what the screen
 * promised. TableTip and TableKey read which offer the key at the table shows, which is how the
 * order of offers is followed.
 */
using Skivo.House.Accounts;
using Skivo.House.Tournaments;
using Skivo.House.Web;
using Skivo.Platform.Effects;
using Skivo.Platform.Input;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Tests.Store;

/// <summary>The offers.</summary>
public sealed class SaleTests : StoreTest
{
    protected override bool BearsPauses => false;

    private string TableTip => Text(Find("btn_TableStore")!.Get<Tooltip>()!.Tip);

    private string TableKey => ((Effect)Find("_saStore")!.Widget!).Current;

    [Fact]
    public async Task The_starter_pack_buys_its_own_product_and_then_its_key_is_gone()
    {
        Assert.Empty(Popups);
        // The slow answer leaves the popup open without its product for three seconds. A click on
        // its button in that time must not lead to a payment.
        Web.Script.On("SalesType=1", Fault.Slow(TimeSpan.FromSeconds(3)));
        await ClickAsync("btn_StarterPack");
        await Me.ClickAsync(Find("_lblBtnName")!);
        Assert.Null(Find("Pay"));

        await ClickAsync("USD $0.99");
        await UntilAsync(() => ((TextureView)Find("_texBG")!.Widget!).Texture != null, "the picture");
        await BuyAsync("_lblProduct", "gbchipsp1");
        await SeePopupsAsync();
        // The pack can be bought once, so its key has to vanish along with the popup.
        Assert.Null(Find("btn_StarterPack"));
        Assert.Empty(Faults);
    }

    [Theory]
    [MemberData(nameof(Failures))]
    public async Task Offers_whose_answer_fails_say_that_there_is_none(string failure)
    {
        Web.Script.On("SalesType=1", FaultOf(failure));
        Web.Script.On("LimitedOffer", FaultOf(failure));
        await ClickAsync("btn_StarterPack");
        await SeeAsync(Text("UI_OFFER_GONE"));
        await SeePopupsAsync();
        // An offer that can't be fetched loses its key here, while the limited offer below only
        // tells that there is none.
        Assert.Null(Find("btn_StarterPack"));

        await ClickAsync("btn_Right");
        await SeeAsync(Text("UI_NO_OFFER"));
        await SeePopupsAsync();
    }

    [Fact]
    public async Task The_limited_offer_sells_its_steps_in_their_order()
    {
        for (var step = 0; step < 3; step++)
        {
            await ClickAsync("btn_Right");
            await SeeAsync("_arrCollider[0]");
            // Tries a step that isn't on sale: for steps 0 and 1 this is the next one, and for
            // step 2 the remainder gives 0, which is already bought.
            await Me.ClickAsync(Find($"_arrCollider[{(step + 1) % 3}]")!);
            Assert.Null(Find("Pay"));
            await ClickAsync($"_arrCollider[{step}]");

            // Its picture stays in sight beside the question, and after a refusal.
            await SeeAsync("Pay");
            var (question, picture) = (Find("_dialog")!, Find($"_arrCollider[{step}]")!);
            // Two boxes lie side by side without touching if their centres are farther apart than
            // half the sum of their widths: with widths of 400 and 200, more than 300.
            Assert.True(Math.Abs(question.WorldPosition.X - picture.WorldPosition.X) > (question.Widget!.Width + picture.Widget!.Width) / 2);
            await ClickAsync("Cancel");
            await SeePopupsAsync("SpecailOffer");
            await ClickAsync($"_arrCollider[{step}]");
            await PayAsync();
            await SeePopupsAsync();
            Assert.Contains($"gbchipso{step + 1}", Player.Purchases.Values);
        }

        await ClickAsync("btn_Right");
        await SeeAsync(Text("UI_STEPS_BOUGHT"));
        Assert.All(Enumerable.Range(0, 3), step => Assert.NotNull(Find($"_arrDisable[{step}]")));

        await PressAsync(Key.Escape);
        // The answer succeeds and names a product, but its PayCheck is 0. The step is shown and a
        // click on it must not open the payment.
        Web.Script.On("LimitedOffer", Fault.Saying("""{"ResultCode":0,"PayCheck":0,"ProductId":"gbchipso1"}"""));
        await ClickAsync("btn_Right");
        await SeeAsync("_arrCollider[0]");
        await Me.ClickAsync(Find("_arrCollider[0]")!);
        Assert.Null(Find("Pay"));
        Assert.Empty(Faults);
    }

    [Fact]
    public async Task The_tables_key_shows_the_most_pressing_offer_and_falls_back()
    {
        await GoAsync(OpenTable(6, [1]));
        await SitDownAsync(0);
        Assert.Equal(("starter", "Starter pack"), (TableKey, TableTip));

        // The points are raised before the level-up is announced, so the house's account agrees
        // with what the game is told.
        Player.Change(points: Levels.Thresholds[1]);
        Game.Players.EvtUser_LevelUp(Game.bMySeat, 2);
        // Three offers now compete for one key. The tournament's comes first until it starts, then
        // the starter pack, then the level's, and the chip store when none is left.
        var start = ListTournament(inSeconds: 8).Start;
        await UntilAsync(() => TableKey == "trophy", "the trophy");

        // A list that has been on its way counts from its arrival.
        Assert.InRange(NumberIn(Shown("_lblGameEventTime")) - (start - Clock.GetUtcNow()).TotalSeconds, -2, House.Manners.Lag.Most);
        await UntilAsync(() => TableKey == "starter", "the tournament's start", limit: 10);
        Assert.Empty(Popups);

        await ClickAsync("btn_TableStore");
        await ClickAsync("USD $0.99");
        await PayAsync();
        // The limit of one second demands that the key changes right after the purchase, not at
        // some later refresh.
        await UntilAsync(() => TableKey == "levelup", "the next offer", limit: 1);
        Assert.Equal("Level-up offer", TableTip);
        Assert.StartsWith("59:", Shown("_lblGameEventTime"));

        await ClickAsync("btn_TableStore");
        await SeeAsync("Level 2 reached");
        await ClickAsync("_lblBtnName");
        await BuyAsync("_lblSaleChip", "gbchiplvo1");
        await UntilAsync(() => TableKey == "chip", "the end of the offers", limit: 1);
        await ClickAsync("btn_TableStore");
        await SeePopupsAsync("StorePopup");
    }

    [Theory]
    [InlineData(2, true)]
    [InlineData(3, false)]
    public async Task The_offer_for_a_level_is_for_the_own_one_and_runs_out(int level, bool isOffered)
    {
        // Takes the starter pack out of the way, which would otherwise hide the level's offer on
        // the key.
        App.LobbyManager.DelUserSaleFlag(1);
        Web.Script.On("SalesType=3", Fault.Saying($$"""{"ReturnCode":0,"ProductId":"gbchiplvo1","OpenLeftTime":4,"ItemUserLevel":{{level}}}"""));
        await GoAsync(OpenTable(6, [1]));
        Game.OnLevelUpPopup(2);
        await RunAsync(2);
        // The player has reached level 2, so an offer for level 3 must be ignored although it is
        // otherwise valid.
        Assert.Equal(isOffered ? "levelup" : "chip", TableKey);
        // The offer has 4 seconds and 2 are gone, so it must end within the 3.5 allowed here. In
        // the second case the key shows the chips already and the wait ends at once.
        await UntilAsync(() => TableKey == "chip", "the end of the offer", limit: 3.5);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task The_offer_for_a_tournament_is_asked_for_once_when_its_time_has_come(bool isSold)
    {
        Web.Script.On("SalesType=4", isSold ? Fault.Slow(TimeSpan.FromSeconds(4)) : FaultOf("refused"));
        // After 3 seconds 602 are left and nothing may have been asked; after 10 more 592 are left
        // and one question must have gone out. The time to ask thus lies between the two, and the
        // slow answer's 4 seconds still fit in.
        ListTournament(inSeconds: 605);
        Web.Log.Clear();
        await RunAsync(3);
        Assert.Equal((0, null), (Asked("SalesType=4"), Find("_lblLobbyTournaTime")));

        await RunAsync(10);
        Assert.Equal((1, isSold), (Asked("SalesType=4"), Find("_lblLobbyTournaTime") != null));
        await ClickAsync("btn_Right");
        // The same key leads to the tournament's offer if there is one, and otherwise to the
        // limited offer.
        await SeePopupsAsync(isSold ? "TournamentPopup" : "SpecailOffer");
        await RunAsync(0.5);
        if (isSold)
        {
            await ClickAsync("btnPaymentSaleTicket");
            await ClickAsync("_btnBuy");
            await BuyAsync("_lblProduct", "gbchipto1");
            Assert.Null(Find("_lblLobbyTournaTime"));
        }
    }

    [Fact]
    public async Task The_offer_to_cheer_up_lies_over_the_store_and_sells_what_it_shows()
    {
        await GoAsync(OpenTable(6, [1]));
        App.PopupManager.TellMissingChips();
        await ClickAsync("OK");
        await ClickAsync("_lblBtnName");
        await BuyAsync("_lblSaleChip", "gbchipcuo1");
        // The offer lay over the store, so buying closes just the offer and leaves the store open.
        await SeePopupsAsync("StorePopup");
    }

    // Pays, and compares what the house credits with what a label has promised.
    private async Task BuyAsync(string label, string product)
    {
        // Read before paying, because the label may go away with its popup. It counts in
        // thousands: a label of 200 must raise the balance by 200,000.
        var (before, shown) = (Player.Balance.Chips, NumberIn(Shown(label)));
        await PayAsync();
        Assert.Equal(before + (shown * 1000), Player.Balance.Chips);
        Assert.Contains(product, Player.Purchases.Values);
    }

    private Tournament ListTournament(int inSeconds) =>
        House.Tournaments.Open(new TournamentPlan { Type = VLDefineMC.ME_TourType.TT_MIDDLE, StartsIn = TimeSpan.FromSeconds(inSeconds), Others = 0 });
}
