using Skivo.Client.Lobby;
using Skivo.Client.Shell;
using Skivo.Platform.Scene;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Events.Clubs;

/// <summary>The tables of a club. The one that is being entered stays marked until the player has nothing more to type or to wait for.</summary>
public sealed class ClubTableList : LobbyList<MS_ClubTableInfo>
{
    private MS_ClubTableInfo? _entered;

    internal void OnClick_ClubTable(MS_ClubTableInfo table)
    {
        if (_entered == null)
        {
            StartRoutine(Enter(table));
        }
    }

    protected override int NumberOf(MS_ClubTableInfo item) => item.n64ClubTableNo.GetHashCode();

    protected override void Fill(SceneObject row, MS_ClubTableInfo item) => row.Get<ClubTableListItem>()!.SetItem(item, isChosen: item == _entered);

    private IEnumerator<Wait> Enter(MS_ClubTableInfo table)
    {
        _entered = table;
        Refresh(NumberOf(table));
        ClubRequests.Enter(App, table);
        var prompt = App.PopupManager.GetPopupByType(PopupManager.Popup_Type.ClubTablePasswordInputPopup);
        yield return Wait.Until(() => prompt.Alive() is not { IsOpen: true } && App.PopupManager.LoadingCount == 0);
        _entered = null;
        Refresh(NumberOf(table));
    }
}
