using System.Numerics;
using Skivo.Platform.Drawing;
using Skivo.Platform.Drawing.Text;
using Skivo.Platform.Templates;
using SkiaSharp;

namespace Skivo.Platform.Widgets;

/// <summary>Shows a text. It has the size of the text, unless it was given a size of its own.</summary>
public class Label : Widget
{
    private static readonly TextStyle Normal = new();

    private readonly SKPaint _paint = new() { IsAntialias = true };
    private TextStyle _style = Normal;
    private TextBlock? _block;
    private string _text = "";
    private string _key = "";
    private float? _align;
    private SKColor? _ownColor;
    private bool _measures;
    private bool _isFixed;

    /// <summary>The key of the text, in templates "text". The label follows the language shown.</summary>
    [TemplateName("text")]
    [TextKey]
    public string Key
    {
        get => _key;
        set
        {
            _key = value;
            Show(Object.Stage.Resources.Texts.Get(value));
        }
    }

    /// <summary>The text shown.</summary>
    public string Text
    {
        get => _text;
        set
        {
            _key = "";
            Show(value);
        }
    }

    /// <summary>A text that needs no translation, for templates: numbers, signs, samples.</summary>
    public string Plain
    {
        get => _text;
        set => Text = value;
    }

    /// <summary>How the text looks.</summary>
    public TextStyle Style
    {
        get => _style;
        set
        {
            if (Set(ref _style, value))
            {
                Measure();
            }
        }
    }

    /// <summary>The colour of the letters: that of the style until another is set.</summary>
    public override SKColor Color
    {
        get => _ownColor ?? _style.Color;
        set => Set(ref _ownColor, value);
    }

    /// <summary>Where lines stand in a wider label: 0 left, 0.5 in the middle, 1 right. Until set they go by the edge that the label holds on to.</summary>
    public float Align
    {
        get => _align ?? Placement?.Hold.X ?? Pivot.X;
        set => Set(ref _align, value);
    }

    public override bool FindsOwnSize => !_isFixed;

    protected internal override void Created() => Measure();

    protected internal override void Draw(Painter painter)
    {
        if (_block != null)
        {
            _paint.Color = painter.Fade(Color);
            _block.Draw(painter.Canvas, Bounds, Align, _paint);
        }
    }

    protected override void Resized(Vector2 oldSize)
    {
        _isFixed |= !_measures;
        base.Resized(oldSize);
    }

    private void Show(string text)
    {
        if (_text != text)
        {
            _text = text;
            Measure();
        }
    }

    private void Measure()
    {
        if (Object == null)
        {
            return;
        }

        _block?.Dispose();
        _block = new TextBlock(Object.Stage.Resources.Fonts, _style, _text);
        Changed();
        if (!_isFixed)
        {
            _measures = true;
            Size = _block.Size;
            _measures = false;
        }
    }
}
