using SkiaSharp;

namespace Skivo.Platform.Drawing;

/// <summary>How a rectangle looks.</summary>
public sealed record BoxStyle
{
    /// <summary>One colour, or several from top to bottom.</summary>
    public SKColor[] Fill { get; init; } = [];

    /// <summary>The radius of the corners.</summary>
    public float Corner { get; init; }
}
