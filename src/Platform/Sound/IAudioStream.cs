namespace Skivo.Platform.Sound;

/// <summary>Samples on their way to the loudspeaker.</summary>
public interface IAudioStream : IDisposable
{
    /// <summary>The loudness as a factor; it also changes what is already on its way.</summary>
    float Gain { set; }

    /// <summary>The seconds that are still to be heard.</summary>
    float Waiting { get; }

    /// <summary>Says what the next samples are; a pitch above 1 plays them faster and higher.</summary>
    void Prepare(int channels, int frequency, float pitch);

    /// <summary>Adds samples behind those that still wait.</summary>
    void Put(ReadOnlySpan<short> samples);

    /// <summary>Says that nothing follows for now, so that the very last samples are played as well.</summary>
    void Finish();

    /// <summary>Drops what still waits.</summary>
    void Clear();
}
