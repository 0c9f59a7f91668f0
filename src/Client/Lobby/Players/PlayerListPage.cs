using Skivo.Client.Core.Records;
using Skivo.Client.Lobby.Pages;
using Skivo.Client.Shell.Kit;
using Skivo.Client.Web;
using Skivo.Platform.Lists;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets.Toggles;

namespace Skivo.Client.Lobby.Players;

/// <summary>Other players: those in the lobby, the friends, and those met at the tables. Each tab can be searched.</summary>
public sealed partial class PlayerListPage : LobbyPage
{
    private const float SecondsToNextTry = 5;

    private static readonly string[] NobodyThere =
        ["STRING_LOBBY_FRIENDLIST_NO_ONLINE", "STRING_LOBBY_FRIENDLIST_NO_FRIEND", "STRING_LOBBY_FRIENDLIST_NO_RECENTELY"];

    [Node] private readonly TabBar toggleBtns;
    [Node] private readonly ScrollView _playerListView;
    [Node] private readonly UIDraggablePanel2 _playerListGrid;
    [Node] private readonly SceneObject _moreBelow;
    [Node] private readonly EmptyList _lblNoPlayerMsg;

    private PlayerList[] _lists = [];
    private IDisposable? _loading;

    private PlayerListType playerListType => (PlayerListType)toggleBtns.Chosen;

    private PlayerList List => _lists[toggleBtns.Chosen];

    /// <summary>A friend has been added or removed.</summary>
    public void UpdateFriendList()
    {
        if (IsOpen && playerListType == PlayerListType.buddy)
        {
            ShowPlayers(fromStart: false);
        }
    }

    protected internal override void OnOpen() => OpenTab();

    // Who is in the lobby will be others the next time.
    protected internal override void OnClosed()
    {
        App.LobbyManager.LobbyUsers.Clear();
        ShowLoading(false);
        _inputSearch.Text = "";
        OnChangeInputSearch();
    }

    protected override void Created()
    {
        _lists = [App.LobbyManager.LobbyUsers, App.LobbyManager.Friends, App.LobbyManager.RecentPlayers];
        Array.ForEach(_lists, list => list.Answered += OnAnswered);
        _playerListView.Moved += OnMoved;
        OnChangeInputSearch();
    }

    protected override void Destroyed()
    {
        Array.ForEach(_lists, list => list.Answered -= OnAnswered);
        ShowLoading(false);
    }

    private void OnValueChage_FriendPage(SceneObject tab)
    {
        // The tab that is left is told as well. A click on the one that is open ends a search.
        if (tab.Get<Tab>()!.IsChecked)
        {
            OpenTab();
        }
    }

    private void OpenTab()
    {
        EndSearch();
        if (List is { Players.Count: 0, IsAsking: false })
        {
            List.Renew();
        }

        ShowPlayers(fromStart: true);
    }

    private void OnAnswered(PlayerList list, WebFailure? failure)
    {
        if (!IsOpen || list != List)
        {
            return;
        }

        StopRoutine(nameof(AskAgain));
        if (failure != null && list.Players.Count > 0)
        {
            // Showing the list again would ask for the page that has failed at once, and so on without a pause.
            StartRoutine(AskAgain());
            return;
        }

        ShowPlayers(fromStart: false);
        if (failure != null)
        {
            App.PopupManager.TellFailure(failure);
        }
    }

    private void ShowPlayers(bool fromStart)
    {
        // The rows are filled while the player scrolls, and the list may have changed by then.
        stAPI_BUDDY_INFO[] players = [.. searchInfoList ?? List.Players];
        _playerListGrid.Init(players.Length, (row, place) => row.Get<SetBuddy>()!.SetUserInfo(players[place]), fromStart ? 0 : null);

        var isWaiting = searchInfoList == null && players.Length == 0 && List.IsAsking;
        ShowLoading(isWaiting);
        _lblNoPlayerMsg.Object.SetActive(players.Length == 0 && !isWaiting);
        _lblNoPlayerMsg.Key = searchInfoList == null ? NobodyThere[toggleBtns.Chosen] : "STRING_POPUP_SELECTRECIEVER_NOSEARCH";
    }

    private void ShowLoading(bool isLoading)
    {
        if (isLoading != (_loading != null))
        {
            _loading?.Dispose();
            _loading = isLoading ? App.PopupManager.HoldLoading() : null;
        }
    }

    private IEnumerator<Wait> AskAgain()
    {
        yield return Wait.Seconds(SecondsToNextTry);
        OnMoved();
    }

    // The next page is asked for at the last row but one, however the player has got there.
    private void OnMoved()
    {
        var left = _playerListView.Range - _playerListView.Offset;
        _moreBelow.SetActive(left > 1);
        if (left < _playerListGrid.Cell.Y && IsOpen && searchInfoList == null && _playerListGrid.ItemCount > 0)
        {
            List.AskForMore();
        }
    }
}
