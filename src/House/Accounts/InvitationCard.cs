using System.Collections.Immutable;

namespace Skivo.House.Accounts;

/// <summary>Whom a player has invited: at most 20 friends a day, and after 30 days the count starts again.</summary>
public sealed class InvitationCard
{
    private const int Days = 30, MostADay = 20;

    /// <summary>So many friends complete the steps, with the chips that each of them pays, as screens show them.</summary>
    private static readonly (int Friends, int Chips)[] Steps = [(10, 100_000), (30, 100_000), (50, 200_000), (70, 100_000)];

    private readonly Lock _gate = new();

    /// <param name="Names">The friends invited since the count began, in their order.</param>
    /// <param name="Today">How many of them on that day.</param>
    public readonly record struct State(IReadOnlyList<string> Names, int Today, int DaysLeft)
    {
        public int StepsDone => Steps.Count(IsDone);

        internal bool IsDone((int Friends, int Chips) step) => Names.Count >= step.Friends;
    }

    /// <param name="Start">The day of the first invitation.</param>
    /// <param name="Day">The day of the last one.</param>
    internal sealed record Tally(DateOnly Start, DateOnly Day, int OnDay, ImmutableList<string> Names);

    internal Tally Kept { get; set; } = new(default, default, 0, []);

    public State On(DateOnly today)
    {
        var (start, day, onDay, names) = Kept;
        var left = start.DayNumber + Days - today.DayNumber;
        return names.Count == 0 || left <= 0 ? new([], 0, Days) : new(names, day == today ? onDay : 0, left);
    }

    /// <summary>Notes an invitation. The chips of the step that it completes, or 0; null when it doesn't count.</summary>
    public int? Add(string name, DateOnly today)
    {
        lock (_gate)
        {
            var (before, start) = (On(today), Kept.Start);
            if (before.Today >= MostADay || before.Names.Contains(name))
            {
                return null;
            }

            Kept = new(before.Names.Count == 0 ? today : start, today, before.Today + 1, [.. before.Names, name]);
            var after = On(today);
            return Steps.Where(step => after.IsDone(step) && !before.IsDone(step)).Sum(step => step.Chips);
        }
    }
}
