/*
 * Draws a one-line text on a box with a tip, sized by the text and placed beside a target widget.
 * Setting Key or Plain, or a change of language, runs Fit, which measures the caption and sets the
 * size. PointAt reads that size, so the text has to be set first; it stores the tip's side and
 * offset, which Draw then uses.
 */
using System.Numerics;
using Skivo.Platform.Drawing;
using Skivo.Platform.Drawing.Text;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using SkiaSharp;

namespace Skivo.Platform.Widgets;

/// <summary>A word on paper with a tip that points at what it explains. It is as wide as its text.</summary>
public sealed class TooltipBubble : Panel, ILanguageTarget
{
    private const float Padding = 12, TipSize = 12, TipReach = 5;

    private readonly Caption _caption = new();
    private readonly SKPaint _tipPaint = new() { IsAntialias = true };
    private float _tipAt;
    private bool _pointsUp;

    /// <summary>The key of the text; in templates this is "text".</summary>
    [TemplateName("text")]
    [TextKey]
    public string Key
    {
        get => _caption.Key;
        set
        {
            _caption.Key = value;
            Fit();
        }
    }

    /// <summary>A text that needs no translation.</summary>
    public string Plain
    {
        get => _caption.TextIn(Stage.Resources);
        set
        {
            _caption.Set(value);
            Fit();
        }
    }

    public override bool FindsOwnSize => true;

    protected internal override SKRect DrawnBounds => Bounds.Grown(TipSize + 16);

    /// <summary>Stands over a widget, or under it where there is no room above, and points at its middle.</summary>
    internal void PointAt(Widget target)
    {
        const float gap = 8, margin = 8;
        var corners = target.WorldCorners();
        var (middle, top, bottom) = ((corners[0].X + corners[2].X) / 2, corners.Max(corner => corner.Y), corners.Min(corner => corner.Y));
        var half = Stage.Size / 2;
        // World y grows upwards from the middle of the stage. With a half height of 360 and a
        // bubble 32 high, a target whose top is above 312 gets the bubble underneath, with the tip
        // pointing up.
        _pointsUp = top + gap + Height + margin > half.Y;
        // Held at 0 or more, because Math.Clamp throws when its lower limit exceeds the upper one.
        var reach = Math.Max(0, half.X - margin - (Width / 2));
        var x = Math.Clamp(middle, -reach, reach);
        Object.WorldPosition = new Vector2(x, _pointsUp ? bottom - gap - (Height / 2) : top + gap + (Height / 2));
        // The tip makes up for the sideways shift: middle 600 with x held at 582 gives 18. Both
        // paddings make the width at least 24, twice TipSize, so these limits can't cross.
        _tipAt = Math.Clamp(middle - x, TipSize - (Width / 2), (Width / 2) - TipSize);
    }

    void ILanguageTarget.FollowLanguage() => Fit();

    protected internal override void Destroyed() => _caption.Dispose();

    protected internal override void Draw(Painter painter)
    {
        var (bounds, canvas) = (Bounds, painter.Canvas);
        painter.Box(bounds, "tooltip");
        _tipPaint.Color = painter.Fade(painter.Resources.Styles.Color("cream"));
        canvas.Save();
        // The centre of the turned square lies 1 unit inside the edge, so about 7 units of its
        // corner stick out.
        canvas.Translate(bounds.MidX + _tipAt, _pointsUp ? bounds.Top + (TipSize / 2) - TipReach : bounds.Bottom - (TipSize / 2) + TipReach);
        canvas.RotateDegrees(45);
        canvas.DrawRoundRect(-TipSize / 2, -TipSize / 2, TipSize, TipSize, 2, 2, _tipPaint);
        canvas.Restore();
        _caption.Draw(painter, bounds, 0.5f, painter.Resources.Styles.Color("paper-ink"));
    }

    private void Fit()
    {
        const float height = 32;
        Size = new Vector2(_caption.Lay(Stage.Resources, Stage.Resources.Styles.Get<TextStyle>("tooltip")).X + (2 * Padding), height);
        // A new text of equal width leaves Size unchanged and so triggers no redraw by itself.
        Changed();
    }
}
