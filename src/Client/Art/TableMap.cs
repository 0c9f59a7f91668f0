/*
 * Draws a small oval table straight in the units of the size asked for, with the colours of the
 * "normal" felt. A full oval becomes the rail, and a second one, further inside, covers its middle
 * as felt and carries the trim. As nothing is scaled, rail and trim keep their width in a picture
 * of any size.
 */
using Skivo.Platform.Drawing;
using SkiaSharp;

namespace Skivo.Client.Art;

/// <summary>A small table without its room, seen from above: "map_table".</summary>
internal sealed class TableMap : IPictureFamily
{
    private const float Rail = 7, Trim = 1.5f, Squareness = 0.74f;

    public SKSize? SizeOf(string name) => name == "map_table" ? new SKSize(240, 108) : null;

    public void Draw(SKCanvas canvas, string name, SKSize size)
    {
        var felt = Felt.Moods["normal"];
        using var pen = new Pen();
        using (var rail = Oval(size, 0))
        {
            canvas.DrawPath(rail, pen.Fill(0, felt.Rail, size.Height, felt.RailDark));
        }

        // At 240 x 108 the half sizes shrink from 120 and 54 to 113 and 47.
        using var inside = Oval(size, Rail);
        var lamp = SKMatrix.CreateScale(size.Width * 0.6f, size.Height * 0.6f).PostConcat(SKMatrix.CreateTranslation(size.Width / 2, size.Height * 0.4f));
        canvas.DrawPath(inside, pen.Fill(SKShader.CreateRadialGradient(default, 1, [felt.Lamp, felt.Edge], null, SKShaderTileMode.Clamp, lamp)));
        canvas.DrawPath(inside, pen.Stroke(felt.Trim, Trim));
    }

    /// <summary>
    /// Four curves run clockwise from the top. A larger Squareness lengthens the handles and fills
    /// the corners more. The path is the caller's to dispose.
    /// </summary>
    private static SKPath Oval(SKSize size, float distance)
    {
        var (x, y) = (size.Width / 2, size.Height / 2);
        var (w, h) = (x - distance, y - distance);
        using var path = new SKPathBuilder();
        path.MoveTo(x, y - h);
        path.CubicTo(x + (Squareness * w), y - h, x + w, y - (Squareness * h), x + w, y);
        path.CubicTo(x + w, y + (Squareness * h), x + (Squareness * w), y + h, x, y + h);
        path.CubicTo(x - (Squareness * w), y + h, x - w, y + (Squareness * h), x - w, y);
        path.CubicTo(x - w, y - (Squareness * h), x - (Squareness * w), y - h, x, y - h);
        path.Close();
        return path.Detach();
    }
}
