using Skivo.Platform.Diagnostics;

namespace Skivo.Platform.Sound;

/// <summary>Listens into a loop of a few seconds: once it is full, the newest sound takes the place of the oldest.</summary>
public sealed class Microphone(IAudioDevice device, Log log) : IDisposable
{
    private readonly Lock _lock = new();
    private readonly Spectrum _spectrum = new();
    private readonly short[] _latest = new short[Spectrum.Length];
    private short[] _samples = [];
    private IAudioCapture? _capture;
    private long _heard;
    private int _attempt;

    /// <summary>The names of the microphones now connected.</summary>
    public IReadOnlyList<string> Devices => device.Microphones;

    public int Frequency { get; private set; } = 48_000;

    /// <summary>True from the start until the end, or until it turns out that the device doesn't work.</summary>
    public bool IsCapturing { get; private set; }

    /// <summary>The place in the loop where the next sample will stand; 0 until the device has delivered.</summary>
    public int Position
    {
        get
        {
            lock (_lock)
            {
                Collect();
                return _samples.Length == 0 ? 0 : (int)(_heard % _samples.Length);
            }
        }
    }

    /// <summary>Begins to listen; the task ends when the device is open, which may take a moment, or has failed.</summary>
    public Task Start(string microphone, int seconds = 10, int frequency = 48_000)
    {
        End();
        int attempt;
        lock (_lock)
        {
            Frequency = frequency;
            _samples = new short[seconds * frequency];
            _heard = 0;
            IsCapturing = true;
            attempt = ++_attempt;
        }

        return Task.Run(() => Open(microphone, frequency, attempt));
    }

    /// <summary>Stops listening and frees the device; the loop keeps what it holds.</summary>
    public void End()
    {
        lock (_lock)
        {
            Collect();
            IsCapturing = false;
            _capture?.Dispose();
            _capture = null;
        }
    }

    /// <summary>What was heard since the start, oldest first, at most one loop.</summary>
    public SoundClip Take()
    {
        lock (_lock)
        {
            Collect();
            var samples = new short[Math.Min(_heard, _samples.Length)];
            Latest(samples);
            return new SoundClip(samples, 1, Frequency);
        }
    }

    /// <summary>How strong each pitch sounds now, in 512 bins from 0 to half the frequency; 1 is the loudest tone there is.</summary>
    public void GetSpectrum(Span<float> bins)
    {
        lock (_lock)
        {
            Collect();
            Latest(_latest);
            _spectrum.Read(_latest, bins);
        }
    }

    public void Dispose() => End();

    private void Open(string microphone, int frequency, int attempt)
    {
        var capture = device.Capture(microphone, frequency, out var problem);
        lock (_lock)
        {
            if (attempt != _attempt || !IsCapturing)
            {
                capture?.Dispose();
            }
            else if (capture == null)
            {
                IsCapturing = false;
                log.Warning($"The microphone doesn't work: {problem}");
            }
            else
            {
                _capture = capture;
            }
        }
    }

    private void Collect()
    {
        while (_capture != null)
        {
            var place = (int)(_heard % _samples.Length);
            var count = _capture.Read(_samples.AsSpan(place));
            _heard += count;
            if (count == 0)
            {
                return;
            }
        }
    }

    private void Latest(Span<short> target)
    {
        target.Clear();
        var count = (int)Math.Min(target.Length, Math.Min(_heard, _samples.Length));
        for (var i = 1; i <= count; i++)
        {
            target[^i] = _samples[(int)((_heard - i) % _samples.Length)];
        }
    }
}
