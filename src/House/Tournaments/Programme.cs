using Skivo.House.Rules;
using static Skivo.Protocol.Lobby.VLDefineMC;

namespace Skivo.House.Tournaments;

/// <summary>What the house offers: a short tournament every minute and a half, and beside those one of each other sort.</summary>
/// <param name="opening">When the house opened.</param>
/// <param name="open">Puts a tournament on the list.</param>
internal sealed class Programme(DateTimeOffset opening, Func<TournamentPlan, Tournament> open)
{
    private const int ShortsListed = 3;

    private static readonly TimeSpan Interval = TimeSpan.FromSeconds(90);

    private static readonly TournamentPlan Short = new() { Others = 6, Latecomers = 7 };

    /// <summary>In turn. Of any two, one takes the ticket that every newcomer has.</summary>
    private static readonly TournamentPlan[] Shorts =
    [
        Short with { Type = ME_TourType.TT_GUARANTED, Guarantee = 150_000_000 },
        Short with { Name = "Omaha Rebuy", Game = Game.Omaha, BuyIn = 5_000_000, Fee = 500_000, PrizeSet = 2, HasDoubleBuyIn = true, Rebuys = 3, HasAddOn = true },
        Short with { Name = "Hold'em Rebuy", Type = ME_TourType.TT_GUARANTED, Guarantee = 250_000_000, PrizeSet = 2, HasDoubleBuyIn = true, Rebuys = 3, HasAddOn = true },
        Short with { Name = "Quick Omaha", Game = Game.Omaha },
    ];

    /// <summary>Each is opened anew when nobody can enter it any more. With the short ones they take every ticket that the wheel gives.</summary>
    private static readonly TournamentPlan[] Standing =
    [
        new()
        {
            Name = "Second Chance", StartsIn = TimeSpan.FromMinutes(-1), LateEntry = TimeSpan.FromMinutes(9), LevelMinutes = 2, BuyIn = 1_000_000, Fee = 100_000,
            Others = 16,
        },
        new()
        {
            Name = "Free for All", Type = ME_TourType.TT_FREEROLL, StartsIn = TimeSpan.FromMinutes(8), PaidBy = MD_BT_FREE, BuyIn = 0, Fee = 0,
            Guarantee = 20_000_000, Others = 15, Latecomers = 14,
        },
        new()
        {
            Name = "Ticket Holders", Type = ME_TourType.TT_TICKET, StartsIn = TimeSpan.FromMinutes(12), PaidBy = MD_BT_TICKET, BuyIn = 500_000, Fee = 0,
            Guarantee = 10_000_000, PrizeSet = 2, Others = 8, Latecomers = 9,
        },
        new()
        {
            Name = "Road to the Classic", Type = ME_TourType.TT_TICKET, StartsIn = TimeSpan.FromMinutes(16), BuyIn = 2_000_000, Fee = 200_000,
            PrizeSet = 1, PrizeTicket = 20_000_000, Guarantee = 60_000_000, Others = 9, Latecomers = 8,
        },
        new()
        {
            Name = "Evening Classic", Type = ME_TourType.TT_MIDDLE, StartsIn = TimeSpan.FromMinutes(30), LevelMinutes = 2, BuyIn = 20_000_000,
            Fee = 2_000_000, Guarantee = 750_000_000, Others = 14, Latecomers = 21,
        },
        new()
        {
            Name = "The Big One", Type = ME_TourType.TT_BIG, StartsIn = TimeSpan.FromDays(1), LevelMinutes = 3, BreakMinutes = 3, BuyIn = 50_000_000,
            Fee = 5_000_000, Guarantee = 3_000_000_000, PrizeSet = 2, HasDoubleBuyIn = true, Others = 31, Latecomers = 22,
        },
    ];

    private readonly Tournament?[] _standing = new Tournament?[Standing.Length];
    private int _shorts;

    /// <summary>Opens what is missing; true if anything was.</summary>
    public bool Renew(DateTimeOffset now)
    {
        var hasOpened = false;
        // Those whose time has passed while the machine slept are left out.
        for (_shorts = Math.Max(_shorts, (int)((now - opening) / Interval)); StartOf(_shorts) <= now + ShortsListed * Interval; _shorts++)
        {
            open(Shorts[_shorts % Shorts.Length] with { StartsIn = StartOf(_shorts) - now });
            hasOpened = true;
        }

        foreach (var i in Enumerable.Range(0, Standing.Length).Where(i => _standing[i]?.TakesEntries != true))
        {
            _standing[i] = open(Standing[i]);
            hasOpened = true;
        }

        return hasOpened;
    }

    private DateTimeOffset StartOf(int index) => opening + (index + 1) * Interval;
}
