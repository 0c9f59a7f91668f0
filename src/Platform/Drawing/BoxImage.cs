using SkiaSharp;

namespace Skivo.Platform.Drawing;

/// <summary>One drawn box with its shadows.</summary>
internal sealed class BoxImage : IDisposable
{
    // A multiple of the 8 pixels after which the grain of a gradient repeats.
    private const int Slice = 32;

    /// <summary>Draws a box of so many pixels, on any thread.</summary>
    public BoxImage(BoxStyle style, float scale, int width, int height)
    {
        Margin = MarginOf(style, scale);
        using var surface = Surface(width + (2 * Margin), height + (2 * Margin));
        surface.Canvas.Translate(Margin, Margin);
        using var artist = new BoxArtist(style, scale, SKRect.Create(width, height));
        artist.DrawShadows(surface.Canvas);
        var side = (int)MathF.Ceiling(style.SideReach * scale) + 1;
        if (style.IsEvenAcross && width > 2 * ((2 * side) + Slice))
        {
            DrawInSlices(surface.Canvas, style, scale, new SKSizeI(width, height), side);
        }
        else
        {
            artist.DrawSurface(surface.Canvas);
        }

        Image = surface.Snapshot();
    }

    public SKImage Image { get; }

    /// <summary>How many pixels around the box the shadows take.</summary>
    public int Margin { get; }

    public void Dispose() => Image.Dispose();

    /// <summary>The margin of a box that is not drawn yet.</summary>
    public static int MarginOf(BoxStyle style, float scale) => (int)MathF.Ceiling(style.ShadowReach * scale);

    // Copying is ten times faster between surfaces that both have the platform's own order of colours.
    private static SKSurface Surface(int width, int height) =>
        SKSurface.Create(new SKImageInfo(width, height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));

    // Between its sides such a box is the same all along: a narrow one is drawn, and its middle is copied.
    private static void DrawInSlices(SKCanvas canvas, BoxStyle style, float scale, SKSizeI size, int side)
    {
        var right = side + ((size.Width - (2 * side)) % Slice);
        using var narrow = Surface(side + Slice + right, size.Height);
        using var artist = new BoxArtist(style, scale, SKRect.Create(side + Slice + right, size.Height));
        artist.DrawSurface(narrow.Canvas);
        using var image = narrow.Snapshot();
        void Copy(int from, int to, int width) =>
            canvas.DrawImage(image, SKRect.Create(from, 0, width, size.Height), SKRect.Create(to, 0, width, size.Height), SKSamplingOptions.Default);

        Copy(0, 0, side);
        for (var x = side; x < size.Width - right; x += Slice)
        {
            Copy(side, x, Slice);
        }

        Copy(side + Slice, size.Width - right, right);
    }
}
