/*
 * Checks how tables open when clicks, invitations, tournament calls and reconnects meet slow,
 * silent or dropped lines. A whole client runs against a house in the same test, and each test
 * sets the lag or silence of the house's lines, triggers an opening and runs the stage until the
 * table, seat or text appears. The requests to join that the client sends are gathered in _asked,
 * so a table asked for twice shows up there even if the player sees only one. Invite and Call send
 * the notices by which a server asks the client to come to a table.
 */
using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Client.Net;
using Skivo.Client.Shell;
using Skivo.Client.Table;
using Skivo.Client.Tests.Holdem;
using Skivo.House;
using Skivo.House.Rules;
using Skivo.House.Tournaments;
using Skivo.Platform.Input;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Tests.Net;

/// <summary>Whoever wants the player at a table, and however his line is: the table opens, once, and not in the way of another one.</summary>
public sealed class OpeningTests : HoldemTest
{
    // Nobody loses a stack at such blinds.
    private static readonly TournamentPlan Calm = new() { Name = "Cup", StartsIn = TimeSpan.FromSeconds(30), Others = 5, BotsBuy = 0, BigBlinds = [20, 40], LevelsToBreak = 9 };

    // The tables that the client has asked their servers for.
    private readonly List<int> _asked = [];

    protected override HouseOptions Options => base.Options with { HasProgramme = false };

    /// <summary>
    /// Only for use while a game scene is open: both possible nulls are waved through.
    /// </summary>
    private GameSceneManager Scene => App.SceneManager.goOpenScene!.Get<GameSceneManager>()!;

    public override async ValueTask InitializeAsync()
    {
        await base.InitializeAsync();
        // Subscribed after the base has set up the app, whose NetworkManager it needs. A Quarmel
        // number is raised by CHAGE_QM_ROOM_NUM, as the client does for its own tables, and a
        // tournament is noted by its own number, not by that of a table. Other messages add
        // nothing.
        App.NetworkManager.Sending += (_, message) => _asked.AddRange(message switch
        {
            MPCS_R_ConnectReq request => [request.wTableNo],
            MPCS_R_CONNECTREQ request => [request.wTableNo + Define.CHAGE_QM_ROOM_NUM],
            MPCS_T_ConnectReq request => [request.nTournamentNo],
            _ => (int[])[],
        });
    }

    [Theory]
    [InlineData("_free")]
    [InlineData("_btnJoin")]
    public async Task What_is_clicked_twice_on_a_slow_line_opens_once_and_nothing_can_be_clicked_until_it_is_there(string key)
    {
        House.Manners.Lag = (0.6, 0.6);
        await ClickAsync(key);
        // Goes on pressing at the place of the first click until the table is there. After each
        // round either the table has come or the loading indicator is up, so there is no gap in
        // which a second click could count.
        while (TableOf(Me) == null)
        {
            App.Stage.Input.PressPointer();
            await RunAsync(0.1);
            App.Stage.Input.ReleasePointer();
            await RunAsync(0.1);
            Assert.True(TableOf(Me) != null || App.PopupManager.LoadingCount > 0);
        }

        // Leaves time for a second request to come out late before the requests are counted.
        await RunAsync(10);
        Assert.Single(_asked);
        Assert.Null(App.PopupManager.GetPopup<Reconnect>());
    }

    [Fact]
    public async Task A_table_that_is_wanted_from_all_sides_opens_once()
    {
        House.Manners.Lag = (0.3, 0.3);
        // The table is wanted twice by the player and once by the server while the first request
        // is still under way, and then again by both when it is already open. All of it must come
        // to one request.
        var table = OpenTable(6, [2]);
        await SetOutAsync(table);
        Invite(table);
        await SetOutAsync(table);
        await UntilAsync(() => TableOf(Me) != null, "the table");
        Invite(table);
        await SetOutAsync(table);
        await RunAsync(5);
        Assert.Equal([table.Number], _asked);

        // Who leaves is not brought back by a call that came before.
        TableOf(Me).LeaveTable();
        await RunAsync(5);
        Assert.Equal(SceneManager.eScene.Lobby, App.SceneManager._eOpenScene);
    }

    [Theory]
    [InlineData(Family.Velora)]
    [InlineData(Family.Quarmel)]
    public async Task The_way_back_to_a_lost_table_needs_no_list_and_is_offered_again_when_it_fails(Family family)
    {
        var (table, port) = (OpenTable(6, [2, 3], family), family == Family.Velora ? House.VeloraGames : House.QuarmelGames);
        await GoAsync(table);
        await SitDownAsync(0);
        // The lists go before the line does, so the client can only find its way back by what it
        // remembers of the table itself.
        App.DataHelper.Remove<GameServerList>();
        App.DataHelper.Remove<QMGSInfoList>();
        App.DataHelper.Remove<QMGameTableList>();
        port.DropAll();
        // The games' line stays silent for the first try, so that it fails and the question comes
        // up again. Only then does the line answer, and the second Yes must bring back the seat
        // and not just the table.
        port.Line.IsSilent = true;
        await ClickAsync("Yes");
        await RunAsync(1.5);
        await SeeAsync("Yes");
        port.Line.IsSilent = false;
        await ClickAsync("Yes");
        await UntilAsync(() => TableOf(Me) is { IsSeated: true }, "my seat", 10);
        Assert.Equal(NumberOf(table), TableOf(Me).TableNo);
    }

    [Fact]
    public async Task A_line_that_pauses_for_long_brings_the_table_all_the_same()
    {
        var table = OpenTable(6, [2]);
        // The answer takes 20 to come, and the limit of 25 below leaves little beyond that. The
        // client has to sit it out without asking again or showing a popup.
        House.VeloraGames.Line.ToClient = 20;
        await SetOutAsync(table);
        await UntilAsync(() => TableOf(Me) != null, "the table", 25);
        Assert.Equal([table.Number], _asked);
        Assert.Empty(App.PopupManager.OpenPopups<PopupBase>());
    }

    [Fact]
    public async Task A_pause_at_a_tournaments_call_is_told_by_its_name_and_costs_no_seat()
    {
        var cup = House.Tournaments.Open(Calm);
        cup.Register(Player);
        // The line may fall silent only once the client has begun to join; before that there would
        // be no call to interrupt.
        await UntilAsync(() => App.NetworkManager.Tables.IsJoining, "the call");
        House.VeloraGames.Line.IsSilent = true;
        await SeeAsync("Cup: your table can't be reached right now. We keep trying until you are there.");
        // The player reads the message but isn't locked out by an indicator while the client goes
        // on trying. When the line answers again, the message must go by itself.
        Assert.Equal(0, App.PopupManager.LoadingCount);
        await RunAsync(20);
        House.VeloraGames.Line.IsSilent = false;
        await UntilAsync(() => TableOf(Me) is { IsTournament: true, IsSeated: true }, "my seat", 10);
        Assert.Empty(App.PopupManager.OpenPopups<PopupBase>());
    }

    [Fact]
    public async Task Who_has_to_log_in_again_reads_no_promise_of_a_table_that_nobody_tries_to_reach_any_more()
    {
        House.Tournaments.Open(Calm).Register(Player);
        House.VeloraGames.Line.IsSilent = true;
        // Formatted from the same string as the client's message, so the check at the end looks
        // for exactly the text that was seen before.
        var promise = App.StringPack.Format("UI_TOURNAMENT_UNREACHED", "Cup");
        await SeeAsync(promise);
        House.VeloraMembers.Tell(Player, new LMSC_SysError { dwCode = VLDefineString.IDS_TABLE_MULTI_LOGIN_ERROR });
        await SeeAsync(Text("STRING_SYS_MULTI_LOGIN_ERROR"));
        Assert.DoesNotContain(promise, Texts);
    }

    [Fact]
    public async Task A_second_call_to_a_tournament_means_the_next_table_only_if_this_one_closes()
    {
        var cup = await EnterCupAsync();
        // He already sits at a table of this cup, so the call must not lead to another request:
        // _asked still holds the one from EnterCupAsync.
        Call(cup);
        await RunAsync(5);
        Assert.Equal([cup.Number], _asked);

        // Kept because the old table also counts as seated until it has closed. Without the
        // comparison the wait could end at once with the very table that is about to go.
        var before = Game;
        Call(cup);
        // Gives the call time to arrive before the table closes. The client has to remember it and
        // use it then, which makes the second entry in _asked.
        await RunAsync(0.5);
        cup.TableOf(Player)!.Tell(Player, new MPSC_CloseInfo());
        await UntilAsync(() => TableOf(Me) is { IsSeated: true } next && next != before, "the next table", 20);
        Assert.Equal([cup.Number, cup.Number], _asked);
        Assert.Empty(App.PopupManager.OpenPopups<PopupBase>());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_tournament_that_opens_by_itself_leaves_the_player_at_his_decision(bool comesBySwitch)
    {
        // SetOption takes no value, so it is called only when the option differs from what the
        // case wants.
        if (comesBySwitch != App.GameManager.GetOption(stOPTION_DATA.eGameOption.GAME_OPTION_AUTOSWITCH))
        {
            App.GameManager.SetOption(stOPTION_DATA.eGameOption.GAME_OPTION_AUTOSWITCH);
        }

        var table = OpenTable(6, [2]);
        // Seat 2 calls, which leaves the hand open and brings the decision to the player.
        table.Script.Then(2, Buttons.Call);
        await GoAsync(table);
        await SitDownAsync(0);
        var cup = House.Tournaments.Open(Calm with { StartsIn = TimeSpan.FromSeconds(21) });
        await SeeAsync("_objFold");
        cup.Register(Player);
        // Steps frame by frame until the tournament's table is among the open ones. Checking only
        // at the end would miss a table that came to the front for a moment.
        while (!Scene.listEnterRoom.Values.Any(open => open.IsTournament))
        {
            await RunAsync(FrameTime);
            Assert.Equal(table.Number, Game.TableNo);
        }

        await RunAsync(0.5);
        Assert.Equal(table.Number, Game.TableNo);
        // The click proves that the decision is not only still shown but can still be made.
        await ClickAsync("_objFold");
    }

    [Fact]
    public async Task A_hidden_table_that_moves_leaves_the_player_at_his_decision()
    {
        // The player sits at two tables: the first is hidden by the second, where he has to
        // decide, and it is the hidden one that the house moves.
        var (moved, next, table) = (OpenTable(6, []), OpenTable(6, [1, 2]), OpenTable(6, [2]));
        await GoAsync(moved);
        await SitDownAsync(0);
        table.Script.Then(2, Buttons.Call);
        await GoAsync(table);
        await SitDownAsync(0);
        await SeeAsync("_objFold");
        House.Manners.Lag = (0.6, 0.6);
        moved.SendTo(Player, next);
        // The lag stretches the move over many frames, and in each of them the shown table must
        // stay and no indicator may cover it.
        while (!Scene.listEnterRoom.Values.Any(open => open.TableNo == next.Number))
        {
            await RunAsync(FrameTime);
            Assert.Equal((table.Number, 0), (Game.TableNo, App.PopupManager.LoadingCount));
        }

        await ClickAsync("_objFold");
        // Two and not three: the new table has taken the place of the one that moved.
        Assert.Equal(2, Scene.listEnterRoom.Count);
    }

    [Fact]
    public async Task Who_enters_a_running_tournament_finds_nothing_over_his_table()
    {
        // Late entry stays open for five minutes, and the request goes out only after HasStarted,
        // so the player comes into play that is already going on.
        var cup = House.Tournaments.Open(Calm with { StartsIn = TimeSpan.FromSeconds(2), LateEntry = TimeSpan.FromMinutes(5) });
        await UntilAsync(() => cup.HasStarted, "the start");
        House.Manners.Lag = (0.3, 0.3);
        App.SendPacketManager.Send_LMCS_TLRegistrationReq(cup.Number, VLDefineMC.MD_TRT_BUYIN);
        await UntilAsync(() => TableOf(Me) is { IsSeated: true }, "my seat");
        Assert.Empty(App.PopupManager.OpenPopups<PopupBase>());
    }

    [Fact]
    public async Task Who_has_finished_a_tournament_leaves_without_a_question_about_his_seat()
    {
        var cup = await EnterCupAsync();
        // The prize message tells the player that he came fourth and is out, though the cup itself
        // goes on. After that, LeaveTable must lead to the lobby without waiting for an answer to
        // any question.
        cup.TableOf(Player)!.Tell(Player, new MPSC_PrizeInfo2 { wRank = 4, cTopRankSeatIdx = -1 });
        await ClickAsync("OK");
        Assert.DoesNotContain(Text("UI_WAITING"), Texts);
        TableOf(Me).LeaveTable();
        await UntilAsync(() => App.SceneManager._eOpenScene == SceneManager.eScene.Lobby, "the lobby", 3);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task Who_is_called_from_the_waiting_list_gets_the_seat_whether_he_watches_there_or_plays_elsewhere(bool isWatching)
    {
        // The table for two is full, so the only way to a seat is the waiting list. In one case
        // the player has it open and watches, in the other he has only the other table.
        var (full, other) = (OpenTable(2, [0, 1]), OpenTable(6, [2]));
        await GoAsync(other);
        if (isWatching)
        {
            await GoAsync(full);
            Scene.OnClickShortItem(1);
        }

        App.SendPacketManager.Send_LMCS_WaitListReq(1, [new MS_WaitInfo { bGSNo = full.Server, wTableNo = full.Number }]);
        await UntilAsync(() => full.Queue.Contains(Player), "a place on the list");

        // The lobby's word comes before that of the table.
        House.VeloraGames.Line.ToClient = 1;
        full.Go();
        await UntilAsync(() => full.HasSeated(Player), "my seat", 20);
        // WaitingTables holds the keys of listEnterRoom and not table numbers, so the key is
        // looked up first. Single also fails if the table were open twice.
        await UntilAsync(() => Scene.WaitingTables.Contains(Scene.listEnterRoom.Single(open => open.Value.TableNo == full.Number).Key), "the question for my chips", 10);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(0, false)]
    [InlineData(1.5, true)]
    [InlineData(1.5, false)]
    public async Task The_rules_of_six_plus_wait_until_the_chips_for_the_chosen_seat_are_settled(double lag, bool buysIn)
    {
        var table = OpenListed(() => OpenTable(6, [2, 4], kind: VLDefine.MD_CLIENTTYPE_SHORTDECK));
        // TakeSeat needs the entry from the lobby's list, so the test waits until it has arrived
        // there.
        await UntilAsync(() => App.LobbyManager.FindTable(table.Number) != null, "the table in the list");
        House.VeloraGames.Line.ToClient = lag;
        App.LobbyManager.TakeSeat(App.LobbyManager.FindTable(table.Number)!, 0);
        await SeeAsync("_btnOk");
        // Time enough for the rules to push in front if they were going to. The button must still
        // be reachable then; whether he buys in or escapes, the rules follow.
        await RunAsync(3);
        Assert.NotNull(Find("_btnOk", mustBeReachable: true));
        await (buysIn ? ClickAsync("_btnOk") : PressAsync(Key.Escape));
        await UntilAsync(() => App.SceneManager.goOpenScene!.GetBelow<Client.Seats.Menu.GameRulePopup>() is { IsOpen: true }, "the rules");
    }

    [Theory]
    [InlineData(Family.Velora)]
    [InlineData(Family.Quarmel)]
    [InlineData(Family.None)]
    public async Task After_a_new_login_the_player_is_back_at_the_table_where_he_has_a_seat(Family family)
    {
        // Family.None stands for the tournament here, since a tournament is entered in another way
        // than a cash table.
        if (family == Family.None)
        {
            await EnterCupAsync();
        }
        else
        {
            await GoAsync(OpenTable(6, [2, 4], family));
            await SitDownAsync(0);
            await SeeAsync("_objFold");
        }

        // Read before Restart, because afterwards TableOf can only give what the new login has
        // brought back.
        var number = TableOf(Me).TableNo;
        Restart();
        House.Manners.Lag = (0.2, 0.4);
        await Me.LogInAsync("player");
        await UntilAsync(() => TableOf(Me) is { IsSeated: true }, "my seat", 20);
        Assert.Equal(number, TableOf(Me).TableNo);
        // The long limit allows for the hand to come round to the player. Seeing the button shows
        // that the table plays on with him and isn't just a picture of it.
        await SeeAsync("_objFold", 120);
    }

    /// <summary>
    /// Comes from the member server and carries the address of Velora's games, so the client has to
    /// make the connection itself. It fits Velora tables only.
    /// </summary>
    private void Invite(House.Games.Table table) => House.VeloraMembers.Tell(Player, new LMSC_EntranceNotice
    {
        access_info = new MS_TableAccessInfo
        {
            gsInfo = new MS_GSInfo { bGSNo = table.Server, bSINo = table.Server, dwServerIp = [127, 0, 0, 1], wGSPort = (ushort)House.VeloraGames.Port },
            tableInfo = new MS_TableInfo_H { wTableNo = table.Number },
        },
    });

    /// <summary>
    /// Registers only and leaves the rest to the client: the cup starts after 30 seconds, and the
    /// call to it must open the table and seat the player without a click.
    /// </summary>
    private async Task<Tournament> EnterCupAsync()
    {
        var cup = House.Tournaments.Open(Calm);
        cup.Register(Player);
        await UntilAsync(() => TableOf(Me) is { IsSeated: true }, "my seat", 120);
        return cup;
    }

    /// <summary>
    /// Names the tournament and the server but no table. The six seats match Calm: five others and
    /// the player.
    /// </summary>
    private void Call(Tournament cup) => House.VeloraMembers.Tell(Player, new LMSC_TEntranceNotice2
    {
        gs_info = new MS_T_GSInfo { dwServerIp = [127, 0, 0, 1], wPort = (ushort)House.VeloraGames.Port },
        nTournamentNo = cup.Number,
        bMaxSeat = 6,
        bSINo = VLDefine.MD_CLIENTTYPE_HO + 100,
    });
}
