/*
 * Opens the default playback device, makes the streams that play on it, and lists and opens
 * microphones. SDL's audio subsystem is started on demand by Open or Capture, through Start. Open
 * has to succeed before CreateStream, because a stream is bound to the speaker once, when it is
 * made. One lock guards the device and the started and closed flags, and Dispose ends the object
 * for good.
 */
using SDL;
using Skivo.Platform.Sound;
using static SDL.SDL3;

namespace Skivo.Platform.Desktop.Audio;

/// <summary>
/// Loudspeaker and microphones by SDL. It starts only SDL's sound, and can do so on any thread once the window is open.
/// </summary>
public sealed unsafe class SdlAudio : IAudioDevice
{
    private readonly Lock _lock = new();
    private bool _started;
    /// <summary>
    /// Set by Dispose, so that a late Open or Capture cannot start the subsystem again.
    /// </summary>
    private bool _closed;
    /// <summary>
    /// 0 means that no speaker is open.
    /// </summary>
    private SDL_AudioDeviceID _speaker;
    private float _gain = 1;

    public float Gain
    {
        get => _gain;
        set
        {
            lock (_lock)
            {
                // Kept even without a speaker; Open applies it once there is one.
                _gain = value;
                if (_speaker != 0)
                {
                    SDL_SetAudioDeviceGain(_speaker, value);
                }
            }
        }
    }

    public IReadOnlyList<string> Microphones
    {
        get
        {
            lock (_lock)
            {
                // Does not start SDL's audio itself, so the list is empty until Open or Capture
                // has done so.
                return [.. Recorders().Select(recorder => recorder.Name)];
            }
        }
    }

    public bool Open(out string problem)
    {
        lock (_lock)
        {
            problem = "";
            if (_speaker != 0)
            {
                return true;
            }

            if (Start())
            {
                // The default device: SDL moves on by itself when the player plugs in headphones.
                var spec = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = 48_000 };
                _speaker = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &spec);
                if (_speaker != 0)
                {
                    SDL_SetAudioDeviceGain(_speaker, _gain);
                    return true;
                }
            }

            problem = SDL_GetError() ?? "";
            return false;
        }
    }

    public IAudioStream CreateStream()
    {
        lock (_lock)
        {
            return new SdlAudioStream(_speaker);
        }
    }

    public IAudioCapture? Capture(string microphone, int frequency, out string problem)
    {
        lock (_lock)
        {
            problem = "";
            if (Start())
            {
                // A name that is not found yields the default tuple with device 0, which selects
                // the default microphone below. Of two devices with the same name, the first is
                // taken.
                var device = Recorders().FirstOrDefault(recorder => recorder.Name == microphone).Device;
                var spec = new SDL_AudioSpec { format = SDL_AUDIO_S16, channels = 1, freq = frequency };
                // SDL converts from the device's own format to this one. Without a callback the
                // samples wait in the stream until they are read.
                var stream = SDL_OpenAudioDeviceStream(device == 0 ? SDL_AUDIO_DEVICE_DEFAULT_RECORDING : device, &spec, null, 0);
                // SDL opens such a device paused, so nothing is recorded before it is resumed.
                if (stream != null && SDL_ResumeAudioStreamDevice(stream))
                {
                    SdlAudioStream.Own(stream);
                    return new SdlAudioCapture(stream);
                }

                SDL_DestroyAudioStream(stream);
            }

            problem = SDL_GetError() ?? "";
            return null;
        }
    }

    public void Dispose()
    {
        lock (_lock)
        {
            _closed = true;
            if (_speaker != 0)
            {
                SDL_CloseAudioDevice(_speaker);
                _speaker = 0;
            }

            if (_started)
            {
                _started = false;
                // Streams already handed out outlive this, because Own turned off their automatic
                // cleanup; their holders still dispose them.
                SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
            }
        }
    }

    /// <summary>
    /// Callers hold the lock. SDL counts its starts, so a repeated call must not start it again:
    /// Dispose quits just once. After a failure the next call tries anew.
    /// </summary>
    private bool Start()
    {
        // On a machine without a sound card ALSA would fill the terminal with its complaints. A driver that somebody has named stays.
        if (OperatingSystem.IsLinux() && !Directory.Exists("/dev/snd"))
        {
            // Must come before the start below, where SDL chooses its driver.
            SDL_SetHintWithPriority(SDL_HINT_AUDIO_DRIVER, "pipewire,pulseaudio", SDL_HintPriority.SDL_HINT_DEFAULT);
        }

        return _started || (_started = !_closed && SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO));
    }

    private List<(SDL_AudioDeviceID Device, string Name)> Recorders()
    {
        var recorders = new List<(SDL_AudioDeviceID, string)>();
        if (_started && SDL_GetAudioRecordingDevices() is { } devices)
        {
            // The list belongs to the caller, and disposing it frees SDL's memory.
            using (devices)
            {
                for (var i = 0; i < devices.Count; i++)
                {
                    recorders.Add((devices[i], SDL_GetAudioDeviceName(devices[i]) ?? ""));
                }
            }
        }

        return recorders;
    }
}
