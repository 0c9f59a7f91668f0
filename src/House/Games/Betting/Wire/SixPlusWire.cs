/*
 * Sends Hold'em messages, but passes hands through Told first, which may swap their categories.
 */
using Skivo.Cards;
using Skivo.Protocol;

namespace Skivo.House.Games.Betting.Wire;

/// <summary>Hold'em without the low cards. Services differ in the bits with which they tell its hands.</summary>
internal sealed class SixPlusWire(Manners manners) : BoardWire(isOmaha: false)
{
    public override ZN_PK_HEADER Hand(int seat, MadeHand high, MadeHand low) => base.Hand(seat, Told(high), low);

    public override ZN_PK_HEADER Hands(MadeHand[] high, MadeHand[] low) => base.Hands([.. high.Select(Told)], low);

    /// <summary>
    /// Straight trades places with three of a kind, and flush with full house, because the
    /// category's number is what clients get. The places of the cards stay. Without that manner the
    /// hand goes out unchanged.
    /// </summary>
    private MadeHand Told(MadeHand hand) => !manners.RanksSixPlusByStrength ? hand : hand with
    {
        Category = hand.Category switch
        {
            HandCategory.ThreeOfAKind => HandCategory.Straight,
            HandCategory.Straight => HandCategory.ThreeOfAKind,
            HandCategory.Flush => HandCategory.FullHouse,
            HandCategory.FullHouse => HandCategory.Flush,
            var other => other,
        },
    };
}
