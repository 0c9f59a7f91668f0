using Skivo.Platform.Drawing;
using Skivo.Platform.Drawing.Text;
using SkiaSharp;

namespace Skivo.Platform.Widgets;

/// <summary>How a button looks in each of its states and at each height.</summary>
public sealed class ButtonStyle
{
    private ButtonLook?[] _looks = [];

    /// <summary>The key at rest.</summary>
    public BoxStyle Box { get; init; } = new();

    /// <summary>The key under the pointer; without one it is the key at rest in another light.</summary>
    public BoxStyle? Hover { get; init; }

    /// <summary>The pressed key; without one it is the key at rest, pressed onto its lip.</summary>
    public BoxStyle? Pressed { get; init; }

    /// <summary>The key that can't be used.</summary>
    public BoxStyle? Disabled { get; init; }

    /// <summary>How much brighter a key under the pointer is.</summary>
    public float HoverLight { get; init; } = 1;

    /// <summary>How much darker a pressed key is.</summary>
    public float PressedLight { get; init; } = 1;

    /// <summary>How far a pressed key goes down.</summary>
    public float PressedDepth { get; init; }

    /// <summary>What falls into a pressed key.</summary>
    public ShadowStyle[] PressedInside { get; init; } = [];

    /// <summary>The colour of text and icon.</summary>
    public SKColor Color { get; init; } = SKColors.White;

    /// <summary>Their colour under the pointer, if it is another.</summary>
    public SKColor? HoverColor { get; init; }

    /// <summary>Their colour on a pressed key, if it is another.</summary>
    public SKColor? PressedColor { get; init; }

    /// <summary>Their colour on a key that can't be used.</summary>
    public SKColor DisabledColor { get; init; } = SKColors.Gray;

    /// <summary>The heights from which on the corners and texts of the same place hold, in rising order.</summary>
    public float[] Heights { get; init; } = [0];

    /// <summary>The radius of the corners at each height; without any those of the box hold.</summary>
    public float[] Corners { get; init; } = [];

    /// <summary>The type at each height.</summary>
    public TextStyle[] Texts { get; init; } = [new()];

    /// <summary>What a button so high looks like.</summary>
    internal ButtonLook LookAt(float height)
    {
        var size = Heights.Length - 1;
        while (size > 0 && Heights[size] > height)
        {
            size--;
        }

        if (_looks.Length == 0)
        {
            _looks = new ButtonLook[Heights.Length];
        }

        return _looks[size] ??= new ButtonLook(
            this,
            Corners.Length == 0 ? Box.Corner : Corners[Math.Min(size, Corners.Length - 1)],
            Texts[Math.Min(size, Texts.Length - 1)]);
    }
}
