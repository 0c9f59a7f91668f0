using System.Numerics;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Games.OpenFace;

/// <summary>Points on a coloured ground: in a column of scores, or on their way from one seat to another.</summary>
public sealed class OFCScore : Component
{
    private const float MoveTime = 0.5f;

    [Node] private readonly Label _lblScore;

    public void SetScore(string points, string ground)
    {
        _lblScore.Text = points;
        ((Picture)Object.Widget!).Name = ground;
        Object.SetActive(true);
    }

    /// <summary>Flies between two points of the screen, and is gone.</summary>
    public void Move(Vector2 from, Vector2 to)
    {
        Object.WorldPosition = from;
        Object.MoveTo(Object.Parent!.FromWorld(to), MoveTime).By(Curve.CubicInOut).Then(() => Object.Destroy());
    }
}
