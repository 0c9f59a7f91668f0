namespace Skivo.Platform.Sound;

/// <summary>The machine's loudspeakers and microphones. Every call is safe from any thread.</summary>
public interface IAudioDevice : IDisposable
{
    /// <summary>The loudness of everything that is played, as a factor.</summary>
    float Gain { get; set; }

    /// <summary>The names of the microphones now connected; empty until the device was opened.</summary>
    IReadOnlyList<string> Microphones { get; }

    /// <summary>Opens the default loudspeaker, which can take a while; false tells why there is none.</summary>
    bool Open(out string problem);

    /// <summary>A new way to the open loudspeaker; all of them are heard together.</summary>
    IAudioStream CreateStream();

    /// <summary>Starts to listen with one channel, which can take a while; null tells why that fails.</summary>
    IAudioCapture? Capture(string microphone, int frequency, out string problem);
}
