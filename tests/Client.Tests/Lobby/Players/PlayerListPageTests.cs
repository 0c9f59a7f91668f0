/*
 * Works the player page through clicks and keys, with its tabs for the lobby, friends and recent
 * players, its search and its further pages. The login of LobbyTest runs first, then the wait for
 * the friends, and most tests go on with OpenAsync. Faults are set in Web.Script by a part of the
 * request's address and hold until they are used up or cleared. Results are mostly read from
 * Listed, which knows only the rows on show and not the whole list.
 */
using System.Numerics;
using Skivo.Client.Lobby.Players;
using Skivo.Client.Shell;
using Skivo.Client.Shell.Kit;
using Skivo.House.Accounts;
using Skivo.House.Web;
using Skivo.Platform.Input;
using Skivo.Platform.Lists;

namespace Skivo.Client.Tests.Lobby.Players;

public sealed class PlayerListPageTests : LobbyTest
{
    private const string LobbyTab = "btnAllPlayer", FriendsTab = "btnMyFriends", RecentTab = "btnRecentlyPlayer";

    private ScrollView View => Find("_playerListView")!.Get<ScrollView>()!;

    /// <summary>
    /// Fails while the page is not open, because the grid is not found then. Whoever waits for the
    /// page has to look for the grid first.
    /// </summary>
    private string[] Listed => [.. Find("_playerListGrid")!.Get<UIDraggablePanel2>()!.Shown.Select(row => row.Row.Get<SetBuddy>()!.Player.strNickName)];

    protected override bool BearsPauses => false;

    public override async ValueTask InitializeAsync()
    {
        await base.InitializeAsync();
        // The friends are asked for at the login. Without this wait their answer could arrive in
        // the middle of a test that counts requests or compares friends.
        await UntilAsync(() => App.LobbyManager.Friends is { IsAsking: false, Players.Count: > 0 }, "the friends");
    }

    [Fact]
    public async Task A_wide_nickname_ends_beside_the_game_that_its_player_is_in()
    {
        await OpenAsync();
        await UntilAsync(() => Listed.Length > 0, "the players");
        var row = Find("_playerListGrid")!.GetBelow<SetBuddy>()!;
        // Twenty wide letters would run into the game's label, so the name must be cut off before
        // it. Corner 2 gives the right edge of the name and corner 0 the left edge of the game.
        // Without a game, the same name may use that room too.
        row.SetUserInfo(new() { strNickName = new string('W', 20), GameType = 1, iUsn = 1 });
        var (name, game) = (row.Object.FindAnywhere("lblName")!.Widget!, row.Object.FindAnywhere("_playing")!.Widget!);
        Assert.True(name.WorldCorners()[2].X < game.WorldCorners()[0].X);
        row.SetUserInfo(new() { strNickName = new string('W', 20), iUsn = 1 });
        Assert.True(name.WorldCorners()[2].X > game.WorldCorners()[0].X);
    }

    [Theory]
    [InlineData("wheel")]
    [InlineData("bar")]
    [InlineData("drag")]
    public async Task However_the_end_is_reached_everybody_is_listed_once(string way)
    {
        // Sixty more friends make the list too long for one page, so that its end has to be
        // reached by scrolling.
        foreach (var player in Accounts.Invented.Take(60))
        {
            Player.Friends.Add(player.Number);
        }

        await OpenAsync();
        await ReadToEndAsync(App.LobbyManager.LobbyUsers, Accounts.All.Where(player => player.IsOnline && player != Player));
        // The friends were added at the house behind the client's back, so it has to ask for them
        // anew.
        App.LobbyManager.Friends.Renew();
        await ClickAsync(FriendsTab);
        await ReadToEndAsync(App.LobbyManager.Friends, Accounts.All.Where(player => Player.Friends.Contains(player.Number)));
        Assert.Empty(Faults);

        async Task ReadToEndAsync(PlayerList list, IEnumerable<Account> expected)
        {
            HashSet<string> read = [];
            var names = expected.Select(player => player.Nickname).Order().ToArray();
            // Ends after five rounds in a row that brought no new name while no request was under
            // way. A running request sets the count back to zero, so a slow page isn't taken for
            // the end.
            for (var (still, before) = (0, 0); still < 5;)
            {
                (still, before) = (read.Count > before || list.IsAsking ? 0 : still + 1, read.Count);
                // Comes after the old count was stored, so that the next round can see whether
                // this one has read anything new.
                read.UnionWith(Listed);
                Move();
                for (var frame = 0; frame < 30; frame++)
                {
                    // Reads after every single frame, since rows can pass through the view and be
                    // gone again before the movement ends.
                    await RunAsync(FrameTime);
                    read.UnionWith(Listed);
                }
            }

            Assert.Equal(names, read.Order());
            // The set above hides names that are listed twice, but the height can show them. Four
            // players share a row of 104 units: 61 names make (61 + 3) / 4 = 16 rows, or 1,664
            // units.
            Assert.Equal((names.Length + 3) / 4 * 104f, View.Content.Widget!.Height, 5f);
        }

        void Move()
        {
            var view = View.Object;
            if (way == "wheel")
            {
                Screen.Point(view);
                App.Stage.Input.TurnWheel(-5);
            }
            else if (way == "bar")
            {
                // Position is a share of the range, so 400 units in a range of 2,000 are a step of
                // 0.2. The maximum keeps the step at 1 or below and avoids a division by zero when
                // there is nothing to scroll.
                View.Position += 400 / Math.Max(400, View.Range);
            }
            else
            {
                Screen.Drag(view.WorldPosition - new Vector2(0, 200), view.WorldPosition + new Vector2(0, 200));
            }
        }
    }

    [Fact]
    public async Task Each_tab_is_searched_for_itself()
    {
        // The nickname must occur in no other nickname, because a search also finds parts of names
        // and the cases expect exactly one hit.
        var friend = Accounts.All.First(player => Player.Friends.Contains(player.Number) && player.IsOnline && Accounts.All.Count(other => other.Nickname.Contains(player.Nickname)) == 1);
        var (met, other) = (Accounts.Invented.First(player => !player.IsOnline), Accounts.Invented.First(player => player.IsOnline));
        App.RecentPlayers.Add([met.Number, other.Number]);
        await OpenAsync();
        (string Tab, string Text, string[] Found)[] cases =
        [
            (FriendsTab, friend.Nickname, [friend.Nickname]),
            (FriendsTab, met.Nickname, []),
            (RecentTab, met.Nickname.ToUpperInvariant(), [met.Nickname]),
            (RecentTab, $"{met.Number}", [met.Nickname]),
            (RecentTab, friend.Nickname, []),
            (LobbyTab, "#&/%=", []),
            (LobbyTab, friend.Nickname, [friend.Nickname]),
        ];
        foreach (var (tab, text, found) in cases)
        {
            await ClickAsync(tab);
            await FillAsync("_inputSearch", text);
            await ClickAsync("_btnSearch");
            // Waits, as a search may have to ask the service first. An empty list alone could also
            // mean that the answer is still out, so the text for no result has to be there as
            // well.
            await UntilAsync(() => Listed.SequenceEqual(found) && (found.Length > 0 || Find(Text("STRING_POPUP_SELECTRECIEVER_NOSEARCH")) != null), $"what \"{text}\" finds at {tab}");
        }

        // The list comes back with a click on its tab, which is open already, as with an empty field.
        await ClickAsync(LobbyTab);
        Assert.True(Listed.Length >= 20);

        // Four bytes are enough, be they letters or not; an empty field brings the list back.
        foreach (var (text, isEnough) in new[] { ("abc", false), ("abcd", true), ("가", false), ("가나", true) })
        {
            // A Hangul syllable takes three bytes in UTF-8, so one is too short and two are
            // enough, although "abc" with its three letters is not.
            await FillAsync("_inputSearch", text);
            Assert.Equal((text, isEnough), (text, Find("_btnSearch")!.Get<Platform.Widgets.Button>()!.IsEnabled));
        }

        // Emptying the field must be enough to bring the list back, without a click on the search
        // key.
        await PressAsync(Key.A, command: true);
        await PressAsync(Key.Backspace);
        Assert.True(Listed.Length >= 20);
        Assert.Empty(Faults);
    }

    [Theory]
    [InlineData("BUMsgSC_BuddyWaitListAns", "")]
    [InlineData("api_UserListInfo_get", "")]
    [InlineData("LobbySearch", "Mara")]
    [InlineData("api_UserListInfo_get", "Mara")]
    public async Task A_request_that_fails_says_so_and_can_be_made_again(string address, string search)
    {
        (Fault Fault, string Text)[] faults =
        [
            (Fault.Broken, "STRING_POP_NETWORK_ERROR"), (Fault.Refusing, "STRING_POP_NETWORK_ERROR"), (Fault.Silent, "STRING_POP_NETWORK_ERROR"),
            (Fault.Saying("""{"proc_stat":"7","ReturnCode":7}"""), "STRING_COMMON_ERRORCODE"),
        ];
        // With a search text, the request under test is the search, so the page has to be open
        // before the faults are set. Without one, it is opening the page that fails.
        if (search.Length > 0)
        {
            await OpenAsync();
            await FillAsync("_inputSearch", search);
        }

        foreach (var (fault, text) in faults)
        {
            Web.Script.On(address, fault);
            await ClickAsync(search.Length > 0 ? "_btnSearch" : "btnFriendList");
            // The 7 is the code in the last fault's answer, and it must appear in the text for
            // error codes.
            await SeeAsync(App.StringPack.Format(text, 7).TrimEnd());
            Web.Script.Clear();
            // A failed search leaves the earlier list standing, whereas a page that could not be
            // filled is empty. In both cases the loading sign must be gone.
            Assert.Equal((0, search.Length > 0), (App.PopupManager.LoadingCount, Listed.Length > 0));
            await ClickAsync("OK");
            if (search.Length == 0)
            {
                // Back to the lobby, because only there can the next round click on the friend
                // list again.
                await ClickAsync("btn_Back");
            }
        }

        await ClickAsync(search.Length > 0 ? "_btnSearch" : "btnFriendList");
        // Every name contains an empty search text, so without a search this just waits for
        // players.
        await UntilAsync(() => Listed.Length > 0 && Listed.All(name => name.Contains(search, StringComparison.OrdinalIgnoreCase)), "the players");
    }

    [Fact]
    public async Task A_late_answer_fills_the_list_that_has_asked_and_no_other()
    {
        var friends = Player.Friends.Select(number => Accounts.Find(number)!.Nickname).Order().ToArray();
        // Only the first request is slowed, by three seconds, which leaves time to change the tab
        // before its answer comes.
        Web.Script.On("BUMsgSC_BuddyWaitListAns", Fault.Slow(TimeSpan.FromSeconds(3)), 1);
        await ClickAsync("btnFriendList");
        await UntilAsync(() => App.PopupManager.LoadingCount == 1);
        Find("toggleBtns")!.Get<TabBar>()!.Chosen = (int)PlayerListType.buddy;
        // Checked twice: at once, because the change of tab must end the loading, and again after
        // the late answer, which must not put lobby players among the friends.
        AssertFriends();
        await RunAsync(3);
        await SettleAsync();
        AssertFriends();
        Assert.Equal(friends, App.LobbyManager.listBuddy.Select(player => player.strNickName).Order());
        await ClickAsync(LobbyTab);
        // The late answer was not lost: it has filled the lobby's own list, which needs no second
        // request.
        Assert.True(Listed.Length >= 20);

        // A search, after the tab was changed.
        await FillAsync("_inputSearch", "Mara");
        Web.Script.On("LobbySearch", Fault.Slow(TimeSpan.FromSeconds(3)), 1);
        await PressAsync(Key.Enter);
        Find("toggleBtns")!.Get<TabBar>()!.Chosen = (int)PlayerListType.buddy;
        await RunAsync(3);
        await SettleAsync();
        AssertFriends();

        // A list, after the page was closed.
        await PressAsync(Key.Escape);
        await SeeAsync("btnFriendList");
        await RunAsync(1);
        Web.Script.On("BUMsgSC_BuddyWaitListAns", Fault.Slow(TimeSpan.FromSeconds(3)), 1);
        App.LobbyManager.LobbyUsers.AskForMore();
        // Clears the list while its request is still under way. The answer that comes afterwards
        // must find no way into it.
        App.LobbyManager.LobbyUsers.Clear();
        await RunAsync(3);
        await SettleAsync();
        Assert.Empty(App.LobbyManager.LobbyUsers.Players);

        void AssertFriends()
        {
            Assert.Equal(friends, Listed.Order());
            Assert.Equal(0, App.PopupManager.LoadingCount);
        }
    }

    [Fact]
    public async Task A_further_page_that_fails_is_asked_for_again_but_not_without_a_pause()
    {
        Web.Script.On("pageNo=2", Fault.Refusing);
        await OpenAsync();
        await RunAsync(3);
        // Single fails for no request as well as for a second one, so the page was asked for once
        // and not again within the three seconds.
        Assert.Single(Web.Log.Requests, request => request.Query.Contains("pageNo=2", StringComparison.Ordinal));

        Web.Script.Clear();
        // Nobody scrolls or clicks here. The list itself has to ask again after its pause.
        await UntilAsync(() => Listed.Length > 20, "the next players", limit: 10);
    }

    [Fact]
    public async Task A_service_that_has_the_same_friends_on_every_page_is_not_asked_for_ever()
    {
        var friends = Accounts.Invented.Take(20).Select(player => player.Number).ToArray();
        // Each page holds the same twenty friends, so the asking can only end when a page brings
        // nobody new. The list must then have each of them once, in the order of the answer.
        Web.Script.On("BUMsgSC_BuddyUserListAns", Fault.Saying($$"""{"proc_stat":"00","BUDDY_RETURN":[{{string.Join(',', friends.Select(number => $$"""{"m_lusn":{{number}}}"""))}}]}"""));
        App.LobbyManager.Friends.Renew();
        await UntilAsync(() => !App.LobbyManager.Friends.IsAsking, "the last page", limit: 10);
        Assert.Equal(friends, App.LobbyManager.listBuddy.Select(player => player.iUsn));
    }

    [Fact]
    public async Task Friends_who_have_not_come_at_the_login_come_with_the_next_lobby()
    {
        var friends = App.LobbyManager.Friends;
        friends.Clear();
        // Fails one request only, so the list stays empty now, and the request made on entering
        // the lobby again succeeds.
        Web.Script.On("BUMsgSC_BuddyUserListAns", Fault.Refusing, 1);
        friends.AskForMore();
        await UntilAsync(() => !friends.IsAsking);
        Assert.Empty(friends.Players);

        App.SceneManager.SetScene(SceneManager.eScene.Lobby);
        await UntilAsync(() => friends.Players.Count == Player.Friends.Count, "the friends");
    }

    [Fact]
    public async Task The_page_follows_the_friends_and_keeps_a_private_profile_closed()
    {
        var friends = Player.Friends.Select(number => Accounts.Find(number)!).ToArray();
        (friends[0].IsProfileOpen, friends[1].IsProfileOpen) = (false, true);
        // The two profiles were changed at the house, and the client sees that only in a new
        // answer.
        App.LobbyManager.Friends.Renew();
        await OpenAsync();
        await ClickAsync(FriendsTab);
        await UntilAsync(() => !App.LobbyManager.Friends.IsAsking, "the friends");
        await RunAsync(1);
        Click(friends[0]);
        await SeeAsync(Text("STRING_LOBBY_FRIENDLIST_ALERT_CANTOPENPROFILE"));

        Click(friends[1]);
        await ClickAsync("Remove friend");
        await ClickAsync("OK");
        // The profile stays open after the removal, and its key now offers to add the same player
        // again. Once added, he comes last in the list.
        Assert.DoesNotContain(friends[1].Nickname, Listed);
        await ClickAsync("Add friend");
        await ClickAsync("OK");
        Assert.Equal(friends[1].Nickname, Listed[^1]);
    }

    [Fact]
    public async Task Who_finds_himself_in_the_list_sees_his_own_profile()
    {
        await OpenAsync();
        var row = Find("_playerListGrid")!.GetBelow<SetBuddy>()!;
        // The lobby's list leaves out the player himself, so a row is given his number by hand.
        row.SetUserInfo(new() { iUsn = Player.Number, isPublicProfile = true });
        Screen.Click(row.Object);
        await SeeAsync("My profile");
    }

    /// <summary>
    /// Finds only a player who has a row at the moment. First throws for one who is scrolled out of
    /// sight.
    /// </summary>
    private void Click(Account player) => Screen.Click(Find("_playerListGrid")!.AllBelow<SetBuddy>().First(row => row.Player.iUsn == player.Number).Object);

    private async Task OpenAsync()
    {
        await ClickAsync("btnFriendList");
        // The grid is looked for before Listed is read, which would throw while the page is still
        // missing.
        await UntilAsync(() => Find("_playerListGrid") != null && Listed.Length > 0, "the players");
        await RunAsync(0.6);
    }
}
