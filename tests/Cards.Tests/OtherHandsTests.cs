/*
 * Checks the hands that aren't simply the best five of all cards: Omaha's two from the hole and
 * three from the board, the low hand, and the rows of open-face play with their points. CardText
 * turns the written hands into bytes or masks, and each test stands alone.
 */
using static Skivo.Cards.Tests.CardText;

namespace Skivo.Cards.Tests;

public class OtherHandsTests
{
    /// <summary>
    /// The board of the first two cases is a straight flush by itself but can't be played alone, so
    /// As Kd makes only a straight of it. Four aces in the hole are likewise just a pair.
    /// </summary>
    [Theory]
    [InlineData("As Ks 2d 3c", "Qs Js Ts 9s 8s", HandCategory.RoyalFlush, "As Ks", "Qs Js Ts")]
    [InlineData("As Kd 2d 3c", "Qs Js Ts 9s 8s", HandCategory.Straight, "As Kd", "Qs Js Ts")]
    [InlineData("Ah Ad Ac As", "Kd 8c 7h 2s 3d", HandCategory.OnePair, "Ah Ad", "Kd 8c 7h")]
    [InlineData("9h 9d 2c 3s", "9c 9s 2d 2h Kd", HandCategory.FourOfAKind, "9h 9d", "9c 9s Kd")]
    [InlineData("Kh Jd 5c 3s", "Kc Ks Kd 8h 8d", HandCategory.FourOfAKind, "Kh Jd", "Kc Ks Kd")]
    [InlineData("Th 9d 2c 2s", "", HandCategory.OnePair, "2c 2s", "")]
    public void Omaha_takes_two_and_three(string hole, string board, HandCategory category, string ofHole, string ofBoard)
    {
        var hand = OmahaHand.Best(Bytes(hole), Bytes(board));
        Assert.Equal(category, hand.Category);
        // The first two positions index the hole and the others the board; without a board they
        // all index the hole. Comparing masks leaves their order open.
        Assert.Equal(Mask(ofHole), CardMask.Of([.. hand.Positions.Take(board == "" ? 5 : 2).Select(i => Bytes(hole)[i])]));
        if (board != "")
        {
            Assert.Equal(Mask(ofBoard), CardMask.Of([.. hand.Positions.Skip(2).Select(i => Bytes(board)[i])]));
        }
    }

    // Each is a lower, so a better, hand than the one before.
    [Fact]
    public void Low_hands_improve_in_this_order()
    {
        // The last hand holds a straight flush and is still the best low: straights and flushes
        // don't count against it, and the ace is lowest.
        string[] hands =
        [
            "Kc Kd Kh Ks Qd Qc Qh", "3c 3d 3h 2s 2d 2c 3s", "4c 4d 3h 3s 2d 2c 4h", "Ac Ad 2c 2d 3c 3d 4h",
            "Kc Qd Jc Td 9c 9d 9h", "8c 7d 6h 5s 4d Kc Kd", "8c 7d 6h 5s 3d Kc Kd", "6c 5d 4h 3s 2d Kc Kd", "Ac 2c 3c 4c 5c 6c 7c",
        ];
        var strengths = hands.Select(hand => LowHand.Best(Bytes(hand)).Strength).ToArray();
        Assert.Equal(strengths.Order().Distinct(), strengths);

        byte[] cards = Bytes("8c 7d 6h 5s 4d Kc 4s");
        // Of two equal fours the first is taken, and the cards come highest first.
        Assert.Equal(Bytes("8c 7d 6h 5s 4d"), LowHand.Best(cards).Positions.Select(i => cards[i]));
    }

    /// <summary>
    /// Equal rows are allowed, as the third case shows. The three cards on top compare by kicker
    /// too: queens with a ten foul above queens with a nine.
    /// </summary>
    [Theory]
    [InlineData("Kc Kd Kh 2s 2d", "Ac Ad 5h 6s 7d", "Qc Qd 3h", false)]
    [InlineData("Kc Kd 9h 2s 3d", "Kh Ks 9d 2c 4d", "Ac 5d 3h", true)]
    [InlineData("Kc Kd 9h 2s 4s", "Kh Ks 9d 2c 4d", "Ac 5d 3h", false)]
    [InlineData("Ac Ad 9h 2s 4s", "Qh Qs 9d 2c 4d", "Qc Qd Th", true)]
    public void Rows_must_not_rise(string bottom, string middle, string top, bool fouled) =>
        Assert.Equal(fouled, OpenFaceRows.IsFouled(Bytes(bottom), Bytes(middle), Bytes(top)));

    /// <summary>
    /// Row 0 is the bottom, 1 the middle and 2 the top. The same three deuces earn 0, 2 and 10
    /// points there, and on top even a pair pays, from sixes up.
    /// </summary>
    [Theory]
    [InlineData(2, "5c 5d Ah", 0)]
    [InlineData(2, "6c 6d Ah", 1)]
    [InlineData(2, "Ac Ad Kh", 9)]
    [InlineData(2, "2c 2d 2h", 10)]
    [InlineData(2, "Ac Ad Ah", 22)]
    [InlineData(1, "2c 2d 2h 7s 8s", 2)]
    [InlineData(1, "Tc Jc Qc Kc Ac", 50)]
    [InlineData(0, "2c 2d 2h 7s 8s", 0)]
    [InlineData(0, "2c 3d 4h 5s 6s", 2)]
    [InlineData(0, "2c 3c 4c 5c 6c", 15)]
    public void Rows_score_points(int row, string cards, int points) => Assert.Equal(points, OpenFaceRows.Points(row, Bytes(cards)));

    /// <summary>
    /// Queens on top earn the way in. Staying takes more: aces on top no longer do, but three of a
    /// kind there or four of a kind at the bottom does.
    /// </summary>
    [Theory]
    [InlineData("2c 3d 4h 5s 6s", "Jc Jd Ah", false, false)]
    [InlineData("2c 3d 4h 5s 6s", "Qc Qd 2h", false, true)]
    [InlineData("2c 3d 4h 5s 6s", "Ac Ad 2h", true, false)]
    [InlineData("2c 3d 4h 5s 6s", "7c 7d 7h", true, true)]
    [InlineData("9c 9d 9h 9s 6s", "2c 3d 4h", true, true)]
    [InlineData("9c 9d 9h 9s 6s", "2c 3d 4h", false, false)]
    public void Fantasyland_is_earned(string bottom, string top, bool isThere, bool earned) =>
        Assert.Equal(earned, OpenFaceRows.EarnsFantasyland(Bytes(bottom), Bytes(top), isThere));
}
