using Skivo.Platform.Drawing;
using SkiaSharp;

namespace Skivo.Platform.Widgets.Toggles;

/// <summary>A box with a tick, and a text to its right.</summary>
public sealed class TickBox : Toggle
{
    public TickBox() => Size = new(24, 24);

    /// <summary>Draws the box alone.</summary>
    internal static void DrawBox(Painter painter, SKRect bounds, float on)
    {
        painter.Box(bounds, "tick", "tick-on", on);
        if (on > 0)
        {
            var tick = bounds.Width * 2 / 3;
            var color = SKColors.White.WithAlpha((byte)(on * 255));
            painter.Picture("icon_check_bold", SKRect.Create(bounds.MidX - (tick / 2), bounds.MidY - (tick / 2), tick, tick), color);
        }
    }

    protected internal override void Draw(Painter painter)
    {
        const float size = 24, corner = 7;
        var box = SKRect.Create(Bounds.Left, Bounds.MidY - (size / 2), size, size);
        OpenGreyed(painter);
        DrawBox(painter, box, CheckPart());
        DrawTextBeside(painter, box);
        CloseGreyed(painter);
        DrawFocus(painter, box, corner);
    }
}
