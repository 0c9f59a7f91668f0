using Skivo.Platform.Drawing;
using SkiaSharp;

namespace Skivo.Client.Art;

/// <summary>The soft shadow of any picture: "shadow_" and its name, to be drawn <see cref="Reach"/> larger on each side.</summary>
internal sealed class Shadows(PictureStore store) : IPictureFamily
{
    public const string Start = "shadow_";
    public const float Reach = 24;

    // Nothing of a shadow is sharp: it is blurred at a quarter of its size, in a sixteenth of the time.
    private const float Coarse = 4, Blur = 10;

    public SKSize? SizeOf(string name) =>
        name.StartsWith(Start, StringComparison.Ordinal) && store.Has(name[Start.Length..])
            ? store.Find(name[Start.Length..])!.Size + new SKSize(2 * Reach, 2 * Reach)
            : null;

    public void Draw(SKCanvas canvas, string name, SKSize size)
    {
        using var small = SKSurface.Create(new SKImageInfo((int)MathF.Ceiling(size.Width / Coarse), (int)MathF.Ceiling(size.Height / Coarse)));
        using var shadow = SKImageFilter.CreateDropShadowOnly(0, 0, Blur / Coarse, Blur / Coarse, SKColors.Black.WithAlpha(102));
        using var paint = new SKPaint { ImageFilter = shadow };
        small.Canvas.SaveLayer(paint);
        small.Canvas.Scale(1 / Coarse);
        small.Canvas.Translate(Reach, Reach);
        store.Find(name[Start.Length..])?.Draw(small.Canvas, size - new SKSize(2 * Reach, 2 * Reach));
        small.Canvas.RestoreToCount(1);
        using var image = small.Snapshot();
        canvas.Scale(Coarse);
        canvas.DrawImage(image, 0, 0, new SKSamplingOptions(SKFilterMode.Linear));
    }
}
