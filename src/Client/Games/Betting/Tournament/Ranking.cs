using Skivo.Client.Core;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Games.Betting.Tournament;

/// <summary>A tournament's entrants: those who play by their stacks, then those who are out by their places.</summary>
public sealed class Ranking
{
    private readonly List<MS_T_EntrantInfo> _arriving = [];
    private MS_T_EntrantInfo[] _listRankdata = [];

    /// <summary>Of those who play and have chips; 0 when there are none.</summary>
    public long AverageStack
    {
        get
        {
            long[] stacks = [.. _listRankdata.Where(entrant => entrant is { wRank: 0, n64Chips: > 0 }).Select(entrant => entrant.n64Chips)];
            return stacks.Length == 0 ? 0 : stacks.Total() / stacks.Length;
        }
    }

    /// <summary>Takes a piece of the list, which counts once it is whole; tells whether it is.</summary>
    public bool Add(IEnumerable<MS_T_EntrantInfo> entrants, Piece piece)
    {
        if (piece.HasFlag(Piece.First))
        {
            _arriving.Clear();
        }

        _arriving.AddRange(entrants);
        if (piece.HasFlag(Piece.Last))
        {
            _listRankdata = [.. _arriving];
        }

        return piece.HasFlag(Piece.Last);
    }

    public void Change(IEnumerable<MS_T_ChipUpdate> changes)
    {
        var byUser = _arriving.ToLookup(entrant => entrant.nUserNo);
        foreach (var change in changes)
        {
            byUser[change.nUserNo].FirstOrDefault()?.n64Chips = change.n64Chips;
        }
    }

    /// <summary>The list as it stands now. Of equal stacks the player's comes first, as the server counts his place.</summary>
    public List<RankLine> Lines(int me) => [.. _listRankdata.OrderBy(entrant => entrant.wRank).ThenByDescending(entrant => entrant.n64Chips).ThenBy(entrant => entrant.nUserNo != me)
        .Select((entrant, i) => new RankLine(i + 1, entrant.nUserNo, entrant.szNickName ?? "", entrant.n64Chips, entrant.wRank != 0))];
}
