/*
 * Paints the backgrounds in a design space of 1280 x 720 that is fitted into the target and
 * centred, while walls, glows and felt use the larger rectangle "room" to fill what is left over.
 * Draw lays the ground for each name; the login names add, from back to front, a lamp's glow,
 * sparks, a fan of cards, the table's edge and stacks of chips. Cards and stacks come from the
 * picture store, and colours from a Tint chosen by name.
 */
using Skivo.Client.Core;
using Skivo.Platform.Drawing;
using SkiaSharp;

namespace Skivo.Client.Art;

/// <summary>
/// The grounds outside the tables, for a whole screen: "room_lobby", and "room_login" with the edge of a table, cards and chips,
/// which comes in three tints.
/// </summary>
internal sealed class Rooms(PictureStore store) : IPictureFamily
{
    /// <summary>
    /// X is the left side of a stack and Y its foot, not its top.
    /// </summary>
    private static readonly (string Name, float X, float Y)[] Stacks =
        [("stack_666666", 196, 642), ("stack_5555", 284, 658), ("stack_11111", 986, 637), ("stack_444", 900, 654)];

    /// <summary>
    /// The last value of each tint is a key of Felt.Moods, and one that is missing there makes Draw
    /// throw.
    /// </summary>
    private static readonly Dictionary<string, Tint> Tints = new()
    {
        ["room_login"] = new([new(0xFF16222E), new(0xFF0E1620), new(0xFF0A0F16)], new(0xFFFFB05C), new(0xFFFF8C3C), "normal"),
        ["room_login_chinese"] = new([new(0xFF33171D), new(0xFF1F0F15), new(0xFF120A0E)], new(0xFFFFC45C), new(0xFFFF6A3C), "vip"),
        ["room_login_japanese"] = new([new(0xFF1D1E3C), new(0xFF131429), new(0xFF0B0C18)], new(0xFFFFB3C9), new(0xFFF57FAA), "tournament"),
    };

    /// <summary>The name of the login's ground for a language.</summary>
    public static string Login(E_LANGUAGE language) => language switch
    {
        E_LANGUAGE.eLanguage_Chn_SC or E_LANGUAGE.eLanguage_Chn_TC => "room_login_chinese",
        E_LANGUAGE.eLanguage_JP => "room_login_japanese",
        _ => "room_login",
    };

    /// <summary>
    /// The lobby has no tint of its own, so it is asked for by name.
    /// </summary>
    public SKSize? SizeOf(string name) => name == "room_lobby" || Tints.ContainsKey(name) ? new SKSize(1280, 720) : null;

    public void Draw(SKCanvas canvas, string name, SKSize size)
    {
        using var pen = new Pen();
        var scale = Math.Min(size.Width / 1280, size.Height / 720);
        var (left, top) = ((size.Width - (1280 * scale)) / 2, (size.Height - (720 * scale)) / 2);
        canvas.Translate(left, top);
        canvas.Scale(scale);
        // The whole target in design units. For 1600 x 720 the scale is 1 and left is 160, so the
        // room runs from -160 to 1440 and the design stays in the middle.
        var room = new SKRect(-left / scale, -top / scale, (size.Width - left) / scale, (size.Height - top) / scale);
        var isLogin = Tints.TryGetValue(name, out var tint);
        // The lobby borrows the walls of the plain login, but isLogin stays false and keeps the
        // rest away.
        tint ??= Tints["room_login"];
        DrawGround(canvas, pen, room, tint);
        if (isLogin)
        {
            Glow(canvas, pen, room, new(640, 200), 450, 320, [tint.Lamp.WithAlpha(107), tint.Glow.WithAlpha(31), tint.Glow.WithAlpha(0)], [0, 0.6f, 1]);
            DrawSparks(canvas, pen, new SKRect(240, 40, 1040, 480), tint);
            DrawFan(canvas, pen);
            DrawTableEdge(canvas, pen, room, Felt.Moods[tint.Felt]);
            foreach (var (stack, x, y) in Stacks)
            {
                DrawStack(canvas, stack, x, y);
            }
        }
    }

    private static void DrawGround(SKCanvas canvas, Pen pen, SKRect room, Tint tint)
    {
        canvas.DrawRect(room, pen.Fill(SKShader.CreateLinearGradient(
            new(0, room.Top), new(0, room.Bottom), tint.Walls, [0, 0.55f, 1], SKShaderTileMode.Clamp)));
        canvas.Save();
        canvas.ClipRect(room);
        canvas.Translate(820, -260);
        canvas.RotateDegrees(18, 380, 380);
        BrandMark.Draw(canvas, pen, 0, 0, 760, SKColors.White.WithAlpha(8), SKColors.White.WithAlpha(8));
        canvas.Restore();
        // The middle lies 30 below the lower edge, so just the upper part of the glow rises into
        // the room.
        Glow(canvas, pen, room, new(640, room.Bottom + 30), 760, 330, [new(0x8CF0691F), new(0x33B5441A), new(0x00B5441A)], [0, 0.45f, 1]);
    }

    /// <summary>
    /// A gradient of radius 1 is stretched to width and height, then moved to the middle, which
    /// makes an ellipse; both are half extents. The last colour must be fully transparent, or the
    /// edge of the painted box would show.
    /// </summary>
    private static void Glow(SKCanvas canvas, Pen pen, SKRect room, SKPoint middle, float width, float height, SKColor[] colors, float[] stops) =>
        canvas.DrawRect(SKRect.Intersect(room, new SKRect(middle.X - width, middle.Y - height, middle.X + width, middle.Y + height)), pen.Fill(SKShader.CreateRadialGradient(
            default, 1, colors, stops, SKShaderTileMode.Clamp, SKMatrix.CreateScale(width, height).PostConcat(SKMatrix.CreateTranslation(middle.X, middle.Y)))));

    // Sparks over a fire: the higher, the fewer, smaller and fainter.
    private static void DrawSparks(SKCanvas canvas, Pen pen, SKRect air, Tint tint)
    {
        // A fixed seed gives the same sparks at each drawing. Every spark takes four numbers in a
        // set order, so one more or fewer call moves all that follow.
        var random = new Random(11);
        for (var i = 0; i < 60; i++)
        {
            var height = random.NextSingle();
            var x = air.MidX + ((random.NextSingle() - 0.5f) * air.Width * (1 - (height / 4)));
            var color = random.NextSingle() > 0.4f ? tint.Lamp : tint.Glow;
            // From bottom to top the alpha falls from 247 to 30 and the largest radius from 2.8 to
            // 1.72.
            canvas.DrawCircle(x, air.Bottom - (height * air.Height), 1 + (random.NextSingle() * 1.8f * (1 - (height * 0.6f))), pen.Fill(color.WithAlpha((byte)(247 - (217 * height)))));
        }
    }

    // A royal flush, held like a hand of cards.
    private void DrawFan(SKCanvas canvas, Pen pen)
    {
        var (cards, size) = (new[] { "h10", "hj", "hq", "hk", "ha" }, new SKSize(138, 193));
        for (var i = 0; i < cards.Length; i++)
        {
            canvas.Save();
            // The cards stand at -26, -13, 0, 13 and 26 degrees around a point at 66 + 366.7 =
            // 432.7, well below their lower edge at 259, like a wrist. A changed number of cards
            // needs another middle than 2.
            canvas.RotateDegrees((i - 2) * 13, 640, 66 + (size.Height * 1.9f));
            canvas.Translate(571, 66);
            canvas.DrawRoundRect(0, 10, size.Width, size.Height, 14, 14, pen.Blur(pen.Fill(SKColors.Black.WithAlpha(115)), 13));
            store.Find(cards[i])?.Draw(canvas, size);
            canvas.Restore();
        }
    }

    private static void DrawTableEdge(SKCanvas canvas, Pen pen, SKRect room, Felt felt)
    {
        canvas.Save();
        canvas.ClipRect(room);
        canvas.Save();
        canvas.Translate(0, -10);
        // Moved up by 10 and blurred, the shadow shows on the wall above the rail; the rail, drawn
        // next, covers the rest.
        DrawEdge(canvas, 0, pen.Blur(pen.Fill(SKColors.Black.WithAlpha(153)), 14));
        canvas.Restore();
        DrawEdge(canvas, 0, pen.Fill(SKShader.CreateLinearGradient(
            new(0, 510), new(0, 600), [new(0xFF7A5640), new(0xFF4B3327), new(0xFF1F140E)], [0, 0.25f, 1], SKShaderTileMode.Clamp)));
        DrawEdge(canvas, 1, pen.Stroke(SKColors.White.WithAlpha(51), 1.5f));
        DrawEdge(canvas, 40, pen.Fill(SKShader.CreateRadialGradient(
            default, 1, [felt.Lamp, felt.Middle, felt.Edge], [0, 0.5f, 1], SKShaderTileMode.Clamp, SKMatrix.CreateScale(820, 260).PostConcat(SKMatrix.CreateTranslation(640, 600)))));
        // The weave fills a whole rectangle, so it is clipped to the felt to keep it off the rail.
        using (var inside = Edge(40))
        {
            canvas.Save();
            canvas.ClipPath(inside, antialias: true);
            Weave.Draw(canvas, pen, room);
            canvas.Restore();
        }

        // A line of 3 at 39 lies across the seam where the felt starts at 40.
        DrawEdge(canvas, 39, pen.Stroke(new SKColor(0xFFE3B878), 3));
        canvas.Restore();
    }

    /// <summary>
    /// The upper half of an ellipse around 640, 1180, whose top is at 520 + inside: 520 for the
    /// rail, 560 for the felt. Just the height shrinks, so the rail gets thinner towards the sides.
    /// The values passed are whole numbers, which keeps a culture's decimal comma out of the path.
    /// </summary>
    private static SKPath Edge(float inside) => SKPath.ParseSvgPathData($"M-400 1180A1040 {660 - inside} 0 0 1 1680 1180Z");

    private static void DrawEdge(SKCanvas canvas, float inside, SKPaint paint)
    {
        using var path = Edge(inside);
        canvas.DrawPath(path, paint);
    }

    private void DrawStack(SKCanvas canvas, string name, float x, float bottom)
    {
        const float Size = 2.6f;
        if (store.Find(name) is { } stack)
        {
            canvas.Save();
            // The height is scaled before it is taken off, so stacks of any height stand on their
            // foot.
            canvas.Translate(x, bottom - (stack.Size.Height * Size));
            canvas.Scale(Size);
            stack.Draw(canvas, stack.Size);
            canvas.Restore();
        }
    }

    /// <summary>
    /// Walls must hold three colours, one for each stop of the gradient in DrawGround.
    /// </summary>
    private sealed record Tint(SKColor[] Walls, SKColor Lamp, SKColor Glow, string Felt);
}
