namespace Skivo.Platform.Scene;

/// <summary>Work that goes on elsewhere and that a routine can wait for.</summary>
public interface IPending
{
    /// <summary>Whether it has ended, well or not.</summary>
    bool IsDone { get; }
}
