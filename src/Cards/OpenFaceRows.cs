using System.Numerics;

namespace Skivo.Cards;

/// <summary>The rows of an open-face board: 0 bottom, 1 middle, 2 top.</summary>
public static class OpenFaceRows
{
    public const int Bottom = 0, Middle = 1, Top = 2, RowCount = 3, SlotCount = 13;

    private const int Queen = 10, LongRow = 5, ShortRow = 3;

    /// <summary>How many cards a row takes.</summary>
    public static int RoomOf(int row) => row == Top ? ShortRow : LongRow;

    /// <summary>A row's slots among the thirteen, which are counted from the bottom left.</summary>
    public static Range SlotsOf(int row) => (row * LongRow)..((row * LongRow) + RoomOf(row));

    /// <summary>How many cards of a deal go onto the board: all of five, two of three, and in fantasyland a whole board.</summary>
    public static int ToPlace(int dealt) => dealt switch
    {
        3 => 2,
        5 => 5,
        _ => SlotCount,
    };

    /// <summary>The pairs of seats in the order in which they are compared: the dealer comes last.</summary>
    public static (int One, int Other)[] Pairs(int dealer, int seats)
    {
        var (first, second) = ((dealer + 1) % seats, (dealer + 2) % seats);
        return seats > 2 ? [(first, second), (first, dealer), (second, dealer)] : [(first, second)];
    }

    /// <summary>A board is fouled when a row beats the one below it.</summary>
    public static bool IsFouled(ReadOnlySpan<byte> bottom, ReadOnlySpan<byte> middle, ReadOnlySpan<byte> top) =>
        HandEvaluator.Strength(top) > HandEvaluator.Strength(middle) || HandEvaluator.Strength(middle) > HandEvaluator.Strength(bottom);

    /// <summary>Bonus points that a full row scores by itself.</summary>
    public static int Points(int row, ReadOnlySpan<byte> cards) => Points(row, CardMask.Of(cards));

    /// <inheritdoc cref="Points(int, ReadOnlySpan{byte})"/>
    public static int Points(int row, ulong cards)
    {
        var strength = HandEvaluator.Strength(cards);
        var rank = BitOperations.Log2(HandStrength.Makers(strength));
        return (row, HandStrength.Category(strength, Ranking.Standard)) switch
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
