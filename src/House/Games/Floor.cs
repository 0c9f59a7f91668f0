using System.Collections.Concurrent;
using Skivo.Protocol;

namespace Skivo.House.Games;

/// <summary>All tables of the house. It may be used from any thread; its events come on the thread that changed something.</summary>
public sealed class Floor
{
    /// <summary>Bit of a table option: a private table, which no list shows.</summary>
    public const byte Private = 8;

    readonly ConcurrentDictionary<(Family Family, int Number), Table> _tables = new();
    int _lastNumber = 1000;

    public event Action<Table>? Opened;

    public event Action<Table>? Closed;

    public event Action<Table>? SeatsChanged;

    public IEnumerable<Table> Of(Family family) =>
        _tables.Values.Where(table => table.Family == family).OrderBy(table => table.Number);

    public Table? Find(Family family, int number) => _tables.GetValueOrDefault((family, number));

    public Table Open(Stakes stakes, int seats = 0, byte options = 0)
    {
        // Clients add 4,000 to the numbers of Quarmel tables, so those of Velora must stay below.
        var number = (ushort)(Interlocked.Increment(ref _lastNumber) % 3000 + 1);
        var table = new Table(stakes, number, seats > 0 ? seats : stakes.Seats, options);
        if (!_tables.TryAdd((stakes.Family, number), table))
            return Open(stakes, seats, options);
        table.SeatsChanged += changed => SeatsChanged?.Invoke(changed);
        Opened?.Invoke(table);
        return table;
    }

    public void Close(Table table)
    {
        if (_tables.TryRemove((table.Family, table.Number), out _))
            Closed?.Invoke(table);
    }
}
