/*
 * Plays hands with known cards and answers and checks the stacks, the order of events and the
 * special rules: showing, running twice, insurance and leaving. Scripted.Hand fixes the deck and
 * Play feeds the answers in turn, starting the hand itself. Hole cards are listed seat by seat
 * from seat 0, then the board.
 */
using Skivo.House.Rules;

namespace Skivo.House.Tests.Rules;

public class HandTests
{
    private static readonly GameRules Holdem = GameRules.Holdem(50, 100);

    /// <summary>
    /// The answers are f for fold, c for call, x for check and r with the chips added now, not the
    /// total bet. In the side pot row seat 1 has posted 50, so r550 puts in all its 600. The main
    /// pot is 3 × 300 = 900 for the aces, the side pot 2 × 300 = 600 for the kings, and seat 2
    /// keeps 400.
    /// </summary>
    public static TheoryData<string, GameRules, int, long[], string, string, long[]> KnownHands => new()
    {
        { "all fold to the big blind", Holdem, 0, [1000, 1000, 1000], "", "f f", [1000, 950, 1050] },
        { "the better hand wins", Holdem, 0, [1000, 1000, 1000], "As Ad Ks Kd 7c 2d 3c 4h 9s Ts Jd", "c f x x x x x x x", [1150, 950, 900] },
        {
            "the short stack wins the main pot, the next one the side pot", Holdem, 0, [300, 600, 1000, 0],
            "As Ad Ks Kd Qs Qd 2c 3c 8h 9s Jd", "r300 r550 c", [900, 600, 400, 0]
        },
        { "a split pot's odd chip goes left of the dealer", Holdem, 0, [105, 105, 205], "As Kd Ah Kc Qs Qd 2c 3c 8h Ac Kh", "r105 c c", [157, 158, 100] },
        { "a bet that nobody calls comes back", Holdem, 0, [1000, 1000], "As Ad Ks Kd 2c 3c 8h", "c x x r500 f", [1100, 900] },
        { "the big blind has less than the small one", Holdem, 0, [1000, 30], "As Ad Ks Kd 2c 3c 8h 9s Jd", "", [1030, 0] },
        {
            "an ante takes the last chips, and wins as much from each", Holdem with { Ante = 10 }, 0, [5, 1000, 1000],
            "As Ad Ks Kd Qs Qd 2c 3c 8h 9s Jd", "c x x x x x x x", [15, 1100, 890]
        },
        {
            "six-plus: a flush beats a full house", GameRules.SixPlus(50, 100, 0), 0, [1000, 1000],
            "Ac 7c 9s 9d 9c 8c Kc Kd 6h", "r1000 c", [2000, 0]
        },
        {
            "Omaha: four of a suit in the hand make no flush", GameRules.Omaha(50, 100), 0, [400, 400],
            "Ac Kc 7c 2c 9s 9d 3h 4h Jc Tc 8d 5s 2d", "r200 r300 c", [0, 800]
        },
    };

    [Theory]
    [MemberData(nameof(KnownHands))]
    public void Known_hands_pay_what_they_should(
        string name, GameRules rules, int dealer, long[] stacks, string cards, string answers, long[] expected)
    {
        var hand = Scripted.Hand(rules, dealer, cards, stacks);
        hand.Play(answers);
        // The name is compared along with the state only so that a failure tells which row it was.
        Assert.Equal((name, HandWait.Over), (name, hand.Waiting));
        Assert.Equal(expected, hand.Stacks());
    }

    [Fact]
    public void A_hand_tells_everything_in_the_order_of_the_table()
    {
        var hand = Scripted.Hand(Holdem with { Ante = 10 }, 0, "As Ad Ks Kd 2c 3c 8h 9s Jd", 1000, 1000);
        var events = hand.Play("c x x r200 c x x x r300 f");
        // Bets are gathered only after a round with bets: the turn is checked through and has no
        // BetsGathered. On the river the 300 that nobody called go back before the pot is paid.
        string[] expected =
        [
            "AntesPaid", "BlindPaid", "BlindPaid", "HandsDealt", "RoundStarted", "TurnOffered", "Acted", "TurnOffered", "Acted",
            "BetsGathered", "RoundStarted", "BoardDealt", "TurnOffered", "Acted", "TurnOffered", "Acted", "TurnOffered", "Acted",
            "BetsGathered", "RoundStarted", "BoardDealt", "TurnOffered", "Acted", "TurnOffered", "Acted",
            "RoundStarted", "BoardDealt", "TurnOffered", "Acted", "TurnOffered", "Acted", "TurnOffered", "Acted",
            "ChipsReturned", "ShowdownStarted", "PotPaid", "Ended", "ShowOffered",
        ];
        Assert.Equal(expected, events.Select(happened => happened.GetType().Name));
    }

    [Fact]
    public void The_loser_need_not_show_when_a_better_hand_lies_open()
    {
        var hand = Scripted.Hand(Holdem, 0, "As Ad Ks Kd Qs Qd 2c 3c 8h 9s Jd", 1000, 1000, 1000);
        var events = hand.Play("c c x x x x x x x r100 c c");
        // Seat 1 bet last, so its kings come first; the queens after them need not be seen.
        Assert.Equal([1, 0], events.OfType<HandEvent.CardsShown>().Select(shown => shown.Seat));
        // Seat 0 must show, since only its aces beat the kings; seat 2 is merely offered the
        // choice.
        Assert.Equal([(2, false)], events.OfType<HandEvent.ShowOffered>().Select(offer => (offer.Seat, offer.Winner)));
    }

    [Fact]
    public void Hands_lie_open_before_the_rest_of_the_board_when_all_are_in()
    {
        var hand = Scripted.Hand(Holdem, 0, "As Ad Ks Kd 2c 3c 8h 9s Jd", 500, 1000);
        // After the small blind seat 0 has 450 left, so r500 is cut down to that. No turns are
        // offered after the call, as nobody can bet any more.
        var events = hand.Play("r500 c");
        Assert.Equal(["BetsGathered", "CardsShown", "CardsShown", "RoundStarted", "BoardDealt", "RoundStarted", "BoardDealt",
            "RoundStarted", "BoardDealt", "ShowdownStarted", "HandsValued", "PotPaid", "Ended"],
            events.SkipWhile(happened => happened is not HandEvent.BetsGathered).Select(happened => happened.GetType().Name));
    }

    [Fact]
    public void Run_twice_each_half_of_the_pot_has_its_board()
    {
        var rules = Holdem with { RunItTwice = true };
        var hand = Scripted.Hand(rules, 0, "As Ad Ks Kd 2c 3c 8h 9s Jd Kh 4d", 501, 501);
        // The mark ! agrees to two runs. The pot of 1002 is split into 501 for each board: the
        // aces win on 9s Jd, the kings on Kh 4d.
        var events = hand.Play("c x r401! c!");
        Assert.Equal([501, 501], hand.Stacks());
        Assert.Equal([(0, 501L), (1, 501L)], events.OfType<HandEvent.PotPaid>().Select(pot => (pot.Pot, pot.Amount)));
        // The flop is dealt once and shared; only positions 3 and 4 come again for the second run.
        Assert.Equal([(0, 0), (0, 3), (0, 4), (1, 3), (1, 4)], events.OfType<HandEvent.BoardDealt>().Select(board => (board.Run, board.Position)));
        Assert.Equal(hand.Boards[0].Take(3), hand.Boards[1].Take(3));

        hand = Scripted.Hand(rules, 0, "As Ad Ks Kd 2c 3c 8h 9s Jd Kh 4d", 501, 501);
        // Only one player agrees here, so there is one board and the aces take all 1002.
        hand.Play("c x r401! c");
        Assert.False(hand.RunsTwice);
        Assert.Equal([1002, 0], hand.Stacks());
    }

    [Theory]
    [InlineData("Jd", true, 1000 - 25, 1000)]
    [InlineData("Kh", true, 500 - 25, 1000)]
    [InlineData("Kh", false, 0, 1000)]
    public void An_insured_leader_gets_his_chips_back(string river, bool buys, long leader, long both)
    {
        var hand = Scripted.Hand(Holdem with { Insurance = true }, 0, $"As Ad Ks Kd 2c 3c 8h 9s {river}", 500, 500);
        // All chips are in on the turn with the aces ahead, so one card is still to come when
        // insurance is offered.
        hand.Play("c x x x r400 c");
        Assert.Equal(HandWait.Insurance, hand.Waiting);
        hand.AnswerInsurance(buys);
        Assert.Equal(leader, hand.Stacks()[0]);
        // The house is the other side of the insurance. When the king falls, the leader has 500 -
        // 25 = 475, the winner 1000 and the house -475, which makes 1000 again.
        Assert.Equal(both, hand.Stacks().Sum() + hand.HouseGain);
    }

    [Fact]
    public void Who_leaves_folds_at_once_and_an_all_in_stays()
    {
        var hand = Scripted.Hand(Holdem, 0, "As Ad Ks Kd Qs Qd 2c 3c 8h 9s Jd", 500, 1000, 1000);
        hand.Play("r500");
        // All in, seat 0 has nothing left to decide, so its leaving causes no event and it can
        // still win.
        Assert.Empty(hand.Leave(0));
        // Seat 2 folds although seat 1 is on turn, and its blind of 100 stays in the pot: 500 +
        // 500 + 100 = 1100.
        Assert.NotEmpty(hand.Leave(2));
        hand.Play("c");
        Assert.Equal([1100, 500, 900], hand.Stacks());
    }
}
