namespace Skivo.Platform.Drawing;

/// <summary>How something that is filled in part grows.</summary>
public enum FillShape
{
    /// <summary>A bar from left to right.</summary>
    Bar,

    /// <summary>A bar from the bottom up.</summary>
    Column,

    /// <summary>A ring from 12 o'clock with the clock.</summary>
    Ring,
}
