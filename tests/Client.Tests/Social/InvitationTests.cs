/*
 * Checks the way of an invitation: the list of friends comes from the social network, the request
 * goes out through it, and the service then registers the friend, counts the day's invitations and
 * pays the reward. OpenAsync logs in at the network and opens the list, and InviteAsync presses
 * the key of one friend. Faults are scripted for one of these stations at a time, and Asked tells
 * how often an address was requested. Where the log of requests is cleared, that happens just
 * before the part to be counted.
 */
using Skivo.Client.Social.Invitations;
using Skivo.Client.Tests.Store;
using Skivo.House.Web;
using Skivo.Platform.Input;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Tests.Social;

/// <summary>Inviting friends from the social network.</summary>
public sealed class InvitationTests : StoreTest
{
    /// <summary>
    /// Parts of request addresses, used both to script faults and to count requests.
    /// </summary>
    private const string Counter = "FriendSendSms", Graph = "/social/me";

    // Any "Result" is good there.
    private static readonly Fault Refusal = Fault.Saying("""{"ReturnCode":5}""");

    private string NoNetwork => Text("STRING_POP_NETWORK_ERROR").TrimEnd();

    /// <summary>
    /// The house files invitations by day, and the day is taken from the test's clock in UTC.
    /// </summary>
    private DateOnly Today => DateOnly.FromDateTime(Clock.GetUtcNow().UtcDateTime);

    private IEnumerable<itemFriend> Rows => App.Stage.Root.AllBelow<itemFriend>();

    private IEnumerable<string> Listed => Rows.Select(NameOf);

    [Fact]
    public async Task An_invitation_leads_from_the_connection_to_a_reward_and_its_friend_stays_away()
    {
        // Nine beforehand make the next invitation the tenth, which brings the reward and the
        // first tick.
        Invited("Friend", 9);
        await ClickAsync("btn_InviteFriend");
        await ClickAsync("Connect");
        await ClickAsync("Allow");
        await SeeAsync("Anna Bauer");
        Assert.Equal("9", Shown("_lblInviteCnt"));
        Assert.Empty(Ticks);

        // The second click must not reach the friend who moves up.
        var chips = Player.Balance.Chips;
        await InviteAsync("Anna Bauer");
        App.Stage.Input.PressPointer();
        App.Stage.Input.ReleasePointer();
        await UntilAsync(() => !Listed.Contains("Anna Bauer"), "the farewell");
        await SeeAsync(Text("STRING_POPUP_INVITEFRIEND_ALERT_REWARD_CHIP"));
        Assert.Equal(("10", 1, 101_000_000), (Shown("_lblInviteCnt"), Ticks.Count(), Player.Balance.Chips - chips));
        // Two clicks and a single request show that the friend who moved up was not invited.
        var request = Assert.Single(Accounts.AppRequests);
        Assert.Equal((App.SocialNetwork.UserId, "Skivo Poker"), (request.From, request.Message));

        await PressAsync(Key.Escape);
        await ClickAsync("btn_InviteFriend");
        await UntilAsync(() => Rows.Any(), "the friends");
        // The reopened popup asks for its list again, so the service must have kept the name.
        Assert.DoesNotContain("Anna Bauer", Listed);
        Assert.DoesNotContain(Log, line => line.Text.Contains(App.SocialNetwork.Token));
        Assert.Empty(Faults);
    }

    [Fact]
    public async Task Nobody_invites_more_than_twenty_friends_a_day()
    {
        Invited("Friend", 19);
        await OpenAsync();
        // The first request stays under way for three seconds. With 19 counted, it takes the last
        // place, so the second friend must be refused before the count shows 20, and again
        // afterwards.
        Web.Script.On("/apprequests", Fault.Slow(TimeSpan.FromSeconds(3)));
        var friends = Listed.Take(2).ToList();
        await InviteAsync(friends[0]);
        await InviteAsync(friends[1]);
        await SeeAsync(Text("STRING_POPUP_INVITEFRIEND_ALERT_20LIMIT"));
        await UntilAsync(() => Shown("_lblInviteCnt") == "20", "the last one");
        await InviteAsync(friends[1]);
        await SeeAsync(Text("STRING_POPUP_INVITEFRIEND_ALERT_20LIMIT"));
        Assert.Single(Accounts.AppRequests);
    }

    [Theory]
    [InlineData("""{"cancelled":true}""", false)]
    [InlineData("""{"error":{"message":"blocked"}}""", true)]
    [InlineData("<html>", true)]
    public async Task A_request_that_has_not_gone_out_registers_nothing(string answer, bool isFailure)
    {
        await OpenAsync();
        Web.Script.On("/apprequests", Fault.Saying(answer));
        Web.Log.Clear();
        var friend = Listed.First();
        await InviteAsync(friend);
        // The key of the friend comes back on once the answer is dealt with, so the friend can be
        // invited again.
        await UntilAsync(() => Asked("/apprequests") == 1 && KeyOf(friend).IsEnabled, "the answer");
        // A cancelled request is no failure and leaves the popup without a message. An error or an
        // unreadable answer puts the one about the network on top.
        Assert.Equal(isFailure ? ["InviteFriendPopup", NoNetwork] : ["InviteFriendPopup"], Popups);
        Assert.Equal((0, "0"), (Asked(Counter), Shown("_lblInviteCnt")));
    }

    [Theory]
    [MemberData(nameof(Failures), MemberType = typeof(StoreTest))]
    public async Task A_registration_that_fails_keeps_the_friend_on_the_list(string failure)
    {
        await OpenAsync();
        // The fault hangs on "Phone=" and so meets the question that registers the friend, after
        // the request to the network has gone out.
        Web.Script.On("Phone=", failure == "refused" ? Refusal : FaultOf(failure), 1);
        var friend = Listed.First();
        await InviteAsync(friend);
        await SeeAsync(failure == "refused" ? App.StringPack.Format("STRING_COMMON_ERRORCODE", 5) : NoNetwork);
        await PressAsync(Key.Escape);
        Assert.Equal((true, "0"), (KeyOf(friend).IsEnabled, Shown("_lblInviteCnt")));
    }

    [Fact]
    public async Task An_invitation_under_way_is_counted_though_the_popup_is_closed()
    {
        await OpenAsync();
        Web.Script.On("/apprequests", Fault.Slow(TimeSpan.FromSeconds(3)));
        var friend = Listed.First();
        await InviteAsync(friend);
        await PressAsync(Key.Escape);
        // The popup has been closed before the network answers, and the friend must be registered
        // at the house all the same.
        await UntilAsync(() => Player.Invitations.On(Today).Names.SequenceEqual([friend]), "the invitation");
        await RunAsync(1);
        Assert.Empty(Popups);
    }

    [Theory]
    [MemberData(nameof(Failures), MemberType = typeof(StoreTest))]
    public async Task A_network_that_fails_is_asked_six_times_more_and_then_by_hand(string failure)
    {
        await LogInAtNetworkAsync();
        // Seven faults cover the first question and six repeats. The one sent by "Try again" is
        // the eighth and finds the network working.
        Web.Script.On(Graph, failure == "refused" ? Fault.Saying("""{"error":{"code":190}}""") : FaultOf(failure), 7);
        Web.Log.Clear();
        await ClickAsync("btn_InviteFriend");
        await SeeAsync(Text("STRING_POP_NETWORK_ERROR"), limit: 200);
        // Were there a further repeat, it would have these five seconds to show up in the count.
        await RunAsync(5);
        Assert.Equal((7, 0), (Asked(Graph), App.PopupManager.LoadingCount));

        await ClickAsync("Try again");
        await UntilAsync(() => Rows.Any(), "the friends");
        Assert.Equal(8, Asked(Graph));
    }

    [Theory]
    [MemberData(nameof(Failures), MemberType = typeof(StoreTest))]
    public async Task Friends_are_listed_though_the_service_does_not_say_whom_the_player_has_invited(string failure)
    {
        await LogInAtNetworkAsync();
        // No count is given, so the fault is not used up by the first question. The list must
        // appear regardless, and the loading must end.
        Web.Script.On(Counter, failure == "refused" ? Refusal : FaultOf(failure));
        await ClickAsync("btn_InviteFriend");
        await UntilAsync(() => Rows.Any() && App.PopupManager.LoadingCount == 0, "the friends");
    }

    [Fact]
    public async Task Late_answers_neither_open_nor_fill_anything()
    {
        await LogInAtNetworkAsync();
        foreach (var question in (string[])[Counter, Graph])
        {
            Web.Script.On(question, Fault.Slow(TimeSpan.FromSeconds(2)), 1);
            await ClickAsync("btn_InviteFriend");
            await UntilAsync(() => Asked(question) > 0, question);
            // The popups are closed while the answer is on its way. It takes two seconds and the
            // test waits four, so it arrives with nothing left to fill.
            App.PopupManager.CloseAllPopupImmediate();
            await RunAsync(4);
            Assert.Equal((0, 0), (Popups.Length, App.PopupManager.LoadingCount));
        }

        Assert.Empty(Faults);
    }

    [Fact]
    public async Task Only_names_that_were_invited_are_missing_and_strangers_are_asked_by_their_token()
    {
        await LogInAtNetworkAsync();
        // A question mark in a returned name stands for a letter that was lost: "Jos? Mar?a" must
        // still be recognised as José María.
        Web.Script.On(Counter, Fault.Saying("""{"Result":1,"SendCount":3,"PhoneNumber":["김서연","Jos? Mar?a","Zoe","Adam"]}"""), 1);
        Web.Script.On(Graph, Fault.Saying("""
            {"id":"5","friends":{"data":[{"name":"Zoe","id":"1"},{"name":"김서연","id":"2"},{"name":"박준호","id":"3"},{"name":"José María","id":"4"},{"name":"Émile","id":"6"}]},
            "invitable_friends":{"data":[{"name":"Fay","id":"tok+en/=","picture":{"data":{"url":"https:\/\/127.0.0.1:1\/fay.png"}}},{"name":"adam","id":"t2"},{"name":"Adam","id":"t3"}]}}
            """));
        await ClickAsync("btn_InviteFriend");
        await UntilAsync(() => Rows.Any(), "the friends");
        // Zoe, 김서연 and José María are gone. Adam was invited as well, yet both "adam" and "Adam"
        // stay, two entries that differ only in case. Sorting by falling Y reads the rows from top
        // to bottom, and Émile stands between Adam and Fay as if written with a plain E.
        Assert.Equal(["adam", "Adam", "Émile", "Fay", "박준호"], Rows.OrderByDescending(row => row.Object.WorldPosition.Y).Select(NameOf));

        await UntilAsync(() => Log.Any(line => line.Text.Contains("https://127.0.0.1:1/fay.png")), "the question for the picture");
        await InviteAsync("Fay");
        await UntilAsync(() => Accounts.AppRequests.Count > 0, "the request");
        // The token holds a plus, a slash and an equals sign, which must arrive unchanged although
        // they have meanings of their own in an address.
        Assert.Equal("tok+en/=", Accounts.AppRequests.First().To);
    }

    /// <summary>
    /// Gives the names of the objects whose tick is shown, found through the parent of each box.
    /// </summary>
    private IEnumerable<string> Ticks => App.Stage.Root.AllBelow<Box>().Where(box => box.Object.Name == "_done").Select(box => box.Object.Parent!.Name);

    private static string NameOf(itemFriend row) => ((Label)row.Object.FindAnywhere("_lblName")!.Widget!).Text;

    private Button KeyOf(string friend) => Rows.First(row => NameOf(row) == friend).Object.GetBelow<Button>()!;

    private void Invited(string name, int count)
    {
        for (var i = 0; i < count; i++)
        {
            // The number keeps the names apart, and the check for null makes sure that the house
            // took the invitation.
            Assert.NotNull(Player.Invitations.Add($"{name} {i}", Today));
        }
    }

    private async Task LogInAtNetworkAsync()
    {
        // The callbacks do nothing, because the test waits for the state of the network instead.
        App.SocialNetwork.LogIn("Mara", () => { }, _ => { });
        await ClickAsync("Allow");
        await UntilAsync(() => App.SocialNetwork.IsLoggedIn, "the network");
    }

    private async Task OpenAsync()
    {
        await LogInAtNetworkAsync();
        await ClickAsync("btn_InviteFriend");
        await UntilAsync(() => Rows.Any(), "the friends");
    }

    private async Task InviteAsync(string friend)
    {
        // Rows share the name of their key, so the chosen one is renamed for the click. It gets
        // its old name back afterwards, or the next call would leave two keys called "chosen". The
        // object is held in a variable because its row may leave the list meanwhile.
        var key = KeyOf(friend).Object;
        key.Name = "chosen";
        await ClickAsync("chosen");
        key.Name = "_btnInvite";
    }
}
