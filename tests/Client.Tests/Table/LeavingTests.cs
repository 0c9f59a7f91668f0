/*
 * Checks the ways in which a player gets off a table: at once when he only watches, after a
 * question when he has a seat or waits for one, and which players are remembered from the tables
 * he was at. The constructor opens two tables without a seat, and the second one is shown. Back
 * presses Escape and lets a second pass, so the texts read afterwards are those of a settled
 * screen. The tests about remembered players go past the scene and use a bare table of their own.
 */
using Skivo.Client.Core;
using Skivo.Client.Table;
using Skivo.Platform.Input;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;
using static Skivo.Client.Shell.SceneManager;

namespace Skivo.Client.Tests.Table;

public sealed class LeavingTests : IDisposable
{
    /// <summary>
    /// These are keys, not the words on the screen; Text turns them into what the popup shows.
    /// </summary>
    private const string LeaveQuestion = "STRING_STATIC_MSG_EXIT", WaitQuestion = "STRING_STATIC_MSG_WAIT_EXIT";

    private readonly TableStage _stage = new();
    private readonly GameSceneManager _scene;

    public LeavingTests()
    {
        Open(1);
        Open(2);
        _scene = _stage.App.SceneManager.goOpenScene!.Get<GameSceneManager>()!;
        _stage.Screen.Run(1);
    }

    private BaseGame Table => _scene.ShownTable!;

    [Fact]
    public void A_watching_player_leaves_at_once_after_what_is_open_has_been_closed()
    {
        // Menu first, popup second: Escape has to undo them in the opposite order, popup, then
        // menu, and the third press leaves the table.
        Table.OnMenuOpen();
        _stage.App.PopupManager.CreatePopup_Ok("news");
        Back();
        Assert.DoesNotContain("news", Texts());
        Assert.Equal(BaseGame.eLeftPop.eLeftPop_Menu, Table.LeftPop);
        Back();
        Assert.Equal(BaseGame.eLeftPop.eLeftPop_None, Table.LeftPop);
        Back();
        Assert.Equal([1], _scene.listEnterRoom.Keys);
    }

    [Fact]
    public void A_seated_player_is_asked_and_the_table_goes_half_a_second_later()
    {
        _stage.App.GameManager.SetMySeatNo(2, 4);
        Back();
        Assert.Contains(Text(LeaveQuestion), Texts());
        _stage.Screen.Click("_btnOk");
        // Right after OK the table is still there; it goes within the 0.6 seconds that follow.
        Assert.Equal([1, 2], _scene.listEnterRoom.Keys);
        _stage.Screen.Run(0.6);
        Assert.Equal([1], _scene.listEnterRoom.Keys);
    }

    [Fact]
    public void The_question_goes_with_the_table_that_it_is_about()
    {
        Open(3);
        _stage.App.GameManager.SetMySeatNo(3, 4);
        Back();
        // Table 1 has nothing to do with the open question, so its end must leave the popup alone.
        // The end of table 3 takes the popup along.
        _scene.OnQuitGame(1);
        _stage.Screen.Run(1);
        Assert.Contains(Text(LeaveQuestion), Texts());
        _scene.OnQuitGame(3);
        _stage.Screen.Run(1);
        Assert.DoesNotContain(Text(LeaveQuestion), Texts());
    }

    [Fact]
    public void Who_waits_for_a_seat_is_asked_about_that_and_keeps_the_table()
    {
        Table.Reservation = true;
        _stage.App.PopupManager.CreatePopup_Ok("news");
        // The first Escape closes "news" and leaves 0 boxes, the second brings the question, the
        // third closes it and the fourth brings it again.
        foreach (var questions in new[] { 0, 1, 0, 1 })
        {
            Back();
            Assert.Equal(questions, Texts().Count(text => text == Text(WaitQuestion) || text == "news"));
        }

        _stage.Screen.Click("_btnOk");
        _stage.Screen.Run(1);
        // After this question, asked by way of Escape, OK keeps both tables, unlike OK after
        // LeaveTable in the next test.
        Assert.Equal([1, 2], _scene.listEnterRoom.Keys);
    }

    [Fact]
    public void The_menus_way_out_gives_up_the_place_on_the_waiting_list_and_asks_only_once()
    {
        var sent = new List<LMCS_WaitListReq>();
        // Picks the waiting list requests out of everything that is sent, so that other messages
        // do not disturb the count.
        _stage.App.NetworkManager.Sending += (_, message) => sent.AddRange(message is LMCS_WaitListReq request ? [request] : []);
        Table.Reservation = true;
        Table.LeaveTable();
        // The second call comes while the question is due or open and must add neither a second
        // box nor, later, a second request.
        Table.LeaveTable();
        _stage.Screen.Run(1);
        Assert.Single(Texts(), Text(WaitQuestion));
        _stage.Screen.Click("_btnOk");
        _stage.Screen.Run(1);
        Assert.Single(sent);
        Assert.Equal([1], _scene.listEnterRoom.Keys);
    }

    [Fact]
    public void The_newest_hundred_players_are_remembered_each_once()
    {
        Meet(Enumerable.Range(1, 90));
        // Newly met players go in front of the older ones. In this batch 5 moves behind 200
        // because it is met again, and 0 is no player, which gives 200, 5, 201 and then the rest
        // from 1 on without 5.
        Meet([5, 200, 5, 0, 201]);
        Assert.StartsWith("200|5|201|1|2|3|4|6|", Remembered());
        // The batch runs from 300 to 419, more than the list holds. The first 20 drop out and 320
        // to 419 remain, with nothing left of the earlier players.
        Meet(Enumerable.Range(300, 120));
        Assert.Equal(Enumerable.Range(320, 100), Remembered().Split('|', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse));
        // A table where nobody was met must not wipe the list.
        Meet([]);
        Assert.StartsWith("320|", Remembered());
    }

    public void Dispose() => _stage.Dispose();

    private void Open(int id)
    {
        // No seat is set here, so the player is a watcher until a test calls SetMySeatNo.
        _stage.App.AssignManager.AddJoinGameInfo(id, new TargetGameTable { _iTableNo = 1000 + id, _SINo = VLDefine.MD_CLIENTTYPE_HO });
        _stage.App.SceneManager.SetScene(eScene.HoldemGame, id);
    }

    private void Back()
    {
        _stage.Screen.Press(Key.Escape);
        _stage.Screen.Run(1);
    }

    private string Text(string key) => _stage.App.StringPack.GetString(key);

    private IEnumerable<string> Texts() => _stage.TextsBelow(_stage.App.Stage.Root);

    private string Remembered() => _stage.App.Preferences.GetString("RecentlyUserData");

    /// <summary>
    /// One call is the whole life of a table: it is made, meets the players and is destroyed before
    /// the stored list is read. The players of a call therefore count as one batch.
    /// </summary>
    private void Meet(IEnumerable<int> players)
    {
        var table = _stage.App.Stage.Root.AddChild("table");
        table.Add<MeetingGame>().Meet(players);
        table.DestroyNow();
    }

    /// <summary>
    /// Opens the protected collecting of BaseGame to the tests. It receives no messages, so its
    /// handler table can stay empty.
    /// </summary>
    private sealed class MeetingGame : BaseGame
    {
        public void Meet(IEnumerable<int> players)
        {
            foreach (var player in players)
            {
                CollectRecentlyUser(player);
            }
        }

        protected override void InitHandlerTable()
        {
        }
    }
}
