using SkiaSharp;
using Svg.Skia;

namespace Skivo.House.Web.Posters;

/// <summary>A sheet for an offer or a banner, measured in the units of the client's screen and drawn at twice that size.</summary>
internal sealed class Poster : IDisposable
{
    private const int Fineness = 2, RayCount = 16;

    private static readonly uint[] PaperColors = [0xFFFF9A3C, 0xFF4FD8A8, 0xFFF2C879, 0xFF63BDF5, 0xFFF6F1E7, 0xFFA693F7];

    private readonly SKSurface _surface;
    private readonly string? _content;

    public Poster(int width, int height, string? content)
    {
        (_surface, _content, Width) = (SKSurface.Create(new SKImageInfo(width * Fineness, height * Fineness)), content, width);
        Canvas.Scale(Fineness);
    }

    public float Width { get; }

    private SKCanvas Canvas => _surface.Canvas;

    /// <summary>Fills the sheet down to a height with the light of a lamp, whose rays come from a point.</summary>
    public void Ground(float height, Hue hue, float x, float y)
    {
        var (middle, reach) = (new SKPoint(x, y), MathF.Max(x, height - y) * 1.35f);
        using var paint = new SKPaint { IsAntialias = true };
        using var light = SKShader.CreateRadialGradient(middle, reach, [hue.Lamp, hue.Edge], SKShaderTileMode.Clamp);
        using var rays = SKShader.CreateRadialGradient(middle, reach, [SKColors.White.WithAlpha(44), SKColors.White.WithAlpha(0)], SKShaderTileMode.Clamp);
        Canvas.Save();
        Canvas.ClipRect(SKRect.Create(Width, height));
        paint.Shader = light;
        Canvas.DrawPaint(paint);
        paint.Shader = rays;
        for (var ray = 0; ray < RayCount; ray++)
        {
            Canvas.DrawArc(new SKRect(x - reach, y - reach, x + reach, y + reach), (ray * 360f / RayCount) - 5, 10, useCenter: true, paint);
        }

        Canvas.Restore();
    }

    /// <summary>Scatters scraps of paper at both sides, down to a height.</summary>
    public void Paper(float height)
    {
        var random = new Random(5);
        for (var i = 0; i < 18; i++)
        {
            var fromEdge = float.Lerp(12, Width / 5, random.NextSingle());
            Canvas.Save();
            Canvas.Translate(i % 2 == 0 ? fromEdge : Width - fromEdge, float.Lerp(60, height - 8, random.NextSingle()));
            Canvas.RotateDegrees(random.Next(180));
            Plate(SKRect.Create(-4, -2, 9, 4), 1, new SKColor(PaperColors[i / 2 % PaperColors.Length]).WithAlpha(200));
            Canvas.Restore();
        }
    }

    /// <summary>A plate of one colour, or of several from top to bottom.</summary>
    public void Plate(SKRect place, float corner, params SKColor[] colors)
    {
        using var shader = SKShader.CreateLinearGradient(new(0, place.Top), new(0, place.Bottom), colors, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        Canvas.DrawRoundRect(place, corner, corner, paint);
    }

    /// <summary>One line, whose middle stands at that height; it is made smaller where it would be wider than its room.</summary>
    public void Write(string text, float x, float y, float size, int weight, SKColor color, SKTextAlign align = SKTextAlign.Center, float room = 380)
    {
        using var face = SKTypeface.FromFamilyName(size < 20 ? "Inter" : "Inter Display", weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
        using var font = new SKFont(face, size) { Subpixel = true };
        using var paint = new SKPaint { IsAntialias = true, Color = color };
        font.Size *= MathF.Min(1, room / font.MeasureText(text));
        Canvas.DrawText(text, x, y + (font.Size * 0.36f), align, font, paint);
    }

    /// <summary>A pile of the house's own, or with its folder a picture of the content, around a middle; a round one is cut to a disc.</summary>
    public void Stand(string name, float x, float y, float width, bool isRound = false)
    {
        var file = Path.Combine(_content ?? "", "pictures", name + ".svg");
        using var shapes = _content is not null && File.Exists(file) ? File.OpenRead(file) : typeof(Poster).Assembly.GetManifestResourceStream(name + ".svg");
        using var svg = new SKSvg();
        if (shapes is null || svg.Load(shapes) is not { CullRect: var size } picture)
        {
            return;
        }

        var scale = width / size.Width;
        var place = SKRect.Create(x - (width / 2), y - (size.Height * scale / 2), width, size.Height * scale);
        using var shadow = SKImageFilter.CreateDropShadow(0, 8, 8, 8, SKColors.Black.WithAlpha(100));
        using var paint = new SKPaint { ImageFilter = shadow };
        var plain = Canvas.SaveLayer(SKRect.Inflate(place, 32, 32), paint);
        if (isRound)
        {
            Plate(SKRect.Inflate(place, 3, 3), width, new SKColor(0xFFF2C879));
            using var disc = new SKRoundRect(place, width / 2);
            Canvas.ClipRoundRect(disc, antialias: true);
        }

        Canvas.Translate(place.Left, place.Top);
        Canvas.Scale(scale);
        Canvas.DrawPicture(picture);
        Canvas.RestoreToCount(plain);
    }

    public byte[] ToPng()
    {
        using var pixels = _surface.PeekPixels();
        using var png = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, zLibLevel: 1))!;
        return png.ToArray();
    }

    public void Dispose() => _surface.Dispose();
}
