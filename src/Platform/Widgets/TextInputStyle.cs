using Skivo.Platform.Drawing;
using Skivo.Platform.Drawing.Text;
using SkiaSharp;

namespace Skivo.Platform.Widgets;

/// <summary>How a text field looks.</summary>
public sealed record TextInputStyle
{
    /// <summary>The field at rest.</summary>
    public BoxStyle Box { get; init; } = new() { Fill = [SKColors.Black] };

    /// <summary>The field that takes the keys.</summary>
    public BoxStyle? Focus { get; init; }

    /// <summary>The field whose text is not accepted.</summary>
    public BoxStyle? Wrong { get; init; }

    /// <summary>The field that can't be used.</summary>
    public BoxStyle? Off { get; init; }

    /// <summary>The letters typed.</summary>
    public TextStyle Type { get; init; } = new();

    /// <summary>The line below that says what is wrong.</summary>
    public TextStyle Note { get; init; } = new();

    /// <summary>The distance of the text from both ends.</summary>
    public float Padding { get; init; } = 14;

    /// <summary>Whether the text stands in the middle, with its icon before it, as long as there is room.</summary>
    public bool IsCentered { get; init; }

    /// <summary>The size of the icon before the text.</summary>
    public float IconSize { get; init; } = 20;

    /// <summary>The room between the icon and the text.</summary>
    public float IconGap { get; init; } = 8;

    /// <summary>The colour of the text that is shown while the field is empty, and of the icon.</summary>
    public SKColor Hint { get; init; } = SKColors.Gray;

    /// <summary>The colour of the text in a field that can't be used.</summary>
    public SKColor OffText { get; init; } = SKColors.Gray;

    /// <summary>The colour of the caret.</summary>
    public SKColor Caret { get; init; } = SKColors.White;

    /// <summary>The colour behind selected text.</summary>
    public SKColor Selection { get; init; } = SKColors.Gray;
}
