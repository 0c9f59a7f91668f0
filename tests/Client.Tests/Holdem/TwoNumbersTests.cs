/*
 * Plays a few hands with one opponent at a Quarmel table, blocks his chat and leaves. Both the
 * block list and the list of recent players must then hold his general number, although the table
 * knows him by the other one.
 */
using Skivo.Client.Core;
using Skivo.Client.Seats;
using Skivo.Platform.Scene;
using Skivo.Protocol;

namespace Skivo.Client.Tests.Holdem;

/// <summary>Each player has one number at Quarmel tables and another one for everything else, which is somebody else's there.</summary>
public sealed class TwoNumbersTests : HoldemTest
{
    [Fact]
    public async Task Whom_I_meet_or_block_at_a_Quarmel_table_is_the_player_who_sat_there()
    {
        var table = OpenTable(6, [2], Family.Quarmel);
        var rival = table.Sitters.Single().Player;
        // With equal numbers the assertions below could not tell the two apart.
        Assert.NotEqual(rival.Number, rival.QuarmelNumber);
        await GoAsync(table);
        await SitDownAsync(0);
        await PlayAsync(2, keys => keys[0]);

        Slot.Boxes[2].Object.Get<SeatTouch>()!.OnClickUserArea_Press();
        await ClickAsync("btnCutOutChat");
        // The pair matters: a block under the Quarmel number would hit whoever bears it elsewhere.
        Assert.True(App.GameManager.isBlockUser(rival.Number, GameManager.eBlockType.Chat));
        Assert.False(App.GameManager.isBlockUser(rival.QuarmelNumber, GameManager.eBlockType.Chat));
        await PressAsync(Platform.Input.Key.Escape);

        TableOf(Me).LeaveTable();
        await ClickAsync("OK");
        await SeeAsync("btn_Tournament");
        Assert.Equal([rival.Number], App.RecentPlayers.Numbers);
    }
}
