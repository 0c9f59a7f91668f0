namespace Skivo.Platform.Widgets;

/// <summary>Where the lines of a label stand.</summary>
public enum TextAlign
{
    /// <summary>At the edge that the label holds on to.</summary>
    Auto,
    Left,
    Center,
    Right,
}
