namespace Skivo.Platform.Drawing.Text;

/// <summary>What to do with a text that is larger than its label.</summary>
public enum TextFit
{
    /// <summary>Cut it and end it with three dots.</summary>
    Ellipsis,

    /// <summary>Draw it smaller, as far as it can still be read, and only then cut it.</summary>
    Shrink,
}
