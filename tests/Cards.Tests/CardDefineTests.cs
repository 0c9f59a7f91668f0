/*
 * Pins down the two ways a card is numbered: as a byte, 13 to a suit from the ace up, and as a bit
 * of a mask, 13 to a suit from the deuce up.
 */
namespace Skivo.Cards.Tests;

public class CardDefineTests
{
    [Theory]
    [InlineData(1, 0, 0)]
    [InlineData(13, 0, 12)]
    [InlineData(14, 1, 0)]
    [InlineData(52, 3, 12)]
    [InlineData(0, 0, -1)]
    public void Card_bytes_hold_suit_and_number(int card, int suit, int number)
    {
        Assert.Equal((suit, number), (CardDefine.CX_CARD_SUIT(card), CardDefine.CX_CARD_NUMBER(card)));
        Assert.Equal(card, CardDefine.CX_MAKE_CARDNUM(suit, number));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    [InlineData(52, true)]
    [InlineData(53, false)]
    [InlineData(128, false)]
    [InlineData(130, true)]
    public void Only_cards_and_jokers_are_valid(int card, bool valid) => Assert.Equal(valid, CardDefine.IS_VALID_CX_CARD_INDEX(card));

    /// <summary>
    /// The ace moves above the king: byte 14, suit 1 and number 0, is bit 13 + 12 = 25, while byte
    /// 52 is bit 39 + 11 = 50.
    /// </summary>
    [Theory]
    [InlineData(1, 12)]
    [InlineData(2, 0)]
    [InlineData(13, 11)]
    [InlineData(14, 25)]
    [InlineData(52, 50)]
    public void Each_card_has_its_bit(byte card, int bit)
    {
        Assert.Equal(1UL << bit, CardMask.Of(card));
        Assert.Equal(card, CardMask.CardAt(bit));
    }
}
