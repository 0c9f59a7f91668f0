/*
 * Exercises the lobby's list of tables on a sample stage, without a house or a network. The
 * constructor puts a balance into the data store, instantiates the tab that holds the list and
 * runs the screen, so each test starts from a laid-out, empty list. Tests feed it through Show,
 * move time on with Run, Settle or Frame, and read the result from the rows and the scroll view.
 * Rows are 63 high, which is where the expected offsets come from.
 */
using Skivo.Client.Core.Lists;
using Skivo.Client.Lobby.Rooms;
using Skivo.Client.Shell;
using Skivo.Gallery;
using Skivo.Platform.Lists;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Tests.Lobby;

public sealed class RoomListTests : IDisposable
{
    private readonly SampleStage _stage = new(Content.FromFolder(SampleStage.FindContent()));
    private readonly RoomList _list;

    public RoomListTests()
    {
        _stage.App.Stage.ThrowsFaults = true;
        // The balance decides what a row's key offers, so it has to be there before rows are
        // shown.
        _stage.App.DataHelper.Overwrite(new MS_DBLoginInfo4 { n64TotalAccount = 1_000_000 });
        _list = _stage.App.Stage.Instantiate("TableTab").GetBelow<RoomList>()!;
        _stage.Screen.Run();
    }

    private ScrollView View => _list.Object.GetBelow<ScrollView>()!;

    /// <summary>
    /// Y grows upwards, so descending order reads the rows from top to bottom, whatever their order
    /// in the tree.
    /// </summary>
    private IEnumerable<string> Rows => _list.Object.AllBelow<SetTable>()
        .OrderByDescending(row => row.Object.Y).Select(row => ((Label)row.Object.FindAnywhere("uiNo")!.Widget!).Text);

    [Fact]
    public void Three_hundred_tables_scroll_with_a_handful_of_rows()
    {
        var tables = Tables(300);
        _list.Show(tables, null, isAnimation: false);
        View.Position = 1;
        Assert.Equal("300", Rows.Last());
        // A hundred rows of 63 are scrolled past, so table 101 is the first in view.
        View.ScrollTo(100 * 63);
        Assert.Equal(Enumerable.Range(101, Rows.Count()).Select(number => $"{number}"), Rows);
        // Hidden rows are counted too: 300 tables must be served by reusing a few row objects, not
        // by hiding the rest.
        Assert.InRange(_list.Object.AllBelow<SetTable>(includeHidden: true).Count(), 7, 10);
    }

    [Fact]
    public void A_list_at_rest_costs_nothing()
    {
        _list.Show(Tables(300), null, isAnimation: true);
        // The flight of the rows has to end first, since frames that still move something may
        // allocate and draw.
        _stage.Settle();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var frame = 0; frame < 60; frame++)
        {
            _stage.App.Stage.Frame();
        }

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.False(_stage.App.Stage.NeedsDraw);
    }

    [Fact]
    public void The_chosen_table_stays_chosen_while_the_list_changes()
    {
        // Numbers are index plus one. Opening with tables[5] reports 6 and Select reports 9. The
        // next Show suggests tables[5], but 9 is still listed and stays, so nothing is reported.
        // Once 9 is gone the suggestion tables[3] is taken as 4, and the empty list reports null.
        List<int?> chosen = [];
        _list.Selected = table => chosen.Add(table?.iTableNo);
        var tables = Tables(20);
        _list.Show(tables, tables[5], isAnimation: true);
        Assert.Equal(5 * 63, View.Offset);
        _list.Select(tables[8]);
        _list.Show([.. tables.Skip(2)], tables[5], isAnimation: false);
        _list.Show([.. tables.Where(table => table != tables[8])], tables[3], isAnimation: false);
        _list.Show([], null, isAnimation: false);
        Assert.Equal([6, 9, 4, null], chosen);
    }

    /// <summary>
    /// At 700 eleven rows of 63 (693) are scrolled past and table 12 is at the top. Three tables
    /// above it go, so the offset shrinks by 189 to 511 and 12 keeps its place. At offset 0 nothing
    /// is held: the list stays at its top and table 4 moves up to it.
    /// </summary>
    [Theory]
    [InlineData(0, "4", 0)]
    [InlineData(700, "12", 511)]
    public void What_the_player_looks_at_stays_while_tables_above_it_go(float offset, string firstRow, float expected)
    {
        _list.Show(Tables(50), null, isAnimation: false);
        View.ScrollTo(offset);
        _list.Show([.. Tables(50).Skip(3)], null, isAnimation: false);
        Assert.Equal((firstRow, expected), (Rows.First(), View.Offset));
    }

    [Fact]
    public void Rows_that_were_flying_in_are_in_place_after_any_change()
    {
        _list.Show(Tables(20), null, isAnimation: true);
        // Half a second leaves the rows in mid-flight. Cutting the list to two and growing it
        // again then makes rows return to use that were stopped on their way.
        _stage.Screen.Run(0.5);
        _list.Show(Tables(2), null, isAnimation: false);
        _stage.Screen.Run(0.1);
        _list.Show(Tables(20), null, isAnimation: false);
        _stage.Screen.Run(2);
        Assert.All(_list.Object.AllBelow<SetTable>(), row => Assert.Equal(0, row.Object.Children[0].X));
    }

    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void A_click_never_reaches_a_table_that_has_just_come_under_the_pointer(bool moves, bool isTaken)
    {
        _list.Show(Tables(9), null, isAnimation: false);
        _stage.Screen.Run(1);
        _stage.Screen.Point(_list.Object.FindAnywhere("join2")!);
        _stage.App.Stage.Input.PressPointer();
        _stage.Screen.Run();
        // The list changes between press and release. Without a move, table 2 is still under the
        // pointer, though as a newly built object, and the click counts. With the first table
        // gone, table 3 has slid under the pointer and the release must do nothing.
        _list.Show([.. Tables(9).Skip(moves ? 1 : 0)], null, isAnimation: false);
        _stage.Screen.Run();
        _stage.App.Stage.Input.ReleasePointer();
        _stage.Screen.Run();

        // None of these tables exists: the way there ends in a message.
        Assert.Equal(isTaken, _stage.App.Stage.Root.GetBelow<SetPopUp>() != null);
    }

    /// <summary>
    /// A full table gives Wait. With free seats the balance decides: the step from Watch to Join
    /// lies at 80,000, eighty times the seed money of 1,000 that Table sets.
    /// </summary>
    [Theory]
    [InlineData(0, 6, 1_000_000, "Join")]
    [InlineData(6, 6, 1_000_000, "Wait")]
    [InlineData(2, 6, 79_999, "Watch")]
    [InlineData(2, 6, 80_000, "Join")]
    public void The_key_says_what_the_player_can_do(byte players, byte seats, long money, string expected)
    {
        _stage.App.DataHelper.Overwrite(new MS_DBLoginInfo4 { n64TotalAccount = money });
        _list.Show([Table(1, players, seats)], null, isAnimation: false);
        Assert.Equal(expected, ((Button)_list.Object.FindAnywhere("join1")!.Widget!).Text);
    }

    public void Dispose() => _stage.Dispose();

    private static List<GameTable> Tables(int count) => [.. Enumerable.Range(1, count).Select(number => Table(number, 2, 6))];

    private static GameTable Table(int number, byte players, byte seats) => new(
        new MS_TableInfo { info_h = new MS_TableInfo_H { wTableNo = (ushort)number, bMaxSeat = seats }, info_m = new MS_TableInfo_M { bSeatCount = players } },
        new MS_TableOption { bSINo = 1, n64SeedMoney = 1_000 });
}
