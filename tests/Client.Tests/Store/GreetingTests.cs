/*
 * Checks what opens by itself after a login, namely the welcome, the daily bonus, the opening
 * banners and the notice board, and where the banners lead. What the house promotes or the web
 * service is scripted to answer is usually set before the join, because the login asks for it.
 * SeeAloneAsync then compares the open popups with the expected ones. NextLoginAsync returns to
 * the login screen, moves the clock by whole days and logs the same player in again, which is how
 * a test reaches another day.
 */
using Skivo.Client.Core;
using Skivo.Client.Shell;
using Skivo.Client.Store;
using Skivo.Client.Store.Attendance;
using Skivo.House;
using Skivo.House.Accounts;
using Skivo.House.Games;
using Skivo.House.Web;
using Skivo.Platform.Headless;
using Skivo.Platform.Input;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;
using static Skivo.Client.Tests.Store.StoreTest;

namespace Skivo.Client.Tests.Store;

/// <summary>What opens by itself after a login, the daily bonus, and the banners.</summary>
public sealed class GreetingTests : PlayerTest
{
    /// <summary>
    /// Parts of request addresses. Web.Script picks the requests to disturb by them, and
    /// AskedForDays counts with the first.
    /// </summary>
    private const string Attendance = "api_Attendance", Opening = "MobilePromotionBanner", Events = "EventPromotionBanner";

    protected override HouseOptions Options => base.Options with { Tables = 0, HasProgramme = false, Promotes = true };

    protected override bool BearsPauses => false;

    private int AskedForDays => Web.Log.Requests.Count(request => request.Path.Contains(Attendance, StringComparison.Ordinal));

    private string[] Popups => PopupsOf(App);

    private List<string> Pages => ((HeadlessDevice)App.Device).Pages;

    public override async ValueTask InitializeAsync()
    {
        FrameTime = 0.05;
        await base.InitializeAsync();
        // News is off before a test body logs in, so the notice board can't turn up among the
        // expected popups. The test about the board turns it on again.
        House.Promotions.HasNews = false;
    }

    [Fact]
    public async Task A_new_account_is_welcomed_its_next_login_gets_the_bonus_and_the_way_back_from_a_table_nothing()
    {
        await ClickAsync("Sign up");
        await ClickAsync("Yes");
        await RunAsync(1);
        foreach (var text in new[] { "player", "Tester", "secret1", "secret1" })
        {
            App.Stage.Input.TypeText(text);
            await PressAsync(Key.Tab);
        }

        await ClickAsync("_btnCreateAccount");
        await SeeAsync("Your welcome gift: $200,000");
        await ClickAsync("Collect");
        // No popup follows the welcome, so the daily bonus has to wait for the next login, even on
        // the same day.
        await SeeAloneAsync();

        App.NetworkManager.OnGotoLoginPage();
        await Me.LogInAsync("player", "secret1");
        await SeeAloneAsync("DailyBonusPopup");

        App.PopupManager.CloseAllPopupImmediate();
        // Enters the lobby without a login, as on the way back from a table. The bonus was closed
        // uncollected above and still must not open a second time.
        App.SceneManager.SetScene(SceneManager.eScene.Lobby);
        await SeeAloneAsync();
        Assert.Empty(Faults);
    }

    [Fact]
    public async Task A_late_greeting_waits_until_the_player_is_back_on_the_room_page_with_nothing_open()
    {
        // Six seconds leave time to open the cashier before the answer arrives, so the greeting
        // finds a popup in its way.
        Web.Script.On(Attendance, Fault.Slow(TimeSpan.FromSeconds(6)));
        await Me.JoinAsync("player", "Tester");
        await ClickAsync("btn_Cashier");
        await UntilAsync(() => App.GlobalData._isRewardToday, "the answer");
        await RunAsync(1);
        Assert.Equal(["Cashier"], Popups);

        await UntilAsync(() => App.Stage.Root.GetBelow<Client.Store.Wheel.LuckyWheel>()!.isLoaded, "the wheel's state");
        App.PopupManager.CloseAllPopupImmediate();
        // This one doesn't appear in Popups. The empty list that follows therefore shows that it
        // holds the greeting back although no popup is listed.
        App.Stage.Root.GetBelow<Client.Store.Wheel.LuckyBonus>(includeHidden: true)!.Open();
        await SeeAloneAsync();

        // It doesn't come between the press on a key and the click either.
        Screen.Point(Find("btn_Option")!);
        App.Stage.Input.PressPointer();
        // Escape is pressed while the pointer is still down, so that the held key alone keeps the
        // greeting away. Letting go completes the click, and the option popup comes first; the
        // bonus follows when that is closed.
        await PressAsync(Key.Escape);
        await SeeAloneAsync();
        App.Stage.Input.ReleasePointer();
        await SeeAloneAsync("OptionPopup");
        await PressAsync(Key.Escape);
        await SeeAloneAsync("DailyBonusPopup");
    }

    [Fact]
    public async Task A_late_greeting_stays_away_from_a_join_and_from_its_table()
    {
        Web.Script.On(Attendance, Fault.Slow(TimeSpan.FromSeconds(6)));
        // The options start the house without tables, so the test opens one for each of these
        // stakes to have something to watch.
        foreach (var stakes in Stakes.All.Where(stakes => stakes.Kind == 1))
        {
            House.Floor.Open(stakes, seats: 6);
        }

        await Me.JoinAsync("player", "Tester");
        await UntilAsync(() => App.NetworkManager.IsGSConnectReady, "the names of the game servers");
        // Taking the flag away stops the join halfway: IsJoining stays true until the flag is set
        // again below, which gives the slow answer time to arrive during the join.
        App.NetworkManager.IsGSConnectReady = false;
        await ClickAsync("Watch");
        await UntilAsync(() => App.NetworkManager.Tables.IsJoining && App.GlobalData._isRewardToday, "the answer during the join");

        // The indicator ends by its own time, whatever has become of the join.
        App.PopupManager.ClearLoading();
        await SeeAloneAsync();
        App.NetworkManager.IsGSConnectReady = true;
        await UntilAsync(() => App.GameManager.Stage == GameManager.eStage.STAGE_GAME, "the table");
        // The bonus is still waiting at this point, as its answer came during the join, and must
        // not open over the table either.
        await SeeAloneAsync();
    }

    [Fact]
    public async Task Five_days_credit_what_their_rows_show_and_the_sixth_begins_anew()
    {
        await Me.JoinAsync("player", "Tester");
        // Six rounds over five rows: day % 5 gives 0 to 4 and then 0 again, so the sixth
        // collection must be offered on the first row.
        for (var day = 0; day < 6; day++)
        {
            await SeeAsync("_btnCollect");
            var row = Find($"item_DailyBonus[{day % 5}]")!;
            string Says(string label) => ((Label)row.FindAnywhere(label)!.Widget!).Text;
            // Balance and promise are read before the click, since they are what the credit is
            // measured against. Labels count chips and tickets in thousands, as Owned does: a chip
            // row that reads 200 must add 200,000 to the balance.
            var (before, amount, kind) = (Owned(), NumberIn(Says("lblInfo")), Says("_lblKind"));
            await ClickAsync("_btnCollect");
            await UntilAsync(() => row.Get<itemDailyBonus>()!.myState == itemDailyBonus.CurrentState.Complete, "the tick");
            await ClickAsync("sprFrame");
            await SeeAsync(Text("STRING_POPUP_DAILYBONUS_ALERT_ALREADY_GET"));
            // Compared only after another click has been turned down as already collected, so a
            // reward credited twice would show here as well.
            Assert.Equal((before.Chips + (kind == "Chips" ? amount : 0), before.Gems + (kind == "Gems" ? amount : 0), before.Tickets + (kind == "Ticket" ? amount : 0)), Owned());
            await NextLoginAsync(days: 1);
        }

        (long Chips, long Gems, long Tickets) Owned() =>
            (Me.Account.Balance.Chips / 1000, Me.Account.Balance.Diamonds, Me.Account.Tickets.Sum(ticket => ticket.BuyIn) / 1000);
    }

    [Fact]
    public async Task Closing_before_collecting_asks_first_and_the_list_of_events_leads_back()
    {
        await Me.JoinAsync("player", "Tester");
        await SeeAloneAsync("DailyBonusPopup");
        // Both ways of closing, Escape and the frame's button, must lead to the question while the
        // reward is open. Stay keeps the popup and Leave closes it.
        await PressAsync(Key.Escape);
        await ClickAsync("Stay");
        await SeeAloneAsync("DailyBonusPopup");
        await ClickAsync("_frameClose");
        await ClickAsync("Leave");
        await SeeAloneAsync();

        await ClickAsync("btn_Event");
        await ClickAsync("btn_DailyBonus");
        await SeeAloneAsync("DailyBonusPopup");
        // Enter collects, so the Escape after it closes the popup without the question. The
        // balance below proves the collection, as it contains the first day's 5,000,000 chips.
        await PressAsync(Key.Enter);
        await PressAsync(Key.Escape);
        await SeeAloneAsync();
        Assert.Equal(AccountBook.StartChips + House.Manners.SmallChange + 5_000_000, Me.Account.Balance.Chips);
    }

    [Theory]
    [MemberData(nameof(Failures), MemberType = typeof(StoreTest))]
    public async Task A_collection_that_fails_leaves_the_reward_open(string failure)
    {
        // Only the collection carries CheckType=1. The list of days is still answered, so the
        // popup opens and has a button to press.
        Web.Script.On("CheckType=1", FaultOf(failure));
        await Me.JoinAsync("player", "Tester");
        await ClickAsync("_btnCollect");
        await SeeAsync(Text("UI_BONUS_FAILED"), limit: 70);
        Assert.Null(Find("_done"));

        Web.Script.On("CheckType=1", Fault.Slow(TimeSpan.FromSeconds(3)));
        // Cleared so that the failed attempt doesn't count. The slow answer keeps the first
        // click's request under way while the second click lands, and the two together may send
        // just one.
        Web.Log.Clear();
        await ClickAsync("_btnCollect");
        await ClickAsync("_btnCollect");
        await UntilAsync(() => !App.GlobalData._isRewardToday, "the reward");
        await RunAsync(1);
        Assert.Single(Web.Log.Requests, request => request.Query.Contains("CheckType=1", StringComparison.Ordinal));
    }

    [Theory]
    [InlineData(20)]
    [InlineData(-1)]
    public async Task A_reward_that_was_booked_without_an_answer_in_time_is_collected(int delay)
    {
        await Me.JoinAsync("player", "Tester");
        await SeeAsync("_btnCollect");
        // The house books the reward and only its answer is held back, for 20 seconds or for ever.
        // The client must find out that the reward was given instead of reporting a failure.
        Web.Script.On("CheckType=1", Fault.Late(delay < 0 ? Timeout.InfiniteTimeSpan : TimeSpan.FromSeconds(delay)));
        await ClickAsync("_btnCollect");
        await UntilAsync(() => !App.GlobalData._isRewardToday, "the reward", limit: 70);
        await SeeAsync("_done");
        Assert.Null(Find(Text("UI_BONUS_FAILED")));
        // The client's own total has to catch up with the house's balance, although the answer to
        // the collection was late or lost.
        await UntilAsync(() => App.GlobalData.GetTotalAccount(-1) == Me.Account.Balance.Chips, "the chips");
    }

    [Fact]
    public async Task A_service_without_a_daily_bonus_opens_none_and_one_whose_clock_is_behind_is_asked_less_and_less()
    {
        Web.Script.On(Attendance, Fault.Saying("""{"ReturnCode":0,"AttendanceContent":[]}"""));
        House.Promotions.OpeningBanners = [];
        await Me.JoinAsync("player", "Tester");
        // Without waiting for the question, the missing popup would prove nothing, because the
        // client might not have asked yet.
        await UntilAsync(() => AskedForDays > 0, "the question");
        await SeeAloneAsync();
        await ClickAsync("btn_Event");
        await ClickAsync("btn_DailyBonus");
        await SeeAsync(Text("UI_NO_BONUS"));
        Assert.Equal(["EventPopup"], Popups);

        // A left time of -5 says that the day is already over, so the client has a reason to ask
        // for the new one at once and again and again.
        Web.Script.On(Attendance, Fault.Saying("""{"ReturnCode":0,"AttendanceToday":1,"AttendanceLeftTime":-5,"AttendanceContent":[{"AttendanceCheck":1}]}"""));
        await ClickAsync("btn_DailyBonus");
        await SeeAsync("0 days 00:00");
        Web.Script.On(Attendance, Fault.Refusing, times: 2);
        var asked = AskedForDays;
        await RunAsync(300);
        // Four to six questions in 300 seconds leave about a minute between them on average. A
        // client that asks again at once whenever the time is up would go far beyond that, and one
        // that gives up after the two refusals would fall short.
        Assert.InRange(AskedForDays - asked, 4, 6);
    }

    [Fact]
    public async Task A_bonus_of_two_days_whose_time_has_passed_shows_two_rows_and_no_time()
    {
        // The first row has no gift and the answer names no current day, so the popup must cope
        // with missing members. It must also show as many rows as were sent, not five, and a time
        // of -90 as zero.
        Web.Script.On(Attendance, Fault.Saying("""{"ReturnCode":0,"AttendanceLeftTime":-90,"AttendanceContent":[{"AttendanceCheck":1},{"GiftType":3,"GiftCount":10}]}"""));
        await Me.JoinAsync("player", "Tester");
        await SeeAsync("0 days 00:00");
        Assert.Equal(["Day 1", "Day 2"], Texts.Where(text => text.StartsWith("Day ", StringComparison.Ordinal)));
        Assert.Contains("10", Texts);
    }

    [Fact]
    public async Task A_day_that_begins_under_the_player_s_eyes_offers_its_bonus()
    {
        Web.Script.On(Attendance, Fault.Saying("""{"ReturnCode":0,"AttendanceToday":0,"AttendanceLeftTime":1,"AttendanceContent":[{"AttendanceCheck":1},{"GiftType":3,"GiftCount":10}]}"""));
        await Me.JoinAsync("player", "Tester");
        await SeeAsync("0 days 00:00");
        // The scripted answer has two days, so a fifth can only come from the house's own list.
        // Its appearance below proves that the client has asked again after the day ran out.
        Assert.Null(Find("Day 5"));
        Web.Script.Clear();
        await SeeAsync("Day 5", limit: 70);
    }

    [Theory]
    [MemberData(nameof(Failures), MemberType = typeof(StoreTest))]
    public async Task Answers_that_fail_after_a_login_leave_the_lobby_free(string failure)
    {
        foreach (var question in (string[])["ScenarioInfo", Attendance, Opening, Events])
        {
            Web.Script.On(question, FaultOf(failure));
        }

        // Frames four times as long as in the other tests keep their number down, since the
        // failures may take up to 200 seconds to show.
        FrameTime = 0.2;
        await Me.JoinAsync("player", "Tester");
        // LoginGreeting logs a failure for each of two steps. The lobby is examined only when both
        // are over, as an earlier look could miss a popup still to come.
        await UntilAsync(() => Log.Count(line => line.Text.Contains("of LoginGreeting has failed", StringComparison.Ordinal)) == 2, "both failures", limit: 200);
        // A refusal is an answer with an error code, here 5, which is shown and must be closed
        // before the lobby can be used. The other failures open nothing.
        if (failure == "refused")
        {
            await SeeAloneAsync(App.StringPack.Format("STRING_COMMON_ERRORCODE", 5));
            await ClickAsync("OK");
        }

        await ClickAsync("btn_Event");
        await SeeAsync(Text("UI_NO_EVENTS"));
        await ClickAsync("btn_DailyBonus");

        // Only a service that has answered can have none.
        await SeeAsync(failure == "refused" ? Text("UI_NO_BONUS") : Text("STRING_POP_NETWORK_ERROR").TrimEnd());
        Assert.Equal(0, App.PopupManager.LoadingCount);
    }

    [Theory]
    [InlineData(Opening, 1, "example.com/a", "http://example.com/a")]
    [InlineData(Opening, 1, "file:///x", "")]
    [InlineData(Opening, 2, "501", nameof(LMCS_TLViewChangeReq))]
    [InlineData(Opening, 3, "", nameof(StorePopup.StoreType.DiaStore))]
    [InlineData(Opening, 4, "", nameof(PopupManager.Popup_Type.AvatarChagePopup))]
    [InlineData(Opening, 5, "", nameof(StorePopup.StoreType.ChipStore))]
    [InlineData(Opening, 6, "", nameof(PopupManager.Popup_Type.InviteFriendPopup))]
    [InlineData(Events, 1, "https://example.com/a", "https://example.com/a")]
    [InlineData(Events, 2, "soon", "")]
    [InlineData(Events, 3, "", nameof(StorePopup.StoreType.DiaStore))]
    [InlineData(Events, 5, "example.com/a", "http://example.com/a")]
    [InlineData(Events, 6, "", "")]
    public async Task A_banner_leads_where_its_type_says(string list, int type, string content, string target)
    {
        (House.Promotions.HasAttendance, House.Promotions.OpeningBanners) = (false, []);
        Web.Script.On(list, Fault.Saying($$"""{"Result":0,"Banner":[{"BannerSeq":7,"BannerType":{{type}},"BannerContent":"{{content}}"}]}"""));
        await Me.JoinAsync("player", "Tester");
        if (list == Events)
        {
            await ClickAsync("btn_Event");
        }

        await SeeAsync(list == Events ? "Banner7" : "btn_Banner");
        // Names logged during the login would otherwise count as traces of the click.
        ClearLog();
        await ClickAsync(list == Events ? "Banner7" : "btn_Banner");
        if (list == Opening && type == 1)
        {
            // An opening banner with an address asks first, so no page may be open before OK. The
            // file address is asked about too, but opens none afterwards.
            Assert.Empty(Pages);
            await ClickAsync("OK");
        }

        string[] traces = [nameof(LMCS_TLViewChangeReq), nameof(PopupManager.Popup_Type.AvatarChagePopup), nameof(PopupManager.Popup_Type.InviteFriendPopup)];
        var reached = traces.Where(trace => Log.Any(line => line.Text.Contains(trace, StringComparison.Ordinal)))
            .Concat(Pages).Append(App.PopupManager.GetPopup<StorePopup>()?.curType.ToString());
        // The traces are joined into one string, so a banner that leads to two places fails just
        // like one that leads to the wrong place.
        Assert.Equal(target, string.Concat(reached));
        Assert.DoesNotContain(Popups, popup => popup is "OpeningPopup" or "EventPopup");
    }

    [Fact]
    public async Task A_banner_that_is_sent_away_makes_room_for_the_next_and_is_back_tomorrow()
    {
        (House.Promotions.HasAttendance, House.Promotions.OpeningBanners) = (false, [4, 5]);
        await Me.JoinAsync("player", "Tester");
        // Each pair holds the banner expected now and the days until the next login. Banner 4 is
        // sent away, so the login on the same day shows 5; that is sent away too, and one day
        // later 4 is back.
        foreach (var (type, days) in new[] { (4, 0), (5, 1), (4, 0) })
        {
            await SeeAloneAsync("OpeningPopup");
            // The next line looks for the picture's request, which is certain to be in the log
            // only once the picture is there.
            await UntilAsync(() => ((TextureView)Find("_texImg")!.Widget!).Texture != null, "the picture");
            Assert.Contains($"/opening{type}", Web.Log.Requests.Last(request => request.Path.Contains("/posters/", StringComparison.Ordinal)).Path);
            await ClickAsync("_chkOneDay");
            await PressAsync(Key.Escape);
            await SeeAloneAsync();
            await NextLoginAsync(days);
        }
    }

    [Fact]
    public async Task The_notice_board_opens_when_nothing_else_does_unless_it_was_sent_away_today()
    {
        (House.Promotions.HasAttendance, House.Promotions.OpeningBanners, House.Promotions.HasNews) = (false, [], true);
        await Me.JoinAsync("player", "Tester");
        // A board that was shown is sent away and the next login is on the same day, so it stays
        // closed. After a round without it a day passes, and it opens again.
        foreach (var isShown in new[] { true, false, true })
        {
            await SeeAloneAsync(isShown ? ["Notice"] : []);
            if (isShown)
            {
                await ClickAsync("_tglDontShow");
                await PressAsync(Key.Escape);
                await SeeAloneAsync();
            }

            await NextLoginAsync(isShown ? 0 : 1);
        }
    }

    [Fact]
    public async Task Without_a_social_network_nothing_leads_to_invitations()
    {
        (House.Promotions.HasAttendance, House.Promotions.OpeningBanners, App.Settings.SocialNetworkHost) = (false, [6, 5], "");
        await Me.JoinAsync("player", "Tester");
        await SeeAloneAsync("OpeningPopup");
        await UntilAsync(() => ((TextureView)Find("_texImg")!.Widget!).Texture != null, "the picture");
        // Banner 6 stands first in the list but leads to invitations, so it must be passed over
        // for banner 5.
        Assert.Contains("/opening5", Web.Log.Requests.Last(request => request.Path.Contains("/posters/", StringComparison.Ordinal)).Path);
        Assert.Null(Find("btn_InviteFriend"));
    }

    // Long enough for a second popup to come, if one did.
    private async Task SeeAloneAsync(params string[] popups)
    {
        // The popups must match in number and order, and a call without names expects none. The
        // loading indicator has to be gone as well.
        await UntilAsync(() => Popups.SequenceEqual(popups) && App.PopupManager.LoadingCount == 0, string.Join(" under ", popups));
        await RunAsync(2);
        Assert.Equal(popups, Popups);
    }

    private async Task NextLoginAsync(int days)
    {
        App.PopupManager.CloseAllPopupImmediate();
        App.NetworkManager.OnGotoLoginPage();
        // The clock moves only when the account is offline and the login button can be reached, so
        // the days pass between two sessions and not during one.
        await UntilAsync(() => !Me.Account.IsOnline && Find("Log in", mustBeReachable: true) != null, "the login screen");
        Clock.Advance(TimeSpan.FromDays(days));
        // One frame lets the client see the new time before it logs in. With 0 days the clock
        // stands where it was.
        await RunAsync(FrameTime);
        await Me.LogInAsync("player");
    }
}
