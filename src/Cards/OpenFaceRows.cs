namespace Skivo.Cards;

/// <summary>The rows of an open-face board: 0 bottom, 1 middle, 2 top.</summary>
public static class OpenFaceRows
{
    private const int Bottom = 0, Middle = 1, Top = 2;
    private const int Queen = 10;

    /// <summary>A board is fouled when a row beats the one below it.</summary>
    public static bool IsFouled(ReadOnlySpan<byte> bottom, ReadOnlySpan<byte> middle, ReadOnlySpan<byte> top) =>
        HandEvaluator.Strength(top) > HandEvaluator.Strength(middle) || HandEvaluator.Strength(middle) > HandEvaluator.Strength(bottom);

    /// <summary>Bonus points that a full row scores by itself.</summary>
    public static int Points(int row, ReadOnlySpan<byte> cards)
    {
        var hand = HandEvaluator.Best(cards);
        var rank = CardMask.RankOf(cards[hand.Positions[0]]);
        return (row, hand.Category) switch
        {
            // A pair of sixes, rank 4, is worth the first point.
            (Top, HandCategory.OnePair) => Math.Max(0, rank - 3),
            (Top, HandCategory.ThreeOfAKind) => 10 + rank,
            (Middle, HandCategory.ThreeOfAKind) => 2,
            (Middle, var category) => 2 * Bonus(category),
            (Bottom, var category) => Bonus(category),
            _ => 0,
        };
    }

    /// <summary>
    /// Whether an unfouled board plays fantasyland in the next hand: a pair of queens or better on top. A seat that is
    /// there already has to make three of a kind on top or four of a kind at the bottom to stay.
    /// </summary>
    public static bool EarnsFantasyland(ReadOnlySpan<byte> bottom, ReadOnlySpan<byte> top, bool isThere)
    {
        var hand = HandEvaluator.Best(top);
        return hand.Category == HandCategory.ThreeOfAKind
            || (isThere
                ? HandEvaluator.Best(bottom).Category >= HandCategory.FourOfAKind
                : hand.Category == HandCategory.OnePair && CardMask.RankOf(top[hand.Positions[0]]) >= Queen);
    }

    private static int Bonus(HandCategory category) => category switch
    {
        HandCategory.Straight => 2,
        HandCategory.Flush => 4,
        HandCategory.FullHouse => 6,
        HandCategory.FourOfAKind => 10,
        HandCategory.StraightFlush => 15,
        HandCategory.RoyalFlush => 25,
        _ => 0,
    };
}
