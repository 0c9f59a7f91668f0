/*
 * Writes each row's hand name and points beside an open-face board and shows a banner and a foul
 * mark. SetClientPos keeps the layout and places everything by it; SetHandHi fills one row. Both
 * end in LayRow, because a name's height depends on whether its points are shown. Clear empties it
 * all for another hand.
 */
using System.Globalization;
using System.Numerics;
using Skivo.Cards;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Ofc;

namespace Skivo.Client.Games.OpenFace;

/// <summary>What is said about a board: each row's hand and royalty beside it, and a banner over it.</summary>
public sealed class OFCBoardNotes : AppComponent
{
    private const float PointsAbove = 10, NameBelow = 12;

    /// <summary>
    /// Indexed by row, like the points below.
    /// </summary>
    [Node] private readonly Label[] _lblHandHi;
    [Node] private readonly Pill[] _lblScore;
    [Node] private readonly Pill _objCrash;
    [Node] private readonly FlipBook _objEvent;
    private OFCLayout _layout = OFCLayout.All[0];

    public enum Banner
    {
        None,
        Foul,
        ScoopLost,
        ScoopWon,
        Fantasyland,
    }

    /// <summary>The banner that is shown.</summary>
    public Banner Event { get; private set; }

    public void SetClientPos(OFCLayout layout)
    {
        _layout = layout;
        _objEvent.Object.Position = layout.Board;

        // Beside the short row, on the side that has no names.
        var away = Math.Sign(layout.Board.X - layout.Notes);
        // With the board right of the notes, away is 1 and the slot is 3; on the left it is -1 for
        // both. Either is one step past a row with slots 0 to 2, and two gaps more keep the mark
        // clear of it.
        _objCrash.Object.Position = layout.SlotAt(OpenFaceRows.Top, 1 + (2 * away)) + new Vector2(away * 2 * OFCLayout.BoardGap, 0);
        for (var row = 0; row < OpenFaceRows.RowCount; row++)
        {
            LayRow(row);
        }
    }

    /// <summary>Names a row's hand by its deciding ranks; false for one that points at no cards.</summary>
    public bool SetHandHi(int row, ZGS_OFC_CardHand hand, byte[] cards)
    {
        // These are entries of bCardHi, which in turn hold indexes into the cards. Two pairs take
        // the first card of each pair; a full house takes entry 0 from the three and entry 3 from
        // the pair.
        int[] deciding = (HandCategory)hand.dwPKHandHi switch
        {
            HandCategory.TwoPair => [0, 2],
            HandCategory.FullHouse => [0, 3],
            _ => [0],
        };
        byte[] leads = [.. deciding.Select(entry => cards.ElementAtOrDefault(hand.bCardHi[entry]))];
        // An index beyond the cards gives 0, which is no face; the row then keeps its earlier text
        // and points.
        if (!leads.All(OFCBoard.IsFace))
        {
            return false;
        }

        var ranks = string.Join(", ", leads.Select(card => App.GameManager.GetCardNumber(card)));
        _lblHandHi[row].Text = $"[FFDD97]{ranks}[-] {App.GameManager.GetStringJokbo(hand.dwPKHandHi, VLDefine.MD_CLIENTTYPE_OFC)}";
        _lblScore[row].Text = hand.bHandPoint.ToString(CultureInfo.InvariantCulture);
        _lblScore[row].Object.SetActive(hand.bHandPoint != 0);
        // Comes after the points are shown or hidden, since LayRow reads that.
        LayRow(row);
        return true;
    }

    public void SetEvent(Banner banner)
    {
        Event = banner;
        _objEvent.Prefix = banner switch
        {
            Banner.Foul => "ani_foul0",
            Banner.ScoopLost => "ani_scoop_lose0",
            Banner.ScoopWon => "ani_scoop_win0",
            Banner.Fantasyland => "ani_fantasyland0",
            _ => "",
        };
        _objEvent.Object.SetActive(banner != Banner.None);
    }

    /// <summary>
    /// Independent of the banner, and stays until Clear.
    /// </summary>
    public void SetEventFoul() => _objCrash.Object.SetActive(true);

    public void Clear()
    {
        SetEvent(Banner.None);
        _objCrash.Object.SetActive(false);
        Array.ForEach(_lblHandHi, name => name.Text = "");
        Array.ForEach(_lblScore, points => points.Object.SetActive(false));
    }

    /// <summary>
    /// The pivot lies on the edge nearest the board, so longer text grows away from it. For a row
    /// at height 100, points stand at 110 and the name at 88, or at 100 without points.
    /// </summary>
    private void LayRow(int row)
    {
        var (name, points, isLeftOfBoard) = (_lblHandHi[row], _lblScore[row], _layout.Notes < _layout.Board.X);
        name.Pivot = points.Pivot = new Vector2(isLeftOfBoard ? 1 : 0, 0.5f);
        name.Align = isLeftOfBoard ? TextAlign.Right : TextAlign.Left;
        points.Object.Position = new Vector2(_layout.Notes, _layout.RowY(row) + PointsAbove);
        name.Object.Position = new Vector2(_layout.Notes, _layout.RowY(row) - (points.Object.ActiveSelf ? NameBelow : 0));
    }
}
