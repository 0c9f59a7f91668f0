using System.Numerics;
using SkiaSharp;

namespace Skivo.Platform.Drawing.Text;

/// <summary>A text laid out once and kept as it is drawn.</summary>
internal sealed class TextBlock : IDisposable
{
    // Smaller letters can't be read, whatever the label's size.
    private const float SmallestLetters = 11;
    private const float SmallestPart = 0.6f;
    private const float ShrinkStep = 0.05f;

    private readonly SKPaint _paint;
    private readonly List<Piece> _pieces = [];
    private readonly SKMaskFilter[] _blurs;
    private readonly float[] _widths;
    private readonly float _baseline;

    public TextBlock(FontStore fonts, TextStyle style, MarkedText text, TextFrame frame = default)
    {
        _paint = fonts.Paint;
        Text = text;
        Style = style;
        var lines = new TextLines(fonts, style, text, frame);
        for (var part = 1 - ShrinkStep; lines.IsCut && frame.Fit == TextFit.Shrink && part >= SmallestPart && style.Size * part >= SmallestLetters; part -= ShrinkStep)
        {
            Style = style with { Size = style.Size * part, Line = style.LineHeight * part, Spacing = style.Spacing * part };
            lines = new TextLines(fonts, Style, text, frame);
        }

        _blurs = Array.ConvertAll(style.Shadows, shadow => SKMaskFilter.CreateBlur(SKBlurStyle.Normal, shadow.Blur / 2));
        IsCut = lines.IsCut;
        BreaksWords = lines.BreaksWords;
        _widths = lines.Widths;
        Size = new Vector2(MathF.Ceiling(_widths.Max() - 0.01f), Style.LineHeight * _widths.Length);
        var metrics = fonts.Get(Style).Metrics;
        _baseline = ((Style.LineHeight - (metrics.Descent - metrics.Ascent)) / 2) - metrics.Ascent;
        for (var line = 0; line < _widths.Length; line++)
        {
            AddPieces(fonts.Shaper, line, lines[line]);
        }
    }

    /// <summary>The text without its marks.</summary>
    public MarkedText Text { get; }

    /// <summary>The style, with the size that the letters got.</summary>
    public TextStyle Style { get; }

    /// <summary>Width and height of all lines.</summary>
    public Vector2 Size { get; }

    /// <summary>Whether something of the text had no room.</summary>
    public bool IsCut { get; }

    /// <summary>Whether a word was longer than a line.</summary>
    public bool BreaksWords { get; }

    /// <summary>Draws the lines into a rectangle. Align is (0, 0) for its left top and (1, 1) for its right bottom.</summary>
    public void Draw(Painter painter, SKRect bounds, Vector2 align, SKColor color, SKColor outline)
    {
        for (var i = _blurs.Length - 1; i >= 0; i--)
        {
            var shadow = Style.Shadows[i];
            _paint.MaskFilter = _blurs[i];
            DrawUnder(painter, bounds, align, shadow.Color.WithAlpha((byte)(shadow.Color.Alpha * color.Alpha / 255)), shadow.Down);
            _paint.MaskFilter = null;
        }

        if (outline.Alpha > 0)
        {
            _paint.Style = SKPaintStyle.Stroke;
            _paint.StrokeWidth = Style.OutlineWidth * 2;
            DrawUnder(painter, bounds, align, outline);
            _paint.Style = SKPaintStyle.Fill;
        }

        foreach (var piece in _pieces)
        {
            var place = PlaceOf(piece, bounds, align);
            _paint.Color = painter.Fade(piece.Mark.Color is { } own ? own.WithAlpha((byte)(own.Alpha * color.Alpha / 255)) : color);
            painter.Canvas.DrawText(piece.Blob, place.X, place.Y, _paint);
            if (piece.Mark.Link != null)
            {
                var height = Math.Max(1, Style.Size / 14);
                painter.Canvas.DrawRect(place.X, place.Y + (height * 2), piece.Width, height, _paint);
            }
        }
    }

    /// <summary>The address of the link at a point of the rectangle that the text is drawn into.</summary>
    public string? LinkAt(Vector2 point, SKRect bounds, Vector2 align)
    {
        foreach (var piece in _pieces)
        {
            if (piece.Mark.Link != null)
            {
                var place = PlaceOf(piece, bounds, align);
                var top = place.Y - _baseline;
                if (point.X >= place.X && point.X <= place.X + piece.Width && point.Y >= top && point.Y <= top + Style.LineHeight)
                {
                    return piece.Mark.Link;
                }
            }
        }

        return null;
    }

    public void Dispose()
    {
        foreach (var piece in _pieces)
        {
            piece.Blob.Dispose();
        }

        Array.ForEach(_blurs, blur => blur.Dispose());
    }

    // All letters in one colour.
    private void DrawUnder(Painter painter, SKRect bounds, Vector2 align, SKColor color, float down = 0)
    {
        _paint.Color = painter.Fade(color);
        foreach (var piece in _pieces)
        {
            var place = PlaceOf(piece, bounds, align);
            painter.Canvas.DrawText(piece.Blob, place.X, place.Y + down, _paint);
        }
    }

    private Vector2 PlaceOf(in Piece piece, SKRect bounds, Vector2 align) => new(
        bounds.Left + ((bounds.Width - _widths[piece.Line]) * align.X) + piece.X,
        bounds.Top + ((bounds.Height - Size.Y) * align.Y) + (piece.Line * Style.LineHeight) + _baseline);

    // One piece for each mark of a line: all letters of a piece have the same colour.
    private void AddPieces(TextShaper shaper, int line, ReadOnlySpan<Letter> letters)
    {
        var x = 0f;
        for (int from = 0, to; from < letters.Length; from = to)
        {
            var (mark, start) = (letters[from].Mark, x);
            for (to = from; to < letters.Length && letters[to].Mark == mark; to++)
            {
                x += letters[to].Advance;
            }

            if (shaper.Keep(letters[from..to]) is { } blob)
            {
                _pieces.Add(new Piece(blob, line, start, x - start, mark));
            }
        }
    }

    private readonly record struct Piece(SKTextBlob Blob, int Line, float X, float Width, TextMark Mark);
}
