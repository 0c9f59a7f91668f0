using System.Collections.Concurrent;

namespace Skivo.Platform.Scene;

/// <summary>The frame: time, updates, routines, motions, and what is due at its end.</summary>
public sealed partial class Stage
{
    // How long the loop may rest when only updates and conditions want to be asked again.
    private const double IdleFrame = 0.05;

    // What goes on without a change to be seen, such as a tween that waits for its turn, needs no more frames than a display shows.
    internal const double UnseenFrame = 1.0 / 60;

    // What moves for as long as it is shown, a lamp or a hint, looks the same with half the pictures. A frame may come a little early.
    private const double LoopFrame = (2 * UnseenFrame) - 0.004;

    // What has moved is drawn once more, exactly, when it has stood for so long: longer than a loop takes to step on.
    private const double SettlingTime = 0.05;

    // So much of a displayed frame may go into work that has piled up.
    private const double LongestCatchUp = 0.008;

    // A tween never jumps by more than this, however long the program was held up.
    private const float LongestMotionStep = 0.1f;

    private static readonly ConcurrentDictionary<Type, bool> Steppers = new();

    private readonly long _startedAt;
    private readonly List<Component?> _steppers = [];
    private readonly List<Routine> _routines = [];
    private readonly List<Motion> _motions = [];
    private readonly List<(double At, SceneObject Target)> _doomed = [];
    private readonly List<(double At, Action Call)> _calls = [];
    private long _frameAt;
    private long _frame;
    private long _drawnInFrame = -1;
    private long _movedInFrame = -1;
    private double _loopsSteppedAt;
    private double _settlesAt = double.MaxValue;

    /// <summary>Wakes the frame loop from another thread; the window sets it.</summary>
    public Action? Wake { get; set; }

    /// <summary>Seconds since the stage was made, as of this frame.</summary>
    public double Now { get; private set; }

    /// <summary>Seconds that the last frame took.</summary>
    public float Delta { get; private set; }

    /// <summary>Seconds for which the player could look: while the program was held up, nothing new was to be seen.</summary>
    internal double SeenTime { get; private set; }

    /// <summary>Whether what moves in a loop steps on in this frame.</summary>
    internal bool StepsLoops { get; private set; }

    /// <summary>Counts the frames.</summary>
    internal long FrameNumber => _frame;

    /// <summary>True when the picture on the screen is no longer right.</summary>
    public bool NeedsDraw { get; private set; } = true;

    /// <summary>Keeps the loop at full speed for the next frame, for work that waits without moving anything.</summary>
    public bool HasWork { get; set; }

    /// <summary>Marks the whole picture on the screen as outdated.</summary>
    public void Redraw()
    {
        NeedsDraw = true;
        _changes.Forget();
    }

    /// <summary>Tells that something looks different; what that is, the next drawing finds out.</summary>
    internal void DrawSoon() => NeedsDraw = true;

    /// <summary>Tells that something has moved, though not yet so far that it has to be drawn anew.</summary>
    public void MoveUnseen() => _movedInFrame = _frame;

    /// <summary>Runs an action on the main thread at the start of the next frame; callable from every thread.</summary>
    public void Post(Action action)
    {
        _posted.Enqueue(action);
        Wake?.Invoke();
    }

    /// <summary>Calls once after so many seconds.</summary>
    public void After(double seconds, Action call) => _calls.Add((Now + seconds, call));

    /// <summary>Starts a motion of an object; it ends when the object is switched off.</summary>
    public void Run(Motion motion, SceneObject target)
    {
        motion.Target = target;
        motion.IsRunning = true;
        _motions.Add(motion);
    }

    /// <summary>Stops every motion of the object.</summary>
    public void StopMotions(SceneObject target)
    {
        for (var i = 0; i < _motions.Count; i++)
        {
            if (_motions[i].Target == target)
            {
                _motions[i].IsRunning = false;
            }
        }
    }

    /// <summary>The running motions of an object.</summary>
    public IEnumerable<Motion> MotionsOf(SceneObject target) => _motions.Where(motion => motion.IsRunning && motion.Target == target);

    /// <summary>Seconds that the loop may rest before the next frame: none while something moves.</summary>
    public double RestTime()
    {
        // What has just changed goes on changing, as far as anybody can tell before the next frame.
        if (NeedsDraw || HasWork || _drawnInFrame == _frame || !_posted.IsEmpty)
        {
            return 0;
        }

        var rest = _motions.Count > 0 || _movedInFrame == _frame ? UnseenFrame : IdleFrame;
        var now = Clock.GetElapsedTime(_startedAt).TotalSeconds;
        rest = Math.Min(rest, _settlesAt - now);
        for (var i = 0; i < _routines.Count; i++)
        {
            if (!_routines[i].WaitsForCondition)
            {
                rest = Math.Min(rest, _routines[i].DueAt - now);
            }
        }

        return Math.Max(0, rest);
    }

    /// <summary>Runs one frame: posted actions, updates, routines, motions, then what is to be destroyed.</summary>
    public void Frame()
    {
        var at = Clock.GetTimestamp();
        Delta = (float)Clock.GetElapsedTime(_frameAt, at).TotalSeconds;
        Now = Clock.GetElapsedTime(_startedAt, at).TotalSeconds;
        SeenTime += Math.Min(Delta, LongestMotionStep);
        _frameAt = at;
        _frame++;
        HasWork = false;
        StepsLoops = Now - _loopsSteppedAt >= LoopFrame;
        _loopsSteppedAt = StepsLoops ? Now : _loopsSteppedAt;

        for (var waiting = _posted.Count; waiting > 0 && _posted.TryDequeue(out var action); waiting--)
        {
            Guard(action, static a => a(), "posted action");
        }

        Input.Update();
        StepComponents();
        StepRoutines();
        StepMotions();
        RunDue();
        NeedsDraw |= Now >= _settlesAt;
    }

    /// <summary>Runs more frames while work waits, so that what is done once a frame is not held to the pace of the display.</summary>
    public void CatchUp()
    {
        for (var begun = Clock.GetTimestamp(); HasWork && Clock.GetElapsedTime(begun).TotalSeconds < LongestCatchUp;)
        {
            Frame();
        }
    }

    /// <summary>Told after each drawing, whether something in it was on its way.</summary>
    internal void SettleLater(bool hasMoved) => _settlesAt = hasMoved ? Now + SettlingTime : double.MaxValue;

    internal void Register(Component component)
    {
        if (Steppers.GetOrAdd(component.GetType(), HasFrameSteps))
        {
            _steppers.Add(component);
        }
    }

    internal void Run(Routine routine)
    {
        _routines.Add(routine);
        routine.Step(Now, _frame);
    }

    internal void DestroyLater(SceneObject target, float after) => _doomed.Add((Now + after, target));

    private static bool HasFrameSteps(Type type) =>
        Overrides(type, nameof(Component.Update)) || Overrides(type, nameof(Component.Started));

    private static bool Overrides(Type type, string step) =>
        type.GetMethod(step, System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.NonPublic | System.Reflection.BindingFlags.Public)!
            .DeclaringType != typeof(Component);

    private void StepComponents()
    {
        var count = _steppers.Count;
        for (var i = 0; i < count; i++)
        {
            var component = _steppers[i];
            if (component is not { IsOn: true })
            {
                _steppers[i] = null;
                continue;
            }

            if (!component.IsStarted)
            {
                component.IsStarted = true;
                Guard(component, static c => c.Started(), nameof(Component.Started));
            }

            if (component.IsOn)
            {
                Guard(component, static c => c.Update(c.Stage.Delta), nameof(Component.Update));
            }
        }

        _steppers.RemoveAll(static component => component == null);
    }

    private void StepRoutines()
    {
        var count = _routines.Count;
        for (var i = 0; i < count; i++)
        {
            _routines[i].Step(Now, _frame);
        }

        _routines.RemoveAll(static routine => !routine.IsRunning);
    }

    private void StepMotions()
    {
        var seconds = Math.Min(Delta, LongestMotionStep);
        var count = _motions.Count;
        for (var i = 0; i < count; i++)
        {
            var motion = _motions[i];
            try
            {
                if (motion.IsRunning && motion.Step(seconds))
                {
                    motion.IsRunning = false;
                }
            }
            catch (Exception exception) when (Keeps(exception, motion.GetType().Name))
            {
                motion.IsRunning = false;
            }
        }

        _motions.RemoveAll(static motion => !motion.IsRunning);
    }

    private void RunDue()
    {
        for (var i = 0; i < _calls.Count; i++)
        {
            if (_calls[i].At <= Now)
            {
                var call = _calls[i].Call;
                _calls.RemoveAt(i--);
                Guard(call, static c => c(), "delayed call");
            }
        }

        for (var i = 0; i < _doomed.Count; i++)
        {
            if (_doomed[i].At <= Now)
            {
                var target = _doomed[i].Target;
                _doomed.RemoveAt(i--);
                target.DestroyNow();
            }
        }
    }
}
