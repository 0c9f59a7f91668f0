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
                DrawImage(_boxes.Get(style, matrix.ScaleY, width, height), SKRect.Create(left, top, width, height), SKFilterMode.Nearest);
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
            DrawImage(_boxes.Get(style, scale, wide, high), SKRect.Create(wide, high), SKFilterMode.Linear);
            Canvas.SetMatrix(matrix);
        }
    }

    private void DrawImage(BoxImage box, SKRect target, SKFilterMode filter)
    {
        target.Inflate(box.Margin, box.Margin);
        if (target.Width == box.Image.Width && target.Height == box.Image.Height)
        {
            Canvas.DrawImage(box.Image, target.Left, target.Top, new SKSamplingOptions(filter), _boxPaint);
        }
        else
        {
            Canvas.DrawImageNinePatch(box.Image, box.Middle, target, filter, _boxPaint);
        }
    }
}
