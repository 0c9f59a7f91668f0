using Skivo.Protocol.Lobby;

namespace Skivo.Client.Core.Lists;

/// <summary>The tables of the Quarmel lobby by their numbers + 4000. A table whose blinds are unknown is never kept.</summary>
public sealed class QMGameTableList : TDicTable<int, GameTable>
{
    private readonly App _app;

    public QMGameTableList(App app, IEnumerable<MS_MC_TABLE_INFO>? records = null)
    {
        _app = app;
        AddRange(records);
    }

    public IReadOnlyDictionary<int, GameTable> Tables => dic;

    public void Add(MS_MC_TABLE_INFO record)
    {
        if (_app.DataHelper.Find<QMTableOptions>()?.Find(record.wTableOptionNo) is { } option)
        {
            var row = new GameTable(record, option);
            dic[row.iTableNo] = row;
        }
    }

    public void AddRange(IEnumerable<MS_MC_TABLE_INFO>? records)
    {
        foreach (var record in records ?? [])
        {
            Add(record);
        }
    }

    /// <summary>Brings a row up to date, or adds the table when it is new.</summary>
    public void Change(MS_MC_TABLE_INFO record)
    {
        if (Find(record.wTableNo + Define.CHAGE_QM_ROOM_NUM) is { } row)
        {
            (row.bSeatCount, row.bGSNo) = (record.bEnteredCount, record.bGSNo);
            return;
        }

        _app.Log.Info($"LMSC_TABLELIST_CHANGE Add TableNo:{record.wTableNo} Seat:{record.bEnteredCount} bGSNo:{record.bGSNo}");
        Add(record);
    }

    /// <summary>The tables that the lobby shows, in no order.</summary>
    public List<GameTable> GetTableList() => [.. dic.Values.Where(row => !row.IsSecret)];
}
