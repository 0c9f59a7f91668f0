/*
 * Covers messages that come beside normal play: error boxes, closed tables, floods of notices, the
 * quick fold, the history and the rules. The tests push messages at the client through the house
 * table, often in numbers or amounts that normal play would not bring, and then count boxes or
 * compare totals. Error builds the system errors they share. The quick fold test instead plays by
 * clicking and follows the player from one house table to the next.
 */
using Skivo.Client.Core;
using Skivo.Client.Shell;
using Skivo.Platform;
using Skivo.Platform.Input;
using Skivo.Platform.Widgets;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Tests.Holdem;

/// <summary>What a table's server tells or is asked beside the course of a hand.</summary>
public sealed class NoticeTests : HoldemTest
{
    [Fact]
    public async Task The_box_of_a_hidden_table_waits_there_and_is_in_nobodys_way()
    {
        var (hidden, shown) = (OpenTable(6, [2]), OpenTable(6, [2]));
        await GoAsync(hidden);
        await GoAsync(shown);
        await UntilAsync(() => App.GameManager.ActiveServerID == 2, "the second table");
        // Sent to the first table while the second is on the screen. The box must wait with its
        // own table, so Enter may not close it and Escape must leave the second table.
        hidden.Tell(Player, Error(VLDefineString.IDS_STAND_UP));
        await SeeAsync(Text("STRING_SYS_STAND_UP"));
        await RunAsync(1);

        // It takes no key: Escape leaves the table that is shown.
        await PressAsync(Key.Enter);
        await PressAsync(Key.Escape);
        Assert.Equal([hidden.Number], App.GameManager.GetEnterRoomNoList());
        await RunAsync(1);
        Assert.NotNull(Find("OK", mustBeReachable: true));
        // Now the hidden table is shown and its box can be reached. This Escape closes only the
        // box, and the player stays at the table.
        await PressAsync(Key.Escape);
        await UntilAsync(() => Find(Text("STRING_SYS_STAND_UP")) == null, "the end of the box");
        Assert.Equal([hidden.Number], App.GameManager.GetEnterRoomNoList());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_table_that_is_closed_says_so_beyond_its_end(bool isBusy)
    {
        var table = OpenTable(6, [2]);
        await GoAsync(table);
        if (isBusy)
        {
            // Gives the table something to work on, so that the error and the closing arrive while
            // it is still busy.
            table.Tell(Player, new MPSC_HO_ChipTableInfo());
        }

        // The close info follows directly and takes the table away. The message must outlive it
        // and appear exactly once in the lobby.
        table.Tell(Player, Error(VLDefineString.IDS_TABLE_CLOSE));
        table.Tell(Player, new MPSC_CloseInfo());
        await UntilAsync(() => App.GameManager.ListTargetGameInfo.Count == 0, "the lobby");
        await RunAsync(1);
        Assert.Single(Texts, Text("STRING_SYS_TABLE_CLOSE"));
    }

    [Fact]
    public async Task Pots_beyond_all_measure_stop_at_the_highest_amount()
    {
        var table = OpenTable(6, [2]);
        await GoAsync(table);
        var pots = new MPSC_HO_ChipTableInfo();
        // Two such pots already exceed the range of a long. A plain sum would wrap around to a
        // negative number, so the total has to stop at long.MaxValue.
        Array.Fill(pots.n64CurPot, long.MaxValue - 1);
        table.Tell(Player, pots);
        await UntilAsync(() => Total == long.MaxValue, "the total");
        await RunAsync(1);
        Assert.Empty(Faults);
    }

    [Fact]
    public async Task Notices_without_end_leave_few_boxes()
    {
        var table = OpenTable(6, [2]);
        await GoAsync(table);
        for (var i = 0; i < 3 * Limits.Notices; i++)
        {
            table.Tell(Player, Error(VLDefineString.IDS_STAND_UP));
            House.VeloraMembers.Tell(Player, new LMSC_NoticeMessage());
        }

        await RunAsync(3);
        // Table and lobby each sent three times the limit. Each source keeps at most
        // Limits.Notices boxes, which makes twice the limit together.
        Assert.Equal(2 * Limits.Notices, App.Stage.Root.AllBelow<SetPopUp>().Count());
    }

    [Fact]
    public async Task A_table_that_would_never_catch_up_is_given_up_like_a_lost_one()
    {
        var table = OpenTable(6, [2]);
        await GoAsync(table);
        await SitDownAsync(0);
        // Twice as many messages as may wait come at once, each with a board to be shown. The
        // client should stop trying to catch up and offer to reconnect.
        for (var i = 0; i < 2 * Limits.WaitingMessages; i++)
        {
            table.Tell(Player, new MPSC_HO_BCard3Info());
        }

        await SeeAsync(App.StringPack.Format("STRING_MSG_RECONNECT", table.Number), 200);
    }

    [Fact]
    public async Task The_quick_fold_takes_the_player_and_his_chips_to_another_table()
    {
        var first = OpenTable(6, [2, 4], Family.Quarmel);
        await GoAsync(first);
        await SitDownAsync(0);
        var (chips, hasFolded) = (0L, false);
        // Set as soon as the request leaves the client, which ends the loop below. A click alone
        // is no proof, as the turn may have begun first.
        App.NetworkManager.Sending += (_, message) => hasFolded |= message is MPCS_HO_QUICKFOLD_REQ;
        while (!hasFolded)
        {
            // His turn may begin before he gets there.
            string? key = null;
            // The quick fold comes first in the list and wins when it is on offer. Otherwise
            // checking or calling keeps the player in the game until a later chance.
            await UntilAsync(() => (key = Array.Find(["Fold and move on", "_objCheck", "_objCall"], key => Find(key) != null)) != null, "a key", 300);
            // Noted before the click, since the stack moves to the new table with him.
            chips = Stacks[0];
            await Me.ClickAsync(key!, () => Find(key!) == null);
        }

        await UntilAsync(() => first.Sitters.Count == 2, "my leaving");
        // The client adds an offset to the numbers of Quarmel tables, so it is added here too
        // before the lists are compared.
        int[] Mine() => [.. House.Floor.Of(Family.Quarmel).Where(table => table.Sitters.Any(sitter => sitter.Player == Player)).Select(table => table.Number + Define.CHAGE_QM_ROOM_NUM)];
        await UntilAsync(() => Mine().Length > 0, "my new seat");
        await SeeAsync($"Table {Mine().Single()}");
        await RunAsync(1);
        Assert.Equal(Mine(), App.GameManager.GetEnterRoomNoList());
        Assert.True(Game.IsSeated);
        // The new table may already have taken a big blind from him, but nothing more and never
        // added any chips.
        Assert.InRange(Stacks[Game.bMySeat], chips - Game.lBBlind, chips);
        Assert.Empty(Faults);
    }

    [Fact]
    public async Task The_history_of_a_Quarmel_table_names_the_stakes_that_the_table_shows()
    {
        await GoAsync(OpenTable(6, [2], Family.Quarmel));
        var header = Game.Object.FindAnywhere("_handHistory")!.FindAnywhere("_lblGameKind")!.Get<Label>()!;
        // The header puts dollar signs before the amounts and the table does not, so they are
        // removed first.
        Assert.EndsWith(Game.StakeText, header.Text.Replace("$", ""));
    }

    [Fact]
    public async Task The_rules_make_way_for_the_next_table()
    {
        await GoAsync(OpenTable(6, [2]));
        Game.OnClickGameRules();
        await SeeAsync("sprCurtain");
        await GoAsync(OpenTable(6, [2]));
        await UntilAsync(() => Find("sprCurtain") == null, "the end of the rules");
    }

    private static MPBT_SysError Error(uint code) => new() { bType = SysErrorBody.Type.eSE_DISPLAY, dwCode = code };
}
