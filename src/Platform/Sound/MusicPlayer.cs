using Skivo.Platform.Diagnostics;

namespace Skivo.Platform.Sound;

/// <summary>Plays pieces one after the other, made a few seconds ahead on another thread.</summary>
public sealed class MusicPlayer : IDisposable
{
    private const int Frequency = 48_000;
    private const float Ahead = 8;
    private static readonly TimeSpan Rest = TimeSpan.FromSeconds(3);
    private static readonly TimeSpan FadeStep = TimeSpan.FromMilliseconds(20);
    private static readonly short[] Pause = new short[Frequency];

    private readonly IAudioDevice _device;
    private readonly Log _log;
    private readonly TimeProvider _clock;
    private readonly Lock _lock = new();
    private IReadOnlyList<Func<IEnumerable<ReadOnlyMemory<short>>>> _pieces = [];
    private CancellationTokenSource? _playing;
    private bool? _wanted;
    private int _selected;

    internal MusicPlayer(IAudioDevice device, Log log, TimeProvider clock)
    {
        _device = device;
        _log = log;
        _clock = clock;
    }

    /// <summary>The loudness as a factor, for music started later.</summary>
    public float Volume { get; set; } = 0.3f;

    public bool IsPlaying
    {
        get
        {
            lock (_lock)
            {
                return _wanted != null;
            }
        }
    }

    /// <summary>
    /// Starts the music unless it plays. With <paramref name="loop"/> it goes on for ever: from the piece after the selected one
    /// through all of them with half a second between, or one piece without a pause. Else the selected piece is played once.
    /// </summary>
    public void Start(bool loop)
    {
        lock (_lock)
        {
            if (_wanted == null)
            {
                _wanted = loop;
                Begin();
            }
        }
    }

    /// <summary>Fades the music out at once.</summary>
    public void Stop()
    {
        lock (_lock)
        {
            _wanted = null;
            _playing?.Cancel();
            _playing = null;
        }
    }

    public void Dispose()
    {
        Stop();
        lock (_lock)
        {
            _pieces = [];
        }
    }

    /// <summary>Takes the pieces when there is something to play them on; music that was asked for before begins now.</summary>
    internal void Open(IReadOnlyList<Func<IEnumerable<ReadOnlyMemory<short>>>> pieces)
    {
        lock (_lock)
        {
            _pieces = pieces;
            _selected = Random.Shared.Next(pieces.Count);
            Begin();
        }
    }

    private void Begin()
    {
        if (_wanted is { } loop && _pieces.Count > 0)
        {
            _playing = new CancellationTokenSource();
            var stop = _playing.Token;
            _ = Task.Run(() => Play(loop, stop), CancellationToken.None);
        }
    }

    private async Task Play(bool loop, CancellationToken stop)
    {
        try
        {
            using var stream = _device.CreateStream();
            stream.Gain = Volume;
            stream.Prepare(2, Frequency, 1);
            try
            {
                foreach (var samples in Sequence(loop))
                {
                    stream.Put(samples.Span);
                    while (stream.Waiting > Ahead)
                    {
                        await Task.Delay(Rest, _clock, stop);
                    }

                    stop.ThrowIfCancellationRequested();
                }

                stream.Finish();
                while (stream.Waiting > 0)
                {
                    await Task.Delay(Rest, _clock, stop);
                }
            }
            catch (OperationCanceledException)
            {
                for (var gain = Volume; gain > 0.003f; gain *= 0.75f)
                {
                    stream.Gain = gain;
                    await Task.Delay(FadeStep, _clock, CancellationToken.None);
                }
            }
        }
        catch (Exception exception)
        {
            _log.Exception(nameof(MusicPlayer), exception);
        }
    }

    private IEnumerable<ReadOnlyMemory<short>> Sequence(bool loop)
    {
        do
        {
            if (loop && _pieces.Count > 1)
            {
                _selected = (_selected + 1) % _pieces.Count;
            }

            foreach (var samples in _pieces[_selected]())
            {
                yield return samples;
            }

            if (loop && _pieces.Count > 1)
            {
                yield return Pause;
            }
        }
        while (loop);
    }
}
