/*
 * Checks what the client learns of other players: whom it has shared a hand with, and which badge
 * each one wears on his seat photo. The first test takes two players through one table and then
 * down the same menu path. The second scripts the web's mark lists, waits until GameManager has
 * taken them in, and opens the table whose badges it reads only after that.
 */
using Skivo.Client.Core;
using Skivo.Client.Lobby.Players;
using Skivo.Client.Seats;
using Skivo.Client.Tests.Holdem;
using Skivo.House.Web;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Tests.Lobby.Players;

/// <summary>What the lobby knows of the players at the tables.</summary>
public sealed class PlayersMetTests : HoldemTest
{
    [Fact]
    public async Task Two_who_have_played_a_hand_find_each_other_afterwards()
    {
        var table = OpenTable(6, []);
        var other = await AddPlayerAsync("Rival");
        foreach (var (player, seat) in new[] { (Me, 0), (other, 3) })
        {
            await GoAsync(table, player);
            await SitDownAsync(seat, player);
        }

        // Both players check or call when such a key is on offer and press the first key
        // otherwise.
        await PlayAsync(2, keys => Array.Find(keys, key => key is "_objCheck" or "_objCall") ?? keys[0], others: other);
        foreach (var (player, met) in new[] { (Me, "Rival"), (other, "Tester") })
        {
            TableOf(player).LeaveTable();
            await player.ClickAsync("_btnOk");
            await player.ClickAsync("btnFriendList");
            await player.ClickAsync("btnRecentlyPlayer");
            await player.SeeAsync(met);
            // Exactly one row, so neither the player himself nor a second entry for the rival is
            // listed.
            Assert.Single(player.App.Stage.Root.AllBelow<SetBuddy>());
        }

        Assert.Empty(Faults);
    }

    [Fact]
    public async Task Marked_players_wear_their_badges_at_the_table()
    {
        int[] players = [.. Accounts.Invented.Take(5).Select(player => player.Number)];
        Web.Script.On("GameMarkUserList", Fault.Saying($$"""
            {"ResultCode":0,"QMC":[{"TeamPro":[{{players[4]}}]}],
             "VL":[{"TeamPro":[{{players[0]}},{{players[1]}}]},{"POY":["{{players[1]}}"]},{"NPRX":[{{players[2]}}]},{"Queen":[{{players[3]}}]}]}
            """));
        App.GameManager.ApiGameMarkUserList();
        // Five VL entries give four marks, because players[1] stands under TeamPro and again under
        // POY. The later POY wins, even though its number comes as a string.
        await UntilAsync(() => App.GameManager._listGameMarkVL.Count == 4);
        await GoAsync(OpenTable(6, [0, 1, 2, 3, 4]));
        string[] badges = [.. Slot.lUser.Take(5).Select(user => user.Object.GetBelow<SeatPhoto>()!.Object.FindAnywhere("_sprGradeMark")!.Get<Picture>()!.Name)];
        Assert.Equal(["promark", "mark_lv_poy", "mark_lv_nprx", "queenmark"], badges[..4]);
        // players[4] is marked only under QMC, so at this table his badge follows the grade of his
        // balance level.
        Assert.Equal("mark_lv_" + App.GameManager.getUserGrade(Accounts.Find(players[4])!.Balance.Level), badges[4]);

        // A refusal is told and changes nothing, an empty list takes the marks away.
        Web.Script.On("GameMarkUserList", Fault.Saying("""{"ResultCode":4}"""), 1);
        App.GameManager.ApiGameMarkUserList();
        await SeeAsync(App.StringPack.Format("STRING_COMMON_ERRORCODE", 4));
        Assert.Equal(Define.eGMAEUSER.GAMEUSER_POY, App.GameManager._listGameMarkVL[players[1]]);
        Web.Script.On("GameMarkUserList", Fault.Saying("""{"ResultCode":0,"VL":[],"QMC":[]}"""));
        App.GameManager.ApiGameMarkUserList();
        await UntilAsync(() => App.GameManager is { _listGameMarkVL.Count: 0, _listGameMarkQMC.Count: 0 });
    }
}
