using Skivo.Cards;

namespace Skivo.House.Rules;

/// <summary>
/// The cards of one hand. They are dealt seat by seat in the order of the seat numbers, each seat's cards together,
/// and then to the board; nothing is burnt. A test puts the cards that matter on top.
/// </summary>
public sealed class Deck
{
    private readonly Queue<byte> _cards;

    public Deck(Random random, Ranking ranking = Ranking.Standard, IEnumerable<byte>? top = null)
    {
        byte[] first = [.. top ?? []];
        var deck = ranking == Ranking.SixPlus ? CardMask.SixPlusDeck : CardMask.Deck;
        var rest = Enumerable.Range(CardDefine.CX_CARD_STARTNO, CardDefine.CX_CARD_SET).Select(card => (byte)card)
            .Where(card => (CardMask.Of(card) & deck) != 0).Except(first).ToArray();
        random.Shuffle(rest);
        _cards = new Queue<byte>([.. first, .. rest]);
    }

    public byte Draw() => _cards.Dequeue();

    public byte[] Draw(int count)
    {
        var cards = new byte[count];
        for (var i = 0; i < count; i++)
        {
            cards[i] = Draw();
        }

        return cards;
    }
}
