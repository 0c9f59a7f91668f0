using Skivo.Client.Core.Lists;
using Skivo.Client.Lobby;
using Skivo.Platform.Scene;

namespace Skivo.Client.Events.Tournaments;

/// <summary>The list of the tournament tab.</summary>
public sealed class TournamentRows : LobbyList<TournamentInfo>
{
    /// <summary>The number of the tournament that was clicked last; 0 for none.</summary>
    public int Selected
    {
        get;
        set
        {
            (var before, field) = (field, value);
            Refresh(before);
            Refresh(value);
        }
    }

    protected override int NumberOf(TournamentInfo item) => item.info.nTournamentNo;

    protected override void Fill(SceneObject row, TournamentInfo item) => row.Get<TournaItem>()!.SetTournaInfo(item, NumberOf(item) == Selected);
}
