using Microsoft.AspNetCore.Http;
using Skivo.House.Web;
using Skivo.Platform.Headless;
using Skivo.Platform.Services;
using Skivo.Protocol.Frames;

namespace Skivo.Client.Tests;

/// <summary>A clock for client and house in one process: whoever moves it waits until no work is under way.</summary>
public sealed class WorkClock : ManualClock, IWorkClock, IRequestWatch, IHoldWatch
{
    private const string NameHeader = "X-Request-Name";

    private static readonly TimeSpan Longest = TimeSpan.FromMinutes(1);

    private readonly Lock _lock = new();

    // Known one by one, not counted: the house notices late that a held request is gone, and that hold must not hide the next request.
    private readonly List<Asking> _requests = [];
    private TaskCompletionSource? _idle;
    private int _amount;

    /// <summary>Nothing is under way.</summary>
    public bool IsIdle
    {
        get
        {
            lock (_lock)
            {
                return _amount == 0 && _requests.TrueForAll(asking => asking.IsHeld && !asking.IsGivenUp);
            }
        }
    }

    /// <summary>Ends once all work is dealt with. One end may tell of it a little before the other has told that it began.</summary>
    public Task Idle
    {
        get
        {
            lock (_lock)
            {
                return IsIdle ? Task.CompletedTask : (_idle ??= new(TaskCreationOptions.RunContinuationsAsynchronously)).Task;
            }
        }
    }

    /// <summary>Waits for <see cref="Idle"/>, but not for ever.</summary>
    public Task IdleAsync(CancellationToken stop) => Idle.WaitAsync(Longest, stop);

    public void Begin(int amount = 1) => Change(() => _amount += amount);

    public void End(int amount = 1) => Change(() => _amount -= amount);

    public KeyValuePair<string, string> Begin(WebRequest request)
    {
        var asking = new Asking(request, Guid.NewGuid().ToString());
        Change(() => _requests.Add(asking));
        return new(NameHeader, asking.Name);
    }

    public void GiveUp(WebRequest request) => Change(() => _requests.Find(asking => asking.Request == request)?.IsGivenUp = true);

    public void End(WebRequest request) => Change(() => _requests.RemoveAll(asking => asking.Request == request));

    public bool Knows(HttpRequest request)
    {
        lock (_lock)
        {
            return Find(request) != null;
        }
    }

    public void Hold(HttpRequest request) => Change(() => Find(request)?.IsHeld = true);

    public void Resume(HttpRequest request) => Change(() => Find(request)?.IsHeld = false);

    private Asking? Find(HttpRequest request) => _requests.Find(asking => asking.Name == request.Headers[NameHeader]);

    private void Change(Action change)
    {
        lock (_lock)
        {
            change();
            if (IsIdle)
            {
                _idle?.TrySetResult();
                _idle = null;
            }
        }
    }

    private sealed record Asking(WebRequest Request, string Name)
    {
        public bool IsHeld { get; set; }

        public bool IsGivenUp { get; set; }
    }
}
