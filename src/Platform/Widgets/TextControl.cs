using Skivo.Platform.Drawing;
using Skivo.Platform.Drawing.Text;
using Skivo.Platform.Templates;
using SkiaSharp;

namespace Skivo.Platform.Widgets;

/// <summary>A control that shows a text, an icon or both.</summary>
public abstract class TextControl : Control
{
    private const float IconGap = 8, Margin = 8;

    private readonly Caption _caption = new(), _second = new();
    private TextStyle? _type;
    private TextStyle? _secondType;
    private string _icon = "";
    private float _iconSize = 20;

    /// <summary>The key of the text; in templates this is "text". It follows the language shown.</summary>
    [TemplateName("text")]
    [TextKey]
    public string Key
    {
        get => _caption.Key;
        set
        {
            if (_caption.Key.Length > 0 && _caption.Key != value)
            {
                // It means something else now, which nobody can have meant who is pressing it.
                Object.StandAnew();
            }

            _caption.Key = value;
            Changed();
        }
    }

    /// <summary>The text shown.</summary>
    public string Text
    {
        get => _caption.TextIn(Stage.Resources);
        set
        {
            if (_caption.Set(value))
            {
                Changed();
            }
        }
    }

    /// <summary>A text that needs no translation, for templates.</summary>
    public string Plain
    {
        get => Text;
        set => Text = value;
    }

    /// <summary>Whether marks in the text are read; off for names that come from outside.</summary>
    public bool Markup
    {
        get => _caption.Markup;
        set
        {
            _caption.Markup = value;
            Changed();
        }
    }

    /// <summary>The type of the text; that of the control's kind until it is set.</summary>
    public TextStyle? Type
    {
        get => _type;
        set => Set(ref _type, value);
    }

    /// <summary>A line below the text, such as the amount that a key stands for.</summary>
    public string SecondLine
    {
        get => _second.TextIn(Stage.Resources);
        set
        {
            if (_second.Set(value))
            {
                Changed();
            }
        }
    }

    /// <summary>The type of the second line; that of the text until it is set.</summary>
    public TextStyle? SecondType
    {
        get => _secondType;
        set => Set(ref _secondType, value);
    }

    /// <summary>The name of the icon, drawn in the colour of the text.</summary>
    [PictureName]
    public string Icon
    {
        get => _icon;
        set => Set(ref _icon, value);
    }

    /// <summary>The colour of the icon where it is not that of the text: white for one with colours of its own.</summary>
    public SKColor? IconColor
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Whether the icon stands behind the text instead of before it.</summary>
    public bool IconLast
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Width and height of the icon.</summary>
    public float IconSize
    {
        get => _iconSize;
        set => Set(ref _iconSize, value);
    }

    /// <summary>Whether the text has too little room, even in smaller letters.</summary>
    public bool IsCut
    {
        get
        {
            LayText();
            LaySecond();
            return _caption.IsCut || _second.IsCut;
        }
    }

    /// <summary>The type of the text unless another is set.</summary>
    private protected virtual TextStyle OwnType => Stage.Resources.Styles.Get<TextStyle>("text");

    /// <summary>How wide the text may be.</summary>
    private protected virtual float TextRoom => Width - (2 * Margin) - (IconWidth > 0 ? IconWidth + IconGap : 0);

    /// <summary>The room that the icon takes; 0 without one.</summary>
    private protected virtual float IconWidth => _icon.Length > 0 ? _iconSize : 0;

    protected internal override void Destroyed()
    {
        _caption.Dispose();
        _second.Dispose();
    }

    /// <summary>Draws a key in the state that the control is in, and what stands on it.</summary>
    private protected void DrawKey(Painter painter, ButtonStyle style)
    {
        var look = style.LookAt(Height);
        var (hover, press) = (HoverPart(), PressPart());
        var bounds = Bounds;
        bounds.Offset(0, MathF.Round(style.PressedDepth * press));
        if (!IsEnabled)
        {
            painter.Box(bounds, look.Disabled);
        }
        else if (press > 0)
        {
            painter.Box(bounds, look.Hover, look.Pressed, press, Color);
        }
        else
        {
            painter.Box(bounds, look.Normal, look.Hover, hover, Color);
        }

        DrawFocus(painter, bounds, look.Normal.Corner);
        DrawContent(painter, look.RoomOn(bounds, press), look.ColorAt(IsEnabled, hover, press));
    }

    /// <summary>Draws icon and text side by side, centred, and the second line below them.</summary>
    private protected void DrawContent(Painter painter, SKRect bounds, SKColor color)
    {
        var second = LaySecond();
        if (second > 0)
        {
            var first = (_type ?? OwnType).LineHeight;
            bounds.Top = MathF.Round(bounds.MidY - ((first + second) / 2));
            _second.Draw(painter, bounds with { Top = bounds.Top + first, Bottom = bounds.Top + first + second }, 0.5f, color);
            bounds.Bottom = bounds.Top + first;
        }

        var (icon, text) = (IconWidth, LayText());
        var gap = icon > 0 && text > 0 ? IconGap : 0;
        var left = bounds.MidX - ((icon + gap + text) / 2);
        if (icon > 0)
        {
            DrawIcon(painter, SKRect.Create(MathF.Round(IconLast ? left + text + gap : left), MathF.Round(bounds.MidY - (icon / 2)), icon, icon), color);
        }

        _caption.Draw(painter, SKRect.Create(IconLast ? left : left + icon + gap, bounds.Top, text, bounds.Height), 0, color);
    }

    /// <summary>Draws what stands beside the text.</summary>
    private protected virtual void DrawIcon(Painter painter, SKRect bounds, SKColor color) =>
        painter.Picture(_icon, bounds, IconColor ?? color, grey: IconColor != null && !IsEnabled);

    /// <summary>Draws the text at the right end of the control.</summary>
    private protected void DrawTextRight(Painter painter)
    {
        if (LayText() > 0)
        {
            _caption.Draw(painter, Bounds with { Left = Bounds.Right - TextRoom }, 0, (_type ?? OwnType).Color);
        }
    }

    private float LaySecond() => _second.Lay(Stage.Resources, _secondType ?? _type ?? OwnType, Math.Max(1, Width - (2 * Margin))).Y;

    private float LayText() => _caption.Lay(Stage.Resources, _type ?? OwnType, Math.Max(1, TextRoom)).X;
}
