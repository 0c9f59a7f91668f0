using Skivo.House.Accounts;
using Skivo.Protocol;

namespace Skivo.House.Games;

/// <summary>
/// The invented players, who come to the tables and go again, so that the lobby lives. One small step every few seconds
/// is all they cost.
/// </summary>
sealed class Crowd : IDisposable
{
    static readonly TimeSpan Pace = TimeSpan.FromSeconds(2);

    readonly Floor _floor;
    readonly Account[] _players;
    readonly Random _random;
    readonly ITimer _steps;
    readonly Lock _gate = new();

    public Crowd(Floor floor, AccountBook accounts, int tables, Random random, TimeProvider clock)
    {
        (_floor, _random) = (floor, random);
        _players = [.. accounts.Invented.Where(player => player.IsOnline)];
        for (var i = 0; i < tables; i++)
            Fill(floor.Open(Stakes.Listed[i % Stakes.Listed.Count]));
        _steps = clock.CreateTimer(_ => Step(), null, Pace, Pace);
    }

    public void Dispose() => _steps.Dispose();

    /// <summary>Some tables are empty and some full, most have a few players.</summary>
    void Fill(Table table)
    {
        var wanted = _random.Next(6) switch { 0 => 0, 1 => table.Seats, _ => _random.Next(1, table.Seats) };
        for (var tries = 0; table.Sitters.Count < wanted && tries < 100; tries++)
            table.Come(Somebody(), _random);
    }

    void Step()
    {
        lock (_gate)
        {
            Table[] tables = [.. _floor.Of(Family.Velora), .. _floor.Of(Family.Quarmel)];
            var table = tables[_random.Next(tables.Length)];
            if (_random.Next(15) == 0)
                Replace(table);
            else if (table.Options != 0 || _random.NextDouble() < table.Sitters.Count / (double)table.Seats)
                table.Go(_random);
            else
                table.Come(Somebody(), _random);
        }
    }

    /// <summary>An empty table closes and another one with the same stakes opens.</summary>
    void Replace(Table table)
    {
        if (table.Sitters.Count > 0 || table.Options != 0)
            return;
        _floor.Close(table);
        table = _floor.Open(table.Stakes);
        table.Come(Somebody(), _random);
    }

    Account Somebody() => _players[_random.Next(_players.Length)];
}
