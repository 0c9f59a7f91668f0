/*
 * Tests the list of matches in the sports tab: order, texts and keys of the rows, the countdown,
 * and how the list follows news from the house. Most changes go through the book and reach the
 * client as the house sends them; Tell sends a message made by the test, and TakeAtOnce hands one
 * to the lobby without running a frame. Rows are looked up by event number, because their places
 * shift when states change.
 */
using Skivo.Platform.Lists;
using Skivo.Platform.Widgets;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;
using static Skivo.Protocol.Lobby.VLDefineMC.eSportEvent_State;

namespace Skivo.Client.Tests.Sports;

public sealed class SportsListTests : SportsTest
{
    [Fact]
    public async Task Rows_show_their_states_and_follow_their_events_also_behind_another_tab()
    {
        var (over, waiting, open) = (Announce(1, eES_EventEnd, -9), Announce(2, eES_PurchaseWait, 1500), Announce(3));
        var (paused, live) = (Announce(4, eES_PurchaseStop), Announce(5, eES_PurchaseEnd, -1));
        Book.SetScore(live, (2, 1));
        await OpenTabAsync();
        // The finished match began first and still comes last, while the live one leads. Later the
        // live one ends too and drops behind the waiting one.
        Assert.Equal([live.Number, paused.Number, open.Number, waiting.Number, over.Number], Listed);
        Assert.Equal([false, false, true, false, false], Listed.Select(number => Key(number, "btn_Draw").IsEnabled));
        Assert.Equal(["Live", "Home 5", "Away 5", "2", "1"], TextsIn(Row(live.Number))[2..]);
        Assert.Equal(["Paused", "Home 4", "Away 4"], TextsIn(Row(paused.Number))[2..]);
        Assert.Equal(["Finished", "Home 1", "Away 1", "0", "0"], TextsIn(Row(over.Number))[2..]);
        Assert.StartsWith("Starts in 1 day 00:59:5", TextsIn(Row(waiting.Number))[2], StringComparison.Ordinal);

        Book.SetState(waiting, eES_Purchased);
        Book.SetState(open, eES_PurchaseStop);
        // This message says eES_EventEnd, yet the keys stay enabled: its odds are taken over, and
        // the state remains the one set through the book. The third odds belong to the draw, so
        // 130 shows as 1.30.
        House.VeloraMembers.Tell(Player, new LMSC_SportsPurchaseInfo { nEventNo = waiting.Number, wOdds = [110, 120, 130], bEventState = eES_EventEnd });
        await HearAsync();
        Assert.Equal([false, false, false, true, false], Listed.Select(number => Key(number, "btn_Draw").IsEnabled));
        Assert.Equal("1.30", Key(waiting.Number, "btn_Draw").SecondLine);

        await ClickAsync("btn_Holdem");
        Book.SetOdds(waiting, [200, 300, 400]);
        Book.SetState(live, eES_EventEnd);
        Book.Remove(paused);
        await HearAsync();
        await OpenTabAsync();
        Assert.Equal([open.Number, waiting.Number, live.Number, over.Number], Listed);
        Assert.Equal("3.00", Key(waiting.Number, "btn_Away").SecondLine);
        // Coming back from another tab sends no new request, so the changes above must have
        // reached the list while it was out of sight.
        Assert.Single(Sent<LMCS_SportsEventListReq>());
    }

    [Fact]
    public async Task News_for_the_tabs_out_of_sight_draws_no_frame()
    {
        var number = Announce(1).Number;
        await OpenTabAsync();
        // Both other tabs are visited, so that the tournament tab has been opened too and is out
        // of sight when its news arrives.
        await ClickAsync("btn_Tournament");
        await ClickAsync("btn_Holdem");
        await RunAsync(2);
        ZN_PK_HEADER[] news =
        [
            new LMSC_SportsOddsUpdate { nEventNo = number, wOdds = [110, 120, 130] },
            new LMSC_SportsMatchInfo { nEventNo = number, bEventState = eES_PurchaseEnd, msMatchInfo = new() { bHomeScore = 1 } },
            new LMSC_SportsEventListDel { nEventNo = number },
            new LMSC_T_ListRes4 { bSendAll = Piece.First | Piece.Last },
            new LMSC_TLChangeState(),
            new LMSC_TListChangePlayer(),
        ];

        // The keys that were pressed come to rest only by being drawn.
        await UntilAsync(() =>
        {
            Screen.Draw().Dispose();
            return !App.Stage.NeedsDraw;
        }, "a lobby at rest");
        // No frame runs between the message and the check, so a need to draw can come from nothing
        // but that message.
        Assert.All(news, message =>
        {
            TakeAtOnce(message);
            Assert.False(App.Stage.NeedsDraw);
        });
    }

    [Fact]
    public async Task A_list_in_pieces_is_whole_and_stays_where_it_is_while_events_come_and_go()
    {
        // Starts from 61 to 80 minutes ahead keep the rows in the order of their numbers, with
        // match 20 at the bottom.
        var matches = Enumerable.Range(1, 20).Select(name => Announce(name, minutes: 60 + name)).ToArray();
        await OpenTabAsync();
        var view = Tab.Object.GetBelow<ScrollView>()!;
        view.Offset = view.Range;
        var (last, place) = (matches[^1].Number, Row(matches[^1].Number).WorldPosition);

        Book.Remove(matches[0]);
        Book.Remove(matches[1]);
        // Two rows go and one comes, all above the last row. The contents get one row shorter, and
        // the row in view must still neither move nor stay shifted sideways.
        Announce(21, minutes: 1);
        await HearAsync();
        Assert.Equal((place, 0f, 0), (Row(last).WorldPosition, Row(last).Children[0].X, App.PopupManager.LoadingCount));
    }

    [Fact]
    public async Task Marks_in_the_names_of_teams_and_leagues_are_text_on_every_screen()
    {
        const string marks = "[FF0000][b][-][/b][00FF00][b][-][/b]";
        var match = Book.Announce(marks, marks + "A", marks + "B", Clock.GetUtcNow().AddHours(1), [185, 420, 350]);
        Book.SetState(match, eES_Purchased);
        await OpenTabAsync();

        // Read as marks, they would take no room.
        Assert.True(Key(match.Number, "btn_Home").IsCut);
        await PickAsync(match);
        await ClickAsync("_btnPuchase");
        // The length is checked along with the values: nine labels begin with the marks, and none
        // of them may read markup. A name that is missing on a screen fails the test as well.
        Assert.Equal(Enumerable.Repeat(false, 9), NamesReadMarks());
        await ClickAsync("_btnOk");
        await ClickAsync(Text("UI_OK"));
        await ClickAsync("_mainKey");
        await SeeAsync("_undecided");
        Assert.Equal(Enumerable.Repeat(false, 5), NamesReadMarks());

        IEnumerable<bool> NamesReadMarks() => App.Stage.Root.AllBelow<Label>().Where(label => label.Text.StartsWith(marks, StringComparison.Ordinal)).Select(label => label.Markup);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_list_that_never_comes_or_never_ends_is_asked_for_again(bool isBegun)
    {
        var match = Announce(1);
        // An empty array means that no list comes at all; a piece with First and without Last
        // begins one that never ends. OpenTabAsync cannot be used next, since it would wait until
        // the loading is over.
        Answer = request => request is not LMCS_SportsEventListReq ? null : isBegun ? [new LMSC_SportsEventListRes { bSendAll = Piece.First }] : [];
        await ClickAsync("btn_SportsBook");
        Assert.Equal((1, null), (App.PopupManager.LoadingCount, Find(Text("STRING_LOBBY_SPORTSLIST_NO"))));
        await SeeAsync(Text("STRING_LOBBY_SPORTSLIST_NO"), limit: 6);
        Assert.Equal(0, App.PopupManager.LoadingCount);

        Answer = _ => null;
        await ClickAsync("btn_Holdem");
        await OpenTabAsync();
        // None of the scripted answers contained this match, so it must have come with a new list
        // from the house.
        Assert.Equal([match.Number], Listed);
    }

    /// <summary>
    /// The house's clock is put an hour ahead or behind. An event carries that clock's present time
    /// and a start 10 seconds later, so the countdown must begin at 10 in both cases; measured by
    /// the client's own clock it would be an hour off.
    /// </summary>
    [Theory]
    [InlineData(3600)]
    [InlineData(-3600)]
    public async Task The_countdown_goes_by_the_servers_clock_and_ends_in_a_live_match(int ahead)
    {
        Answer = request => request is LMCS_SportsEventListReq ? [new LMSC_SportsEventListRes { bSendAll = Piece.First | Piece.Last, msEventList = [Event(1)] }] : null;
        await OpenTabAsync();
        House.VeloraMembers.Tell(Player, new LMSC_SportsEventListAdd { msEventList = Event(2) });
        await UntilAsync(() => Listed.Contains(2), "the second match");
        Assert.Matches("^Starts in 00:00:(09|10)$", TextsIn(Row(2))[2]);

        var (seen, begun) = (new List<string>(), App.Stage.Now);
        await UntilAsync(() =>
        {
            seen.Add(TextsIn(Row(1))[2]);
            return seen[^1] == "Live";
        });
        Assert.InRange(App.Stage.Now - begun, 7 - House.Manners.Lag.Most, 10);
        // The last two letters of "Starts in 00:00:03" are "03" and those of "Live" are "ve": each
        // of the last seconds is seen, down to 00, before the match goes live.
        Assert.Equal(["03", "02", "01", "00", "ve"], seen.Distinct().TakeLast(5).Select(text => text[^2..]));
        // The state is still eES_Purchased; reaching the start is enough to close the keys.
        Assert.False(Key(1, "btn_Home").IsEnabled);

        MS_SportsEventList Event(int number)
        {
            var now = (uint)(Clock.GetUtcNow().ToUnixTimeSeconds() + ahead);
            return new() { msEventInfo = new() { nEventNo = number, bEventState = eES_Purchased, szLeague = "League", szTeam = ["A", "B"], tDBTime = now, tMatchDate = now + 10 } };
        }
    }
}
