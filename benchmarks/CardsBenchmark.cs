/*
 * Times HandOdds.Count on three pairs of starting hands and checks it against a plain loop over
 * all boards. Run times one cold count first, then takes the best time of each way through Best.
 * Both ways return a Result, whose equality covers boards, wins and ties, so one comparison tells
 * whether they agree.
 */
using System.Diagnostics;
using Skivo.Cards;

namespace Skivo.Benchmarks;

/// <summary>All boards of an all-in before the flop, beside a straightforward count that values both hands on each board.</summary>
public static class CardsBenchmark
{
    /// <summary>
    /// Cards are numbered from 1 by suit, with 13 to a suit and the ace first: clubs from 1, hearts
    /// from 14, diamonds from 27, spades from 40. The queen of diamonds is thus 26 + 12 = 38.
    /// </summary>
    private static readonly (string Name, byte[] Mine, byte[] Enemy)[] Hands =
    [
        ("A♣ K♣ - Q♥ Q♦", [1, 13], [25, 38]),
        ("8♥ 7♥ - A♠ A♣", [21, 20], [40, 1]),
        ("J♠ T♠ - 9♦ 8♦", [50, 49], [35, 34]),
    ];

    public static void Run(TextWriter output)
    {
        // This has to stay ahead of the loop, whose repeated calls would hide the cost of the
        // first one.
        var start = Stopwatch.GetTimestamp();
        Count(Hands[0].Mine, Hands[0].Enemy);
        output.WriteLine($"first all-in before the flop, nothing warmed up: {Stopwatch.GetElapsedTime(start).TotalMilliseconds:F2} ms");
        foreach (var (name, mine, enemy) in Hands)
        {
            var (fast, result) = Best(20, () => Count(mine, enemy));
            var (slow, check) = Best(3, () => Straightforward(CardMask.Of(mine), CardMask.Of(enemy)));
            var same = result == check ? "same result" : "RESULTS DIFFER";
            output.WriteLine($"all {result.Boards:N0} boards of {name}: {fast:F2} ms, board by board {slow:F0} ms ({same})");
        }
    }

    /// <summary>
    /// Keeps the shortest time, which other work on the machine disturbs least, and the result of
    /// the last run; the count must therefore give the same result each time.
    /// </summary>
    private static (double Milliseconds, Result Result) Best(int times, Func<Result> count)
    {
        var (best, result) = (double.MaxValue, default(Result));
        for (var i = 0; i < times; i++)
        {
            var start = Stopwatch.GetTimestamp();
            result = count();
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }

        return (best, result);
    }

    private static Result Count(byte[] mine, byte[] enemy)
    {
        Span<long> wins = stackalloc long[2], ties = stackalloc long[2], losses = stackalloc long[2];
        HandOdds.Count([CardMask.Of(mine), CardMask.Of(enemy)], 0, 0, wins, ties, losses, out var boards);
        return new Result(boards, wins[0], ties[0]);
    }

    private static Result Straightforward(ulong mine, ulong enemy)
    {
        // Four known cards leave 48 in the deck, which makes 1,712,304 boards of five.
        var deck = Enumerable.Range(0, 52).Select(bit => 1UL << bit).Where(card => (card & (mine | enemy)) == 0).ToArray();
        long boards = 0, wins = 0, ties = 0;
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
            // Each index starts above the one before it, so a set of five cards comes up once and
            // not in its 120 orders.
            var board = deck[a] | deck[b] | deck[c] | deck[d] | deck[e];
            uint my = HandEvaluator.Strength(mine | board), their = HandEvaluator.Strength(enemy | board);
            boards++;
            wins += my > their ? 1 : 0;
            ties += my == their ? 1 : 0;
        }
                    }
                }
            }
        }

        return new Result(boards, wins, ties);
    }

    private readonly record struct Result(long Boards, long Wins, long Ties);
}
