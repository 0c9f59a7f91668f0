/*
 * Offers each PictureStyle of the sheet to PictureStore as a picture. The store calls SizeOf to
 * learn whether a name exists and how large it is by nature, and Draw later with the size wanted.
 * Both make the word anew, so it follows the text table's current language.
 */
using Skivo.Platform.Drawing.Text;
using SkiaSharp;

namespace Skivo.Platform.Drawing;

/// <summary>The pictures that stand in the style sheet.</summary>
internal sealed class StyledPictures(Resources resources) : IPictureFamily
{
    /// <summary>
    /// Holds for the whole family, even for styles without a word, so a change of language drops
    /// them all from the store.
    /// </summary>
    public bool HasTexts => true;

    public SKSize? SizeOf(string name)
    {
        if (!resources.Styles.Has<PictureStyle>(name))
        {
            return null;
        }

        var style = resources.Styles.Get<PictureStyle>(name);
        if (style.Width > 0 || style.Text.Length == 0)
        {
            return new SKSize(style.Width, style.Height);
        }

        using var word = Word(style);
        // Rounded up to whole units: a word of 41.3 with a padding of 8 gives 57.3, so 58.
        return new SKSize(MathF.Ceiling(word.Width + (style.Padding * 2)), style.Height);
    }

    public void Draw(SKCanvas canvas, string name, SKSize size)
    {
        var style = resources.Styles.Get<PictureStyle>(name);
        var bounds = SKRect.Create(size);
        if (style.Box is { } box)
        {
            // What a box throws around itself has its place inside the picture.
            bounds.Inflate(-box.ShadowReach, -box.ShadowReach);
            var matrix = canvas.TotalMatrix;
            // The length of the matrix's first column is the scale even when the canvas is turned.
            // Undoing it lets the box be drawn in pixels: at scale 2, 50 units become 100.
            var scale = MathF.Sqrt((matrix.ScaleX * matrix.ScaleX) + (matrix.SkewY * matrix.SkewY));
            canvas.Save();
            canvas.Scale(1 / scale);
            using var artist = new BoxArtist(box, scale, new SKRect(bounds.Left * scale, bounds.Top * scale, bounds.Right * scale, bounds.Bottom * scale));
            artist.DrawShadows(canvas);
            artist.DrawSurface(canvas);
            canvas.Restore();
        }

        if (style.Text.Length > 0)
        {
            using var word = Word(style);
            using var paint = new SKPaint { IsAntialias = true, Color = style.Color };
            // A long word shrinks to the width left inside the shadows, 80 into 60 at 0.75; a
            // short one is never enlarged.
            var fit = Math.Min(1, bounds.Width / word.Width);
            canvas.Translate(bounds.MidX, bounds.MidY);
            canvas.Scale(fit);
            word.Draw(canvas, 0, 0, paint);
        }
    }

    private TextLine Word(PictureStyle style) => new(resources.Fonts, resources.Texts.Get(style.Text), style.Type);
}
