using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Lobby.Rooms;

/// <summary>One seat on a small table: taken or free.</summary>
public sealed class SeatSpot : AppComponent
{
    [Node]
    private itemJoinUser _taken = null!;

    [Node]
    private Button _free = null!;

    public void OnClickFree() => Object.GetAbove<SeatMap>()!.TakeSeat(this);

    /// <summary>Shows who sits there; nobody for a free seat, which can be taken or not.</summary>
    public void Show(TablePlayer? player, bool canTake)
    {
        _taken.Object.SetActive(player != null);
        _free.Object.SetActive(player == null);
        _free.IsEnabled = canTake;
        if (player != null)
        {
            _taken.SetUserInfo(player);
        }
    }
}
