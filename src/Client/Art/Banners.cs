/*
 * Draws a plate with a word on it as an animation of sixteen steps. SizeOf and Draw both rely on
 * Parse, which splits a name into its kind and its picture number; Draw takes the result for
 * granted, so it needs a name for which SizeOf gave a size. The kind picks text key and colours
 * from Kinds, and the number decides just where the light stands.
 */
using Skivo.Platform.Drawing;
using Skivo.Platform.Drawing.Text;
using SkiaSharp;

namespace Skivo.Client.Art;

/// <summary>
/// The banners over an open-face board, sixteen pictures each, in which a light runs over the word:
/// "ani_foul0", "ani_scoop_lose0", "ani_scoop_win0" and "ani_fantasyland0", followed by 1 to 16.
/// </summary>
internal sealed class Banners(Resources resources) : IPictureFamily
{
    private const int Count = 16;

    private static readonly TextStyle Type = new() { Font = "Inter Display", Size = 30, Weight = 800 };

    private static readonly Dictionary<string, (string Key, SKColor Light, SKColor Dark, SKColor Ink)> Kinds = new()
    {
        ["ani_foul0"] = ("UI_FOUL", new(0xFFEF6C74), new(0xFFC93F4E), new(0xFFFFF4F1)),
        ["ani_scoop_lose0"] = ("UI_SCOOP_LOST", new(0xFF5A7488), new(0xFF2C4054), new(0xFFF6F1E7)),
        ["ani_scoop_win0"] = ("UI_SCOOP_WON", new(0xFFFFDD97), new(0xFFDDA548), new(0xFF2E1D04)),
        ["ani_fantasyland0"] = ("STRING_POPUP_STATISTICS_FANTASYLAND", new(0xFFC3B5FF), new(0xFF8A73EE), new(0xFF1C1440)),
    };

    public bool HasTexts => true;

    public SKSize? SizeOf(string name) => Parse(name) == null ? null : new SKSize(260, 64);

    public void Draw(SKCanvas canvas, string name, SKSize size)
    {
        var (kind, number) = Parse(name)!.Value;
        var (key, light, dark, ink) = Kinds[kind];
        using var pen = new Pen();
        canvas.Scale(size.Width / 260, size.Height / 64);
        var plate = SKRect.Create(4, 4, 252, 54);
        canvas.DrawRoundRect(4, 9, 252, 54, 27, 27, pen.Blur(pen.Fill(SKColors.Black.WithAlpha(110)), 3));
        canvas.DrawRoundRect(plate, 27, 27, pen.Fill(plate.Top, light, plate.Bottom, dark));
        canvas.DrawRoundRect(5.5f, 5.5f, 249, 51, 25.5f, 25.5f, pen.Stroke(SKColors.White.WithAlpha(150), 2));
        using (var word = new TextLine(resources.Fonts, resources.Texts.Get(key), Type))
        {
            canvas.Save();
            canvas.Translate(plate.MidX, plate.MidY);
            // A word wider than 220 shrinks to stay clear of the round ends, one of 275 to 0.8; a
            // shorter one keeps its size.
            canvas.Scale(Math.Min(1, 220 / word.Width));
            word.Draw(canvas, 0, 0, pen.Fill(ink));
            canvas.Restore();
        }

        using (var edge = new SKRoundRect(plate, 27))
        {
            canvas.ClipRoundRect(edge, antialias: true);
        }

        // The light comes from beyond the left end and is gone for the last pictures.
        var x = -60 + (number * 32f);
        // The band moves 32 to the right per picture: it starts at -28 in picture 1 and at 260 in
        // picture 10, and from 11 on it has left the plate.
        canvas.DrawRect(plate, pen.Fill(SKShader.CreateLinearGradient(
            new(x, 0), new(x + 56, 20), [SKColors.White.WithAlpha(0), SKColors.White.WithAlpha(150), SKColors.White.WithAlpha(0)], SKShaderTileMode.Clamp)));
    }

    private static (string Kind, int Number)? Parse(string name)
    {
        // The search skips the last character, or the zero of 10 would pass for the end of the
        // kind: "ani_foul010" gives "ani_foul0" and 10.
        var digits = name.LastIndexOf('0', Math.Max(0, name.Length - 2));
        return digits > 0 && Kinds.ContainsKey(name[..(digits + 1)]) && int.TryParse(name.AsSpan(digits + 1), System.Globalization.NumberStyles.None, null, out var number) && number is >= 1 and <= Count
            ? (name[..(digits + 1)], number)
            : null;
    }
}
