/*
 * Moves a watching player from one stud table to another by a message from the first, with a house
 * whose HidesTables option is set, and expects the client to arrive without faults.
 */
using Skivo.Client.Tests.Holdem;
using Skivo.House;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Tests.Net;

/// <summary>A lobby that doesn't name the servers of tables that are in no list.</summary>
public sealed class UnnamedServerTests : HoldemTest
{
    protected override HouseOptions Options => base.Options with { Manners = new Manners { HidesTables = true } };

    [Fact]
    public async Task A_player_who_was_called_to_a_server_can_be_moved_there_too()
    {
        var (table, next) = (OpenTable(5, [1, 2], Family.Velora, VLDefine.MD_CLIENTTYPE_SC), OpenTable(5, [1], Family.Velora, VLDefine.MD_CLIENTTYPE_SC));
        await GoAsync(table);
        table.SendTo(Player, next);
        // Arrival is read from the house's side, by the number of the table that holds the player.
        await UntilAsync(() => TableOf(Me)?.TableNo == next.Number, "the other table");
        Assert.Empty(Faults);
    }
}
