/*
 * Checks how best hands are compared, kept by kind and row, and read from the web service's texts.
 * Save stores a hand and IsBeatenBy weighs a new one against it; the club test asks through a
 * GameManager, which also minds the table's option. Cards are numbers from 1, so "Kh" becomes 1 *
 * 13 + 12 + 1 = 26.
 */
using Skivo.Client.Core;
using Skivo.Platform.Services;

namespace Skivo.Client.Tests.Core;

public sealed class BestHandTests
{
    // Cards by their letters, such as "Kh": the order of their suits is clubs, hearts, diamonds, spades.
    private static byte[] Cards(string cards) =>
        [.. cards.Split(' ').Select(card => (byte)("chds".IndexOf(card[1]) * 13 + "A23456789TJQK".IndexOf(card[0]) + 1))];

    /// <summary>
    /// Kind 14 ranks differently: there 32 beats 64, and 256 does not beat 128. On equal values the
    /// ranks of the cards decide, in whatever order they come: kings with 9, 6, 2 beat kings with
    /// 9, 5, 2, while equal ranks in other suits are no improvement. An ace may stand at either end
    /// of a straight.
    /// </summary>
    [Theory]
    [InlineData(1, 8u, "Kc Kh 9d 5s 2c", 16u, "3c 3h 2d 2s 4c", true)]
    [InlineData(1, 64u, "5c 6h 7d 8s 9c", 32u, "Ac Ah Ad Ks Qc", false)]
    [InlineData(14, 64u, "7c 8h 9d Ts Jc", 32u, "6c 6h 6d Ks Qc", true)]
    [InlineData(14, 128u, "7c 8c 9c Tc Qc", 256u, "Ac Ah Ad Ks Kc", false)]
    [InlineData(1, 8u, "Kc Kh 9d 5s 2c", 8u, "9s 9h Ad Qs Jc", false)]
    [InlineData(1, 8u, "Kc Kh 9d 5s 2c", 8u, "2h Kd Ks 9c 6c", true)]
    [InlineData(1, 8u, "Kc Kh 9d 5s 2c", 8u, "Ks Kd 9c 5h 2h", false)]
    [InlineData(1, 64u, "2c 3h 4d 5s 6c", 64u, "Ac 2h 3d 4s 5c", false)]
    [InlineData(1, 64u, "9c Th Jd Qs Kc", 64u, "Ac Kh Qd Js Tc", true)]
    public void Hands_compare_by_their_strength(int kind, uint best, string bestCards, uint hand, string cards, bool isBetter)
    {
        var hands = new BestHand();
        hands.Save(kind, best, Cards(bestCards), eHCP.eHCP_BACK);

        Assert.Equal(isBetter, hands.IsBeatenBy(kind, hand, Cards(cards), eHCP.eHCP_BACK));
    }

    [Fact]
    public void Every_row_of_open_face_boards_has_its_own_best_hand()
    {
        var hands = new BestHand();
        Assert.True(hands.IsBeatenBy(6, 0, Cards("Ac 9h 5d"), eHCP.eHCP_FRONT));

        // Saved under kind 10 but read under 6 below: the two kinds share their rows.
        hands.Save(10, 8, Cards("Qc Qh 9d 5s 2c"), eHCP.eHCP_MIDDLE);

        Assert.Equal(8u, hands.Get(6, eHCP.eHCP_MIDDLE).Hand);
        Assert.Empty(hands.Get(6, eHCP.eHCP_BACK).Cards);
        // The row is still empty, yet 0xFFFF does not beat it, unlike the 0 above.
        Assert.False(hands.IsBeatenBy(6, 0xFFFF, Cards("Qc Qh 9d 5s 2c"), eHCP.eHCP_BACK));
    }

    [Fact]
    public void Hands_of_club_tables_do_not_count()
    {
        using var client = new KnownClient();
        client.App.GameManager.FindBaseGameInfo(2).eTableOption = Define.eTableOption.CLUB;

        // No hand is saved at this point, so the option of server 2 alone makes the two answers
        // differ.
        Assert.False(client.App.GameManager.IsBestHand(1, 512, Cards("Ac Ah Ad As Kc"), serverId: 2));
        Assert.True(client.App.GameManager.IsBestHand(1, 512, Cards("Ac Ah Ad As Kc"), serverId: 3));
    }

    [Fact]
    public void The_web_service_keeps_hands_as_texts_and_damaged_ones_are_passed_over()
    {
        // A text holds pairs of hand and cards, for the back, middle and front row in this order.
        // An entry that can't be read, such as the one with card 999, is left out without spoiling
        // the others.
        var answer = Json.Parse("""
            { "ReturnCode": 0, "1": "", "14": "nonsense|1", "3": "512|1,14,27,40,13", "101": "8|1,14,999,2,3",
              "6": "64|2,3,4,5,6|8|7,20,1,2,3|0|13,25,4" }
            """)!;

        var hands = BestHandAnswer.Read(answer).Select(hand => $"{hand.Kind} {hand.Row} {hand.Hand} {string.Join(',', hand.Cards)}");

        Assert.Equal(["3 eHCP_BACK 512 1,14,27,40,13", "6 eHCP_BACK 64 2,3,4,5,6", "6 eHCP_MIDDLE 8 7,20,1,2,3", "6 eHCP_FRONT 0 13,25,4"], hands);
    }
}
