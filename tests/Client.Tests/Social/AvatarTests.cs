/*
 * Checks the avatar shop: what a purchase costs and who sees it, what can be put on without
 * paying, and how the picture of the social network is worn. The tests open the shop from the
 * profile, choose a row and press the one function key, whose text follows from the chosen row.
 * They then compare the player kept by the house with the labels and textures on the screen.
 * Scripted faults of the web service hold a purchase up or break one step of the way.
 */
using Skivo.Client.Games;
using Skivo.Client.Social.Avatars;
using Skivo.Client.Tests.Holdem;
using Skivo.House.Accounts;
using Skivo.House.Web;
using Skivo.Platform.Input;
using Skivo.Platform.Scene;
using Skivo.Platform.Services;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Tests.Social;

public sealed class AvatarTests : HoldemTest
{
    private static readonly Avatar Wolf = Avatar.All.First(avatar => avatar.Name == "wolf"), Tiger = Avatar.All.First(avatar => avatar.Name == "tiger");

    private IEnumerable<itemAvatarChange> Rows => App.Stage.Root.AllBelow<itemAvatarChange>();

    [Fact]
    public async Task An_avatar_costs_its_price_and_is_seen_at_once_by_its_owner_and_later_by_others()
    {
        var chips = Player.Balance.Chips;
        await OpenShopAsync();
        await ChooseAsync(Wolf);
        Web.Script.On("AvatarShopBuy", Fault.Slow(TimeSpan.FromSeconds(2)));
        await ClickAsync("Buy for $100,000");

        // Another choice and another press while the purchase is under way, and then the popup is gone.
        var shop = App.PopupManager.GetPopup<AvatarChangePopup>()!;
        // These calls go straight to the popup while the answer is still two seconds away. The
        // purchase under way must stay with the wolf: neither the tiger nor a second payment may
        // come of them.
        shop.OnChangeButton(RowOf(Tiger).Avatar);
        shop.OnClickFuncButton();
        shop.ClosePopup();

        await SeePictureAsync(Me, () => Find("texPhoto"), "/pictures/avatars/wolf.png");
        Assert.Equal((Wolf, chips - Wolf.Price), (Player.Avatar, Player.Balance.Chips));
        // This is what remains after the price: $200,000 less $100,000.
        await SeeAsync("$100,000");

        var (table, other) = (OpenTable(6, []), await AddPlayerAsync("Rival"));
        await GoAsync(table);
        await SitDownAsync(0);
        await GoAsync(table, other);
        // Both clients are asked, the owner's and the rival's, because the rival's has to learn of
        // the avatar from the table and load the picture itself.
        foreach (var player in (TestPlayer[])[Me, other])
        {
            await SeePictureAsync(player, () => ((SeatedGame)TableOf(player)).Players.Boxes[0].Object.FindAnywhere("_texImage"), "/pictures/avatars/wolf.png");
        }

        Assert.Empty(Faults);
    }

    [Fact]
    public async Task Too_few_chips_lead_to_the_store_and_what_is_owned_is_only_put_on()
    {
        var (first, chips) = (Player.Avatar, Player.Balance.Chips);
        await OpenShopAsync();
        await ChooseAsync(first);
        // The avatar being worn can be neither bought nor put on again, so the key is off.
        Assert.False(Find("btnFunc")!.Get<Button>()!.IsEnabled);
        // The order counts: putting on a free avatar leaves the first one owned but not worn, so
        // its key then reads "Use". After the loop the first is worn again and no chips have been
        // spent.
        foreach (var (avatar, key) in new[] { (Avatar.All.First(avatar => avatar.Price == 0 && avatar != first), "Free"), (first, "Use") })
        {
            await ChooseAsync(avatar);
            Assert.Equal(key, Find("btnFunc")!.Get<Button>()!.Text);
            await ClickAsync("btnFunc");
            await UntilAsync(() => RowOf(avatar).Object.GetBelow<Label>()!.Text == "In use");
        }

        await ChooseAsync(Tiger);
        await ClickAsync("btnFunc");
        await SeeAsync(Text("STRING_NOT_ENOUGH_CHIP"));
        await ClickAsync("OK");
        // Confirming the message has led from the shop to the store, so the rows are gone.
        Assert.Empty(Rows);
        Assert.NotNull(App.PopupManager.GetPopupByType(Client.Shell.PopupManager.Popup_Type.StorePopup));
        Assert.Equal((first, chips), (Player.Avatar, Player.Balance.Chips));
    }

    [Fact]
    public async Task The_picture_of_the_network_is_worn_only_when_every_step_has_gone_well()
    {
        var first = Player.Avatar;
        await OpenShopAsync();
        await ChooseAsync(Avatar.OfNetwork);
        await ClickAsync("btnFunc");
        await ClickAsync("Cancel");
        // Cancelling must come before anything is asked of the network.
        Assert.DoesNotContain(Web.Log.Requests, request => request.Path.Contains("social"));

        var refusal = Fault.Saying("""{"ReturnCode":5,"error":{}}""");
        foreach (var step in (string[])["/social/login", "/social/me", "UserFacebookId_set", "UserFacebookAvatarImage", "AvatarShopChange"])
        {
            // Five steps with two faults make ten attempts. The refusal is a readable answer with
            // code 5, which the message repeats; a broken answer gives the message about the
            // network. However far an attempt gets before its fault, the first avatar must stay
            // on.
            foreach (var (fault, box) in new[] { (refusal, App.StringPack.Format("STRING_COMMON_ERRORCODE", 5)), (Fault.Broken, Text("STRING_POP_NETWORK_ERROR").TrimEnd()) })
            {
                Web.Script.On(step, fault, 1);
                await ClickAsync("btnFunc");
                await ClickAsync("Allow");
                await SeeAsync(box, 5);
                await PressAsync(Key.Escape);
                // The step stands on both sides so that a failed comparison names it.
                Assert.Equal((step, first, 0), (step, Player.Avatar, App.PopupManager.LoadingCount));
            }
        }

        await ClickAsync("btnFunc");
        await ClickAsync("Allow");
        await UntilAsync(() => RowOf(Avatar.OfNetwork).Object.GetBelow<Label>()!.Text == "In use");
        await SeePictureAsync(Me, () => Find("texPhoto"), $"/social/{App.SocialNetwork.UserId}/picture");
        Assert.DoesNotContain(Log, line => line.Text.Contains(App.SocialNetwork.Token));
    }

    [Fact]
    public async Task The_network_answers_only_who_is_logged_in_there()
    {
        var (network, answers) = (App.SocialNetwork, new List<string>());
        network.LogIn("Mara", () => { }, _ => { });
        await ClickAsync("Allow");
        await UntilAsync(() => network.IsLoggedIn);
        var view = App.Stage.Root.AddChild("view").Add<TextureView>();
        network.ShowPicture($"{network.UserId}", view);
        await UntilAsync(() => view.Texture != null, "the picture");
        // The logout happens as the loop steps on, without waiting for answers. Round 0 must still
        // bring "Mara" and "77", while both questions of round 1 are turned down with "no", which
        // makes four answers.
        for (var round = 0; round < 2; round++, network.LogOut())
        {
            network.Graph(this, "/me?fields=id,name", "id").Then(me => answers.Add(me["name"].Text), _ => answers.Add("no"));
            network.AppRequest(this, "Join me", "77").Then(sent => answers.Add(sent["to"][0].Text), _ => answers.Add("no"));
        }

        await UntilAsync(() => answers.Count == 4);
        Assert.Equal(["77", "Mara", "no", "no"], answers.Order());
    }

    [Fact]
    public async Task Gems_the_number_nought_and_a_network_that_is_not_set_up_make_no_rows()
    {
        App.Settings.SocialNetworkHost = "";
        await OpenShopAsync();
        // Three of the four entries get no row: the one numbered 0, the one with AmountType 3, and
        // the one with AvatarType -1 while the network has no host. The last one stays, and its
        // amount of 1500.9 is shown as $1.5.
        App.PopupManager.GetPopup<AvatarChangePopup>()!.SetAvatarList(Json.Parse("""
            {"AvatarList":[{"AvatarSeq":0,"AvatarType":1},{"AvatarSeq":1,"AvatarType":2,"AmountType":3},{"AvatarSeq":2,"AvatarType":-1},
            {"AvatarSeq":3,"AvatarType":2,"AmountType":2,"Amount":1500.9}]}
            """)!);
        Assert.Equal("$1.5", Assert.Single(Rows).Object.GetBelow<Label>()!.Text);
    }

    /// <summary>
    /// Searches anew by number at each call, so a rebuilt list does no harm; First throws if the
    /// avatar has no row.
    /// </summary>
    private itemAvatarChange RowOf(Avatar avatar) => Rows.First(row => row.Avatar!.avatarSeq == avatar.Number);

    // A client keeps one texture for each address.
    private Task SeePictureAsync(TestPlayer player, Func<SceneObject?> place, string path)
    {
        // Loads the address through the player's own texture manager, then waits until the place
        // shows that very texture. The place is a function because its object may appear or change
        // while the test waits.
        var expected = player.App.Stage.Root.AddChild("expected").Add<TextureView>();
        player.App.TextureManager.WebDownLoadTexture(Web.Address + path, expected);
        return player.UntilAsync(() => expected.Texture != null && place()?.Get<TextureView>()!.Texture == expected.Texture, path);
    }

    private async Task OpenShopAsync()
    {
        await ClickAsync("btn_Profile");
        await ClickAsync("Change avatar");
        await UntilAsync(() => Rows.Any(), "the avatars");
    }

    private async Task ChooseAsync(Avatar avatar)
    {
        // ClickAsync finds its target by name, so the row first gets a name that tells it from the
        // others.
        RowOf(avatar).Object.Name = avatar.Name;
        await ClickAsync(avatar.Name);
    }
}
