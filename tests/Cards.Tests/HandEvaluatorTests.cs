/*
 * Checks HandEvaluator from four sides: worked hands with the cards they should yield, lists of
 * rising hands, random seven-card hands, and a count of every five-card hand. The random hands are
 * judged by ReferenceHand, which is slow but plain; the other tests carry their expected results
 * with them. Strengths are only compared with each other, so no test here depends on their actual
 * numbers.
 */
using static Skivo.Cards.Tests.CardText;

namespace Skivo.Cards.Tests;

public class HandEvaluatorTests
{
    /// <summary>
    /// Cards of equal rank keep the order they were given in. A second triple serves as the pair:
    /// with three kings and three fives, the last five is dropped. A five-high straight lists its
    /// ace last.
    /// </summary>
    [Theory]
    [InlineData("As Ks Qs Js Ts 9s 2d", HandCategory.RoyalFlush, "As Ks Qs Js Ts")]
    [InlineData("5h Ah 2h Kd 3h 4h Ks", HandCategory.StraightFlush, "5h 4h 3h 2h Ah")]
    [InlineData("9c 9d 9h 9s Kd Kc 2h", HandCategory.FourOfAKind, "9c 9d 9h 9s Kd")]
    [InlineData("5c 5d Kh 5s Kd 2c 2h", HandCategory.FullHouse, "5c 5d 5s Kh Kd")]
    [InlineData("5c 5d Kh 5s Kd Kc 2h", HandCategory.FullHouse, "Kh Kd Kc 5c 5d")]
    [InlineData("2d Ad 9d 7d 4d 3d As", HandCategory.Flush, "Ad 9d 7d 4d 3d")]
    [InlineData("Ac 2d 3h 4s 5d 9c 9d", HandCategory.Straight, "5d 4s 3h 2d Ac")]
    [InlineData("6h Ac 2d 3h 4s 5d Kd", HandCategory.Straight, "6h 5d 4s 3h 2d")]
    [InlineData("Tc 2d Th 4s Ts 9c Kd", HandCategory.ThreeOfAKind, "Tc Th Ts Kd 9c")]
    [InlineData("Jc Jd 4h 4s 8d 8c Ah", HandCategory.TwoPair, "Jc Jd 8d 8c Ah")]
    [InlineData("Qs 3c 7d Qh 9s Jd 2c", HandCategory.OnePair, "Qs Qh Jd 9s 7d")]
    [InlineData("Ks 3c 7d Qh 9s Jd 2c", HandCategory.HighCard, "Ks Qh Jd 9s 7d")]
    [InlineData("7c Ad 7h", HandCategory.OnePair, "7c 7h Ad")]
    public void The_best_five_come_deciding_cards_first(string cards, HandCategory category, string five)
    {
        var all = Bytes(cards);
        var hand = HandEvaluator.Best(all);
        Assert.Equal(category, hand.Category);
        var expected = Bytes(five);
        // Positions index the cards that were passed in. Three cards still yield five positions,
        // so only as many as are expected get looked up.
        Assert.Equal(expected, hand.Positions.Select(i => all[i]).Take(expected.Length));
        Assert.Equal(5, hand.Positions.Length);
    }

    // Each stands below the next; the ranks are told apart by how often they occur, then by height.
    [Theory]
    [InlineData(Ranking.Standard, "Kc 2d 3h 4s 8d", "Qc Qd 5h 4h 3s", "2c 2d 3c 3d 4s", "2c 2d 2h 4s 5h", "Ac 2d 3h 4s 5d", "2c 3d 4h 5s 6d",
        "7c 5c 4c 3c 2c", "2c 2d 2h Ac Ad", "3c 3d 3h 2c 2d", "2c 2d 2h 2s Ad", "Ac 2c 3c 4c 5c", "Td Jd Qd Kd Ad")]
    [InlineData(Ranking.SixPlus, "Ac Kd Qh Js 9d", "6c 6d 7c 7d 8s", "Ac 6d 7h 8s 9d", "Tc Jd Qh Ks Ad", "6c 6d 6h 7s 8h", "Ac Ad Ah Kc Kd",
        "Jc 9c 8c 7c 6c", "6c 6d 6h 6s 7d", "Ac 6c 7c 8c 9c")]
    public void Hands_rise_in_this_order(Ranking ranking, params string[] rising)
    {
        var strengths = rising.Select(hand => HandEvaluator.Strength(Bytes(hand), ranking)).ToArray();
        // Sorting undoes a drop and Distinct removes a tie, so only a strictly rising list equals
        // the result: 1, 3, 3 would come out as 1, 3.
        Assert.Equal(strengths.Order().Distinct(), strengths);
    }

    [Theory]
    [InlineData(Ranking.Standard)]
    [InlineData(Ranking.SixPlus)]
    public void Seven_cards_compare_as_the_plain_rules_say(Ranking ranking)
    {
        var random = new Random(7);
        byte[] deck = [.. Enumerable.Range(1, 52).Select(i => (byte)i).Where(c => ranking == Ranking.Standard || CardMask.RankOf(c) >= 4)];
        // A range of an array is a copy, so the shuffles in the loop don't change the remembered
        // hand.
        byte[] previous = deck[..7];
        for (var i = 0; i < 5000; i++)
        {
            random.Shuffle(deck);
            // Half of the hands share five cards with the one before, so that close decisions are frequent.
            byte[] next = i % 2 == 0 ? deck[..7] : [.. previous[..5], .. deck.Except(previous[..5]).Take(2)];
            // The two valuations use different scales, so only the outcome of each comparison is
            // matched: lower, equal or higher.
            var expected = ReferenceHand.Value(previous, ranking).CompareTo(ReferenceHand.Value(next, ranking));
            Assert.Equal(expected, HandEvaluator.Strength(previous, ranking).CompareTo(HandEvaluator.Strength(next, ranking)));
            previous = next;
        }
    }

    /// <summary>
    /// Each row adds up to the number of five-card hands in its deck, 2,598,960 from 52 cards and
    /// 376,992 from 36.
    /// </summary>
    [Theory]
    [InlineData(Ranking.Standard, 1302540, 1098240, 123552, 54912, 10200, 5108, 3744, 624, 36, 4)]
    [InlineData(Ranking.SixPlus, 122400, 193536, 36288, 16128, 6120, 480, 1728, 288, 20, 4)]
    public void All_five_card_hands_fall_into_the_known_numbers(Ranking ranking, params int[] expected)
    {
        var deck = Enumerable.Range(0, 52).Select(bit => 1UL << bit).Where(c => ranking == Ranking.Standard || (c & CardMask.SixPlusDeck) != 0).ToArray();
        var counts = new SortedDictionary<HandCategory, int>();
        // Each index starts behind the one before it, so five cards come up together once and not
        // in all their 120 orders.
        for (var a = 0; a < deck.Length; a++)
        {
            for (var b = a + 1; b < deck.Length; b++)
            {
                for (var c = b + 1; c < deck.Length; c++)
                {
                    for (var d = c + 1; d < deck.Length; d++)
                    {
                        for (var e = d + 1; e < deck.Length; e++)
        {
            var category = HandEvaluator.Category(deck[a] | deck[b] | deck[c] | deck[d] | deck[e], ranking);
            counts[category] = counts.GetValueOrDefault(category) + 1;
        }
                    }
                }
            }
        }

        // The dictionary sorts by the enum's value, not by the ranking's strength. Six-plus
        // therefore keeps the same columns, 480 flushes before 1,728 full houses, although the
        // flush is the stronger hand there. A category that never came up would shorten the list
        // and fail.
        Assert.Equal(expected, counts.Values);
    }
}
