using SkiaSharp;

namespace Skivo.Platform.Drawing;

/// <summary>A shadow or glow of a box, outside it or inside.</summary>
public sealed record ShadowStyle
{
    /// <summary>How far it lies below the box.</summary>
    public float Down { get; init; }

    /// <summary>Over how many units it fades out.</summary>
    public float Blur { get; init; }

    /// <summary>How much larger than the box it is on each side.</summary>
    public float Spread { get; init; }

    /// <summary>Its colour, with its strength as opacity.</summary>
    public SKColor Color { get; init; } = SKColors.Black;

    // A blur is a bell curve whose deviation is half its length; past this many lengths nothing of it can be seen.
    private const float VisibleBlur = 1.25f;

    /// <summary>How far it reaches past the shape that casts it.</summary>
    internal float Reach => (Blur * VisibleBlur) + Math.Abs(Down) + Math.Max(0, Spread);
}
