using System.Numerics;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;

namespace Skivo.Platform.Widgets.Toggles;

/// <summary>Lets an object grow when it is chosen.</summary>
public sealed class TweenAnim_Active : Component
{
    /// <summary>The scale at rest.</summary>
    public Vector2 fromScale { get; set; } = Vector2.One;

    /// <summary>The scale that it grows to.</summary>
    public Vector2 toScale { get; set; } = Vector2.One;

    /// <summary>Seconds before it begins.</summary>
    public float dealy { get; set; }

    /// <summary>Seconds that it takes.</summary>
    public float time { get; set; }

    /// <summary>How it spends its time.</summary>
    public Curve easeType { get; set; } = Curve.Gentle;

    /// <summary>Grows from the scale at rest.</summary>
    public void StartAction()
    {
        Object.Scale = fromScale;
        Object.ScaleTo(toScale, time).After(dealy).By(easeType);
    }

    /// <summary>Goes back to rest at once.</summary>
    public void StopAction()
    {
        Object.StopTweens();
        Object.Scale = fromScale;
    }
}
