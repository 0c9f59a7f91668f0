/*
 * Seats one player at four tables of different games and plays them at once, to show that no turn
 * is missed and that answers go to the right table. SitDownEverywhereAsync opens and joins the
 * tables one after another, and PlayUntilAsync is the loop that does everything else: it answers
 * the table on the screen, moves to one that calls, and fails when a table has waited too long.
 * Both share _waits, which the loop fills and a handler for sent messages marks as answered.
 */
using System.Numerics;
using System.Text.RegularExpressions;
using Skivo.Client.Games.Blackjack;
using Skivo.Client.Games.OpenFace;
using Skivo.Client.Seats;
using Skivo.Client.Seats.Betting;
using Skivo.Client.Table;
using Skivo.Client.Table.Strip;
using Skivo.Gallery;
using Skivo.House.Rules;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Blackjack;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Ofc;
using Skivo.Protocol.Stud;
using static Skivo.Client.Core.stOPTION_DATA;
using static Skivo.Protocol.GameCommon.VLDefine;
using HouseTable = Skivo.House.Games.Table;

namespace Skivo.Client.Tests.Table;

/// <summary>Four tables of different games, each joined in the middle of a hand.</summary>
public sealed partial class FourGamesTests : TableTest
{
    // The shortest turn of all games is longer than that.
    private const double LongestWait = 8;

    // The tables that wait for me, and since when; those whose answer is on its way don't.
    private readonly Dictionary<int, double> _waits = [];

    /// <summary>
    /// The table that the test itself went to last. Without automatic switching, a different table
    /// on the screen means that one came unasked.
    /// </summary>
    private int _chosen;

    private GameSceneManager Scene => App.SceneManager.goOpenScene!.Get<GameSceneManager>()!;

    private int Shown => App.GameManager.ActiveServerID;

    /// <summary>
    /// Runs once with tables that come to the front by themselves, and once with tables that only
    /// light up their slot, which the test must then click.
    /// </summary>
    [Theory]
    [InlineData(MD_CLIENTTYPE_SC, true)]
    [InlineData(MD_CLIENTTYPE_OH, false)]
    public async Task No_turn_is_missed_whether_tables_come_by_themselves_or_only_call(int second, bool comes)
    {
        App.GameManager.SetOption(comes ? eGameOption.GAME_OPTION_AUTOSWITCH : eGameOption.None);
        await SitDownEverywhereAsync(second);
        // Number reads the current hand whenever it is called, while First keeps the number at the
        // start.
        var hands = Scene.listEnterRoom.Values.Select(table => (Number: HandNumberAt(table), First: HandNumberAt(table)())).ToArray();
        _chosen = Shown;
        var end = App.Stage.Now + 150;
        await PlayUntilAsync(() =>
        {
            // Sits in the condition because that is evaluated before each frame, so even a brief
            // switch is noticed.
            Assert.True(comes || Shown == _chosen, "A table came unasked.");
            return App.Stage.Now > end;
        });

        // Every table must have gone on by at least one hand during the 150 seconds.
        Assert.All(hands, hand => Assert.InRange(hand.Number() - hand.First, 1u, 40u));
        AssertAnswersReachedTheirTables();
        Assert.Empty(Faults);
    }

    [Fact]
    public async Task One_table_is_left_another_is_lost_and_the_other_two_play_on()
    {
        App.GameManager.SetOption(eGameOption.GAME_OPTION_AUTOSWITCH);
        var tables = await SitDownEverywhereAsync(MD_CLIENTTYPE_SC);
        var games = Scene.listEnterRoom.Values.ToArray();
        games[3].LeaveTable();
        await ClickAsync("OK");
        // Folds for seat 0 and then drops the connection, so this table is lost from the house's
        // side, while the other was left by the player.
        tables[0].Script.Then(0, Buttons.Fold).ThenDrop();
        await PlayUntilAsync(() => Scene.listEnterRoom.Count == 2);
        await ClickAsync("No");
        Assert.Equal(games[1..3], Scene.listEnterRoom.Values);

        var hands = games[1..3].Select(table => (Number: HandNumberAt(table), First: HandNumberAt(table)())).ToArray();
        // More than one hand further: finishing the current hand is not enough, a new one has to
        // start and end too.
        await PlayUntilAsync(() => hands.All(hand => hand.Number() > hand.First + 1));
        Assert.Empty(Faults);
    }

    /// <summary>
    /// Blackjack and open-face tables carry the hand number themselves; for the others it is in the
    /// bet controller below the table.
    /// </summary>
    protected override Func<uint> HandNumberAt(BaseGame table) => table switch
    {
        OFCGame game => () => game.dwStageNo,
        BlackJackGame game => () => game.StageNo,
        _ => () => table.Object.GetBelow<EventBetButtonController>()!.StageNo,
    };

    protected override IEnumerable<SceneObject> MoveKeysAt(BaseGame table) => HastyPlayer.KeyAt(table) is { } key ? [key.Object] : [];

    // What the game's messages are called tells whose they are.
    [GeneratedRegex(@"C -> S\((\d+)\) : MPCS_(HO|OH|SC|OFC|MBJ)_(?!Client)")]
    private static partial Regex GameMessage();

    /// <summary>
    /// A slot that calls is known only by its button style.
    /// </summary>
    private bool Calls(ShortcutItem slot) => ((Button)slot.Object.Widget!).Style == App.Stage.Resources.Styles.Get<ButtonStyle>("slot-turn");

    private ShortcutItem[] Slots() => [.. Scene.Object.GetBelow<MultiShortcut>()!.Slots];

    private async Task<List<HouseTable>> SitDownEverywhereAsync(int second)
    {
        App.NetworkManager.Sending += (id, message) =>
        {
            if (message is SelectAnswer or AccountRequest or MPCS_SC_Choice3GuReq or PlacementAnswer or MPCS_MBJ_BetRes or MPCS_MBJ_CommandRes or MPCS_MBJ_InsuranceRes)
            {
                // The time waited becomes minus infinity, which never reaches the limit. TryAdd in
                // the loop doesn't overwrite it, so it holds until the table stops waiting.
                _waits[id] = double.PositiveInfinity;
            }
        };
        List<HouseTable> tables = [];
        foreach (var (kind, seats, taken) in new[]
        {
            (MD_CLIENTTYPE_HO, 6, new[] { 0, 1, 2 }), (second, 5, [0, 1, 2]), (MD_CLIENTTYPE_OFC, 3, [0, 1]), (MD_CLIENTTYPE_MBJ, 3, [0]),
        })
        {
            var table = OpenTable(seats, taken, kind: kind);
            tables.Add(table);
            await SetOutAsync(table);
            BaseGame? game = null;
            // Plays on while it waits, because the tables joined earlier keep asking for answers.
            // The new table counts as found only once it has seats.
            await PlayUntilAsync(() => (game = TableOf(Me)?.Object.GetAbove<GameSceneManager>()!.listEnterRoom.Values.FirstOrDefault(open => open.TableNo == table.Number)) is { SeatCount: > 0 });
            // The taken seats are numbered from 0, so their count is the first free seat: with 0,
            // 1 and 2 taken, it is seat 3.
            game!.Object.AllBelow<SitButton>(includeHidden: true).First(key => key.cSeat == taken.Length).OnSitButtonClick();
            await PlayUntilAsync(() => game.IsSeated && StacksAt(game)[game.bMySeat] > 0);
        }

        return tables;
    }

    /// <summary>Answers what the table on the screen asks, and goes to one that calls when it asks nothing.</summary>
    private async Task PlayUntilAsync(Func<bool> condition)
    {
        // The limit is 300 seconds of the stage's time. The frame runs in the loop's last part, so
        // a continue below still lets time pass.
        for (var end = App.Stage.Now + 300; !condition(); await RunAsync(FrameTime))
        {
            Assert.True(App.Stage.Now < end, "It takes too long.");
            if (TableOf(Me) is not { } shown)
            {
                continue;
            }

            // Removing comes before adding: a table that no longer waits loses its old time or its
            // mark, and its next turn starts a new count.
            Array.ForEach([.. _waits.Keys.Except(Scene.WaitingTables)], id => _waits.Remove(id));
            Array.ForEach([.. Scene.WaitingTables], id => _waits.TryAdd(id, App.Stage.Now));
            Assert.All(_waits, wait => Assert.True(App.Stage.Now - wait.Value < LongestWait, $"Table {wait.Key} waits too long."));
            if (HastyPlayer.KeyAt(shown) is { } key)
            {
                // A key may be there but not clickable yet, for instance under something else;
                // then the loop just tries again in the next frame.
                if (App.Stage.Input.CanClick(key))
                {
                    await ClickAtAsync(key.Object.WorldPosition);

                    // Whoever clicks on at once means what was there before.
                    await RunAsync(0.5);
                }
            }
            else if (Array.Find(Slots(), slot => Calls(slot) && slot.Game!.ServerID != Shown) is { } slot && !App.GameManager.GetOption(eGameOption.GAME_OPTION_AUTOSWITCH))
            {
                _chosen = slot.Game!.ServerID;

                // On its left: in the middle there may be the key that folds from here.
                await ClickAtAsync(slot.Object.WorldPosition - new Vector2((slot.Object.Widget!.Width / 2) - 16, 0));
                Assert.Equal(_chosen, Shown);
            }
        }
    }

    /// <summary>
    /// Lets one frame pass between pressing and releasing, so that the stage sees the pointer down
    /// before it goes up.
    /// </summary>
    private async Task ClickAtAsync(Vector2 point)
    {
        App.Stage.Input.MovePointer(point);
        App.Stage.Input.PressPointer();
        await RunAsync(FrameTime);
        App.Stage.Input.ReleasePointer();
    }

    /// <summary>
    /// Reads the log of sent game messages and compares the game in each message's name with the
    /// game of the table it went to. All four tables must still be open, since each table is looked
    /// up by its number.
    /// </summary>
    private void AssertAnswersReachedTheirTables()
    {
        var sent = Log.Select(line => GameMessage().Match(line.Text)).Where(found => found.Success)
            .Select(found => (Table: int.Parse(found.Groups[1].Value, null), Game: found.Groups[2].Value)).ToArray();
        Assert.Equal(4, sent.Select(message => message.Table).Distinct().Count());
        Assert.All(sent, message => Assert.Equal(message.Game, Scene.listEnterRoom[message.Table].SINo switch
        {
            MD_CLIENTTYPE_HO => "HO",
            MD_CLIENTTYPE_OH => "OH",
            MD_CLIENTTYPE_SC => "SC",
            MD_CLIENTTYPE_OFC => "OFC",
            _ => "MBJ",
        }));
    }
}
