using SkiaSharp;

namespace Skivo.Client.Art;

/// <summary>The paint of one drawing, set anew for each shape: pictures may be drawn on several threads at once.</summary>
internal sealed class Pen : IDisposable
{
    private readonly SKPaint _paint = new() { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };

    /// <summary>Fills with one colour.</summary>
    public SKPaint Fill(SKColor color) => Set(SKPaintStyle.Fill, color, null, 0);

    /// <summary>Fills with a gradient, which is used up by it.</summary>
    public SKPaint Fill(SKShader shader) => Set(SKPaintStyle.Fill, SKColors.Black, shader, 0);

    /// <summary>Fills with a gradient from one colour at the top to another at the bottom.</summary>
    public SKPaint Fill(float top, SKColor first, float bottom, SKColor last) =>
        Fill(SKShader.CreateLinearGradient(new(0, top), new(0, bottom), [first, last], SKShaderTileMode.Clamp));

    /// <summary>Draws a line.</summary>
    public SKPaint Stroke(SKColor color, float width) => Set(SKPaintStyle.Stroke, color, null, width);

    /// <summary>Draws a line in a gradient, which is used up by it.</summary>
    public SKPaint Stroke(SKShader shader, float width) => Set(SKPaintStyle.Stroke, SKColors.Black, shader, width);

    /// <summary>Makes the shape soft, by the standard deviation of the blur.</summary>
    public SKPaint Blur(SKPaint paint, float deviation)
    {
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, deviation);
        paint.MaskFilter = blur;
        return paint;
    }

    public void Dispose() => _paint.Dispose();

    private SKPaint Set(SKPaintStyle style, SKColor color, SKShader? shader, float width)
    {
        _paint.Style = style;
        _paint.Color = color;
        _paint.Shader = shader;
        _paint.IsDither = shader != null;
        _paint.StrokeWidth = width;
        _paint.MaskFilter = null;
        shader?.Dispose();
        return _paint;
    }
}
