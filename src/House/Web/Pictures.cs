using System.Collections.Concurrent;
using System.Text.RegularExpressions;
using SkiaSharp;
using Svg.Skia;

namespace Skivo.House.Web;

/// <summary>Avatars, banners, offers and emblems as clients download them.</summary>
internal sealed partial class Pictures(string? content)
{
    private readonly ConcurrentDictionary<(string, string), byte[]> _drawn = new();

    /// <summary>A picture of the content folder as PNG. Where there is none yet, a plate, with the object of that name on it.</summary>
    public byte[]? Png(string folder, string name) => SafeName().IsMatch(folder) && SafeName().IsMatch(name)
        ? _drawn.GetOrAdd((folder, name), key => Draw(key.Item1, key.Item2))
        : null;

    private byte[] Draw(string folder, string name)
    {
        var whole = folder is "avatars" or "emblems" ? SKRect.Create(256, 256) : SKRect.Create(640, 360);
        using var surface = SKSurface.Create(new SKImageInfo((int)whole.Width, (int)whole.Height));
        if (!DrawFile(surface.Canvas, whole, folder, name))
        {
            var hue = name.Aggregate(7, (sum, letter) => (sum * 31 + letter) % 360);
            using var paint = new SKPaint { Color = SKColor.FromHsl(hue, 40, 32) };
            surface.Canvas.DrawRect(whole, paint);
            // All pictures of the game are lit on the left and shaded on the right.
            paint.Color = SKColors.Black.WithAlpha(33);
            surface.Canvas.DrawRect(SKRect.Create(whole.MidX, 0, whole.MidX, whole.Height), paint);
            DrawFile(surface.Canvas, SKRect.Inflate(whole, -whole.Height / 5, -whole.Height / 5), "objects", name);
        }

        using var image = surface.Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }

    private bool DrawFile(SKCanvas canvas, SKRect into, string folder, string name)
    {
        var file = Path.Combine(content ?? "", "pictures", folder, name + ".svg");
        if (content is null || !File.Exists(file))
        {
            return false;
        }

        using var svg = new SKSvg();
        if (svg.Load(file) is not { CullRect: { IsEmpty: false } size } picture)
        {
            return false;
        }

        var place = into.AspectFit(size.Size);
        canvas.Save();
        canvas.Translate(place.Left, place.Top);
        canvas.Scale(place.Width / size.Width);
        canvas.DrawPicture(picture);
        canvas.Restore();
        return true;
    }

    [GeneratedRegex(@"^[a-z0-9_-]{1,40}\z")]
    private static partial Regex SafeName();
}
