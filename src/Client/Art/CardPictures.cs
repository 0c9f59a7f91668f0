/*
 * Draws playing cards, their back and single suits from shapes, on a grid of 100 by 140 for cards
 * and 100 by 100 for suits. Draw looks for a single suit first, then lets Parse read suit and
 * rank, and takes a name that is neither for the back, so SizeOf has to sort out unknown names
 * beforehand. A face is built up as paper, rank, small suit and large figure, or as paper, rank
 * and one suit when it is narrow. The heads of king, queen and jack come from the store, the other
 * shapes from Suit, Letters and BrandMark.
 */
using Skivo.Platform.Drawing;
using SkiaSharp;

namespace Skivo.Client.Art;

/// <summary>
/// The deck: "ca", "c2" to "c10", "cj", "cq", "ck" and so for h, d and s; with "4color_" before clubs and diamonds in colours
/// of their own; "card_back"; and the suits alone, such as "cardback_clover", in their own colours "cardback_clover_g",
/// and in white, to be tinted, "suit_club".
/// </summary>
internal sealed class CardPictures(PictureStore store) : IPictureFamily
{
    private const string FourColor = "4color_";

    // Below this width rank and suit have to be larger to be read.
    private const float SmallBelow = 60;

    // On the queen's tiara, in the colour of her suit.
    private static readonly SKPath Jewel = SKPath.ParseSvgPathData("M56 26L66 42L56 58L46 42Z");

    /// <summary>
    /// The entries pick suits by position, and the two lists differ in order: the diamond names use
    /// index 2 of TwoColors but index 1 of FourColors. Reordering either list changes these
    /// pictures.
    /// </summary>
    private static readonly Dictionary<string, Suit> Suits = new()
    {
        ["cardback_clover"] = Suit.TwoColors[0],
        ["cardback_heart"] = Suit.TwoColors[1],
        ["cardback_dia"] = Suit.TwoColors[2],
        ["cardback_spade"] = Suit.TwoColors[3],
        ["cardback_clover_g"] = Suit.FourColors[0],
        ["cardback_dia_b"] = Suit.FourColors[1],
        ["suit_club"] = Suit.TwoColors[0] with { Ink = SKColors.White },
        ["suit_heart"] = Suit.TwoColors[1] with { Ink = SKColors.White },
        ["suit_diamond"] = Suit.TwoColors[2] with { Ink = SKColors.White },
        ["suit_spade"] = Suit.TwoColors[3] with { Ink = SKColors.White },
    };

    public SKSize? SizeOf(string name) =>
        Suits.ContainsKey(name) ? new SKSize(24, 24) : name == "card_back" || Parse(name) != null ? new SKSize(80, 112) : null;

    public void Draw(SKCanvas canvas, string name, SKSize size)
    {
        using var pen = new Pen();
        if (Suits.TryGetValue(name, out var alone))
        {
            canvas.Scale(size.Width / 100, size.Height / 100);
            canvas.DrawPath(alone.Shape, pen.Fill(alone.Ink));
            return;
        }

        canvas.Scale(size.Width / 100, size.Height / 140);
        if (Parse(name) is not var (suit, rank))
        {
            DrawBack(canvas, pen);
            return;
        }

        DrawPaper(canvas, pen, new SKColor(0xFFFFFEFA), new SKColor(0xFFEFE9DC));
        // This compares the width asked for, not the grid, so the same name gives a simpler
        // picture at 50 wide than at 80.
        if (size.Width < SmallBelow)
        {
            DrawRank(canvas, pen, suit, rank, 7, 62, 66);
            suit.Draw(canvas, 44, 78, 50, pen.Fill(suit.Ink));
        }
        else
        {
            DrawRank(canvas, pen, suit, rank, 8, 47, 50);
            suit.Draw(canvas, 10, 54, 24, pen.Fill(suit.Ink));
            DrawFigure(canvas, pen, suit, rank);
        }
    }

    private static (Suit Suit, string Rank)? Parse(string name)
    {
        var suits = Suit.TwoColors;
        if (name.StartsWith(FourColor, StringComparison.Ordinal))
        {
            suits = Suit.FourColors;
            name = name[FourColor.Length..];
        }

        // The suit letter is sought in the list chosen above, so a suit that this list lacks makes
        // the name invalid. The length lets "c10" through and keeps out longer names such as
        // "card_back".
        if (name.Length is < 2 or > 3 || suits.FirstOrDefault(suit => suit.Letter == name[0]) is not { } found)
        {
            return null;
        }

        var rank = name[1..];
        // "c1" and "c11" are refused. The rank is returned in capitals, and DrawFigure compares it
        // in that form.
        return rank is "a" or "j" or "q" or "k" or "10" || (rank.Length == 1 && rank[0] is >= '2' and <= '9') ? (found, rank.ToUpperInvariant()) : null;
    }

    private static void DrawPaper(SKCanvas canvas, Pen pen, SKColor top, SKColor bottom)
    {
        // The inset is half of the border's 1.5, so the stroke ends exactly at the edge of the
        // grid and is not cut off.
        var paper = SKRect.Create(0.75f, 0.75f, 98.5f, 138.5f);
        canvas.DrawRoundRect(paper, 10, 10, pen.Fill(0, top, 140, bottom));
        canvas.DrawRoundRect(paper, 10, 10, pen.Stroke(new SKColor(0xFFB9B09D), 1.5f));
    }

    private static void DrawRank(SKCanvas canvas, Pen pen, Suit suit, string rank, float x, float y, float size)
    {
        canvas.Save();
        canvas.Translate(x, y);
        // The two digits of 10 are squeezed to 0.8 of their width, with the height unchanged.
        canvas.Scale(rank.Length > 1 ? 0.8f : 1, 1);
        Letters.Draw(canvas, rank, 0, 0, size, pen.Fill(suit.Ink));
        canvas.Restore();
    }

    // The large suit at the bottom right: the king, queen and jack are the suit with something on its head, the ace carries the mark.
    private void DrawFigure(SKCanvas canvas, Pen pen, Suit suit, string rank)
    {
        // Without a head in the store, a king, queen or jack falls back to the plain suit at the
        // size of a number card.
        var head = rank is "K" or "Q" or "J" ? store.Find("card_head_" + rank.ToLowerInvariant()) : null;
        var size = rank == "A" ? 72 : head != null ? 60 : 62;
        // The right and bottom edges stay at 95 and 134 whatever the size: an ace of 72 starts at
        // (23, 62), a king of 60 at (35, 74).
        var (x, y) = (95 - size, 134 - size);
        suit.Draw(canvas, x, y, size, pen.Fill(SKShader.CreateLinearGradient(
            new(7, 5), new(93, 95), [suit.Ink, suit.Shade], [0.15f, 1], SKShaderTileMode.Clamp)));
        if (rank == "A")
        {
            // How far down the shape the mark's centre sits, as a share of its height. For the ace
            // of hearts the mark of 22 starts at x 23 + 36 - 11 = 48 and y 62 + 31 - 11 = 82.
            var middle = suit.Letter switch { 'h' => 0.43f, 'd' => 0.5f, 's' => 0.56f, _ => 0.55f };
            var light = new SKColor(0xFFFFF9EC);
            BrandMark.Draw(canvas, pen, x + (size / 2f) - 11, y + (size * middle) - 11, 22, light, light);
        }

        if (head != null)
        {
            var sink = suit.Letter switch { 'h' => 2, 'd' => 5, 's' => 6, _ => 3 };
            canvas.Save();
            canvas.Translate(x + (size / 2f), y + sink + 4);
            canvas.RotateDegrees(9);
            canvas.Scale(0.4f);
            // Puts the point (56, 66) of the head's picture on the spot chosen above, which for
            // the king of hearts is (65, 80); turn and scale work around that point.
            canvas.Translate(-50 - 6, -58 - 8);
            // Undoes whatever the head's drawing does to the canvas, as the jewel below is given
            // in the units of the head's picture.
            canvas.Save();
            head.Draw(canvas, head.Size);
            canvas.Restore();
            if (rank == "Q")
            {
                canvas.DrawPath(Jewel, pen.Fill(suit.Ink));
            }

            canvas.Restore();
        }
    }

    private static void DrawBack(SKCanvas canvas, Pen pen)
    {
        DrawPaper(canvas, pen, new SKColor(0xFFF6F0E2), new SKColor(0xFFF6F0E2));
        var field = new SKRect(8, 8, 92, 132);
        canvas.Save();
        using (var round = new SKRoundRect(field, 6))
        {
            canvas.ClipRoundRect(round, antialias: true);
        }

        SKColor light = new(0xFF2C4A78), dark = new(0xFF182C4E);
        canvas.DrawRect(field, pen.Fill(SKShader.CreateLinearGradient(new(8, 8), new(92, 132), [light, dark], SKShaderTileMode.Clamp)));
        var lattice = pen.Stroke(new SKColor(0x388FB4E8), 1.6f);
        // Lines start as far left as -140 because those leaning right only reach the card at its
        // foot from there.
        for (var x = -140; x < 140; x += 14)
        {
            canvas.DrawLine(x, 0, x + 140, 140, lattice);
            canvas.DrawLine(x + 140, 0, x, 140, lattice);
        }

        // Ends the clip to the field before the medallion is drawn.
        canvas.Restore();
        canvas.DrawCircle(50, 70, 27, pen.Fill(dark));
        canvas.DrawCircle(50, 70, 27, pen.Stroke(new SKColor(0xFFE9B872), 2.4f));
        BrandMark.Draw(canvas, pen, 31, 51, 38, new SKColor(0xFFFFB266), new SKColor(0xFFF6F0E2));
    }
}
