using static Skivo.Protocol.Blackjack.VLDefineMBJ;

namespace Skivo.House.Games.Blackjack.Rules;

/// <summary>An invented player: he has his usual bet, and knows the basic strategy nearly by heart.</summary>
/// <param name="usualBet">In minimum bets.</param>
public sealed class BlackjackBot(int usualBet, Random random)
{
    private const int SlipsOnceIn = 15, InsuresOnceIn = 6;

    public TimeSpan Think() => TimeSpan.FromSeconds(0.5 + random.NextDouble());

    public long Bet(Round round, Box box)
    {
        var wanted = round.MinBet * usualBet * (random.Next(4) == 0 ? 2 : 1);
        // He keeps enough for a double.
        var affordable = box.Stack / 2 / round.MinBet * round.MinBet;
        return Math.Clamp(Math.Min(wanted, affordable), round.MinBet, round.MaxBet);
    }

    public uint Insure(Box box) => random.Next(InsuresOnceIn) == 0 && box.Stack >= box.Hands[0].Bet ? Round.InsuranceOffer(box) : MD_BTN_SKIP;

    /// <summary>His slips are those that people make: he never draws to 17 or stands on 11.</summary>
    public uint Decide(BlackjackHand hand, byte upCard, uint commands)
    {
        var best = Basic(hand, upCard, commands);
        return hand.Total is >= 12 and <= 16 && !hand.IsSoft && random.Next(SlipsOnceIn) == 0 ? best == MD_BTN_HIT ? MD_BTN_STAND : MD_BTN_HIT : best;
    }

    /// <summary>The basic strategy for six decks and a dealer who stands on every 17, as far as the commands allow it.</summary>
    public static uint Basic(BlackjackHand hand, byte upCard, uint commands)
    {
        var (total, up) = (hand.Total, BlackjackHand.ValueOf(upCard));
        bool May(uint command) => (commands & command) != 0;
        return May(MD_BTN_SPLIT) && Splits(BlackjackHand.ValueOf(hand.Cards[0]), up) ? MD_BTN_SPLIT
            : May(MD_BTN_SURRENDER) && !hand.IsSoft && (total, up) is (16, >= 9) or (15, 10) ? MD_BTN_SURRENDER
            : May(MD_BTN_DOUBLE) && Doubles(total, hand.IsSoft, up) ? MD_BTN_DOUBLE
            : Stands(total, hand.IsSoft, up) ? MD_BTN_STAND
            : MD_BTN_HIT;
    }

    private static bool Splits(int card, int up) =>
        (card, up) is (8 or 11, _) or (2 or 3 or 7, <= 7) or (6, <= 6) or (4, 5 or 6) or (9, <= 6 or 8 or 9);

    private static bool Doubles(int total, bool isSoft, int up) => isSoft
        ? (total, up) is (13 or 14, 5 or 6) or (15 or 16, >= 4 and <= 6) or (17 or 18, >= 3 and <= 6)
        : (total, up) is (9, >= 3 and <= 6) or (10, <= 9) or (11, <= 10);

    private static bool Stands(int total, bool isSoft, int up) => isSoft
        ? (total, up) is (>= 19, _) or (18, <= 8)
        : (total, up) is (>= 17, _) or (>= 13, <= 6) or (12, >= 4 and <= 6);
}
