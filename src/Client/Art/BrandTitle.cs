/*
 * Paints the brand's mark and name on an area of 480 by 168, in layers: first the glow, then a
 * blurred shadow, then the title itself. LightOf reads the strength of the glow from the name for
 * both SizeOf and Draw, and strength 0 leaves the glow out. DrawTitle runs twice, so shadow and
 * title keep the same shape.
 */
using System.Globalization;
using Skivo.Platform.Drawing;
using SkiaSharp;

namespace Skivo.Client.Art;

/// <summary>Mark and name as the title of the first screens: "title_0", and brighter and brighter lit from behind up to "title_7".</summary>
internal sealed class BrandTitle : IPictureFamily
{
    private const string Start = "title_";
    private const int Brightest = 7;

    private static readonly SKSize Own = new(480, 168);

    public SKSize? SizeOf(string name) => LightOf(name) is >= 0 and <= Brightest ? Own : null;

    public void Draw(SKCanvas canvas, string name, SKSize size)
    {
        using var pen = new Pen();
        canvas.Scale(size.Width / Own.Width, size.Height / Own.Height);
        if (LightOf(name) is > 0 and var light)
        {
            var ember = BrandMark.Ember;
            // A circle of radius 1 is stretched to 240 by 84 and moved to the middle, which makes
            // an ellipse that just touches the edges; its alpha grows to 49 at light 7.
            canvas.DrawRect(SKRect.Create(Own), pen.Fill(SKShader.CreateRadialGradient(
                default, 1, [ember.WithAlpha((byte)(light * 7)), ember.WithAlpha(0)], null, SKShaderTileMode.Clamp, SKMatrix.CreateScale(240, 84).PostConcat(SKMatrix.CreateTranslation(240, 84)))));
        }

        // The shadow is the whole title once more, soft and lower.
        using (var blur = SKImageFilter.CreateDropShadowOnly(0, 6, 7, 7, SKColors.Black.WithAlpha(128)))
        using (var layer = new SKPaint { ImageFilter = blur })
        {
            canvas.SaveLayer(SKRect.Create(Own), layer);
            DrawTitle(canvas, pen);
            canvas.Restore();
        }

        DrawTitle(canvas, pen);
    }

    private static void DrawTitle(SKCanvas canvas, Pen pen)
    {
        BrandMark.Draw(canvas, pen, 37, 22, 124, BrandMark.Ember, BrandMark.Cream);
        Letters.Draw(canvas, "Skivo", 161, 126, 116, pen.Fill(BrandMark.Cream), -4);
    }

    /// <summary>
    /// Gives -1 for a foreign name or a sign or space before the number, but does not check the
    /// upper limit: "title_8" gives 8, which SizeOf refuses.
    /// </summary>
    private static int LightOf(string name) =>
        name.StartsWith(Start, StringComparison.Ordinal) && int.TryParse(name.AsSpan(Start.Length), NumberStyles.None, CultureInfo.InvariantCulture, out var light) ? light : -1;
}
