/*
 * Fills the bag's gifts, messages and notices, the notice board and the send popup with made-up
 * content. Each sample names a template and, in Fill, finds a component in the built scene and
 * hands it data through the component's own methods. The message and notice samples pair list
 * items with texts and pass them to BagSample.Open, which lists them, attaches the texts and then
 * opens one.
 */
using Skivo.Client;
using Skivo.Client.Core.Records;
using Skivo.Client.Shell.Kit;
using Skivo.Client.Social.Bag;
using Skivo.Client.Social.Messages;
using Skivo.Client.Social.Notices;
using Skivo.Platform.Scene;
using Skivo.Platform.Services;

namespace Skivo.Gallery.Samples;

internal sealed class GiftsSample : ISample
{
    public string Template => "MyBagPopup";

    /// <summary>
    /// The gifts go in as parsed JSON through the callback, so field names must stay as GetGift
    /// reads them.
    /// </summary>
    public void Fill(App app, SceneObject built) => built.GetBelow<GetGift>()!.CBApiGiftReq(Json.Parse("""
        {"GiftBox": [
          {"GiftName": "Welcome to Skivo", "ItemType": 1, "ItemCount": 100000},
          {"GiftName": "Evening Satellite prize", "ItemType": 2, "ItemCount": 2},
          {"GiftName": "Thank you for your patience", "ItemType": 3, "ItemCount": 25},
          {"GiftName": "A friend has joined", "ItemType": 1, "ItemCount": 20000},
          {"GiftName": "Weekend gift", "ItemType": 2, "ItemCount": 1}
        ]}
        """)!);
}

internal sealed class MessagesSample : ISample
{
    /// <summary>
    /// Day is two-digit text because Fill pastes it after "2026-03-", so "09" must keep its zero.
    /// Fill opens index 1, Oskar's two-line message; reordering the rows changes which one is open.
    /// </summary>
    private static readonly (string From, string Day, string Text)[] All =
    [
        ("Wren", "14", "That river was cruel. Same table tomorrow?"),
        ("Oskar", "13", "Thanks for the chips! We are starting a table in the club at eight tonight.\nI will keep the seat on my left free for you, so bring your patience."),
        ("Juno", "11", "Are you playing the Grand Final on Saturday?"),
        ("Ines", "09", "Good game, and well called with the pair of nines."),
        ("Ravn", "06", "See you at the Omaha tables."),
    ];

    public string Template => "BagMessages";

    public void Prepare(App app) => app.GameManager.isTransfer = true;

    public void Fill(App app, SceneObject built)
    {
        // The chosen tab must match the page filled below: 1 for messages here, 2 in
        // NoticesSample.
        built.GetBelow<TabBar>()!.Chosen = 1;
        BagSample.Open(built.GetBelow<GetMessage>()!, All.Select(message => (
            new ReceivedMessage { Title = message.From, Date = $"2026-03-{message.Day}", Sender = new stAPI_MESSAGE_USERINFO { strNickName = message.From } }, message.Text)), 1);
    }
}

internal sealed class NoticesSample : ISample
{
    /// <summary>
    /// Day holds month and day here, so "03-12" becomes "2026-03-12". Only the first row has a
    /// text, and it is the one opened; the others pass an empty string.
    /// </summary>
    private static readonly (string Subject, string Day, string Text)[] All =
    [
        ("The Grand Final is this Saturday", "03-12", "The Skivo Grand Final starts on Saturday at 20:00. Registration is open in the lobby, with chips or with a Grand Final ticket.\n\n"
            + "Tickets can be won in the Evening Satellite and on the lucky wheel. Good luck!"),
        ("Maintenance on Tuesday morning", "03-10", ""),
        ("Six-plus tables are open", "03-04", ""),
        ("New avatars in the shop", "02-26", ""),
        ("Play fair: our house rules", "02-14", ""),
    ];

    public string Template => "BagNotices";

    public void Fill(App app, SceneObject built)
    {
        built.GetBelow<TabBar>()!.Chosen = 2;
        BagSample.Open(built.GetBelow<GetNotice>()!, All.Select((notice, seq) => (new GetNotice.ListedNotice { Title = notice.Subject, Date = $"2026-{notice.Day}", Seq = seq }, notice.Text)), 0);
    }
}

internal static class BagSample
{
    /// <summary>Lists items with their texts, one of them open.</summary>
    public static void Open<TItem>(FoldingPage page, IEnumerable<(TItem Item, string Text)> items, int open)
        where TItem : FoldingItem
    {
        // The callers pass lazy queries that create a new item on each pass. Running the query
        // once makes ShowItems, ShowText and Toggle work on the same instances.
        var all = items.ToList();
        page.ShowItems(all.ConvertAll(pair => pair.Item));
        all.ForEach(pair => page.ShowText(pair.Item, pair.Text));
        // Throws if open is not a valid index, and so for an empty list too.
        page.Toggle(all[open].Item);
    }
}

internal sealed class NoticeBoardSample : ISample
{
    public string Template => "Notice";

    /// <summary>
    /// Read as Unix seconds, the two dates are midnight UTC of the days these subjects have in
    /// NoticesSample. The type 3 rows leave date at its default.
    /// </summary>
    public void Fill(App app, SceneObject built) => built.GetBelow<NoticeList>()!.Show(
    [
        new NoticeInfo { type = 1, subject = "The Grand Final is this Saturday", date = 1_773_273_600 },
        new NoticeInfo { type = 2, subject = "Six-plus tables are open", date = 1_772_582_400 },
        .. new[] { "Skivo Grand Final", "Gem weekend", "Bring a friend", "Hourly Freeroll", "New avatars" }.Select(subject => new NoticeInfo { type = 3, subject = subject }),
    ]);
}

internal sealed class SendMessageSample : ISample
{
    public string Template => "SendPopUp";

    public void Fill(App app, SceneObject built)
    {
        built.Get<SendPopUp>()!.SetPopup(new PopupType { txtMsg = "Oskar" });
        // The text is typed through the stage's input instead of being set on the popup, so the
        // popup must be set up first.
        app.Stage.Input.TypeText("I will be there. Save me that seat!");
    }
}
