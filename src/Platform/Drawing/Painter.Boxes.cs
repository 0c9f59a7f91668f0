using SkiaSharp;

namespace Skivo.Platform.Drawing;

public sealed partial class Painter
{
    private readonly BoxImages _boxes = new();
    private readonly SKPaint _boxPaint = new();
    private readonly SKPaint _ringPaint = new() { IsAntialias = true, Style = SKPaintStyle.Stroke };

    /// <summary>Draws a rectangle in a style.</summary>
    public void Box(SKRect bounds, BoxStyle style) => DrawBox(bounds, style, 1);

    /// <summary>Draws a rectangle in the style of that name.</summary>
    public void Box(SKRect bounds, string style) => Box(bounds, Resources.Styles.Get<BoxStyle>(style));

    /// <summary>Draws a rectangle on the way from one style to another, 0 being the first.</summary>
    public void Box(SKRect bounds, string from, string to, float part) =>
        Box(bounds, Resources.Styles.Get<BoxStyle>(from), Resources.Styles.Get<BoxStyle>(to), part);

    /// <summary>Draws a rectangle in a style with all its colours multiplied by a tint.</summary>
    public void Box(SKRect bounds, BoxStyle style, SKColor tint)
    {
        _boxPaint.ColorFilter = Filter(tint.WithAlpha(255), grey: false);
        DrawBox(bounds, style, tint.Alpha / 255f);
        _boxPaint.ColorFilter = null;
    }

    /// <summary>Draws a rectangle on the way from one style to another, 0 being the first.</summary>
    public void Box(SKRect bounds, BoxStyle from, BoxStyle to, float part) => Box(bounds, from, to, part, SKColors.White);

    /// <summary>Draws a rectangle on the way from one style to another with all colours multiplied by a tint.</summary>
    public void Box(SKRect bounds, BoxStyle from, BoxStyle to, float part, SKColor tint)
    {
        if (part <= 0 || part >= 1 || ReferenceEquals(from, to))
        {
            Box(bounds, part <= 0 ? from : to, tint);
            return;
        }

        // Both shares add up inside a layer, so that shadows and translucent fills do not grow darker on the way.
        Canvas.SaveLayer(bounds.Grown(Math.Max(from.ShadowReach, to.ShadowReach) + 1), null);
        _boxPaint.ColorFilter = Filter(tint.WithAlpha(255), grey: false);
        DrawBox(bounds, from, (1 - part) * tint.Alpha / 255);
        _boxPaint.BlendMode = SKBlendMode.Plus;
        DrawBox(bounds, to, part * tint.Alpha / 255);
        _boxPaint.ColorFilter = null;
        _boxPaint.BlendMode = SKBlendMode.SrcOver;
        Canvas.Restore();
    }

    /// <summary>Draws the ring around what has the keyboard's attention.</summary>
    public void Ring(SKRect bounds, float corner)
    {
        const float distance = 3, width = 2;
        _ringPaint.Color = Fade(Resources.Styles.Color("focus"));
        _ringPaint.StrokeWidth = width;
        Canvas.DrawRoundRect(bounds.Grown(distance), corner + distance, corner + distance, _ringPaint);
    }

    private void DrawBox(SKRect bounds, BoxStyle style, float share)
    {
        share *= Alpha;
        var matrix = Canvas.TotalMatrix;
        var (width, height) = ((int)MathF.Round(matrix.ScaleX * bounds.Width), (int)MathF.Round(matrix.ScaleY * bounds.Height));
        if (_isReshaping || matrix is not { SkewX: 0, SkewY: 0, ScaleX: > 0, ScaleY: > 0 }
            || (_isMoving && width > 0 && height > 0 && !style.IsPlain && _boxes.GetSoon(style, matrix.ScaleY, width, height, waitsForNone: false) == null))
        {
            DrawReshaped(bounds, style, share, matrix);
            return;
        }

        // Pixel on pixel: nothing is blurred, and copying is fast.
        var (left, top) = (matrix.TransX + (matrix.ScaleX * bounds.Left), matrix.TransY + (matrix.ScaleY * bounds.Top));
        if (StandsOnPixels(width, height))
        {
            (left, top) = (MathF.Round(left), MathF.Round(top));
        }

        if (width <= 0 || height <= 0)
        {
            return;
        }

        Canvas.ResetMatrix();
        if (style.IsPlain)
        {
            _boxPaint.Color = style.Fill[0].WithAlpha((byte)((style.Fill[0].Alpha * share) + 0.5f));
            Canvas.DrawRect(left, top, width, height, _boxPaint);
        }
        else
        {
            DrawKept(_boxes.Get(style, matrix.ScaleY, width, height), left, top, share);
        }

        Canvas.SetMatrix(matrix);
    }

    // While a box grows or turns, the picture made for the screen's own scale serves every size and angle.
    private void DrawReshaped(SKRect bounds, BoxStyle style, float share, in SKMatrix matrix)
    {
        var scale = _isReshaping ? _scale : PixelScale;
        var (width, height) = ((int)MathF.Round(scale * bounds.Width), (int)MathF.Round(scale * bounds.Height));
        if (width <= 0 || height <= 0)
        {
            return;
        }

        var image = _isReshaping || _isMoving ? _boxes.GetSoon(style, scale, width, height, IsStillSmall) : _boxes.Get(style, scale, width, height);
        if (image == null)
        {
            // A popup grows from small, and a page flies in: for the first frames a coarse picture does, and none of them waits for the fine one.
            var coarse = IsStillSmall ? 8 : 4;
            (width, height) = ((width / coarse) + 1, (height / coarse) + 1);
            image = _boxes.Get(style, scale / coarse, width, height);
        }

        Canvas.Translate(bounds.Left, bounds.Top);
        Canvas.Scale(bounds.Width / width, bounds.Height / height);
        DrawKept(image, 0, 0, share);
        Canvas.SetMatrix(matrix);
    }

    private void DrawKept(BoxImage box, float left, float top, float share)
    {
        _boxPaint.Color = SKColors.White.WithAlpha((byte)((share * 255) + 0.5f));
        Canvas.DrawImage(box.Image, left - box.Margin, top - box.Margin, Exact, _boxPaint);
    }
}
