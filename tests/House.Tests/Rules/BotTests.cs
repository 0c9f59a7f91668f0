/*
 * Lets bots play whole hands against each other, to see that their styles differ and that they can
 * finish every game in the table. Play deals the hands and Answer puts each open question to the
 * bots, whose index is their seat number. Callbacks report each move before it is carried out and
 * each hand after it ends. All chance comes from one seeded generator, so an extra draw anywhere
 * changes every later hand.
 */
using Skivo.House.Rules;

namespace Skivo.House.Tests.Rules;

public class BotTests
{
    [Fact]
    public void Styles_show_in_what_they_play()
    {
        BotStyle[] styles = [BotStyle.Tight, BotStyle.Loose, BotStyle.Aggressive, BotStyle.Solid, BotStyle.Tight, BotStyle.Loose];
        var (folds, raises, showdowns, broke) = (new int[6], new int[6], 0, 0);
        const int hands = 500;
        Play(GameRules.Holdem(50, 100), styles, hands, (hand, move) =>
        {
            if (hand.Round == 0)
            {
                // The move has not been carried out yet, so Turn is still the offer it answers.
                folds[hand.Turn!.Seat] += (move.Button & Buttons.Fold) != 0 ? 1 : 0;
                raises[hand.Turn.Seat] += (move.Button & Offer.Raises) != 0 ? 1 : 0;
            }
        }, hand =>
        {
            showdowns += hand.Seats.Any(seat => seat!.Shown) ? 1 : 0;
            broke += hand.Stacks().Any(stack => stack == 0) ? 1 : 0;
        });

        // Seats 0 to 3 hold one bot of each style and sit in every hand, so their plain counts can
        // be compared.
        Assert.True(folds[0] > folds[3] && folds[3] > folds[1], "a tight player folds most, a loose one least");
        Assert.True(raises[2] > raises[0] && raises[2] > raises[1], "an aggressive player raises most");
        Assert.InRange(showdowns, hands / 4, hands * 3 / 4);
        // With 500 hands, between 1 and 50 may leave somebody without chips.
        Assert.InRange(broke, 1, hands / 10);
    }

    [Theory]
    [MemberData(nameof(RandomHandsTests.Tables), MemberType = typeof(RandomHandsTests))]
    public void Bots_play_every_game(string name, GameRules rules)
    {
        var ended = 0;
        Play(rules, [BotStyle.Tight, BotStyle.Loose, BotStyle.Aggressive, BotStyle.Solid], 40, (_, _) => { }, _ => ended++);
        Assert.Equal((name, 40), (name, ended));
    }

    private static void Play(GameRules rules, BotStyle[] styles, int hands, Action<Hand, BotMove> moves, Action<Hand> ends)
    {
        var random = new Random(3);
        var button = new DealerButton();
        Bot[] bots = [.. styles.Select(style => new Bot(style, random))];
        for (var i = 0; i < hands; i++)
        {
            // Each hand starts with fresh stacks of 10000; only the button and the generator carry
            // over.
            var seating = button.Next([.. styles.Select(_ => new WaitingPlayer(10000))], rules.Game != Game.Stud)!;
            var hand = new Hand(rules, seating, new Deck(random, rules.Ranking));
            hand.Start();
            while (hand.Waiting != HandWait.Over)
            {
                // An answer that is refused yields no events, and without this check the loop
                // would run forever.
                Assert.NotEmpty(Answer(hand, bots, moves));
            }

            ends(hand);
        }
    }

    private static IReadOnlyList<HandEvent> Answer(Hand hand, Bot[] bots, Action<Hand, BotMove> moves)
    {
        if (hand.Turn is { } offer)
        {
            var move = bots[offer.Seat].Decide(BotView.Of(hand));
            Assert.InRange(move.Thinking, TimeSpan.FromSeconds(0.5), TimeSpan.FromSeconds(12));
            moves(hand, move);
            return hand.Act(offer.Seat, move.Button, move.Amount);
        }

        // Nobody is on turn, so the question goes to all seats, except insurance, which bot 0
        // answers for whoever leads.
        return hand.Waiting switch
        {
            HandWait.Insurance => hand.AnswerInsurance(bots[0].BuysInsurance()),
            HandWait.OpenCards => [.. bots.SelectMany((bot, seat) => hand.ChooseOpenCard(seat, bot.ChooseOpenCard(hand.Seats[seat]!.Cards)))],
            _ => [.. bots.SelectMany((bot, seat) => hand.Declare(seat, bot.Declare(hand.Seats[seat]!.Cards)))],
        };
    }
}
