using Skivo.Cards;
using Skivo.Client.Games.OpenFace;
using Skivo.Platform.Headless;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Tests.OpenFace;

/// <summary>Cards and scores as the tests write them: "As Td", "--" for no card, "??" for a back; boards bottom row first.</summary>
internal static class Written
{
    private const string Suits = "chds", Numbers = "A23456789TJQK";

    public static byte[] Parse(string text) => [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(card => card switch
    {
        "--" => CardDefine.CX_CARD_NOTUSE,
        "??" => CardDefine.CX_CARD_BLANK,
        _ => (byte)CardDefine.CX_MAKE_CARDNUM(Suits.IndexOf(card[1]), Numbers.IndexOf(card[0])),
    })];

    /// <summary>Without the empty places at the end.</summary>
    public static string Text(IEnumerable<byte> cards) => string.Join(' ', cards.Select(card => card switch
    {
        CardDefine.CX_CARD_NOTUSE => "--",
        CardDefine.CX_CARD_BLANK => "??",
        _ => $"{Numbers[CardDefine.CX_CARD_NUMBER(card)]}{Suits[CardDefine.CX_CARD_SUIT(card)]}",
    })).TrimEnd('-', ' ');

    /// <summary>The cards that are drawn on a seat's board.</summary>
    public static string Slots(this OFCUser user) => Drawn(user, card => card.Place < OFCBoard.Hand);

    /// <summary>The cards that are drawn in a seat's hand.</summary>
    public static string Hand(this OFCUser user) => Drawn(user, card => card.Place >= OFCBoard.Hand);

    /// <summary>The front column from the bottom up, the back column, and the total.</summary>
    public static string Scores(this OFCUser user) => user.ScoreArea.Object.Read();

    /// <summary>All that can be read below an object.</summary>
    public static string Read(this SceneObject parent) => string.Join(' ', parent.AllBelow<Widget>()
        .Select(widget => Platform.Drawing.Text.TextMarkup.Strip((widget as Label)?.Text ?? (widget as Pill)?.Text ?? (widget as Button)?.Text ?? "")).Where(text => text.Length > 0));

    /// <summary>Carries a card with the pointer from one place of a seat to another.</summary>
    public static void Carry(this HeadlessScreen screen, OFCUser user, int from, int to) =>
        screen.Drag(user.CardArea[from].Object.WorldPosition, user.CardArea[to].Object.WorldPosition, steps: 2);

    private static string Drawn(OFCUser user, Func<OFCCard, bool> isWanted) => Text(user.CardArea.Object.AllBelow<OFCCard>().Where(isWanted).Select(card =>
        !card.View.IsOn ? default : card.View.Picture == card.strFrontFileName ? card.bCardNum : CardDefine.CX_CARD_BLANK));
}
