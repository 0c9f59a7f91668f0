using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.House.Games;

/// <summary>
/// A game with its blinds, from which tables are made. All money is in the unit of the Velora account, also that of
/// Quarmel tables; only their messages count in units of <see cref="QuarmelUnit"/>.
/// </summary>
/// <param name="Number">Its number in the lists of its lobby.</param>
/// <param name="Kind">The game kind on the wire.</param>
/// <param name="Seats">The seats of a usual table.</param>
/// <param name="FixedBuyIn">The only buy-in of games that have one, else 0.</param>
public sealed record Stakes(Family Family, ushort Number, int Kind, long SmallBlind, int Seats, long FixedBuyIn = 0)
{
    /// <summary>What screens show as 10. The web service's two money balances say the same.</summary>
    public const long QuarmelUnit = 10_000;

    /// <summary>The highest small blind of what clients call low stakes.</summary>
    private const long Low = 250_000;

    /// <summary>Clients don't ask for the ante: they show ten big blinds.</summary>
    private const int BigBlindsInAnte = 10, AntesInBuyIn = 100;

    /// <summary>What one chip in this table's messages is on the account.</summary>
    public long Unit => Family == Family.Quarmel ? QuarmelUnit : 1;

    public long BigBlind => 2 * SmallBlind;

    /// <summary>What everybody pays before a hand of Hold'em or Omaha.</summary>
    public long Ante => Kind is MD_CLIENTTYPE_AN_HO or MD_CLIENTTYPE_AN_OH ? BigBlindsInAnte * BigBlind : 0;

    /// <summary>The chips of such a table are no money, and its blinds only those of the first level.</summary>
    public bool IsTournament => Kind is VLDefine_T.MD_CLIENTTYPE_THO or VLDefine_T.MD_CLIENTTYPE_TOH;

    /// <summary>Clients offer two boards at these games only.</summary>
    public bool CanRunTwice => this is { Family: Family.Velora, Kind: MD_CLIENTTYPE_HO or MD_CLIENTTYPE_OH };

    /// <summary>The highest bet of blackjack, whose lowest is the small blind; 0 for other games.</summary>
    public long MaxBet => Kind == MD_CLIENTTYPE_MBJ ? 50 * SmallBlind : 0;

    /// <summary>Clients work this out by themselves for their lists and the practice panel, as they do the usual buy-in.</summary>
    public long LeastBuyIn => BuyIn(Family == Family.Quarmel ? 20 : 40);

    /// <summary>At stud clients buy in by steps of the least amount.</summary>
    public long UsualBuyIn => IsStud ? 2 * LeastBuyIn : BuyIn(SmallBlind > Low || IsOwnRoom ? 100 : 50);

    public long MostBuyIn => BuyIn(200);

    /// <summary>Below this part of the buy-in the table fills a stack up unasked; 0 where that is left to the player.</summary>
    public byte RebuyPercent => Ante > 0 || Kind is MD_CLIENTTYPE_OFC or MD_CLIENTTYPE_PRO_OFC ? (byte)80 : default;

    public static IReadOnlyList<Stakes> All { get; } = [.. Velora(), .. Quarmel()];

    /// <summary>What tables in the lists are made from; the games that most people play come twice.</summary>
    public static IReadOnlyList<Stakes> Listed { get; } =
    [
        .. All.Where(stakes => stakes.IsListed), .. All.Where(stakes => stakes is { IsListed: true, Kind: MD_CLIENTTYPE_HO or MD_CLIENTTYPE_OH }),
    ];

    private bool IsStud => Kind is MD_CLIENTTYPE_SC or MD_CLIENTTYPE_SC_HL;

    private bool IsListed => !IsStud && Kind != MD_CLIENTTYPE_AN_OH && !IsOwnRoom;

    /// <summary>Low Hold'em is listed by Quarmel alone, but players open tables of their own with it.</summary>
    private bool IsOwnRoom => this is { Family: Family.Velora, Kind: MD_CLIENTTYPE_HO, SmallBlind: <= Low };

    private long BuyIn(int bigBlinds) => FixedBuyIn > 0 ? FixedBuyIn : bigBlinds * BigBlind;

    private static Stakes WithAnte(ushort number, int kind, long smallBlind, int seats) =>
        new(Family.Velora, number, kind, smallBlind, seats, AntesInBuyIn * BigBlindsInAnte * 2 * smallBlind);

    private static IEnumerable<Stakes> Velora()
    {
        ushort number = 100;
        // Play-now takes the highest stakes of which a player has 68 big blinds, and proposes 100 of them. So the step
        // above 500,000 is a wide one: a newcomer is sent where half of his chips are enough.
        foreach (var blind in (long[])[25_000_000, 5_000_000, 2_000_000, 500_000, 300_000, 100_000, 50_000, 25_000, 10_000, 5_000, 1_000])
        {
            yield return new Stakes(Family.Velora, number++, MD_CLIENTTYPE_HO, blind, blind % 1_000_000 == 0 ? 6 : 9);
        }

        foreach (var blind in (long[])[2_000, 20_000, 300_000])
        {
            yield return new Stakes(Family.Velora, number++, MD_CLIENTTYPE_OH, blind, 6);
        }

        foreach (var blind in (long[])[2_000, 10_000])
        {
            yield return WithAnte(number++, MD_CLIENTTYPE_AN_HO, blind, 9);
            yield return WithAnte(number++, MD_CLIENTTYPE_AN_OH, blind, 6);
        }

        // A hand moves some ten points: only at the highest stake is that money to a newcomer.
        foreach (var point in (long[])[4_000, 40_000, 500_000])
        {
            yield return new Stakes(Family.Velora, number++, MD_CLIENTTYPE_OFC, point, 3, 100 * point);
            yield return new Stakes(Family.Velora, number++, MD_CLIENTTYPE_PRO_OFC, point, 3, 100 * point);
        }

        foreach (var blind in (long[])[4_000, 40_000])
        {
            yield return new Stakes(Family.Velora, number++, MD_CLIENTTYPE_SHORTDECK, blind, 6);
            yield return new Stakes(Family.Velora, number++, MD_CLIENTTYPE_SC, blind / 2, 5);
            yield return new Stakes(Family.Velora, number++, MD_CLIENTTYPE_SC_HL, blind / 2, 5);
        }

        // The highest is where play-now sends a newcomer, with half of his chips as at Hold'em.
        foreach (var least in (long[])[4_000, 40_000, 500_000])
        {
            yield return new Stakes(Family.Velora, number++, MD_CLIENTTYPE_MBJ, least, 3);
        }
    }

    private static IEnumerable<Stakes> Quarmel()
    {
        ushort number = 1;
        foreach (var bigBlind in (long[])[2, 4, 10, 20, 40])
        {
            yield return new Stakes(Family.Quarmel, number++, MD_CLIENTTYPE_HO, bigBlind * QuarmelUnit / 2, bigBlind % 4 == 0 ? 6 : 9);
        }
    }
}
