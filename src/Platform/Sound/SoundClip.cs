namespace Skivo.Platform.Sound;

/// <summary>A stretch of sound: 16-bit samples, the channels side by side.</summary>
public sealed record SoundClip(short[] Samples, int Channels, int Frequency)
{
    /// <summary>How far the pitch may wander from one playing to the next, so that ten dealt cards are not ten copies.</summary>
    public float Vary { get; init; }

    public int Frames => Samples.Length / Channels;

    public float Seconds => (float)Frames / Frequency;
}
