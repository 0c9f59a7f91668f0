/*
 * Opens the player's own profile and those of others in the lobby, and compares what they show
 * with the accounts in the test house. A test changes the account or scripts an answer, acts
 * through the screen, then polls label texts with Read until the client has caught up. Amounts of
 * chips are held in thousandths of what is shown, so 1,000 more turns $200,000 into $200,001.
 * ShowAsync brings up the profile of any other player.
 */
using Skivo.Client.Tests.Lobby;
using Skivo.House.Accounts;
using Skivo.House.Rules;
using Skivo.House.Web;
using Skivo.Platform.Input;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Tests.Social;

public sealed class LobbyProfileTests : LobbyTest
{
    protected override bool BearsPauses => false;

    [Fact]
    public async Task The_numbers_are_those_of_the_house_and_follow_the_account()
    {
        Player.Change(diamonds: 6_000);
        // Three hands are recorded with 0 and -1, one with 7,000,000 and 0. Hence 4 hands, a
        // biggest pot of $7,000 and a win rate of 25 % on the statistics page.
        Array.ForEach([0, 0, 0, 1], won => House.Floor.Records.Add(Player, Game.Holdem, false, won * 7_000_000, won - 1));
        await ClickAsync("btn_Profile");
        await UntilAsync(() => Read("_played[0]") == "Hold'em|4");
        await SeeAsync($"{Player.Balance.Diamonds:N0}");
        Assert.Equal(("Chips|$200,000", $"Gems|{Player.Balance.Diamonds:N0}", $"Tickets|{Player.Tickets.Count}"), (Read("_lblMyChip"), Read("_lblMyDiamond"), Read("_lblTicket")));

        var levels = App.AssignManager.uVl_Level;
        // Level 12 runs from levels[11] to levels[12], so the point halfway must read 50.00%.
        Player.Change(chips: 1_000, points: (levels[11] + levels[12]) / 2);
        await SeeAsync("12 (50.00%)");
        Assert.Equal(("Chips|$200,001", "Tester|Bronze"), (Read("_lblMyChip"), Read("_head")));

        await ClickAsync("Statistics");
        Assert.StartsWith("Hands|4|Biggest pot|$7,000|Win rate|25 %", Read("Pages[0]"));
        await ClickAsync("Achievements");
        Assert.Equal(["Bronze"], Find("_gradesPage")!.AllBelow<Pill>().Select(mark => mark.Object.Parent!.GetBelow<Label>()!.Text));
        Assert.Single(Texts, text => text == "Reached");
    }

    [Fact]
    public async Task Rake_back_is_paid_once_and_a_refusal_announces_nothing()
    {
        Player.Change(rakeBack: 18_000);
        var chips = Player.Balance.Chips;
        // The refusal's code reaches the player as the 1 in the error text.
        House.VeloraLobby.Line.Answer = request => request is LMCS_RakeBackReq ? [new LMSC_RakeBackRes { bErrorCode = LMSC_RakeBackRes.Code.ER_DB_ERROR }] : null;
        await ClickAsync("btn_Profile");
        await ClickAsync("Collect");
        await SeeAsync(App.StringPack.Format("STRING_COMMON_ERRORCODE", 1));
        await ClickAsync("OK");

        House.VeloraLobby.Line.Answer = null;
        await RunAsync(0.5);
        // The refused request is in the log too, and would spoil the count of one below.
        ClearLog();
        Screen.Point(Find("_btnRake")!);
        // The presses follow each other with no wait between them, so the later ones come before
        // an answer to the first. One request may go out, and 18,000 is paid once.
        for (var press = 0; press < 3; press++)
        {
            App.Stage.Input.PressPointer();
            App.Stage.Input.ReleasePointer();
        }

        await SeeAsync("Your rake-back: $18");
        Assert.Single(Log, line => line.Text.Contains($": {nameof(LMCS_RakeBackReq)}"));
        Assert.Equal(chips + 18_000, Player.Balance.Chips);
        await UntilAsync(() => (Read("_lblMyChip"), Read("_lblBonus")) == ("Chips|$200,018", "Rake-back|$0"), "the new balance");
    }

    [Fact]
    public async Task A_profile_that_was_closed_before_the_lobby_had_answered_stays_closed()
    {
        House.VeloraLobby.Line.ToClient = 1;
        await ClickAsync("btn_Profile");
        await PressAsync(Key.Escape);
        // Leaves the late answer time to arrive; checking at once would miss a popup that it
        // opens.
        await RunAsync(3);
        Assert.Null(Find("ProfilePopup"));
    }

    [Fact]
    public async Task A_friend_is_the_player_who_was_asked_for_whoever_is_shown_when_the_answer_comes()
    {
        var strangers = Accounts.Invented.Where(player => !Player.Friends.Contains(player.Number)).Take(2).ToArray();
        var (friend, other) = (strangers[0], strangers[1]);
        await UntilAsync(() => App.LobbyManager.listBuddy.Count == Player.Friends.Count, "the friends");
        await ShowAsync(friend);
        // The right side is looked up only if the left is null, so this proves that both are
        // missing from another player's profile.
        Assert.Null(Find("Statistics") ?? Find("Collect"));
        Assert.Equal($"{friend.Balance.Level}", Find("_lblLevel")!.Get<Label>()!.Text);

        // The order matters: the second round removes the friend whom the first has added.
        foreach (var (key, answer, isFriend) in new[] { ("Add friend", "STRING_FIREND_ADD_SUCCESS", true), ("Remove friend", "STRING_FIREND_REMOVE_SUCCESS", false) })
        {
            await ShowAsync(friend);
            // Holds this answer back for three seconds, long enough to show the other player
            // first. The message must still name the friend, and the other must still be offered
            // "Add friend".
            Web.Script.On("buddyUsn", Fault.Slow(TimeSpan.FromSeconds(3)), 1);
            await ClickAsync(key);
            await ShowAsync(other);
            await SeeAsync(App.StringPack.Format(answer, friend.Nickname));
            await ClickAsync("OK");
            Assert.Equal(Player.Friends.Order(), App.LobbyManager.listBuddy.Select(buddy => buddy.iUsn).Order());
            Assert.Equal(isFriend, Player.Friends.Contains(friend.Number));
            Assert.NotNull(Find("Add friend"));
        }

        Assert.Contains("&LangType=eLanguage_Eng&", Web.Log.Requests.Last(request => request.Path.Contains("api_UserListInfo_get")).Query);
        await PressAsync(Key.Escape);
        Assert.Empty(Faults);
    }

    /// <summary>
    /// Joins the texts of the labels below the named object with bars. A missing object gives an
    /// empty string, so it can be polled before a popup exists.
    /// </summary>
    private string Read(string name) => string.Join('|', Find(name)?.AllBelow<Label>().Select(label => label.Text) ?? []);

    /// <summary>
    /// Asks the lobby directly instead of clicking a player. The bar after the nickname keeps a
    /// longer name with the same beginning from matching; if the player is shown already, the wait
    /// ends at once.
    /// </summary>
    private async Task ShowAsync(Account player)
    {
        App.NetworkManager.SendPacketToLobby(new LMCS_UserProfileReq { nUserNo = player.Number });
        await UntilAsync(() => Read("_head").StartsWith(player.Nickname + "|", StringComparison.Ordinal), "the profile");
    }
}
