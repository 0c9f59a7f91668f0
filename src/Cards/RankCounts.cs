using System.Numerics;

namespace Skivo.Cards;

/// <summary>How often each rank is held, as the sets of ranks held at least once, twice, three and four times.</summary>
internal readonly record struct RankCounts(uint One, uint Two, uint Three, uint Four)
{
    /// <summary>With one more card; <paramref name="rank"/> is the bit of its rank.</summary>
    public RankCounts Add(uint rank) => new(One | rank, Two | One & rank, Three | Two & rank, Four | Three & rank);

    public static RankCounts Of(ulong cards)
    {
        var counts = default(RankCounts);
        for (; cards != 0; cards &= cards - 1)
        {
            counts = counts.Add(RankOfLowest(cards));
        }

        return counts;
    }

    public static uint RankOfLowest(ulong cards) => 1u << BitOperations.TrailingZeroCount(cards) % 13;
}
