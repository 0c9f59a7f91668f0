using Skivo.Platform.Drawing;
using SkiaSharp;

namespace Skivo.Client.Art;

/// <summary>The waiting ring as a flip-book: "loading_1" to "loading_18", at twenty pictures a second a turn in 0.9 s. The mark in it stands still.</summary>
internal sealed class Spinner(PictureStore store) : IPictureFamily
{
    private const string Start = "loading_";
    private const int Count = 18;

    public SKSize? SizeOf(string name) => NumberOf(name) > 0 ? new SKSize(88, 88) : null;

    public void Draw(SKCanvas canvas, string name, SKSize size)
    {
        using var pen = new Pen();
        canvas.Scale(size.Width / 100, size.Height / 100);
        BrandMark.Draw(canvas, pen, 24, 24, 52, BrandMark.Ember, BrandMark.Cream);
        canvas.RotateDegrees((NumberOf(name) - 1) * 360f / Count, 50, 50);
        store.Find("spinner")?.Draw(canvas, new SKSize(100, 100));
    }

    private static int NumberOf(string name) =>
        name.StartsWith(Start, StringComparison.Ordinal) && int.TryParse(name.AsSpan(Start.Length), System.Globalization.NumberStyles.None, null, out var number) && number <= Count ? number : 0;
}
