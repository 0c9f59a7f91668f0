using SkiaSharp;

namespace Skivo.Platform.Drawing;

public sealed partial class Painter
{
    private readonly BoxImages _boxes = new();
    private readonly SKPaint _boxPaint = new();

    /// <summary>Draws a rectangle in a style.</summary>
    public void Box(SKRect bounds, BoxStyle style)
    {
        _boxPaint.Color = SKColors.White.WithAlpha((byte)((Alpha * 255) + 0.5f));
        DrawBox(bounds, style);
    }

    /// <summary>Draws a rectangle in a style with all its colours multiplied by a tint.</summary>
    public void Box(SKRect bounds, BoxStyle style, SKColor tint)
    {
        if (tint == SKColors.White)
        {
            Box(bounds, style);
            return;
        }

        using var filter = SKColorFilter.CreateBlendMode(tint, SKBlendMode.Modulate);
        _boxPaint.ColorFilter = filter;
        Box(bounds, style);
        _boxPaint.ColorFilter = null;
    }

    /// <summary>Draws a rectangle on the way from one style to another, 0 being the first.</summary>
    public void Box(SKRect bounds, BoxStyle from, BoxStyle to, float part)
    {
        if (part <= 0 || part >= 1 || from == to)
        {
            Box(bounds, part <= 0 ? from : to);
            return;
        }

        // Both shares add up inside a layer, so that shadows and translucent fills do not grow darker on the way.
        Canvas.SaveLayer();
        _boxPaint.Color = SKColors.White.WithAlpha((byte)((Alpha * (1 - part) * 255) + 0.5f));
        DrawBox(bounds, from);
        _boxPaint.Color = SKColors.White.WithAlpha((byte)((Alpha * part * 255) + 0.5f));
        _boxPaint.BlendMode = SKBlendMode.Plus;
        DrawBox(bounds, to);
        _boxPaint.BlendMode = SKBlendMode.SrcOver;
        Canvas.Restore();
    }

    private void DrawBox(SKRect bounds, BoxStyle style)
    {
        var matrix = Canvas.TotalMatrix;
        if (matrix is { SkewX: 0, SkewY: 0, ScaleX: > 0, ScaleY: > 0 } && !_isMoving)
        {
            // Pixel on pixel: nothing is blurred, and copying is fast.
            var left = MathF.Round(matrix.TransX + (matrix.ScaleX * bounds.Left));
            var top = MathF.Round(matrix.TransY + (matrix.ScaleY * bounds.Top));
            var width = (int)MathF.Round(matrix.ScaleX * bounds.Width);
            var height = (int)MathF.Round(matrix.ScaleY * bounds.Height);
            if (width > 0 && height > 0)
            {
                Canvas.SetMatrix(SKMatrix.Identity);
                if (style.IsPlain)
                {
                    DrawPlain(SKRect.Create(left, top, width, height), style.Fill[0]);
                }
                else
                {
                    DrawImage(_boxes.Get(style, matrix.ScaleY, width, height), left, top, SKFilterMode.Nearest);
                }

                Canvas.SetMatrix(matrix);
            }

            return;
        }

        // While it moves the picture made for the screen's own scale serves every size and angle.
        var scale = _isMoving ? _scale : PixelScale;
        var (wide, high) = ((int)MathF.Round(scale * bounds.Width), (int)MathF.Round(scale * bounds.Height));
        if (wide > 0 && high > 0)
        {
            Canvas.Translate(bounds.Left, bounds.Top);
            Canvas.Scale(bounds.Width / wide, bounds.Height / high);
            DrawImage(_boxes.Get(style, scale, wide, high), 0, 0, SKFilterMode.Linear);
            Canvas.SetMatrix(matrix);
        }
    }

    private void DrawPlain(SKRect bounds, SKColor color)
    {
        var share = _boxPaint.Color;
        _boxPaint.Color = color.WithAlpha((byte)((color.Alpha * share.Alpha / 255f) + 0.5f));
        Canvas.DrawRect(bounds, _boxPaint);
        _boxPaint.Color = share;
    }

    private void DrawImage(BoxImage box, float left, float top, SKFilterMode filter) =>
        Canvas.DrawImage(box.Image, left - box.Margin, top - box.Margin, new SKSamplingOptions(filter), _boxPaint);
}
