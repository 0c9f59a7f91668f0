/*
 * Draws a box at the left, centred in height, with the text beside it. DrawBox is static and takes
 * its bounds and state as arguments, so that ChoiceKey can draw the same box as its icon.
 */
using Skivo.Platform.Drawing;
using SkiaSharp;

namespace Skivo.Platform.Widgets.Toggles;

/// <summary>A box with a tick, and a text to its right.</summary>
public sealed class TickBox : Toggle
{
    private const float BoxSize = 24, Corner = 7, Gap = 10;

    public TickBox() => Size = new(BoxSize, BoxSize);

    private protected override float TextRoom => Width - BoxSize - Gap;

    /// <summary>Draws the box alone.</summary>
    internal static void DrawBox(Painter painter, SKRect bounds, float on)
    {
        painter.Box(bounds, "tick", "tick-on", on);
        if (on > 0)
        {
            var tick = bounds.Width * 2 / 3;
            // Fades the tick in with the change: 0.5 gives an alpha of 127. The cast relies on a
            // value from 0 to 1.
            var color = SKColors.White.WithAlpha((byte)(on * 255));
            painter.Picture("icon_check_bold", SKRect.Create(bounds.MidX - (tick / 2), bounds.MidY - (tick / 2), tick, tick), color);
        }
    }

    protected internal override void Draw(Painter painter)
    {
        var box = SKRect.Create(Bounds.Left, Bounds.MidY - (BoxSize / 2), BoxSize, BoxSize);
        OpenGreyed(painter);
        DrawBox(painter, box, CheckPart());
        DrawTextRight(painter);
        CloseGreyed(painter);
        // Drawn after CloseGreyed, so the focus mark stays outside the greyed part.
        DrawFocus(painter, box, Corner);
    }
}
