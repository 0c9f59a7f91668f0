using Skivo.Cards;
using Skivo.House.Rules;

namespace Skivo.House.Tests.Rules;

/// <summary>Hands with chosen cards and a line of answers, so that a known hand reads like one.</summary>
internal static class Scripted
{
    /// <summary>Cards such as "As Td 7c": first the seats' cards in the order of their numbers, then the board.</summary>
    public static Deck Deck(string cards, Ranking ranking = Ranking.Standard) => new(new Random(1), ranking,
        cards.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(card =>
            (byte)CardDefine.CX_MAKE_CARDNUM("chds".IndexOf(card[1]), "A23456789TJQK".IndexOf(card[0]))));

    /// <summary>Everybody with chips plays, and the blinds follow the dealer.</summary>
    public static Hand Hand(GameRules rules, int dealer, string cards, params long[] stacks)
    {
        int[] players = [.. Enumerable.Range(1, stacks.Length).Select(i => (dealer + i) % stacks.Length).Where(i => stacks[i] > 0)];
        var (small, big) = players.Length == 2 ? (players[1], players[0]) : (players[0], players[1]);
        var blinds = rules.Game != Game.Stud;
        return new Hand(rules, new HandSeating(stacks, dealer, blinds ? small : -1, blinds ? big : -1, []), Deck(cards, rules.Ranking));
    }

    /// <summary>
    /// Answers in turn: f fold, x check, c call, r300 bet or raise with 300 chips, t time out; a call or raise with "!" asks to run it twice.
    /// </summary>
    public static List<HandEvent> Play(this Hand hand, string answers)
    {
        List<HandEvent> events = [.. hand.Waiting == HandWait.Start ? hand.Start() : []];
        foreach (var answer in answers.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var twice = answer.EndsWith('!') ? Buttons.RunItTwice : Buttons.None;
            var amount = answer.Trim('!')[1..];
            var happened = answer[0] == 't' ? hand.TimeOut() : hand.Act(hand.Turn!.Seat, twice | answer[0] switch
            {
                'f' => Buttons.Fold,
                'x' => Buttons.Check,
                'c' => Buttons.Call | Buttons.AllInCall,
                _ => Buttons.Bet | Buttons.Raise | Buttons.AllInRaise,
            }, amount == "" ? 0 : long.Parse(amount));
            Assert.NotEmpty(happened);
            events.AddRange(happened);
        }

        return events;
    }

    public static long[] Stacks(this Hand hand) => [.. hand.Seats.Select(seat => seat?.Stack ?? 0)];
}
