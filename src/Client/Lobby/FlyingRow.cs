using System.Numerics;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;

namespace Skivo.Client.Lobby;

/// <summary>A row of a list that flies in from the left. Its first child, which stands in its middle, is what moves.</summary>
internal sealed class FlyingRow : Component
{
    private const float FlightTime = 0.5f, NextFlight = 0.1f;

    private SceneObject Content => Object.Children[0];

    /// <summary>Lets the rows that can be seen fly in, one after the other.</summary>
    public static void FlyIn(IEnumerable<SceneObject> rows, float way, float delay)
    {
        foreach (var content in rows.Where(row => row.IsActive).Select(row => row.GetOrAdd<FlyingRow>().Content))
        {
            content.StopTweens();
            content.Shift = new Vector2(-way, 0);
            content.ShiftTo(Vector2.Zero, FlightTime).By(Curve.ExpoOut).After(delay);
            delay += NextFlight;
        }
    }

    /// <summary>A row that is switched off in flight is in its place when it comes back.</summary>
    protected override void BecameInactive() => Content.Shift = Vector2.Zero;
}
