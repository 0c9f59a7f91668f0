using SkiaSharp;

namespace Skivo.Platform.Drawing;

public sealed partial class Painter
{
    private readonly SKPaint _boxPaint = new() { IsAntialias = true };

    /// <summary>Draws a rectangle in a style.</summary>
    public void Box(SKRect bounds, BoxStyle style)
    {
        if (style.Fill.Length > 0)
        {
            _boxPaint.Color = Fade(style.Fill[0]);
            Canvas.DrawRoundRect(bounds, style.Corner, style.Corner, _boxPaint);
        }
    }
}
