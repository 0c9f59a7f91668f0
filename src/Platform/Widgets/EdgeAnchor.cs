using System.Numerics;
using Skivo.Platform.Scene;

namespace Skivo.Platform.Widgets;

/// <summary>An edge of another object, or of the screen, that an edge is held to.</summary>
/// <param name="Target">The object; none stands for the screen.</param>
/// <param name="Part">Where between its left and right, or bottom and top, from 0 to 1.</param>
/// <param name="Distance">Units to the right or up from there.</param>
public sealed record AnchorEdge(SceneObject? Target, float Part, float Distance);

/// <summary>Holds any edges of its widget to edges of other objects. With two opposite ones the widget is stretched.</summary>
public sealed class EdgeAnchor : Component
{
    /// <summary>The left edge.</summary>
    public AnchorEdge? Left { get; set; }

    /// <summary>The right edge.</summary>
    public AnchorEdge? Right { get; set; }

    /// <summary>The bottom edge.</summary>
    public AnchorEdge? Bottom { get; set; }

    /// <summary>The top edge.</summary>
    public AnchorEdge? Top { get; set; }

    /// <summary>Lets all edges go.</summary>
    public void Reset() => Left = Right = Bottom = Top = null;

    /// <summary>Puts the widget to its edges now; it also happens in every frame.</summary>
    public void Evaluate()
    {
        var widget = Object.Widget!;
        var bounds = widget.Bounds;
        var (x, width) = Span(Find(Left, true), Find(Right, true), widget.Width, bounds.Left, Object.X, widget.Pivot.X);
        var (y, height) = Span(Find(Bottom, false), Find(Top, false), widget.Height, -bounds.Bottom, Object.Y, 1 - widget.Pivot.Y);
        widget.Size = new Vector2(width, height);
        Object.Position = new Vector2(x, y);
    }

    protected internal override void BecameActive() => Evaluate();

    protected internal override void Update(float seconds) => Evaluate();

    private static (float Place, float Length) Span(float? low, float? high, float length, float lowOffset, float place, float pivot) => (low, high) switch
    {
        ({ } from, { } to) => (from + (pivot * (to - from)), to - from),
        ({ } from, null) => (from - lowOffset, length),
        (null, { } to) => (to - length - lowOffset, length),
        _ => (place, length),
    };

    private float? Find(AnchorEdge? edge, bool isAcross)
    {
        if (edge == null)
        {
            return null;
        }

        var target = edge.Target.Alive() ?? Stage.Root;
        var bounds = target.Widget!.Bounds;
        var point = new Vector2(bounds.Left + (edge.Part * bounds.Width), -bounds.Bottom + (edge.Part * bounds.Height));
        var local = Object.Parent!.FromWorld(Vector2.Transform(point, target.World));
        return (isAcross ? local.X : local.Y) + edge.Distance;
    }
}
