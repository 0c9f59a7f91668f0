/*
 * Checks which sounds a SoundPlayer hands to a FakeAudio, using the delivered recipes. Used lists
 * the streams that have been given sound, so its length tells whether a call to Play was heard.
 * Retries wait on the ManualClock, which moves only when a test advances it. What the player logs
 * is collected in _lines, to see that a fault is told only once.
 */
using Skivo.Platform.Diagnostics;
using Skivo.Platform.Headless;
using Skivo.Platform.Sound;
using Skivo.Platform.Templates;

namespace Skivo.Platform.Tests.Sound;

public class SoundPlayerTests
{
    private readonly FakeAudio _audio = new();
    private readonly Log _log = new();
    private readonly List<string> _lines = [];
    private readonly ManualClock _clock = new();

    public SoundPlayerTests() => _log.Written += (_, text) => _lines.Add(text);

    [Fact]
    public async Task Effects_overlap_and_only_known_ones_are_heard()
    {
        using var player = new SoundPlayer(_audio, SoundContent.Open(), _log, _clock);
        await player.Start();

        player.Play(10);
        player.Play(10);
        Assert.Equal(2, _audio.Used.Length);

        // Silence and numbers without an effect must not take a stream, so the count stays at 2.
        player.Play(10, volume: 0);
        player.Play(6);
        player.Play(-1);
        player.Play(5000);
        Assert.Equal(2, _audio.Used.Length);
    }

    [Fact]
    public async Task More_sounds_than_streams_cut_off_the_one_that_is_nearly_done()
    {
        using var player = new SoundPlayer(_audio, SoundContent.Open(), _log, _clock);
        await player.Start();

        player.Play(2);
        var shortest = Assert.Single(_audio.Used);
        // Kept as a number now, because the list itself grows when its stream is used again.
        var length = shortest.Samples.Count;
        // With the first this makes 17 sounds for 16 streams. The last one has to go into the
        // stream of effect 2, the shortest, which then holds the samples of both.
        for (var i = 0; i < 16; i++)
        {
            player.Play(24);
        }

        Assert.Equal(16, _audio.Used.Length);
        Assert.True(shortest.Samples.Count > 2 * length);
    }

    [Fact]
    public async Task Without_a_loudspeaker_it_says_so_once_and_plays_when_one_is_plugged_in()
    {
        _audio.Connected = false;
        using var player = new SoundPlayer(_audio, SoundContent.Open(), _log, _clock);
        // Not awaited: the task ends only once a loudspeaker has opened, and none is connected
        // yet.
        var ready = player.Start();
        player.Play(2);
        player.Music.Start(loop: true);
        while (_audio.Attempts < 3)
        {
            // Moves past the wait between two attempts; the yield lets the player's own
            // continuation run before the next look.
            _clock.Advance(TimeSpan.FromSeconds(30));
            await Task.Yield();
        }

        Assert.Single(_lines);
        Assert.Empty(_audio.Used);

        _audio.Connected = true;
        while (!ready.IsCompleted)
        {
            _clock.Advance(TimeSpan.FromSeconds(30));
            await Task.Yield();
        }

        player.Play(2);
        Assert.NotEmpty(_audio.Used);
        Assert.Single(_lines);
    }

    [Fact]
    public async Task Broken_recipes_leave_the_game_silent()
    {
        // Without recipes Start must still complete and Play must do nothing, with one line in the
        // log to tell why.
        using var player = new SoundPlayer(_audio, Content.Empty, _log, _clock);
        await player.Start();
        player.Play(2);
        Assert.Single(_lines);
    }
}
