/*
 * Feeds a Microphone from a FakeAudio in place of a device. A test puts samples into the queue
 * Heard, and the next look at the microphone finds them, so nothing has to be waited for after
 * Start. xUnit makes a new object for each test, so the queue and the log start empty.
 */
using Skivo.Platform.Diagnostics;
using Skivo.Platform.Sound;

namespace Skivo.Platform.Tests.Sound;

public class MicrophoneTests
{
    private readonly FakeAudio _audio = new();
    private readonly Log _log = new();

    [Fact]
    public async Task A_full_loop_keeps_the_newest_sound()
    {
        using var microphone = new Microphone(_audio, _log);
        await microphone.Start("Desk", seconds: 1, frequency: 1000);
        Assert.Equal(0, microphone.Position);

        _audio.Heard.Enqueue([.. Enumerable.Range(0, 700).Select(i => (short)i)]);
        Assert.Equal(700, microphone.Position);
        Assert.Equal(700, microphone.Take().Frames);

        _audio.Heard.Enqueue([.. Enumerable.Range(700, 700).Select(i => (short)i)]);
        // The loop holds one second at 1000 Hz, so 1000 frames. After 1400 the place to write is
        // 1400 - 1000 = 400, and frames 0 to 399 are overwritten.
        Assert.Equal(400, microphone.Position);
        Assert.Equal(Enumerable.Range(400, 1000).Select(i => (short)i), microphone.Take().Samples);

        microphone.End();
        _audio.Heard.Enqueue([1]);
        Assert.Equal((false, 400), (microphone.IsCapturing, microphone.Position));
    }

    [Fact]
    public async Task A_tone_stands_in_its_bin()
    {
        using var microphone = new Microphone(_audio, _log);
        await microphone.Start("Desk");
        // The middle of bin 32 at 48 kHz is 1,500 Hz.
        _audio.Heard.Enqueue([.. Enumerable.Range(0, 4800).Select(i => (short)(16_384 * Math.Sin(2 * Math.PI * 1500 * i / 48_000)))]);

        var bins = new float[512];
        microphone.GetSpectrum(bins);
        // 512 bins share 24,000 Hz, 46.875 Hz each, and 32 * 46.875 = 1500. The height is 16,384 /
        // 32,768.
        Assert.Equal(0.5f, bins[32], 0.01f);
        // Bins 28 to 36 are left out because a tone also spreads into the neighbours of its bin.
        Assert.True(bins[..28].Concat(bins[37..]).Max() < 0.0001f);
    }

    [Fact]
    public async Task A_microphone_that_does_not_open_stops_capturing_and_says_why()
    {
        var lines = new List<string>();
        _log.Written += (_, text) => lines.Add(text);
        _audio.Connected = false;
        using var microphone = new Microphone(_audio, _log);
        await microphone.Start("Desk");
        Assert.False(microphone.IsCapturing);
        Assert.Single(lines);
        Assert.Equal(0, microphone.Take().Frames);
    }
}
