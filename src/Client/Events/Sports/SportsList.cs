using Skivo.Client.Lobby;
using Skivo.Platform.Scene;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Events.Sports;

/// <summary>The rows of the sports events.</summary>
public sealed class SportsList : LobbyList<MS_SportsEventList>
{
    /// <summary>Lets the rows in view show their records anew, and the pick.</summary>
    public void RefreshRows()
    {
        foreach (var row in Rows)
        {
            row.Get<itemSportsMatch>()!.Refresh();
        }
    }

    protected override int NumberOf(MS_SportsEventList item) => item.msEventInfo.nEventNo;

    protected override void Fill(SceneObject row, MS_SportsEventList item) => row.Get<itemSportsMatch>()!.SetItem(item);
}
