/*
 * Feeds 16-bit samples to an SDL stream bound to the speaker, where SDL converts them to the
 * device's format. Prepare describes the samples, Put queues them, and Finish marks their end,
 * while Waiting tells how much is still to be heard. The lock keeps these calls apart from
 * Dispose, which destroys the stream.
 */
using SDL;
using Skivo.Platform.Sound;
using static SDL.SDL3;

namespace Skivo.Platform.Desktop.Audio;

/// <summary>A stream that SDL mixes with the others. SDL has its own thread for that, which never runs code of ours.</summary>
internal sealed unsafe class SdlAudioStream : IAudioStream
{
    private readonly Lock _lock = new();
    private SDL_AudioStream* _stream;
    /// <summary>
    /// Describes the input. Prepare changes channels and frequency, but the format stays 16-bit
    /// because Put takes shorts.
    /// </summary>
    private SDL_AudioSpec _spec = new() { format = SDL_AUDIO_S16, channels = 2, freq = 48_000 };

    public SdlAudioStream(SDL_AudioDeviceID speaker)
    {
        fixed (SDL_AudioSpec* spec = &_spec)
        {
            _stream = SDL_CreateAudioStream(spec, spec);
        }

        Own(_stream);
        SDL_BindAudioStream(speaker, _stream);
    }

    /// <summary>Keeps SDL from freeing a stream when its sound ends: whoever still holds it would touch freed memory.</summary>
    public static void Own(SDL_AudioStream* stream) =>
        SDL_SetBooleanProperty(SDL_GetAudioStreamProperties(stream), SDL_PROP_AUDIOSTREAM_AUTO_CLEANUP_BOOLEAN, false);

    public float Gain
    {
        set
        {
            lock (_lock)
            {
                SDL_SetAudioStreamGain(_stream, value);
            }
        }
    }

    public float Waiting
    {
        get
        {
            lock (_lock)
            {
                SDL_AudioSpec heard;
                if (!SDL_GetAudioStreamFormat(_stream, null, &heard))
                {
                    return 0;
                }

                // Available bytes are counted in the output format, not that of Put. For stereo
                // 32-bit floats at 48,000 Hz a frame is 2 * 4 = 8 bytes, so 192,000 bytes are half
                // a second.
                var frame = heard.channels * (int)(((uint)heard.format & SDL_AUDIO_MASK_BITSIZE) / 8);
                return SDL_GetAudioStreamAvailable(_stream) / (float)(frame * heard.freq);
            }
        }
    }

    public void Prepare(int channels, int frequency, float pitch)
    {
        lock (_lock)
        {
            _spec.channels = channels;
            _spec.freq = frequency;
            fixed (SDL_AudioSpec* spec = &_spec)
            {
                // The null leaves the output side as it is.
                SDL_SetAudioStreamFormat(_stream, spec, null);
            }

            SDL_SetAudioStreamFrequencyRatio(_stream, pitch);
        }
    }

    public void Put(ReadOnlySpan<short> samples)
    {
        lock (_lock)
        {
            fixed (short* start = samples)
            {
                // SDL copies the samples, so they need to stay pinned just for this call.
                SDL_PutAudioStreamData(_stream, (nint)start, samples.Length * sizeof(short));
            }
        }
    }

    public void Finish()
    {
        lock (_lock)
        {
            // SDL may hold back the last samples for resampling until more arrive; flushing lets
            // them play.
            SDL_FlushAudioStream(_stream);
        }
    }

    public void Clear()
    {
        lock (_lock)
        {
            SDL_ClearAudioStream(_stream);
        }
    }

    public void Dispose()
    {
        lock (_lock)
        {
            SDL_DestroyAudioStream(_stream);
            // After this SDL gets a null stream and refuses it, so late calls and a second Dispose
            // do nothing.
            _stream = null;
        }
    }
}
