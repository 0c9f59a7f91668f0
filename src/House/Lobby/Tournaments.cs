/*
 * Sets up the five tournaments of an evening, with starts counted from the moment the house
 * opened, and finds them by number.
 */
using static Skivo.Protocol.Lobby.VLDefineMC;

namespace Skivo.House.Lobby;

/// <summary>The evening's tournaments: each table of prizes is paid by at least one of them.</summary>
internal sealed class Tournaments(TimeProvider clock)
{
    /// <summary>When the house opened.</summary>
    public DateTimeOffset Opened { get; } = clock.GetUtcNow();

    /// <summary>
    /// Built at the first reading and then kept, so that the players registered in a tournament
    /// stay with it. A late first reading doesn't move the starts, as In counts from Opened.
    /// </summary>
    public IReadOnlyList<Tournament> All => field ??=
    [
        new(501, "Evening Classic", ME_TourType.TT_BIG, 0, In(45), 50_000, 5_000, 212) { Guarantee = 20_000_000 },
        new(502, "Ticket to the Classic", ME_TourType.TT_TICKET, 1, In(20), 5_000, 500, 47),
        new(503, "Top Heavy", ME_TourType.TT_GUARANTED, 2, In(30), 20_000, 2_000, 64)
        {
            Guarantee = 2_000_000, Options = MD_TOT_DOUBLE_BUYIN | MD_TOT_REBUY | MD_TOT_ADDON,
        },
        new(504, "Free for All", ME_TourType.TT_FREEROLL, 0, In(10), 0, 0, 150),
        new(505, "Turbo Lunch", ME_TourType.TT_MIDDLE, 2, In(-25), 10_000, 1_000, 38) { Options = MD_TOT_TURBO | MD_TOT_LATEREGISTRATION },
    ];

    public Tournament? Find(int number) => All.FirstOrDefault(tournament => tournament.Number == number);

    /// <summary>
    /// Negative minutes lie in the past: In(-25) is a tournament already under way.
    /// </summary>
    private DateTimeOffset In(int minutes) => Opened.AddMinutes(minutes);
}
