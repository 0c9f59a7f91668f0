using SkiaSharp;

namespace Skivo.Platform.Drawing;

/// <summary>One drawn box with its shadows.</summary>
internal sealed class BoxImage : IDisposable
{
    private BoxImage(SKImage image, int margin, SKRectI middle)
    {
        Image = image;
        Margin = margin;
        Middle = middle;
    }

    public SKImage Image { get; }

    /// <summary>How many pixels around the box the shadows take.</summary>
    public int Margin { get; }

    /// <summary>The pixels that are stretched when the box is larger than the picture.</summary>
    public SKRectI Middle { get; }

    public double UsedAt { get; set; }

    /// <summary>How far from an end a box is still marked by its corners and blurs, in pixels.</summary>
    public static int EndOf(BoxStyle style, float scale, float width, float height)
    {
        var end = Math.Max(style.EdgeWidth, style.LipHeight);
        foreach (var shadow in style.Shadows)
        {
            end = Math.Max(end, BoxArtist.ReachOf(shadow));
        }

        foreach (var shadow in style.Inside)
        {
            end = Math.Max(end, BoxArtist.ReachOf(shadow));
        }

        return (int)MathF.Ceiling((end * scale) + BoxArtist.CornerOf(style, scale, width, height)) + 1;
    }

    public static BoxImage Draw(BoxStyle style, float scale, int width, int height)
    {
        var margin = MarginOf(style, scale);
        var info = new SKImageInfo(width + (2 * margin), height + (2 * margin), SKColorType.Rgba8888, SKAlphaType.Premul);
        using var surface = SKSurface.Create(info);
        new BoxArtist(style, scale, SKRect.Create(margin, margin, width, height)).Draw(surface.Canvas);
        var middle = SKRectI.Create(margin + (width / 2), margin + (height / 2), 1, 1);
        return new BoxImage(surface.Snapshot(), margin, middle);
    }

    public void Dispose() => Image.Dispose();

    private static int MarginOf(BoxStyle style, float scale)
    {
        var margin = 0f;
        foreach (var shadow in style.Shadows)
        {
            margin = Math.Max(margin, BoxArtist.ReachOf(shadow));
        }

        return (int)MathF.Ceiling(margin * scale);
    }
}
