/*
 * Keeps one TournamentInfo for each tournament number and picks from them those worth showing,
 * sorted by start time.
 */
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Core.Lists;

/// <summary>The tournaments by their numbers.</summary>
public sealed class TournamentList : TDicTable<int, TournamentInfo>
{
    private const int Registration = VLDefineMC.MD_CTS_REGISTRATION | VLDefineMC.MD_CTS_LATERAGISTRATION;

    public TournamentList(IEnumerable<TournamentEntry>? entries = null) => AddRange(entries);

    public IReadOnlyDictionary<int, TournamentInfo> mlist => dic;

    public void AddRange(IEnumerable<TournamentEntry>? entries)
    {
        foreach (var entry in entries ?? [])
        {
            // A repeated number gets a new object, so a bustOutRank set on the old one gives way
            // to the entry's wBustOutRanking.
            dic[entry.info.nTournamentNo] = new TournamentInfo(entry.info, entry.szTouraName, entry.wBustOutRanking);
        }
    }

    /// <summary>The tournaments that can be entered and those that the player is in, the earliest first.</summary>
    public List<TournamentInfo> GetTournaListSort() =>
        [.. dic.Values.Where(tournament => IsListed(tournament.info)).OrderBy(tournament => tournament.info.tStartTime)];

    /// <summary>
    /// The end bit outweighs the rest: an ended tournament is hidden even from its players, while a
    /// running one past registration shows only if bParticipated isn't 0.
    /// </summary>
    private static bool IsListed(MS_T_TourInfo info) =>
        (info.bCurrentState & VLDefineMC.MD_CTS_END) == 0 && ((info.bCurrentState & Registration) != 0 || info.bParticipated != 0);
}
