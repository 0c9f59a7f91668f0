/*
 * Draws a turning quarter ring around a still picture, both timed from the moment the widget
 * became active, so each activation waits out the delay and fades in anew.
 */
using Skivo.Platform.Drawing;
using SkiaSharp;

namespace Skivo.Platform.Widgets;

/// <summary>Turns while something is awaited. It shows only after a moment, so that short waits don't flicker.</summary>
public sealed class Spinner : Widget
{
    private const float SecondsATurn = 0.9f, Ring = 0.07f, Mark = 0.52f, FadeTime = 0.15f;

    private readonly SKPaint _paint = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Round };
    private double _shownAt;

    /// <summary>How long it waits before it shows.</summary>
    public float Delay { get; set; } = 0.3f;

    protected internal override void BecameActive() => _shownAt = Stage.Now;

    protected internal override bool DrawsShapes => true;

    protected internal override SKRect DrawnBounds => Bounds.Grown(Bounds.Width * Ring);

    protected internal override void Draw(Painter painter)
    {
        var time = (float)(Stage.Now - _shownAt) - Delay;
        // Stands before the early return because time alone moves the picture: each draw has to
        // ask for the next, during the delay too.
        Changed();
        if (time < 0)
        {
            return;
        }

        var (bounds, styles) = (Bounds, painter.Resources.Styles);
        var width = bounds.Width * Ring;
        var ring = bounds.Grown(-bounds.Width * 0.06f);
        var share = Math.Min(1, time / FadeTime);
        painter.OpenGroup(bounds.Grown(width), share);
        _paint.StrokeWidth = width;
        _paint.Color = painter.Fade(styles.Color("white/10"));
        painter.Canvas.DrawOval(ring, _paint);
        _paint.Color = painter.Fade(styles.Color("ember"));
        // Skia counts angles clockwise from the right, so -90 is the top; after 0.45 s half a turn
        // is done and the arc starts at the bottom.
        painter.Canvas.DrawArc(ring, -90 + (time / SecondsATurn % 1 * 360), 90, false, _paint);
        painter.CloseGroup();
        var mark = bounds.Width * Mark;
        // Drawn outside the group, so it carries the fade in its own alpha: at a share of 0.5 that
        // is 127.
        painter.Picture("brand_mark", SKRect.Create(bounds.MidX - (mark / 2), bounds.MidY - (mark / 2), mark, mark), SKColors.White.WithAlpha((byte)(share * 255)));
    }
}
