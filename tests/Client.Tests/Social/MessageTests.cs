/*
 * Plays messages through the client's real popups and bag page, with one or two clients against a
 * test house. Faults scripted by a part of the request's address stand in for a failing web
 * service; a final argument of 1 limits one to a single request. The list and the text of each
 * message come by separate requests, so tests wait for the rows first and for the previews after
 * them. Row, Rows and Shown read the page by position, where row 0 is the top one.
 */
using Skivo.Client.Shell.Kit;
using Skivo.Client.Social.Bag;
using Skivo.Client.Social.Messages;
using Skivo.Client.Tests.Lobby;
using Skivo.Client.Tests.Store;
using Skivo.House.Web;
using Skivo.Platform.Input;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Tests.Social;

/// <summary>Messages between players: written, read in the bag, answered and deleted.</summary>
public sealed class MessageTests : LobbyTest
{
    /// <summary>
    /// Holds characters with a meaning in web addresses, colour markup and HTML, and some outside
    /// Latin script. They must arrive unchanged, neither decoded nor taken as markup.
    /// </summary>
    private const string Typed = "50% & a=b+c #1 [ff0000]red[-] 한국어 <b>";

    [Fact]
    public async Task A_message_arrives_as_typed_is_answered_and_deleted()
    {
        var friend = await AddPlayerAsync("Friend");
        App.NetworkManager.SendPacketToLobby(new LMCS_UserProfileReq { nUserNo = friend.Account.Number });
        await ClickAsync("btn_Message");
        App.Stage.Input.TypeText(Typed);
        // Enter puts a line break into the text and does not send it, as the preview below shows.
        await PressAsync(Key.Enter);
        App.Stage.Input.TypeText("Second line");
        await ClickAsync("Send");
        await SeeAsync("Message sent");

        // The new account already holds a message from its first friend, which is listed below the
        // new one.
        var host = Accounts.Find(friend.Account.Friends.First())!.Nickname;
        await OpenMessagesAsync(friend);
        await friend.UntilAsync(() => Rows(friend) == $"Tester|{host}", "both messages");
        await friend.UntilAsync(() => Shown(friend, 0, "labelPreview") == $"{Typed}\nSecond line", "the preview");
        await OpenAsync(friend, 0);
        Assert.Equal($"{Typed}\nSecond line", Shown(friend, 0, "labelText"));

        await friend.ClickAsync("Reply");
        Assert.Equal("To:  Tester", ((Label)friend.Find("labelTo")!.Widget!).Text);
        friend.App.Stage.Input.TypeText("See you");
        await friend.ClickAsync("Send");
        await friend.SeeAsync("Message sent");
        Assert.Equal((friend.Account.Number, "See you"), (Player.Messages.Last().From, Player.Messages.Last().Text));

        await friend.ClickAsync("Delete");
        await friend.UntilAsync(() => Rows(friend) == host, "the list without it");
        Assert.Single(friend.Account.Messages);
        // The remaining text has to be in before requests start to fail, or its own loading could
        // meet the fault.
        await friend.UntilAsync(() => Shown(friend, 0, "labelPreview").Length > 0, "its text");

        // Also when a request fails, no log has the login's proof or the words.
        Web.Script.On("memo", Fault.Refusing);
        await friend.ClickAsync("btnFolding");
        await friend.ClickAsync("Reply");
        friend.App.Stage.Input.TypeText("See you again");
        await friend.ClickAsync("Send");
        await friend.SeeAsync(Text("STRING_POP_NETWORK_ERROR").TrimEnd());
        // Both clients' logs are searched without regard to case. "See you" also finds the "See
        // you again" that failed.
        foreach (var secret in new[] { "See you", "ff0000", "Second line", friend.App.DataHelper.Find<MS_DBLoginInfo4>()!.szLoginToken, App.DataHelper.Find<MS_DBLoginInfo4>()!.szLoginToken })
        {
            Assert.DoesNotContain(friend.Log.Concat(Log), line => line.Text.Contains(secret, StringComparison.OrdinalIgnoreCase));
        }
    }

    [Theory]
    [InlineData("missing", "STRING_POP_NETWORK_ERROR")]
    [InlineData("silent", "STRING_POP_NETWORK_ERROR")]
    [InlineData("refused", "STRING_COMMON_ERRORCODE")]
    public async Task A_message_that_is_not_taken_stays_in_its_field(string failure, string told)
    {
        App.PopupManager.CreatePopup_SendMessage("Wren", 1001);
        App.Stage.Input.TypeText(new string('x', 600));
        // Only the first sending fails. For a refusal, the 7 in the answer must come back in the
        // error text.
        Web.Script.On("sendMemoCall", failure == "refused" ? Fault.Saying("""{"proc_stat":"7"}""") : StoreTest.FaultOf(failure), 1);
        await ClickAsync("Send");
        await SeeAsync(App.StringPack.Format(told, 7).TrimEnd());
        await ClickAsync("OK");
        // The field cuts the 600 typed characters to 500 and keeps them after the error, so the
        // next click sends the same text again.
        Assert.Equal(500, ((TextInput)Find("labelText")!.Widget!).Text.Length);

        await ClickAsync("Send");
        await SeeAsync("Message sent");
        Assert.Equal(500, Accounts.Find(1001)!.Messages.Single().Text.Length);
        Assert.Equal(0, App.PopupManager.LoadingCount);
    }

    [Fact]
    public async Task An_opened_row_pushes_the_next_ones_down_and_its_last_line_can_be_reached()
    {
        // A hundred pieces of five characters make 500; the last one is exchanged for "#". The
        // text thus has the greatest length the field allows and ends in a visible line, not in
        // blank ones.
        var long500 = string.Concat(Enumerable.Range(0, 100).Select(number => $"{number:000}\n\n"))[..499] + "#";
        Player.Messages.Add(new(7, Accounts.Invented.First().Number, long500, Clock.GetUtcNow()));
        Player.Messages.Add(new(8, Accounts.Invented.First().Number, "Short", Clock.GetUtcNow()));
        await OpenMessagesAsync(Me);
        // Two bars mean three rows. The wait for the last preview makes sure that later texts
        // don't move the rows while they are measured.
        await UntilAsync(() => Rows(Me).Count(letter => letter == '|') == 2 && Shown(Me, 2, "labelPreview").Length > 0, "the texts");
        float[] closed = [PlaceOf(1), PlaceOf(2)];
        await OpenAsync(Me, 0);
        // Y grows upwards, so rows pushed down have a smaller one: 46 + 46 + 12 = 104 less, give
        // or take 1.
        Assert.All(closed.Zip([PlaceOf(1), PlaceOf(2)]), place => Assert.Equal(place.First - 46 - 46 - 12, place.Second, 1.0f));
        // The same button folds the row again, and the others must return exactly to their places.
        await OpenAsync(Me, 0);
        Assert.Equal((closed[0], closed[1]), (PlaceOf(1), PlaceOf(2)));

        // Row 1 holds the long text, since the later message stands above it.
        await OpenAsync(Me, 1);
        var end = Find("_wellView")!.Widget!.WorldCorners()[0].Y;
        Screen.Point(Find("_wellView")!);
        // Turns the wheel until the text's lower edge has risen to that of the view. The limit of
        // 200 notches ends the loop if the end can't be reached, and the range check then fails.
        for (var notch = 0; notch < 200 && EndOfText() < end; notch++)
        {
            App.Stage.Input.TurnWheel(-1);
            await RunAsync(0.05);
        }

        Assert.InRange(EndOfText() - end, 0, 400);

        float PlaceOf(int row) => Row(Me, row).WorldPosition.Y;
        float EndOfText() => App.Stage.Root.AllBelow<Label>().Single(label => label.Text == long500).WorldCorners()[0].Y;
    }

    [Fact]
    public async Task A_list_is_read_by_its_places_and_a_broken_entry_costs_no_other()
    {
        // The same fields come once under letters and otherwise as plain arrays, so only their
        // order counts. The second entry has no number for its sequence and the third is too
        // short; both are dropped. The last has numbers in place of strings and "null" as its
        // sender, which is shown as "No User".
        Web.Script.On("getMemoListCall", Fault.Saying("""
            {"MEMO_LIST": [
              {"a": "R", "b": "71", "c": "Wren", "d": "1001", "e": 0, "f": "", "g": "", "h": "2026-03-14 10:00:00", "i": "", "j": "Y"},
              ["R", "seventy", "Oskar", "1002", "", "", "", "2026-03-13 10:00:00", "", "Y"],
              ["R", "72", "Oskar"],
              ["R", 73, "null", 1003, "", "", "", "2026-03-12", "", "N"]
            ]}
            """));
        // Three spellings of the HTML line break must each become one new line.
        Web.Script.On("memoSeq=71", Fault.Saying("""{"MEMO_CONTENT":[{"sender":"Wren","memocontent":"one<BR>two<br />three<br/>four"}]}"""));
        Web.Script.On("memoSeq=73", Fault.Broken);
        await OpenMessagesAsync(Me);
        await UntilAsync(() => Rows(Me) == "Wren|No User" && Shown(Me, 0, "labelPreview") == "one\ntwo\nthree\nfour", "the good entries");
        Assert.Equal(("2026-03-14", "2026-03-12", ""), (Shown(Me, 0, "labelDate"), Shown(Me, 1, "labelDate"), Shown(Me, 1, "labelPreview")));

        // Its text could not be read, which only matters once it is wanted.
        Assert.Null(Find("OK"));
        // This opens the second row, whose text is broken: the error appears now, and the row
        // stays folded.
        await ClickAsync("btnFolding");
        await ClickAsync("OK");
        Assert.Equal("Open", ((Button)Row(Me, 1).FindAnywhere("btnFolding")!.Widget!).Text);
    }

    [Fact]
    public async Task A_list_that_comes_after_its_page_was_left_shows_nothing_and_holds_nobody_up()
    {
        Web.Script.On("getMemoListCall", Fault.Slow(TimeSpan.FromSeconds(3)), 1);
        await OpenMessagesAsync(Me);
        // Lets the slowed request go out before the page is left.
        await RunAsync(0.2);
        App.Stage.Root.GetBelow<TabBar>()!.Chosen = 0;
        Assert.Equal(1, App.PopupManager.LoadingCount);
        // A loading count left behind by the abandoned page would keep this from reaching zero.
        await UntilAsync(() => App.PopupManager.LoadingCount == 0, "the gifts", 5);
        await ClickAsync("Messages");
        await UntilAsync(() => Rows(Me).Length > 0, "the messages");
        // The reopened page has its own list; a second row would mean that the late one had been
        // added to it.
        Assert.Single(App.Stage.Root.AllBelow<itemMessage>());
        Assert.Empty(Faults);
    }

    private static async Task OpenMessagesAsync(TestPlayer player)
    {
        await player.ClickAsync("btn_MyBag");
        await player.ClickAsync("Messages");
    }

    /// <summary>
    /// Clicks the fold button, which also closes an open row, then gives the row time to reach its
    /// new height.
    /// </summary>
    private static async Task OpenAsync(TestPlayer player, int row)
    {
        await player.ClickAsync(Row(player, row).FindAnywhere("btnFolding")!);
        await player.RunAsync(0.5);
    }

    private static SceneObject Row(TestPlayer player, int row) => player.App.Stage.Root.AllBelow<FoldingRow>().ElementAt(row).Object;

    /// <summary>
    /// Titles from top to bottom, joined by bars. It is empty while no list is there, so a wait can
    /// poll it.
    /// </summary>
    private static string Rows(TestPlayer player) => string.Join('|', player.App.Stage.Root.AllBelow<itemMessage>().Select(row => ((Label)row.Object.FindAnywhere("labelTitle")!.Widget!).Text));

    private static string Shown(TestPlayer player, int row, string label) => ((Label)Row(player, row).FindAnywhere(label)!.Widget!).Text;
}
