namespace Skivo.Client.Core.Lists;

/// <summary>The stakes by sports event. Those of an event never change.</summary>
public sealed class SportsStakeList : TDicTable<int, SportsStake>
{
    public IReadOnlyDictionary<int, SportsStake> mList => dic;

    public void Add(int eventNumber, IEnumerable<long> amounts) => dic.TryAdd(eventNumber, new SportsStake(amounts));

    public List<long>? GetStakeList(int eventNumber) => Find(eventNumber)?.listStake;
}
