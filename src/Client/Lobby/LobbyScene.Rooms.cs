using Skivo.Client.Lobby.Rooms;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Lobby;

/// <summary>The table list of the tab on show.</summary>
public sealed partial class LobbyScene
{
    /// <summary>Shows the tables of another game.</summary>
    public void OnTabGameKind(byte bTabKind)
    {
        Log.Info($"OnTabGameKind bTabKind:{bTabKind}");
        App.LobbyManager.GameKind = bTabKind;
        roomPage.ShowGame(bTabKind);
        SetRoomList(isAnimation: true);
    }

    /// <summary>Shows what the changed filter lets through.</summary>
    public void OnChangeGameStage() => SetRoomList(isAnimation: true);

    /// <summary>Lists the tables anew. The animation begins at the one that suits the player best.</summary>
    public void SetRoomList(bool isAnimation)
    {
        if (!_isOpen)
        {
            return;
        }

        var lobby = App.LobbyManager;
        var process = Object.Get<ProcessLobby>()!;
        var tables = process.FilteredList(lobby._GameStageFlag, lobby.GameKind);
        tables.Sort(ProcessLobby.Quick_Sort);
        var money = App.DataHelper.Find<MS_DBLoginInfo4>() is { } player ? player.n64TotalAccount + player.n64TotalPlayMoney : 0;
        roomPage.List.Show(tables, LobbyManager.RecommendSearchRoom(money, tables), isAnimation);
        Btn_Playnow.Show(process.FindPlayNow());
    }
}
