/*
 * Converts between card codes and their suits and numbers by plain arithmetic: CX_MAKE_CARDNUM
 * builds a code, and CX_CARD_SUIT and CX_CARD_NUMBER undo it for codes 1 to 52.
 */
namespace Skivo.Cards;

/// <summary>The one-byte card code of every message and card widget: suit x 13 + number + 1, number 0 is the ace.</summary>
public static class CardDefine
{
    public const byte CX_CARD_NOTUSE = 0;
    public const byte CX_CARD_STARTNO = 1;
    public const byte CX_CARD_SET = 52;
    public const byte CX_CARD_TOTAL = 54;
    public const byte CX_CARD_BLANK = 128;
    public const byte CX_CARD_JOKER_BLACK = 129;
    public const byte CX_CARD_JOKER_RED = 130;

    public const int CX_CARD_CLOVER = 0;
    public const int CX_CARD_HEART = 1;
    public const int CX_CARD_DIAMOND = 2;
    public const int CX_CARD_SPADE = 3;
    public const int CX_CARD_SUIT_JOKER = 4;

    /// <summary>
    /// Subtracting 1 makes the codes start at zero: 27 becomes 26, and 26 / 13 is suit 2, a
    /// diamond, with number 0, the ace.
    /// </summary>
    public static int CX_CARD_SUIT(int x) => (x - 1) % 52 / 13;

    public static int CX_CARD_NUMBER(int x) => (x - 1) % 13;

    public static int CX_MAKE_CARDNUM(int suit, int number) => suit * 13 + number + 1;

    public static bool IS_VALID_CX_CARD_INDEX(int cd) =>
        cd is >= CX_CARD_STARTNO and <= CX_CARD_SET or CX_CARD_JOKER_BLACK or CX_CARD_JOKER_RED;
}
