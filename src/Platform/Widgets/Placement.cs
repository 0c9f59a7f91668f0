using System.Numerics;
using Skivo.Platform.Scene;

namespace Skivo.Platform.Widgets;

/// <summary>
/// How a widget holds on to its parent: the point of the parent (0 to 1 from the left top) that it keeps its distance to,
/// and the directions in which it grows with the parent.
/// </summary>
public sealed record Placement(Vector2 Hold, bool GrowsWide = false, bool GrowsHigh = false)
{
    /// <summary>Moves and stretches the widget after its parent's size has changed.</summary>
    internal void Follow(SceneObject child, Vector2 growth, Vector2 parentPivot)
    {
        // Parent and child each grow around their pivot; a child that grows too keeps its distance to both edges.
        var pivot = child.Widget!.Pivot;
        child.Position += new Vector2(((GrowsWide ? pivot.X : Hold.X) - parentPivot.X) * growth.X, (parentPivot.Y - (GrowsHigh ? pivot.Y : Hold.Y)) * growth.Y);
        child.Widget.Size += new Vector2(GrowsWide ? growth.X : 0, GrowsHigh ? growth.Y : 0);
    }
}
