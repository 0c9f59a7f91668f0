/*
 * Shapes a text into one list of letters, splits it into lines that are index ranges of that list,
 * and ends the last line with three dots when the frame can't hold everything. It all happens in
 * the constructor: Break makes the lines, surplus empty ones at the end are dropped, and End runs
 * only if lines or width are still too much. End cuts and extends the shared list, so it has to
 * come last.
 */
using System.Runtime.InteropServices;

namespace Skivo.Platform.Drawing.Text;

/// <summary>The letters of a text, broken into lines that fit a frame.</summary>
internal sealed class TextLines
{
    // Widths are sums of fractions: a text measured at its own width must fit into it.
    private const float Tolerance = 0.05f;

    private readonly string _text;
    private readonly List<Letter> _letters = [];
    /// <summary>
    /// Start and End count letters, not characters of the text; End is the one after the last.
    /// </summary>
    private readonly List<(int Start, int End, float Width)> _lines = [];

    public TextLines(FontStore fonts, TextStyle style, MarkedText text, TextFrame frame)
    {
        _text = text.Plain;
        fonts.Shaper.Shape(text, style, _letters);
        // One unit of grace: a height of 37 with lines of 19 gives 38 / 19 = 2 lines, not 1.
        var room = frame.Height > 0 ? Math.Max(1, (int)((frame.Height + 1) / style.LineHeight)) : int.MaxValue;
        var width = frame.Width > 0 ? frame.Width + Tolerance : float.MaxValue;
        // A single line isn't wrapped, so that End can cut it inside a word instead of losing all
        // after the last break.
        Break(room == 1 ? float.MaxValue : width);
        while (_lines.Count > room && _lines[^1].Start == _lines[^1].End)
        {
            _lines.RemoveAt(_lines.Count - 1);
        }

        if (_lines.Count > room || _lines[^1].Width > width)
        {
            IsCut = true;
            _lines.RemoveRange(Math.Min(room, _lines.Count), Math.Max(0, _lines.Count - room));
            End(fonts, style, width);
        }
    }

    /// <summary>Whether the frame was too small.</summary>
    public bool IsCut { get; }

    /// <summary>Whether a word was longer than a line.</summary>
    public bool BreaksWords { get; private set; }

    /// <summary>The widths of all lines.</summary>
    public float[] Widths => [.. _lines.Select(line => line.Width)];

    /// <summary>Where in the text each line begins.</summary>
    public int[] Starts => [0, .. _lines.Skip(1).Select(line => line.Start < _letters.Count ? _letters[line.Start].Start : _text.Length)];

    /// <summary>The letters of a line.</summary>
    public ReadOnlySpan<Letter> this[int line] => CollectionsMarshal.AsSpan(_letters)[_lines[line].Start.._lines[line].End];

    private void Break(float width)
    {
        var (start, x, breakAt) = (0, 0f, 0);
        for (var i = 0; i < _letters.Count; i++)
        {
            var letter = _letters[i];
            if (letter.Font == null)
            {
                // The line end itself belongs to no line, so one at the end of the text leaves an
                // empty last line.
                AddLine(start, i);
                (start, x, breakAt) = (i + 1, 0, 0);
                continue;
            }

            if (i > start && LineBreaks.CanBreak(_text, letter.Start))
            {
                breakAt = i;
            }

            // Blanks may hang over the edge, as TrimEnd takes them off. With letters 10 wide and a
            // width of 50, "aaa bbb" overflows at the second b: the line ends before the blank,
            // and the next starts at the first b with x = 10.
            if (x + letter.Advance > width && i > start && !IsBlank(letter))
            {
                var end = breakAt > start ? breakAt : i;
                BreaksWords |= breakAt <= start;
                AddLine(start, TrimEnd(start, end));
                (start, x) = (end, WidthOf(end, i));
            }

            x += letter.Advance;
        }

        // Runs even for an empty text, so there is always a last line to look at.
        AddLine(start, _letters.Count);
    }

    // Takes letters off the last line until three dots have room.
    private void End(FontStore fonts, TextStyle style, float width)
    {
        var (start, end, length) = _lines[^1];
        List<Letter> dots = [];
        fonts.Shaper.Shape(TextMarkup.Plain("…"), style, dots);
        var room = width - dots.Sum(letter => letter.Advance);
        while (end > start && length > room)
        {
            length -= _letters[--end].Advance;
        }

        end = TrimEnd(start, end);
        _letters.RemoveRange(end, _letters.Count - end);
        // When no letter is left, the dots keep their own mark, without colour or link.
        var mark = end > start ? _letters[end - 1].Mark : dots[0].Mark;
        _letters.AddRange(dots.Select(letter => letter with { Mark = mark }));
        _lines.RemoveAt(_lines.Count - 1);
        AddLine(start, _letters.Count);
    }

    private int TrimEnd(int start, int end)
    {
        while (end > start && IsBlank(_letters[end - 1]))
        {
            end--;
        }

        return end;
    }

    private void AddLine(int start, int end) => _lines.Add((start, end, WidthOf(start, end)));

    private float WidthOf(int start, int end)
    {
        var width = 0f;
        for (var i = start; i < end; i++)
        {
            width += _letters[i].Advance;
        }

        return width;
    }

    /// <summary>
    /// Only for letters of the text itself: the Start of the added dots counts in another string.
    /// </summary>
    private bool IsBlank(in Letter letter) => LineBreaks.IsBlank(_text[letter.Start]);
}
