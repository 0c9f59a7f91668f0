/*
 * Takes the place of the audio device in tests: what is played is collected in lists, and what a
 * microphone hears comes from a queue that the test fills. Streams remember the FakeAudio that
 * made them, so its settings also change how they answer later. No time passes here and nothing is
 * ever played out, so a stream's waiting sound grows with each Put until it is cleared.
 */
using System.Threading.Channels;
using Skivo.Platform.Sound;

namespace Skivo.Platform.Tests.Sound;

/// <summary>A loudspeaker that keeps what it was given, and microphones that hear what a test says.</summary>
internal sealed class FakeAudio : IAudioDevice
{
    /// <summary>
    /// Guards the list of streams, which can be added to on one thread while a test reads Used on
    /// another.
    /// </summary>
    private readonly Lock _lock = new();
    private readonly List<Stream> _streams = [];

    public float Gain { get; set; } = 1;

    public bool Connected { get; set; } = true;

    public int Attempts { get; private set; }

    /// <summary>After so many samples a stream says that it has enough for a long time, and is <see cref="Filled"/>.</summary>
    public int Enough { get; set; } = int.MaxValue;

    /// <summary>
    /// Lets a test wait for a stream to be filled instead of asking again and again.
    /// </summary>
    public Channel<Stream> Filled { get; } = Channel.CreateUnbounded<Stream>();

    public Queue<short[]> Heard { get; } = new();

    public IReadOnlyList<string> Microphones => Connected ? ["Desk"] : [];

    /// <summary>The streams on which something was played.</summary>
    public Stream[] Used
    {
        get
        {
            lock (_lock)
            {
                // A copy, so the caller can go through it after the lock is released. Streams that
                // were created but never given a sample are left out.
                return [.. _streams.Where(stream => stream.Samples.Count > 0)];
            }
        }
    }

    public bool Open(out string problem)
    {
        // Counts failed attempts as well, so a test can see whether opening is tried again.
        Attempts++;
        // Set even on success; only the returned value tells whether the device opened.
        problem = "nothing is plugged in";
        return Connected;
    }

    public IAudioStream CreateStream()
    {
        lock (_lock)
        {
            _streams.Add(new Stream(this));
            return _streams[^1];
        }
    }

    public IAudioCapture? Capture(string microphone, int frequency, out string problem)
    {
        problem = "nothing is plugged in";
        // The name and the frequency make no difference, and all captures share the queue Heard,
        // so what one reads is gone for the others.
        return Connected ? new Ear(this) : null;
    }

    public void Dispose()
    {
    }

    internal sealed class Stream(FakeAudio audio) : IAudioStream
    {
        private bool _full;

        public List<short> Samples { get; } = [];

        public float Gain { get; set; }

        /// <summary>
        /// 96,000 samples count as one second. Once the stream is full it reports 1000 seconds, so
        /// whoever feeds it has no reason to go on, and Clear doesn't change that.
        /// </summary>
        public float Waiting => _full ? 1000 : Samples.Count / 96_000f;

        public void Prepare(int channels, int frequency, float pitch)
        {
        }

        public void Put(ReadOnlySpan<short> samples)
        {
            Samples.AddRange(samples);
            // Checked after the whole block is taken, so there can be more samples than Enough.
            // The flag makes sure that a stream is announced in Filled once.
            if (!_full && Samples.Count >= audio.Enough)
            {
                _full = true;
                audio.Filled.Writer.TryWrite(this);
            }
        }

        public void Finish()
        {
        }

        public void Clear() => Samples.Clear();

        public void Dispose()
        {
        }
    }

    private sealed class Ear(FakeAudio audio) : IAudioCapture
    {
        public int Read(Span<short> samples)
        {
            if (!audio.Heard.TryDequeue(out var heard))
            {
                // Zero means that nothing was heard; a read doesn't wait.
                return 0;
            }

            heard.AsSpan(0, Math.Min(heard.Length, samples.Length)).CopyTo(samples);
            // What doesn't fit is kept for a later read: of 500 samples heard with room for 200,
            // 200 are returned and 300 go back into the queue.
            if (heard.Length > samples.Length)
            {
                audio.Heard.Enqueue(heard[samples.Length..]);
            }

            return Math.Min(heard.Length, samples.Length);
        }

        public void Dispose()
        {
        }
    }
}
