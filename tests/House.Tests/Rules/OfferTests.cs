/*
 * Checks what a player on turn may do and for how much, under no limit, fixed limit and pot limit,
 * and how answers outside the offer are treated. Scripted answers bring a hand to the situation,
 * and then the open offer or the stacks are compared. Amounts are the chips to add now, so a blind
 * already posted is subtracted from them.
 */
using Skivo.House.Rules;

namespace Skivo.House.Tests.Rules;

public class OfferTests
{
    /// <summary>
    /// The quick bets of the first round. In no limit they make totals of 300, 400 and 600, so the
    /// small blind, with 50 in, adds 250, 350 and 550. One below the smallest raise loses its
    /// button and becomes 0.
    /// </summary>
    private const Buttons Multiples = Buttons.LowMultiple | Buttons.MiddleMultiple | Buttons.HighMultiple;
    /// <summary>
    /// The quick bets once there is a board, reckoned on the pot after calling. With 300 in the pot
    /// and a bet of 300, that pot is 900, so half of it costs 300 + 450 = 750.
    /// </summary>
    private const Buttons Fractions = Buttons.HalfPot | Buttons.TwoThirdsPot | Buttons.Pot;

    private static readonly GameRules NoLimit = GameRules.Holdem(50, 100);
    private static readonly GameRules Fixed = GameRules.Holdem(50, 100, Limit.Fixed);
    /// <summary>
    /// The largest raise is the call plus the pot after it: first to act, 100 + (50 + 100 + 100) =
    /// 350.
    /// </summary>
    private static readonly GameRules PotLimit = GameRules.Omaha(50, 100);

    // Bet, smallest raise, largest raise; then the three quick bets from the lowest.
    public static TheoryData<string, GameRules, long[], string, Buttons, long[]> Offers => new()
    {
        { "first to act", NoLimit, [5000, 5000, 5000], "", Buttons.Call | Buttons.Raise | Multiples, [100, 200, 5000, 300, 400, 600] },
        { "the small blind's own bet counts", NoLimit, [5000, 5000, 5000], "c", Buttons.Call | Buttons.Raise | Multiples, [50, 150, 4950, 250, 350, 550] },
        { "the big blind may raise", NoLimit, [5000, 5000, 5000], "c c", Buttons.Check | Buttons.Raise | Multiples, [0, 100, 4900, 200, 300, 500] },
        { "a raise makes the low quick bets too small", NoLimit, [5000, 5000, 5000], "r300", Buttons.Call | Buttons.Raise | Buttons.HighMultiple, [250, 450, 4950, 0, 0, 550] },
        { "nothing to call", NoLimit, [5000, 5000, 5000], "c c x", Buttons.Check | Buttons.Bet | Fractions, [100, 100, 4900, 150, 200, 300] },
        { "a bet to call", NoLimit, [5000, 5000, 5000], "c c x r300", Buttons.Call | Buttons.Raise | Fractions, [300, 600, 4900, 750, 900, 1200] },
        { "not enough to call", NoLimit, [5000, 5000, 250], "r600 f", Buttons.AllInCall, [150, 0, 0, 0, 0, 0] },
        { "enough to call, not to raise", NoLimit, [5000, 5000, 700], "r600 f", Buttons.Call | Buttons.AllInRaise, [500, 600, 600, 0, 0, 0] },
        { "not enough to bet", NoLimit, [5000, 5000, 150], "c c x x", Buttons.Check | Buttons.AllInRaise, [0, 50, 50, 0, 0, 0] },
        { "nobody is left to raise", NoLimit, [5000, 600], "c r500", Buttons.Call, [500, 0, 0, 0, 0, 0] },
        { "a short all-in gives no second raise", NoLimit, [5000, 5000, 450], "r300 c r350", Buttons.Call, [150, 0, 0, 0, 0, 0] },
        { "fixed limit", Fixed, [5000, 5000, 5000], "", Buttons.Call | Buttons.Raise, [100, 200, 200, 0, 0, 0] },
        { "fixed limit doubles on the turn", Fixed, [5000, 5000, 5000], "c c x x x x", Buttons.Check | Buttons.Bet, [200, 200, 200, 0, 0, 0] },
        { "fixed limit ends at four bets", Fixed, [5000, 5000, 5000], "r200 r250 r300", Buttons.Call, [200, 0, 0, 0, 0, 0] },
        { "pot limit", PotLimit, [5000, 5000, 5000], "", Buttons.Call | Buttons.Raise | Multiples, [100, 200, 350, 200, 300, 350] },
        { "pot limit in a tournament", PotLimit with { Ante = 10, GathersAntes = true }, [5000, 5000, 5000], "", Buttons.Call | Buttons.Raise | Multiples, [100, 200, 380, 200, 300, 380] },
        { "pot limit after a blind", PotLimit, [5000, 5000, 5000], "c", Buttons.Call | Buttons.Raise | Multiples, [50, 150, 350, 150, 250, 350] },
        { "pot limit after a bet", PotLimit, [5000, 5000, 5000], "c c x r300", Buttons.Call | Buttons.Raise | Fractions, [300, 600, 1200, 750, 900, 1200] },
    };

    [Theory]
    [MemberData(nameof(Offers))]
    public void Each_situation_has_its_buttons_and_amounts(
        string name, GameRules rules, long[] stacks, string answers, Buttons buttons, long[] amounts)
    {
        // No cards are given, since the offers depend only on the chips and the answers.
        var hand = Scripted.Hand(rules, 0, "", stacks);
        hand.Play(answers);
        // The answers of a row must leave somebody on turn, or there is no offer to compare.
        var offer = hand.Turn!;
        // Fold belongs to every offer, so it is added here and left out of the table.
        Assert.Equal((name, buttons | Buttons.Fold), (name, offer.Buttons));
        long[] offered = [offer.Bet, offer.Raise, offer.MaxRaise, offer.Low, offer.Middle, offer.High];
        Assert.Equal(amounts, offered);
    }

    [Fact]
    public void Answers_that_are_not_offered_change_nothing()
    {
        var hand = Scripted.Hand(NoLimit, 0, "", 5000, 5000, 5000);
        hand.Start();
        // With three players the dealer, seat 0, acts first, so seat 1 is out of turn.
        Assert.Empty(hand.Act(1, Buttons.Call));
        // Seat 0 has 100 to call and may not check.
        Assert.Empty(hand.Act(0, Buttons.Check));
        Assert.Empty(hand.Act(0, Buttons.None, 300));
        // Only the blinds of 50 and 100 are gone.
        Assert.Equal([5000, 4950, 4900], hand.Stacks());
    }

    [Theory]
    [InlineData(1, 4800)]
    [InlineData(-5, 4800)]
    [InlineData(99999, 0)]
    public void Amounts_stay_within_the_offer(long amount, long left)
    {
        var hand = Scripted.Hand(NoLimit, 0, "", 5000, 5000, 5000);
        hand.Start();
        // The offer runs from 200 to 5000: 1 and -5 become 200 and leave 4800, while 99999 becomes
        // the whole stack.
        hand.Act(0, Buttons.Raise, amount);
        Assert.Equal(left, hand.Stacks()[0]);
    }

    [Fact]
    public void Ticks_fit_what_there_is_to_call()
    {
        var hand = Scripted.Hand(NoLimit, 0, "", 5000, 5000, 5000);
        hand.Play("c");
        // After the dealer's call only seat 1 still owes chips, 50 of them. Seats 0 and 2 have
        // matched the 100, so they may tick a check.
        Preselect[] expected = [Preselect.CheckFold | Preselect.Check | Preselect.Bet, Preselect.Fold | Preselect.Call | Preselect.Raise,
            Preselect.CheckFold | Preselect.Check | Preselect.Bet];
        Assert.Equal(expected, [hand.PreselectOf(0), hand.PreselectOf(1), hand.PreselectOf(2)]);
        hand.Play("f");
        // A seat that has folded has nothing left to tick.
        Assert.Equal(Preselect.None, hand.PreselectOf(1));
    }
}
