using Skivo.Cards;

namespace Skivo.House.Rules;

/// <summary>What a player sees when it is his turn.</summary>
/// <param name="Opponents">For each opponent in the hand the cards that lie open, none but at a stud table.</param>
public sealed record BotView(GameRules Rules, Offer Offer, int Round, long Pot, byte[] Cards, byte[] Board, byte[][] Opponents)
{
    /// <summary>The view of the seat whose turn it is.</summary>
    public static BotView Of(Hand hand)
    {
        var offer = hand.Turn ?? throw new InvalidOperationException("It is nobody's turn.");
        return new BotView(hand.Rules, offer, hand.Round, hand.PotSize, hand.Seats[offer.Seat]!.Cards, [.. hand.Boards[0]],
            [.. hand.Seats.Where(seat => seat is { Folded: false } && seat.Seat != offer.Seat).Select(seat => hand.OpenCards(seat!.Seat))]);
    }

    /// <summary>The share of the pot that the cards win on average against hands nobody knows, found by trying some deals.</summary>
    public double WinChance(Random random, int opponents, int deals = 150)
    {
        var known = CardMask.Of(Cards) | CardMask.Of(Board);
        foreach (var open in Opponents)
        {
            known |= CardMask.Of(open);
        }

        var live = (Rules.Ranking == Ranking.SixPlus ? CardMask.SixPlusDeck : CardMask.Deck) & ~known;
        var deck = Enumerable.Range(0, 52).Where(bit => (live >> bit & 1) != 0).Select(CardMask.CardAt).ToArray();
        double won = 0;
        for (var i = 0; i < deals; i++)
        {
            random.Shuffle(deck);
            won += Try(deck, opponents);
        }

        return won / deals;
    }

    private double Try(byte[] deck, int opponents)
    {
        var next = 0;
        var board = Rules.Game == Game.Stud ? [] : Fill(Board, 5);
        var size = Rules.Game == Game.Stud ? 7 : Rules.HoleCards;
        var mine = Strength(Fill(Cards, size), board);
        var winners = 1;
        foreach (var open in Opponents.Take(opponents))
        {
            var theirs = Strength(Fill(open, size), board);
            if (theirs > mine)
            {
                return 0;
            }

            winners += theirs == mine ? 1 : 0;
        }

        return 1.0 / winners;

        byte[] Fill(byte[] cards, int count)
        {
            byte[] filled = [.. cards, .. deck.AsSpan(next, count - cards.Length)];
            next += count - cards.Length;
            return filled;
        }
    }

    private uint Strength(byte[] cards, byte[] board) => Rules.Game == Game.Omaha
        ? OmahaHand.Best(cards, board).Strength
        : HandEvaluator.Strength(CardMask.Of(cards) | CardMask.Of(board), Rules.Ranking);
}
