/*
 * Holds the fixed leagues from which Programme draws its pairings; a team's strength is nothing
 * but its position in the array, so reordering names changes the chances.
 */
namespace Skivo.House.Sports;

/// <summary>An invented league, with its teams from the strongest to the weakest.</summary>
internal sealed record League(string Name, string[] Teams)
{
    private const double Strongest = 1.25, Weakest = 0.8;

    public static IReadOnlyList<League> All { get; } =
    [
        new("Lantern League",
        [
            "Brindle Harbour", "Orrin Rovers", "Kestrel Vale", "Port Maro", "Hollin Bridge", "Wexmoor Town", "Farrow Athletic", "Ulverne", "Gannet Point", "Ilsby Wanderers",
        ]),
        new("Tidewater League",
        [
            "Vinterholt", "Tarn Valley", "Ashmere", "Lowmoor Mills", "Saltrey United", "Nessock Pier", "Eider Sound", "Mirren Quay", "Yarrow Locks", "Old Cobbleton",
        ]),
        new("Ember Cup",
        [
            "Redfen Forge", "Selka Bay", "Calder Isle", "Dunmarrow", "Pyrewood City", "Juniper Heath", "Quarrel Hill", "Zennick Park", "Thornlea", "Anvil Cross",
        ]),
    ];

    /// <summary>
    /// Ten teams give steps of a ninth: the first gets 1.25, the second 1.2, the last 0.8. The name
    /// must be in Teams, for the index would be -1 otherwise.
    /// </summary>
    public double StrengthOf(string team) => double.Lerp(Strongest, Weakest, Array.IndexOf(Teams, team) / (Teams.Length - 1.0));
}
