/*
 * Plays stud hands with chosen cards through the phases that only stud has: choosing the open
 * card, the bring-in, and the declarations for high and low. Scripted stacks the deck, seat by
 * seat for the first three cards and then one card for each seat in every round, so the expected
 * turns and stacks follow from the card strings.
 */
using Skivo.House.Rules;

namespace Skivo.House.Tests.Rules;

public class StudTests
{
    private static readonly GameRules Stud = GameRules.Stud(10, 20);

    [Fact]
    public void Each_shows_a_card_and_the_highest_open_hand_begins()
    {
        var hand = Scripted.Hand(Stud, 0, "2c 3c 4c 5d 6d Ad 7h 8h 9h Kc Kd Th 3s 9d 2s", 1000, 1000, 1000);
        hand.Start();
        hand.ChooseOpenCard(1, 0);
        Assert.Empty(hand.ChooseOpenCard(1, 1));
        hand.ChooseOpenCard(0, 1);
        Assert.Equal(HandWait.OpenCards, hand.Waiting);
        var events = hand.TimeOut();
        Assert.Equal(["OpenCardChosen", "OpenCardsShown", "RoundStarted", "TurnOffered"], events.Select(happened => happened.GetType().Name));
        // Cards count from 1 within suits of 13: 3c is 3, 5d is 26 + 5 = 31 and 9h is 13 + 9 = 22.
        // Seat 1 keeps its first choice, and seat 2, who chose nothing, shows its last card.
        Assert.Equal([3, 18 + 13, 22], events.OfType<HandEvent.OpenCardsShown>().Single().Cards.Select(card => (int)card));
        Assert.Equal(2, hand.Turn!.Seat);

        // King and five beat king and three, and then a pair of threes beats them.
        hand.Play("x x x");
        Assert.Equal(1, hand.Turn!.Seat);
        hand.Play("x x x");
        Assert.Equal(0, hand.Turn!.Seat);
    }

    [Fact]
    public void The_lowest_open_card_brings_in()
    {
        var hand = Scripted.Hand(Stud with { BringIn = 5 }, 0, "2c 3c 4c 5d 6d 3d 7h 8h 9h", 1000, 1000, 1000);
        hand.Start();
        hand.TimeOut();
        // Each pays an ante of 10, and seat 1 brings in 5 more because its 3d is below 4c and 9h.
        Assert.Equal([990, 985, 990], hand.Stacks());
        Assert.Equal((2, 5, 20), (hand.Turn!.Seat, hand.Turn.Bet, hand.Turn.Raise));
        hand.Play("r20");
        Assert.Equal((0, 20, 40), (hand.Turn!.Seat, hand.Turn.Bet, hand.Turn.Raise));
    }

    // Seat 0 holds aces up, seat 1 an eight low, seat 2 a straight that is a six low as well.
    [Theory]
    [InlineData(Declaration.High, Declaration.Low, Declaration.Swing, 0, 0, 300)]
    [InlineData(Declaration.High, Declaration.Low, Declaration.High, 0, 150, 150)]
    [InlineData(Declaration.High, Declaration.Low, Declaration.Low, 150, 0, 150)]
    [InlineData(Declaration.High, Declaration.Swing, Declaration.High, 0, 0, 300)]
    [InlineData(Declaration.Swing, Declaration.Low, Declaration.Low, 0, 0, 300)]
    [InlineData(Declaration.Low, Declaration.Low, Declaration.Low, 0, 0, 300)]
    public void High_and_low_share(Declaration first, Declaration second, Declaration third, long of0, long of1, long of2)
    {
        // The ante of 100 takes every stack, so no betting comes between the open cards and the
        // declarations, and the pot is 300.
        var hand = Scripted.Hand(GameRules.Stud(100, 100) with { HiLo = true }, 0,
            "Ac Ad Kc 2c 4d 8d 2d 3h 4h Kd Qc 5s 9c 7h 6s 9d 3s Jd Th Ks Qh", 100, 100, 100);
        hand.Start();
        hand.TimeOut();
        Assert.Equal(HandWait.Declarations, hand.Waiting);
        hand.Declare(0, first);
        hand.Declare(1, second);
        hand.Declare(2, third);
        Assert.Equal(HandWait.Over, hand.Waiting);
        // A swing must win both ways or gets nothing: in the fourth row seat 1 is alone for low
        // but loses the high, so seat 2 takes all 300.
        Assert.Equal([of0, of1, of2], hand.Stacks());
    }
}
