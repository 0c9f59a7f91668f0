/*
 * Hands out the 16-bit samples that SDL has recorded so far, without waiting for more; the lock
 * keeps Read from using a stream that Dispose is destroying.
 */
using SDL;
using Skivo.Platform.Sound;
using static SDL.SDL3;

namespace Skivo.Platform.Desktop.Audio;

/// <summary>A microphone that SDL listens to; its device is closed with the stream.</summary>
internal sealed unsafe class SdlAudioCapture(SDL_AudioStream* stream) : IAudioCapture
{
    private readonly Lock _lock = new();
    private SDL_AudioStream* _stream = stream;

    public int Read(Span<short> samples)
    {
        lock (_lock)
        {
            fixed (short* start = samples)
            {
                // SDL counts in bytes: 960 bytes are 480 samples. A failure, as after Dispose,
                // gives 0.
                return Math.Max(0, SDL_GetAudioStreamData(_stream, (nint)start, samples.Length * sizeof(short))) / sizeof(short);
            }
        }
    }

    public void Dispose()
    {
        lock (_lock)
        {
            SDL_DestroyAudioStream(_stream);
            _stream = null;
        }
    }
}
