/*
 * Opens further tables from the panel in a running client, against houses of both families.
 * OpenListed makes sure that a table can be found in the lobby, OpenAsync opens the panel from a
 * given slot, and ClickRowAsync finds the row and clicks it. A table counts as opened once
 * TableOf(Me) has its number. The tests also cover the ways in which opening fails, and each
 * failure must leave the client able to open the next table.
 */
using Skivo.Client.Core.Lists;
using Skivo.Client.Lobby.AddTable;
using Skivo.Client.Lobby.Rooms;
using Skivo.Client.Seats;
using Skivo.Client.Table;
using Skivo.Client.Table.Strip;
using Skivo.Client.Tests.Holdem;
using Skivo.Platform.Input;
using Skivo.Platform.Lists;
using Skivo.Platform.Widgets;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using HouseTable = Skivo.House.Games.Table;

namespace Skivo.Client.Tests.Lobby;

/// <summary>A player at a table opens more of them from there.</summary>
public sealed class AddTableTests : HoldemTest
{
    private GameSceneManager Scene => App.SceneManager.goOpenScene!.Get<GameSceneManager>()!;

    private AddTablePop Panel => Scene.Object.GetBelow<AddTablePop>()!;

    private RoomList Rooms => Panel.Object.GetBelow<RoomList>()!;

    /// <summary>
    /// One entry for each slot in order, null where no table is open.
    /// </summary>
    private int?[] Slots => [.. Scene.Object.GetBelow<MultiShortcut>()!.Slots.Select(slot => slot.Game?.TableNo)];

    [Fact]
    public async Task A_table_found_in_the_panel_takes_the_slot_that_was_clicked_and_is_listed_again_once_it_is_left()
    {
        var (first, second) = (OpenTable(9, []), OpenListed(() => OpenTable(6, [], Family.Quarmel)));
        await GoAsync(first);
        await OpenAsync(3);
        await ClickRowAsync(second);
        await ClickAsync("_goBtnAddTable");
        await UntilAsync(() => TableOf(Me).TableNo == NumberOf(second), "the second table");
        // The new table stands in slot 3, where the panel was opened, and not in the first free
        // one.
        Assert.Equal([first.Number, null, null, NumberOf(second)], Slots);

        await OpenAsync(1);
        // A table that the player already has open is not offered to him again.
        Assert.False(Rooms.Lists(NumberOf(second)));
        Scene.OnQuitGame(TableOf(Me).ServerID);
        await OpenAsync(1);
        Assert.True(Rooms.Lists(NumberOf(second)));
    }

    [Fact]
    public async Task The_panel_can_be_used_while_the_table_asks_for_the_buy_in()
    {
        var (first, second) = (OpenTable(6, []), OpenListed(() => OpenTable(6, [], Family.Quarmel)));
        await GoAsync(first);
        TableOf(Me).Object.AllBelow<SitButton>(includeHidden: true).First().OnSitButtonClick();
        // The question has to be on the screen first, or the panel would be opened without
        // anything in its way.
        await UntilAsync(() => Find("_txtMoney") != null, "the question");
        await OpenAsync(1);
        await ClickRowAsync(second);
        await ClickAsync("_goBtnAddTable");
        await UntilAsync(() => TableOf(Me).TableNo == NumberOf(second), "the second table");
    }

    [Fact]
    public async Task Whatever_keeps_a_table_from_opening_is_told_and_the_next_one_opens()
    {
        // Four tables fill the slots, and the fifth is for going beyond them.
        HouseTable[] tables = [.. Enumerable.Range(0, 5).Select(_ => OpenListed(() => OpenTable(6, [], Family.Quarmel)))];
        await GoAsync(tables[0]);

        // Its server is gone from the list.
        await OpenAsync(1);
        var servers = App.DataHelper.Find<QMGSInfoList>()!;
        // With no servers known, the table is still listed but there is nowhere to connect to. The
        // old list is kept to be put back afterwards.
        App.DataHelper.Overwrite(new QMGSInfoList([]));
        await ClickRowAsync(tables[1], times: 2);
        await ToldAsync("STRING_SYS_TABLE_ENTER_ERROR");
        App.DataHelper.Overwrite(servers);

        // The server never answers. Meanwhile the table can be played, and the free slot tells what is awaited.
        House.QuarmelGames.Line.Answer = request => request is MPCS_R_CONNECTREQ ? [] : null;
        await OpenAsync(2);
        await ClickRowAsync(tables[1], times: 2);
        await SeeAsync(Text("UI_JOINING"));
        // Waiting must not block the whole screen, so no loading sign may be up.
        Assert.Equal(0, App.PopupManager.LoadingCount);
        // Proves that the first table is still in reach: at least one of its seats can be clicked
        // while the other connection hangs.
        await UntilAsync(() => TableOf(Me).Object.AllBelow<SitButton>().Any(seat => App.Stage.Input.CanClick(seat.Object.GetBelow<Control>()!)), "a seat that can be taken");
        await ToldAsync("STRING_SYS_TABLE_ENTER_ERROR");
        Assert.Null(Find(Text("UI_JOINING")));
        // Lets the house answer connection requests again, which the tables opened below depend
        // on.
        House.QuarmelGames.Line.Answer = null;

        // Starts with the table that has just failed twice, so this also shows that a failure
        // leaves nothing behind. Table i goes to slot i.
        for (var i = 1; i < 4; i++)
        {
            await OpenAsync(i);
            await ClickRowAsync(tables[i], times: 2);
            await UntilAsync(() => TableOf(Me).TableNo == NumberOf(tables[i]), "the next table");
        }

        Assert.Equal(tables[..4].Select(table => (int?)NumberOf(table)), Slots);
        await SetOutAsync(tables[4]);
        await ToldAsync("ERROR_MAX_MULTI_ROOM_COUNT");
        // The table shown is the one opened last, in slot 3, so that slot becomes free for the
        // fifth table.
        Scene.OnQuitGame(TableOf(Me).ServerID);
        await OpenAsync(3);
        await ClickRowAsync(tables[4], times: 2);
        await UntilAsync(() => TableOf(Me).TableNo == NumberOf(tables[4]), "the fifth table in a free slot");
    }

    /// <summary>
    /// Closes the message as well, so that it does not lie over the next step.
    /// </summary>
    private async Task ToldAsync(string key)
    {
        await SeeAsync(Text(key));
        await ClickAsync("_btnOk");
    }

    private async Task OpenAsync(int slot)
    {
        await ClickAsync($"_listShortcutItem[{slot}]");
        await UntilAsync(() => Find("_gridRingGame") != null, "the panel");
    }

    /// <summary>Scrolls to a table's row and clicks there.</summary>
    private async Task ClickRowAsync(HouseTable table, string key = "_row", int times = 1)
    {
        // The lobby may list the table only a little later, and scrolling is of no use before
        // that.
        await UntilAsync(() => Rooms.Lists(NumberOf(table)), "the table in the list");
        var view = Rooms.Object.GetBelow<ScrollView>()!;
        // The search scrolls in one direction only, so it has to begin at the top.
        view.Reset();
        await UntilAsync(() =>
        {
            // Heights grow upwards. The row must stand at least 40 above the lower edge of the
            // view: with a view of height 400 centred at 0, above -160. Until then each look
            // scrolls on by 63.
            var isThere = RowOf(table) is { } row && row.Object.WorldPosition.Y > view.Object.WorldPosition.Y - (view.Height / 2) + 40;
            view.ScrollBy(isThere ? 0 : 63);
            return isThere;
        }, "its row");
        Screen.Point(RowOf(table)!.Object.FindAnywhere(key)!);
        // The pointer has to rest on the row for longer than StandingTime before a press.
        await RunAsync(InputRouter.StandingTime + 0.1);
        // Each round takes two frames of 1/60 second, so two clicks follow closely enough to act
        // as a double one, which opens the table without the add key.
        for (; times > 0; times--)
        {
            App.Stage.Input.PressPointer();
            await RunAsync(1.0 / 60);
            App.Stage.Input.ReleasePointer();
            await RunAsync(1.0 / 60);
        }
    }

    /// <summary>
    /// Null as long as the list has no row in place for this table, even if the table is listed.
    /// </summary>
    private AddTableItem? RowOf(HouseTable table) => Rooms.Object.AllBelow<AddTableItem>().FirstOrDefault(row => row.TableNo == NumberOf(table));
}
