using System.Numerics;

namespace Skivo.Cards;

/// <summary>Counts over every board that can still come how often each of some known two-card hands wins, ties and loses.</summary>
public static class HandOdds
{
    /// <param name="pockets">The hands, each a set of exactly two cards.</param>
    /// <param name="board">The board cards that lie already.</param>
    /// <param name="dead">Further cards that can't come, such as folded ones that are known.</param>
    /// <param name="totalHands">The number of boards.</param>
    public static void Count(ReadOnlySpan<ulong> pockets, ulong board, ulong dead, Span<long> wins, Span<long> ties, Span<long> losses,
        out long totalHands, Ranking ranking = Ranking.Standard)
    {
        foreach (var pocket in pockets)
        {
            if (BitOperations.PopCount(pocket) != 2)
            {
                throw new ArgumentException("There must be two pocket cards.", nameof(pockets));
            }

            dead |= pocket;
        }

        wins.Clear();
        ties.Clear();
        losses.Clear();
        var deck = ranking == Ranking.SixPlus ? CardMask.SixPlusDeck : CardMask.Deck;
        totalHands = new BoardCount(pockets, board, deck & ~(dead | board), ranking).Run(wins, ties, losses);
    }
}
