using System.Numerics;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;

namespace Skivo.Client.Table.Actions;

/// <summary>Moves an object from its own place to another one each time that it appears.</summary>
public sealed class MoveToAction : Component
{
    private Vector2 _posGlobalOrigin;

    /// <summary>What is moved; the own object when it is not set.</summary>
    public SceneObject? objActionTarget { get; set; }

    /// <summary>The object to which it moves.</summary>
    public SceneObject? trTargetPos { get; set; }

    /// <summary>The place to which it moves when there is no such object.</summary>
    public Vector2 targetPos { get; set; }

    /// <summary>Whether that place is seen from the parent instead of the screen.</summary>
    public bool isLocal { get; set; }

    public float time { get; set; } = 1;

    public float delay { get; set; }

    public TweenLoop loopType { get; set; }

    public Curve easeType { get; set; } = Curve.Linear;

    private SceneObject Target => objActionTarget ?? Object;

    protected override void Created() => _posGlobalOrigin = Target.WorldPosition;

    protected override void BecameActive()
    {
        Target.StopTweens();
        Target.WorldPosition = _posGlobalOrigin;
        var motion = trTargetPos != null ? Target.MoveToWorld(trTargetPos.WorldPosition, time)
            : isLocal ? Target.MoveTo(targetPos, time)
            : Target.MoveToWorld(targetPos, time);
        motion.After(delay).By(easeType).Loop(loopType);
    }

    protected override void BecameInactive() => Target.StopTweens();
}
