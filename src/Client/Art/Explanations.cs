/*
 * Paints a small table in a space of 302 x 168, scaled to the size asked for: felt and weave, then
 * five cards in a row and two tilted ones below, each found in the picture store by name. The
 * picture's name chooses the mood of the felt and whether a clock is laid on top at the end.
 */
using Skivo.Platform.Drawing;
using SkiaSharp;

namespace Skivo.Client.Art;

/// <summary>What a practice table is like: "explanation_img02" shows Hold'em, "explanation_img01" the quick form with its clock.</summary>
internal sealed class Explanations(PictureStore store) : IPictureFamily
{
    private static readonly (string Name, float X, float Y, float Width, float Turn)[] Cards =
    [
        ("hj", 38, 20, 42, 0), ("s10", 84, 20, 42, 0), ("h4", 130, 20, 42, 0), ("ck", 176, 20, 42, 0), ("card_back", 222, 20, 42, 0),
        ("ha", 104, 84, 48, -6), ("hq", 148, 84, 48, 6),
    ];

    public SKSize? SizeOf(string name) => name is "explanation_img01" or "explanation_img02" ? new SKSize(302, 168) : null;

    public void Draw(SKCanvas canvas, string name, SKSize size)
    {
        using var pen = new Pen();
        canvas.Scale(size.Width / 302, size.Height / 168);
        var felt = Felt.Moods[name == "explanation_img01" ? "tournament" : "normal"];
        using var ground = new SKRoundRect(SKRect.Create(302, 168), 14);
        canvas.ClipRoundRect(ground, antialias: true);
        canvas.DrawPaint(pen.Fill(SKShader.CreateRadialGradient(new(151, 60), 190, [felt.Lamp, felt.Middle, felt.Edge], [0, 0.5f, 1], SKShaderTileMode.Clamp)));
        Weave.Draw(canvas, pen, SKRect.Create(302, 168));
        foreach (var (card, x, y, width, turn) in Cards)
        {
            canvas.Save();
            // Cards are 1.4 times as high as wide, so the middle lies 0.7 widths down. The turn
            // comes before the move and so uses table coordinates: "ha" turns about 104 + 24 = 128
            // and 84 + 33.6 = 117.6.
            canvas.RotateDegrees(turn, x + (width / 2), y + (width * 0.7f));
            canvas.Translate(x, y);
            canvas.DrawRoundRect(0, 3, width, width * 1.4f, width / 10, width / 10, pen.Blur(pen.Fill(SKColors.Black.WithAlpha(100)), 3));
            store.Find(card)?.Draw(canvas, new SKSize(width, width * 1.4f));
            canvas.Restore();
        }

        if (name == "explanation_img01")
        {
            canvas.DrawCircle(250, 124, 22, pen.Fill(BrandMark.Ember));
            // The clock's path is centred on 12, 12, so at 1.25 its middle meets the disc's: 235 +
            // 15 = 250 and 109 + 15 = 124.
            canvas.Translate(235, 109);
            canvas.Scale(1.25f);
            using var clock = SKPath.ParseSvgPathData("M12 3.5A8.5 8.5 0 1 1 12 20.5A8.5 8.5 0 1 1 12 3.5M12 7.5V12.3L15.2 14.2");
            canvas.DrawPath(clock, pen.Stroke(new SKColor(0xFF2C1103), 2.2f));
        }
    }
}
