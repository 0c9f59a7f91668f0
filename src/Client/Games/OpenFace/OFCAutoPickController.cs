using Skivo.Cards;
using static Skivo.Cards.CardDefine;

namespace Skivo.Client.Games.OpenFace;

/// <summary>Finds the poker hands among the cards of a fantasyland hand, the higher ones first. It knows nothing of rows or fouls.</summary>
public sealed class OFCAutoPickController
{
    private const int Suits = 4, Ace = 12, Five = 3, Long = 5;

    private readonly Dictionary<HandCategory, byte[][]> _hands = [];
    private ulong _cards;

    /// <summary>The ranks from the ace down.</summary>
    private static IEnumerable<int> Ranks => Enumerable.Range(0, Ace + 1).Reverse();

    private static IEnumerable<int> AllSuits => Enumerable.Range(0, Suits);

    /// <summary>Searches these cards, in the place of the last ones.</summary>
    public void PushCard(IEnumerable<byte> cards)
    {
        _cards = CardMask.Of([.. cards]);
        var (pairs, threes) = (Alike(2), Alike(3));
        _hands[HandCategory.OnePair] = pairs;
        _hands[HandCategory.TwoPair] = [.. pairs.SelectMany((high, i) => pairs.Skip(i + 1).Select(low => (byte[])[.. high, .. low]))];
        _hands[HandCategory.ThreeOfAKind] = threes;
        _hands[HandCategory.Straight] = [.. Ranks.Select(top => Run(top, AllSuits)).OfType<byte[]>()];
        _hands[HandCategory.Flush] = [.. AllSuits.SelectMany(suit => Choices([.. Ranks.SelectMany(rank => Held(rank, [suit]))], Long)).OrderByDescending(RanksOf)];
        _hands[HandCategory.FullHouse] =
            [.. from three in threes from pair in pairs where CX_CARD_NUMBER(pair[0]) != CX_CARD_NUMBER(three[0]) select (byte[])[.. three, .. pair]];
        _hands[HandCategory.FourOfAKind] = Alike(4);
        _hands[HandCategory.StraightFlush] =
            [.. AllSuits.SelectMany(suit => Ranks.Skip(1).Select(top => Run(top, [suit]))).OfType<byte[]>().Select(run => Enumerable.Reverse(run).ToArray())];
        _hands[HandCategory.RoyalFlush] = [.. AllSuits.Select(suit => Run(Ace, [suit])).OfType<byte[]>()];
    }

    /// <summary>The hands of one kind that were found.</summary>
    public IReadOnlyList<byte[]> GetHandCard(HandCategory kind) => _hands.GetValueOrDefault(kind, []);

    // Sets of ranks of one size compare like their highest cards do.
    private static int RanksOf(byte[] cards) => cards.Aggregate(0, (ranks, card) => ranks | (1 << CardMask.RankOf(card)));

    private static IEnumerable<byte[]> Choices(byte[] cards, int count) => count == 0 ? [[]]
        : cards.SelectMany((card, i) => Choices(cards[(i + 1)..], count - 1).Select(others => (byte[])[card, .. others]));

    private IEnumerable<byte> Held(int rank, IEnumerable<int> suits) =>
        suits.Select(suit => CardMask.CardAt((suit * (Ace + 1)) + rank)).Where(card => (_cards & CardMask.Of(card)) != 0);

    private byte[][] Alike(int count) => [.. Ranks.Select(rank => Held(rank, AllSuits).Take(count).ToArray()).Where(cards => cards.Length == count)];

    /// <summary>Five cards from a rank down, each of the first suit that has it; below the deuce comes the ace.</summary>
    private byte[]? Run(int top, IEnumerable<int> suits)
    {
        byte[] run = [.. Enumerable.Range(0, Long).SelectMany(step => Held((top - step + Ace + 1) % (Ace + 1), suits).Take(1))];
        return top >= Five && run.Length == Long ? run : null;
    }
}
