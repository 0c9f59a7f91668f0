namespace Skivo.House.Accounts;

/// <summary>The points that each level needs.</summary>
public static class Levels
{
    // A few fixed levels; those between them rise by an equal factor.
    private static readonly (int Index, double Points)[] Fixed =
    [
        (0, 0), (1, 3_000), (2, 9_000), (3, 18_000), (4, 33_000), (9, 450_000), (19, 10_000_000), (29, 99_800_000),
        (39, 1_000_970_000), (49, 10_212_970_000), (59, 43_506_793_000), (79, 246_290_057_000), (99, 789_614_057_000),
    ];

    /// <summary>Entry L - 1 is the least that level L needs.</summary>
    public static IReadOnlyList<long> Thresholds { get; } = [.. Enumerable.Range(0, 100).Select(PointsAt)];

    public static int Of(long points)
    {
        var level = 1;
        while (level < Thresholds.Count && points >= Thresholds[level])
        {
            level++;
        }

        return level;
    }

    private static long PointsAt(int index)
    {
        var above = Array.FindIndex(Fixed, step => step.Index >= index);
        var (high, most) = Fixed[above];
        if (high == index)
        {
            return (long)most;
        }

        var (low, least) = Fixed[above - 1];
        var rounded = Math.Round(least * Math.Pow(most / least, (index - low) / (double)(high - low)) / 1000);
        return (long)rounded * 1000;
    }
}
