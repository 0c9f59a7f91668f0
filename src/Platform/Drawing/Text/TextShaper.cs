using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;
using HarfBuzzSharp;
using SkiaSharp;

namespace Skivo.Platform.Drawing.Text;

/// <summary>One letter as it is drawn. The end of a line has no font.</summary>
/// <param name="Font">The font that has the letter.</param>
/// <param name="Glyph">Its number there.</param>
/// <param name="Start">Where it begins in the text.</param>
/// <param name="Advance">How far the next letter stands from it.</param>
/// <param name="X">How far it is moved to the right.</param>
/// <param name="Y">How far it is moved down.</param>
/// <param name="Mark">The markup around it.</param>
internal readonly record struct Letter(SKFont? Font, ushort Glyph, int Start, float Advance, float X, float Y, TextMark Mark);

/// <summary>Turns text into letters of fonts, with the distances that the fonts' makers gave each pair.</summary>
internal sealed class TextShaper(FontStore fonts)
{
    private static readonly Feature[] Tabular = [new(Tag.Parse("tnum"), 1)];

    private readonly Dictionary<SKTypeface, (Font Font, float UnitsPerEm)> _shapes = [];
    private readonly HarfBuzzSharp.Buffer _buffer = new();
    private readonly SKTextBlobBuilder _builder = new();
    private readonly List<ushort> _glyphs = [];
    private readonly List<SKPoint> _places = [];

    /// <summary>Appends the letters of a text.</summary>
    public void Shape(MarkedText text, TextStyle style, List<Letter> letters)
    {
        var language = Letters.LanguageOf(text.Plain, fonts.Texts.Language);
        var bold = text.HasBold ? style with { Weight = Math.Max(700, style.Weight) } : style;
        foreach (var mark in text.Marks)
        {
            Shape(text.Plain, mark, mark.IsBold ? bold : style, language, letters);
        }
    }

    /// <summary>How far each char of a line stands from its start, and where the line ends: the places of a caret.</summary>
    public float[] Measure(string line, TextStyle style)
    {
        List<Letter> letters = [];
        Shape(TextMarkup.Plain(line), style, letters);
        var places = new float[line.Length + 1];
        var (x, done) = (0f, 0);
        for (var i = 0; i < letters.Count; i++)
        {
            // Chars that are drawn as one letter share its width.
            var end = i + 1 < letters.Count ? letters[i + 1].Start : line.Length;
            for (; done <= end; done++)
            {
                places[done] = x + (done <= letters[i].Start ? 0 : letters[i].Advance * (done - letters[i].Start) / (end - letters[i].Start));
            }

            x += letters[i].Advance;
        }

        return places;
    }

    /// <summary>Keeps letters as they are drawn, from the first one's place on the base line; nothing when there is nothing to see.</summary>
    public SKTextBlob? Keep(ReadOnlySpan<Letter> letters)
    {
        var x = 0f;
        for (var i = 0; i < letters.Length; i++)
        {
            var letter = letters[i];
            _glyphs.Add(letter.Glyph);
            _places.Add(new SKPoint(x + letter.X, letter.Y));
            x += letter.Advance;
            if (i + 1 == letters.Length || letters[i + 1].Font != letter.Font)
            {
                _builder.AddPositionedRun(CollectionsMarshal.AsSpan(_glyphs), letter.Font!, CollectionsMarshal.AsSpan(_places));
                _glyphs.Clear();
                _places.Clear();
            }
        }

        return _builder.Build();
    }

    private void Shape(string text, TextMark mark, TextStyle style, string language, List<Letter> letters)
    {
        var own = fonts.Get(style);
        var (start, font) = (mark.Start, (SKFont?)null);
        for (int i = mark.Start, length; i < mark.End; i += length)
        {
            Rune.DecodeFromUtf16(text.AsSpan(i, mark.End - i), out var rune, out length);
            var next = IsDrawn(rune) ? fonts.Get(style, own, rune.Value, language) : null;
            if (next != font || next == null)
            {
                Run(text.AsSpan(start, i - start), start, font, style, mark, letters);
                (start, font) = (i, next);
            }

            if (rune.Value == '\n')
            {
                letters.Add(new Letter(null, 0, i, 0, 0, 0, mark));
            }
        }

        Run(text.AsSpan(start, mark.End - start), start, font, style, mark, letters);
    }

    // Texts from the wire may end in character 0, and names may hold marks that turn the direction of what follows.
    private static bool IsDrawn(Rune rune) =>
        rune.Value < 0x7F ? rune.Value >= ' ' : Rune.GetUnicodeCategory(rune) is not (UnicodeCategory.Control or UnicodeCategory.Format) && rune.Value is not (>= 0xFE00 and <= 0xFE0F);

    private void Run(ReadOnlySpan<char> text, int start, SKFont? font, TextStyle style, TextMark mark, List<Letter> letters)
    {
        if (font == null || text.IsEmpty)
        {
            return;
        }

        var (shape, unitsPerEm) = ShapeOf(font.Typeface);
        _buffer.ClearContents();
        _buffer.AddUtf16(text);
        _buffer.GuessSegmentProperties();
        shape.Shape(_buffer, style.Tabular ? Tabular : []);
        var infos = _buffer.GetGlyphInfoSpan();
        var places = _buffer.GetGlyphPositionSpan();
        var scale = style.Size / unitsPerEm;
        for (var i = 0; i < infos.Length; i++)
        {
            var place = places[i];
            letters.Add(new Letter(
                font, (ushort)infos[i].Codepoint, start + (int)infos[i].Cluster,
                (place.XAdvance * scale) + style.Spacing, place.XOffset * scale, -place.YOffset * scale, mark));
        }
    }

    private (Font Font, float UnitsPerEm) ShapeOf(SKTypeface face)
    {
        if (!_shapes.TryGetValue(face, out var shape))
        {
            var font = new Font(new Face((_, tag) => Table(face, tag)) { UnitsPerEm = face.UnitsPerEm });
            font.SetScale(face.UnitsPerEm, face.UnitsPerEm);
            font.SetFunctionsOpenType();
            _shapes[face] = shape = (font, face.UnitsPerEm);
        }

        return shape;
    }

    private static Blob? Table(SKTypeface face, Tag tag)
    {
        var size = face.GetTableSize(tag);
        if (size == 0)
        {
            return null;
        }

        var data = Marshal.AllocCoTaskMem(size);
        return face.TryGetTableData(tag, 0, size, data)
            ? new Blob(data, size, MemoryMode.ReadOnly, () => Marshal.FreeCoTaskMem(data))
            : null;
    }
}
