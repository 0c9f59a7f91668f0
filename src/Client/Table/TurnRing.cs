using Skivo.Platform.Drawing;
using Skivo.Platform.Widgets;
using SkiaSharp;

namespace Skivo.Client.Table;

/// <summary>A ring that empties from twelve o'clock; the last part of it is red.</summary>
public sealed class TurnRing : Widget
{
    private const float Thickness = 5;

    // The colour changes over this much of the ring, and is red below the end.
    private const float RedFrom = 0.24f, RedBelow = 0.2f;

    private static readonly SKColor Ground = new(0xFF0A1017);
    private static readonly SKColor Red = new(0xFFF2555F);

    private readonly SKPaint _paint = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = Thickness, StrokeCap = SKStrokeCap.Round };
    private (float Now, float Shown) _fill = (1, 1);

    /// <summary>How much of the ring is left, from 0 to 1; other values are held to that.</summary>
    public float Fill
    {
        get => _fill.Now;
        set => SetFill(ref _fill, value, MathF.PI * Width);
    }

    /// <summary>Whether the last part of the ring is red.</summary>
    public bool WarnsAtEnd { get; set; } = true;

    protected override bool DrawsShapes => true;

    protected override void Destroyed() => _paint.Dispose();

    protected override void Draw(Painter painter)
    {
        var line = SKRect.Inflate(Bounds, -Thickness / 2, -Thickness / 2);
        _paint.Color = painter.Fade(Ground);
        painter.Canvas.DrawOval(line, _paint);
        var fill = _fill.Shown;
        if (fill > 0)
        {
            _paint.Color = painter.Fade(WarnsAtEnd ? Mix(Color, Red, (RedFrom - fill) / (RedFrom - RedBelow)) : Color);
            painter.Canvas.DrawArc(line, -90, fill * 360, false, _paint);
        }
    }

    private static SKColor Mix(SKColor from, SKColor to, float part)
    {
        part = Math.Clamp(part, 0, 1);
        return new SKColor((byte)float.Lerp(from.Red, to.Red, part), (byte)float.Lerp(from.Green, to.Green, part), (byte)float.Lerp(from.Blue, to.Blue, part));
    }
}
