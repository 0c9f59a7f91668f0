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

    private bool _isCaretShown;
    private TextBlock? _line;
    private TextBlock? _note;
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
            bounds.Bottom += _error.Length > 0 ? _style.Note.LineHeight : 0;
            return bounds;
        }
    }

    private SKRect TextBounds
    {
        get
        {
            var bounds = Bounds;
            bounds.Inflate(-_style.Padding, 0);
            bounds.Right -= _isPassword ? EyeSize + EyeGap : 0;
            return bounds;
        }
    }

    private SKRect EyeArea => SKRect.Create(Bounds.Right - _style.Padding - EyeSize, Bounds.MidY - (EyeSize / 2), EyeSize, EyeSize);

    // What is composed stands in the text at the caret.
    internal int CaretPlace => _editor.Caret + (IsComposing ? _compositionCaret : 0);

    private bool IsDotted => _isPassword && !_isRevealed;

    protected internal override void Draw(Painter painter)
    {
        Lay();
        var (canvas, area, isSelected) = (painter.Canvas, TextBounds, IsSelected);
        painter.Box(Bounds, (!_isEditable ? _style.Off : _error.Length > 0 ? _style.Wrong : isSelected ? _style.Focus : null) ?? _style.Box);
        canvas.Save();
        canvas.ClipRect(SKRect.Create(area.Left - CaretWidth, area.Top, area.Width + (CaretWidth * 2), area.Height));
        var (left, height) = (area.Left - _scroll, _style.Type.LineHeight);
        var paint = painter.Resources.Fonts.Paint;
        if (isSelected && _editor.Start != _editor.End)
        {
            paint.Color = painter.Fade(_style.Selection);
            canvas.DrawRect(left + _places[_editor.Start], area.MidY - (height / 2), _places[_editor.End] - _places[_editor.Start], height, paint);
        }

        var color = !_isEditable ? _style.OffText : Text.Length + _composition.Length > 0 ? Color : PlaceholderColor;
        _line!.Draw(painter, SKRect.Create(left, area.Top, area.Width, area.Height), new Vector2(0, 0.5f), color, SKColors.Empty);
        if (IsComposing)
        {
            Underline(_editor.Caret, _editor.Caret + _composition.Length, 1);
            Underline(_editor.Caret + _clause.Start, _editor.Caret + _clause.End, 2);
        }

        if (isSelected && _isCaretShown)
        {
            paint.Color = painter.Fade(_style.Caret);
            // Between two letters it covers a little of both, behind the last one it keeps away.
            var x = left + _places[CaretPlace] + (CaretPlace == _places.Length - 1 ? 1 : -1);
            canvas.DrawRect(x, area.MidY - (height / 2), CaretWidth, height, paint);
        }

        canvas.Restore();
        if (_isPassword)
        {
            painter.Picture("icon_eye", EyeArea, _isRevealed ? _style.Caret : PlaceholderColor);
        }

        _note?.Draw(painter, SKRect.Create(area.Left, Bounds.Bottom + ErrorGap, area.Width, _note.Size.Y), Vector2.Zero, _note.Style.Color, SKColors.Empty);

        void Underline(int from, int to, float thickness)
        {
            paint.Color = painter.Fade(color);
            canvas.DrawRect(left + _places[from], area.MidY + (height / 2) - 1, _places[to] - _places[from], thickness, paint);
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
        var (text, style) = (Text.Insert(_editor.Caret, _composition), _style.Type);
        if (IsDotted)
        {
            (text, style) = (new string('●', text.Length), style with { Spacing = style.Size / 5 });
        }

        _places = fonts.Shaper.Measure(text, style);
        _line?.Dispose();
        _line = new TextBlock(fonts, text.Length > 0 ? style : _style.Type, TextMarkup.Plain(text.Length > 0 ? text : _placeholder));
        _note?.Dispose();
        _note = _error.Length > 0 ? new TextBlock(fonts, _style.Note, TextMarkup.Plain(_error)) : null;

        // A field that is not in use shows the beginning of its text.
        var (width, caret) = (TextBounds.Width - CaretWidth, IsSelected ? _places[CaretPlace] : 0);
        _scroll = Math.Clamp(_scroll, caret - width, caret);
        _scroll = Math.Clamp(_scroll, 0, Math.Max(0, _places[^1] - width));
    }

    private int CharAt(float x)
    {
        Lay();
        var at = x - TextBounds.Left + _scroll;
        var nearest = 0;
        for (var i = 1; i < _places.Length; i++)
        {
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
        var area = TextBounds;
        var (x, height) = (area.Left - _scroll + _places[CaretPlace], _style.Type.LineHeight);
        var from = Vector2.Transform(new Vector2(x, -area.MidY + (height / 2)), Object.World);
        var to = Vector2.Transform(new Vector2(x + CaretWidth, -area.MidY - (height / 2)), Object.World);
        return new SKRect(from.X, from.Y, to.X, to.Y);
    }
}
