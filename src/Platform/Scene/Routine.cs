namespace Skivo.Platform.Scene;

/// <summary>A running timed routine: an iterator whose steps the stage runs between its waits.</summary>
public sealed class Routine
{
    private readonly IEnumerator<Wait> _steps;
    private Wait _wait;
    private double _dueAt;
    private long _lastFrame = -1;

    internal Routine(Component owner, IEnumerator<Wait> steps, string name)
    {
        Owner = owner;
        _steps = steps;
        Name = name;
    }

    /// <summary>The name by which it can be stopped.</summary>
    public string Name { get; }

    /// <summary>False once the last step has run, a step has failed, or it was stopped.</summary>
    public bool IsRunning { get; private set; } = true;

    internal Component Owner { get; }

    /// <summary>When the next step is due, for the frame loop's rest; a condition is asked again at the next frame.</summary>
    internal double DueAt => _wait.Length > 0 ? _dueAt : _dueAt + Stage.UnseenFrame;

    internal bool WaitsForCondition => _wait.IsCondition;

    /// <summary>Ends it; no further step runs.</summary>
    public void Stop()
    {
        if (!IsRunning)
        {
            return;
        }

        IsRunning = false;
        Owner.Object.Forget(this);
        Owner.Stage.Guard(this, static routine => routine._steps.Dispose(), Name);
    }

    /// <summary>Runs the next step if its wait is over, at most one a frame.</summary>
    internal void Step(double now, long frame)
    {
        if (!IsRunning || now < _dueAt || frame == _lastFrame)
        {
            return;
        }

        _lastFrame = frame;

        try
        {
            if (!_wait.IsOver())
            {
                return;
            }

            if (_steps.MoveNext())
            {
                _wait = _steps.Current;

                // The wait counts from the moment it was due, so that a chain of waits keeps its total length.
                var from = _wait.Length > 0 && _dueAt > 0 && now - _dueAt < 0.1 ? _dueAt : now;
                _dueAt = _wait.Length > 0 ? from + _wait.Length : now;
                return;
            }
        }
        catch (Exception exception) when (Owner.Stage.Keeps(exception, $"{Owner.GetType().Name}.{Name}"))
        {
        }

        if (IsRunning)
        {
            IsRunning = false;
            Owner.Object.Forget(this);
        }
    }

    internal static string NameOf(string expression)
    {
        var end = expression.IndexOf('(');
        var call = end < 0 ? expression : expression[..end];
        return call[(call.LastIndexOf('.') + 1)..].Trim();
    }
}
