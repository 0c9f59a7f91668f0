/*
 * Runs the two views of the service's notices: the folding list in the bag, and the board that
 * opens from it. Listing and Content are parts of request addresses, to which a test ties a
 * scripted answer or a fault; without one, the house's own notices are served. Tests reach the
 * board through OpenNoticesAsync and the "Notice board" key, then read it through Slots. List and
 * contents are separate requests, and either can fail alone.
 */
using Skivo.Client.Social.Bag;
using Skivo.Client.Social.Notices;
using Skivo.Client.Tests.Lobby;
using Skivo.Client.Tests.Store;
using Skivo.House.Web;
using Skivo.Platform.Input;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Tests.Social;

/// <summary>The service's notices, in the bag and on the board.</summary>
public sealed class NoticeTests : LobbyTest
{
    private const string Listing = "noticeListGet", Content = "noticeContentsInfoGet";

    /// <summary>
    /// One string for each slot on the board: a news slot gives subject and date, a banner its
    /// subject alone. It is read from the scene anew at each use, so waits can poll it.
    /// </summary>
    private string[] Slots => [.. App.Stage.Root.AllBelow<NoticeSlot>().Select(slot => string.Join('|', slot.Object.AllBelow<Label>().Select(label => label.Text)))];

    public override async ValueTask InitializeAsync()
    {
        await base.InitializeAsync();
        House.Promotions.HasNews = true;
    }

    [Fact]
    public async Task The_bag_lists_notices_and_asks_for_a_text_at_each_opening()
    {
        // The dates are seconds since 1970. 54000 is 15:00 UTC on 1 January, which is already the
        // 2nd on a clock nine hours ahead. The "[b]" must show as typed.
        Web.Script.On(Listing, Fault.Saying("""{"proc_stat":"0","NOTICE_LIST":[{"seq":"5","type":"1","subject":"[b]First","reg_date":"0"},{"seq":"6","type":"2","subject":"Second","reg_date":"54000"}]}"""));
        await OpenNoticesAsync();
        await SeeAsync("[b]First");
        Assert.Equal(["1970-01-01", "1970-01-02"], Texts.Where(text => text.StartsWith("1970", StringComparison.Ordinal)));

        // The same notice is opened twice with different texts. A text kept from the first opening
        // would fail the second round.
        foreach (var text in new[] { "One text", "Another\ntext" })
        {
            Web.Script.On("noticeSEQ=6", Fault.Saying($$"""{"proc_stat":0,"NOTICE_CONTENTS":[{"content":{{System.Text.Json.JsonSerializer.Serialize(text)}}}]}"""));
            await ClickAsync("btnFolding");
            await SeeAsync(text);
            await ClickAsync("btnFolding");
            await UntilAsync(() => !Texts.Contains(text), "the closed row");
        }

        Web.Script.On(Listing, Fault.Saying("""{"proc_stat":3}"""));
        // Leaving the page and coming back makes it ask for the list again, which is now refused.
        await ClickAsync("Gifts");
        await ClickAsync("Notices");
        await SeeAsync(Text("STRING_POPUP_MYBAG_GETNOTICELIST_NO"));
        Assert.Empty(App.Stage.Root.AllBelow<FoldingRow>());
    }

    [Fact]
    public async Task The_board_shows_two_news_and_seven_banners_and_a_notice_with_its_picture()
    {
        // Types 1 and 2 are news, and only the first two are shown: 1 and 4, but not 5. Type 3
        // gives banners, seven at most, so 11 is left out. Number 2, of type 4, appears in
        // neither.
        string[] types = ["3", "1", "4", "3", "2", "1", "3", "3", "3", "3", "3", "3"];
        Web.Script.On(Listing, Fault.Saying($$"""{"proc_stat":0,"NOTICE_LIST":[{{string.Join(',', types.Select((type, i) => $$"""{"seq":"{{i}}","type":"{{type}}","subject":"No {{i}}","reg_date":"0"}"""))}}]}"""));
        Web.Script.On("noticeSEQ=4", Fault.Saying("""{"proc_stat":0,"NOTICE_CONTENTS":[{"subject":"No 4","type":"4","reg_date":"0","content":"All of it","img_url":""}]}"""));
        await OpenNoticesAsync();
        await ClickAsync("Notice board");
        await UntilAsync(() => Slots.Length > 0, "the notices");
        Assert.Equal(["No 1|1970-01-01", "No 4|1970-01-01", "No 0", "No 3", "No 6", "No 7", "No 8", "No 9", "No 10"], Slots);

        await OpenAsync("No 4");
        await SeeAsync("All of it");
        await SeeAsync("Event  |   1970-01-01 ");
        await PressAsync(Key.Escape);
        await UntilAsync(() => Slots.Length > 0 && Find("All of it") == null, "the list");

        // From here the house's own notices are served. The board has to be closed and opened
        // again to ask for them.
        Web.Script.Clear();
        await PressAsync(Key.Escape);
        await ClickAsync("Notice board");
        await OpenAsync("New faces");
        await UntilAsync(() => Find("_texExp_Texture") is { Widget: TextureView { Texture: not null, Width: > 700, Height: > 100 } }, "the picture");
        // Lets the layout come to rest before the left edges of subject and picture are compared.
        await RunAsync(1);
        Assert.Equal(Find("_lblExp_Subject")!.Widget!.WorldCorners()[0].X, Find("_texExp_Texture")!.Widget!.WorldCorners()[0].X, 0.5f);
        Assert.Empty(Faults);
    }

    [Theory]
    [MemberData(nameof(StoreTest.Failures), MemberType = typeof(StoreTest))]
    public async Task A_board_that_has_failed_asks_again_when_it_is_opened_again(string failure)
    {
        await OpenNoticesAsync();
        // Set after the bag's page has been opened, so that the board's request meets the fault.
        // It lasts for one request, and the second opening succeeds.
        Web.Script.On(Listing, StoreTest.FaultOf(failure), 1);
        await ClickAsync("Notice board");
        await ClickAsync("OK");
        Assert.Empty(Slots);
        await PressAsync(Key.Escape);
        await ClickAsync("Notice board");
        await UntilAsync(() => Slots.Length > 0, "the notices");

        Web.Script.On(Content, StoreTest.FaultOf(failure), 1);
        await OpenAsync("New faces");
        await ClickAsync("OK");
        // A failed request must take its loading sign away too.
        Assert.Equal(0, App.PopupManager.LoadingCount);
    }

    /// <summary>
    /// Waits for the board to fill, since First throws if no slot has the subject. The subject is
    /// compared with a slot's first label.
    /// </summary>
    private async Task OpenAsync(string subject)
    {
        await UntilAsync(() => Slots.Length > 0, "the notices");
        await Me.ClickAsync(App.Stage.Root.AllBelow<NoticeSlot>().First(slot => slot.Object.GetBelow<Label>()!.Text == subject).Object);
    }

    private async Task OpenNoticesAsync()
    {
        await ClickAsync("btn_MyBag");
        await ClickAsync("Notices");
    }
}
