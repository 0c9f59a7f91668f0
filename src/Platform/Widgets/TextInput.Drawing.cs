/*
 * Lays out the text of an input field, draws it, and turns places in the text into points and
 * back. Edits and changed settings only mark the layout as stale; Draw, CharAt and CaretArea begin
 * with Lay, which then rebuilds lines, letter places and scroll together. PointOf and LineOf read
 * that result unchecked, so Lay has to run before them. A place is an index into the laid text,
 * which has the composition inserted at the caret. The scroll runs down in a wrapping field and
 * sideways in any other.
 */
using System.Numerics;
using Skivo.Platform.Drawing;
using Skivo.Platform.Drawing.Text;
using SkiaSharp;

namespace Skivo.Platform.Widgets;

/// <summary>What the field shows: the text with what is being composed, scrolled so that the caret is in sight.</summary>
public sealed partial class TextInput
{
    private const float CaretWidth = 2;
    private const float EyeSize = 20;
    private const float EyeGap = 8;
    private const float ErrorGap = 4;

    private readonly List<Line> _lines = [];
    private bool _isCaretShown;
    private TextBlock? _note;
    /// <summary>
    /// How far each place lies from the start of the unbroken text, with one entry more than there
    /// are chars; the last is the full width.
    /// </summary>
    private float[] _places = [0];
    private float _scroll;
    private bool _isLaid;

    internal bool IsCaretShown => _isCaretShown;

    protected internal override SKRect DrawnBounds
    {
        get
        {
            var bounds = Bounds;
            bounds.Inflate(8, 8);
            // A note of one line begins 4 below the field, so it ends within this line height and
            // the margin of 8.
            bounds.Bottom += _error.Length > 0 ? _style.Note.LineHeight : 0;
            return bounds;
        }
    }

    private SKRect TextBounds
    {
        get
        {
            var bounds = Bounds;
            bounds.Inflate(-_style.Padding, _wraps ? -_style.Padding : 0);
            bounds.Left += _icon.Length > 0 ? _style.IconSize + _style.IconGap : 0;
            bounds.Right -= _isPassword ? EyeSize + EyeGap : 0;
            return bounds;
        }
    }

    private SKRect EyeArea => IconAt(Bounds.Right - _style.Padding - EyeSize, EyeSize);

    // What is composed stands in the text at the caret.
    internal int CaretPlace => _editor.Caret + (IsComposing ? _compositionCaret : 0);

    // What a centred text leaves free at its left.
    private float Indent => _style.IsCentered && !_wraps ? MathF.Max(0, (TextBounds.Width - CaretWidth - _places[^1]) / 2) : 0;

    private bool IsDotted => _isPassword && !_isRevealed;

    protected internal override void Draw(Painter painter)
    {
        Lay();
        var (canvas, area, isSelected) = (painter.Canvas, TextBounds, IsSelected);
        // The first state that holds picks the box: a field that can't be edited hides its error,
        // and an error outranks focus. Where the style has no box for that state, the plain one is
        // used.
        painter.Box(Bounds, (!_isEditable ? _style.Off : _error.Length > 0 ? _style.Wrong : isSelected ? _style.Focus : null) ?? _style.Box);
        canvas.Save();
        // Wider by a caret at both sides, so that the caret isn't cut off at the edge of the text.
        canvas.ClipRect(SKRect.Create(area.Left - CaretWidth, area.Top, area.Width + (CaretWidth * 2), area.Height));
        var (height, paint) = (_style.Type.LineHeight, painter.Resources.Fonts.Paint);
        if (isSelected)
        {
            Mark(_editor.Start, _editor.End, _style.Selection, 0, height);
        }

        var color = !_isEditable ? _style.OffText : Text.Length + _composition.Length > 0 ? Color : PlaceholderColor;
        foreach (var (start, _, block) in _lines)
        {
            var corner = PointOf(start);
            block.Draw(painter, SKRect.Create(corner.X, corner.Y, area.Width, height), new Vector2(0, 0.5f), color, SKColors.Empty);
        }

        if (IsComposing)
        {
            Mark(_editor.Caret, _editor.Caret + _composition.Length, color, height - 1, 1);
            // The clause counts from the start of the composition, hence the added caret; its
            // thicker bar goes over the thin one.
            Mark(_editor.Caret + _clause.Start, _editor.Caret + _clause.End, color, height - 1, 2);
        }

        if (isSelected && _isCaretShown)
        {
            paint.Color = painter.Fade(_style.Caret);
            // Between two letters it covers a little of both, behind the last one it keeps away.
            var caret = PointOf(CaretPlace);
            canvas.DrawRect(caret.X + (CaretPlace == _places.Length - 1 ? 1 : -1), caret.Y, CaretWidth, height, paint);
        }

        canvas.Restore();
        if (_icon.Length > 0)
        {
            // The text's room begins behind the icon, so adding the same indent keeps the icon
            // beside a centred text.
            painter.Picture(_icon, IconAt(Bounds.Left + _style.Padding + Indent, _style.IconSize), PlaceholderColor);
        }

        if (_isPassword)
        {
            painter.Picture("icon_eye", EyeArea, _isRevealed ? _style.Caret : PlaceholderColor);
        }

        _note?.Draw(painter, SKRect.Create(Bounds.Left + _style.Padding, Bounds.Bottom + ErrorGap, area.Width, _note.Size.Y), Vector2.Zero, _note.Style.Color, SKColors.Empty);

        // A bar along some letters, so far below the top of each line that they stand in.
        void Mark(int from, int to, SKColor mark, float down, float thickness)
        {
            paint.Color = painter.Fade(mark);
            foreach (var line in _lines)
            {
                var (first, last) = (Math.Max(from, line.Start), Math.Min(to, line.End));
                if (first < last)
                {
                    var corner = PointOf(first);
                    canvas.DrawRect(corner.X, corner.Y + down, _places[last] - _places[first], thickness, paint);
                }
            }
        }
    }

    internal void ShowCaret(bool shown) => Set(ref _isCaretShown, shown);

    // The text or the caret has changed: the caret is shown at once, so that it can be followed.
    private void Edited()
    {
        _isLaid = false;
        Object?.Get<UILabelCaret>()?.Restart();
        Changed();
    }

    private void Lay<T>(ref T field, T value)
    {
        // For settings that alter the layout; an equal value keeps it. ShowCaret uses Set alone,
        // since blinking moves no letter.
        if (Set(ref field, value))
        {
            _isLaid = false;
        }
    }

    private void Lay()
    {
        if (_isLaid)
        {
            return;
        }

        _isLaid = true;
        var fonts = Stage.Resources.Fonts;
        // With "abcd", the caret at 2 and "xy" being composed, "abxycd" is laid out, so places
        // behind the caret shift by 2.
        var (text, style) = (Text.Insert(_editor.Caret, _composition), _style.Type);
        // One dot for each char keeps the places valid, and swapping before measuring makes the
        // widths those of the dots.
        if (IsDotted)
        {
            (text, style) = (new string('●', text.Length), style with { Spacing = style.Size / 5 });
        }

        _places = fonts.Shaper.Measure(text, style);
        _lines.ForEach(line => line.Block.Dispose());
        _lines.Clear();
        var starts = _wraps && text.Length > 0 ? new TextLines(fonts, style, TextMarkup.Plain(text), new TextFrame(TextBounds.Width - CaretWidth)).Starts : [0];
        // Pairs each start with the next, the last with the text's end: starts 0 and 8 in 15 chars
        // give 0 to 8 and 8 to 15. An empty text still gives one line, which holds the
        // placeholder.
        foreach (var (start, end) in starts.Zip([.. starts[1..], text.Length]))
        {
            // The line break is left out of the drawn block but stays within Start and End, so
            // that it keeps a place of its own.
            _lines.Add(new Line(start, end, new TextBlock(fonts, text.Length > 0 ? style : _style.Type, TextMarkup.Plain(text.Length > 0 ? text[start..end].TrimEnd('\n') : _placeholder))));
        }

        _note?.Dispose();
        _note = _error.Length > 0 ? new TextBlock(fonts, _style.Note, TextMarkup.Plain(_error)) : null;

        // A field that is not in use shows the beginning of its text.
        var (caret, height) = (IsSelected ? CaretPlace : 0, _style.Type.LineHeight);
        var (room, at, last) = _wraps
            ? (TextBounds.Height - height, LineOf(caret) * height, (_lines.Count - 1) * height)
            : (TextBounds.Width - CaretWidth, _places[caret], _places[^1]);
        // Scrolls only as far as the caret needs: with room for 100 and the caret at 150, a scroll
        // of 0 becomes 50, while 70 stays.
        _scroll = Math.Clamp(_scroll, at - room, at);
        // Takes back scroll that would leave empty room behind the end, as after deleting; a text
        // that fits stands at 0.
        _scroll = Math.Clamp(_scroll, 0, Math.Max(0, last - room));
    }

    private SKRect IconAt(float left, float size) => SKRect.Create(left, Bounds.MidY - (size / 2), size, size);

    private int LineOf(int place)
    {
        // Searches from the end for the last line that starts at or before the place, so a place
        // on a break belongs to the line below it.
        var line = _lines.Count - 1;
        while (_lines[line].Start > place)
        {
            line--;
        }

        return line;
    }

    // The top of the line, before the char at that place.
    private Vector2 PointOf(int place)
    {
        var (area, line, height) = (TextBounds, LineOf(place), _style.Type.LineHeight);
        var x = area.Left + Indent + _places[place] - _places[_lines[line].Start];
        return _wraps ? new Vector2(x, area.Top + (line * height) - _scroll) : new Vector2(x - _scroll, area.MidY - (height / 2));
    }

    private int CharAt(Vector2 point)
    {
        Lay();
        var (start, end, _) = _lines[Math.Clamp((int)((point.Y - PointOf(0).Y) / _style.Type.LineHeight), 0, _lines.Count - 1)];
        var (at, nearest) = (point.X - PointOf(start).X + _places[start], start);

        // The place behind a line's last char is the first of the next line.
        for (var i = start + 1; i < end || (i == end && end == _places.Length - 1); i++)
        {
            // The place before a low surrogate is passed over, so that the caret can't split a
            // pair. On a tie the earlier place stays.
            if (Math.Abs(_places[i] - at) < Math.Abs(_places[nearest] - at) && !char.IsLowSurrogate(i < Text.Length ? Text[i] : ' '))
            {
                nearest = i;
            }
        }

        return nearest;
    }

    // On the screen, y up.
    private SKRect CaretArea()
    {
        Lay();
        var caret = PointOf(CaretPlace);
        // Drawing counts y downwards and the world upwards, hence the minus signs.
        var from = Vector2.Transform(new Vector2(caret.X, -caret.Y), Object.World);
        var to = Vector2.Transform(new Vector2(caret.X + CaretWidth, -caret.Y - _style.Type.LineHeight), Object.World);
        return new SKRect(from.X, from.Y, to.X, to.Y);
    }

    /// <summary>
    /// End is exclusive and equals the next line's Start. Lay disposes the blocks when it replaces
    /// the lines.
    /// </summary>
    private readonly record struct Line(int Start, int End, TextBlock Block);
}
