namespace Skivo.Platform.Scene;

/// <summary>What a timed routine yields: until when it rests.</summary>
public readonly struct Wait
{
    private readonly Func<bool>? _until;

    private Wait(double seconds, Func<bool>? until)
    {
        Length = seconds;
        _until = until;
    }

    internal double Length { get; }

    internal bool IsCondition => _until != null;

    /// <summary>Rests until the next frame.</summary>
    public static Wait Frame => default;

    /// <summary>Rests for so many seconds of frame time.</summary>
    public static Wait Seconds(double seconds) => new(seconds, null);

    /// <summary>Rests until the condition holds; it is asked once a frame.</summary>
    public static Wait Until(Func<bool> condition) => new(0, condition);

    /// <summary>Rests until another routine has ended.</summary>
    public static Wait For(Routine? routine) => new(0, () => routine is not { IsRunning: true });

    /// <summary>Rests until the task is done, well or not.</summary>
    public static Wait For(Task task) => new(0, () => task.IsCompleted);

    /// <summary>Rests until the work has ended, well or not.</summary>
    public static Wait For(IPending work) => new(0, () => work.IsDone);

    internal bool IsOver() => _until == null || _until();
}
