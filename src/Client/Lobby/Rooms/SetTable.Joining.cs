using Skivo.Client.Core;

namespace Skivo.Client.Lobby.Rooms;

/// <summary>The row's keys: the eye watches, the other one does what the player can do at the table.</summary>
public sealed partial class SetTable
{
    private TableAccess _access;

    public void OnWatchGameTable() => App.LobbyManager.JoinTable(_table.iTableNo, TargetGameTable.eJoinType.ROOM_CONNECT_JOIN_WATCH);

    public void OnJoinGameTable()
    {
        switch (_access)
        {
            case TableAccess.Watch:
                OnWatchGameTable();
                break;
            case TableAccess.Wait:
                Object.GetAbove<TableTab>()!.ShowDetails(_table);
                break;
            default:
                if (isRecommend && !_table.IsQuarmel && TableEvents.OfRecommended(_table.bSINo) is { } token)
                {
                    App.TrackingManager.Track_Event(token);
                }

                App.LobbyManager.JoinTable(_table.iTableNo);
                break;
        }
    }

    private void UpdateJoinButton()
    {
        _access = App.LobbyManager.AccessTo(_table);
        var isWaiting = App.LobbyManager.IsWaitingFor(_table);
        _btnJoin.Key = isWaiting ? "UI_WAITING" : TableText.KeyOf(_access);
        _btnJoin.Style = KeyStyle(_access != TableAccess.Join ? "wait" : isRecommend ? "go" : IsVVip(_table) ? "offer" : "join");
        _btnWatch.Object.SetActive(_access != TableAccess.Watch);

        // The keys of all rows look alike: their names tell them apart.
        (_btnJoin.Object.Name, _btnWatch.Object.Name) = ($"join{_table.iTableNo}", $"watch{_table.iTableNo}");
    }
}
