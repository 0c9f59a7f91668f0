/*
 * Draws one round chip on a grid of 100 by 100, from the rim inwards: edge, notches, inner disc
 * and a sign in the middle. IndexOf turns the name into a colour index, and its -1 means the
 * club's chip in Draw, though it also stands for unknown names, which is why SizeOf checks for
 * "chip_club" by itself.
 */
using Skivo.Platform.Drawing;
using SkiaSharp;

namespace Skivo.Client.Art;

/// <summary>Single chips, seen from above: "chip_0" to "chip_12", by the size of the amount, and "chip_club".</summary>
internal sealed class ChipPictures : IPictureFamily
{
    private const int Last = 12;

    private static readonly SKPath Notch = SKPath.ParseSvgPathData("M42.5 3.2A47 47 0 0 1 57.5 3.2L55.2 17.5A33 33 0 0 0 44.8 17.5Z");
    private static readonly SKPath Shield = SKPath.ParseSvgPathData("M12 3L20 6V11.5C20 16.3 16.8 19.6 12 21.5C7.2 19.6 4 16.3 4 11.5V6Z");

    public SKSize? SizeOf(string name) => name == "chip_club" || IndexOf(name) >= 0 ? new SKSize(40, 40) : null;

    public void Draw(SKCanvas canvas, string name, SKSize size)
    {
        using var pen = new Pen();
        canvas.Scale(size.Width / 100, size.Height / 100);
        var index = IndexOf(name);
        // There are ten colours but indexes up to 12, so 10, 11 and 12 share the last colour and
        // differ by their rings.
        var colors = index < 0 ? ChipColors.Club : ChipColors.All[Math.Min(index, ChipColors.All.Count - 1)];
        var (face, edge, notch) = colors;
        canvas.DrawCircle(50, 50, 49, pen.Fill(edge));
        canvas.DrawCircle(50, 50, 47, pen.Fill(3, face, 97, edge));
        canvas.Save();
        // Eight turns of 45 degrees make a full circle around the chip's middle.
        for (var i = 0; i < 8; i++)
        {
            canvas.DrawPath(Notch, pen.Fill(notch));
            canvas.RotateDegrees(45, 50, 50);
        }

        canvas.Restore();
        canvas.DrawCircle(50, 50, 32, pen.Fill(edge.WithAlpha(140)));
        canvas.DrawCircle(50, 50, 29, pen.Fill(21, face, 79, edge));
        canvas.DrawCircle(50, 50, 29, pen.Stroke(notch.WithAlpha(140), 1.6f));
        if (index < 0)
        {
            canvas.Translate(50, 50);
            canvas.Scale(1.75f);
            // The shield's path is centred near (12, 12.2), which this moves to the middle of the
            // chip.
            canvas.Translate(-12, -12.2f);
            canvas.DrawPath(Shield, pen.Fill(notch));
            return;
        }

        // Beyond the ten colours the rings count on.
        var rings = Math.Max(0, index - (ChipColors.All.Count - 1));
        for (var i = 0; i < rings; i++)
        {
            canvas.DrawCircle(50, 50, 27 - (i * 4.5f), pen.Stroke(notch, 2.2f));
        }

        // The mark shrinks to fit inside the innermost ring: 44 without rings, then 32, 26 and 20.
        // With three rings the innermost has a radius of 18.
        var mark = 44 - (rings == 0 ? 0 : 6 + (rings * 6));
        BrandMark.Draw(canvas, pen, 50 - (mark / 2f), 50 - (mark / 2f), mark, notch, notch);
    }

    private static int IndexOf(string name)
    {
        const string Start = "chip_";
        return name.StartsWith(Start, StringComparison.Ordinal) && int.TryParse(name.AsSpan(Start.Length), System.Globalization.NumberStyles.None, null, out var index) && index <= Last
            ? index
            : -1;
    }
}
