/*
 * Covers how a person gets, keeps and gives up a seat at a hold'em table: refused joins, buying
 * chips, missed turns, lost connections, private rooms, chat, and moves to other tables. Most
 * tests open a table, seat bots, join through JoinAsync and then wait on the mirror for one
 * message after another. Those waits consume messages, so their sequence is itself part of what is
 * checked. Account balances are compared afterwards, with Chips for the money in the account and
 * InPlay for the money at the table.
 */
using Skivo.House.Accounts;
using Skivo.House.Games;
using Skivo.House.Rules;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;
using Skivo.Protocol.Lobby;
using static Skivo.Protocol.GameCommon.VLDefine;
using static Skivo.Protocol.GameCommon.VLDefineString;

namespace Skivo.House.Tests.Games;

public sealed class SeatTests : TableTest
{
    [Fact]
    public async Task Refused_joins_name_the_reason_and_leave_the_connection_to_the_client()
    {
        var me = SignUp("player");
        House.Accounts.LogIn("player", "secret", out _, out var token);
        var table = Open(MD_CLIENTTYPE_HO, 6);
        var old = Request(table, me, token);
        old.wVersionLow = 1;
        var missing = Request(table, me, token);
        missing.wTableNo = 3999;
        // The cases are a wrong token, an outdated version and a table number that is not open.
        // Each gets a connection of its own, so no answer can depend on an earlier refusal.
        foreach (var (request, code) in new[]
        {
            (Request(table, me, "no"), IDS_LOGIN_INVALID), (old, IDS_VERSION_ERROR), (missing, IDS_TABLE_ENTER_ERROR),
        })
        {
            var client = await ConnectAsync(House.VeloraGames);
            Assert.Equal(code, (await client.AskAsync<MPBT_SysError>(request)).dwCode);
        }

        // After three refusals the account can still join in the normal way.
        await JoinAsync(table, House.Accounts.FindId("player")!);
    }

    private static MPCS_SitDownReq SitAt(int seat) => new() { bType = MPCS_SitDownReq.Type.eSR_ADD, cSeat = (sbyte)seat };

    [Fact]
    public async Task A_seat_is_taken_with_money_only_and_held_for_a_minute()
    {
        var (me, poor) = (SignUp("player"), SignUp("poor"));
        // Leaves him with a single chip.
        poor.Change(chips: 1 - poor.Balance.Chips);
        var table = Open(MD_CLIENTTYPE_HO, 6);
        Seat(table, 2);
        var (beggar, _) = await JoinAsync(table, poor);
        // Seat 3 is free, so only the lack of money can be the reason.
        Assert.Equal(IDS_NOT_ENOUGH_MONEY_FOR_SITDOWN, (await beggar.AskAsync<MPBT_SysError>(SitAt(3))).dwCode);

        var (client, _) = await JoinAsync(table, me);
        Assert.Equal(IDS_NOT_EMPTY_SEAT, (await client.AskAsync<MPBT_SysError>(SitAt(2))).dwCode);
        var offer = await client.AskAsync<MPSC_BuyinInfo>(SitAt(3));
        Assert.True(offer.n64Min <= offer.n64DefaultBuyinAccount && offer.n64DefaultBuyinAccount <= offer.n64Max);
        // One chip above the maximum is refused, and no valid answer follows, so the next seat
        // message must report the seat as free.
        Assert.Equal(IDS_BUYIN_FAIL_FOR_MONEY_OVER, (await client.AskAsync<MPBT_SysError>(new MPCS_AccountReq { n64Cash = offer.n64Max + 1 })).dwCode);
        Assert.Equal(0u, (await client.NextAsync<MPSC_SeatInfo>()).dwSeatState);
        // The seat was held without taking any money from the account.
        Assert.Equal(AccountBook.StartChips, me.Balance.Chips);
    }

    [Fact]
    public async Task Chips_bought_in_a_hand_count_towards_the_limit_and_none_can_be_sold_back()
    {
        var me = SignUp("player");
        var table = Open(MD_CLIENTTYPE_HO, 6);
        Seat(table, 2);
        var (client, mirror) = await JoinAsync(table, me, 3, 0);
        // Leaves each turn unanswered, which keeps the player from betting or folding by himself
        // while he buys chips.
        mirror.Decide = _ => null;
        await mirror.UntilAsync<MPSC_StageInfo>();
        // This is exactly what fits on top of the automatic buy-in.
        var room = table.Stakes.MostBuyIn - table.Stakes.UsualBuyIn;
        client.Send(new MPCS_AccountReq { n64Cash = room });
        // After the purchase a single chip is too many, and a negative amount, which would take
        // chips back, is refused with the same code.
        foreach (var chips in (long[])[1, -room])
        {
            Assert.Equal(IDS_BUYIN_FAIL_FOR_MONEY_OVER, (await client.AskAsync<MPBT_SysError>(new MPCS_AccountReq { n64Cash = chips })).dwCode);
        }

        // Shows that the purchase counted at once, during the hand, and that neither refused
        // request changed anything.
        Assert.Equal(table.Stakes.MostBuyIn, me.Balance.InPlay);
    }

    [Fact]
    public async Task Who_misses_two_turns_sits_out_until_he_is_back()
    {
        var me = SignUp("player");
        var table = Open(MD_CLIENTTYPE_HO, 6);
        Seat(table, 2, 4);
        var (client, mirror) = await JoinAsync(table, me, 3, 0);
        // No answer at all, so each turn runs into its time limit.
        mirror.Decide = _ => null;
        Assert.Equal(SelectBody.Type.eSELECT_BY_TIMEOUT, (await mirror.UntilAsync<MPSC_HO_SelectInfo>(acted => acted.cSeat == 0)).bActionType);
        // The first missed turn only marks the seat; sitting out has to come in a later message,
        // and the next hand must then start without seat 0, whose bit is the lowest.
        await mirror.UntilAsync<MPSC_SeatInfo>(info => info.cSeat == 0 && (info.dwSeatState & MD_ST_SELECT_TIMEOVER) != 0);
        await mirror.UntilAsync<MPSC_SeatInfo>(info => info.cSeat == 0 && (info.dwSeatState & MD_ST_SITOUT) != 0);
        Assert.Equal(0u, (await mirror.UntilAsync<MPSC_StageInfo>()).dwSeatedMark & 1);

        // With bCheck at its default the option is switched off, which brings the player back.
        client.Send(new MPBT_HO_CheckOptionInfo { bType = CheckOptionBody.Type.eCI_SITOUTNEXTHAND });
        // The whole state is compared and not single flags, so a bit left over from the missed
        // turns would fail the test.
        Assert.Equal(18u, (await mirror.UntilAsync<MPSC_SeatInfo>(info => info.cSeat == 0)).dwSeatState);
        await mirror.UntilAsync<MPSC_StageInfo>(stage => (stage.dwSeatedMark & 1) == 1);
    }

    [Fact]
    public async Task The_time_bank_lengthens_a_turn()
    {
        var table = Open(MD_CLIENTTYPE_HO, 6);
        Seat(table, 2);
        var (client, mirror) = await JoinAsync(table, SignUp("player"), 3, 0);
        mirror.Decide = _ => null;
        var prompt = await mirror.UntilAsync<MPSC_HO_SelectReq>();
        var asked = Clock.Passed;
        // The request names the action number of the prompt it wants to lengthen.
        client.Send(new MPCS_TimeBankStart { bReserved = 1, dwActionId = prompt.dwTableActionID });
        await mirror.UntilAsync<MPSC_HO_SelectInfo>(acted => acted.cSeat == 0);
        // The player never acts, so the time from the prompt to the action of seat 0 is the length
        // of the lengthened turn.
        Assert.InRange((Clock.Passed - asked).TotalSeconds, 30, 45);
    }

    [Fact]
    public async Task A_player_who_loses_the_connection_in_a_hand_finds_his_seat_cards_and_turn_again()
    {
        var me = SignUp("player");
        var table = Open(MD_CLIENTTYPE_HO, 6);
        Seat(table, 2, 4);
        // The connection is cut after seat 2 has called, with the big blind still to act. The
        // checks that follow bring the turn round to seat 0 on the flop.
        table.Script.Deal(CardText.Parse("As Ad")).Then(2, Buttons.Call).ThenDrop().Then(4, Buttons.Check).Then(2, Buttons.Check).Then(4, Buttons.Check);
        var (client, mirror) = await JoinAsync(table, me, 3, 0);
        // Reads until the connection ends, so the second join cannot come before the cut.
        while (await client.NextAsync() is { } message)
        {
            mirror.Take(message);
        }

        var (_, again) = await JoinAsync(table, me);
        var snapshot = again.Seen.OfType<MPSC_HO_TableInfo5>().Single();
        // Unlike a watcher, the returning player must get his own two cards with their faces.
        Assert.Equal((0, 2), (snapshot.cSeat, snapshot.rPCard[0].bCount));
        Assert.Equal(CardText.Parse("As Ad"), snapshot.rPCard[0].bCard);

        // His aces could leave him without opponents for the next hand.
        again.Decide = _ => (MD_BTN_FOLD, 0);
        // He is asked to act in the same hand, which proves that the turn was kept for him as
        // well.
        await again.UntilAsync<MPSC_HO_SelectReq>();
        await again.HandsAsync(2);
    }

    [Fact]
    public async Task A_lost_player_gets_his_chips_back_after_a_while()
    {
        var (me, _, watcher) = await LoseConnectionAsync();
        // The countdown for seat 0 is shown to the others first, and only after it the seat is
        // reported free.
        await watcher.UntilAsync<MPSC_TimeInfo>(time => time is { bTimerType: TimeInfoBody.TimerType.eTI_LOCK, bTime: > 0, cSeat: 0 });
        await watcher.UntilAsync<MPSC_SeatInfo>(info => info is { cSeat: 0, dwSeatState: 0 });
        Assert.Equal(0, me.Balance.InPlay);
    }

    [Fact]
    public async Task A_second_lost_connection_has_its_own_minute()
    {
        var (me, table, watcher) = await LoseConnectionAsync();
        // The first countdown must have begun before he returns; otherwise there would be nothing
        // to replace.
        await watcher.UntilAsync<MPSC_TimeInfo>(time => time.bTimerType == TimeInfoBody.TimerType.eTI_LOCK);

        var (client, _) = await JoinAsync(table, me);
        // Puts a gap between the two losses. If the first minute still ran, it would free the seat
        // about 45 seconds after the second loss, which the check for 60 would catch.
        Clock.Advance(TimeSpan.FromSeconds(15));
        var lost = Clock.Passed;
        client.Dispose();
        await watcher.UntilAsync<MPSC_SeatInfo>(info => info is { cSeat: 0, dwSeatState: 0 });
        Assert.True(Clock.Passed - lost >= TimeSpan.FromSeconds(60));
    }

    [Fact]
    public async Task A_room_of_ones_own_starts_by_hand_and_fills_up()
    {
        var me = SignUp("player");
        var (lobby, _) = await LogInAsync("player");
        // Takes a table option that the lobby itself has offered, so the request names an existing
        // number.
        var option = (await lobby.NextAsync<LMSC_TableOptionList>()).table_option.Last(option => option.bSINo == 1);
        // The lobby only hands out the table number; the room is then entered over a second
        // connection to the game server, with a token from a new login.
        var room = await lobby.AskAsync<LMSC_CreateRoomRes>(new LMCS_CreateRoomReq
        {
            create_room = new MS_CreateRoom { bSINo = 1, wTableOptionNo = option.wTableOptionNo, bMaxSeat = 6 }, bAutoSitdownType = 3, cSeat = 3,
        });
        House.Accounts.LogIn("player", "secret", out _, out var token);
        var client = await ConnectAsync(House.VeloraGames);
        var mirror = new TableMirror(client, 6);
        client.Send(new MPCS_CreateRoomReq
        {
            wClientType = 1, wVersionHigh = 1, wVersionLow = 5, wTableNo = room.wTableNo, szUserID = "player", szLoginToken = token,
            bAutoSitdownType = 3, cSeat = 3, bMaxSeat = 6,
        });
        Assert.Equal(CreateRoomAnswer.Code.ER_NO, (await mirror.UntilAsync<MPSC_CreateRoomRes>()).bErrorCode);
        // The owner in seat 3 is shown the start button, and somebody else has to sit down before
        // he presses it.
        await mirror.UntilAsync<MPSC_GameStartReq>(start => start is { cSeat: 3, bShowStartBtn: 1 });
        await mirror.UntilAsync<MPSC_SeatDown2>(seat => seat.rSeatData.nUserNo != me.Number);
        client.Send(new MPCS_GameStartRes());
        await mirror.HandsAsync(1);
    }

    [Fact]
    public async Task Chat_reaches_everybody_and_calls_games_that_no_list_shows()
    {
        var me = SignUp("player");
        var (lobby, _) = await LogInAsync("player");
        var table = Open(MD_CLIENTTYPE_HO, 6);
        var (client, mirror) = await JoinAsync(table, me, 3, 0);
        // This one has no seat, so the chat has to reach watchers too.
        var (_, other) = await JoinAsync(table, SignUp("other"));
        client.Send(new MPBT_SysMsg { bType = SysMsgBody.Type.eB_CHAT, pMsg = "(hi!)" });
        var chat = await other.UntilAsync<MPBT_SysMsg>();
        // The sender asks for plain chat; the table passes it on as a player's and adds his seat.
        Assert.Equal((SysMsgBody.Type.eB_CHAT_PLAYER, 0, "(hi!)"), (chat.bType, chat.cSeat, chat.pMsg));
        client.Send(new MPCS_VoiceNoticeReq { nVoiceRecordSeconds = 3 });
        Assert.Equal(me.Number, (await other.UntilAsync<MPSC_VoiceNoticeInfo>()).nUserNo);

        // The same chat message with a slash calls for a game. The notice arrives at the lobby
        // connection, and its table number must lead to a table of that kind.
        client.Send(new MPBT_SysMsg { bType = SysMsgBody.Type.eB_CHAT, pMsg = "/stud" });
        var called = (await lobby.NextAsync<LMSC_EntranceNotice>()).access_info;
        Assert.Equal(MD_CLIENTTYPE_SC, House.Floor.Find(Family.Velora, called.tableInfo.wTableNo)!.Stakes.Kind);
    }

    [Fact]
    public async Task A_table_rests_when_nobody_looks_and_has_a_hand_under_way_for_the_next_visitor()
    {
        var table = Open(MD_CLIENTTYPE_HO, 6);
        Seat(table, 0, 2, 4);
        var (client, mirror) = await JoinAsync(table, SignUp("player"));
        await mirror.HandsAsync(1);
        client.Dispose();
        // The table has to notice the loss first, so that the following two minutes pass without
        // anybody watching.
        await UntilAsync(() => table.IsUnwatched);
        Clock.Advance(TimeSpan.FromMinutes(2));
        // The stage is read right after the join, before the clock is touched again, so the hand
        // must already be under way when the visitor arrives.
        var stage = (await JoinAsync(table, SignUp("other"))).Mirror.Stage;
        Clock.Advance(TimeSpan.Zero);
        Assert.InRange(stage, 2u, 4u);
    }

    [Fact]
    public async Task A_quick_fold_takes_the_player_and_his_chips_to_another_table()
    {
        var me = SignUp("player");
        var (table, next) = (Open(MD_CLIENTTYPE_HO, 6, family: Family.Quarmel), Open(MD_CLIENTTYPE_HO, 6, family: Family.Quarmel));
        Seat(table, 1, 2);
        Seat(next, 1, 2);
        var (client, mirror) = await JoinAsync(table, me, MD_APST_SITDOWN, 0);
        await mirror.HandsAsync(2);
        // Measured after two hands, since these may already have won or lost him chips.
        var all = me.Balance.Chips + me.Balance.InPlay;
        client.Send(new MPCS_HO_QUICKFOLD_REQ());
        // The house proposes a table, and the client agrees by sending back the same number.
        client.Send(new MPCS_HO_TABLEMOVE_RES { wTableNo = (await mirror.UntilAsync<MPSC_HO_TABLEMOVE_REQ>()).wTableNo });
        var chips = (await mirror.UntilAsync<MPSC_HO_TABLEMOVE_NOTICE>()).n64InplayMoney;
        var snapshot = await mirror.UntilAsync<MPSC_HO_TABLE_INFO>();
        // The chips named in the notice must lie in front of him at the new table.
        Assert.Equal((next.Number, chips), (snapshot.dwTableNo, snapshot.rSeatData[snapshot.cSeat].n64Account));
        Assert.DoesNotContain(table.Sitters, sitter => sitter.Player == me);
        // Folding and moving may cost what he had put in, up to ten big blinds, but can never add
        // chips.
        Assert.InRange(me.Balance.Chips + me.Balance.InPlay, all - 10 * table.Stakes.BigBlind, all);
        await mirror.HandsAsync(2);
    }

    [Fact]
    public async Task A_transfer_names_the_next_table_and_pays_the_chips_back()
    {
        var me = SignUp("player");
        var (table, next) = (Open(MD_CLIENTTYPE_HO, 6), Open(MD_CLIENTTYPE_HO, 6));
        var (_, mirror) = await JoinAsync(table, me, 3, 0);
        table.SendTo(me, next);
        Assert.Equal(next.Number, (await mirror.UntilAsync<MPSC_TransferInfo>()).trans_data.wTableNo);
        // The test seats nobody else, so no chip could be lost and the full starting sum has to
        // return.
        Assert.Equal((AccountBook.StartChips, 0), (me.Balance.Chips, me.Balance.InPlay));
    }

    /// <summary>The player of seat 0 is cut off as a hand begins, while another watches.</summary>
    private async Task<(Account Me, Table Table, TableMirror Watcher)> LoseConnectionAsync()
    {
        var me = SignUp("player");
        var table = Open(MD_CLIENTTYPE_HO, 6);
        Seat(table, 2, 4);
        var (client, mirror) = await JoinAsync(table, me, 3, 0);
        var (_, watcher) = await JoinAsync(table, SignUp("other"));
        // Waiting for the start of a hand makes sure that seat 0 has chips at stake when the
        // connection drops without a goodbye.
        await mirror.UntilAsync<MPSC_StageInfo>();
        client.Dispose();
        return (me, table, watcher);
    }
}
