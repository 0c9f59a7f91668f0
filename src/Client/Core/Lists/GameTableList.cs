/*
 * Holds the rows of Velora tables by table number and builds them from the lobby's records. Each
 * way in looks up the option through OptionOf first, so TableOptions must be filled before tables
 * arrive. The constructor drops secret rooms and unlisted kinds, whereas later additions keep
 * secret rooms and leave it to GetTableList to hide them.
 */
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Core.Lists;

/// <summary>The tables of the Velora lobby by their numbers. A table whose option is unknown is never kept.</summary>
public sealed class GameTableList : TDicTable<int, GameTable>
{
    private readonly App _app;

    /// <summary>Takes the first piece of a new list, which is tested more strictly than what follows.</summary>
    public GameTableList(App app, IEnumerable<MS_TableInfo>? records = null)
    {
        _app = app;
        foreach (var record in records ?? [])
        {
            if (OptionOf(record.info_h.wTableOptionNo, "GameTableList") is { } option && IsListed(option.bSINo))
            {
                AddFirst(new GameTable(record, option));
            }
        }
    }

    public IReadOnlyDictionary<int, GameTable> table => dic;

    public void Add(GameTable row)
    {
        // The pattern fails on null too, so one test turns away both an unknown option and the
        // kind BA.
        if (OptionOf(row.wTableOptionNo, "Add") is { bSINo: not VLDefine.MD_CLIENTTYPE_BA })
        {
            dic[row.iTableNo] = row;
        }
    }

    public void AddRange(IEnumerable<MS_TableInfo>? records)
    {
        foreach (var record in records ?? [])
        {
            if (OptionOf(record.info_h.wTableOptionNo, "AddRange") is { bSINo: not VLDefine.MD_CLIENTTYPE_BA } option)
            {
                dic[record.info_h.wTableNo] = new GameTable(record, option);
            }
        }
    }

    /// <summary>The tables that the lobby shows, in no order.</summary>
    public List<GameTable> GetTableList() => [.. dic.Values.Where(row => !row.IsSecret)];

    private static bool IsListed(byte kind) => kind is VLDefine.MD_CLIENTTYPE_HO or VLDefine.MD_CLIENTTYPE_OH or VLDefine.MD_CLIENTTYPE_OFC
        or VLDefine.MD_CLIENTTYPE_FL_HO or VLDefine.MD_CLIENTTYPE_AN_HO or VLDefine.MD_CLIENTTYPE_PRO_OFC or VLDefine.MD_CLIENTTYPE_MBJ
        or VLDefine.MD_CLIENTTYPE_SHORTDECK;

    private void AddFirst(GameTable row)
    {
        // The secret test comes first, so a secret room is dropped without an error; of two rows
        // with one number the first stays.
        if (!row.IsSecret && !dic.TryAdd(row.iTableNo, row))
        {
            _app.Log.Error($"Error Same Key TableNo:{row.iTableNo}(Same Info - SINo:{dic[row.iTableNo].bSINo})");
        }
    }

    private MS_TableOption? OptionOf(ushort number, string caller)
    {
        // TableOptions itself refuses some options, such as one with a seed of 99, so their tables
        // end here with a warning as well.
        var option = _app.DataHelper.Find<TableOptions>()?.Find(number);
        if (option == null)
        {
            _app.Log.Warning($"DataModel::{caller} Find Not optionNo ->{number}");
        }

        return option;
    }
}
