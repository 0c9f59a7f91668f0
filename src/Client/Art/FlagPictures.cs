/*
 * Turns a flag's number into a picture by running a list of short text marks, painted one over the
 * other, so their order matters. Draw looks the list up in Flags.Drawings, splits each mark into
 * colours and numbers and hands them to DrawMark, which paints simple shapes itself and leaves
 * stripes, stars, emblems and the union flag to helpers. One Pen serves the whole flag and is set
 * anew for each shape. A gradient and an outline finish the flag.
 */
using System.Globalization;
using SkiaSharp;
using Skivo.Client.Core;
using Skivo.Platform.Drawing;

namespace Skivo.Client.Art;

/// <summary>
/// Flags, "nation_0" to "nation_257", drawn from short marks on a field of 30 x 20. A mark is a shape, a colon, a colour and numbers:
/// h and v stripes with their shares, d two halves along the diagonal, n a Nordic cross with one colour in another,
/// + a cross and X a diagonal one with their width, / and \ a band, t a triangle at the mast, q a canton, r a rectangle, p a polygon,
/// o a disc, j its lower half, c a crescent, l a lozenge, e a shield, x a bird, a a sun, P a short cross, f a flower, k a chequered square,
/// * a star with its number of points, z teeth along an edge, m a maple leaf, u a union flag in the corner and U over all.
/// </summary>
internal sealed class FlagPictures : IPictureFamily
{
    private const string Start = "nation_";
    private const int Last = 257;

    /// <summary>
    /// Used for a number in range that has no entry in Flags.Drawings. The smaller disc has the
    /// field's colour and so turns the larger one into a ring.
    /// </summary>
    private static readonly string[] Neutral = ["h:S", "o:s15,10,6", "o:S15,10,5", "r:s9.5,9.5,11,1", "r:s14.5,4.5,1,11"];

    /// <summary>
    /// Case matters: S is the dark grey and s the light one. A letter without an entry makes the
    /// lookup throw. A digit cannot be a key, as it ends the colours or gives a stripe its share.
    /// </summary>
    private static readonly Dictionary<char, SKColor> Colors = new()
    {
        ['R'] = new(0xFFD8313B), ['M'] = new(0xFF8B1A3A), ['O'] = new(0xFFF28A2B), ['Y'] = new(0xFFFACB2F), ['G'] = new(0xFF16894A), ['D'] = new(0xFF0A5C40),
        ['T'] = new(0xFF10A5AE), ['L'] = new(0xFF5FB2E8), ['B'] = new(0xFF2456B0), ['N'] = new(0xFF14275F), ['K'] = new(0xFF1B1F26), ['W'] = new(0xFFF8F7F3),
        ['Z'] = new(0xFF9A6A3A), ['S'] = new(0xFF5A7488), ['s'] = new(0xFFAEBCC7),
    };

    /// <summary>
    /// NumberStyles.None admits digits alone, so "nation_-1" gets null, as does "nation_258". Draw
    /// parses the number again without a check and relies on this one.
    /// </summary>
    public SKSize? SizeOf(string name) =>
        name.StartsWith(Start, StringComparison.Ordinal) && int.TryParse(name.AsSpan(Start.Length), NumberStyles.None, CultureInfo.InvariantCulture, out var number) && number <= Last
            ? new SKSize(24, 16)
            : null;

    public void Draw(SKCanvas canvas, string name, SKSize size)
    {
        using var pen = new Pen();
        // The stated size of 24 x 16 and the field of 30 x 20 share the ratio 3:2, so discs stay
        // round.
        canvas.Scale(size.Width / 30, size.Height / 20);
        using (var edge = new SKRoundRect(SKRect.Create(30, 20), 3))
        {
            canvas.ClipRoundRect(edge, antialias: true);
        }

        foreach (var mark in Flags.Drawings.GetValueOrDefault(int.Parse(name.AsSpan(Start.Length)), Neutral))
        {
            // For "o:s15,10,6" the letters after the colon give one colour, and the text from
            // index 3 gives 15, 10 and 6. Stripes mix letters with digits, so DrawStripes reads
            // their mark itself.
            var colors = mark[2..].TakeWhile(char.IsLetter).Select(letter => Colors[letter]).ToArray();
            var numbers = mark[0] is 'h' or 'v' ? [] : mark[(2 + colors.Length)..].Split(',', StringSplitOptions.RemoveEmptyEntries)
                .Select(number => float.Parse(number, CultureInfo.InvariantCulture)).ToArray();
            DrawMark(canvas, pen, mark, colors, numbers);
        }

        // Light from the left, and an edge that shows on any ground.
        canvas.DrawRect(0, 0, 30, 20, pen.Fill(SKShader.CreateLinearGradient(
            default, new(30, 0), [SKColors.White.WithAlpha(26), SKColors.Transparent, SKColors.Black.WithAlpha(40)], SKShaderTileMode.Clamp)));
        // The clip still holds here, so just the inner half of the outline, 0.7 wide, is seen.
        canvas.DrawRoundRect(0, 0, 30, 20, 3, 3, pen.Stroke(SKColors.Black.WithAlpha(70), 1.4f));
    }

    private static void DrawMark(SKCanvas canvas, Pen pen, string mark, SKColor[] colors, float[] n)
    {
        // The union flags bring their own colours and need none in the mark, so the list may be
        // empty.
        var ink = colors.Length > 0 ? colors[0] : SKColors.White;
        switch (mark[0])
        {
            case 'h' or 'v':
                DrawStripes(canvas, pen, mark);
                break;
            case 'd':
                // The second colour fills the field, then the first covers its upper left half.
                canvas.DrawRect(0, 0, 30, 20, pen.Fill(colors[1]));
                Polygon(canvas, pen.Fill(ink), 0, 0, 30, 0, 0, 20);
                break;
            case 'n':
                // Zip ends with the shorter list: two colours give a cross of 6 with one of 3 on
                // it, a single colour a cross of 4. The upright is centred on 10.5, nearer the
                // mast.
                foreach (var (color, width) in colors.Zip(colors.Length > 1 ? [6f, 3f] : new[] { 4f }))
                {
                    canvas.DrawRect(10.5f - (width / 2), 0, width, 20, pen.Fill(color));
                    canvas.DrawRect(0, 10 - (width / 2), 30, width, pen.Fill(color));
                }

                break;
            case '+':
                canvas.DrawRect(15 - (n[0] / 2), 0, n[0], 20, pen.Fill(ink));
                canvas.DrawRect(0, 10 - (n[0] / 2), 30, n[0], pen.Fill(ink));
                break;
            case 'P':
                // The third number is the full length of both bars, and they are a third as thick:
                // 6 gives bars of 6 x 2.
                var arm = n[2] / 3;
                canvas.DrawRect(n[0] - (arm / 2), n[1] - (n[2] / 2), arm, n[2], pen.Fill(ink));
                canvas.DrawRect(n[0] - (n[2] / 2), n[1] - (arm / 2), n[2], arm, pen.Fill(ink));
                break;
            case 'X':
                canvas.DrawLine(0, 0, 30, 20, pen.Stroke(ink, n[0]));
                canvas.DrawLine(0, 20, 30, 0, pen.Stroke(ink, n[0]));
                break;
            case '/':
                // The line runs through the corners 0, 20 and 30, 0 and on beyond them, so that
                // its square ends fall outside the field.
                canvas.DrawLine(-3, 22, 33, -2, pen.Stroke(ink, n[0]));
                break;
            case '\\':
                canvas.DrawLine(-3, -2, 33, 22, pen.Stroke(ink, n[0]));
                break;
            case 't':
                Polygon(canvas, pen.Fill(ink), 0, 0, n[0], 10, 0, 20);
                break;
            case 'q':
                canvas.DrawRect(0, 0, n[0], n[1], pen.Fill(ink));
                break;
            case 'r':
                canvas.DrawRect(n[0], n[1], n[2], n[3], pen.Fill(ink));
                break;
            case 'p':
                Polygon(canvas, pen.Fill(ink), n);
                break;
            case 'o':
                canvas.DrawCircle(n[0], n[1], n[2], pen.Fill(ink));
                break;
            case 'j':
                // Angles run clockwise from the right, as y points down, so 0 to 180 is the lower
                // half.
                canvas.DrawArc(SKRect.Create(n[0] - n[2], n[1] - n[2], n[2] * 2, n[2] * 2), 0, 180, true, pen.Fill(ink));
                break;
            case 'l':
                Polygon(canvas, pen.Fill(ink), n[0], n[1] - n[3], n[0] + n[2], n[1], n[0], n[1] + n[3], n[0] - n[2], n[1]);
                break;
            case 'k':
                for (var i = 0; i < 25; i++)
                {
                    // A row has five squares, an odd number, so the parity of i alone makes the
                    // chequers: square 5 is white below square 0 in ink.
                    canvas.DrawRect(n[0] - (n[2] / 2) + (i % 5 * n[2] / 5), n[1] - (n[2] / 2) + (i / 5 * n[2] / 5), n[2] / 5, n[2] / 5, pen.Fill(i % 2 == 0 ? ink : Colors['W']));
                }

                break;
            case 'f':
                for (var i = 0; i < 5; i++)
                {
                    // Five petals, 72 degrees apart, the first straight up. They reach 0.56 + 0.36
                    // = 0.92 of the radius.
                    var (sin, cos) = MathF.SinCos(i * MathF.Tau / 5);
                    canvas.DrawOval(n[0] + (sin * n[2] * 0.56f), n[1] - (cos * n[2] * 0.56f), n[2] * 0.36f, n[2] * 0.36f, pen.Fill(ink));
                }

                break;
            case 'z':
                for (var i = 0; i < n[1]; i++)
                {
                    // The teeth share the height of 20: with five, each is 4 high, and the third
                    // runs from 8 to 12 with its tip at 10, 3.4 to the right of the edge.
                    Polygon(canvas, pen.Fill(ink), n[0], i * 20 / n[1], n[0] + 3.4f, (i + 0.5f) * 20 / n[1], n[0], (i + 1) * 20 / n[1]);
                }

                break;
            case '*':
                Star(canvas, pen.Fill(ink), n[0], n[1], n[2], n.Length > 3 ? (int)n[3] : 5);
                break;
            case 'a':
                Star(canvas, pen.Fill(ink), n[0], n[1], n[2], 12);
                break;
            case 'u':
                canvas.Save();
                // Without the clip the ends of the thick diagonals would stick out of the corner's
                // quarter of the field.
                canvas.ClipRect(SKRect.Create(15, 10));
                canvas.Scale(0.5f);
                DrawUnion(canvas, pen);
                canvas.Restore();
                break;
            case 'U':
                DrawUnion(canvas, pen);
                break;
            default:
                // Emblem takes the remaining letters and throws for one it has no shape for, so a
                // mistyped mark ends up there.
                Emblem(canvas, pen.Fill(ink), mark[0], n);
                break;
        }
    }

    private static void DrawStripes(SKCanvas canvas, Pen pen, string mark)
    {
        // A letter starts a stripe with a share of 1, and a digit replaces the share of the stripe
        // before it. A share is thus a single digit, and a mark must not start with one. "v:B2WR"
        // gives the shares 2, 1 and 1.
        List<(SKColor Color, int Share)> stripes = [];
        foreach (var letter in mark.AsSpan(2))
        {
            if (char.IsDigit(letter))
            {
                stripes[^1] = (stripes[^1].Color, letter - '0');
            }
            else
            {
                stripes.Add((Colors[letter], 1));
            }
        }

        var (at, length) = (0f, mark[0] == 'h' ? 20f : 30f);
        foreach (var (color, share) in stripes)
        {
            // Each reaches to the end, so that no seam shows between two.
            canvas.DrawRect(mark[0] == 'h' ? new SKRect(0, at, 30, 20) : new SKRect(at, 0, 30, 20), pen.Fill(color));
            // With shares 2, 1 and 1 over a length of 30, the stripes start at 0, 15 and 22.5.
            at += length * share / stripes.Total(stripe => stripe.Share);
        }
    }

    private static void DrawUnion(SKCanvas canvas, Pen pen)
    {
        canvas.DrawRect(0, 0, 30, 20, pen.Fill(Colors['N']));
        // White goes first and wider, so that it borders the red that follows.
        foreach (var (color, diagonal, upright) in new[] { (Colors['W'], 4f, 6.6f), (Colors['R'], 1.4f, 4f) })
        {
            canvas.DrawLine(0, 0, 30, 20, pen.Stroke(color, diagonal));
            canvas.DrawLine(0, 20, 30, 0, pen.Stroke(color, diagonal));
            // The white upright cross is laid again over the red diagonals, with the same 6.6 as
            // in the first pass, so that they stop short of the red cross. That cross is 4 wide
            // and keeps 1.3 of white on each side.
            if (color == Colors['R'])
            {
                canvas.DrawRect(11.7f, 0, 6.6f, 20, pen.Fill(Colors['W']));
                canvas.DrawRect(0, 6.7f, 30, 6.6f, pen.Fill(Colors['W']));
            }

            canvas.DrawRect(15 - (upright / 2), 0, upright, 20, pen.Fill(color));
            canvas.DrawRect(0, 10 - (upright / 2), 30, upright, pen.Fill(color));
        }
    }

    // Shapes in a box of 2 x 2 around their middle.
    private static void Emblem(SKCanvas canvas, SKPaint paint, char shape, float[] n)
    {
        using var path = SKPath.ParseSvgPathData(shape switch
        {
            'e' => "M-.8-1H.8V.1C.8 .6 .4 .9 0 1C-.4 .9-.8 .6-.8 .1Z",
            'x' => "M0-1L.2-.6L.4-.8L1-.5L.7 .1L.4 .3L.5 .7L.2 .6L0 1L-.2 .6L-.5 .7L-.4 .3L-.7 .1L-1-.5L-.4-.8L-.2-.6Z",
            'm' => "M0-1L.2-.6L.45-.7L.36-.15L.62-.4L.7-.22L1-.28L.88 0L1 .1L.5 .48L.56 .66L.07 .58V1H-.07V.58L-.56 .66L-.5 .48L-1 .1L-.88 0L-1-.28L-.7-.22L-.62-.4L-.36-.15L-.45-.7L-.2-.6Z",
            'c' => "M.62-.78A1 1 0 1 0 .62 .78A.8 .8 0 1 1 .62-.78Z",
            _ => throw new FormatException($"a flag has no shape \"{shape}\""),
        });
        canvas.Save();
        // The shape is scaled first, then turned, then moved, as the last call acts on it first.
        // The numbers are the middle, half the size and, if given, a turn in degrees.
        canvas.Translate(n[0], n[1]);
        canvas.RotateDegrees(n.Length > 3 ? n[3] : 0);
        canvas.Scale(n[2]);
        canvas.DrawPath(path, paint);
        canvas.Restore();
    }

    private static void Star(SKCanvas canvas, SKPaint paint, float x, float y, float radius, int points)
    {
        // How deep the notches go, as a part of the radius; more points need shallower ones to
        // stay sturdy. A five-pointed star of radius 5 has its inner corners at 2.
        var inner = points switch { 3 => 0.25f, < 6 => 0.4f, 6 => 0.58f, _ => 0.62f };
        // Each point has an outer and an inner corner of two numbers each, so five points need 20.
        var corners = new float[points * 4];
        for (var i = 0; i < points * 2; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / points);
            var reach = i % 2 == 0 ? radius : radius * inner;
            (corners[i * 2], corners[(i * 2) + 1]) = (x + (sin * reach), y - (cos * reach));
        }

        Polygon(canvas, paint, corners);
    }

    /// <summary>
    /// Corners come as x and y in turn, so there must be an even count and at least one pair; an
    /// odd count fails on the last read.
    /// </summary>
    private static void Polygon(SKCanvas canvas, SKPaint paint, params ReadOnlySpan<float> corners)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(corners[0], corners[1]);
        for (var i = 2; i < corners.Length; i += 2)
        {
            builder.LineTo(corners[i], corners[i + 1]);
        }

        builder.Close();
        using var path = builder.Detach();
        canvas.DrawPath(path, paint);
    }
}
