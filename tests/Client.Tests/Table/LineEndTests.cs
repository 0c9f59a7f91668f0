/*
 * Plays tables against a simulated house and checks what the client does when their connection
 * ends: whether it offers a way back, and how many tables are open afterwards. A test sets the
 * manners of the house, such as which side hangs up, then seats the player and lets the table part
 * with him, move him or drop him. Waiting goes through RunAsync and UntilAsync, since the messages
 * need time on the simulated line. Reconnect popups and the numbers in OpenTables are what most
 * checks look at.
 */
using Skivo.Client.Net;
using Skivo.Client.Shell;
using Skivo.Client.Table;
using Skivo.Client.Tests.Holdem;
using Skivo.House;
using Skivo.Platform.Input;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Tests.Table;

/// <summary>How the connection of a ring table ends: by the player, by the server, or by itself.</summary>
public sealed class LineEndTests : HoldemTest
{
    protected override HouseOptions Options => base.Options with { HasProgramme = false };

    /// <summary>
    /// Gives an empty list while the open scene is not a game scene, so it can be polled while the
    /// last table is gone and the next one has not come yet.
    /// </summary>
    private IEnumerable<int> OpenTables => App.SceneManager.goOpenScene!.Get<GameSceneManager>()?.listEnterRoom.Values.Select(table => table.TableNo) ?? [];

    [Theory]
    [InlineData(Parting.ByHouse, Family.Velora, 0)]
    [InlineData(Parting.ByHouse, Family.Velora, 0.5)]
    [InlineData(Parting.Announced, Family.Velora, 0)]
    [InlineData(Parting.ByHouse, Family.Quarmel, 0)]
    [InlineData(Parting.ByHouse, Family.Quarmel, 0.5)]
    public async Task Who_has_left_reads_nothing_of_a_lost_connection_when_the_service_hangs_up_at_once(Parting parting, Family family, double later)
    {
        House.Manners.Parting = parting;
        await GoAsync(OpenTable(6, [2, 3], family));
        await SitDownAsync(0);
        await ClickAsync("_objFold");
        TableOf(Me).LeaveTable();

        // Losses are told once a second.
        await RunAsync(later);
        // The two values of the delay put this click at different points within the second between
        // two reports of losses.
        await ClickAsync("OK");
        await SeeAsync("btn_Tournament");
        // Three seconds cover several of those reports, so a late one would have brought the popup
        // by now.
        await RunAsync(3);
        Assert.Null(App.PopupManager.GetPopup<Reconnect>());
    }

    [Theory]
    [InlineData(Parting.ByClient, 1)]
    [InlineData(Parting.ByHouse, 1)]
    [InlineData(Parting.ByClient, 4)]
    public async Task Who_is_moved_behind_a_long_pause_finds_the_next_table(Parting parting, int tables)
    {
        House.Manners.Parting = parting;
        // Opens one table fewer than asked for, because the table of the move is the last one.
        // With 4 there are three bystanders, and the count must still be 4 after the move.
        for (var i = 1; i < tables; i++)
        {
            await GoAsync(OpenTable(6, []));
        }

        // Players 1 to 8 leave seat 0 free for the player in a table of nine.
        var (table, next) = (OpenTable(9, [1, 2, 3, 4, 5, 6, 7, 8]), OpenTable(9, [1, 2, 3]));
        await GoAsync(table);
        await SitDownAsync(0);
        await ClickAsync("_objFold");

        // All that the table sends for 18 seconds comes at once.
        for (var left = 18.0; left > 0.5; left -= 0.5)
        {
            // The delay shrinks as fast as the time passes. What is sent at the start waits 18
            // seconds, what is sent half a second later waits 17.5, so both arrive at second 18,
            // and so does everything in between.
            House.VeloraGames.Line.ToClient = left;
            await RunAsync(0.5);
        }

        table.SendTo(Player, next);
        await UntilAsync(() => TableOf(Me)?.TableNo == next.Number, "the next table");
        await RunAsync(5);
        Assert.Equal(tables, OpenTables.Count());
        // The count alone would also be right if the old table had stayed and the new one had
        // replaced a bystander.
        Assert.DoesNotContain(table.Number, OpenTables);
        Assert.Null(App.PopupManager.GetPopup<Reconnect>());
    }

    [Theory]
    [InlineData(Parting.ByClient)]
    [InlineData(Parting.ByHouse)]
    public async Task Who_is_moved_to_a_table_where_he_looks_on_has_it_once(Parting parting)
    {
        House.Manners.Parting = parting;
        var (table, next) = (OpenTable(6, [2, 3]), OpenTable(6, [1, 2]));
        // The next table is opened first, as a watcher, so that the move leads to a table the
        // client already has. The table opened after it is the one shown, where he sits down.
        await GoAsync(next);
        await GoAsync(table);
        await SitDownAsync(0);
        await ClickAsync("_objFold");
        table.SendTo(Player, next);
        // Both the old table and the double of the next one have to go, which leaves exactly one
        // number.
        await UntilAsync(() => OpenTables.SequenceEqual([next.Number]), "the next table alone", 5);
        await RunAsync(3);
        Assert.Equal((next.Number, 0), (TableOf(Me).TableNo, App.PopupManager.LoadingCount));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task The_way_to_a_table_that_cannot_be_reached_is_offered_once(bool isMoved)
    {
        var (table, next) = (OpenTable(6, [2, 3]), OpenTable(6, [1, 2]));
        await GoAsync(table);
        await SitDownAsync(0);
        await ClickAsync("_objFold");
        if (isMoved)
        {
            table.SendTo(Player, next);
            // Waits until the client is on its way, so that the silence below hits the new
            // connection and not the message that announces the move.
            await UntilAsync(() => App.PopupManager.LoadingCount > 0, "the move");
        }
        else
        {
            House.VeloraGames.DropAll();
            // In this case the player is called back to the table he has lost. The assignment
            // inside the call makes it the one that the end of the test waits for.
            House.Floor.Call(Player, next = table);
        }

        House.VeloraGames.Line.IsSilent = true;
        // In six silent seconds the attempt has to fail and leave one box, not one for each failed
        // try.
        await RunAsync(6);
        Assert.Single(App.PopupManager.OpenPopups<PopupBase>());
        House.VeloraGames.Line.IsSilent = false;
        await ClickAsync("Yes");
        await UntilAsync(() => TableOf(Me)?.TableNo == next.Number, "the table", 10);
        Assert.Empty(App.PopupManager.OpenPopups<PopupBase>());
    }

    [Fact]
    public async Task Who_has_lost_two_tables_can_say_yes_to_both_at_once()
    {
        // Two separate tables with the player seated at both, so that dropping the games costs him
        // two connections.
        foreach (var table in new[] { OpenTable(6, [2, 3]), OpenTable(6, [2, 3]) })
        {
            await GoAsync(table);
            await SitDownAsync(0);
        }

        (House.Manners.Lag, House.Manners.Pause) = ((0.6, 0.6), (0, 0));
        House.VeloraGames.DropAll();
        await ClickAsync("Yes");
        // The second click needs a second box. With a lag of 0.6 seconds the first table is not
        // back yet, which the check for null right after it confirms.
        await ClickAsync("Yes");
        Assert.Null(TableOf(Me));
        await UntilAsync(() => OpenTables.Count() == 2, "both tables", 20);
    }

    [Fact]
    public async Task The_way_back_is_offered_only_until_the_player_is_on_it()
    {
        var table = OpenTable(6, [2, 3]);
        await GoAsync(table);
        await SitDownAsync(0);
        House.VeloraGames.DropAll();
        await SeeAsync(App.StringPack.Format("STRING_MSG_RECONNECT", table.Number));
        // Takes the ordinary way to the same table instead of answering the offer; arriving there
        // has to withdraw the popup.
        await GoAsync(table);
        Assert.Null(App.PopupManager.GetPopup<Reconnect>());
        Assert.True(TableOf(Me).IsSeated);
        await PressAsync(Key.Escape);
    }
}
