namespace Skivo.Platform.Scene;

/// <summary>Something that moves a scene object frame by frame, such as a tween. It ends with the object's activity.</summary>
public abstract class Motion
{
    /// <summary>The object that is moved.</summary>
    public SceneObject Target { get; internal set; } = null!;

    /// <summary>False once it has reached its end or was stopped.</summary>
    public bool IsRunning { get; internal set; }

    /// <summary>Ends it where it is.</summary>
    public void Stop() => IsRunning = false;

    /// <summary>Moves on by so many seconds and tells whether the end is reached.</summary>
    protected internal abstract bool Step(float seconds);
}
