/*
 * Draws a row of circles, the first ones solid and the rest rings; the count sets the widget's
 * size, the filled number only the look.
 */
using Skivo.Platform.Drawing;
using SkiaSharp;

namespace Skivo.Platform.Widgets;

/// <summary>A row of dots of which some are filled: seats that are taken.</summary>
public sealed class Dots : Widget
{
    private const float Step = 11, Radius = 4, Line = 1.5f;

    private readonly SKPaint _paint = new() { IsAntialias = true, StrokeWidth = Line };
    private int _count;
    private int _filled;

    /// <summary>How many dots there are.</summary>
    public int Count
    {
        get => _count;
        set
        {
            _count = value;
            // Ten units a dot and a gap of one between them: 3 dots are 32 wide, and a count of 0
            // gives 0 instead of -1.
            Size = new(Math.Max(0, (Step * value) - 1), 10);
            Changed();
        }
    }

    /// <summary>How many of them are filled.</summary>
    public int Filled
    {
        get => _filled;
        set => Set(ref _filled, value);
    }

    public override bool FindsOwnSize => true;

    protected internal override bool DrawsShapes => true;

    protected internal override void Draw(Painter painter)
    {
        var (full, free) = (painter.Resources.Styles.Color("cream"), painter.Resources.Styles.Color("ink400"));
        for (var i = 0; i < Math.Min(_count, byte.MaxValue); i++)
        {
            // A filled number above the count makes the whole row solid; 0 or less leaves only
            // rings.
            var isFull = i < _filled;
            _paint.Style = isFull ? SKPaintStyle.Fill : SKPaintStyle.Stroke;
            _paint.Color = painter.Fade(isFull ? full : free);
            // Half the stroke lies outside its path, so rings take radius 3.25 to reach 4 like
            // full dots.
            painter.Canvas.DrawCircle(Bounds.Left + Radius + 1 + (Step * i), Bounds.MidY, isFull ? Radius : Radius - (Line / 2), _paint);
        }
    }
}
