namespace Skivo.Client.Core;

/// <summary>The experience that each of the 100 levels begins with.</summary>
internal static class LevelTable
{
    private const int Levels = 100;

    private static readonly (int Index, long Experience)[] Steps =
    [
        (0, 0), (1, 3_000), (2, 9_000), (3, 18_000), (4, 33_000), (9, 450_000), (19, 10_000_000), (29, 99_800_000), (39, 1_000_970_000),
        (49, 10_212_970_000), (59, 43_506_793_000), (79, 246_290_057_000), (99, 789_614_057_000),
    ];

    /// <summary>Makes the table: between two known steps the experience grows by the same factor with each level.</summary>
    public static long[] Make()
    {
        var table = new long[Levels];
        foreach (var (from, to) in Steps.Zip(Steps.Skip(1)))
        {
            for (var i = from.Index + 1; i < to.Index; i++)
            {
                var share = (double)(i - from.Index) / (to.Index - from.Index);
                table[i] = (long)(from.Experience * Math.Pow((double)to.Experience / from.Experience, share) / 1000) * 1000;
            }

            table[to.Index] = to.Experience;
        }

        return table;
    }
}
