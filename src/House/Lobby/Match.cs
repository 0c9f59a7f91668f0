/*
 * Holds the fixed list of matches and the stakes offered on them, built once with the type and
 * shared by all readers.
 */
namespace Skivo.House.Lobby;

/// <summary>A match to bet on. Odds are in hundredths: home, away, tie.</summary>
internal sealed record Match(int Number, string League, string Home, string Away, string Place, TimeSpan StartsIn, ushort[] Odds)
{
    /// <summary>
    /// Starts are spans, not dates, so a reader must add a moment of its own. Odds of 180 mean
    /// 1.80.
    /// </summary>
    public static IReadOnlyList<Match> All { get; } =
    [
        new(1, "Harbour League", "Seagulls", "Dockers", "North Pier", TimeSpan.FromHours(3), [180, 420, 340]),
        new(2, "Harbour League", "Lighthouse", "Old Rope", "Lighthouse Park", TimeSpan.FromHours(5), [250, 260, 310]),
        new(3, "Mountain Cup", "Goats United", "Avalanche", "High Meadow", TimeSpan.FromHours(26), [310, 210, 330]),
    ];

    public static IReadOnlyList<long> Stakes { get; } = [10_000, 50_000, 100_000, 500_000];
}
