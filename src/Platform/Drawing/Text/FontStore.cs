/*
 * Finds fonts for a style and, letter by letter, substitutes where the style's own font will not
 * do. Family turns a style's names into a typeface and Sized turns that into a font. The Get with
 * a letter tries the own font, then the faces gathered for the language, kind and weight, then the
 * system. Results stay in the dictionaries and are shared, so a caller must neither change nor
 * dispose a font it gets.
 */
using SkiaSharp;

namespace Skivo.Platform.Drawing.Text;

/// <summary>
/// The fonts of the system, each looked up once: by family, and for letters that a family lacks by language,
/// since Chinese, Japanese and Korean write the same character in different shapes.
/// </summary>
public sealed class FontStore
{
    /// <summary>
    /// The key is the family asked for, not the one found, so a missing family is searched for once
    /// and then keeps its substitute.
    /// </summary>
    private readonly Dictionary<(string Family, int Weight, bool Italic), SKTypeface> _families = [];
    private readonly Dictionary<(SKTypeface Face, float Size), SKFont> _fonts = [];
    /// <summary>
    /// The order in a list counts: the first face that has the letter wins.
    /// </summary>
    private readonly Dictionary<(string Language, LetterKind Kind, int Weight), List<SKTypeface>> _others = [];
    private readonly HashSet<(string Language, int Letter)> _missing = [];

    internal FontStore(TextTable texts)
    {
        Texts = texts;
        Shaper = new TextShaper(this);
    }

    internal TextTable Texts { get; }

    internal TextShaper Shaper { get; }

    /// <summary>The one paint that all texts are drawn with.</summary>
    internal SKPaint Paint { get; } = new() { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };

    /// <summary>The font of a style.</summary>
    internal SKFont Get(TextStyle style) => Sized(Family(style.Font, style.Weight, style.Italic), style.Size);

    /// <summary>The font of the style, or another one that has this letter.</summary>
    internal SKFont Get(TextStyle style, SKFont own, int letter, string language)
    {
        var kind = Letters.KindOf(letter);
        // A suit needs more than its own glyph: the font must have all four, or the suits would
        // come from different fonts.
        if (own.ContainsGlyph(letter) && (kind != LetterKind.Suit || HasSuits(own.Typeface)))
        {
            return own;
        }

        var key = (language, kind, style.Weight);
        if (!_others.TryGetValue(key, out var faces))
        {
            _others[key] = faces = [];
            // The Noto face of the language goes to the front, ahead of anything the system
            // suggests, so that shared characters get the shapes of that language. Letters of kind
            // Other start with an empty list.
            if (kind != LetterKind.Other && Match(NotoOf(language), style.Weight, false) is { } noto)
            {
                faces.Add(noto);
            }
        }

        foreach (var face in faces)
        {
            var font = Sized(face, style.Size);
            if (font.ContainsGlyph(letter))
            {
                return font;
            }
        }

        // Remembers failed searches, since the same letter would otherwise ask the system again at
        // each use. Weight is not part of this key: a miss at one weight counts for all.
        if (!_missing.Contains((language, letter)))
        {
            var found = SKFontManager.Default.MatchCharacter(style.Font, style.Weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright, [language], letter);
            if (found != null)
            {
                // Later letters of the same language, kind and weight try this face before the
                // system is asked again.
                faces.Add(found);
                return Sized(found, style.Size);
            }

            _missing.Add((language, letter));
        }

        // With no substitute, the style's own font is used even if it lacks the letter.
        return own;
    }

    /// <summary>
    /// Everything not named here gets the simplified Chinese shapes, including "zh-CN", which
    /// Letters.LanguageOf gives for English screens without kana or hangul.
    /// </summary>
    private static string NotoOf(string language) => language switch
    {
        "ko" => "Noto Sans CJK KR",
        "ja" => "Noto Sans CJK JP",
        "zh-TW" => "Noto Sans CJK TC",
        _ => "Noto Sans CJK SC",
    };

    private static SKTypeface? Match(string family, int weight, bool italic) =>
        SKFontManager.Default.MatchFamily(family, new SKFontStyle(weight, (int)SKFontStyleWidth.Normal, italic ? SKFontStyleSlant.Italic : SKFontStyleSlant.Upright));

    // A font with a heart alone would give the four suits two different shapes.
    private bool HasSuits(SKTypeface face) => Sized(face, 16).ContainsGlyphs("♠♥♦♣");

    private SKTypeface Family(string family, int weight, bool italic)
    {
        if (!_families.TryGetValue((family, weight, italic), out var face))
        {
            // Falls back from the family asked for to Inter, then Noto Sans, then the system's
            // default face, keeping weight and slant at each step.
            _families[(family, weight, italic)] = face = Match(family, weight, italic) ?? Match("Inter", weight, italic) ?? Match("Noto Sans", weight, italic)
                ?? SKTypeface.FromFamilyName(null, weight, (int)SKFontStyleWidth.Normal, italic ? SKFontStyleSlant.Italic : SKFontStyleSlant.Upright);
        }

        return face;
    }

    private SKFont Sized(SKTypeface face, float size)
    {
        if (!_fonts.TryGetValue((face, size), out var font))
        {
            // One font per face and exact size, so each new size adds an entry that stays.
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
}
