/*
 * Runs the scene that holds up to four poker tables at once, on a headless stage, and checks which
 * table is shown, where the others stand and what becomes of them. Tests open tables by connection
 * id through Open, which also seats the player, and feed them messages through Give, or through
 * Follow where just the scene's own reaction counts. The scene slides tables and works off
 * messages over time, so a test calls Run before it reads a settled state, and leaves Run out
 * where it wants the state in between. Connection id 0 carries the lobby's messages; tables have
 * ids from 1.
 */
using System.Numerics;
using Skivo.Client.Core;
using Skivo.Client.Net;
using Skivo.Client.Table;
using Skivo.Client.Table.Strip;
using Skivo.Platform.Widgets;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;
using Skivo.Protocol.Lobby;
using static Skivo.Client.Core.stOPTION_DATA;
using static Skivo.Client.Shell.SceneManager;

namespace Skivo.Client.Tests.Table;

public sealed class GameSceneTests : IDisposable
{
    /// <summary>
    /// Snapshots carry this number at seat 4, which is how the client finds its own player among
    /// the nine seats.
    /// </summary>
    private const int MyNumber = 77;

    private readonly TableStage _stage = new();
    private readonly App _app;

    public GameSceneTests()
    {
        _app = _stage.App;
        _app.GlobalData.g_iMyUserNo = MyNumber;
        // With this option a table that needs an answer comes to the screen by itself. The tests
        // about waiting tables rest on it, and one of them takes it away again to show that the
        // table then stays.
        _app.GameManager.SetOption(eGameOption.GAME_OPTION_AUTOSWITCH);
    }

    /// <summary>
    /// Read anew at each use, because the end of the last table destroys the scene and the next
    /// table gets another one. A test that needs the old scene has to keep it in a variable.
    /// </summary>
    private GameSceneManager Scene => _app.SceneManager.goOpenScene!.Get<GameSceneManager>()!;

    private int Shown => _app.GameManager.ActiveServerID;

    [Fact]
    public void Only_the_table_shown_stands_on_the_screen_and_the_others_play_on()
    {
        Open(1);
        Open(2);
        Run();
        Assert.Equal((2, Vector2.Zero), (Shown, Scene.listEnterRoom[2].Object.Position));
        // A table in the background is not hidden in place but parked at this point, while the one
        // opened last stands at zero.
        Assert.Equal(new Vector2(2200, 960), Scene.listEnterRoom[1].Object.Position);

        // Table 1 is in the background here and still has to work off its message. Amounts are
        // shown in thousands: 3000 and 6000 read "3 / 6".
        Give(1, new MPSC_HO_TableOption { bMaxPlayer = 9, n64SBlind = 3000, n64BBlind = 6000 });
        Run();
        Assert.Equal("3 / 6", Scene.listEnterRoom[1].StakeText);

        _stage.Screen.Click(Slot(0).Object);
        Assert.Equal(1, Shown);
        // Checked before any frame has run: the click itself puts the table at its starting point
        // on the left, and the frames after it move it to zero.
        Assert.True(Scene.listEnterRoom[1].Object.X < 0, "the table of the left slot comes from the left");
        Run();
        Assert.Equal(Vector2.Zero, Scene.listEnterRoom[1].Object.Position);
    }

    [Theory]
    [InlineData(eScene.HoldemGame)]
    [InlineData(eScene.OFC)]
    [InlineData(eScene.BlackJack)]
    public void The_key_to_the_store_closes_up_to_those_of_the_table_shown(eScene game)
    {
        Open(1);
        // The scene looks up the target by connection id, so it is noted before SetScene. Open is
        // not used because the game differs from row to row.
        _app.AssignManager.AddJoinGameInfo(2, new TargetGameTable { _iTableNo = 1002 });
        _app.SceneManager.SetScene(game, 2);
        Run();
        var keys = Scene.ShownTable!.Object.FindAnywhere("_topKeys")!.Children.Where(key => key.X > 0).Select(key => key.X);
        // The store key stands 48 to the left of the leftmost key on the right half. If that one
        // is at 500, the store key belongs at 452, whatever number of keys the game has.
        Assert.Equal(keys.Min() - 48, Scene.Object.FindAnywhere("btn_TableStore")!.WorldPosition.X, 0.1f);
    }

    [Fact]
    public void A_switch_during_another_goes_on_from_where_the_tables_are()
    {
        Open(1);
        Open(2);
        Run();
        Scene.SetActiveGameRoom(1);
        _stage.Screen.Run(0.03);
        var (coming, going) = (Scene.listEnterRoom[1].Object, Scene.listEnterRoom[2].Object);
        var (x, other) = (coming.X, going.X);
        // Makes sure that the slide is really halfway after 0.03 seconds; at either end the next
        // check would prove nothing.
        Assert.InRange(x, -1200, -20);
        Scene.SetActiveGameRoom(2);
        // No frame runs between the two switches, so a jump to a new starting point would show up
        // here as a changed X.
        Assert.Equal((x, other), (coming.X, going.X));
        Run();
        Assert.Equal((new Vector2(2200, 960), Vector2.Zero), (coming.Position, going.Position));
    }

    [Fact]
    public void A_long_swipe_goes_round_the_tables_and_a_short_one_does_nothing()
    {
        Open(1);
        Open(2);
        Open(3);
        Run();
        var middle = new Vector2(0, -60);
        // The limit lies between 390 and 440. To the right goes back from 3 to 2; to the left goes
        // on from 2 to 3 and then round from 3 to 1. The Run calls between the swipes let a slide
        // end before the next one starts.
        _stage.Screen.Drag(middle, middle + new Vector2(390, 0));
        Assert.Equal(3, Shown);
        _stage.Screen.Drag(middle, middle + new Vector2(440, 0));
        Assert.Equal(2, Shown);
        Run();
        _stage.Screen.Drag(middle, middle - new Vector2(440, 0));
        Run();
        _stage.Screen.Drag(middle, middle - new Vector2(440, 0));
        Assert.Equal(1, Shown);
    }

    [Fact]
    public void The_table_that_has_waited_longest_comes_to_the_screen()
    {
        Open(1);
        Open(2);
        Open(3);
        // Table 3 is on the screen but waits for nothing, so table 1 may take its place at once.
        Follow(1, Prompt());
        Assert.Equal(1, Shown);
        Follow(2, Prompt());
        Follow(3, Prompt());
        // The second prompt for table 3 must not enter it twice: after table 2 has gone, the list
        // holds a single 3.
        Follow(3, Prompt());
        Assert.Equal(1, Shown);
        Follow(1, Action());
        Assert.Equal(2, Shown);
        Scene.OnQuitGame(2);
        Assert.Equal([3], Scene.WaitingTables);
        Follow(3, Action());
        Assert.Empty(Scene.WaitingTables);

        // Without the option a prompt leaves the shown table where it is.
        _app.GameManager.SetOption(eGameOption.None);
        Scene.SetActiveGameRoom(3);
        Follow(1, Prompt());
        Assert.Equal(3, Shown);
    }

    [Fact]
    public void The_table_whose_time_ends_first_comes_before_one_that_has_waited_longer_but_never_in_a_decision()
    {
        Open(1);
        Open(2);
        Open(3);
        // Table 1 comes up first and stays while it is being decided. After its answer 2 has 31
        // left and 3 has 10, so 3 comes, although 2 was asked earlier.
        Scene.AwaitAnswer(1, 15);
        Scene.AwaitAnswer(2, 31);
        Scene.AwaitAnswer(3, 10);
        Scene.TakeAnswer(1);
        Assert.Equal(3, Shown);

        Scene.SetActiveGameRoom(2);
        // Table 2 still waits for its own answer, so even the shorter time of table 1 does not
        // push it away. Once 1 and 2 are answered, 3 is left over from before.
        Scene.AwaitAnswer(1, 5);
        Scene.TakeAnswer(1);
        Assert.Equal(2, Shown);
        Scene.TakeAnswer(2);
        Assert.Equal(3, Shown);
    }

    [Fact]
    public void The_end_of_a_table_that_waited_brings_the_next_one_that_waits()
    {
        Open(1);
        Open(2);
        Open(3);
        // Table 3 is already shown, so its prompt changes nothing on the screen and table 2 has to
        // queue behind it.
        Follow(3, Prompt());
        Follow(2, Prompt());
        Scene.OnQuitGame(3);
        Assert.Equal(2, Shown);
    }

    [Fact]
    public void Who_comes_back_in_his_own_turn_sees_how_much_of_it_is_left()
    {
        Open(1);
        Open(2);
        // The player's own seat is on turn with 5 seconds left of the 20 that the table option
        // gives. That is a fill of 0.25, and after the half second below 4.5 / 20 = 0.225, inside
        // the range that is checked.
        var snapshot = new MPSC_HO_TableInfo5 { cSeat = 4, cCurrentSeat = 4, bTime = 5, dwTableState = 8 };
        (snapshot.rSeatData[4].nUserNo, snapshot.rSeatData[4].dwSeatState) = (MyNumber, VLDefine.MD_ST_SITPLAY);
        Give(1, new MPSC_HO_TableOption { bMaxPlayer = 9, n64SBlind = 1000, n64BBlind = 2000, bSelectTime = 20 });
        Give(1, snapshot);
        Give(1, new MPSC_HO_SelectReq { rSelect = new() { dwBtnFlags = VLDefine.MD_BTN_FOLD } });
        _stage.Screen.Run(0.5);
        var rings = Scene.Object.AllBelow<TurnRing>().Where(ring => ring.Object.Name.StartsWith("_sprTurn", StringComparison.Ordinal)).ToArray();
        Assert.Equal(2, rings.Length);
        Assert.All(rings, ring => Assert.InRange(ring.Fill, 0.2f, 0.25f));
        // The prompt offers a fold, but the player has not folded, so the strip must not say so.
        Assert.DoesNotContain("Fold", _stage.TextsBelow(Slot(0).Object));
    }

    [Theory]
    [InlineData(VLDefine.MD_ST_SITOUT, "Away")]
    [InlineData(VLDefine.MD_ST_SITPLAY | VLDefine.MD_ST_FOLDED_SEAT, "Fold")]
    public void Who_comes_back_to_his_seat_reads_on_the_strip_that_he_was_away_or_has_folded(uint state, string text)
    {
        Open(1);
        // With -1 as the current seat nobody is on turn, so the text on the strip can come from
        // the state of the seat alone.
        var snapshot = new MPSC_HO_TableInfo5 { cSeat = 4, cCurrentSeat = -1 };
        (snapshot.rSeatData[4].nUserNo, snapshot.rSeatData[4].dwSeatState) = (MyNumber, state);
        Give(1, new MPSC_HO_TableOption { bMaxPlayer = 9, n64SBlind = 1000, n64BBlind = 2000 });
        Give(1, snapshot);
        Run();
        Assert.Contains(text, _stage.TextsBelow(Slot(0).Object));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_switch_takes_the_slider_out_of_the_hand_and_leaves_the_amount(bool isBuyin)
    {
        Open(1);
        Open(2);
        // Table 2 was opened last and covers table 1, whose slider has to be within reach of the
        // pointer.
        Scene.SetActiveGameRoom(1);
        Give(1, new MPSC_HO_TableOption { bMaxPlayer = 9, n64SBlind = 1000, n64BBlind = 2000 });
        Give(1, new MPSC_HO_TableInfo5 { cSeat = 4, rSeatData = [.. Enumerable.Range(0, 9).Select(seat => new MS_SeatData2 { nUserNo = seat == 4 ? MyNumber : 0, dwSeatState = seat == 4 ? VLDefine.MD_ST_SITPLAY : 0 })] });
        Run();
        if (isBuyin)
        {
            Give(1, new MPSC_BuyinInfo { cSeat = 4, n64Min = 40_000, n64Max = 400_000, n64Account = 900_000, n64DefaultBuyinAccount = 200_000 });
        }
        else
        {
            Give(1, new MPSC_HO_SelectReq { n64Account = 400_000, rSelect = new() { dwBtnFlags = VLDefine.MD_BTN_FOLD | VLDefine.MD_BTN_RAISE, n64Raise = 4000, n64MaxRaise = 400_000 } });
            Run();
            _stage.Screen.Click("_objRaise");
        }

        Run();
        var (slider, input) = ((Slider)_stage.Screen.Find("_Slider").Widget!, _app.Stage.Input);
        var middle = slider.Object.WorldPosition;
        input.MovePointer(middle);
        input.PressPointer();
        input.MovePointer(middle + new Vector2(30, 0));
        var value = slider.Value;
        // The pull has to move the slider to a value that is clearly not at an end, or the
        // comparison at the end of the test would say little.
        Assert.InRange(value, 0.5f, 0.7f);

        // The pointer is still pressed while the table slides away and for 20 further moves. A
        // slider that kept following it would end up at another value than the one noted.
        Scene.SetActiveGameRoom(2);
        for (var i = 0; i < 20; i++)
        {
            _stage.Screen.Run();
            input.MovePointer(middle + new Vector2(30 + i, 0));
        }

        input.ReleasePointer();
        Scene.SetActiveGameRoom(1);
        Run();
        Assert.Equal(value, slider.Value);
    }

    [Fact]
    public void While_a_voice_message_is_recorded_the_table_stays()
    {
        Open(1);
        Open(2);
        Open(3);
        _app.GameManager.enableVoiceChat = true;
        Follow(1, Prompt());
        // With the flag set, neither the prompt of table 1 nor the click on table 2 moves table 3.
        // The click is kept, though: once the flag is cleared, table 2 comes, ahead of table 1,
        // which was asked first.
        Scene.OnClickShortItem(2);
        Run();
        Assert.Equal((3, Vector2.Zero), (Shown, Scene.listEnterRoom[3].Object.Position));

        _app.GameManager.enableVoiceChat = false;
        Run();
        Assert.Equal((2, Vector2.Zero), (Shown, Scene.listEnterRoom[2].Object.Position));

        _app.GameManager.enableVoiceChat = true;
        // The flag cannot hold a table that is gone, so another one has to come up.
        Scene.OnQuitGame(2);
        Assert.NotEqual(2, Shown);
    }

    [Fact]
    public void A_table_that_closes_takes_everything_noted_about_it_along()
    {
        Open(1);
        Open(2);
        Follow(1, Prompt());
        // Prompted twice, so that a leftover entry in the waiting list would be noticed after the
        // close.
        Follow(1, Prompt());
        var old = Scene.listEnterRoom[1];
        Give(1, new MPSC_CloseInfo { cSeat = 5 });
        Run();
        Assert.True(old.Object.IsDestroyed);
        Assert.Equal(2, Shown);
        Assert.Empty(Scene.WaitingTables);
        Assert.Null(_app.GameManager.FindGameInfo(1));
        Assert.Null(Slot(0).Game);

        // The loss of the connection can be told after its table has closed; it must then neither
        // throw nor change the screen.
        Scene.OnDisconnect(1);
        Assert.Equal(2, Shown);

        // A background table's end leaves the screen alone.
        Open(3);
        Open(4);
        Scene.OnQuitGame(2);
        Assert.Equal(4, Shown);
    }

    [Fact]
    public void The_last_table_s_end_brings_the_lobby_back_and_the_next_table_a_new_scene()
    {
        Open(1);
        var scene = Scene;
        Run();
        Give(1, new MPSC_CloseInfo());
        Run();
        Assert.True(scene.Object.IsDestroyed);
        Assert.Equal((0, GameManager.eStage.STAGE_LOBBY), (Shown, _app.GameManager.Stage));
        // The old scene is already destroyed here, and a late loss for its table has to pass
        // without harm.
        scene.OnDisconnect(1);

        Open(1);
        Run();
        Assert.Equal((1, Vector2.Zero), (Shown, Scene.ShownTable!.Object.Position));
    }

    [Fact]
    public void A_connection_that_is_used_again_replaces_its_old_table()
    {
        Open(1);
        Open(2);
        var (scene, old) = (Scene, Scene.listEnterRoom[1]);
        // The same id comes again while its first table is open. The order of the keys, 2 before
        // 1, shows that the old entry was taken out and a new one added.
        Open(1);
        Run();
        Assert.Same(scene, Scene);
        Assert.True(old.Object.IsDestroyed);
        Assert.Equal([2, 1], Scene.listEnterRoom.Keys);
        Assert.Equal((1, Vector2.Zero), (Shown, Scene.listEnterRoom[1].Object.Position));
    }

    [Fact]
    public void A_table_takes_the_slot_that_was_asked_for_and_keeps_it()
    {
        Open(1);
        Run();
        // Slots count from 0. The slot asked for goes to the next table, 2; table 3 then takes the
        // first free one, slot 1. When table 1 leaves, the others stay put and table 4 fills slot
        // 0.
        Scene.OnAddTable(Slot(3));
        Assert.Equal(BaseGame.eLeftPop.eLeftPop_AddTable, Scene.ShownTable!.LeftPop);
        Open(2);
        Open(3);
        Assert.Equal([1, 3, null, 2], Enumerable.Range(0, 4).Select(i => Slot(i).Game?.ServerID));
        Scene.OnQuitGame(1);
        Open(4);
        Assert.Equal([4, 3, null, 2], Enumerable.Range(0, 4).Select(i => Slot(i).Game?.ServerID));
    }

    [Fact]
    public void Messages_without_a_table_are_dropped_and_a_waiting_list_counts_at_its_own()
    {
        Open(1);
        Open(2);
        // No table has connection 3, so its message must vanish without an error. The lobby's
        // messages below find their table by number instead: 1002 is the one that Open(2) made.
        Give(3, new MPSC_StageClear());
        Give(0, new LMSC_AddWaitInfo { wTableNo = 1002, wait_user_info = new MS_Wait_UserInfo { nUserNo = 5 } });
        Assert.Equal([0, 1], Scene.listEnterRoom.Values.Select(table => table.bTotWaitUserCnt));
        Give(0, new LMSC_DelWaitInfo { wTableNo = 1002, nUserNo = 5 });
        // The player is already off the list, so the count has to stay at 0 the second time.
        Give(0, new LMSC_DelWaitInfo { wTableNo = 1002, nUserNo = 5 });
        Assert.Equal([0, 0], Scene.listEnterRoom.Values.Select(table => table.bTotWaitUserCnt));
    }

    [Fact]
    public void Getting_off_a_waiting_list_closes_its_table_and_getting_on_reserves_it()
    {
        Open(1);
        Open(2);
        Give(0, Waiting(1001, isAdd: true));
        // The player's number is second among three, which the strip shows as "2 / 3".
        Give(0, new LMSC_RoomListRes { wTableNo = 1001, waitInfo = [new() { nUserNo = 5 }, new() { nUserNo = MyNumber }, new() { nUserNo = 6 }] });
        Assert.True(Scene.listEnterRoom[1].Reservation);
        Assert.Contains("2 / 3", _stage.TextsBelow(Slot(0).Object));

        Give(0, Waiting(1001, isAdd: false));
        Assert.Equal([2], Scene.listEnterRoom.Keys);
        Assert.Empty(_app.LobbyManager.listWaitInfo);
    }

    public void Dispose() => _stage.Dispose();

    private static MPSC_HO_SelectReq Prompt() => new() { rSelect = new() { dwBtnFlags = VLDefine.MD_BTN_FOLD } };

    /// <summary>
    /// Seat 4 is the one Open gives the player, so this counts as his own answer and ends the wait
    /// of the table.
    /// </summary>
    private static MPSC_HO_SelectInfo Action() => new() { cSeat = 4, dwBtnFlags = VLDefine.MD_BTN_CALL };

    private static LMSC_WaitListRes Waiting(ushort table, bool isAdd) => new() { bAdd = isAdd ? (byte)1 : (byte)0, waitInfo = [new() { wTableNo = table }] };

    private ShortcutItem Slot(int number) => _app.SceneManager.goOpenScene!.GetBelow<MultiShortcut>()!.Slots[number];

    /// <summary>
    /// Half a second is enough for a slide to reach its end, which the checks of exact positions
    /// depend on.
    /// </summary>
    private void Run() => _stage.Screen.Run(0.5);

    // Opens the table of a connection as its server's answer does, with a seat for the player.
    private void Open(int id)
    {
        // The join info has to be there before the scene is set, and the seat comes after it, once
        // the table exists. Table numbers are 1000 plus the id, which the lobby messages in the
        // tests make use of.
        _app.AssignManager.AddJoinGameInfo(id, new TargetGameTable { _iTableNo = 1000 + id, _SINo = VLDefine.MD_CLIENTTYPE_HO });
        _app.SceneManager.SetScene(eScene.HoldemGame, id);
        _app.GameManager.SetMySeatNo(id, 4);
    }

    private void Give(int id, ZN_PK_HEADER message) => Scene.OnPacket(new PacketPackage(id, message));

    // What the table itself makes of the message belongs to its game's tests.
    private void Follow(int id, ZN_PK_HEADER message) => Scene.OnBaseGamePacket(Scene.listEnterRoom[id], message);
}
