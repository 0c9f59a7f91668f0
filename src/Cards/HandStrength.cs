/*
 * Packs a hand into one number, so that a plain integer comparison ranks hands. OfRanks rates
 * cards without regard to suits, OfSuit rates those of one suit, and callers keep the larger
 * result. Both build it with Make; Category, Makers and Kickers take it apart. Category needs the
 * ranking that the strength was made with, because the ranking decides the place of each category.
 */
using System.Numerics;

namespace Skivo.Cards;

/// <summary>
/// Strengths as numbers: the higher wins, equal ones split. Bits 26 and up hold the category's place in the order,
/// 13 to 25 the ranks that make the hand, 0 to 12 the kickers; as sets of ranks of one size these compare like the cards.
/// </summary>
internal static class HandStrength
{
    /// <summary>
    /// These places are the same in both orders. Like those that depend on the ranking, each must
    /// equal its category's index in the arrays below, where Category looks it up.
    /// </summary>
    private const int Pair = 1, TwoPair = 2, FourOfAKind = 7, StraightFlush = 8;

    private static readonly HandCategory[] StandardOrder =
    [
        HandCategory.HighCard, HandCategory.OnePair, HandCategory.TwoPair, HandCategory.ThreeOfAKind, HandCategory.Straight,
        HandCategory.Flush, HandCategory.FullHouse, HandCategory.FourOfAKind, HandCategory.StraightFlush,
    ];

    private static readonly HandCategory[] SixPlusOrder =
    [
        HandCategory.HighCard, HandCategory.OnePair, HandCategory.TwoPair, HandCategory.Straight, HandCategory.ThreeOfAKind,
        HandCategory.FullHouse, HandCategory.Flush, HandCategory.FourOfAKind, HandCategory.StraightFlush,
    ];

    public static HandCategory Category(uint strength, Ranking ranking)
    {
        var category = (ranking == Ranking.SixPlus ? SixPlusOrder : StandardOrder)[strength >> 26];
        return category == HandCategory.StraightFlush && Makers(strength) == 1u << 12 ? HandCategory.RoyalFlush : category;
    }

    public static uint Makers(uint strength) => strength >> 13 & 0x1FFF;

    public static uint Kickers(uint strength) => strength & 0x1FFF;

    /// <summary>Strength by ranks alone. Each argument is the set of ranks held at least that many times.</summary>
    public static uint OfRanks(uint one, uint two, uint three, uint four, Ranking ranking)
    {
        if (two == 0)
        {
            var run = Run(one, ranking);
            return run != 0 ? Make(Straight(ranking), run, 0) : Top(one, 5);
        }

        if (four != 0)
        {
            var quads = Highest(four);
            return Make(FourOfAKind, quads, Highest(one & ~quads));
        }

        var straight = Run(one, ranking);
        if (three != 0)
        {
            var trips = Highest(three);
            // A second three of a kind stays in this set and serves as the pair: three kings and
            // three nines make kings full of nines.
            var pair = two & ~trips;
            if (pair != 0)
            {
                return Make(FullHouse(ranking), trips, Highest(pair));
            }

            // A standard straight beats three of a kind, so that case falls through to the
            // straight below.
            if (straight == 0 || ranking == Ranking.SixPlus)
            {
                return Make(ThreeOfAKind(ranking), trips, Top(one & ~trips, 2));
            }
        }

        if (straight != 0)
        {
            return Make(Straight(ranking), straight, 0);
        }

        // Seven cards can hold three pairs; the lowest then competes for the kicker with the
        // single cards.
        var pairs = Top(two, 2);
        return (pairs & pairs - 1) != 0
            ? Make(TwoPair, pairs, Highest(one & ~pairs))
            : Make(Pair, pairs, Top(one & ~pairs, 3));
    }

    /// <summary>Strength of five or more cards of one suit.</summary>
    public static uint OfSuit(uint ranks, Ranking ranking)
    {
        var run = Run(ranks, ranking);
        return run != 0 ? Make(StraightFlush, run, 0) : Make(Flush(ranking), 0, Top(ranks, 5));
    }

    private static uint Make(int order, uint makers, uint kickers) => (uint)order << 26 | makers << 13 | kickers;

    private static int ThreeOfAKind(Ranking ranking) => ranking == Ranking.SixPlus ? 4 : 3;

    private static int Straight(Ranking ranking) => ranking == Ranking.SixPlus ? 3 : 4;

    private static int Flush(Ranking ranking) => ranking == Ranking.SixPlus ? 6 : 5;

    private static int FullHouse(Ranking ranking) => ranking == Ranking.SixPlus ? 5 : 6;

    /// <summary>The highest card of the best straight, or nothing.</summary>
    private static uint Run(uint ranks, Ranking ranking)
    {
        // A bit survives only if the four ranks below it are held too: 0x1F, deuce to six, leaves
        // 0x1E, then 0x18, then 0x10, the six.
        var tops = ranks & ranks << 1;
        tops &= tops << 2;
        tops &= ranks << 4;
        if (tops != 0)
        {
            return Highest(tops);
        }

        // Here the ace, bit 12, counts as low. This comes last because ace to six must count as
        // six-high, not five-high.
        var (lowest, top) = ranking == Ranking.SixPlus ? (0x10F0u, 1u << 7) : (0x100Fu, 1u << 3);
        return (ranks & lowest) == lowest ? top : 0;
    }

    /// <summary>
    /// Zero needs its own answer: its leading zero count is 32, and a uint shifted by 32 stays
    /// unchanged.
    /// </summary>
    public static uint Highest(uint ranks) => ranks == 0 ? 0 : 0x80000000 >> BitOperations.LeadingZeroCount(ranks);

    private static uint Top(uint ranks, int count)
    {
        // With fewer ranks than asked for, the excess is negative and all of them stay.
        for (var excess = BitOperations.PopCount(ranks) - count; excess > 0; excess--)
        {
            ranks &= ranks - 1;
        }

        return ranks;
    }
}
