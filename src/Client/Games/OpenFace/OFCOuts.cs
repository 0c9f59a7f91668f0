using System.Globalization;
using System.Numerics;
using Skivo.Cards;
using Skivo.Platform.Drawing.Text;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using static Skivo.Cards.CardDefine;

namespace Skivo.Client.Games.OpenFace;

/// <summary>The deck by suits: the cards that have been seen in this hand are dimmed, the others counted.</summary>
public sealed class OFCOuts : AppComponent
{
    private const int Ranks = 13;
    private const float RankStep = 17.5f, AceX = 23;

    /// <summary>By suit; the ranks stand beside it in its colour, from the ace down.</summary>
    [Node] private readonly Picture[] _sprSuit;
    [Node] private readonly Label[] _arrSuitCnt;
    private Label[] _arrOutsCard = [];
    private ulong _seen;

    public void Show(bool isShown) => Object.SetActive(isShown);

    public void Reset()
    {
        _seen = 0;
        Refresh();
    }

    /// <summary>These cards have been seen; backs and empty slots say nothing.</summary>
    public void UseCard(ReadOnlySpan<byte> cards)
    {
        _seen |= CardMask.Of(cards);
        Refresh();
    }

    // Not before somebody sits down: who watches never sees them.
    protected override void Created()
    {
        _arrOutsCard = [.. Enumerable.Range(CX_CARD_STARTNO, CX_CARD_SET).Select(NewLabel)];
        Refresh();
    }

    private Label NewLabel(int card)
    {
        var suit = _sprSuit[CX_CARD_SUIT(card)].Object;
        var label = (Label)Stage.Instantiate("OutsCard", Object).Widget!;
        label.Text = App.GameManager.GetCardNumber(card);
        label.Object.Position = suit.Position + new Vector2(AceX + ((Ranks - 1 - CardMask.RankOf(card)) * RankStep), 0);
        return label;
    }

    private void Refresh()
    {
        var (styles, left) = (Stage.Resources.Styles, new int[_arrSuitCnt.Length]);
        foreach (var (index, label) in _arrOutsCard.Index())
        {
            var card = (byte)(index + CX_CARD_STARTNO);
            var isUse = (_seen & CardMask.Of(card)) != 0;
            label.Style = styles.Get<TextStyle>(isUse ? "outs-seen" : "outs");
            label.Color = isUse ? label.Style.Color : _sprSuit[CX_CARD_SUIT(card)].Color;
            left[CX_CARD_SUIT(card)] += isUse ? 0 : 1;
        }

        foreach (var (label, count) in _arrSuitCnt.Zip(left))
        {
            label.Text = count.ToString(CultureInfo.InvariantCulture);
        }
    }
}
