using Skivo.Client.Games.Betting;
using Skivo.Client.Seats.Betting;
using Skivo.Protocol;

namespace Skivo.Client.Tests.Holdem;

public sealed class SeveralTablesTests : HoldemTest
{
    [Fact]
    public async Task Three_tables_are_played_at_once_without_missing_a_turn()
    {
        foreach (var table in (House.Games.Table[])[OpenTable(9, [0, 1, 2, 3]), OpenTable(6, [0, 1, 2]), OpenTable(5, [0, 1])])
        {
            await GoAsync(table);
            await ClickAsync("_objButton");
            await ClickAsync("_btnOk");
        }

        // The table that waits for me comes by itself.
        for (var end = App.Stage.Now + 150; App.Stage.Now < end;)
        {
            await RunAsync(0.2);
            if (Find("_objFold", mustBeReachable: true) != null)
            {
                await ClickAsync(Find("_objCheck", mustBeReachable: true) != null ? "_objCheck" : "_objFold");
            }
        }

        var games = App.Stage.Root.AllBelow<BettingGame>(includeHidden: true).ToArray();
        Assert.Equal(3, games.Length);
        Assert.All(games, game =>
        {
            Assert.InRange(game.Object.GetBelow<EventBetButtonController>()!.StageNo, 3u, 30u);
            Assert.False(game.Object.FindAnywhere("_objImBack")!.IsActive);
        });
        Assert.Empty(Faults);
    }

    [Fact]
    public async Task Tables_that_were_lost_together_are_all_offered_back()
    {
        foreach (var table in (House.Games.Table[])[OpenTable(6, [1, 2]), OpenTable(6, [1], Family.Quarmel)])
        {
            await GoAsync(table);
            await SitDownAsync(0);
        }

        House.VeloraGames.DropAll();
        House.QuarmelGames.DropAll();
        for (var back = 1; back <= 2; back++)
        {
            await ClickAsync("Yes");
            await UntilAsync(() => App.Stage.Root.AllBelow<BettingGame>(includeHidden: true).Count(game => game.IsSeated) == back, "my seat");
        }
    }
}
