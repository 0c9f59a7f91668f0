/*
 * Draws the turning part of the wheel around the origin, in a square of 490 units scaled to the
 * size asked for. A first round paints the segments and their piles, a second one the spokes and
 * pegs on the borders. Both draw at the top and turn the canvas on by Angle, so the number of
 * segments times Angle must stay 360.
 */
using Skivo.Platform.Drawing;
using SkiaSharp;

namespace Skivo.Client.Art;

/// <summary>What turns of the lucky wheel, "wheel_disc": twelve segments with their piles and pegs. The amounts are labels on it.</summary>
internal sealed class WheelDisc(PictureStore store) : IPictureFamily
{
    private const float Whole = 490, Radius = 239, Angle = 30;

    private static readonly SKColor Brass = new(0xFFC98F35);

    // With the clock from the pointer; every other one is cream.
    private static readonly (string Pile, uint Outer, uint Inner)[] Segments =
    [
        Cream("pile_gems1"), ("pile_tickets4", 0xFFD9485A, 0xFF8E2238), Cream("pile_tickets2"), ("pile_chips3", 0xFF2FA58C, 0xFF14604F),
        Cream("pile_chips1"), ("pile_gems4", 0xFF7C5BD0, 0xFF452C8C), Cream("pile_gems2"), ("pile_tickets1", 0xFF4A90D9, 0xFF21538F),
        Cream("pile_gems3"), ("pile_chips4", 0xFFF0783A, 0xFFA8430C), Cream("pile_chips2"), ("pile_tickets3", 0xFF2FA58C, 0xFF14604F),
    ];

    public SKSize? SizeOf(string name) => name == "wheel_disc" ? new SKSize(466, 466) : null;

    public void Draw(SKCanvas canvas, string name, SKSize size)
    {
        using var pen = new Pen();
        canvas.Scale(size.Width / Whole, size.Height / Whole);
        canvas.Translate(Whole / 2, Whole / 2);
        foreach (var (pile, outer, inner) in Segments)
        {
            var light = SKShader.CreateRadialGradient(default, Radius, [new SKColor(inner), new SKColor(outer)], [0.2f, 0.85f], SKShaderTileMode.Clamp);
            // Angle 0 points right in Skia, so the segment runs from -105 to -75 degrees, with its
            // middle straight up under the pointer.
            canvas.DrawArc(new SKRect(-Radius, -Radius, Radius, Radius), -90 - (Angle / 2), Angle, useCenter: true, pen.Fill(light));
            canvas.Save();
            // Half of the pile's width of 67.2 to the left centres it on the segment. A pile that
            // the store doesn't find is left out.
            canvas.Translate(-33.6f, -181);
            store.Find(pile)?.Draw(canvas, new SKSize(67.2f, 53.8f));
            canvas.Restore();
            canvas.RotateDegrees(Angle);
        }

        // The stroke covers the radius from 231 to 239 and so ends flush with the disc.
        canvas.DrawCircle(0, 0, Radius - 4, pen.Stroke(SKColors.Black.WithAlpha(41), 8));
        // Twelve turns have brought the canvas back upright; half a segment more puts the top on a
        // border.
        canvas.RotateDegrees(Angle / 2);
        foreach (var _ in Segments)
        {
            canvas.DrawLine(0, 0, 0, -Radius, pen.Stroke(Brass, 2));
            // The peg's rim reaches 244.5 with its stroke, just within the half size of 245.
            canvas.DrawCircle(0, 2 - Radius, 6.5f, pen.Fill(new SKColor(0xFFFFE3A1)));
            canvas.DrawCircle(0, 2 - Radius, 6.5f, pen.Stroke(new SKColor(0xFF8F6320), 2));
            canvas.RotateDegrees(Angle);
        }
    }

    private static (string, uint, uint) Cream(string pile) => (pile, 0xFFFFFBF0, 0xFFCFC2A8);
}
