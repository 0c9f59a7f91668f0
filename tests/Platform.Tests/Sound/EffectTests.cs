/*
 * Renders the sound effects from their recipes and measures the samples, so that a bad recipe is
 * found without listening. The limits apply to every rendered clip, while the list only says which
 * ones must exist.
 */
using Skivo.Platform.Sound;

namespace Skivo.Platform.Tests.Sound;

public class EffectTests
{
    /// <summary>
    /// The ranges stand for 0 to 5 and 44 to 62, as the second argument of Range is a count.
    /// </summary>
    private static readonly int[] Played =
    [
        .. Enumerable.Range(0, 6), 8, 9, 10, 11, 13, 14, 18, 19, 20, 21, 24, 25, 27, 35, 36, 37, 39, 41,
        .. Enumerable.Range(44, 19), 64, 65, 66, 67, 68, 70, 71, 72, 73, 78, 79, 80, 83, 84, 85,
    ];

    [Fact]
    public void Every_effect_of_the_game_is_short_clean_and_heard()
    {
        var clips = new SoundRecipes(SoundContent.Open()).RenderEffects().ToDictionary(effect => effect.Index, effect => effect.Clip);

        Assert.Empty(Played.Except(clips.Keys));
        Assert.All(clips, effect =>
        {
            var (index, clip) = effect;
            // Widened to int first, because Math.Abs throws for the lowest short, -32768.
            var first = clip.Samples.Take(2).Max(sample => Math.Abs((int)sample));
            var last = clip.Samples.TakeLast(2).Max(sample => Math.Abs((int)sample));
            var peak = clip.Samples.Max(sample => Math.Abs((int)sample));
            // A clip that begins or ends far from zero makes the loudspeaker jump, which is heard
            // as a click.
            Assert.True(first < 700 && last < 40, $"{index} clicks: it starts at {first} and ends at {last}");
            // The upper limit stays below 32,767, the highest value of a sample, so a peak is not
            // cut off.
            Assert.True(peak is > 1500 and < 30_000, $"{index} has a peak of {peak}");
            Assert.True(clip.Seconds is > 0.1f and < 3, $"{index} lasts {clip.Seconds} s");
        });
    }
}
