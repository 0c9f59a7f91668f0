namespace Skivo.Platform.Drawing;

/// <summary>The way in which the colours of a box run.</summary>
public enum FillDirection
{
    /// <summary>From top to bottom.</summary>
    Down,

    /// <summary>From left to right.</summary>
    Across,

    /// <summary>From the middle outwards.</summary>
    Radial,
}
