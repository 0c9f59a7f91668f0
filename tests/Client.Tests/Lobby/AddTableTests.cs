using Skivo.Client.Lobby.AddTable;
using Skivo.Client.Lobby.Rooms;
using Skivo.Client.Table;
using Skivo.Client.Table.Strip;
using Skivo.Client.Tests.Holdem;
using Skivo.Platform.Input;
using Skivo.Platform.Lists;
using Skivo.Platform.Scene;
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

    private int?[] Slots => [.. Scene.Object.GetBelow<MultiShortcut>()!.Slots.Select(slot => slot.Game?.TableNo)];

    [Fact]
    public async Task A_table_found_in_the_panel_takes_the_slot_that_was_clicked_and_is_listed_again_once_it_is_left()
    {
        var (first, second) = (OpenTable(9, []), OpenTable(6, [], Family.Quarmel));
        await GoAsync(first);
        await OpenAsync(3);
        await ClickRowAsync(second);
        await ClickAsync("_goBtnAddTable");
        await UntilAsync(() => TableOf(Me).TableNo == NumberOf(second), "the second table");
        Assert.Equal([first.Number, null, null, NumberOf(second)], Slots);

        await OpenAsync(1);
        Assert.False(Rooms.Lists(NumberOf(second)));
        Scene.OnQuitGame(TableOf(Me).ServerID);
        await OpenAsync(1);
        Assert.True(Rooms.Lists(NumberOf(second)));
    }

    private async Task OpenAsync(int slot)
    {
        await ClickAsync($"_listShortcutItem[{slot}]");
        await UntilAsync(() => Find("_gridRingGame") != null, "the panel");
    }

    /// <summary>Scrolls to a table's row and clicks there.</summary>
    private async Task ClickRowAsync(HouseTable table, string key = "_row", int times = 1)
    {
        await UntilAsync(() => Rooms.Lists(NumberOf(table)), "the table in the list");
        var view = Rooms.Object.GetBelow<ScrollView>()!;
        view.Reset();
        await UntilAsync(() =>
        {
            var isThere = RowOf(table) is { } row && row.Object.WorldPosition.Y > view.Object.WorldPosition.Y - (view.Height / 2) + 40;
            view.ScrollBy(isThere ? 0 : 63);
            return isThere;
        }, "its row");
        await RunAsync(InputRouter.StandingTime + 0.1);
        Screen.Point(RowOf(table)!.Object.FindAnywhere(key)!);
        for (; times > 0; times--)
        {
            App.Stage.Input.PressPointer();
            await RunAsync(1.0 / 60);
            App.Stage.Input.ReleasePointer();
            await RunAsync(1.0 / 60);
        }
    }

    private AddTableItem? RowOf(HouseTable table) => Rooms.Object.AllBelow<AddTableItem>().FirstOrDefault(row => row.TableNo == NumberOf(table));
}
