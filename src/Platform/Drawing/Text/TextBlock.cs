using System.Numerics;
using System.Text;
using SkiaSharp;

namespace Skivo.Platform.Drawing.Text;

/// <summary>A text laid out once and kept as it is drawn.</summary>
internal sealed class TextBlock : IDisposable
{
    private readonly List<(SKTextBlob? Blob, float Width)> _lines = [];
    private readonly TextStyle _style;
    private readonly float _baseline;

    public TextBlock(FontStore fonts, TextStyle style, string text)
    {
        _style = style;
        var metrics = fonts.Get(style).Metrics;
        _baseline = ((style.LineHeight - (metrics.Descent - metrics.Ascent)) / 2) - metrics.Ascent;
        foreach (var line in text.Split('\n'))
        {
            _lines.Add(Lay(fonts, style, line));
        }

        Size = new Vector2(MathF.Ceiling(_lines.Max(line => line.Width)), style.LineHeight * _lines.Count);
    }

    /// <summary>Width and height of all lines.</summary>
    public Vector2 Size { get; }

    public void Draw(SKCanvas canvas, SKRect bounds, float align, SKPaint paint)
    {
        var y = bounds.Top + ((bounds.Height - Size.Y) / 2) + _baseline;
        foreach (var (blob, width) in _lines)
        {
            if (blob != null)
            {
                canvas.DrawText(blob, bounds.Left + ((bounds.Width - width) * align), y, paint);
            }

            y += _style.LineHeight;
        }
    }

    public void Dispose()
    {
        foreach (var (blob, _) in _lines)
        {
            blob?.Dispose();
        }
    }

    private static (SKTextBlob? Blob, float Width) Lay(FontStore fonts, TextStyle style, string line)
    {
        using var builder = new SKTextBlobBuilder();
        var (glyphs, places) = (new List<ushort>(), new List<float>());
        SKFont? font = null;
        var x = 0f;
        void End()
        {
            if (glyphs.Count > 0)
            {
                builder.AddHorizontalRun(glyphs.ToArray(), font!, places.ToArray(), 0);
                glyphs.Clear();
                places.Clear();
            }
        }

        foreach (var rune in line.EnumerateRunes())
        {
            if (Rune.IsControl(rune))
            {
                continue;
            }

            var next = fonts.Get(style, rune.Value);
            if (next != font)
            {
                End();
                font = next;
            }

            var glyph = font.GetGlyph(rune.Value);
            glyphs.Add(glyph);
            places.Add(x);
            var width = 0f;
            font.GetGlyphWidths([glyph], new Span<float>(ref width), []);
            x += width + style.Spacing;
        }

        End();
        return (builder.Build(), x);
    }
}
