using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Core.Lists;

/// <summary>The games and stakes that Velora tables are made from, by their numbers.</summary>
public sealed class TableOptions : TDicTable<ushort, MS_TableOption>
{
    private const long LowestSeed = 100;

    public TableOptions(IEnumerable<MS_TableOption>? options = null) => AddRange(options);

    public IReadOnlyDictionary<ushort, MS_TableOption> table => dic;

    /// <summary>Whether the client offers tables of that option.</summary>
    public static bool IsAddTableOption(MS_TableOption option) =>
        option.bSINo is not (VLDefine.MD_CLIENTTYPE_BA or VLDefine.MD_CLIENTTYPE_FL_HO) && option.n64SeedMoney >= LowestSeed;

    public void Add(MS_TableOption option)
    {
        if (IsAddTableOption(option))
        {
            dic[option.wTableOptionNo] = option;
        }
    }

    public void AddRange(IEnumerable<MS_TableOption>? options)
    {
        foreach (var option in options ?? [])
        {
            Add(option);
        }
    }
}
