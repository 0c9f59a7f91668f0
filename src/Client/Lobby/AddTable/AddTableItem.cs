/*
 * Fills one row of the panel's list of game tables and hands its clicks upward: choosing goes to
 * the RoomList above it, joining and asking who sits there to the AddTablePop. SetTableList has to
 * come first, since TableNo reads the table that it stores.
 */
using System.Globalization;
using Skivo.Client.Core.Lists;
using Skivo.Client.Lobby.Rooms;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Lobby.AddTable;

/// <summary>A table in the panel: a click chooses it, a second one joins it.</summary>
public sealed class AddTableItem : AppComponent, ITableRow
{
    [Node] private readonly Button _row;
    [Node] private readonly Label _lblStakes, _lblPlayers;
    [Node] private readonly Dots _seats;

    private GameTable _table = null!;

    public int TableNo => _table.iTableNo;

    public void SetTableList(GameTable table, bool isRecom)
    {
        _table = table;
        _lblStakes.Text = TableText.StakesOf(App, table);
        ShowSeats(_seats, _lblPlayers, table.bSeatCount, table.bMaxSeat);
    }

    public void MarkSelected(int tableNo) => _row.Style = Stage.Resources.Styles.Get<ButtonStyle>(tableNo == TableNo ? "row-chosen" : "row");

    public void OnClickItem() => Object.GetAbove<RoomList>()!.Select(_table);

    /// <summary>
    /// Joins whichever table the list has as selected, not this row's own, so it relies on the
    /// first click having chosen it.
    /// </summary>
    public void OnDoubleClickItem() => Object.GetAbove<AddTablePop>()!.OnClickAddTable();

    public void OnClickTableInfo() => Object.GetAbove<AddTablePop>()!.AskWhoSits(_table);

    /// <summary>Shows how many seats of a table are taken.</summary>
    internal static void ShowSeats(Dots dots, Label text, int taken, int seats)
    {
        const int most = 9;
        // More players than seats count as full: 7 of 6 reads "6 / 6" and is dimmed to 0.55.
        taken = Math.Min(taken, seats);
        (dots.Count, dots.Filled, dots.Alpha) = (Math.Min(seats, most), taken, taken >= seats ? 0.55f : 1);
        text.Text = string.Create(CultureInfo.InvariantCulture, $"{taken} / {seats}");
    }
}
