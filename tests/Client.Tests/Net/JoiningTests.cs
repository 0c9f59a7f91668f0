/*
 * Tests the ways to a table: by the list, a clicked seat, a new room, a tournament, a practice
 * table or the lobby's call. Most tests bend the house's replies through Line.Answer, start a
 * join, and check the message, the scene and the loading count. They then set the reply back and
 * usually run VisitAsync, which goes to a table and returns, to show that the failed way has left
 * nothing blocked. SetOutAsync only starts a join, while GoAsync is used where the table has to be
 * open before the test goes on.
 */
using System.Collections.Concurrent;
using Skivo.Client.Core;
using Skivo.Client.Games.Holdem;
using Skivo.Client.Shell;
using Skivo.Client.Tests.Holdem;
using Skivo.House.Net;
using Skivo.Platform.Input;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;
using Skivo.Protocol.Lobby;
using HouseTable = Skivo.House.Games.Table;

namespace Skivo.Client.Tests.Net;

/// <summary>However a way to a table ends, the next one is open.</summary>
public sealed class JoiningTests : HoldemTest
{
    private const string ConnectionLost = "STRING_POP_NETWORK_ERROR", NoWayIn = "STRING_SYS_TABLE_ENTER_ERROR", NoRoom = "STRING_LOGIN_ERROR_ALREADY";

    /// <summary>
    /// Pairs each refusal code with the text the player must see. The last four codes have no text
    /// of their own and fall back to NoWayIn. Code 10 is absent because it ends the login and has
    /// its own test below.
    /// </summary>
    private static readonly (uint Code, string Key)[] Refusals =
    [
        (1, "STRING_SYS_MAX_USER_ERROR"), (2, "STRING_SYS_FIX_SEAT_ERROR"), (3, NoWayIn), (4, "STRING_SYS_TABLE_ENTER_PW_ERROR"),
        (5, "STRING_SYS_TABLE_LEVEL_ERROR"), (6, "STRING_SYS_ACCEPT_FULL"), (7, "STRING_SYS_VERSION_ERROR"), (9, "STRING_SYS_MULTI_LOGIN_ERROR"),
        (11, "STRING_SYS_SERVER_REV_DESTROY"), (12, "STRING_SYS_TABLE_REV_DESTROY"), (14, "STRING_SYS_EXIST_ERROR"), (16, "STRING_SYS_AUTOREBUY_OPTION"),
        (18, "STRING_SYS_HEADUP_SITOUT_USERCLOSE"), (19, "STRING_SYS_DB_SET_ACCOUNT_ERROR"), (20, "STRING_SYS_NOT_EMPTY_SEAT"),
        (21, "STRING_SYS_FULL_SEATED"), (22, "STRING_SYS_SAME_IP_EXISTENCE"), (23, "STRING_SYS_DB_ERROR"), (24, "STRING_SYS_BE_SENT_OFF"),
        (25, "STRING_SYS_CANT_JOIN_BY_BE_SENT_OFF"), (125, "STRING_SYS_TOUR_DESTROY_BY_MINPLAYER"), (8, NoWayIn), (15, NoWayIn), (29, NoWayIn), (77, NoWayIn),
    ];

    private ServerPort Games => House.VeloraGames;

    [Theory]
    [InlineData(Family.Velora)]
    [InlineData(Family.Quarmel)]
    public async Task Each_refusal_says_why_and_another_table_opens(Family family)
    {
        // The port must be that of the table's family, since the replies are bent on one port at a
        // time.
        var (port, table) = (family == Family.Velora ? Games : House.QuarmelGames, OpenTable(6, [2], family));
        foreach (var (code, key) in Refusals)
        {
            // Only the join request gets the refusal; for other messages null leaves the reply to
            // the house.
            port.Line.Answer = message => message is JoinRequest ? [new MPBT_SysError { bType = SysErrorBody.Type.eSE_DISPLAY, dwCode = code }] : null;
            await SetOutAsync(table);
            await SeeAsync(Text(key));
            await ClickAsync("OK");
            port.Line.Answer = null;
            // A visit after each code shows that this refusal, and not just the last one, has left
            // the way open.
            await VisitAsync(table);
        }

        await UntilAsync(() => port.Count == 0, "the end of the refused connections");
        Assert.Empty(Faults);
    }

    [Fact]
    public async Task A_join_that_its_server_ends_or_never_answers_keeps_no_other_table_closed()
    {
        var table = OpenListed(() => OpenTable(6, [2]));
        // The server's order to disconnect brings no message, so a null key is expected: the
        // loading sign just goes.
        await FailAsync(null, message => [new MPBT_SysError { bType = SysErrorBody.Type.eSE_DISCONNECT, dwCode = 1 }]);
        await FailAsync(NoWayIn, message => []);
        // The connection is dropped while its request is being handled, so the client loses it in
        // the middle of the join.
        await FailAsync(ConnectionLost, message =>
        {
            Games.DropAll();
            return [];
        });
        // The whole line is silent here, not just the reply to the join, so the client reports a
        // lost connection instead of NoWayIn.
        Games.Line.IsSilent = true;
        await FailAsync(ConnectionLost, null);
        await FailAsync("STRING_SYS_TABLE_ENTER_PW_ERROR", message => [new MPBT_SysError { bType = SysErrorBody.Type.eSE_DISPLAY, dwCode = 4 }]);
        await UntilAsync(() => Games.Count == 0, "the end of the last connection", limit: 1);
        Assert.Empty(Faults);

        // Runs one failing join and then a good one at the same table. A null key means that no
        // message may appear, and a null answer leaves the replies to the house. Both switches are
        // set back before the visit, which would otherwise fail as well.
        async Task FailAsync(string? key, Func<JoinRequest, ZN_PK_HEADER[]>? answer)
        {
            Games.Line.Answer = answer == null ? null : message => message is JoinRequest request ? answer(request) : null;

            // By a click in the list: who was called is offered the way back to his seat instead.
            await UntilAsync(() => App.LobbyManager.FindTable(NumberOf(table)) != null, "the table in the list");
            App.LobbyManager.JoinTable(NumberOf(table));
            // Without a message to wait for, the end of the loading sign marks the end of the
            // attempt.
            await (key == null ? UntilAsync(() => App.PopupManager.LoadingCount == 0, "the end of the way", limit: 3) : SeeAsync(Text(key)));
            Assert.Equal(0, App.PopupManager.LoadingCount);
            if (key != null)
            {
                // Who has been told hears nothing more when the server hangs up.
                Games.DropAll();
                // The two seconds give a second message time to appear before the first is
                // confirmed; one left over would be found by the check after the click.
                await RunAsync(2);
                await ClickAsync("OK");
            }

            Assert.Null(Find("OK"));
            (Games.Line.Answer, Games.Line.IsSilent) = (null, false);
            await VisitAsync(table);
        }
    }

    /// <summary>
    /// Seats 0, 1 and 2 of six are taken. Seat 4 is free and is given as clicked. Seat 0 is taken,
    /// and the player gets 3, so seat 5 does not count as its neighbour round the table.
    /// </summary>
    [Theory]
    [InlineData(Family.Velora, 4, 4)]
    [InlineData(Family.Quarmel, 4, 4)]
    [InlineData(Family.Velora, 0, 3)]
    public async Task A_seat_that_was_clicked_in_the_lobby_is_asked_for_at_the_table_or_else_the_nearest_free_one(Family family, sbyte clicked, int expected)
    {
        var table = OpenListed(() => OpenTable(6, [0, 1, 2], family, family == Family.Velora ? VLDefine.MD_CLIENTTYPE_OH : VLDefine.MD_CLIENTTYPE_HO));
        var sent = new List<ZN_PK_HEADER>();
        // Messages are collected from before the click, so the join request and each later request
        // for a seat are in the list.
        App.NetworkManager.Sending += (_, message) => sent.Add(message);
        await UntilAsync(() => App.LobbyManager.FindTable(NumberOf(table)) != null, "the table in the list");
        App.LobbyManager.TakeSeat(App.LobbyManager.FindTable(NumberOf(table))!, clicked);
        await SeeAsync("Buy in");
        Assert.Equal(expected, Game.bMySeat);
        // The join itself names no seat (-1). The clicked one is asked for with a separate request
        // once the table is there.
        var request = Assert.Single(sent.OfType<JoinRequest>());
        Assert.True(request is MPCS_R_ConnectReq { cSeat: -1, bAutoSitdownType: 0 } or MPCS_R_CONNECTREQ { cSeat: -1, bAutoSitdownType: 0 });

        // Who has changed his mind is not seated again by the next snapshot.
        await PressAsync(Key.Escape);
        await UntilAsync(() => !Game.IsSeated, "the end of the reservation");
        // A snapshot without a seat for the player is what could set off the seat request again.
        // Its type has to match the game that the table was opened with.
        table.Tell(Player, family == Family.Velora ? new MPSC_OH_TableInfo2 { cSeat = -1 } : new MPSC_HO_TABLE_INFO { cSeat = -1 });
        await RunAsync(5);
        // Exactly one request to sit down: the clicked seat is forgotten once it has been asked
        // for.
        Assert.Single(sent.OfType<MPCS_SitDownReq>(), asked => asked.bType == MPCS_SitDownReq.Type.eSR_ADD);
        Assert.Empty(Faults);
    }

    [Fact]
    public async Task A_table_that_the_client_cannot_show_leads_back_to_the_lobby()
    {
        var table = OpenTable(6, [2]);
        Games.Line.Answer = message =>
        {
            if (message is JoinRequest)
            {
                // The client's own record of the join is removed while the house handles the
                // request. The house then answers as usual, and the table reaches a client that no
                // longer knows what it was for.
                App.AssignManager.DelJoinGameInfo(1);
            }

            return null;
        };
        await SetOutAsync(table);
        await SeeAsync(Text(NoWayIn));
        Assert.Equal((SceneManager.eScene.Lobby, 0), (App.SceneManager._eOpenScene, App.PopupManager.LoadingCount));
        await ClickAsync("OK");
        Games.Line.Answer = null;
        await VisitAsync(table);
        Assert.Empty(Faults);
    }

    [Fact]
    public async Task A_room_opens_unless_the_game_server_has_none()
    {
        // All three codes lead to the same text, and the room is asked for again after each.
        foreach (var code in new[] { CreateRoomAnswer.Code.ER_NO_NEUTRALTABLE, CreateRoomAnswer.Code.ER_NO_OPTION, CreateRoomAnswer.Code.ER_CANT_ADDLIST })
        {
            Games.Line.Answer = message => message is MPCS_CreateRoomReq ? [new MPSC_CreateRoomRes { bErrorCode = code }] : null;
            await CreateRoomAsync();
            await SeeAsync(Text(NoRoom));
            await ClickAsync("OK");
        }

        Games.Line.Answer = null;
        await CreateRoomAsync();
        // Whoever opens a room is seated in it without asking for a seat.
        await UntilAsync(() => App.Stage.Root.GetBelow<HoldemGame>() is { IsSeated: true }, "my seat in the new room");
        // Four requests were sent, and only the connection of the room that opened may remain.
        await UntilAsync(() => Games.Count == 1, "the end of the connections that brought no room", limit: 1);
        // A seated player is asked before he leaves, hence the OK after Escape.
        await PressAsync(Key.Escape);
        await ClickAsync("OK");
        await UntilAsync(() => Games.Count == 0, "the end of the visit");

        async Task CreateRoomAsync()
        {
            await ClickAsync("btn_CreateRoom");
            await ClickAsync("Create");
        }
    }

    [Theory]
    [InlineData(101)]
    [InlineData(103)]
    public async Task A_tournament_is_joined_as_the_game_that_it_is(byte kind)
    {
        var (table, asked) = (OpenTable(6, [2]), (MPCS_T_ConnectReq?)null);
        // Keeps the first tournament request and passes over other messages, for which the cast
        // gives null.
        App.NetworkManager.Sending += (_, message) => asked ??= message as MPCS_T_ConnectReq;
        // The table lends only its server; the test ends with the request and needs no tournament
        // to be running.
        App.LobbyManager.JoinVelora(table.Server, new TargetGameTable(0, table.Server, kind, 0, TargetGameTable.eJoinType.ROOM_CONNECT_JOIN, 12));
        await UntilAsync(() => asked != null, "the request");
        Assert.Equal(kind, asked!.wClientType);
    }

    [Fact]
    public async Task Tables_that_the_lobby_sends_the_player_to_open_one_after_the_other_each_with_its_own_password()
    {
        // The queue is filled from the house's side while the test runs, so it has to bear use by
        // two threads.
        var asked = new ConcurrentQueue<(int, string)>();
        Games.Line.Answer = message =>
        {
            if (message is MPCS_R_ConnectReq request)
            {
                asked.Enqueue((request.wTableNo, request.szTablePW));
            }

            // Null lets the house answer as usual; the function only listens.
            return null;
        };
        var (first, second, third) = (OpenTable(6, [1]), OpenTable(6, [2]), OpenTable(6, [3], Family.Quarmel));
        await RunAsync(1);
        Invite(first, "apple");
        // The second call comes before the first table is open, so the client has to keep both,
        // each with its password, and take them in order.
        Invite(second, "pear");

        // The other lobby's word may be faster.
        await RunAsync(0.1 + House.Manners.Lag.Most + House.Manners.Pause.Most);
        House.QuarmelMembers.Tell(Player, new LMSC_ENTRANCE_NOTICE { dwServerip = [127, 0, 0, 1], wPort = (ushort)House.QuarmelGames.Port, wTableNo = third.Number, bSINo = 1 });

        await UntilAsync(() => App.GameManager.ListTargetGameInfo.Count == 3, "all three tables");
        // Only the first two are seen here, because the third join goes to the other family's
        // port.
        Assert.Equal([(first.Number, "apple"), (second.Number, "pear")], asked);
        // Tables of the other family are listed with a fixed number added, which keeps them apart
        // from a table with the same number here.
        Assert.Equal([first.Number, second.Number, third.Number + Define.CHAGE_QM_ROOM_NUM], App.GameManager.GetEnterRoomNoList());
        // The keys are connection numbers: the first two tables have 1 and 2, the table of the
        // other family has 7.
        Assert.Equal([1, 2, 7], App.GameManager.ListTargetGameInfo.Keys);
        Assert.Empty(Faults);

        void Invite(HouseTable table, string password) => House.VeloraMembers.Tell(Player, new LMSC_EntranceNotice
        {
            access_info = new MS_TableAccessInfo
            {
                gsInfo = new MS_GSInfo { bGSNo = table.Server, bSINo = table.Server, dwServerIp = [127, 0, 0, 1], wGSPort = (ushort)Games.Port },
                tableInfo = new MS_TableInfo_H { wTableNo = table.Number },
                szTablePW = password,
            },
        });
    }

    [Fact]
    public async Task Without_a_free_connection_the_table_has_to_wait_for_another_click()
    {
        // Takes connections 1 to 5 without opening a table, so that the join below finds none
        // free.
        for (var id = 1; id <= 5; id++)
        {
            App.NetworkManager.ConnectToServer(id, "127.0.0.1", Games.Port);
        }

        await UntilAsync(() => Enumerable.Range(1, 5).All(id => App.NetworkManager.getNetworker(id)!.CONNECTED), "five connections");
        var table = OpenTable(6, [2]);
        await SetOutAsync(table);
        await SeeAsync(Text("ERROR_MAX_MULTI_ROOM_COUNT"));
        await ClickAsync("OK");
        Assert.Equal(0, App.PopupManager.LoadingCount);
        // One freed connection is enough, but the refused join does not resume by itself: the
        // visit asks again.
        App.NetworkManager.DisconnectFromGame(3);
        await VisitAsync(table);
    }

    [Fact]
    public async Task A_player_with_four_tables_can_still_be_moved_to_another()
    {
        HouseTable[] tables = [.. Enumerable.Range(0, 5).Select(_ => OpenTable(6, [2]))];
        foreach (var table in tables[..4])
        {
            await SetOutAsync(table);
        }

        await UntilAsync(() => App.GameManager.ListTargetGameInfo.Count == 4, "four tables");
        // The house moves the player from the second table to the fifth, so the number of open
        // tables stays at four.
        tables[1].SendTo(Player, tables[4]);
        await UntilAsync(() => App.GameManager.GetEnterRoomNoList().Contains(tables[4].Number), "the other table");
        // Sorted, because the place of the new table in the list is not what is tested.
        Assert.Equal([tables[0].Number, tables[2].Number, tables[3].Number, tables[4].Number], App.GameManager.GetEnterRoomNoList().Order());
        Assert.Null(Find("OK"));
        Assert.Empty(Faults);
    }

    [Fact]
    public async Task An_error_at_an_open_table_leaves_it_open_and_its_servers_end_closes_it()
    {
        var table = OpenTable(6, [2]);
        await GoAsync(table);

        // A seat that was clicked twice is refused twice.
        table.Tell(Player, new MPBT_SysError { bType = SysErrorBody.Type.eSE_DISPLAY, dwCode = 20 });
        table.Tell(Player, new MPBT_SysError { bType = SysErrorBody.Type.eSE_DISPLAY, dwCode = 20 });
        await SeeAsync(Text("STRING_SYS_NOT_EMPTY_SEAT"));
        // Both refusals must have arrived before the click, so that a single OK has to do for the
        // two.
        await SettleAsync();
        await ClickAsync("OK");
        await RunAsync(10);
        Assert.Null(Find("OK"));
        // A refusal with this code means the end of a join under way, but here the table is open
        // already and must survive it.
        Assert.Single(App.GameManager.ListTargetGameInfo);

        Games.DropAll();
        await UntilAsync(() => App.SceneManager._eOpenScene == SceneManager.eScene.Lobby, "the lobby");
        await VisitAsync(table);
    }

    [Fact]
    public async Task A_busy_lobby_does_not_keep_a_table_waiting()
    {
        var table = OpenTable(6, []);
        await GoAsync(table);
        await SitDownAsync(0);

        // Frames alone let no time pass in which a line could hold anything up, and nothing overtakes what is held up already.
        var longest = House.Manners.Lag.Most + House.Manners.Pause.Most;
        (House.Manners.Lag, House.Manners.Pause, House.Manners.CutsFrames) = (default, default, false);
        await RunAsync(0.5 + longest);
        // The amounts count up from 1 to 5000, so the player's money tells how many of the
        // messages the client has read.
        for (var i = 1; i <= 5000; i++)
        {
            House.VeloraMembers.Tell(Player, new LMSC_AccountInfo { account_info = new() { nAccountSeqNo = 1000 + i, n64TotalAccount = i } });
        }

        // Frame by frame, as a window runs them: the usual waiting would go on until all is read.
        while (Money() > 5000)
        {
            await FrameAsync();
        }

        // The request to act is sent while thousands of the lobby's messages are still waiting.
        table.Tell(Player, new MPSC_HO_SelectReq { cSeat = 0, dwTableActionID = 1, rSelect = new() { dwBtnFlags = VLDefine.MD_BTN_FOLD | VLDefine.MD_BTN_CALL } });
        while (Find("_objFold") == null)
        {
            // The fold key has to show before half of the 5000 messages are read. If the client
            // emptied the lobby's line first, the money would already be past 2500.
            Assert.InRange(Money(), 1, 2500);
            await FrameAsync();
        }

        // The rest must still arrive to the last message: the table goes first, but nothing is
        // lost.
        await UntilAsync(() => Money() == 5000, "the lobby's last word");

        long Money() => App.DataHelper.Find<MS_DBLoginInfo4>()!.n64TotalAccount;

        Task FrameAsync()
        {
            // Runs one frame and then gives the network a moment of real time, since frames alone
            // would leave it none.
            App.Stage.Frame();
            return Task.Delay(1, Stop);
        }
    }

    [Fact]
    public async Task A_practice_table_that_the_lobby_refuses_leaves_the_screen_free()
    {
        // The refusal comes from the second lobby when it is asked for a practice table, before
        // there is any game connection.
        House.QuarmelLobby.Line.Answer = message => message is LMCS_MTableInfoReq
            ? [new LMSC_SYS_ERROR { bType = LobbyErrorBody.Code.eSE_DISPLAY, dwCode = 6 }]
            : null;
        await ClickAsync("btn_Practice");
        await ClickAsync("btn_Play");
        await SeeAsync(Text("STRING_SYS_ACCEPT_FULL"));
        Assert.Equal(0, App.PopupManager.LoadingCount);
    }

    [Fact]
    public async Task A_login_that_has_run_out_ends_at_the_login_screen()
    {
        Games.Line.Answer = message => message is JoinRequest ? [new MPBT_SysError { bType = SysErrorBody.Type.eSE_DISPLAY, dwCode = 10 }] : null;
        await SetOutAsync(OpenTable(6, [2]));
        await ClickAsync("OK");
        // The client must close the lobby's connection too, although it was the game server that
        // refused.
        await UntilAsync(() => Games.Count + House.VeloraLobby.Count == 0, "the end of all connections");
        Assert.Equal(SceneManager.eScene.Login, App.SceneManager._eOpenScene);
        // The reason is looked for in the log, as the pop-up has already been confirmed.
        Assert.Contains(Log, line => line.Text.Contains(Text("STRING_SYS_LOGIN_INVALID"), StringComparison.Ordinal));
    }

    [Fact]
    public async Task Without_its_lobby_no_table_stays_open_or_opens()
    {
        var (first, second, third) = (OpenTable(6, [1]), OpenTable(6, [2]), OpenTable(6, [3]));
        await GoAsync(first);
        // One table is open and two joins are still under way when the lobby goes, which covers
        // both states.
        await SetOutAsync(second);
        await SetOutAsync(third);
        House.VeloraLobby.DropAll();
        await SeeAsync(Text(ConnectionLost));
        await ClickAsync("OK");
        // Leaves time for a late reply to open a table after the login screen has appeared.
        await RunAsync(5);
        Assert.Equal(SceneManager.eScene.Login, App.SceneManager._eOpenScene);
        Assert.Equal((0, 0, 0), (Games.Count, House.VeloraLobby.Count, House.QuarmelLobby.Count));

        await Me.LogInAsync("player");
        await UntilAsync(() => App.SceneManager._eOpenScene == SceneManager.eScene.Lobby, "the lobby");
        await RunAsync(3);
        // The joins that were cut off must not resume after the new login.
        Assert.Empty(App.GameManager.ListTargetGameInfo);
        await VisitAsync(second);
        Assert.Empty(Faults);
    }

    /// <summary>
    /// Proves that the way to a table is free: the table must open, and the player must get back to
    /// the lobby.
    /// </summary>
    private async Task VisitAsync(HouseTable table)
    {
        await GoAsync(table);
        await LeaveAsync();
    }

    private async Task LeaveAsync()
    {
        // Escape alone is enough for a player without a seat. The loading count has to be zero as
        // well, or the next join could start before this visit is over.
        await PressAsync(Key.Escape);
        await UntilAsync(() => App.SceneManager._eOpenScene == SceneManager.eScene.Lobby && App.PopupManager.LoadingCount == 0, "the lobby");
    }
}
