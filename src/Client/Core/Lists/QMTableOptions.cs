using Skivo.Protocol.Lobby;

namespace Skivo.Client.Core.Lists;

/// <summary>The blinds of the Quarmel lobby by their numbers. Each big blind is converted to Velora money once, when it arrives.</summary>
public sealed class QMTableOptions : TDicTable<ushort, MS_MC_BLIND_INFO>
{
    private const long LowestBlind = 100;

    private readonly App _app;

    /// <summary>Takes the first piece of a new list; its smallest blinds are left out.</summary>
    public QMTableOptions(App app, IEnumerable<MS_MC_BLIND_INFO>? options = null)
    {
        _app = app;
        foreach (var option in options ?? [])
        {
            Convert(option);
            if (option.n64BigBlind >= LowestBlind)
            {
                dic[option.wBlindPotionNo] = option;
            }
        }
    }

    public IReadOnlyDictionary<ushort, MS_MC_BLIND_INFO> tables => dic;

    public void Add(MS_MC_BLIND_INFO option)
    {
        Convert(option);
        dic[option.wBlindPotionNo] = option;
    }

    public void AddRange(IEnumerable<MS_MC_BLIND_INFO>? options)
    {
        foreach (var option in options ?? [])
        {
            Add(option);
        }
    }

    /// <summary>All options, the largest blind first.</summary>
    public List<MS_MC_BLIND_INFO> GetOptionList() => [.. dic.Values.Order(new CmdSortBlindInfo())];

    private void Convert(MS_MC_BLIND_INFO option) => option.n64BigBlind = (long)(option.n64BigBlind * _app.GameManager.QM_Money_Gap);
}
