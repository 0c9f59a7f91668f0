using Skivo.Client.Core.Lists;
using Skivo.Client.Lobby.Rooms;

namespace Skivo.Client.Lobby;

/// <summary>The table list of the tab on show.</summary>
public sealed partial class LobbyScene
{
    /// <summary>Shows the tables of another game.</summary>
    public void OnTabGameKind(byte bTabKind)
    {
        Log.Info($"OnTabGameKind bTabKind:{bTabKind}");
        App.LobbyManager.GameKind = bTabKind;
        AskForMissingTables();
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
        var best = process.FindPlayNow();
        roomPage.List.Show(tables, best, isAnimation);
        Btn_Playnow.Show(best);
    }

    // Which table suits the player best changes as others come and go.
    private void Recommend()
    {
        var best = Object.Get<ProcessLobby>()!.FindPlayNow();
        roomPage.List.Recommend(best);
        Btn_Playnow.Show(best);
    }

    private void AskForMissingTables()
    {
        if (App.DataHelper.Find<GameTableList>() == null)
        {
            App.SendPacketManager.Send_LMCS_TableListReq(0);
        }
    }
}
