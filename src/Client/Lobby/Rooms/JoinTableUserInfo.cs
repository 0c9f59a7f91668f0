/*
 * Shows the chosen table in two steps: ShowTable draws at once what the table list knows, and
 * SetTableInfo adds the seated players when they have come. Both leave the table in _table, from
 * which ShowAccess can draw the head and the seat map again and on which the click handlers act.
 * The handlers pass joins and seats to LobbyManager and the details to the TableTab above.
 */
using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Platform.Lists;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Lobby.Rooms;

/// <summary>The chosen table: its seats, and who sits there.</summary>
public sealed class JoinTableUserInfo : AppComponent
{
    private const float FlightWay = 400, FirstFlight = 0.1f;

    /// <summary>
    /// Rows are made when needed and then kept; those left over are hidden, not removed.
    /// </summary>
    private readonly List<itemJoinUser> listJoinUser = [];
    private GameTable? _table;
    /// <summary>
    /// Null until the players of the chosen table have come.
    /// </summary>
    private IReadOnlyList<TablePlayer>? _seated;
    /// <summary>
    /// Whether the players of this table have been shown once; later answers then leave the scroll
    /// position alone and don't fly in.
    /// </summary>
    private bool _isFilled;

    [Node]
    private SceneObject _content = null!, _noTable = null!;

    [Node]
    private Label _lblTable = null!, _lblSeats = null!, _lblStakes = null!, _lblKind = null!, lblNoJoinUserMsg = null!;

    [Node]
    private SeatMap _map = null!;

    [Node]
    private ScrollView joinUserListView = null!;

    [Node]
    private Grid joinUserListGrid = null!;

    [Node]
    private Button _btnJoin = null!;

    /// <summary>The template of a row.</summary>
    public Template refItemJoinUser { get; set; } = null!;

    /// <summary>Shows what the list knows of a table; its players come later. Without a table the panel asks for one.</summary>
    public void ShowTable(GameTable? table)
    {
        // Compared by number, so a new record of the same table renews only the head and keeps the
        // players. Going from no table to a table counts as a change too.
        var isOther = table?.iTableNo != _table?.iTableNo;
        _table = table;
        _content.SetActive(table != null);
        _noTable.SetActive(table == null);
        if (table != null)
        {
            ShowHead(table);
        }

        if (isOther && table != null)
        {
            (_isFilled, _seated) = (false, null);
            _map.Show(table, _seated);
            ShowUsers([]);
            // An empty table can say so at once; otherwise the message stays hidden until the
            // players have come.
            lblNoJoinUserMsg.Object.SetActive(table.bSeatCount == 0);
        }
    }

    /// <summary>Shows who sits at the table.</summary>
    public void SetTableInfo(GameTable table, TablePlayers players)
    {
        (_table, _seated) = (table, players.Seated);
        // Draws from _table and _seated, so both must be set before.
        ShowAccess();
        ShowUsers(players.Seated);
        lblNoJoinUserMsg.Object.SetActive(players.Seated.Count == 0);
        if (!_isFilled)
        {
            _isFilled = true;
            joinUserListView.Reset();
            FlyingRow.FlyIn(listJoinUser.Select(row => row.Object), FlightWay, FirstFlight);
        }
    }

    /// <summary>The player's money has changed, and with it what he can do at the table.</summary>
    public void ShowAccess()
    {
        if (_table != null)
        {
            ShowHead(_table);
            _map.Show(_table, _seated);
        }
    }

    /// <summary>
    /// Needs a chosen table, as do the other click handlers; without one ShowTable hides the
    /// content.
    /// </summary>
    public void OnWatchGameTable() => App.LobbyManager.JoinTable(_table!.iTableNo, TargetGameTable.eJoinType.ROOM_CONNECT_JOIN_WATCH);

    public void OnJoinGameTable()
    {
        // Asked anew at the click, as access may have changed since the key was labelled.
        if (App.LobbyManager.AccessTo(_table!) == TableAccess.Wait)
        {
            OnClickDetails();
        }
        else
        {
            App.LobbyManager.JoinTable(_table!.iTableNo);
        }
    }

    public void OnTakeSeat(sbyte seat) => App.LobbyManager.TakeSeat(_table!, seat);

    public void OnClickDetails() => Object.GetAbove<TableTab>()!.ShowDetails(_table!);

    private void ShowHead(GameTable table)
    {
        _lblTable.Text = App.StringPack.Format("UI_TABLE_NO", table.iTableNo);
        // The count is capped for display: 10 taken of 9 seats reads as 9 of 9.
        _lblSeats.Text = App.StringPack.Format("UI_SEATS_TAKEN", Math.Min(table.bSeatCount, table.bMaxSeat), table.bMaxSeat);
        _lblStakes.Text = TableText.StakesOf(App, table);
        _lblKind.Text = TableText.KindOf(App, table);

        var access = App.LobbyManager.AccessTo(table);
        _btnJoin.Key = access == TableAccess.Wait ? "UI_WAITING_LIST" : "UI_JOIN_TABLE";
        _btnJoin.IsEnabled = access != TableAccess.Watch;
    }

    private void ShowUsers(IReadOnlyList<TablePlayer> users)
    {
        while (listJoinUser.Count < users.Count)
        {
            listJoinUser.Add(refItemJoinUser.Instantiate(joinUserListGrid.Object).Get<itemJoinUser>()!);
        }

        // Goes over the rows, not the users, so that surplus ones are hidden: with 6 rows and 4
        // users, rows 4 and 5 go.
        for (var i = 0; i < listJoinUser.Count; i++)
        {
            listJoinUser[i].Object.SetActive(i < users.Count);
            if (i < users.Count)
            {
                listJoinUser[i].SetUserInfo(users[i]);
            }
        }

        joinUserListGrid.Arrange();
    }
}
