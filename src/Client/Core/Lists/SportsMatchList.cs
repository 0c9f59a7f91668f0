using Skivo.Protocol.Lobby;
using static Skivo.Protocol.Lobby.VLDefineMC.eSportEvent_State;

namespace Skivo.Client.Core.Lists;

/// <summary>The sports events by their numbers.</summary>
public sealed class SportsMatchList : TDicTable<int, MS_SportsEventList>
{
    // The states in the order in which the events are listed; a state that is not among them comes last.
    private static readonly VLDefineMC.eSportEvent_State[] dicOrder =
        [eES_PurchaseEnd, eES_PurchaseStop, eES_Purchased, eES_PurchaseWait, eES_EventEnd, eES_ViewEnd];

    private readonly App _app;

    public SportsMatchList(App app, IEnumerable<MS_SportsEventList>? events = null)
    {
        _app = app;
        AddRange(events);
    }

    public IReadOnlyDictionary<int, MS_SportsEventList> mlist => dic;

    /// <summary>Adds the events that are still shown; one that is there already stays as it is.</summary>
    public void AddRange(IEnumerable<MS_SportsEventList>? events)
    {
        foreach (var entry in (events ?? []).Where(entry => entry.msEventInfo.bEventState != eES_ViewEnd))
        {
            dic.TryAdd(entry.msEventInfo.nEventNo, entry);
        }
    }

    public void Add(MS_SportsEventList entry)
    {
        if (!dic.TryAdd(entry.msEventInfo.nEventNo, entry))
        {
            _app.Log.Warning("already SportsEvent AddList EventNo:" + entry.msEventInfo.nEventNo);
        }
    }

    public void Del(int number) => Remove(number);

    public int GetCount() => dic.Count;

    /// <summary>All events in the order in which they are listed.</summary>
    public List<MS_SportsEventList> GetMatchList() => [.. dic.Values.Order(Comparer<MS_SportsEventList>.Create(Sort_LatelyTime))];

    /// <summary>By state, then the earliest match first; of ended events the latest.</summary>
    public static int Sort_LatelyTime(MS_SportsEventList left, MS_SportsEventList right)
    {
        var (leftRank, rightRank) = (Rank(left), Rank(right));
        if (leftRank != rightRank)
        {
            return leftRank.CompareTo(rightRank);
        }

        var byDate = left.msEventInfo.tMatchDate.CompareTo(right.msEventInfo.tMatchDate);
        return left.msEventInfo.bEventState == eES_EventEnd ? -byDate : byDate;
    }

    private static int Rank(MS_SportsEventList entry)
    {
        var rank = Array.IndexOf(dicOrder, entry.msEventInfo.bEventState);
        return rank < 0 ? dicOrder.Length : rank;
    }
}
