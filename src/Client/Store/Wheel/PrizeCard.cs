/*
 * Shows a won prize on a card that springs up, stays a while and fades, as a routine that advances
 * only while its caller runs it. Show takes the words from TextOf and the icon from the same row
 * of Kinds.
 */
using System.Globalization;
using System.Numerics;
using Skivo.Platform.Effects;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Store.Wheel;

/// <summary>What celebrates a prize once the wheel has stopped.</summary>
public sealed class PrizeCard : AppComponent
{
    /// <summary>
    /// Stands in the order of WheelPrize's kinds, which count from 1: kind 2 reads entry 1, the
    /// ticket.
    /// </summary>
    private static readonly (string Key, string Picture)[] Kinds =
    [
        ("STRING_LUCKYBONUS_GETREWARDPOP_CHIP", "chips"), ("STRING_LUCKYBONUS_GETREWARDPOP_TICKET", "ticket"), ("STRING_LUCKYBONUS_GETREWARDPOP_GEM", "gems"),
    ];

    [Node] private readonly Widget _card;
    [Node] private readonly Picture sprPrizeIcon;
    [Node] private readonly Label lblPrizeInfo;
    [Node] private readonly Effect ska_Wing;

    /// <summary>The words for a prize; null for a kind that has none.</summary>
    public string? TextOf(WheelPrize prize) =>
        Kinds.ElementAtOrDefault(prize.Kind - 1).Key is { } key ? App.StringPack.Format(key, prize.Amount.ToString("N0", CultureInfo.InvariantCulture)) : null;

    /// <summary>The routine of its coming and going.</summary>
    public IEnumerator<Wait> Show(WheelPrize prize)
    {
        // Guards the plain index into Kinds below: kind 0 or 4 finds no key, so the routine ends
        // with the card untouched.
        if (TextOf(prize) is not { } text)
        {
            yield break;
        }

        (lblPrizeInfo.Text, sprPrizeIcon.Name) = (text, $"hourlybonus_rewards_obj_{Kinds[prize.Kind - 1].Picture}{4 - prize.Index}_win");
        (_card.Object.Scale, _card.Alpha, ska_Wing.Object.Scale) = (new Vector2(0.5f), 0, new Vector2(1.8f));
        Object.SetActive(true);
        ska_Wing.Play("animation");
        App.AudioManager.SetSound(80);
        _card.Object.ScaleTo(1, 1.5f).By(Curve.ElasticOut);
        _card.Object.FadeTo(1, 0.5f);
        // Counts from the start of the 1.5-second growth, so the card rests for about one second.
        yield return Wait.Seconds(2.5);
        _card.Object.ScaleTo(0.3f, 0.3f).By(Curve.QuadIn);
        yield return _card.Object.FadeTo(0, 0.3f).Ended();
    }
}
