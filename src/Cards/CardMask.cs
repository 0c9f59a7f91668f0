namespace Skivo.Cards;

/// <summary>
/// Sets of cards as 52 bits: bit suit x 13 + rank, where rank runs from 0 for a deuce to 12 for the ace,
/// so that each suit is 13 neighbouring bits that compare like the ranks do.
/// </summary>
public static class CardMask
{
    public const ulong Deck = (1UL << 52) - 1;

    /// <summary>The deck without deuces to fives.</summary>
    public const ulong SixPlusDeck = Deck & ~(0xFUL | 0xFUL << 13 | 0xFUL << 26 | 0xFUL << 39);

    /// <summary>Strength order of a card's number: 0 for a deuce to 12 for the ace.</summary>
    public static int RankOf(int card) => (CardDefine.CX_CARD_NUMBER(card) + 12) % 13;

    /// <summary>The bit of a real card; none for an empty place, a face-down card or a joker.</summary>
    public static ulong Of(byte card) =>
        card is >= CardDefine.CX_CARD_STARTNO and <= CardDefine.CX_CARD_SET
            ? 1UL << CardDefine.CX_CARD_SUIT(card) * 13 + RankOf(card)
            : 0;

    public static ulong Of(ReadOnlySpan<byte> cards)
    {
        ulong mask = 0;
        foreach (var card in cards)
        {
            mask |= Of(card);
        }

        return mask;
    }

    /// <summary>The card byte of one bit's index.</summary>
    public static byte CardAt(int bit) => (byte)CardDefine.CX_MAKE_CARDNUM(bit / 13, (bit % 13 + 1) % 13);
}
