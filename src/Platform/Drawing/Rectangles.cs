using SkiaSharp;

namespace Skivo.Platform.Drawing;

/// <summary>Small helps with rectangles.</summary>
internal static class Rectangles
{
    /// <summary>The rectangle with so much more on each side.</summary>
    public static SKRect Grown(this SKRect bounds, float by) => new(bounds.Left - by, bounds.Top - by, bounds.Right + by, bounds.Bottom + by);

    /// <summary>What two rectangles of pixels have in common; empty when they only touch.</summary>
    public static SKRectI Overlap(this SKRectI one, SKRectI other) => one.IntersectsWith(other) ? SKRectI.Intersect(one, other) : default;
}
