using SkiaSharp;

namespace Skivo.Platform.Drawing;

/// <summary>How a widget stood in the last picture: what has another one now is drawn anew.</summary>
/// <param name="Area">The pixels that it drew on.</param>
/// <param name="Matrix">Its place, size and turn.</param>
/// <param name="Alpha">Its opacity, with that of all above it.</param>
/// <param name="WasMoving">It was on its way, when things are drawn with less care.</param>
internal readonly record struct Look(SKRectI Area, SKMatrix Matrix, float Alpha, bool WasMoving);

/// <summary>What the last picture knows of a widget.</summary>
internal struct Trace
{
    /// <summary>How it looked.</summary>
    public Look Look;

    /// <summary>It can't be cut: lines, curves and what is turned would look a little different there.</summary>
    public bool IsShape;

    /// <summary>For a panel: what could be drawn on in it.</summary>
    public SKRectI Clip;

    /// <summary>When it was last in the drawing order, and where.</summary>
    public int Version, Order;
}
