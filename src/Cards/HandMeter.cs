using System.Diagnostics;

namespace Skivo.Cards;

/// <summary>The chances of two Hold'em hands that are all in against each other, over every board that can still come.</summary>
public static class HandMeter
{
    public static ulong GetConvertMask(ReadOnlySpan<byte> cards) => CardMask.Of(cards);

    /// <summary>
    /// Chances from 0 to 1 of the first hand. The board has 0 for cards that are still to come.
    /// False, with all chances 0, when one of the hands is not two known cards.
    /// </summary>
    public static bool GetHands(ReadOnlySpan<byte> myCards, ReadOnlySpan<byte> enemyCards, ReadOnlySpan<byte> boardCards,
        out float win, out float lose, out float tie, Ranking ranking = Ranking.Standard)
    {
        ulong mine = GetConvertMask(myCards), enemy = GetConvertMask(enemyCards);
        if (ulong.PopCount(mine) != 2 || ulong.PopCount(enemy) != 2)
        {
            (win, lose, tie) = (0, 0, 0);
            return false;
        }

        Calculate(mine, enemy, GetConvertMask(boardCards), out win, out lose, out tie, ranking);
        return true;
    }

    public static void Calculate(ulong myMask, ulong enemyMask, ulong boardMask, out float win, out float lose, out float tie, Ranking ranking = Ranking.Standard)
    {
        Span<long> wins = stackalloc long[2], ties = stackalloc long[2], losses = stackalloc long[2];
        HandOdds.Count([myMask, enemyMask], boardMask, 0, wins, ties, losses, out var totalHands, ranking);
        Debug.WriteLine($"totalHands:{totalHands} Win:{wins[0]} Losses:{losses[0]} Tie{ties[0]}");
        (win, lose, tie) = totalHands == 0
            ? (0, 0, 0)
            : ((float)((double)wins[0] / totalHands), (float)((double)losses[0] / totalHands), (float)((double)ties[0] / totalHands));
    }
}
