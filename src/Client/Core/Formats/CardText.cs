/*
 * Turns a card number into picture names and into rank and suit text with colour marks, keeping no
 * state. CardDefine splits the number into suit and rank. The methods that show a suit first test
 * for a hidden card, then choose by suit and add the rank from GetCardNumber. A suit that is none
 * of the four gives empty text.
 */
using System.Globalization;
using Skivo.Cards;

namespace Skivo.Client.Core.Formats;

/// <summary>Names of cards: their pictures, and coloured text for chat and logs.</summary>
public static class CardText
{
    private const string Back = "card_back";
    private const string FourColors = "4color_";

    /// <summary>"A", "2" to "10", "J", "Q" or "K".</summary>
    public static string GetCardNumber(int card) => CardDefine.CX_CARD_NUMBER(card) switch
    {
        0 => "A",
        10 => "J",
        11 => "Q",
        12 => "K",
        var number => (number + 1).ToString(CultureInfo.InvariantCulture),
    };

    /// <summary>The card's picture; with four colours clubs and diamonds have their own.</summary>
    public static string GetCardFileName(int card, bool b4ColorDeck)
    {
        if (IsHidden(card))
        {
            return Back;
        }

        // Picture names carry the rank in lower case, so the king of hearts is "hk".
        var rank = GetCardNumber(card).ToLowerInvariant();
        // Only clubs and diamonds use this prefix: the ace of clubs is "4color_ca" with four
        // colours and "ca" without.
        var colors = b4ColorDeck ? FourColors : "";
        return CardDefine.CX_CARD_SUIT(card) switch
        {
            CardDefine.CX_CARD_CLOVER => colors + "c" + rank,
            CardDefine.CX_CARD_HEART => "h" + rank,
            CardDefine.CX_CARD_DIAMOND => colors + "d" + rank,
            CardDefine.CX_CARD_SPADE => "s" + rank,
            _ => "",
        };
    }

    /// <summary>The card as a coloured suit and rank.</summary>
    public static string GetCardNameToString(int card)
    {
        if (IsHidden(card))
        {
            return Back;
        }

        var suit = CardDefine.CX_CARD_SUIT(card) switch
        {
            CardDefine.CX_CARD_CLOVER => "[0c571e]♣",
            CardDefine.CX_CARD_HEART => "[a60d0d]♥",
            CardDefine.CX_CARD_DIAMOND => "[134085]♦",
            CardDefine.CX_CARD_SPADE => "[121212]♠",
            _ => "",
        };
        // The suit text opens a colour that "[-]" closes, as in "[121212]♠A[-]"; without a suit
        // the rank is dropped too.
        return suit == "" ? "" : $"{suit}{GetCardNumber(card)}[-]";
    }

    /// <summary>The coloured rank, and the picture of the suit.</summary>
    public static (string Number, string Pattern) GetCardNumberAndPatternImgName(int card, bool b4ColorDeck)
    {
        if (IsHidden(card))
        {
            // The name of the back takes the place of the rank, and the empty pattern means that
            // there is no suit picture.
            return (Back, "");
        }

        const string black = "[121212]", red = "[a60d0d]";
        var (color, pattern) = CardDefine.CX_CARD_SUIT(card) switch
        {
            CardDefine.CX_CARD_CLOVER => b4ColorDeck ? ("[0c871e]", "cardback_clover_g") : (black, "cardback_clover"),
            CardDefine.CX_CARD_HEART => (red, "cardback_heart"),
            CardDefine.CX_CARD_DIAMOND => b4ColorDeck ? ("[2964AE]", "cardback_dia_b") : (red, "cardback_dia"),
            CardDefine.CX_CARD_SPADE => (black, "cardback_spade"),
            _ => ("", ""),
        };
        // An empty pattern marks an unknown suit.
        return pattern == "" ? ("", "") : ($"{color}{GetCardNumber(card)}[-]", pattern);
    }

    private static bool IsHidden(int card) => card is CardDefine.CX_CARD_NOTUSE or CardDefine.CX_CARD_BLANK;
}
