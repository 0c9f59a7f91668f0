using Skivo.Protocol;

namespace Skivo.House.Games;

/// <summary>
/// The invented players, who come to the tables and go again, so that the lobby lives. One small step every few seconds
/// is all they cost.
/// </summary>
internal sealed class Crowd : IDisposable
{
    private static readonly TimeSpan Pace = TimeSpan.FromSeconds(2);

    /// <summary>How many steps pass, more or less, before somebody gives his seat to those who wait.</summary>
    private const int StepsToWait = 15;

    private readonly Floor _floor;

    /// <summary>The first table of all stakes: it always has company and a free seat, so that play-now finds both.</summary>
    private readonly List<Table> _lively = [];
    private readonly Random _random;
    private readonly ITimer _steps;
    private readonly Lock _gate = new();

    public Crowd(Floor floor, int tables, Random random, TimeProvider clock)
    {
        (_floor, _random) = (floor, random);
        for (var i = 0; i < tables; i++)
        {
            var table = floor.Open(Stakes.Listed[i % Stakes.Listed.Count]);
            if (_lively.All(other => other.Stakes != table.Stakes))
            {
                _lively.Add(table);
            }

            Fill(table);
        }

        _steps = clock.CreateTimer(_ => Step(), null, Pace, Pace);
    }

    public void Dispose() => _steps.Dispose();

    private static int Company(Table table) => 2 * table.Seats / 3;

    /// <summary>Play-now takes the fullest table, whichever that is: it must not run dry around the one whom it brought.</summary>
    private static bool HasPerson(Table table) => table.Sitters.Any(sitter => !sitter.Player.IsInvented);

    /// <summary>Some tables are empty and some full, most have a few players.</summary>
    private void Fill(Table table)
    {
        var wanted = _lively.Contains(table)
            ? _random.Next(Company(table), table.Seats)
            : _random.Next(4) switch { 0 => 0, 1 => table.Seats, _ => _random.Next(1, table.Seats) };
        for (var tries = 0; table.Sitters.Count < wanted && tries < 100; tries++)
        {
            Come(table);
        }
    }

    private void Step()
    {
        lock (_gate)
        {
            Table[] tables = [.. _floor.Of(Family.Velora), .. _floor.Of(Family.Quarmel)];
            if (tables.Length == 0)
            {
                return;
            }

            var table = _lively.Find(lively => lively.Sitters.Count < Company(lively) && !lively.Script.IsClosed)
                ?? tables.FirstOrDefault(full => full.Queue.Count > 0 && _random.Next(StepsToWait) == 0)
                ?? tables[_random.Next(tables.Length)];
            if (table.Script.IsClosed)
            {
                return;
            }

            var (fewest, most) = _lively.Contains(table) ? (Company(table), table.Seats - 1) : (HasPerson(table) ? Company(table) : 0, table.Seats);
            if (fewest == 0 && _random.Next(15) == 0)
            {
                Replace(table);
            }
            else if (table.Sitters.Count > fewest && _random.NextDouble() < table.Sitters.Count / (double)table.Seats)
            {
                table.Go();
            }
            else if (table.Sitters.Count < most)
            {
                Come(table);
            }
        }
    }

    /// <summary>An empty table closes and another one opens.</summary>
    private void Replace(Table table)
    {
        if (table.Sitters.Count > 0 || !table.IsUnwatched || table.Club != 0)
        {
            return;
        }

        _floor.Close(table);
        Come(_floor.Open(Stakes.Listed.Contains(table.Stakes) ? table.Stakes : Stakes.Listed[_random.Next(Stakes.Listed.Count)]));
    }

    private void Come(Table table)
    {
        var (stakes, blind) = (table.Stakes, table.Stakes.SmallBlind);
        table.Come(table.Regulars[_random.Next(table.Regulars.Count)], -1, blind * _random.NextInt64(stakes.LeastBuyIn / blind, stakes.MostBuyIn / blind));
    }
}
