namespace Skivo.Protocol.Frames;

/// <summary>
/// A clock that stands still while work is under way. Where client and servers run in one process on such a clock,
/// each tells it of the bytes that it sends and has dealt with, so that time-outs hold however fast time passes.
/// </summary>
public interface IWorkClock
{
    /// <summary>So much work has begun: bytes sent, or a job started.</summary>
    void Begin(int amount = 1);

    /// <summary>So much of it is dealt with.</summary>
    void End(int amount = 1);
}
