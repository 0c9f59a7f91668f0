/*
 * Takes a scene object and its branch through creation, activity, routines and destruction. A
 * change of its switch or parent leads to RefreshActivity, which acts only when IsActive changes:
 * switching on passes through the branch three times, for flags, for Created and for BecameActive,
 * while switching off passes once, children first. Component steps run inside these calls and may
 * change the same lists and switches, so flags are set before a step is called and several loops
 * check again as they go.
 */
using Skivo.Platform.Widgets;

namespace Skivo.Platform.Scene;

public sealed partial class SceneObject
{
    private List<Routine>? _routines;

    /// <summary>Destroys the object with all below it at the end of the frame, or after so many seconds.</summary>
    public void Destroy(float after = 0) => Stage.DestroyLater(this, after);

    /// <summary>Destroys the object with all below it inside the call.</summary>
    public void DestroyNow()
    {
        if (IsDestroyed)
        {
            return;
        }

        // Has to come before MarkDestroyed, because SetActive does nothing on a destroyed object:
        // BecameInactive would be left out and running routines would not be stopped.
        SetActive(false);
        MarkDestroyed();
        Parent?._children.Remove(this);
        Parent = null;
        Stage.ScheduleLayout();
    }

    /// <summary>Destroys and detaches all children at once, so that a grid lays out only what comes after.</summary>
    public void DestroyChildren()
    {
        while (_children.Count > 0)
        {
            _children[^1].DestroyNow();
        }
    }

    /// <summary>Removes a component, at once or after so many seconds; a removed one neither starts nor updates.</summary>
    public void Remove(Component component, float after = 0)
    {
        if (after > 0)
        {
            Stage.After(after, () => Remove(component));
            return;
        }

        // List.Remove is false for a component of another object. The component leaves the list
        // before its last steps run, so a second Remove from inside them ends here.
        if (component.IsDestroyed || !_components.Remove(component))
        {
            return;
        }

        TurnOff(component);
        EndRoutines(component);
        MarkDestroyed(component);
        if (Widget == component)
        {
            Widget = Get<Widget>();
            Stage.ScheduleLayout();
        }
    }

    internal Routine StartRoutine(Component owner, IEnumerator<Wait> steps, string name)
    {
        var routine = new Routine(owner, steps, name);
        if (!IsActive)
        {
            Stage.Log.Warning($"{name} does not start: {Name} is not active");
            // The caller still gets a routine, but an ended one: no step has run and its iterator
            // is disposed.
            routine.Stop();
            return routine;
        }

        (_routines ??= []).Add(routine);
        // The routine must be listed by now: one that ends in its first step takes itself out
        // through Forget, and if added afterwards it would stay.
        Stage.Run(routine);
        return routine;
    }

    internal void StopRoutine(string name)
    {
        for (var i = (_routines?.Count ?? 0) - 1; i >= 0; i--)
        {
            // Stop disposes the iterator, whose finally blocks may stop other routines. With three
            // listed, stopping index 2 may empty the list, and index 1 must then be skipped.
            if (i < _routines!.Count && _routines[i].Name == name)
            {
                _routines[i].Stop();
            }
        }
    }

    internal void StopRoutines()
    {
        while (_routines is { Count: > 0 })
        {
            _routines[^1].Stop();
        }
    }

    internal void Forget(Routine routine) => _routines?.Remove(routine);

    /// <summary>Brings the steps of this object and all below it in line with the switches above them.</summary>
    internal void RefreshActivity()
    {
        // The parent's flag already sums up all above it. Without a parent only the stage's root
        // can be active, so detaching an object switches it off.
        var active = _activeSelf && !IsDestroyed && (Parent?.IsActive ?? Stage.Root == this);
        if (active == IsActive)
        {
            return;
        }

        Stage.ScheduleLayout();
        if (active)
        {
            // Flags the whole branch before Created runs, so that such a step can already start a
            // routine on an active object further down.
            SwitchOn();
            CreateAll();
            RefreshAll();
        }
        else
        {
            SwitchOff();
        }
    }

    internal void RefreshSteps(Component component)
    {
        // Enabled may change before creation without effect here; the refresh that follows Create
        // goes by its value at that time.
        if (component.IsDestroyed || !component.IsCreated)
        {
            return;
        }

        if (IsActive && component.Enabled)
        {
            if (!component.IsOn)
            {
                component.IsOn = true;
                Stage.Register(component);
                Stage.Guard(component, static c => c.BecameActive(), nameof(Component.BecameActive));
                Stage.ScheduleLayout();
            }
        }
        else
        {
            TurnOff(component);
        }
    }

    private void SwitchOn()
    {
        IsActive = true;
        StandsSince = Stage.SeenTime;
        foreach (var child in _children)
        {
            if (child._activeSelf)
            {
                child.SwitchOn();
            }
        }
    }

    private void SwitchOff()
    {
        if (!IsActive)
        {
            return;
        }

        IsActive = false;
        for (var i = _children.Count - 1; i >= 0; i--)
        {
            if (i < _children.Count)
            {
                _children[i].SwitchOff();
            }
        }

        for (var i = 0; i < _components.Count; i++)
        {
            TurnOff(_components[i]);
        }

        // IsActive is already false, so a routine that BecameInactive tries to start on this
        // object is refused.
        StopRoutines();
        Stage.StopMotions(this);
    }

    private void CreateAll()
    {
        // Created may add components or switch the object off, so count and IsActive are read anew
        // each time round.
        for (var i = 0; i < _components.Count && IsActive; i++)
        {
            Create(_components[i]);
        }

        for (var i = 0; i < _children.Count && IsActive; i++)
        {
            if (_children[i].IsActive)
            {
                _children[i].CreateAll();
            }
        }
    }

    private void RefreshAll()
    {
        for (var i = 0; i < _components.Count && IsActive; i++)
        {
            RefreshSteps(_components[i]);
        }

        for (var i = 0; i < _children.Count && IsActive; i++)
        {
            if (_children[i].IsActive)
            {
                _children[i].RefreshAll();
            }
        }
    }

    private void Create(Component component)
    {
        if (!component.IsCreated && !component.IsDestroyed)
        {
            component.IsCreated = true;
            Stage.Guard(component, static c => c.Created(), nameof(Component.Created));
        }
    }

    private void TurnOff(Component component)
    {
        if (component.IsOn)
        {
            component.IsOn = false;
            Stage.Guard(component, static c => c.BecameInactive(), nameof(Component.BecameInactive));
            Stage.ScheduleLayout();
        }
    }

    private void EndRoutines(Component owner)
    {
        for (var i = (_routines?.Count ?? 0) - 1; i >= 0; i--)
        {
            if (i < _routines!.Count && _routines[i].Owner == owner)
            {
                _routines[i].Stop();
            }
        }
    }

    private void MarkDestroyed()
    {
        IsDestroyed = true;
        foreach (var component in _components)
        {
            MarkDestroyed(component);
        }

        foreach (var child in _children)
        {
            child.MarkDestroyed();
        }
    }

    private void MarkDestroyed(Component component)
    {
        if (component.IsDestroyed)
        {
            return;
        }

        component.IsDestroyed = true;
        // A component whose object was never active has had no Created, so it is marked without a
        // call to Destroyed.
        if (component.IsCreated)
        {
            Stage.Guard(component, static c => c.Destroyed(), nameof(Component.Destroyed));
        }
    }
}
