using Skivo.Platform.Drawing.Text;
using SkiaSharp;

namespace Skivo.Platform.Drawing;

/// <summary>A picture made of a box and a word in the player's language. It fits any size that it is drawn at.</summary>
public sealed record PictureStyle
{
    /// <summary>The ground; without one there is only the word.</summary>
    public BoxStyle? Box { get; init; }

    /// <summary>The key of the word, if there is one.</summary>
    public string Text { get; init; } = "";

    /// <summary>How the word looks.</summary>
    public TextStyle Type { get; init; } = new();

    /// <summary>The colour of the word.</summary>
    public SKColor Color { get; init; } = SKColors.White;

    /// <summary>The width in units; without one it follows the word.</summary>
    public float Width { get; init; }

    /// <summary>The height in units.</summary>
    public float Height { get; init; } = 20;

    /// <summary>The room on both sides of the word.</summary>
    public float Padding { get; init; } = 8;
}
