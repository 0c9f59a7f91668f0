using System.Globalization;
using SkiaSharp;
using Skivo.House.Web.Pages;

namespace Skivo.House.Web.Posters;

/// <summary>The pictures of offers and banners. Clients write titles and put keys over them, for which they leave room.</summary>
internal sealed class Layouts(string? content)
{
    private const int OfferWidth = 424, OfferHeight = 500, HeadHeight = 284, Middle = OfferWidth / 2;

    private static readonly SKColor Cream = 0xFFF6F1E7, Mist = 0xFFAEBCC7, Gold = 0xFFFFD98F, BrassInk = 0xFF2E1D04;
    private static readonly SKColor[] Brass = [0xFFFFDD97, 0xFFDDA548], Slate = [0xFF3F586F, 0xFF2C4054];

    /// <summary>The starter pack, which clients describe by its picture alone.</summary>
    public Poster StarterPack(Product product)
    {
        var poster = Head(Hue.Green);
        poster.Stand("objects/obj_gift", 136, 186, 140);
        poster.Stand("pile_chips4", 262, 178, 204);
        poster.Plate(SKRect.Create(Middle - 78, 267, 156, 34), 17, new SKColor(0xFF1C2935));
        poster.Plate(SKRect.Create(Middle - 75, 270, 150, 28), 14, Brass);
        poster.Write("For a good start", Middle, 284, 15, 700, BrassInk);
        poster.Write("Chips for your first tables", Middle, 328, 16, 400, Mist);
        poster.Write(Amount(product), Middle, 366, 40, 800, Gold);
        return poster;
    }

    /// <summary>Two piles, with room for the level between them.</summary>
    public Poster LevelUp()
    {
        var poster = Head(Hue.Violet);
        poster.Stand("pile_chips3", 110, 206, 140);
        poster.Stand("pile_chips2", 316, 206, 140);
        return poster;
    }

    public Poster CheerUp()
    {
        var poster = Head(Hue.Wine);
        poster.Stand("pile_chips5", Middle, 164, 244);
        return poster;
    }

    /// <summary>Clients show this one as the head of its popup alone.</summary>
    public Poster Tournament()
    {
        var poster = new Poster(OfferWidth, 242, content);
        poster.Ground(242, Hue.Violet, Middle, 150);
        poster.Stand("prizes/prize_cup", Middle, 142, 150);
        poster.Stand("pile_chips3", 110, 172, 120);
        poster.Stand("pile_chips2", 316, 172, 120);
        return poster;
    }

    /// <summary>The three steps of the limited offer with their amounts and prices; that of the next one is lit.</summary>
    public Poster Steps(IReadOnlyList<Product> steps, int next)
    {
        var poster = new Poster(488, OfferHeight, content);
        poster.Ground(OfferHeight, Hue.Blue, 244, 240);
        foreach (var (i, product) in steps.Index())
        {
            var (x, isNext) = (88 + (i * 156), i + 1 == next);
            poster.Plate(SKRect.Create(x - 72, 108, 144, 316), 16, new SKColor(0x80080D13));
            poster.Stand($"pile_chips{2 * (i + 1)}", x, 214, 120);
            poster.Write(Amount(product), x, 293, 22, 800, Cream, room: 128);
            poster.Write("chips", x, 314, 12, 400, Mist);
            poster.Plate(SKRect.Create(x - 60, 361, 120, 42), 12, isNext ? new SKColor(0xFF8F6320) : new SKColor(0xFF16222E));
            poster.Plate(SKRect.Create(x - 60, 359, 120, 41), 12, isNext ? Brass : Slate);
            poster.Write(string.Create(CultureInfo.InvariantCulture, $"${product.Price}"), x, 380, 15, 700, isNext ? BrassInk : Cream);
        }

        return poster;
    }

    /// <summary>A banner as a row of the list of events.</summary>
    public Poster Row(Banner banner)
    {
        var poster = new Poster(800, 136, content);
        poster.Ground(136, banner.Hue, 644, 68);
        Stand(poster, banner, 644, 66, 116);
        poster.Write(banner.Title, 36, 56, 36, 800, Cream, SKTextAlign.Left, room: 480);
        poster.Write(banner.Line, 36, 92, 18, 500, SKColors.White.WithAlpha(210), SKTextAlign.Left, room: 480);
        return poster;
    }

    /// <summary>A banner as one of two that stand side by side on the notice board.</summary>
    public Poster Tile(Banner banner)
    {
        var poster = new Poster(396, 128, content);
        poster.Ground(128, banner.Hue, 312, 64);
        Stand(poster, banner, 316, 62, 88);
        poster.Write(banner.Title, 20, 52, 24, 800, Cream, SKTextAlign.Left, room: 220);
        poster.Write(banner.Line, 20, 82, 14, 500, SKColors.White.WithAlpha(210), SKTextAlign.Left, room: 220);
        return poster;
    }

    /// <summary>A banner as it opens after a login.</summary>
    public Poster Opening(Banner banner)
    {
        var poster = new Poster(OfferWidth, 436, content);
        poster.Ground(436, banner.Hue, Middle, 170);
        poster.Paper(300);
        Stand(poster, banner, Middle, 168, 220);
        poster.Write(banner.Title, Middle, 330, 36, 800, Cream);
        poster.Write(banner.Line, Middle, 368, 18, 500, SKColors.White.WithAlpha(210));
        return poster;
    }

    private static string Amount(Product product) => product.Total.ToString("N0", CultureInfo.InvariantCulture);

    private static void Stand(Poster poster, Banner banner, float x, float y, float size)
    {
        if (banner.Pictures is [var left, var middle, var right])
        {
            poster.Stand(left, x - (size * 0.5f), y, size * 0.54f, isRound: true);
            poster.Stand(right, x + (size * 0.5f), y, size * 0.54f, isRound: true);
            poster.Stand(middle, x, y, size * 0.72f, isRound: true);
        }
        else
        {
            poster.Stand(banner.Pictures[0], x, y, banner.Pictures[0].StartsWith("pile", StringComparison.Ordinal) ? size * 1.2f : size);
        }
    }

    // Below the head the sheet stays clear.
    private Poster Head(Hue hue)
    {
        var poster = new Poster(OfferWidth, OfferHeight, content);
        poster.Ground(HeadHeight - 2, hue, Middle, 170);
        poster.Paper(HeadHeight);
        return poster;
    }
}
