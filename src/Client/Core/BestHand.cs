using System.Numerics;
using Skivo.Cards;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Core;

/// <summary>The player's best hand in each group of games, and in each row of open-face boards.</summary>
public sealed class BestHand
{
    private static readonly (uint Hand, byte[] Cards) Nothing = (0, []);

    private readonly Dictionary<Slot, (uint Hand, byte[] Cards)> _hands = [];

    private enum Slot
    {
        None,
        Holdem,
        SixPlus,
        Omaha,
        Tournament,
        OpenFaceTop,
        OpenFaceMiddle,
        OpenFaceBottom,
    }

    /// <summary>The rank bit and the cards of the best hand; a high card without cards when there is none.</summary>
    public (uint Hand, byte[] Cards) Get(int kind, eHCP row) =>
        _hands.TryGetValue(SlotOf(kind, row), out var hand) ? hand : IsOpenFace(kind) ? (VLDefine.MD_PKHAND_NONE, []) : Nothing;

    /// <summary>Replaces the best hand; games that keep none are passed over.</summary>
    public void Save(int kind, uint hand, IEnumerable<byte> cards, eHCP row)
    {
        if (SlotOf(kind, row) is var slot and not Slot.None)
        {
            byte[] made = [.. cards];
            _hands[slot] = (RankOf(kind, hand, made), made);
        }
    }

    /// <summary>Whether a hand beats the best one: by its rank, then by the cards that make it, then by the others.</summary>
    public bool IsBeatenBy(int kind, uint hand, ReadOnlySpan<byte> cards, eHCP row)
    {
        var best = Get(kind, row);
        var difference = dwHandConvert(kind, hand).CompareTo(dwHandConvert(kind, best.Hand));
        var ranking = RankingOf(kind);
        return difference > 0
            || (difference == 0 && best.Cards.Length > 0 && HandEvaluator.Strength(cards, ranking) > HandEvaluator.Strength(best.Cards, ranking));
    }

    /// <summary>
    /// The usual rank bit of a hand. Six-plus services either send that, or bits in their own order of strength, which swap four
    /// ranks: there the cards that make the hand decide, as long as they are known.
    /// </summary>
    public static uint RankOf(int kind, uint told, ReadOnlySpan<byte> cards)
    {
        const int all = 5;
        var made = CardMask.Of(cards);
        return RankingOf(kind) == Ranking.SixPlus && told != VLDefine.MD_PKHAND_NONE && BitOperations.PopCount(made) == all
            ? (uint)HandEvaluator.Category(made, Ranking.SixPlus)
            : told;
    }

    /// <summary>The deck of a game and the order of its hands.</summary>
    public static Ranking RankingOf(int kind) => kind == VLDefine.MD_CLIENTTYPE_SHORTDECK ? Ranking.SixPlus : Ranking.Standard;

    /// <summary>A hand's rank as a number that grows with it. Six-plus tables have the usual bits, though theirs is another order.</summary>
    public static int dwHandConvert(int kind, uint hand) => (kind, hand) switch
    {
        (_, VLDefine.MD_PKHAND_NONE) => -1,
        (VLDefine.MD_CLIENTTYPE_SHORTDECK, VLDefine.MD_PKHAND_THREECARD) => (int)VLDefine.MD_PKHAND_STRAIGHT,
        (VLDefine.MD_CLIENTTYPE_SHORTDECK, VLDefine.MD_PKHAND_STRAIGHT) => (int)VLDefine.MD_PKHAND_THREECARD,
        (VLDefine.MD_CLIENTTYPE_SHORTDECK, VLDefine.MD_PKHAND_FLUSH) => (int)VLDefine.MD_PKHAND_FULLHOUSE,
        (VLDefine.MD_CLIENTTYPE_SHORTDECK, VLDefine.MD_PKHAND_FULLHOUSE) => (int)VLDefine.MD_PKHAND_FLUSH,
        _ => (int)hand,
    };

    private static bool IsOpenFace(int kind) => kind is VLDefine.MD_CLIENTTYPE_OFC or VLDefine.MD_CLIENTTYPE_PRO_OFC;

    private static Slot SlotOf(int kind, eHCP row) => kind switch
    {
        VLDefine.MD_CLIENTTYPE_HO or VLDefine.MD_CLIENTTYPE_FL_HO or VLDefine.MD_CLIENTTYPE_AN_HO => Slot.Holdem,
        VLDefine.MD_CLIENTTYPE_OH or VLDefine.MD_CLIENTTYPE_AN_OH => Slot.Omaha,
        VLDefine.MD_CLIENTTYPE_SHORTDECK => Slot.SixPlus,
        VLDefine_T.MD_CLIENTTYPE_THO => Slot.Tournament,
        _ when !IsOpenFace(kind) => Slot.None,
        _ => row switch
        {
            eHCP.eHCP_BACK => Slot.OpenFaceBottom,
            eHCP.eHCP_MIDDLE => Slot.OpenFaceMiddle,
            _ => Slot.OpenFaceTop,
        },
    };
}
