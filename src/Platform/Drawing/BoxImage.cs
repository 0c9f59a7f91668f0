using SkiaSharp;

namespace Skivo.Platform.Drawing;

/// <summary>One drawn box with its shadows.</summary>
internal sealed class BoxImage : IDisposable
{
    /// <summary>Draws a box of so many pixels.</summary>
    public BoxImage(BoxStyle style, float scale, int width, int height)
    {
        Margin = (int)MathF.Ceiling(style.ShadowReach * scale);
        var pixels = (width + (2.0 * Margin)) * (height + (2.0 * Margin));
        Pixels = pixels <= Limits.BoxPixels ? (int)pixels : throw new InvalidDataException("the box is too large to be drawn");

        // Copying is ten times faster between surfaces that both have the platform's own order of colours.
        var info = new SKImageInfo(width + (2 * Margin), height + (2 * Margin), SKImageInfo.PlatformColorType, SKAlphaType.Premul);
        using var surface = SKSurface.Create(info);
        using var artist = new BoxArtist(style, scale, SKRect.Create(Margin, Margin, width, height));
        artist.Draw(surface.Canvas);
        Image = surface.Snapshot();
    }

    public SKImage Image { get; }

    public int Pixels { get; }

    /// <summary>How many pixels around the box the shadows take.</summary>
    public int Margin { get; }

    /// <summary>When it was last drawn, in seconds of the stage.</summary>
    public double UsedAt { get; set; }

    public void Dispose() => Image.Dispose();
}
