using System.Numerics;

namespace Skivo.Cards;

/// <summary>The lowest five cards: the ace is low, straights and flushes don't count, pairs are bad.</summary>
public static class LowHand
{
    /// <summary>The best low hand; its highest card, or its pair, comes first. A higher strength is a better, that is a lower, hand.</summary>
    public static MadeHand Best(ReadOnlySpan<byte> cards)
    {
        var best = MadeHand.None;
        var numbers = new int[cards.Length];
        for (var i = 0; i < cards.Length; i++)
        {
            numbers[i] = CardDefine.CX_CARD_NUMBER(cards[i]);
        }

        var size = Math.Min(5, cards.Length);
        for (var chosen = 1u; chosen < 1u << cards.Length; chosen++)
        {
            if (BitOperations.PopCount(chosen) == size)
            {
                var hand = Of(numbers, chosen);
                best = hand.Strength > best.Strength ? hand : best;
            }
        }

        return best;
    }

    private static MadeHand Of(int[] numbers, uint chosen)
    {
        var places = Enumerable.Range(0, numbers.Length).Where(i => (chosen >> i & 1) != 0).ToArray();
        var alike = places.ToDictionary(i => i, i => places.Count(j => numbers[j] == numbers[i]));
        var order = places.OrderByDescending(i => alike[i]).ThenByDescending(i => numbers[i]).Select(i => (byte)i).ToArray();

        // How often two cards share a number: 1 for a pair, 2 for two pairs, 3 for three of a kind, 4 for a full house, 6 for four.
        var matches = alike.Values.Sum(count => count - 1) / 2;
        var category = matches switch
        {
            0 => HandCategory.HighCard,
            1 => HandCategory.OnePair,
            2 => HandCategory.TwoPair,
            3 => HandCategory.ThreeOfAKind,
            4 => HandCategory.FullHouse,
            _ => HandCategory.FourOfAKind,
        };
        var height = order.Aggregate((uint)matches, (sum, i) => sum * 13 + (uint)numbers[i]);
        return new MadeHand(category, uint.MaxValue - height, [.. order, .. Enumerable.Repeat(order[0], 5 - order.Length)]);
    }
}
