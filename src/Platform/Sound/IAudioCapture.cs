namespace Skivo.Platform.Sound;

/// <summary>A microphone that listens until it is disposed.</summary>
public interface IAudioCapture : IDisposable
{
    /// <summary>Takes samples that have come in, as many as fit, and returns their number; it never waits.</summary>
    int Read(Span<short> samples);
}
