using Skivo.Cards;
using Skivo.Protocol.Blackjack;
using static Skivo.Protocol.Blackjack.VLDefineMBJ;

namespace Skivo.House.Games.Blackjack.Rules;

/// <summary>The cards of one hand, a player's or the dealer's, and what is bet on them.</summary>
public sealed class BlackjackHand(long bet = 0)
{
    public const int Best = 21;

    public List<byte> Cards { get; } = [];

    /// <summary>The bet before a double.</summary>
    public long Bet => bet;

    /// <summary>All that is bet on it.</summary>
    public long Stake => IsDoubled ? 2 * bet : bet;

    /// <summary>One of the two hands of a split.</summary>
    public bool IsSplit { get; internal set; }

    public uint LastCommand { get; internal set; }

    public ME_BJResult Result { get; internal set; }

    public bool IsDoubled => LastCommand == MD_BTN_DOUBLE;

    public int Total => BlackJackScore.GetBlackJackScoreToInt([.. Cards], isCutScore: true);

    /// <summary>An ace counts 11, and may still count 1.</summary>
    public bool IsSoft => Total != BlackJackScore.GetBlackJackScoreToInt([.. Cards], isCutScore: false);

    public bool IsBlackjack => !IsSplit && Cards.Count == 2 && Total == Best;

    public bool IsPair => Cards is [var first, var second] && ValueOf(first) == ValueOf(second);

    /// <summary>It has neither reached 21 nor the most cards that a hand holds.</summary>
    public bool HasRoom => Total < Best && Cards.Count < BJ_MAX_CARD_LIST;

    /// <summary>Split aces get one card each, and so does a double.</summary>
    internal bool CanAct => HasRoom && LastCommand is not (MD_BTN_STAND or MD_BTN_DOUBLE or MD_BTN_SURRENDER) && !(IsSplit && ValueOf(Cards[0]) == 11);

    /// <summary>From 2 to 11, for an ace.</summary>
    public static int ValueOf(byte card) => BlackJackScore.GetBlackJackScoreToInt([card], isCutScore: true);
}
