using System.Globalization;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Store.Wheel;

/// <summary>The wheel's large key, which says what a spin costs.</summary>
public sealed class SpinKey : AppComponent
{
    [Node] private readonly Label _lblTitle, lblSpinTimer, lblSpinGamCount;
    [Node] private readonly SceneObject _gem;
    [Node] private readonly Abreast _line;

    /// <summary>Shows the price in gems, or without one that the spin is free.</summary>
    public void Show(bool isSpinning, int? price)
    {
        Object.Get<Button>()!.IsEnabled = !isSpinning;
        _lblTitle.Color = Stage.Resources.Styles.Color(isSpinning ? "off" : "ember-ink");
        _lblTitle.Object.Y = isSpinning ? 2 : 10;
        _line.Object.SetActive(!isSpinning);
        lblSpinTimer.Key = price == null ? "UI_FREE_SPIN" : "STRING_LUCKYBONUS_RESPIN";
        lblSpinGamCount.Text = price?.ToString(CultureInfo.InvariantCulture) ?? "";
        lblSpinGamCount.Object.SetActive(price != null);
        _gem.SetActive(price != null);
        _line.Arrange();
    }
}
