using Skivo.Platform.Drawing;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Games.OpenFace;

/// <summary>The round that is being played, in words and as a row of dots.</summary>
public sealed class OFCRounds : AppComponent
{
    private const float Dot = 10, LongDot = 24, Gap = 6;

    [Node] private readonly Label _lblRound;
    [Node] private readonly Box[] _dots;

    /// <param name="round">From 1; 0 while none is played.</param>
    public void Show(int round)
    {
        Object.SetActive(round > 0);
        _lblRound.Text = App.StringPack.Format("UI_ROUND_OF", round, _dots.Length);
        var left = -(LongDot + ((_dots.Length - 1) * (Dot + Gap))) / 2;
        foreach (var (index, dot) in _dots.Index())
        {
            var isNow = index + 1 == round;
            dot.Style = Stage.Resources.Styles.Get<BoxStyle>(isNow ? "pill-ember" : index < round ? "round-done" : "round-ahead");
            dot.Width = isNow ? LongDot : Dot;
            dot.Object.X = left + (dot.Width / 2);
            left += dot.Width + Gap;
        }
    }
}
