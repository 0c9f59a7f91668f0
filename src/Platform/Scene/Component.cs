using Skivo.Platform.Diagnostics;

namespace Skivo.Platform.Scene;

/// <summary>A piece of behaviour on a scene object. Its steps run on the main thread, each in its own guard.</summary>
public abstract class Component
{
    private bool _enabled = true;

    /// <summary>The object that carries this component.</summary>
    public SceneObject Object { get; internal set; } = null!;

    /// <summary>The stage that the object stands on.</summary>
    public Stage Stage => Object.Stage;

    /// <summary>The log of the stage.</summary>
    protected Log Log => Stage.Log;

    /// <summary>True once the component was removed or its object destroyed.</summary>
    public bool IsDestroyed { get; internal set; }

    /// <summary>Whether the component takes part: a disabled one neither starts nor updates nor draws.</summary>
    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value)
            {
                return;
            }

            _enabled = value;
            Object?.RefreshSteps(this);
        }
    }

    /// <summary>True while the component is enabled and its object is active with all its parents.</summary>
    public bool IsOn { get; internal set; }

    internal bool IsCreated { get; set; }

    internal bool IsStarted { get; set; }

    /// <summary>Runs once, inside the call that brings the object to life, parents first.</summary>
    protected internal virtual void Created()
    {
    }

    /// <summary>Runs once, in a frame after creation, before the first <see cref="Update"/>: set-up by the creator comes in between.</summary>
    protected internal virtual void Started()
    {
    }

    /// <summary>Runs each time the component begins to take part.</summary>
    protected internal virtual void BecameActive()
    {
    }

    /// <summary>Runs each time the component ceases to take part, also before it is destroyed.</summary>
    protected internal virtual void BecameInactive()
    {
    }

    /// <summary>Runs every frame while the component is on, with the seconds since the last frame.</summary>
    protected internal virtual void Update(float seconds)
    {
    }

    /// <summary>Runs once when the component goes, if it was ever created.</summary>
    protected internal virtual void Destroyed()
    {
    }

    /// <summary>Starts a timed routine, named after the method that makes its steps. Its first step runs inside this call.</summary>
    public Routine StartRoutine(
        IEnumerator<Wait> steps,
        [System.Runtime.CompilerServices.CallerArgumentExpression(nameof(steps))] string name = "") =>
        Object.StartRoutine(this, steps, Routine.NameOf(name));

    /// <summary>Starts the routine that the named method makes, also on another component.</summary>
    public Routine? StartRoutine(string method, object? argument = null) =>
        Messages.Call(this, method, argument, out var steps) && steps is IEnumerator<Wait> routine
            ? Object.StartRoutine(this, routine, method)
            : null;

    /// <summary>Stops every routine of that name on the object, whichever component started it.</summary>
    public void StopRoutine(string name) => Object.StopRoutine(name);

    /// <summary>Stops all routines of the object.</summary>
    public void StopRoutines() => Object.StopRoutines();
}
