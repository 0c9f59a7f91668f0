using Skivo.Platform.Scene;

namespace Skivo.Client;

/// <summary>Work that runs away from the main thread: a routine waits for it and takes what came out.</summary>
public sealed class Job<T> : IPending
{
    private volatile bool _isDone;

    private Job()
    {
    }

    public bool IsDone => _isDone;

    /// <summary>What came out; the type's default while it runs and after a failure.</summary>
    public T? Value { get; private set; }

    /// <summary>Why it failed, or null.</summary>
    public string? Error { get; private set; }

    /// <summary>Starts the work. The last call is made on its thread once it is done.</summary>
    internal static Job<T> Start(Func<T> work, Action ended)
    {
        var job = new Job<T>();
        Task.Run(() =>
        {
            try
            {
                job.Value = work();
            }
            catch (Exception exception)
            {
                // Whatever it is, the one who waits has to hear of it.
                job.Error = exception.Message;
            }

            job._isDone = true;
            ended();
        });
        return job;
    }
}
