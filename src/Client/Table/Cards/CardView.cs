using Skivo.Platform.Drawing;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using SkiaSharp;

namespace Skivo.Client.Table.Cards;

/// <summary>Draws one card with its shadow. A lit card stands a little higher and has a brass edge.</summary>
public sealed class CardView : Widget
{
    /// <summary>The height of a card in parts of its width.</summary>
    public const float HighPerWide = 1.4f;

    // Below this width the corners are those of a small card.
    private const float SmallBelow = 60;

    // How far a lit card rises, in parts of its height.
    private const float Rise = 0.09f;

    private string _picture = "card_back";
    private float _light;

    /// <summary>The face or the back.</summary>
    [PictureName]
    public string Picture
    {
        get => _picture;
        set => Set(ref _picture, value);
    }

    /// <summary>How far the card is lit, from 0 to 1.</summary>
    public float Light
    {
        get => _light;
        set => Set(ref _light, value);
    }

    /// <summary>Whether the card has a shadow; small ones on top of each other look better without.</summary>
    public bool HasShadow { get; set; } = true;

    protected override SKRect DrawnBounds => SKRect.Inflate(Bounds, 40, 40);

    protected override void Draw(Painter painter)
    {
        var (bounds, styles, isSmall) = (Bounds, painter.Resources.Styles, Width < SmallBelow);
        bounds.Offset(0, -_light * Rise * Height);
        if (HasShadow)
        {
            painter.Box(bounds, styles.Get<BoxStyle>(isSmall ? "card-small" : "card"));
        }

        if (_light > 0)
        {
            painter.Box(bounds, styles.Get<BoxStyle>(isSmall ? "card-small-lit" : "card-lit"), SKColors.White.WithAlpha((byte)(_light * 255)));
        }

        painter.Picture(_picture, bounds, Color);
    }
}
