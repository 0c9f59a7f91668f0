/*
 * Checks HandOdds.Count, which tallies wins, ties and losses of several pockets over every way to
 * complete the board, and HandMeter, which gives fractions for two hands. The tallies are held
 * against OneByOne, which deals each board in turn and values it with HandEvaluator; a wrong hand
 * value is thus a matter for the evaluator's own tests. HandMeter is held against well-known
 * percentages and against spots small enough to count by hand. Cards are masks here, except in
 * GetHands, which takes card bytes.
 */
using static Skivo.Cards.Tests.CardText;

namespace Skivo.Cards.Tests;

public class HandOddsTests
{
    /// <summary>
    /// The last number is how many boards can still come. Two pockets and a flop leave 45 cards, so
    /// C(45, 2) = 990, and a full board leaves 1. Dead cards shrink the deck as well: four pockets,
    /// two board cards and two dead ones give C(40, 3) = 9,880.
    /// </summary>
    [Theory]
    [InlineData("Ac Kc|Qh Qd", "", "", Ranking.Standard, 1712304)]
    [InlineData("8h 7h|As Ac", "", "", Ranking.Standard, 1712304)]
    [InlineData("Ac Kc|Qh Qd", "Jc Tc 2d", "", Ranking.Standard, 990)]
    [InlineData("Ac Kc|Qh Qd", "Jc Tc 2d 2h", "", Ranking.Standard, 44)]
    [InlineData("Ac Kc|Qh Qd", "Jc Tc 2d 2h 3s", "", Ranking.Standard, 1)]
    [InlineData("Ac Kc|Ah Kh|9s 8s", "Qc Jc 9h", "", Ranking.Standard, 903)]
    [InlineData("6c 5c|6d 5d|Ah As|Kh Qh", "7h 8h", "2c 2d", Ranking.Standard, 9880)]
    [InlineData("Ac Kc|9h 9d", "", "", Ranking.SixPlus, 201376)]
    [InlineData("Ac 6c|9h 7h|Td Tc", "8h 9c", "Ah Qd", Ranking.SixPlus, 2600)]
    public void Counts_agree_with_every_board_valued_by_itself(string hands, string board, string dead, Ranking ranking, long boards)
    {
        var pockets = hands.Split('|').Select(Mask).ToArray();
        var (wins, ties, losses) = (new long[pockets.Length], new long[pockets.Length], new long[pockets.Length]);
        HandOdds.Count(pockets, Mask(board), Mask(dead), wins, ties, losses, out var total, ranking);

        var expected = OneByOne(pockets, Mask(board), Mask(dead), ranking);
        Assert.Equal(boards, total);
        Assert.Equal(expected.Wins, wins);
        Assert.Equal(expected.Ties, ties);
        // Each board must count once for each hand, as a win, a tie or a loss. OneByOne returns no
        // losses, so this sum is what checks them.
        Assert.All(wins.Zip(ties, losses), counts => Assert.Equal(total, counts.First + counts.Second + counts.Third));
    }

    [Theory]
    [InlineData(Ranking.Standard)]
    [InlineData(Ranking.SixPlus)]
    public void Counts_agree_for_any_hands_and_board(Ranking ranking)
    {
        var random = new Random(11);
        var deck = Enumerable.Range(0, 52).Select(bit => 1UL << bit).Where(card => ranking == Ranking.Standard || (card & CardMask.SixPlusDeck) != 0).ToArray();
        for (var i = 0; i < 300; i++)
        {
            random.Shuffle(deck);
            // Two to four pockets use at most cards 0 to 7, the board at most 8 to 12, and the
            // dead card is 15, so no card is dealt twice whatever sizes are drawn.
            var pockets = Enumerable.Range(0, random.Next(2, 5)).Select(hand => deck[2 * hand] | deck[2 * hand + 1]).ToArray();
            // With at least three cards on the board, OneByOne has no more than two to deal, which
            // keeps 300 rounds affordable.
            var board = deck.Skip(8).Take(random.Next(3, 6)).Aggregate((all, card) => all | card);
            var (wins, ties, losses) = (new long[pockets.Length], new long[pockets.Length], new long[pockets.Length]);
            HandOdds.Count(pockets, board, deck[15], wins, ties, losses, out _, ranking);
            var expected = OneByOne(pockets, board, deck[15], ranking);
            Assert.Equal([.. expected.Wins, .. expected.Ties], (long[])[.. wins, .. ties]);
        }
    }

    // Equities that every card player's table lists, over all suits the two hands can have.
    [Theory]
    [InlineData("AA", "KK", 81.9)]
    [InlineData("AKs", "QQ", 46.0)]
    [InlineData("AKo", "QQ", 43.2)]
    [InlineData("AA", "72o", 88.2)]
    [InlineData("AKo", "22", 47.3)]
    public void Known_match_ups(string mine, string enemy, double percent)
    {
        double sum = 0, count = 0;
        foreach (var first in Combinations(mine))
        {
            // Hands that share a card can't meet. Each pair that remains has equally many boards,
            // so the plain average over the pairs is the equity.
            foreach (var second in Combinations(enemy).Where(other => (other & first) == 0))
            {
                HandMeter.Calculate(first, second, 0, out var win, out _, out var tie);
                sum += win + tie / 2;
                count++;
            }
        }

        // The listed figures are rounded to one decimal, which alone can put them 0.05 off.
        Assert.Equal(percent, 100 * sum / count, 0.06);
    }

    [Fact]
    public void The_meter_takes_card_bytes_and_refuses_incomplete_hands()
    {
        // The board is passed as five bytes, with 0 for a card still to come.
        Assert.True(HandMeter.GetHands(Bytes("Ac Kc"), Bytes("Qh Qd"), [.. Bytes("Jc Tc 2d 2h"), 0], out var win, out var lose, out var tie));
        // Eight clubs, three aces and three kings win; the deuce of clubs fills up the queens.
        Assert.Equal(((float)(14 / 44.0), (float)(30 / 44.0), 0f), (win, lose, tie));

        // Of the 28 cards, five hearts, three aces and three kings win, and three sixes: the ace goes on below them.
        Assert.True(HandMeter.GetHands(Bytes("Ah Kh"), Bytes("Qc Qd"), [.. Bytes("9h 8h 7c Jd"), 0], out win, out lose, out tie, Ranking.SixPlus));
        // That makes 5 + 3 + 3 + 3 = 14 of 28, exactly half, which a float holds without rounding.
        Assert.Equal((0.5f, 0.5f, 0f), (win, lose, tie));

        Assert.False(HandMeter.GetHands(Bytes("Ac Kc"), [0, 0], [0, 0, 0, 0, 0], out win, out lose, out tie));
        Assert.False(HandMeter.GetHands(Bytes("Ac Kc"), [128, 128], [0, 0, 0, 0, 0], out win, out lose, out tie));
        Assert.Equal((0f, 0f, 0f), (win, lose, tie));
    }

    /// <summary>
    /// A pair takes every two suits once, which gives 6 hands; a suited hand has 4 and an offsuit
    /// one 12. The third letter is read only when the ranks differ, so "AA" needs none.
    /// </summary>
    private static IEnumerable<ulong> Combinations(string hand) =>
        from a in "cdhs"
        from b in "cdhs"
        where hand[0] == hand[1] ? a < b : hand[2] == 's' == (a == b)
        select Mask($"{hand[0]}{a} {hand[1]}{b}");

    private static (long[] Wins, long[] Ties) OneByOne(ulong[] pockets, ulong board, ulong dead, Ranking ranking)
    {
        var (wins, ties) = (new long[pockets.Length], new long[pockets.Length]);
        var strengths = new uint[pockets.Length];
        var used = pockets.Aggregate(board | dead, (all, pocket) => all | pocket);
        var deck = Enumerable.Range(0, 52).Select(bit => 1UL << bit)
            .Where(card => (card & used) == 0 && (ranking == Ranking.Standard || (card & CardMask.SixPlusDeck) != 0)).ToArray();
        // A board that is already full goes straight to the valuation and counts as one.
        Deal(0, board, 5 - (int)ulong.PopCount(board));
        return (wins, ties);

        void Deal(int from, ulong cards, int missing)
        {
            if (missing > 0)
            {
                // Going only upwards through the deck deals each set of cards once, whatever its
                // order.
                for (var i = from; i < deck.Length; i++)
                {
                    Deal(i + 1, cards | deck[i], missing - 1);
                }

                return;
            }

            for (var i = 0; i < pockets.Length; i++)
            {
                strengths[i] = HandEvaluator.Strength(pockets[i] | cards, ranking);
            }

            var best = strengths.Max();
            // A single best hand wins; a shared best is a tie for those who share it. Strengths of
            // 9, 9 and 4 add a tie to the first two and nothing to the third.
            var counts = strengths.Count(strength => strength == best) == 1 ? wins : ties;
            for (var i = 0; i < pockets.Length; i++)
            {
                counts[i] += strengths[i] == best ? 1 : 0;
            }
        }
    }
}
