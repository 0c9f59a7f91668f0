using Skivo.Platform.Drawing;
using SkiaSharp;

namespace Skivo.Platform.Widgets.Toggles;

/// <summary>A switch whose knob slides to the right when it is on, and a text beside it.</summary>
public sealed class Switch : Toggle
{
    private const float Knob = 18, Rim = 3;

    public Switch() => Size = new(44, 24);

    protected internal override void Draw(Painter painter)
    {
        const float width = 44, height = 24;
        var on = CheckPart();
        var bounds = SKRect.Create(Bounds.Left, Bounds.MidY - (height / 2), width, height);
        OpenGreyed(painter);
        painter.Box(bounds, "switch", "switch-on", on);
        var knob = SKRect.Create(bounds.Left + Rim + ((bounds.Width - Knob - (2 * Rim)) * on), bounds.MidY - (Knob / 2), Knob, Knob);
        painter.Box(knob, "switch-knob", "switch-knob-on", on);
        DrawTextBeside(painter, bounds);
        CloseGreyed(painter);
        DrawFocus(painter, bounds, bounds.Height / 2);
    }
}
