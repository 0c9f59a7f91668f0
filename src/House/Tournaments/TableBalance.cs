namespace Skivo.House.Tournaments;

/// <summary>Keeps the tables of a tournament as few as can be, and within one player of each other.</summary>
public static class TableBalance
{
    /// <summary>From which table to which a player goes next; null when all is well, or has to wait for the end of a hand.</summary>
    /// <param name="tables">Nobody is taken from a table that is busy with a hand, but he may be brought to one.</param>
    public static (int From, int To)? NextMove(IReadOnlyList<(int Players, bool IsBusy)> tables, int seats)
    {
        int[] open = [.. Enumerable.Range(0, tables.Count).Where(i => tables[i].Players > 0)];
        int[] resting = [.. open.Where(i => !tables[i].IsBusy)];
        if (resting.Length == 0)
        {
            return null;
        }

        var isOneTooMany = tables.Sum(table => table.Players) <= (open.Length - 1) * seats;
        var from = isOneTooMany ? resting.MinBy(Players) : resting.MaxBy(Players);
        var to = open.Where(i => i != from).DefaultIfEmpty(from).MinBy(Players);
        return isOneTooMany || Players(from) > Players(to) + 1 ? (from, to) : null;

        int Players(int table) => tables[table].Players;
    }
}
