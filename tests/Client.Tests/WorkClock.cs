using Skivo.Platform.Headless;
using Skivo.Protocol.Frames;

namespace Skivo.Client.Tests;

/// <summary>A clock for client and house in one process: whoever moves it waits until no work is under way.</summary>
public sealed class WorkClock : ManualClock, IWorkClock
{
    private static readonly TimeSpan Longest = TimeSpan.FromSeconds(20);

    private readonly Lock _lock = new();
    private TaskCompletionSource? _idle;
    private int _amount;

    public void Begin(int amount = 1) => Add(amount);

    public void End(int amount = 1) => Add(-amount);

    /// <summary>Nothing is under way.</summary>
    public bool IsIdle => Volatile.Read(ref _amount) == 0;

    /// <summary>How often work has begun or ended.</summary>
    public int Changes { get; private set; }

    /// <summary>Ends once all work is dealt with. One end may tell of it a little before the other has told that it began.</summary>
    public Task Idle
    {
        get
        {
            lock (_lock)
            {
                return _amount == 0 ? Task.CompletedTask : (_idle ??= new(TaskCreationOptions.RunContinuationsAsynchronously)).Task;
            }
        }
    }

    /// <summary>Waits for <see cref="Idle"/>, but not for ever.</summary>
    public Task IdleAsync(CancellationToken stop) => Idle.WaitAsync(Longest, stop);

    private void Add(int amount)
    {
        lock (_lock)
        {
            _amount += amount;
            Changes++;
            if (_amount == 0)
            {
                _idle?.TrySetResult();
                _idle = null;
            }
        }
    }
}
