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
}
