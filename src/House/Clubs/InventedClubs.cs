/*
 * Lists the clubs that exist from the start as fixed plans, along with the emblem names. A plan
 * takes its identity from the constructor and its exceptions from initializers, so what a plan
 * leaves unset keeps the defaults in Plan.
 */
namespace Skivo.House.Clubs;

/// <summary>The clubs that are there from the start, and how a newcomer stands with each.</summary>
internal static class InventedClubs
{
    /// <summary>
    /// The emblem of each plan in All is one of these names; keep to that when adding a club.
    /// </summary>
    public static IReadOnlyList<string> Emblems { get; } = ["anchor", "crown", "moon", "flame", "pine", "peak", "bolt", "key", "tower", "wave", "spade"];

    public static IReadOnlyList<Plan> All { get; } =
    [
        new(10231, "NightHarbor", "anchor", 148, new(2023, 3, 11), "Friendly games every evening. Looking for more? Find SunsetPier, VelvetCourt or OldKeep.")
        {
            Newcomer = new(Standing.Member, Grade.Manager),
        },
        new(11872, "HalfMoon", "moon", 41, new(2023, 10, 2), "We are taking a break.") { Newcomer = new(Standing.Member), IsActive = false },
        new(15063, "TallPines", "pine", 97, new(2024, 6, 28), "Deep stacks and slow clocks. Be kind in the chat.") { Newcomer = new(Standing.Member) },
        new(16621, "SunsetPier", "wave", 84, new(2025, 8, 19), "Small stakes and long evenings. New players are welcome."),
        new(18744, "VelvetCourt", "crown", 65, new(2025, 11, 7), "Dress as you like, but play well."),
        new(19300, "OldKeep", "tower", 58, new(2026, 1, 15), "Old friends only: the gate stays shut.") { Newcomer = new(Standing.Rejected), Accepts = false },
    ];

    public sealed record Plan(int Number, string Name, string Emblem, int Members, DateOnly Since, string Words)
    {
        /// <summary>
        /// Null when the plan sets no standing, as with SunsetPier and VelvetCourt. A Membership
        /// given without a grade has Grade.None, so HalfMoon's newcomer is a plain member.
        /// </summary>
        public Membership? Newcomer { get; init; }

        public bool IsActive { get; init; } = true;

        public bool Accepts { get; init; } = true;
    }
}
