using System.Collections.Concurrent;
using Skivo.Platform.Sound;

namespace Skivo.Client.Tests.Social;

/// <summary>A loudspeaker that keeps what it is given, and a microphone that hears what the test says.</summary>
internal sealed class TestAudio : IAudioDevice
{
    private readonly ConcurrentQueue<short> _said = new();
    private volatile int _listeners;
    private int _frequency;

    public float Gain { get; set; } = 1;

    public IReadOnlyList<string> Microphones { get; set; } = ["test"];

    public bool IsListening => _listeners > 0;

    public ConcurrentQueue<short[]> Played { get; } = new();

    /// <summary>Gives a client this device, and waits until it can be heard.</summary>
    public static TestAudio PlugInto(TestPlayer player)
    {
        var (device, audio) = (new TestAudio(), player.App.AudioManager);
        audio.Loudspeaker = device;
        audio.Start();
        Assert.True(SpinWait.SpinUntil(() =>
        {
            audio.Player!.Play(2);
            return !device.Played.IsEmpty;
        }, TimeSpan.FromMinutes(1)));
        return device;
    }

    /// <summary>Sounds a tone, and holds time still until the microphone, which opens on another thread, has heard it.</summary>
    public short[] Say(double seconds, Action frame)
    {
        Assert.True(SpinWait.SpinUntil(() => IsListening, TimeSpan.FromMinutes(1)));
        short[] tone = [.. Enumerable.Range(0, (int)(seconds * _frequency)).Select(i => (short)(8000 * Math.Sin(i * Math.Tau / 32)))];
        Array.ForEach(tone, _said.Enqueue);
        Assert.True(SpinWait.SpinUntil(() =>
        {
            frame();
            return _said.IsEmpty;
        }, TimeSpan.FromMinutes(1)));
        return tone;
    }

    public bool Open(out string problem)
    {
        problem = "";
        return true;
    }

    public IAudioStream CreateStream() => new Stream(this);

    public IAudioCapture Capture(string microphone, int frequency, out string problem)
    {
        (problem, _frequency) = ("", frequency);
        Interlocked.Increment(ref _listeners);
        return new Ear(this);
    }

    public void Dispose()
    {
    }

    private sealed class Ear(TestAudio device) : IAudioCapture
    {
        public int Read(Span<short> samples)
        {
            var count = 0;
            while (count < samples.Length && device._said.TryDequeue(out var sample))
            {
                samples[count++] = sample;
            }

            return count;
        }

        public void Dispose() => Interlocked.Decrement(ref device._listeners);
    }

    private sealed class Stream(TestAudio device) : IAudioStream
    {
        public float Gain { get; set; }

        public float Waiting { get; private set; }

        public void Prepare(int channels, int frequency, float pitch)
        {
        }

        // It never runs dry, so that music is not made faster than anybody could hear it.
        public void Put(ReadOnlySpan<short> samples)
        {
            Waiting = 1000;
            device.Played.Enqueue(samples.ToArray());
        }

        public void Finish()
        {
        }

        public void Clear() => Waiting = 0;

        public void Dispose()
        {
        }
    }
}
