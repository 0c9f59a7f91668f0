/*
 * Seats one player at several tables of the same client and checks that none of them is neglected
 * or forgotten. The first test plays three tables side by side, with AnswerUntilAsync answering
 * whichever table is shown while it waits. The second cuts the lines of both families and takes
 * the seats back one by one.
 */
using Skivo.Client.Games.Betting;
using Skivo.Client.Seats;
using Skivo.Client.Seats.Betting;
using Skivo.Gallery;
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
            var game = Game;
            // The opponents fill the low seats, so the last one is free: 8, 5 and 4 at the three
            // tables. The game is kept in a local because Game may be another table by the time
            // the seat is granted.
            game.Object.AllBelow<SitButton>(includeHidden: true).Last(key => key.cSeat == table.Seats - 1).OnSitButtonClick();
            await AnswerUntilAsync(() => game.IsSeated && StacksAt(game)[game.bMySeat] > 0);
        }

        var end = App.Stage.Now + 150;
        await AnswerUntilAsync(() => App.Stage.Now >= end);

        var games = App.Stage.Root.AllBelow<BettingGame>(includeHidden: true).ToArray();
        Assert.Equal(3, games.Length);
        Assert.All(games, game =>
        {
            // The lower bound shows that every table moved on through its hands, not just the one
            // shown last.
            Assert.InRange(game.Object.GetBelow<EventBetButtonController>()!.StageNo, 3u, 30u);
            // An active key here would mean that the player missed a turn and was set aside.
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
        // Each "Yes" brings back one table, so one seat is taken after the first round and two
        // after the second.
        for (var back = 1; back <= 2; back++)
        {
            await ClickAsync("Yes");
            await UntilAsync(() => App.Stage.Root.AllBelow<BettingGame>(includeHidden: true).Count(game => game.IsSeated) == back, "my seat");
        }
    }

    // The table that waits for me comes by itself.
    private async Task AnswerUntilAsync(Func<bool> condition)
    {
        for (var end = App.Stage.Now + 300; !condition(); await RunAsync(0.2))
        {
            Assert.True(App.Stage.Now < end, "It takes too long.");
            // A key that cannot be clicked yet is left for the next look, 0.2 seconds later.
            if (Game is { } shown && HastyPlayer.KeyAt(shown) is { } key && App.Stage.Input.CanClick(key))
            {
                await Me.ClickAsync(key.Object);
            }
        }
    }
}
