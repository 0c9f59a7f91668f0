/*
 * Lets a MusicPlayer fill streams of a FakeAudio and looks at the samples that arrive. Enough says
 * how many samples a test needs and is set before the music starts; Heard then waits for one
 * filled stream. A piece is 1000 equal samples, so the value of a sample tells which piece it
 * belongs to.
 */
using Skivo.Platform.Diagnostics;
using Skivo.Platform.Headless;
using Skivo.Platform.Sound;

namespace Skivo.Platform.Tests.Sound;

public class MusicPlayerTests
{
    /// <summary>
    /// Counted in samples, not frames: 96,000 a second is what two channels at 48 kHz give.
    /// </summary>
    private const int HalfSecond = 48_000;

    private readonly FakeAudio _audio = new();
    private readonly MusicPlayer _music;

    public MusicPlayerTests() => _music = new MusicPlayer(_audio, new Log(), new ManualClock());

    [Fact]
    public async Task Several_pieces_follow_each_other_with_half_a_second_between()
    {
        _audio.Enough = 4 * (1000 + HalfSecond);
        // Nothing is open yet. The single stream at the end shows that the two starts together
        // took only one.
        _music.Start(loop: true);
        _music.Open([Piece(1), Piece(2), Piece(3)]);
        _music.Start(loop: true);

        var heard = await Heard();
        int[] pieces = [.. Enumerable.Range(0, 4).Select(i => (int)heard[i * (1000 + HalfSecond)])];
        // The first piece may be any of the three; only the order is checked: 1, 2, 3, then 3 % 3
        // + 1 = 1.
        Assert.All(pieces.Zip(pieces.Skip(1)), pair => Assert.Equal(pair.First % 3 + 1, pair.Second));
        Assert.All(heard.Skip(1000).Take(HalfSecond), sample => Assert.Equal(0, sample));
        Assert.Single(_audio.Used);
    }

    [Fact]
    public async Task A_single_piece_goes_round_without_a_pause()
    {
        _audio.Enough = 5000;
        _music.Open([Piece(7)]);
        _music.Start(loop: true);
        Assert.All(await Heard(), sample => Assert.Equal(7, sample));
    }

    [Fact]
    public async Task Stopped_music_can_start_again()
    {
        _audio.Enough = 5000;
        _music.Open([Piece(7)]);
        _music.Start(loop: true);
        await Heard();
        _music.Stop();
        Assert.False(_music.IsPlaying);
        _music.Start(loop: true);
        await Heard();
        // Stopping gives up the stream, so the second start must take a new one.
        Assert.Equal(2, _audio.Used.Length);
    }

    private async Task<List<short>> Heard() =>
        (await _audio.Filled.Reader.ReadAsync(TestContext.Current.CancellationToken)).Samples;

    private static Func<IEnumerable<ReadOnlyMemory<short>>> Piece(short sample) =>
        () => [Enumerable.Repeat(sample, 1000).ToArray()];
}
