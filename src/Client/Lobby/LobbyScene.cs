using Skivo.Client.Lobby.Rooms;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Lobby;

/// <summary>The lobby: the screen after the login and between tables. It shows the tables of both lobby servers as they change.</summary>
public sealed partial class LobbyScene : AppComponent
{
    // A lobby server that says nothing must not keep the player from the tables of the other.
    private const double LongestWait = 3;

    [Node]
    private RoomPage roomPage = null!;

    [Node]
    private TopUserInfo _TopProfile = null!;

    [Node]
    private PlayNowKey Btn_Playnow = null!;

    private bool _isOpen;

    private bool HasAllTables => App.LobbyManager is { isVLTableListRes: true, isQMTableListRes: true };

    protected override void Started()
    {
        var (lobby, game) = (App.LobbyManager, App.GameManager);
        App.AudioManager.StartBGM(isRandom: false, isLoop: true);
        _TopProfile.SetUserAvata();
        _TopProfile.UpdateUserState();

        game.ClearGameInfo();
        game.ActiveServerID = 0;
        lobby.listLobby.Clear();
        lobby.listWaitInfo.Clear();
        lobby._listTicket.Clear();

        App.PopupManager.AddLoading();
        game.GetBlockUserList();
        if (lobby.isFirstLobby)
        {
            lobby.isFirstLobby = false;
            lobby.GameKind = Core.Define.LOBBY_TAB_HOLDEM;
            App.AssignManager.GetAPI_GetCommunityItems();
            App.AssignManager.APIGetBestHandDownload();
        }
        else if (!lobby.isQMTableListRes)
        {
            App.NetworkManager.ConnectToQMLobby();
        }

        AskForMissingTables();
        App.SendPacketManager.Send_LMCS_UserTicketListReq();
        App.SendPacketManager.Send_LMCS_T_ListReq(0);
        App.AndroidManager.RegisterNotificationID();
        StartRoutine(IEStandLobbyInfo());
    }

    protected override void Update(float seconds)
    {
        if (App.SceneManager.goOpenScene == Object)
        {
            App.NetworkManager.PopPacket(Object);
        }
    }

    protected override void Destroyed()
    {
        if (!Stage.IsQuitting)
        {
            App.AudioManager.StopBGM();
        }
    }

    private IEnumerator<Wait> IEStandLobbyInfo()
    {
        var limit = Stage.Now + LongestWait;
        if (!HasAllTables)
        {
            yield return Wait.Until(() => HasAllTables || Stage.Now >= limit);
        }

        App.PopupManager.ClearLoading();
        _isOpen = true;
        roomPage.SelectTab(App.LobbyManager.GameKind);
        OnTabGameKind(App.LobbyManager.GameKind);
    }
}
