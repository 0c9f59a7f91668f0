/*
 * Draws track, knob and text; one value of CheckPart drives both the knob's place and the blend of
 * the two looks, so they change in step.
 */
using Skivo.Platform.Drawing;
using SkiaSharp;

namespace Skivo.Platform.Widgets.Toggles;

/// <summary>A switch whose knob slides to the right when it is on, and a text beside it.</summary>
public sealed class Switch : Toggle
{
    private const float TrackWidth = 44, TrackHeight = 24, Knob = 18, Rim = 3, Gap = 10;

    public Switch() => Size = new(TrackWidth, TrackHeight);

    /// <summary>
    /// At the initial width of 44 this is -10: text has room only once the switch is made wider.
    /// </summary>
    private protected override float TextRoom => Width - TrackWidth - Gap;

    protected internal override void Draw(Painter painter)
    {
        var on = CheckPart();
        var bounds = SKRect.Create(Bounds.Left, Bounds.MidY - (TrackHeight / 2), TrackWidth, TrackHeight);
        OpenGreyed(painter);
        painter.Box(bounds, "switch", "switch-on", on);
        // The knob travels 44 - 18 - 6 = 20, so its left edge stands 3 from the track's when off,
        // 13 halfway and 23 when on.
        var knob = SKRect.Create(bounds.Left + Rim + ((bounds.Width - Knob - (2 * Rim)) * on), bounds.MidY - (Knob / 2), Knob, Knob);
        painter.Box(knob, "switch-knob", "switch-knob-on", on);
        DrawTextRight(painter);
        CloseGreyed(painter);
        DrawFocus(painter, bounds, bounds.Height / 2);
    }
}
