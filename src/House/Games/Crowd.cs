using Skivo.House.Accounts;
using Skivo.Protocol;

namespace Skivo.House.Games;

/// <summary>
/// The invented players, who come to the tables and go again, so that the lobby lives. One small step every few seconds
/// is all they cost.
/// </summary>
internal sealed class Crowd : IDisposable
{
    private static readonly TimeSpan Pace = TimeSpan.FromSeconds(2);

    private readonly Floor _floor;
    private readonly Account[] _players;
    private readonly Random _random;
    private readonly ITimer _steps;
    private readonly Lock _gate = new();

    public Crowd(Floor floor, AccountBook accounts, int tables, Random random, TimeProvider clock)
    {
        (_floor, _random) = (floor, random);
        _players = [.. accounts.Invented.Where(player => player.IsOnline)];
        for (var i = 0; i < tables; i++)
        {
            Fill(floor.Open(Stakes.Listed[i % Stakes.Listed.Count]));
        }

        _steps = clock.CreateTimer(_ => Step(), null, Pace, Pace);
    }

    public void Dispose() => _steps.Dispose();

    /// <summary>Some tables are empty and some full, most have a few players.</summary>
    private void Fill(Table table)
    {
        var wanted = _random.Next(6) switch { 0 => 0, 1 => table.Seats, _ => _random.Next(1, table.Seats) };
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

            var table = tables[_random.Next(tables.Length)];
            if (table.Script.IsClosed)
            {
                return;
            }

            if (_random.Next(15) == 0)
            {
                Replace(table);
            }
            else if (_random.NextDouble() < table.Sitters.Count / (double)table.Seats)
            {
                table.Go();
            }
            else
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

    private void Come(Table table) =>
        table.Come(_players[_random.Next(_players.Length)], -1, table.Stakes.SmallBlind * _random.Next(Stakes.LeastBuyIn, Stakes.MostBuyIn));
}
