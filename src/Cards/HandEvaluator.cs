using System.Numerics;

namespace Skivo.Cards;

/// <summary>Finds the best hand of up to seven cards.</summary>
public static class HandEvaluator
{
    private const uint Suit = 0x1FFF;
    private const uint Ace = 1u << 12;
    private const ulong EverySuit = 1UL | 1UL << 13 | 1UL << 26 | 1UL << 39;

    /// <summary>Strength of the best five of the cards; a higher one wins, equal ones split.</summary>
    public static uint Strength(ulong cards, Ranking ranking = Ranking.Standard)
    {
        uint a = (uint)cards & Suit, b = (uint)(cards >> 13) & Suit, c = (uint)(cards >> 26) & Suit, d = (uint)(cards >> 39) & Suit;
        uint eitherAB = a | b, bothAB = a & b, eitherCD = c | d, bothCD = c & d;
        var byRanks = HandStrength.OfRanks(eitherAB | eitherCD, bothAB | bothCD | eitherAB & eitherCD,
            bothAB & eitherCD | bothCD & eitherAB, bothAB & bothCD, ranking);
        var flush = FlushSuit(cards);
        return flush == 0 ? byRanks : Math.Max(byRanks, HandStrength.OfSuit(Ranks(cards & flush), ranking));
    }

    /// <summary>Strength of card bytes; the order in which they stand does not matter.</summary>
    public static uint Strength(ReadOnlySpan<byte> cards, Ranking ranking = Ranking.Standard) => Strength(CardMask.Of(cards), ranking);

    public static HandCategory Category(ulong cards, Ranking ranking = Ranking.Standard) =>
        HandStrength.Category(Strength(cards, ranking), ranking);

    /// <summary>The best hand with its places in <paramref name="cards"/>, such as the two hole cards followed by the board.</summary>
    public static MadeHand Best(ReadOnlySpan<byte> cards, Ranking ranking = Ranking.Standard)
    {
        var mask = CardMask.Of(cards);
        var strength = Strength(mask, ranking);
        var category = HandStrength.Category(strength, ranking);
        uint makers = HandStrength.Makers(strength), kickers = HandStrength.Kickers(strength);
        var usable = category is HandCategory.Flush or HandCategory.StraightFlush or HandCategory.RoyalFlush ? FlushSuit(mask) : CardMask.Deck;
        var positions = new List<byte>(5);
        if (category is HandCategory.Straight or HandCategory.StraightFlush or HandCategory.RoyalFlush)
        {
            for (var i = 0; i < 5; i++)
            {
                Add(positions, cards, usable, makers >> i, 1);
            }

            // The lowest straight has no fifth card below the others: the ace ends it.
            Add(positions, cards, usable, Ace, 1);
        }
        else
        {
            Add(positions, cards, usable, makers, 4);
            Add(positions, cards, usable, kickers, category == HandCategory.FullHouse ? 2 : 1);
        }

        while (positions.Count < 5)
        {
            positions.Add(positions.Count == 0 ? (byte)0 : positions[0]);
        }

        return new MadeHand(category, strength, [.. positions]);
    }

    /// <summary>Adds the places of the usable cards with these ranks, the highest rank first, until the hand is full.</summary>
    private static void Add(List<byte> positions, ReadOnlySpan<byte> cards, ulong usable, uint ranks, int ofEach)
    {
        for (; ranks != 0; ranks &= ~HandStrength.Highest(ranks))
        {
            var wanted = usable & HandStrength.Highest(ranks) * EverySuit;
            var left = ofEach;
            for (byte i = 0; i < cards.Length && left > 0 && positions.Count < 5; i++)
            {
                if ((CardMask.Of(cards[i]) & wanted) != 0)
                {
                    positions.Add(i);
                    left--;
                }
            }
        }
    }

    /// <summary>All cards of the suit that holds five or more of the given ones, or nothing.</summary>
    private static ulong FlushSuit(ulong cards)
    {
        for (ulong suit = Suit; suit < CardMask.Deck; suit <<= 13)
        {
            if (BitOperations.PopCount(cards & suit) >= 5)
            {
                return suit;
            }
        }

        return 0;
    }

    private static uint Ranks(ulong cards) => (uint)(cards | cards >> 13 | cards >> 26 | cards >> 39) & Suit;
}
