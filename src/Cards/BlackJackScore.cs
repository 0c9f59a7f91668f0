using System.Globalization;

namespace Skivo.Cards;

/// <summary>Totals of blackjack hands. An ace counts 1 or 11.</summary>
public static class BlackJackScore
{
    private const int Best = 21, AceGain = 10;

    /// <summary>The worth of a card; 0 for an ace and for a card that is not seen.</summary>
    public static int GetBlackJackCardScore(int card) =>
        card is CardDefine.CX_CARD_NOTUSE or CardDefine.CX_CARD_BLANK ? 0 : CardDefine.CX_CARD_NUMBER(card) switch
        {
            0 => 0,
            >= 10 => 10,
            var number => number + 1,
        };

    /// <summary>The total as shown: both values while an ace leaves the choice, unless only the higher one is wanted.</summary>
    public static string GetBlackJackScore(ReadOnlySpan<byte> cards, bool isCutScore)
    {
        var (low, high) = Totals(cards);
        return high == low || high == Best || isCutScore
            ? high.ToString(CultureInfo.InvariantCulture)
            : string.Create(CultureInfo.InvariantCulture, $"{low}/{high}");
    }

    /// <summary>The total as a number: the higher one only when it is wanted or makes 21.</summary>
    public static int GetBlackJackScoreToInt(ReadOnlySpan<byte> cards, bool isCutScore)
    {
        var (low, high) = Totals(cards);
        return high == Best || isCutScore ? high : low;
    }

    private static (int Low, int High) Totals(ReadOnlySpan<byte> cards)
    {
        var (sum, aces) = (0, 0);
        foreach (var card in cards)
        {
            var score = GetBlackJackCardScore(card);
            sum += score;
            aces += card != CardDefine.CX_CARD_NOTUSE && score == 0 ? 1 : 0;
        }

        var low = sum + aces;
        return (low, aces > 0 && low + AceGain <= Best ? low + AceGain : low);
    }
}
