using SkiaSharp;

namespace Skivo.Platform.Drawing.Text;

/// <summary>One line of text for a picture that is drawn by code. For the main thread only.</summary>
public sealed class TextLine : IDisposable
{
    private readonly SKTextBlob? _letters;
    private readonly float _rise;

    /// <summary>Lays out a text in a style.</summary>
    public TextLine(FontStore fonts, string text, TextStyle style)
    {
        List<Letter> letters = [];
        fonts.Shaper.Shape(TextMarkup.Plain(text), style, letters);
        _letters = fonts.Shaper.Keep(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(letters));
        _rise = fonts.Get(style).Metrics.CapHeight / 2;
        Width = letters.Sum(letter => letter.Advance);
    }

    /// <summary>The width in units.</summary>
    public float Width { get; }

    /// <summary>Draws the text around a middle, at the height of its capitals.</summary>
    public void Draw(SKCanvas canvas, float x, float y, SKPaint paint)
    {
        if (_letters != null)
        {
            canvas.DrawText(_letters, x - (Width / 2), y + _rise, paint);
        }
    }

    public void Dispose() => _letters?.Dispose();
}
