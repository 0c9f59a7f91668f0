using Skivo.Cards;
using static Skivo.Cards.OpenFaceRows;

namespace Skivo.House.Games.OpenFace;

/// <summary>Compares the full boards pair by pair, and moves the chips.</summary>
public sealed class Showdown
{
    private const int Scoop = 3;

    private readonly Board?[] _boards;

    /// <param name="boards">By seat, null for who does not play.</param>
    /// <param name="stake">What a point is worth.</param>
    public Showdown(Board?[] boards, long[] stacks, int dealer, long stake)
    {
        (_boards, Stacks) = (boards, [.. stacks]);
        foreach (var (one, other) in Pairs(dealer, boards.Length))
        {
            var chips = Math.Clamp((Score(one, other)?.Sum() ?? 0) * stake, -Stacks[one], Stacks[other]);
            Stacks[one] += chips;
            Stacks[other] -= chips;
        }
    }

    /// <summary>By seat, after all have paid.</summary>
    public long[] Stacks { get; }

    /// <summary>A seat's points against another for bottom, middle and top, then for a scoop; null unless both have played.</summary>
    public int[]? Score(int seat, int against)
    {
        if (seat == against || _boards.ElementAtOrDefault(seat) is not { } mine || _boards.ElementAtOrDefault(against) is not { } his)
        {
            return null;
        }

        int[] won = [.. Enumerable.Range(0, RowCount).Select(row => Strength(mine, row).CompareTo(Strength(his, row)))];
        return [.. won.Select((point, row) => point + mine.Royalty(row) - his.Royalty(row)), won.Sum() / RowCount * Scoop];
    }

    // Any three cards are stronger than 0.
    private static uint Strength(Board board, int row) => board.IsFouled ? 0 : HandEvaluator.Strength(board[row]);
}
