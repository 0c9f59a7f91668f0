using Skivo.Platform.Input;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using SkiaSharp;

namespace Skivo.Platform.Widgets;

/// <summary>A field for one line of text, or for one paragraph.</summary>
public sealed partial class TextInput : Widget, ILanguageTarget
{
    private static readonly TextInputStyle Normal = new();

    private readonly TextEditor _editor = new();
    private TextInputStyle _style = Normal;
    private string _placeholder = "";
    private string _placeholderKey = "";
    private string _error = "";
    private string _icon = "";
    private SKColor? _ownColor;
    private SKColor? _placeholderColor;
    private bool _isPassword;
    private bool _wraps;
    private bool _isEditable = true;

    /// <summary>Makes an empty field.</summary>
    public TextInput() => Touchable = true;

    /// <summary>Caret and selection.</summary>
    internal TextEditor Editor => _editor;

    /// <summary>The text typed so far, without what is still being composed.</summary>
    public string Text
    {
        get => _editor.Text;
        set
        {
            if (_editor.Text != value)
            {
                _editor.Reset(value);
                Edited();
            }
        }
    }

    /// <summary>What is shown while the field is empty.</summary>
    public string Placeholder
    {
        get => _placeholder;
        set
        {
            _placeholderKey = "";
            Lay(ref _placeholder, value);
        }
    }

    /// <summary>The key of the text that is shown while the field is empty; in templates this is "placeholder".</summary>
    [TemplateName("placeholder")]
    [TextKey]
    public string PlaceholderKey
    {
        get => _placeholderKey;
        set
        {
            _placeholderKey = value;
            FollowLanguage();
        }
    }

    /// <summary>What is wrong with the text: it stands below the field until the next edit.</summary>
    public string Error
    {
        get => _error;
        set => Lay(ref _error, value);
    }

    /// <summary>Whether dots stand for the letters, with a key that shows them.</summary>
    public bool IsPassword
    {
        get => _isPassword;
        set => Lay(ref _isPassword, value);
    }

    /// <summary>Whether the text begins at the top and goes on in further lines, instead of scrolling sideways.</summary>
    public bool Wraps
    {
        get => _wraps;
        set => Lay(ref _wraps, value);
    }

    /// <summary>The name of an icon before the text.</summary>
    [PictureName]
    public string Icon
    {
        get => _icon;
        set => Lay(ref _icon, value);
    }

    /// <summary>The most bytes of UTF-8 that the text may take, or 0 for any number.</summary>
    public int MaxBytes
    {
        get => _editor.MaxBytes;
        set => _editor.MaxBytes = value;
    }

    /// <summary>The most chars that the text may have, or 0 for any number.</summary>
    public int MaxLength
    {
        get => _editor.MaxLength;
        set => _editor.MaxLength = value;
    }

    /// <summary>Whether Enter begins a new line, for a field that wraps.</summary>
    public bool TakesLines
    {
        get => _editor.TakesLines;
        set => _editor.TakesLines = value;
    }

    /// <summary>Whether only the letters of 7-bit ASCII are taken.</summary>
    public bool IsAscii
    {
        get => _editor.IsAscii;
        set => _editor.IsAscii = value;
    }

    /// <summary>Whether the text can be changed.</summary>
    public bool IsEditable
    {
        get => _isEditable;
        set
        {
            if (Set(ref _isEditable, value) && !value)
            {
                IsSelected = false;
            }
        }
    }

    /// <summary>Whether the field takes the keys; setting it takes them or gives them up.</summary>
    public bool IsSelected
    {
        get => Object != null && Object.Stage.Input.Focus == Object;
        set
        {
            if (IsSelected != value)
            {
                Object?.Stage.Input.FocusOn(value ? Object : null);
            }
        }
    }

    /// <summary>How the field looks.</summary>
    public TextInputStyle Style
    {
        get => _style;
        set => Lay(ref _style, value);
    }

    /// <summary>The colour of the text: that of the style until another is set.</summary>
    public override SKColor Color
    {
        get => _ownColor ?? _style.Type.Color;
        set => Set(ref _ownColor, value);
    }

    /// <summary>The colour of the placeholder: that of the style until another is set.</summary>
    public SKColor PlaceholderColor
    {
        get => _placeholderColor ?? _style.Hint;
        set => Set(ref _placeholderColor, value);
    }

    /// <summary>Called with the text after each edit of the player.</summary>
    [CalledWith(typeof(string))]
    public List<Handler> Change { get; set; } = [];

    /// <summary>Called with the text when Enter is pressed.</summary>
    [CalledWith(typeof(string))]
    public List<Handler> Submit { get; set; } = [];

    /// <summary>Whether the click that enters the field selects its text, so that typing replaces it, as Tab always does.</summary>
    public bool SelectsAll { get; set; }

    /// <summary>Whether Escape only ends the typing, instead of being the back key.</summary>
    public bool EscapeLeaves { get; set; }

    /// <summary>Called with the text after the field has given up the keys.</summary>
    [CalledWith(typeof(string))]
    public List<Handler> Deselect { get; set; } = [];

    /// <summary>Selects the whole text.</summary>
    public void SelectAll()
    {
        _editor.Select(0, Text.Length);
        Edited();
    }

    void ILanguageTarget.FollowLanguage() => FollowLanguage();

    protected internal override void Created()
    {
        var caret = Object.GetOrAdd<UILabelCaret>();
        caret.targetInput ??= this;
        FollowLanguage();
    }

    protected internal override void BecameActive() => FollowLanguage();

    protected internal override void BecameInactive() => IsSelected = false;

    private void FollowLanguage()
    {
        if (Object != null && _placeholderKey.Length > 0)
        {
            Lay(ref _placeholder, Object.Stage.Resources.Texts.Get(_placeholderKey));
        }
    }
}
