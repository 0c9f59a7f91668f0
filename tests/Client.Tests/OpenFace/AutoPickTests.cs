/*
 * Checks which hands of a given kind the open-face helper finds among some cards, and in what
 * order it offers them. Cards and results are written as text and turned to and from card numbers
 * by Written, with a bar between hands.
 */
using Skivo.Cards;
using Skivo.Client.Games.OpenFace;
using static Skivo.Cards.HandCategory;

namespace Skivo.Client.Tests.OpenFace;

public sealed class AutoPickTests
{
    /// <summary>
    /// Four queens give just one pair, and the same card twice gives none. An ace ends a straight
    /// at either end but does not join king and two. Ten to ace in one suit counts as a royal flush
    /// only.
    /// </summary>
    [Theory]
    [InlineData("2s Qs Qh 2d Qc As Ad", OnePair, "Ad As|Qc Qh|2d 2s")]
    [InlineData("2s Qs Qh 2d Qc As Ad", TwoPair, "Ad As Qc Qh|Ad As 2d 2s|Qc Qh 2d 2s")]
    [InlineData("Qs Qh Qd Qc 5s 5h 5d", ThreeOfAKind, "Qc Qh Qd|5h 5d 5s")]
    [InlineData("Qs Qh Qc 5s 5h 5d 2c 2s", FullHouse, "Qc Qh Qs 5h 5d|Qc Qh Qs 2c 2s|5h 5d 5s Qc Qh|5h 5d 5s 2c 2s")]
    [InlineData("Qs Qh Qc", FullHouse, "")]
    [InlineData("Ks Kh Kd Kc As Ah Ad Ac", FourOfAKind, "Ac Ah Ad As|Kc Kh Kd Ks")]
    [InlineData("As Ah Kd Qs Jc Ts 2c 3d 4h 5s 6s", Straight, "Ah Kd Qs Jc Ts|6s 5s 4h 3d 2c|5s 4h 3d 2c Ah")]
    [InlineData("Qs Kd Ac 2h 3s 4d", Straight, "")]
    [InlineData("2c 4c 6c 8c Tc Qc Kh 3h 5h 7h 9h", Flush, "Kh 9h 7h 5h 3h|Qc Tc 8c 6c 4c|Qc Tc 8c 6c 2c|Qc Tc 8c 4c 2c|Qc Tc 6c 4c 2c|Qc 8c 6c 4c 2c|Tc 8c 6c 4c 2c")]
    [InlineData("As 2s 3s 4s 5s 8h 9h Th Jh Qh Kh", StraightFlush, "9h Th Jh Qh Kh|8h 9h Th Jh Qh|As 2s 3s 4s 5s")]
    [InlineData("Tc Jc Qc Kc Ac", StraightFlush, "")]
    [InlineData("Tc Jc Qc Kc Ac", RoyalFlush, "Ac Kc Qc Jc Tc")]
    [InlineData("As As", OnePair, "")]
    public void The_hands_of_a_kind_come_in_their_order(string cards, HandCategory kind, string hands)
    {
        var finder = new OFCAutoPickController();
        // These sevens must not turn up in a result: the second push replaces the first.
        finder.PushCard(Written.Parse("7s 7h 7d 7c"));
        finder.PushCard(Written.Parse(cards));
        Assert.Equal(hands, string.Join('|', finder.GetHandCard(kind).Select(Written.Text)));
    }
}
