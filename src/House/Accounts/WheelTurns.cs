namespace Skivo.House.Accounts;

/// <summary>The turns of a player's lucky wheel: one is free every hour, others cost diamonds, more each time on one day.</summary>
public sealed class WheelTurns
{
    private static readonly TimeSpan Wait = TimeSpan.FromHours(1);

    /// <summary>Clients count in minutes and offer the free turn a little early.</summary>
    private static readonly TimeSpan Early = TimeSpan.FromMinutes(2);

    private readonly Lock _gate = new();
    private DateTimeOffset _free;
    private DateOnly _day;
    private int _freeToday, _paidToday, _step;

    /// <param name="Step">0 to 5; at 2 and 5 the prizes are multiplied by it.</param>
    public readonly record struct State(int Step, int MinutesToFree, int FreeToday, int PaidToday)
    {
        public int Price => 10 * (PaidToday + 1);

        public int Factor => Step is 2 or 5 ? Step : 1;
    }

    public State At(DateTimeOffset now)
    {
        lock (_gate)
        {
            if (DateOnly.FromDateTime(now.UtcDateTime) is var today && today != _day)
            {
                (_day, _freeToday, _paidToday) = (today, 0, 0);
            }

            return new State(_step, (int)Math.Ceiling(Math.Max(0, (_free - now).TotalMinutes)), _freeToday, _paidToday);
        }
    }

    /// <summary>Takes a turn and tells in which state it was made; null when no free turn is due or the diamonds don't suffice.</summary>
    public State? Turn(Account player, bool isFree, DateTimeOffset now)
    {
        lock (_gate)
        {
            var state = At(now);
            if (isFree ? _free - now > Early : !player.Change(diamonds: -state.Price))
            {
                return null;
            }

            if (isFree)
            {
                (_free, _freeToday) = (now + Wait, _freeToday + 1);
            }
            else
            {
                _paidToday++;
            }

            _step = (_step + 1) % 6;
            return state;
        }
    }
}
