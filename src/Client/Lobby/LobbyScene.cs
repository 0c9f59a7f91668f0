using Skivo.Client.Core;
using Skivo.Client.Core.Records;
using Skivo.Client.Lobby.Keys;
using Skivo.Client.Lobby.Pages;
using Skivo.Client.Lobby.Players;
using Skivo.Client.Lobby.Rooms;
using Skivo.Client.Net;
using Skivo.Client.Social.Profile;
using Skivo.Client.Table;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Lobby;

/// <summary>
/// The lobby: the screen after the login and between tables. It knows none of the screens that it leads to. Its template has a
/// <see cref="LobbyKey"/> for each, which names a <see cref="LobbyPage"/>, a <see cref="LobbyTab"/> or a popup and shows once that
/// template exists; whatever is an <see cref="ILobbyPart"/> hears of the opening and of the servers' messages.
/// </summary>
public sealed class LobbyScene : AppComponent
{
    // A lobby server that says nothing must not keep the player from the tables of the other.
    private const double LongestWait = 3;

    private const int Isolated = 31;

    [Node]
    private LobbyPages _pages = null!;

    [Node]
    private RoomPage roomPage = null!;

    private ILobbyPart[] _parts = [];

    private bool HasAllTables => App.LobbyManager is { isVLTableListRes: true, isQMTableListRes: true };

    /// <summary>Takes a message of the lobby servers, one a frame.</summary>
    public void OnPacket(PacketPackage package)
    {
        // The connections have shown what most of these mean.
        if (package.Packet is LMSC_SysError error)
        {
            Log.Info($"LobbyNetHandlers::LMSC_SysError Code: {error.dwCode}");
            App.PopupManager.CreatePopup_Ok(App.StringPack.GetString("STRING_TN_DELETE"));
        }

        LobbyAnswers.Take(App, package, _parts);
    }

    /// <summary>Reacts to a system error of a lobby; the connections have shown what most of them mean.</summary>
    public void OnSysError(ServerIdInfo error)
    {
        Log.Info($"LobbyScene::OnError Code:{error.iArg1}");
        if (error.iArg1 == Isolated)
        {
            App.PopupManager.CreatePopup_Ok(LobbyAnswers.Isolation(App));
        }
    }

    /// <summary>A connection has ended. That of the Quarmel lobby takes its tables with it.</summary>
    public void OnDisconnect(int serverId)
    {
        if (serverId == NetworkManager.SERVER_TYPE_QMLOBBY)
        {
            Object.GetBelow<TableTab>()?.OnTablesLost();
        }
    }

    /// <summary>The back key, with no popup left to close: it leads to the room page, and from there out of the program.</summary>
    public void OnBackButton()
    {
        if (_pages.IsPageChanging)
        {
            return;
        }

        if (_pages.IsRoomPage)
        {
            App.PopupManager.CreatePopup_OkCancel(App.StringPack.GetString("STRING_MSG_EXIT_GAME"), App.AssignManager.OnExitProgram);
        }
        else
        {
            _pages.GoRoomPage();
        }
    }

    /// <summary>The player wears another avatar.</summary>
    public void UpdateAvatar()
    {
        Log.Info("UpdateAvatar");
        Object.GetBelow<TopUserInfo>(includeHidden: true)?.SetUserAvata();
        App.PopupManager.GetPopup<SetProfile>()?.SetUserAvata();
    }

    /// <summary>The player has one friend more, or one less.</summary>
    public void UpdateFriendList() => Object.GetBelow<PlayerListPage>(includeHidden: true)?.UpdateFriendList();

    /// <summary>Shows the keys that are on offer now, and closes up their rows.</summary>
    public void RefreshKeys()
    {
        foreach (var key in Object.AllBelow<LobbyKey>(includeHidden: true))
        {
            key.Refresh();
        }

        foreach (var row in Object.AllBelow<KeyRow>(includeHidden: true))
        {
            row.Arrange();
        }
    }

    protected override void Created()
    {
        if (App.LobbyManager.isFirstLobby)
        {
            App.LobbyManager.GameKind = Define.LOBBY_TAB_HOLDEM;
        }

        roomPage.Build();
        _pages.Build();
        RefreshKeys();
        _parts = [.. Object.AllBelow<ILobbyPart>(includeHidden: true)];
    }

    protected override void Started()
    {
        var (lobby, game) = (App.LobbyManager, App.GameManager);
        var isFirst = lobby.isFirstLobby;
        App.AudioManager.StartBGM(isRandom: false, isLoop: true);

        game.ClearGameInfo();
        game.ActiveServerID = 0;
        lobby.isFirstLobby = false;
        lobby._listTicket.Clear();

        App.PopupManager.AddLoading();
        game.GetBlockUserList();
        game.ApiGameMarkUserList();

        // Once they have come, nobody is asked for again.
        lobby.Friends.AskForMore();
        if (isFirst)
        {
            App.AssignManager.GetAPI_GetCommunityItems();
            App.AssignManager.APIGetBestHandDownload();
            App.PushManager.StartPushService();
            App.PushManager.SetSendTags();
            lobby.GoogleUser_ChageNickName();
            lobby.ApiClientInfo();
        }
        else if (!lobby.isQMTableListRes)
        {
            App.NetworkManager.ConnectToQMLobby();
        }

        // The seat at a lost table is kept only for a while.
        App.PopupManager.PutLoadingBehindBoxes();
        lobby.AskForMissingTables();
        App.SendPacketManager.Send_LMCS_UserTicketListReq();
        App.SendPacketManager.Send_LMCS_T_ListReq(0);
        App.AndroidManager.RegisterNotificationID();
        foreach (var part in _parts)
        {
            Stage.Guard((part, isFirst), static told => told.part.OnLobbyOpened(told.isFirst), nameof(ILobbyPart.OnLobbyOpened));
        }

        Object.Send(nameof(ChangeScenarioEvent));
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
            App.LobbyManager.LobbyUsers.Clear();
        }
    }

    // The store's offers have changed.
    private void ChangeScenarioEvent() => RefreshKeys();

    private IEnumerator<Wait> IEStandLobbyInfo()
    {
        var limit = Stage.Now + LongestWait;
        if (!HasAllTables)
        {
            yield return Wait.Until(() => HasAllTables || Stage.Now >= limit);
        }

        App.PopupManager.ClearLoading();
        roomPage.OnTabGameKind(App.LobbyManager.GameKind);
    }
}
