namespace Skivo.Cards;

/// <summary>Omaha: exactly two hole cards and exactly three of the board make a hand.</summary>
public static class OmahaHand
{
    /// <summary>
    /// The best hand. Its first two positions are places among the hole cards, the other three places on the board.
    /// Before the flop the hand is the best two hole cards.
    /// </summary>
    public static MadeHand Best(ReadOnlySpan<byte> hole, ReadOnlySpan<byte> board)
    {
        var best = MadeHand.None;
        Span<byte> five = stackalloc byte[5];
        for (byte a = 0; a < hole.Length; a++)
        {
            for (var b = (byte)(a + 1); b < hole.Length; b++)
            {
                (five[0], five[1]) = (hole[a], hole[b]);
                if (board.Length < 3)
                {
                    Consider(ref best, five[..2], [a, b, a, a, a]);
                }

                for (byte x = 0; x < board.Length; x++)
                {
                    for (var y = (byte)(x + 1); y < board.Length; y++)
                    {
                        for (var z = (byte)(y + 1); z < board.Length; z++)
                        {
                            (five[2], five[3], five[4]) = (board[x], board[y], board[z]);
                            Consider(ref best, five, [a, b, x, y, z]);
                        }
                    }
                }
            }
        }

        return best;
    }

    private static void Consider(ref MadeHand best, ReadOnlySpan<byte> cards, ReadOnlySpan<byte> positions)
    {
        var strength = HandEvaluator.Strength(cards);
        if (strength > best.Strength || best.Category == HandCategory.None)
        {
            best = new MadeHand(HandStrength.Category(strength, Ranking.Standard), strength, positions.ToArray());
        }
    }
}
