using Skivo.Platform.Drawing;
using Skivo.Platform.Drawing.Text;
using SkiaSharp;

namespace Skivo.Platform.Widgets;

/// <summary>The boxes, the type and the colours of a button of one height.</summary>
internal sealed class ButtonLook
{
    private readonly SKColor _color;
    private readonly SKColor _hoverColor;
    private readonly SKColor _pressedColor;
    private readonly SKColor _disabledColor;

    public ButtonLook(ButtonStyle style, float corner, TextStyle text)
    {
        Text = text;
        Normal = style.Box with { Corner = corner };
        Hover = style.Hover == null ? Normal with { Light = style.HoverLight } : style.Hover with { Corner = corner };
        Pressed = style.Pressed == null
            ? Normal with { Light = style.PressedLight, LipHeight = 1, TopEdge = default, Inside = style.PressedInside, Shadows = [] }
            : style.Pressed with { Corner = corner };
        Disabled = style.Disabled == null ? Normal : style.Disabled with { Corner = corner };
        _color = style.Color;
        _hoverColor = style.HoverColor ?? (style.Hover == null ? _color.Lit(style.HoverLight) : _color);
        _pressedColor = style.PressedColor ?? (style.Pressed == null ? _color.Lit(style.PressedLight) : _hoverColor);
        _disabledColor = style.DisabledColor;
    }

    public BoxStyle Normal { get; }

    public BoxStyle Hover { get; }

    public BoxStyle Pressed { get; }

    public BoxStyle Disabled { get; }

    public TextStyle Text { get; }

    /// <summary>The part of a key that text and icon stand on: all but its lip.</summary>
    public SKRect RoomOn(SKRect bounds, float press) =>
        Normal.Lip.Alpha == 0 ? bounds : bounds with { Bottom = bounds.Bottom - float.Lerp(Normal.LipHeight, Pressed.LipHeight, press) };

    /// <summary>The colour of text and icon on the way between the states.</summary>
    public SKColor ColorAt(bool enabled, float hover, float press) =>
        enabled ? _color.Toward(_hoverColor, hover).Toward(_pressedColor, press) : _disabledColor;
}
