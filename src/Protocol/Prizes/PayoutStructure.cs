using System.Globalization;

namespace Skivo.Protocol.Prizes;

/// <summary>
/// Says which places share a pool, and how. The row is chosen by the size of the field; each of its columns stands for the next
/// places, as many as the column's count.
/// </summary>
/// <param name="Thresholds">The smallest field of each row.</param>
/// <param name="Places">How many places each column stands for.</param>
/// <param name="IsSharePerPlace">Whether each place gets the column's percentage, or all of them share it.</param>
/// <param name="Table">The percentages of the pool, a line for each row.</param>
public sealed record PayoutStructure(int[] Thresholds, int[] Places, bool IsSharePerPlace, string Table)
{
    private const decimal Percent = 100;

    private readonly decimal[][] _rows =
        [.. Table.Split('\n').Select(row => row.Split(' ').Select(share => decimal.Parse(share, CultureInfo.InvariantCulture)).ToArray())];

    /// <summary>Shares a pool out, from the best place on, until a place would get nothing.</summary>
    public IEnumerable<(long Prize, float Rate)> Share(long pool, long field)
    {
        foreach (var (share, places) in _rows[RowOf(field)].Zip(Places))
        {
            var amount = (long)(pool * share / Percent);
            if (amount == 0)
            {
                yield break;
            }

            var sharers = IsSharePerPlace ? 1 : places;
            for (var i = 0; i < places; i++)
            {
                yield return (amount / sharers, (float)(share / sharers));
            }
        }
    }

    // The last row that the field is large enough for, else the first.
    private int RowOf(long field) => Math.Max(0, Array.FindLastIndex(Thresholds, threshold => threshold <= field));
}
