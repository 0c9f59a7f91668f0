using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Client.Lobby.Pages;
using Skivo.Client.Table;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Lobby.Rooms;

/// <summary>The tab of each game: the tables of both lobby servers as they change, and who sits at the chosen one.</summary>
public sealed class TableTab : LobbyTab, ILobbyPart
{
    [Node]
    private LobbyFilterManager filterManager = null!;

    [Node]
    private RoomList _list = null!;

    [Node]
    private Label _lblStakeTableList = null!, _lblTableCount = null!;

    [Node]
    private JoinTableUserInfo _joinTableUserInfo = null!;

    // While the lobby waits for its lists, it shows no part of them.
    private bool _wasChosen;

    private ProcessLobby Process => Object.GetAbove<ProcessLobby>()!;

    /// <summary>Shows what the changed filter lets through.</summary>
    public void OnChangeGameStage() => SetRoomList(isAnimation: true);

    public void OnPlayNow() => Process.Process_PlayNow();

    /// <summary>Opens all there is to know about a table; it is also the way onto its waiting list.</summary>
    public void ShowDetails(GameTable table)
    {
        App.PopupManager.CreatePopup<TableInfoDetail>().SetTable(table);
        _list.Select(table);
    }

    /// <summary>Tables have gone without a word about each.</summary>
    public void OnTablesLost()
    {
        if (_wasChosen)
        {
            SetRoomList(isAnimation: false);
        }
    }

    void ILobbyListener.OnLobbyPacket(int serverId, ZN_PK_HEADER message)
    {
        if (!_wasChosen || !Object.IsActive)
        {
            return;
        }

        switch (message)
        {
            // Tables come and go, and the player's money decides what he can do at them.
            case LMSC_AddTable or LMSC_DelTable or LMSC_TABLELIST_DEL: SetRoomList(isAnimation: false); break;
            case not null when LobbyAnswers.TellsMoney(message): OnMoney(); break;
            case LMSC_TableList { bSendAll: var piece }: OnListPiece(piece); break;
            case LMSC_TABLELIST_INFO { bSendAll: var piece }: OnListPiece(piece); break;
            case LMSC_TABLELIST_CHANGE changes: OnChanges([.. changes.arrTableInfo.Select(record => record.wTableNo + Define.CHAGE_QM_ROOM_NUM)]); break;

            // Players come and go.
            case LMSC_MiddleTableInfo change: UpdateRows([change.wTableNo]); break;
            case LMSC_TABLE_ENTERED changes: UpdateRows(changes.arrTableEntered.Select(change => change.wTableNo + Define.CHAGE_QM_ROOM_NUM)); break;
            case LMSC_RoomListRes answer: ShowPlayers(TablePlayers.Of(answer)); break;
            case LMSC_TABLEDETAIL_RES answer: ShowPlayers(TablePlayers.Of(answer)); break;

            // They wait, the player among them.
            case LMSC_AddWaitInfo change: _list.Refresh(change.wTableNo); break;
            case LMSC_DelWaitInfo change: _list.Refresh(change.wTableNo); break;
            case LMSC_WaitListRes answer: Array.ForEach(answer.waitInfo, entry => _list.Refresh(entry.wTableNo)); break;
            case LMSC_WaitListNoticeReq offer: _list.Refresh(offer.wait_info.wTableNo); break;
        }
    }

    protected internal override void OnChosen(byte kind)
    {
        _wasChosen = true;
        filterManager.ResetWithGameKind(kind);
        _lblStakeTableList.Key = kind == Define.LOBBY_TAB_BLACKJACK ? "STRING_LOBBY_ROOMLIST_SUBTITLE_MINMAXBET" : "STRING_LOBBY_ROOMLIST_SUBTITLE_STAKE";
        _list.Unselect();
        SetRoomList(isAnimation: true);
    }

    protected internal override void Redraw()
    {
        SetRoomList(isAnimation: false);
        UpdateRows([_list.SelectedTable]);
    }

    protected override void Created() => _list.Selected = OnSelected;

    // The animation begins at the table that suits the player best.
    private void SetRoomList(bool isAnimation)
    {
        var tables = Process.FilteredList(App.LobbyManager._GameStageFlag, App.LobbyManager.GameKind);
        tables.Sort(ProcessLobby.Quick_Sort);
        _lblTableCount.Text = App.StringPack.Format("UI_TABLE_COUNT", tables.Count);
        _list.Show(tables, FindBest(), isAnimation);
    }

    // The large key names the table that the list marks.
    private GameTable? FindBest()
    {
        var best = Process.FindPlayNow();
        MainKey.ShowLine(best == null ? "" : $"{TableText.KindOf(App, best)} {TableText.StakesOf(App, best)}");
        return best;
    }

    private void OnMoney()
    {
        SetRoomList(isAnimation: false);
        _joinTableUserInfo.ShowAccess();
    }

    // A list that was still missing when the lobby opened flies in; later ones replace what is shown.
    private void OnListPiece(Piece piece)
    {
        if (piece.HasFlag(Piece.Last))
        {
            SetRoomList(isAnimation: _list.IsEmpty);
        }
    }

    private void OnChanges(int[] tables)
    {
        if (tables.All(_list.Lists))
        {
            UpdateRows(tables);
        }
        else
        {
            SetRoomList(isAnimation: false);
        }
    }

    // Who sits there is asked anew for the table whose players are on show, and another table may suit the player best now.
    private void UpdateRows(IEnumerable<int> tables)
    {
        foreach (var tableNo in tables)
        {
            _list.Refresh(tableNo);
            if (_list.SelectedTable == tableNo && App.LobbyManager.FindTable(tableNo) is { } table)
            {
                App.LobbyManager.AskWhoSits(table);
            }
        }

        _list.Recommend(FindBest());
    }

    private void ShowPlayers(TablePlayers players)
    {
        _list.Refresh(players.TableNo);
        _list.Recommend(FindBest());
        if (_list.SelectedTable == players.TableNo && App.LobbyManager.FindTable(players.TableNo) is { } table)
        {
            _joinTableUserInfo.SetTableInfo(table, players);
        }
    }

    private void OnSelected(GameTable? table)
    {
        _joinTableUserInfo.ShowTable(table);
        if (table != null)
        {
            App.LobbyManager.AskWhoSits(table);
        }
    }
}
