namespace Skivo.Platform.Sound;

/// <summary>Plays one recording at a time.</summary>
public sealed class SoundSource : IDisposable
{
    private readonly SoundPlayer _player;
    private IAudioStream? _stream;

    internal SoundSource(SoundPlayer player) => _player = player;

    /// <summary>The recording that was played last.</summary>
    public SoundClip? Clip { get; private set; }

    public bool IsPlaying => _stream?.Waiting > 0;

    /// <summary>Plays a recording from its start; one that still sounds is cut off.</summary>
    public void Play(SoundClip clip, float volume = 1)
    {
        Stop();
        Clip = clip;
        _stream ??= _player.CreateStream();
        if (_stream is { } stream)
        {
            stream.Gain = volume;
            stream.Prepare(clip.Channels, clip.Frequency, 1);
            stream.Put(clip.Samples);
            stream.Finish();
        }
    }

    public void Stop() => _stream?.Clear();

    public void Dispose()
    {
        _stream?.Dispose();
        _stream = null;
    }
}
