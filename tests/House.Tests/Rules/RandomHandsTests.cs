/*
 * Plays 1500 random hands at each sort of table and balances the chips after every step. The
 * theory seats the players, starts a hand and then takes turns between Check, which compares the
 * hand with the stacks it began with, and Answer, which makes one random move. The events of a
 * move are judged by the Check that follows it, so they are carried round the loop and looked at
 * once more when the hand is over.
 */
using Skivo.House.Rules;

namespace Skivo.House.Tests.Rules;

public class RandomHandsTests
{
    public static TheoryData<string, GameRules> Tables => new()
    {
        { "no limit", GameRules.Holdem(50, 100) with { RunItTwice = true, Insurance = true } },
        { "fixed limit", GameRules.Holdem(50, 100, Limit.Fixed) },
        { "tournament", GameRules.Holdem(50, 100) with { Ante = 13, GathersAntes = true } },
        { "six-plus", GameRules.SixPlus(50, 100, 25) },
        { "Omaha", GameRules.Omaha(50, 100) with { RunItTwice = true } },
        { "ante Omaha", GameRules.Omaha(50, 100, 100) },
        { "stud", GameRules.Stud(50, 100) with { BringIn = 30 } },
        { "hi-lo", GameRules.Stud(50, 100, Limit.Fixed) with { HiLo = true } },
    };

    /// <summary>Short and deep stacks, any answer, players who leave in the middle: no chip comes or goes, and every hand ends.</summary>
    [Theory]
    [MemberData(nameof(Tables))]
    public void Chips_never_change_their_sum(string name, GameRules rules)
    {
        // The seed is the length of the name, so a table that fails does so again with the same
        // hands: "stud" plays with seed 4.
        var random = new Random(name.Length);
        var seats = rules.Game switch { Game.Holdem => 9, Game.Omaha => 6, _ => 5 };
        for (var i = 0; i < 1500; i++)
        {
            var players = random.Next(2, seats + 1);
            // About half of the players get 1 to 299 chips, less than three bets of 100, so that
            // some are soon all in. Seats without a player get 0.
            long[] stacks = [.. Enumerable.Range(0, seats).Select(seat => seat < players ? random.Next(1, random.Next(2) == 0 ? 300 : 20000) : 0L)];
            random.Shuffle(stacks);
            var seating = new DealerButton().Next([.. stacks.Select(stack => new WaitingPlayer(stack))], rules.Game != Game.Stud)!;
            var hand = new Hand(rules, seating, new Deck(random, rules.Ranking));
            var happened = hand.Start();
            for (var answers = 0; hand.Waiting != HandWait.Over; answers++)
            {
                Assert.True(answers < 1000, "the hand does not end");
                Check(hand, stacks, happened);
                happened = random.Next(40) == 0 ? hand.Leave(random.Next(seats)) : Answer(hand, random);
            }

            Check(hand, stacks, happened);
            var ended = happened.OfType<HandEvent.Ended>().Single();
            Assert.Equal(-hand.HouseGain, ended.Gains.Sum());
        }
    }

    private static IReadOnlyList<HandEvent> Answer(Hand hand, Random random)
    {
        if (hand.Turn is not { } offer)
        {
            return hand.Waiting == HandWait.Insurance ? hand.AnswerInsurance(random.Next(2) == 0) : hand.TimeOut();
        }

        Buttons[] offered = [.. Enum.GetValues<Buttons>().Where(button => button is >= Buttons.Check and <= Buttons.Fold && (offer.Buttons & button) != 0)];
        var answer = random.Next(3) == 0 ? offered[random.Next(offered.Length)] : offered.First(button => button != Buttons.Fold);
        // The amount may exceed MaxRaise by up to 999, and running it twice is asked for even
        // where it is not offered: the hand has to cope with both.
        var happened = hand.Act(offer.Seat, answer | Buttons.RunItTwice, random.NextInt64(offer.Smallest, offer.MaxRaise + 1000));
        Assert.NotEmpty(happened);
        return happened;
    }

    private static void Check(Hand hand, long[] stacks, IReadOnlyList<HandEvent> happened)
    {
        // Chips missing from the stacks lie in the pot while the hand runs and are the house's
        // gain afterwards.
        var paid = hand.Waiting == HandWait.Over ? hand.HouseGain : hand.PotSize;
        Assert.Equal(stacks.Sum(), hand.Stacks().Sum() + paid);
        Assert.All(hand.Stacks(), stack => Assert.True(stack >= 0));
        foreach (var pot in happened.OfType<HandEvent.PotPaid>())
        {
            Assert.Equal(pot.Amount, pot.Shares.Sum());
        }

        if (hand.Turn is { } offer)
        {
            Assert.Equal(hand.Seats[offer.Seat]!.Stack, offer.Stack);
            // The range may be empty, but then no raise may be offered.
            Assert.True(offer.Smallest <= offer.MaxRaise || (offer.Buttons & Offer.Raises) == 0);
            Assert.InRange(offer.MaxRaise, 0, offer.Stack);
        }
    }
}
