using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Client.Shell;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Platform.Widgets.Toggles;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Lobby.Rooms;

/// <summary>The lobby's first page: the games, the tables of one of them, and who sits at the chosen table.</summary>
public sealed class RoomPage : AppComponent
{
    // The game of each tab.
    private static readonly byte[] Kinds = [Define.LOBBY_TAB_HOLDEM, Define.LOBBY_TAB_OMAHA, Define.LOBBY_TAB_OFC, Define.LOBBY_TAB_BLACKJACK];

    [Node]
    private Tab[] gameKindTap = [];

    [Node]
    private LobbyFilterManager filterManager = null!;

    [Node]
    private RoomList _list = null!;

    [Node]
    private Label _lblStakeTableList = null!;

    [Node]
    private JoinTableUserInfo _joinTableUserInfo = null!;

    /// <summary>The tables.</summary>
    public RoomList List => _list;

    private TableInfoDetail? Details => App.PopupManager.GetPopupByType(PopupManager.Popup_Type.TableInfoDetail) as TableInfoDetail;

    /// <summary>Shows which tab is the chosen one.</summary>
    public void SelectTab(byte kind)
    {
        for (var i = 0; i < gameKindTap.Length; i++)
        {
            gameKindTap[i].SetSilently(Kinds[i] == kind);
        }
    }

    /// <summary>Prepares the page for the tables of another game.</summary>
    public void ShowGame(byte kind)
    {
        filterManager.ResetWithGameKind(kind);
        _lblStakeTableList.Key = kind == Define.LOBBY_TAB_BLACKJACK ? "STRING_LOBBY_ROOMLIST_SUBTITLE_MINMAXBET" : "STRING_LOBBY_ROOMLIST_SUBTITLE_STAKE";
        _list.Unselect();
    }

    /// <summary>Shows who is at a table, if it is still the chosen one.</summary>
    public void ShowPlayers(TablePlayers players)
    {
        if (App.LobbyManager.FindTable(players.TableNo) is not { } table)
        {
            return;
        }

        _list.Refresh(players.TableNo);
        if (_list.SelectedTable == players.TableNo)
        {
            _joinTableUserInfo.SetTableInfo(table, players);
        }

        if (Details is { } details && details.TableNo == players.TableNo)
        {
            details.SetTableInfo(table, players);
        }
    }

    /// <summary>Opens all there is to know about a table; it is also the way onto its waiting list.</summary>
    public void ShowDetails(GameTable table)
    {
        ((TableInfoDetail?)App.PopupManager.CreatePopup(PopupManager.Popup_Type.TableInfoDetail))?.SetTable(table);
        _list.Select(table);
    }

    public void AddWaiting(LMSC_AddWaitInfo change) => Details?.AddWaitUser(change.wTableNo, change.wait_user_info);

    public void RemoveWaiting(LMSC_DelWaitInfo change) => Details?.DelWaitUser(change.wTableNo, change.nUserNo);

    /// <summary>A tab was switched on or off.</summary>
    public void OnChangeGameKind(SceneObject tapped)
    {
        var tab = tapped.Get<Tab>()!;
        if (tab.IsChecked)
        {
            Object.GetAbove<LobbyScene>()!.OnTabGameKind(Kinds[Array.IndexOf(gameKindTap, tab)]);
        }
    }

    protected override void Created() => _list.Selected = OnSelected;

    private void OnSelected(GameTable? table)
    {
        _joinTableUserInfo.ShowTable(table);
        if (table != null)
        {
            App.LobbyManager.AskWhoSits(table);
        }
    }
}
