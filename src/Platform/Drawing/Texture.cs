using SkiaSharp;

namespace Skivo.Platform.Drawing;

/// <summary>A picture that came from outside, such as a download, ready to be drawn.</summary>
public sealed class Texture
{
    private Texture(SKImage image) => Image = image;

    /// <summary>The width in pixels.</summary>
    public int Width => Image.Width;

    /// <summary>The height in pixels.</summary>
    public int Height => Image.Height;

    internal SKImage Image { get; }

    /// <summary>Reads a PNG, JPG, BMP, GIF or WebP picture, made smaller when a side is longer than the limit; null when it is none.</summary>
    public static Texture? Decode(byte[] file, int longestSide = 1024, int mostPixels = Limits.PicturePixels)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        if (codec == null || (long)codec.Info.Width * codec.Info.Height > mostPixels)
        {
            return null;
        }

        using var encoded = SKImage.FromEncodedData(data);
        if (encoded == null)
        {
            return null;
        }

        var scale = Math.Min(1, (float)longestSide / Math.Max(encoded.Width, encoded.Height));
        var size = new SKImageInfo(
            Math.Max(1, (int)MathF.Round(encoded.Width * scale)), Math.Max(1, (int)MathF.Round(encoded.Height * scale)), SKImageInfo.PlatformColorType, SKAlphaType.Premul);
        using var pixels = new SKBitmap(size);
        if (!encoded.ScalePixels(pixels.PeekPixels(), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)))
        {
            return null;
        }

        pixels.SetImmutable();
        return new Texture(SKImage.FromBitmap(pixels));
    }

    /// <summary>Reads a picture away from the main thread.</summary>
    public static Task<Texture?> DecodeAsync(byte[] file, int longestSide = 1024) => Task.Run(() => Decode(file, longestSide));
}
