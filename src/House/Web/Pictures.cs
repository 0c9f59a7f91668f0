using System.Collections.Concurrent;
using System.Text.RegularExpressions;
using SkiaSharp;
using Svg.Skia;

namespace Skivo.House.Web;

/// <summary>Avatars, banners, offers and emblems as clients download them.</summary>
sealed partial class Pictures(string? content)
{
    readonly ConcurrentDictionary<(string, string), byte[]> _drawn = new();

    /// <summary>A picture of the content folder as PNG; where there is none yet, a plain plate in a colour of its own.</summary>
    public byte[]? Png(string folder, string name) => SafeName().IsMatch(folder) && SafeName().IsMatch(name)
        ? _drawn.GetOrAdd((folder, name), key => Draw(key.Item1, key.Item2))
        : null;

    byte[] Draw(string folder, string name)
    {
        using var svg = new SKSvg();
        var file = Path.Combine(content ?? "", "pictures", folder, name + ".svg");
        var picture = content is not null && File.Exists(file) ? svg.Load(file) : null;
        var (width, height) = folder is "avatars" or "emblems" ? (128, 128) : (640, 360);
        if (picture is not null)
            height = (int)Math.Clamp(width * picture.CullRect.Height / picture.CullRect.Width, 1, 2 * width);

        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        if (picture is not null)
        {
            surface.Canvas.Scale(width / picture.CullRect.Width);
            surface.Canvas.DrawPicture(picture);
        }
        else
        {
            var hue = name.Aggregate(7, (sum, letter) => sum * 31 + letter & 0xFFFF) % 360;
            using var paint = new SKPaint { Color = SKColor.FromHsl(hue, 45, 45) };
            surface.Canvas.DrawRect(0, 0, width / 2f, height, paint);
            paint.Color = SKColor.FromHsl(hue, 45, 36);
            surface.Canvas.DrawRect(width / 2f, 0, width / 2f, height, paint);
        }
        using var image = surface.Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }

    [GeneratedRegex(@"^[a-z0-9_-]{1,40}\z")]
    private static partial Regex SafeName();
}
