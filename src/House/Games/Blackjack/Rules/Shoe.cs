using Skivo.Cards;
using Skivo.Protocol.Blackjack;

namespace Skivo.House.Games.Blackjack.Rules;

/// <summary>
/// Six decks, shuffled for one round. Each box with a bet gets its two cards together, then the dealer his open and his hidden
/// one; the rest go as they are drawn. A test puts the cards that matter on top.
/// </summary>
public sealed class Shoe
{
    private readonly Queue<byte> _cards;

    public Shoe(Random random, IEnumerable<byte>? top = null)
    {
        byte[] first = [.. top ?? []];
        List<byte> all = [.. Enumerable.Range(0, VLDefineMBJ.BJ_CARD_DECK * CardDefine.CX_CARD_SET)
            .Select(index => (byte)(CardDefine.CX_CARD_STARTNO + (index % CardDefine.CX_CARD_SET)))];
        Array.ForEach(first, card => all.Remove(card));
        byte[] rest = [.. all];
        random.Shuffle(rest);
        _cards = new Queue<byte>([.. first, .. rest]);
    }

    public byte Draw() => _cards.Dequeue();
}
