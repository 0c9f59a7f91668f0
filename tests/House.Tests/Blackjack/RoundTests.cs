/*
 * Checks the blackjack rules on a Round directly, without a table or a client. Play stacks the
 * shoe, bets 101, deals and makes the moves given as letters; the tests then look at the commands
 * on offer, the stack or the dealer's total. The odd bet shows which way halves are rounded, and a
 * stack of 1000 is the usual start.
 */
using Skivo.House.Games.Blackjack.Rules;
using Skivo.House.Tests.Games;
using static Skivo.Protocol.Blackjack.VLDefineMBJ;

namespace Skivo.House.Tests.Blackjack;

/// <summary>Shoes read: the player's two cards, the dealer's open and hidden one, then what is drawn.</summary>
public sealed class RoundTests
{
    private static readonly Dictionary<char, uint> Letters = new()
    {
        ['h'] = MD_BTN_HIT, ['s'] = MD_BTN_STAND, ['d'] = MD_BTN_DOUBLE, ['p'] = MD_BTN_SPLIT, ['r'] = MD_BTN_SURRENDER,
        ['i'] = MD_BTN_INSURANCE, ['e'] = MD_BTN_EVENMONEY, ['n'] = MD_BTN_SKIP,
    };

    /// <summary>
    /// Of 101, a blackjack wins 151 and a surrender costs 51. Insurance takes 50 and brings 100 net
    /// against a dealer's blackjack, so -101 + 100 = -1. The dealer stands on ace and six, and
    /// draws nothing once the player is bust, has surrendered or has won with a blackjack. Split
    /// aces get one card each, and 21 after a split is a plain win. In the last row the hand ends
    /// at eleven cards, though it counts 15.
    /// </summary>
    [Theory]
    [InlineData("Ts 9s Th 8h", "s", "WIN", 101, 18)]
    [InlineData("Ts 2s Th 6h 4c Kc", "hs", "WIN", 101, 26)]
    [InlineData("Ts 7s Ah 6h", "ns", "PUSH", 0, 17)]
    [InlineData("Ts 6s 5h 6h Kc", "h", "BUST", -101, 11)]
    [InlineData("As Ks 5h 6h", "", "BLACKJACK_WIN", 151, 11)]
    [InlineData("As Ks Th Ah", "", "BLACKJACK_PUSH", 0, 21)]
    [InlineData("5s 6s Th Ah", "", "LOSE", -101, 21)]
    [InlineData("5s 6s Th 7h 2c", "d", "LOSE", -202, 17)]
    [InlineData("Ks Ts 9h Th Ac 8c", "ps", "WIN LOSE", 0, 19)]
    [InlineData("As Ac Th Th Kc 5c", "p", "WIN LOSE", 0, 20)]
    [InlineData("Ts 6s Th 5h", "r", "SURRENDER", -51, 15)]
    [InlineData("Ts 9s Ah Kh", "i", "LOSE", -1, 21)]
    [InlineData("As Ks Ah Kh", "e", "WIN", 101, 21)]
    [InlineData("2s 2c Th 7h As Ac Ad Ah 2d 2h As Ac Ad", "hhhhhhhhh", "LOSE", -101, 17)]
    public void A_bet_of_101_is_paid_by_the_rules(string shoe, string moves, string results, long gain, int dealer)
    {
        var (round, box) = Play(shoe, moves);
        Assert.Null(round.Turn);
        round.PlayDealer();
        box.Hands.ForEach(hand => round.Pay(box, hand));
        Assert.Equal((results, gain, dealer), (string.Join(' ', box.Hands.Select(hand => hand.Result)), box.Stack - 1000, round.Dealer.Total));
    }

    /// <summary>
    /// The stack is given before the bet: 202 leaves 101, enough to double or split, while 201
    /// leaves 100 and takes both keys away. King and ten may be split, but a pair that comes from a
    /// split may not be split again.
    /// </summary>
    [Theory]
    [InlineData("Ks Ts 5h 6h", "", 1000, "hsdpr")]
    [InlineData("8s 8c 5h 6h", "", 202, "hsdpr")]
    [InlineData("8s 8c 5h 6h", "", 201, "hsr")]
    [InlineData("8s 9c 5h 6h", "", 1000, "hsdr")]
    [InlineData("2s 3c 5h 6h 4c", "h", 1000, "hs")]
    [InlineData("8s 8c 5h 6h 8d 8h", "p", 1000, "hsd")]
    public void Only_what_is_offered_is_taken(string shoe, string moves, long stack, string offered)
    {
        Assert.Equal(offered.Aggregate(0u, (all, letter) => all | Letters[letter]), Play(shoe, moves, stack).Round.Commands);
        // An accepted command changes the round, so a new one is played for each letter. The '?'
        // joins two offered commands in one value, which must be refused.
        foreach (var (letter, command) in Letters.Append(new('?', MD_BTN_HIT | MD_BTN_STAND)))
        {
            var (round, box) = Play(shoe, moves, stack);
            Assert.Null(round.Act(box, 1, command));
            Assert.Equal(offered.Contains(letter), round.Act(box, 0, command) != null);
        }
    }

    /// <summary>
    /// The table takes 10 to 500. With 500 chips and a last bet of 300 the double rebet is offered
    /// although 600 is above both, but 399 chips do not cover twice 200.
    /// </summary>
    [Theory]
    [InlineData(1000, 0, BJ_BTN_MIN_BET | BJ_BTN_MAX_BET | BJ_BTN_BET)]
    [InlineData(500, 300, BJ_BTN_MIN_BET | BJ_BTN_REBET | BJ_BTN_DOUBLE_REBET | BJ_BTN_MAX_BET | BJ_BTN_BET)]
    [InlineData(399, 200, BJ_BTN_MIN_BET | BJ_BTN_REBET | BJ_BTN_BET)]
    [InlineData(10, 200, BJ_BTN_MIN_BET | BJ_BTN_BET)]
    public void Bet_keys_are_those_that_the_stack_covers(long stack, long lastBet, uint keys)
    {
        var box = new Box(0, stack);
        Assert.Equal(keys, new Round(10, 500, [box], new Shoe(new Random(1))).BetKeys(box, lastBet));
    }

    /// <summary>
    /// Half of 101 counts as 50: a stack of 151 has just that left after the bet, one of 150 has
    /// 49.
    /// </summary>
    [Theory]
    [InlineData("Ts 9s Ah 5h", 151, 'i', true)]
    [InlineData("Ts 9s Ah 5h", 150, 'i', false)]
    [InlineData("Ts 9s Ah 5h", 1000, 'e', false)]
    [InlineData("Ts As Ah 5h", 1000, 'i', false)]
    [InlineData("Ts 9s Th 5h", 1000, 'i', false)]
    public void Insurance_needs_an_ace_half_the_bet_and_no_blackjack(string shoe, long stack, char answer, bool isTaken)
    {
        var (round, box) = Play(shoe, "", stack);
        // The tuple is evaluated from left to right, so the stack is read after the insurance was
        // paid.
        Assert.Equal((isTaken, isTaken ? 0 : stack - 101), (round.Insure(box, Letters[answer]), box.Stack));
    }

    [Theory]
    [InlineData("8s 8c Th", 'p')]
    [InlineData("Ts Kc 6h", 's')]
    [InlineData("5s 5c 6h", 'd')]
    [InlineData("Ts 6c Th", 'r')]
    [InlineData("Ts 2c 3h", 'h')]
    [InlineData("Ts 3c 2h", 's')]
    [InlineData("As 7c 9h", 'h')]
    [InlineData("As 7c 4h", 'd')]
    [InlineData("As 5c Th", 'h')]
    public void Bots_know_the_basic_strategy(string cards, char best)
    {
        // The 2d fills the dealer's hidden card, which the bot is not given.
        var (round, box) = Play(cards + " 2d", "");
        Assert.Equal(Letters[best], BlackjackBot.Basic(box.Hands[0], round.Dealer.Cards[0], round.Commands));
    }

    /// <summary>
    /// Returns the round as it stands after the last move, before the dealer plays and before bets
    /// are paid.
    /// </summary>
    private static (Round Round, Box Box) Play(string shoe, string moves, long stack = 1000)
    {
        var box = new Box(1, stack);
        var round = new Round(10, 500, [box], new Shoe(new Random(1), CardText.Parse(shoe)));
        Assert.True(round.Bet(box, 101));
        round.Deal();
        foreach (var command in moves.Select(letter => Letters[letter]))
        {
            // Insure is tried first and returns false for what is no valid insurance answer; the
            // letter must then be a move of the hand whose turn it is, or the test fails here.
            if (round.Insure(box, command))
            {
                round.SettleInsurance();
            }
            else
            {
                Assert.NotNull(round.Act(box, round.Turn!.Value.Hand, command));
            }
        }

        return (round, box);
    }
}
