using SkiaSharp;

namespace Skivo.Platform.Drawing.Text;

/// <summary>
/// The fonts of the system, each looked up once: by family, and for letters that a family lacks by the language shown,
/// since Chinese, Japanese and Korean write the same character in different shapes.
/// </summary>
public sealed class FontStore(TextTable texts)
{
    private readonly Dictionary<(string Family, int Weight, bool Italic), SKTypeface> _families = [];
    private readonly Dictionary<(SKTypeface Face, float Size), SKFont> _fonts = [];
    private readonly Dictionary<(string Language, int Weight, int Letter), SKTypeface?> _others = [];

    /// <summary>The font of a style.</summary>
    internal SKFont Get(TextStyle style) => Get(Family(style.Font, style.Weight, style.Italic), style.Size);

    /// <summary>The font of the style, or the one that has this letter.</summary>
    internal SKFont Get(TextStyle style, int letter)
    {
        var font = Get(style);
        return font.ContainsGlyph(letter) || Other(style, letter) is not { } other ? font : Get(other, style.Size);
    }

    private SKFont Get(SKTypeface face, float size)
    {
        if (!_fonts.TryGetValue((face, size), out var font))
        {
            _fonts[(face, size)] = font = new SKFont(face, size)
            {
                Edging = SKFontEdging.Antialias,
                Subpixel = true,
                Hinting = SKFontHinting.Slight,
                BaselineSnap = true,
            };
        }

        return font;
    }

    private SKTypeface Family(string family, int weight, bool italic)
    {
        if (!_families.TryGetValue((family, weight, italic), out var face))
        {
            var slant = italic ? SKFontStyleSlant.Italic : SKFontStyleSlant.Upright;
            _families[(family, weight, italic)] = face = SKTypeface.FromFamilyName(family, weight, (int)SKFontStyleWidth.Normal, slant);
        }

        return face;
    }

    private SKTypeface? Other(TextStyle style, int letter)
    {
        var key = (texts.Language, style.Weight, letter);
        if (!_others.TryGetValue(key, out var face))
        {
            face = SKFontManager.Default.MatchCharacter(style.Font, style.Weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright, [texts.Language], letter);
            _others[key] = face;
        }

        return face;
    }
}
