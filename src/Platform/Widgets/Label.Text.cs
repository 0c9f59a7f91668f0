using System.Numerics;
using Skivo.Platform.Drawing.Text;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;

namespace Skivo.Platform.Widgets;

/// <summary>What the label shows, and the size that it takes.</summary>
public partial class Label
{
    private TextBlock? _block;
    private string _text = "";
    private string _key = "";
    private int _version;
    private bool _marksAreText;
    private TextFit _fit;
    private float _wrap;
    private bool _isEven;
    private bool _isFixed;
    private bool _fitsItself;

    /// <summary>The key of the text; in templates this is "text". The label follows the language shown.</summary>
    [TemplateName("text")]
    [TextKey]
    public string Key
    {
        get => _key;
        set
        {
            _key = value;
            Lay(ref _text, Object?.Stage.Resources.Texts.Get(value) ?? "");
        }
    }

    /// <summary>The text shown.</summary>
    public string Text
    {
        get => _text;
        set
        {
            _key = "";
            Lay(ref _text, value);
        }
    }

    /// <summary>A text that needs no translation, for templates: numbers, signs, samples.</summary>
    public string Plain
    {
        get => Text;
        set => Text = value;
    }

    /// <summary>Whether marks in the text are obeyed; to be switched off where a player typed it.</summary>
    public bool Markup
    {
        get => !_marksAreText;
        set => Lay(ref _marksAreText, !value);
    }

    /// <summary>The width at which lines break in a label that has the size of its text; 0 for never.</summary>
    public float Wrap
    {
        get => _wrap;
        set => Lay(ref _wrap, value);
    }

    /// <summary>Whether broken lines get about the same length, so that no word is left alone on the last one.</summary>
    [TemplateName("even")]
    public bool IsEven
    {
        get => _isEven;
        set => Lay(ref _isEven, value);
    }

    /// <summary>What happens to a text that is larger than the size given to the label.</summary>
    public TextFit Fit
    {
        get => _fit;
        set => Lay(ref _fit, value);
    }

    /// <summary>Whether a part of the text has no room.</summary>
    public bool IsCut => _block?.IsCut ?? false;

    /// <summary>How wide the text is drawn; a label of a fixed size may be wider.</summary>
    public float TextWidth => _block?.Size.X ?? 0;

    /// <summary>The style with the size that the letters got.</summary>
    internal TextStyle? DrawnStyle => _block?.Style;

    public override bool FindsOwnSize => !_isFixed;

    void ILanguageTarget.FollowLanguage() => FollowLanguage();

    // The text and the letter shapes of the language that is shown now.
    private void FollowLanguage()
    {
        var texts = Object.Stage.Resources.Texts;
        if (_block == null || _version != texts.Version)
        {
            _text = _key.Length > 0 ? texts.Get(_key) : _text;
            Lay();
        }
    }

    protected internal override void BecameActive() => FollowLanguage();

    protected internal override void Destroyed() => _block?.Dispose();

    protected override void Resized(Vector2 oldSize)
    {
        if (!_fitsItself)
        {
            _isFixed = true;
            Lay();
        }

        base.Resized(oldSize);
    }

    private void Lay<T>(ref T field, T value)
    {
        if (Set(ref field, value) || _block == null)
        {
            Lay();
        }
    }

    private void Lay()
    {
        if (Object == null || IsDestroyed)
        {
            return;
        }

        _version = Object.Stage.Resources.Texts.Version;
        _block?.Dispose();
        _block = BlockFor(_isFixed ? new TextFrame(Width, Height, _fit) : new TextFrame(_wrap));
        if (_isEven && !_isFixed && _wrap > 0)
        {
            _block = Even(_block);
        }

        Changed();
        if (!_isFixed)
        {
            _fitsItself = true;
            Size = _block.Size;
            _fitsItself = false;
        }
    }

    private TextBlock BlockFor(TextFrame frame) =>
        new(Object.Stage.Resources.Fonts, _style, _marksAreText ? TextMarkup.Plain(TextMarkup.Shown(_text)) : TextMarkup.Read(TextMarkup.Shown(_text)), frame);

    // The narrowest that takes no more lines.
    private TextBlock Even(TextBlock block)
    {
        const float step = 8;
        for (var width = block.Size.X - step; width > 0; width -= step)
        {
            var narrower = BlockFor(new TextFrame(width));
            if (narrower.Size.Y > block.Size.Y || narrower.BreaksWords)
            {
                narrower.Dispose();
                break;
            }

            block.Dispose();
            block = narrower;
        }

        return block;
    }
}
