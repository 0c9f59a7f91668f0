using Skivo.Platform.Drawing;
using Skivo.Platform.Drawing.Text;
using SkiaSharp;

namespace Skivo.Platform.Widgets;

/// <summary>How a pill looks.</summary>
public sealed record PillStyle
{
    /// <summary>The pill itself.</summary>
    public BoxStyle Box { get; init; } = new();

    /// <summary>The type of its text.</summary>
    public TextStyle Text { get; init; } = new();

    /// <summary>The colour of its text.</summary>
    public SKColor Color { get; init; } = SKColors.White;

    /// <summary>Its height, and the smallest width.</summary>
    public float Height { get; init; } = 20;

    /// <summary>The room beside the text.</summary>
    public float Padding { get; init; } = 8;
}
