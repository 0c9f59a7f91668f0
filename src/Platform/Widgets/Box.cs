using Skivo.Platform.Drawing;
using SkiaSharp;

namespace Skivo.Platform.Widgets;

/// <summary>A rectangle drawn by a style: fill, corners, edges and shadows.</summary>
public class Box : Widget
{
    private BoxStyle? _style;

    /// <summary>How the box looks; without a style it draws nothing.</summary>
    public BoxStyle? Style
    {
        get => _style;
        set => Set(ref _style, value);
    }

    protected internal override SKRect DrawnBounds => Bounds.Grown(Style?.ShadowReach ?? 0);

    protected internal override void Draw(Painter painter)
    {
        if (Style != null)
        {
            painter.Box(Bounds, Style, Color);
        }
    }
}
