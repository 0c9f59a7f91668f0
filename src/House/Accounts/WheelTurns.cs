namespace Skivo.House.Accounts;

/// <summary>The turns of a player's lucky wheel: one is free every hour, others cost diamonds, more each time on one day.</summary>
public sealed class WheelTurns
{
    private static readonly TimeSpan Wait = TimeSpan.FromHours(1);

    /// <summary>Clients count in minutes and offer the free turn a little early.</summary>
    private static readonly TimeSpan Early = TimeSpan.FromMinutes(2);

    private readonly Lock _gate = new();

    /// <param name="Step">0 to 5; at 2 and 5 the prizes are multiplied by it.</param>
    public readonly record struct State(int Step, int MinutesToFree, int FreeToday, int PaidToday)
    {
        public int Price => 10 * (PaidToday + 1);

        public int Factor => Step is 2 or 5 ? Step : 1;
    }

    /// <param name="Day">The day of the last turn, on which the free and the paid ones are counted.</param>
    internal sealed record Tally(int Step, DateTimeOffset NextFree, DateOnly Day, int Free, int Paid);

    internal Tally Kept { get; set; } = new(0, default, default, 0, 0);

    public State At(DateTimeOffset now)
    {
        var tally = TallyAt(now);
        return new State(tally.Step, (int)Math.Ceiling(Math.Max(0, (tally.NextFree - now).TotalMinutes)), tally.Free, tally.Paid);
    }

    /// <summary>Takes a turn and tells in which state it was made; null when no free turn is due or the diamonds don't suffice.</summary>
    public State? Turn(Account player, bool isFree, DateTimeOffset now)
    {
        lock (_gate)
        {
            var (state, tally) = (At(now), TallyAt(now));
            if (isFree ? tally.NextFree - now > Early : !player.Change(diamonds: -state.Price))
            {
                return null;
            }

            tally = isFree ? tally with { NextFree = now + Wait, Free = tally.Free + 1 } : tally with { Paid = tally.Paid + 1 };
            Kept = tally with { Step = (tally.Step + 1) % 6 };
            return state;
        }
    }

    private Tally TallyAt(DateTimeOffset now)
    {
        var (tally, today) = (Kept, DateOnly.FromDateTime(now.UtcDateTime));
        return tally.Day == today ? tally : tally with { Day = today, Free = 0, Paid = 0 };
    }
}
