using Skivo.Platform.Drawing;
using SkiaSharp;

namespace Skivo.Client.Art;

/// <summary>Scraps of paper to both sides of a free middle, for a ground of any size: "confetti", and "confetti_dense" for a win.</summary>
internal sealed class Confetti : IPictureFamily
{
    private static readonly SKColor[] Colors = [BrandMark.Ember, new(0xFF4FD8A8), new(0xFFF2C879), new(0xFF63BDF5), BrandMark.Cream, new(0xFFA693F7)];

    public SKSize? SizeOf(string name) => name is "confetti" or "confetti_dense" ? new SKSize(424, 284) : null;

    public void Draw(SKCanvas canvas, string name, SKSize size)
    {
        var (count, free) = name == "confetti" ? (16, 0.6f) : (42, 0.42f);
        using var pen = new Pen();
        var random = new Random(5);
        for (var i = 0; i < count; i++)
        {
            // The right side leaves room for a close key.
            var (side, top) = i % 2 == 0 ? (-1, 14) : (1, 60);
            canvas.Save();
            canvas.Translate((1 + (side * float.Lerp(free, 0.95f, random.NextSingle()))) * size.Width / 2, float.Lerp(top, size.Height - 8, random.NextSingle()));
            canvas.RotateDegrees(random.Next(180));
            canvas.DrawRoundRect(-4, -2, random.Next(6, 12), 4, 1, 1, pen.Fill(Colors[i / 2 % Colors.Length].WithAlpha((byte)random.Next(128, 256))));
            canvas.Restore();
        }
    }
}
