/*
 * Paints a card table from back to front: room, rail, felt, print. The name is split into a colour
 * mood and a table shape, and the steps share both, in units of a 1280 x 720 screen that Draw
 * scales and centres. The rail is filled as a whole table and the felt laid over its middle, so
 * the order of the steps matters. Edges and lines come from TableShape.Inside, which gives the
 * outline at a distance from the outer edge.
 */
using Skivo.Platform.Drawing;
using SkiaSharp;

namespace Skivo.Client.Art;

/// <summary>
/// The table in its room, for a whole screen: "table_normal", "_middle", "_vip", "_tournament", "_final" or "_club",
/// and with "_ofc" or "_blackjack" behind it in the shape of that game. The room fills any size, the table stays in its middle.
/// </summary>
internal sealed class TableGround : IPictureFamily
{
    private const float Rail = 26, PrintedLine = 56;

    private static readonly SKColor Glint = new(0xFFFFF1CF);

    public SKSize? SizeOf(string name) => Parse(name) == null ? null : new SKSize(1280, 720);

    /// <summary>
    /// The name must be one that SizeOf gives a size for; with another one Parse returns null and
    /// Value throws.
    /// </summary>
    public void Draw(SKCanvas canvas, string name, SKSize size)
    {
        var (felt, table) = Parse(name)!.Value;
        using var pen = new Pen();
        // The smaller scale keeps the whole table visible, and the rest becomes room. At 1920 x
        // 1200 the scale is 1.5 and top is 60, so the room reaches from y = -40 to 760 in table
        // units.
        var scale = Math.Min(size.Width / 1280, size.Height / 720);
        var (left, top) = ((size.Width - (1280 * scale)) / 2, (size.Height - (720 * scale)) / 2);
        canvas.Translate(left, top);
        canvas.Scale(scale);
        DrawRoom(canvas, pen, felt, table, new SKRect(-left / scale, -top / scale, (size.Width - left) / scale, (size.Height - top) / scale));
        DrawRail(canvas, pen, felt, table);
        DrawFelt(canvas, pen, felt, table);
        DrawPrint(canvas, pen, felt, table);
    }

    /// <summary>
    /// Splits at the first underscore after the start: "table_vip_ofc" gives "vip" and "_ofc",
    /// while "table_vip" gives "vip" and the empty key of the plain table. An unknown half makes
    /// the result null.
    /// </summary>
    private static (Felt Felt, TableShape Table)? Parse(string name)
    {
        const string Start = "table_";
        if (!name.StartsWith(Start, StringComparison.Ordinal))
        {
            return null;
        }

        var end = name.IndexOf('_', Start.Length);
        return Felt.Moods.TryGetValue(end < 0 ? name[Start.Length..] : name[Start.Length..end], out var felt)
            && TableShape.All.TryGetValue(end < 0 ? "" : name[end..], out var table)
            ? (felt, table)
            : null;
    }

    private static void DrawRoom(SKCanvas canvas, Pen pen, Felt felt, TableShape table, SKRect room)
    {
        // Clamp carries the dark colour on beyond the circle, so a room of any size is filled.
        canvas.DrawRect(room, pen.Fill(SKShader.CreateRadialGradient(
            new(table.X, table.Y), table.HalfWidth * 1.42f, [felt.Room, felt.Room, felt.RoomDark], [0, 0.55f, 1], SKShaderTileMode.Clamp)));

        var faint = SKColors.White.WithAlpha(7);
        foreach (var (x, y) in stackalloc[] { (-150, 300), (930, -210) })
        {
            canvas.Save();
            // The clip has to be set before the canvas is moved and turned, as the room is
            // measured in the table's units.
            canvas.ClipRect(room);
            canvas.Translate(x, y);
            canvas.RotateDegrees(18, 260, 260);
            BrandMark.Draw(canvas, pen, 0, 0, 520, faint, faint);
            canvas.Restore();
        }
    }

    private static void DrawRail(SKCanvas canvas, Pen pen, Felt felt, TableShape table)
    {
        using var rail = table.Inside(0);
        // A negative distance makes the shadow 4 units larger than the table on its sides.
        using (var shadow = table.Inside(-4))
        {
            canvas.Save();
            canvas.Translate(0, 26);
            canvas.DrawPath(shadow, pen.Blur(pen.Fill(SKColors.Black.WithAlpha(166)), 26));
            canvas.Restore();
        }

        var box = rail.Bounds;
        canvas.DrawPath(rail, pen.Fill(SKShader.CreateLinearGradient(
            new(0, box.Top), new(0, box.Bottom), [felt.Rail, felt.RailDark, felt.Rail], SKShaderTileMode.Clamp)));
        DrawLine(canvas, table, 1, pen.Stroke(SKColors.White.WithAlpha(33), 1.5f));
        DrawLine(canvas, table, 9, pen.Stroke(SKColors.White.WithAlpha(13), 8));
    }

    private static void DrawFelt(SKCanvas canvas, Pen pen, Felt felt, TableShape table)
    {
        using var inside = table.Inside(Rail);
        // The gradient is a circle of radius 1 at the origin; the matrix first stretches it to an
        // ellipse, then moves it a little above the table's middle. In the other order the shift
        // would be stretched as well.
        var lamp = SKMatrix.CreateScale(table.HalfWidth * 1.02f, table.HalfHeight * 1.28f)
            .PostConcat(SKMatrix.CreateTranslation(table.X, table.Y - (table.HalfHeight * 0.22f)));
        canvas.DrawPath(inside, pen.Fill(SKShader.CreateRadialGradient(
            default, 1, [felt.Lamp, felt.Middle, felt.Edge], [0, 0.5f, 1], SKShaderTileMode.Clamp, lamp)));

        // The weave fills a rectangle and the shadow's stroke straddles the edge, so both are
        // clipped to the felt. The shift of 5 comes after the weave, which would otherwise leave a
        // strip at the top bare; it makes the shadow deeper at the top than at the bottom.
        canvas.Save();
        canvas.ClipPath(inside, antialias: true);
        Weave.Draw(canvas, pen, inside.Bounds);
        canvas.Translate(0, 5);
        DrawLine(canvas, table, Rail - 4, pen.Blur(pen.Stroke(SKColors.Black.WithAlpha(140), 20), 10));
        canvas.Restore();

        var box = inside.Bounds;
        // Drawn after the clip is lifted: 3 wide around 24.5, the trim covers about 23 to 26,
        // which is on the rail, just outside the felt.
        DrawLine(canvas, table, Rail - 1.5f, pen.Stroke(SKShader.CreateLinearGradient(
            new(box.Left, box.Top), new(box.Right, box.Bottom), [Glint, felt.Trim, felt.Trim.WithAlpha(140), Glint], [0, 0.3f, 0.7f, 1], SKShaderTileMode.Clamp), 3));
    }

    private static void DrawPrint(SKCanvas canvas, Pen pen, Felt felt, TableShape table)
    {
        if (table.HasLine)
        {
            DrawLine(canvas, table, Rail + PrintedLine, pen.Stroke(felt.Line.WithAlpha(66), 1.5f));
        }

        if (table.Print.Length > 0)
        {
            using var print = SKPath.ParseSvgPathData(table.Print);
            var (clear, ink) = (felt.Line.WithAlpha(0), felt.Line.WithAlpha(128));
            // The line fades out over the outer quarters of its own width: from x = 400 to 880 it
            // has its full ink between 520 and 760.
            canvas.DrawPath(print, pen.Stroke(SKShader.CreateLinearGradient(
                new(print.Bounds.Left, 0), new(print.Bounds.Right, 0), [clear, ink, ink, clear], [0, 0.25f, 0.75f, 1], SKShaderTileMode.Clamp), 1.5f));
        }

        if (table.LogoY is { } logo)
        {
            var ink = felt.Line.WithAlpha(51);
            BrandMark.Draw(canvas, pen, table.X - 57, logo - 14, 28, ink, ink);
            Letters.Draw(canvas, "Skivo", table.X - 22, logo + 8, 24, pen.Fill(ink), -0.3f);
        }
    }

    /// <summary>
    /// The distance is that of the stroke's middle, so half of its width falls on either side.
    /// </summary>
    private static void DrawLine(SKCanvas canvas, TableShape table, float inside, SKPaint paint)
    {
        using var path = table.Inside(inside);
        canvas.DrawPath(path, paint);
    }
}
