/*
 * Checks the bar of progress through a level, with a table in which level n runs from table[n - 1]
 * to table[n].
 */
using Skivo.Client.Social.Profile;

namespace Skivo.Client.Tests.Social;

public sealed class LevelProgressTests
{
    [Theory]
    [InlineData(1, 0, 0)]
    [InlineData(37, 36_125, 0.125f)]
    [InlineData(99, 98_500, 0.5f)]
    [InlineData(100, 0, 1)]
    [InlineData(255, 0, 1)]
    [InlineData(37, 35_000, 0)]
    [InlineData(37, long.MinValue, 0)]
    [InlineData(37, 50_000, 1)]
    [InlineData(0, 500, 0)]
    [InlineData(5, 4_000, 1)]
    public void Progress_stays_between_nothing_and_all(int level, long points, float expected)
    {
        long[] table = [.. Enumerable.Range(0, 100).Select(index => 1_000L * index)];
        // Level 5 now spans nothing, from 4,000 to 4,000, and must count as full.
        table[5] = table[4];
        Assert.Equal(expected, OwnProfile.LevelProgress(level, points, table));
    }
}
