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

    /// <summary>The cards that, coming next, put a hand that is behind or level alone in front.</summary>
    public static ulong Outs(ulong pocket, ReadOnlySpan<ulong> opponents, ulong board, ulong dead, Ranking ranking = Ranking.Standard)
    {
        var live = (ranking == Ranking.SixPlus ? CardMask.SixPlusDeck : CardMask.Deck) & ~(pocket | board | dead);
        foreach (var opponent in opponents)
        {
            live &= ~opponent;
        }

        ulong outs = 0;
        if (BitOperations.PopCount(board) >= 5 || Leads(pocket, opponents, board, ranking))
        {
            return outs;
        }

        for (; live != 0; live &= live - 1)
        {
            var card = live & (0 - live);
            outs |= Leads(pocket, opponents, board | card, ranking) ? card : 0;
        }

        return outs;
    }

    private static bool Leads(ulong pocket, ReadOnlySpan<ulong> opponents, ulong board, Ranking ranking)
    {
        var strength = HandEvaluator.Strength(pocket | board, ranking);
        foreach (var opponent in opponents)
        {
            if (HandEvaluator.Strength(opponent | board, ranking) >= strength)
            {
                return false;
            }
        }

        return true;
    }
}
