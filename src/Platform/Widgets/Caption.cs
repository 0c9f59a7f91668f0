using System.Numerics;
using Skivo.Platform.Drawing;
using Skivo.Platform.Drawing.Text;
using SkiaSharp;

namespace Skivo.Platform.Widgets;

/// <summary>The text that a control draws on itself. It follows the language shown.</summary>
internal sealed class Caption : IDisposable
{
    private string _key = "";
    private string _text = "";
    private TextStyle? _style;
    private float _width;
    private int _version;
    private bool _isLaid;
    private TextBlock? _block;

    /// <summary>The key of the text.</summary>
    public string Key
    {
        get => _key;
        set
        {
            _key = value;
            Forget();
        }
    }

    /// <summary>Whether marks in the text are read; without them brackets are text.</summary>
    public bool Markup
    {
        get;
        set
        {
            field = value;
            Forget();
        }
    } = true;

    /// <summary>Whether part of the text had no room when it was last laid out.</summary>
    public bool IsCut => _block?.IsCut ?? false;

    /// <summary>Shows a text that needs no translation, and tells whether it is another one than before.</summary>
    public bool Set(string text)
    {
        if (_key.Length == 0 && _text == text)
        {
            return false;
        }

        _key = "";
        _text = text;
        Forget();
        return true;
    }

    /// <summary>The text shown.</summary>
    public string TextIn(Resources resources) => _key.Length > 0 ? resources.Texts.Get(_key) : _text;

    /// <summary>Lays the text out in a style, at most so wide, and gives its size; 0 is any width.</summary>
    public Vector2 Lay(Resources resources, TextStyle style, float width = 0)
    {
        if (!_isLaid || _style != style || _width != width || _version != resources.Texts.Version)
        {
            Forget();
            (_isLaid, _style, _width, _version) = (true, style, width, resources.Texts.Version);
            var text = TextIn(resources);

            // A long text becomes smaller: a second line begins only where the text has one.
            var frame = new TextFrame(width, style.LineHeight * (text.AsSpan().Count('\n') + 1), TextFit.Shrink);
            var shown = TextMarkup.Shown(text);
            _block = text.Length == 0 ? null : new TextBlock(resources.Fonts, style, Markup ? TextMarkup.Read(shown) : TextMarkup.Plain(shown), frame);
        }

        return _block?.Size ?? default;
    }

    /// <summary>Draws the text as it was last laid out. Align is 0 for left, 0.5 for the middle, 1 for right.</summary>
    public void Draw(Painter painter, SKRect bounds, float align, SKColor color) =>
        _block?.Draw(painter, bounds, new Vector2(align, 0.5f), color, _block.Style.Outline);

    public void Dispose() => Forget();

    private void Forget()
    {
        _isLaid = false;
        _block?.Dispose();
        _block = null;
    }
}
