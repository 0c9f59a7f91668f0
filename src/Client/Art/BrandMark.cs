using SkiaSharp;

namespace Skivo.Client.Art;

/// <summary>The brand's mark: a chip cut in two whose halves have slid apart and read as S.</summary>
internal static class BrandMark
{
    public static readonly SKColor Ember = new(0xFFFF9A3C);
    public static readonly SKColor Cream = new(0xFFF6F1E7);

    private static readonly SKPath Left = SKPath.ParseSvgPathData("M47.5 6A37 37 0 0 0 47.5 80Z");
    private static readonly SKPath Right = SKPath.ParseSvgPathData("M52.5 20A37 37 0 0 1 52.5 94Z");

    public static void Draw(SKCanvas canvas, Pen pen, float x, float y, float size, SKColor left, SKColor right)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(size / 100);
        canvas.RotateDegrees(24, 50, 50);
        canvas.DrawPath(Left, pen.Fill(left));
        canvas.DrawPath(Right, pen.Fill(right));
        canvas.Restore();
    }
}
