/*
 * Turns a hand into a number that grows with its strength. Value cuts a longer hand down to five
 * cards, and ValueOfFive makes the kind and the ranks the digits of one number. Such numbers
 * compare only under the same ranking and between hands of equally many cards.
 */
namespace Skivo.Cards.Tests;

/// <summary>
/// The rules written down as plainly as possible, to check the fast code against: every five of the cards are tried,
/// and each five are compared by kind and then by their ranks, the most frequent first.
/// </summary>
internal static class ReferenceHand
{
    private static readonly string[] StandardKinds = ["high", "pair", "two pair", "three", "straight", "flush", "full house", "four", "straight flush"];
    /// <summary>
    /// A kind's index is its strength. Here three of a kind passes the straight and the flush
    /// passes the full house.
    /// </summary>
    private static readonly string[] SixPlusKinds = ["high", "pair", "two pair", "straight", "three", "full house", "flush", "four", "straight flush"];

    public static long Value(byte[] cards, Ranking ranking)
    {
        if (cards.Length <= 5)
        {
            return ValueOfFive(cards, ranking);
        }

        // Leaves out each card in turn and keeps the best, until five remain; seven cards reach
        // each five twice.
        return Enumerable.Range(0, cards.Length).Max(left => Value([.. cards.Where((_, i) => i != left)], ranking));
    }

    private static long ValueOfFive(byte[] cards, Ranking ranking)
    {
        var numbers = cards.Select(card => (card - 1) % 13 == 0 ? 14 : (card - 1) % 13 + 1).ToArray();
        var groups = numbers.GroupBy(n => n).OrderByDescending(g => g.Count()).ThenByDescending(g => g.Key).ToArray();
        var order = groups.SelectMany(g => g).ToArray();
        var flush = cards.Length == 5 && cards.Select(card => (card - 1) / 13).Distinct().Count() == 1;
        var lowest = ranking == Ranking.SixPlus ? new[] { 14, 9, 8, 7, 6 } : [14, 5, 4, 3, 2];
        var wheel = order.SequenceEqual(lowest);
        // Five groups mean five different ranks; testing that first also keeps order[4] from being
        // read in a three-card hand.
        var straight = groups.Length == 5 && (wheel || order[0] - order[4] == 4);
        if (wheel)
        {
            // The ace drops to 1 and goes last, so 5 4 3 2 1 stays below a six-high straight.
            order = [.. lowest[1..], 1];
        }

        var kind = straight && flush ? "straight flush"
            : flush ? "flush"
            : straight ? "straight"
            : string.Concat(groups.Select(g => g.Count())) switch
            {
                "41" => "four",
                "32" => "full house",
                "311" or "3" => "three",
                "221" => "two pair",
                "2111" or "21" => "pair",
                _ => "high",
            };
        var kinds = ranking == Ranking.SixPlus ? SixPlusKinds : StandardKinds;
        // Base 15 has room for the ace's 14. Two kings and an ace give 1, 13, 13, 14, which is
        // 6509.
        return order.Aggregate((long)Array.IndexOf(kinds, kind), (sum, n) => sum * 15 + n);
    }
}
