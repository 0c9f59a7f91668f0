using Skivo.Platform.Diagnostics;
using Skivo.Platform.Templates;

namespace Skivo.Platform.Sound;

/// <summary>
/// Plays effects by index, and hands out music and sources. Without a loudspeaker all of it stays silent, and the game goes on.
/// </summary>
public sealed class SoundPlayer : IDisposable
{
    private const int StreamCount = 16;
    private static readonly TimeSpan Retry = TimeSpan.FromSeconds(30);

    private readonly IAudioDevice _device;
    private readonly Content _content;
    private readonly Log _log;
    private readonly TimeProvider _clock;
    private readonly CancellationTokenSource _end = new();
    private readonly SoundClip?[] _effects = new SoundClip?[256];
    private readonly Random _random = new();
    private volatile IAudioStream[] _streams = [];
    private float _volume;

    public SoundPlayer(IAudioDevice device, Content content, Log log, TimeProvider clock)
    {
        _device = device;
        _content = content;
        _log = log;
        _clock = clock;
        Music = new MusicPlayer(device, log, clock);
    }

    /// <summary>The background music.</summary>
    public MusicPlayer Music { get; }

    /// <summary>The loudness of everything, in decibels: 0 is as made, -30 nearly nothing.</summary>
    public float MasterVolume
    {
        get => _volume;
        set
        {
            _volume = value;
            _device.Gain = MathF.Pow(10, value / 20);
        }
    }

    /// <summary>Opens the loudspeaker and makes the sounds, on another thread; the task ends when all can be heard.</summary>
    public Task Start() => Task.Run(Prepare);

    /// <summary>Plays an effect beside whatever sounds already; an index without one is silent.</summary>
    public void Play(int effect, float volume = 1)
    {
        var streams = _streams;
        if (volume <= 0 || streams.Length == 0 || (uint)effect >= _effects.Length || Volatile.Read(ref _effects[effect]) is not { } clip)
        {
            return;
        }

        // The one that is silent or nearly done: only a seventeenth sound at once cuts another one off.
        var stream = streams[0];
        var least = float.MaxValue;
        foreach (var candidate in streams)
        {
            var waiting = candidate.Waiting;
            if (waiting < least)
            {
                (stream, least) = (candidate, waiting);
            }

            if (waiting <= 0)
            {
                break;
            }
        }

        if (least > 0)
        {
            stream.Clear();
        }

        stream.Gain = volume;
        stream.Prepare(clip.Channels, clip.Frequency, 1 + clip.Vary * (2 * _random.NextSingle() - 1));
        stream.Put(clip.Samples);
        stream.Finish();
    }

    /// <summary>A source of its own, for a recording that somebody sent.</summary>
    public SoundSource CreateSource() => new(this);

    public void Dispose()
    {
        _end.Cancel();
        Music.Dispose();
        foreach (var stream in Interlocked.Exchange(ref _streams, []))
        {
            stream.Dispose();
        }

        _device.Dispose();
    }

    internal IAudioStream? CreateStream() => _streams.Length > 0 ? _device.CreateStream() : null;

    private async Task Prepare()
    {
        try
        {
            var told = false;
            while (!_device.Open(out var problem))
            {
                _end.Token.ThrowIfCancellationRequested();
                if (!told)
                {
                    _log.Warning($"No sound: {problem}");
                    told = true;
                }

                // Headphones may be plugged in later.
                await Task.Delay(Retry, _clock, _end.Token);
            }

            _streams = [.. Enumerable.Range(0, StreamCount).Select(_ => _device.CreateStream())];
            var recipes = new SoundRecipes(_content);
            Music.Open(recipes.Music);
            foreach (var (index, clip) in recipes.RenderEffects())
            {
                Volatile.Write(ref _effects[index], clip);
                _end.Token.ThrowIfCancellationRequested();
            }
        }
        catch (OperationCanceledException)
        {
            // The game ends.
        }
        catch (Exception exception)
        {
            _log.Exception(nameof(SoundPlayer), exception);
        }
    }
}
