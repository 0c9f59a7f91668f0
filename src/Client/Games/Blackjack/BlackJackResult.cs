/*
 * Shows a result as a coloured strip with a text, chosen from one table of text key, style and
 * ink. Action_Result starts from the shut state each time, then opens the ground and fades the
 * text in. DeActive fades the whole banner and destroys it, so it can't be opened again
 * afterwards.
 */
using System.Numerics;
using Skivo.Platform.Drawing;
using Skivo.Platform.Motions;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Blackjack;

namespace Skivo.Client.Games.Blackjack;

/// <summary>The banner that names how a hand, or an insurance, has ended.</summary>
public sealed class BlackJackResult : FeltPiece
{
    private const float Time = 0.3f, Delay = 0.2f;

    /// <summary>
    /// Shut keeps the full width and no height, so the strip opens from a line.
    /// </summary>
    private static readonly Vector2 Place = new(0, 20), Shut = new(1, 0);

    [Node] private readonly Box _sprBg;
    [Node] private readonly Label _lblResult;

    /// <summary>Opens it; for a result without a name nothing is seen.</summary>
    public void Action_Result(ME_BJResult result)
    {
        var (key, ground, ink) = result switch
        {
            ME_BJResult.PUSH or ME_BJResult.BLACKJACK_PUSH => ("STRING_BLACKJACK_RESULT_PUSH", "result-even", "cream"),
            ME_BJResult.WIN => ("STRING_BLACKJACK_RESULT_WIN", "result-win", "mint-ink"),
            ME_BJResult.BUST => ("STRING_BLACKJACK_RESULT_BUST", "result-bust", "berry-ink"),
            ME_BJResult.LOSE => ("STRING_BLACKJACK_RESULT_LOSE", "result-lose", "mist"),
            ME_BJResult.BLACKJACK_WIN => ("STRING_BLACKJACK_RESULT_BLACKJACK", "result-blackjack", "brass-ink"),
            ME_BJResult.SURRENDER => ("STRING_BLACKJACK_RESULT_SURRENDER", "result-even", "cream"),
            _ => ("", "", ""),
        };
        (Object.Position, _sprBg.Object.Scale) = (Place, Shut);
        // The ground has been shut by now, so leaving here keeps a nameless result out of sight.
        if (key.Length == 0)
        {
            return;
        }

        var styles = Stage.Resources.Styles;
        (_sprBg.Style, _lblResult.Key, _lblResult.Color) = (styles.Get<BoxStyle>(ground), key, styles.Color(ink));
        _lblResult.Alpha = 0;
        _sprBg.Object.ScaleTo(1, Time).By(Curve.SineOut);
        // The text starts 0.2 seconds after the ground and is full at 0.5, when the strip already
        // stands open.
        _lblResult.Object.FadeTo(1, Time).After(Delay).By(Curve.SineOut);
    }

    /// <summary>Closes it, and it is gone.</summary>
    public void DeActive()
    {
        _sprBg.Object.ScaleTo(Shut, Time).After(Delay).By(Curve.SineOut);
        // The object is gone when the fade ends, so a caller that kept the banner across a wait
        // must check that it is alive.
        Object.FadeTo(0, Time).By(Curve.SineOut).Then(() => Object.Destroy());
    }
}
