/*
 * Runs a client against a house in the same process and checks what the player sees when he or
 * others join, leave, move or lose the connection. A test opens a house table, goes there with
 * GoAsync and then either plays through the client's own keys or pushes protocol messages at it
 * with Tell. Messages, animations and answers arrive over time, so UntilAsync and SeeAsync wait
 * for a state before the asserts read it. Many tests end by checking that Faults is empty.
 */
using Skivo.Client.Seats;
using Skivo.Client.Seats.Poker;
using Skivo.Platform.Effects;
using Skivo.Platform.Input;
using Skivo.Platform.Widgets;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;
using static Skivo.Protocol.GameCommon.VLDefine;
using HouseTable = Skivo.House.Games.Table;

namespace Skivo.Client.Tests.Holdem;

public sealed class ComingAndGoingTests : HoldemTest
{
    [Fact]
    public async Task A_watcher_is_offered_the_free_seats_until_he_has_one()
    {
        await GoAsync(OpenTable(6, [2, 4]));
        // Six seats less the two taken ones leave four offers. After sitting down none may remain,
        // although three seats are still free.
        Assert.Equal(4, Texts.Count(text => text == "Sit here"));
        await SitDownAsync(0);
        Assert.DoesNotContain("Sit here", Texts);
    }

    [Fact]
    public async Task A_seat_stays_reserved_while_others_come_and_go()
    {
        var table = OpenTable(6, [2]);
        await GoAsync(table);
        // Seat 4 is taken and marked as reserved for a buy-in. The two events that follow, seat 2
        // being emptied and the player sitting down on seat 0, must not wipe that mark.
        table.Tell(Player, new MPSC_SeatDown2 { cSeat = 4, rSeatData = new MS_SeatData2 { nUserNo = 5, dwSeatState = MD_ST_SITDOWN | MD_ST_BUYIN_RESERVE } });
        table.Tell(Player, new MPSC_SeatInfo { cSeat = 2 });
        await SitDownAsync(0);
        Assert.Single(Texts, Text("UI_RESERVED"));

        // A seat info with no user and no state empties the seat, and this ends the reservation.
        table.Tell(Player, new MPSC_SeatInfo { cSeat = 4 });
        await UntilAsync(() => Find(Text("UI_RESERVED")) == null, "the end of the reservation");
    }

    [Fact]
    public async Task A_table_that_is_told_anew_keeps_nothing_of_a_seat_that_is_gone()
    {
        var table = OpenTable(9, []);
        await GoAsync(table);
        await SitDownAsync(8);
        // These three messages bring up the keys for coming back, starting and buying in at seat
        // 8, so that there is something to be left over.
        table.Tell(Player, new MPSC_SeatInfo { cSeat = 8, dwSeatState = MD_ST_SITOUT });
        table.Tell(Player, new MPSC_GameStartReq { cSeat = 8, bShowStartBtn = 1 });
        table.Tell(Player, new MPSC_BuyinInfo { cSeat = 8, n64Min = 1_000, n64Max = 9_000, n64Account = 9_000 });
        string[] keys = ["_objImBack", "_btnStart", "_objSitOut", "_btnOk"];
        await UntilAsync(() => keys.All(key => Find(key) != null), "the keys of my seat");

        // The table shrinks from nine seats to five, so seat 8 no longer exists, and the table
        // info with cSeat -1 makes the player a watcher. Keys tied to the old seat have to go, and
        // all five seats are offered again.
        table.Tell(Player, new MPSC_HO_TableOption { bMaxPlayer = 5, n64SBlind = 1_000, n64BBlind = 2_000 });
        table.Tell(Player, new MPSC_HO_TableInfo { cSeat = -1, cCurrentSeat = -1 });
        await UntilAsync(() => Slot.bMaxUser == 5 && keys.All(key => Find(key) == null), "a watcher's table");
        Assert.Equal(5, Texts.Count(text => text == "Sit here"));
        Assert.Empty(Faults);
    }

    [Fact]
    public async Task Whoever_comes_back_to_his_bet_can_still_wish_to_run_it_twice()
    {
        var table = OpenTable(6, []);
        await GoAsync(table);
        // The snapshot puts the player back on seat 0 with 2,000 already bet. The options are told
        // first, because they carry the run-it-twice flag under which the switch is expected to be
        // enabled.
        var snapshot = new MPSC_HO_TableInfo5 { cSeat = 0, cCurrentSeat = -1 };
        (snapshot.rSeatData[0].nUserNo, snapshot.rSeatData[0].dwSeatState, snapshot.n64PBet[0]) = (App.GlobalData.g_iMyUserNo, MD_ST_SITPLAY, 2_000);
        table.Tell(Player, new MPSC_HO_TableOption { bMaxPlayer = 6, bOptionType = MD_GAME_TYPE2_RUN_IT_TWICE, n64SBlind = 1_000, n64BBlind = 2_000 });
        table.Tell(Player, snapshot);
        await UntilAsync(() => Total == 2_000, "my bet");
        Assert.True(((Control)Find("_objRunItTwice")!.Widget!).IsEnabled);
    }

    [Theory]
    [InlineData(9, Family.Velora)]
    [InlineData(6, Family.Velora)]
    [InlineData(5, Family.Velora)]
    [InlineData(6, Family.Quarmel)]
    public async Task Whoever_comes_during_a_hand_sees_it_as_it_is(int seats, Family family)
    {
        for (var visit = 0; visit < 4; visit++)
        {
            // Seats 1 to seats - 1 are filled, for example 1 to 5 at a table of six, which leaves
            // seat 0 free and the player a watcher. A new table for every visit lets him arrive at
            // another point of play.
            var table = OpenTable(seats, [.. Enumerable.Range(1, seats - 1)], family);
            await GoAsync(table);
            // Comparison binds tighter than ==, so the last term reads: chips lie on the felt
            // exactly when at least two players show the all-in effect. The terms before it demand
            // that felt and total agree and that no chip is missing against the house.
            await AgreeAsync(table, () => OnTheFelt == Total && Stacks.Sum() + OnTheFelt == HeldAt(table).Sum()
                && OnTheFelt > 0 == Slot.lUser.Count(user => user.IsAllinBattleEffect()) >= 2);

            // The script is open only for the one hand played here and is closed again before the
            // second comparison.
            table.Script.IsClosed = false;
            await PlayAsync(1, keys => keys[0]);
            table.Script.IsClosed = true;
            await AgreeAsync(table);
            await PressAsync(Key.Escape);
            await UntilAsync(() => App.GameManager.ListTargetGameInfo.Count == 0, "the lobby");
        }

        Assert.Empty(Faults);
    }

    [Fact]
    public async Task A_lost_connection_is_offered_back_in_the_middle_of_the_hand()
    {
        var table = OpenTable(6, [2, 4]);
        table.Script.Deal(Parse("As Ad 7c 2d Kh Kd"));
        await GoAsync(table);
        await SitDownAsync(0);
        await UntilAsync(() => Find("_objFold") != null, "my turn");
        // Stacks and felt are noted while the table waits for the player's own move, so the same
        // numbers can be expected after the reconnect.
        var (stacks, felt) = (Stacks, OnTheFelt);

        House.VeloraGames.DropAll();
        await ClickAsync("Yes");
        await UntilAsync(() => Find("_objFold") != null, "my turn again");
        Assert.Equal((0, felt), (Game.bMySeat, OnTheFelt));
        Assert.Equal(stacks, Stacks);
        await PlayAsync(2, keys => keys[0], () => Assert.Equal(HeldAt(table), Stacks));
        Assert.Empty(Faults);
    }

    [Fact]
    public async Task Enter_leads_back_to_a_lost_table_while_the_lobby_still_waits_for_its_lists()
    {
        await GoAsync(OpenTable(6, [2, 4]));
        await SitDownAsync(0);

        // As with a second lobby that has no tables.
        App.LobbyManager.isQMTableListRes = false;
        House.VeloraGames.DropAll();
        // Waits for both the loading state and a button that can be clicked. Enter pressed any
        // sooner would not test the question lying over the waiting lobby.
        await UntilAsync(() => App.PopupManager.LoadingCount > 0 && Find("_btnOk")?.Widget is Button yes && App.Stage.Input.CanClick(yes), "the question over the waiting lobby");

        await PressAsync(Key.Enter);
        await UntilAsync(() => TableOf(Me) is { IsSeated: true }, "my seat");
    }

    [Fact]
    public async Task Whoever_sits_down_waves_to_the_table()
    {
        await GoAsync(OpenTable(6, [2, 4]));
        // Clicks the seat directly, since the greeting is short and has to be watched from the
        // start.
        Slot.lSit[0].OnSitButtonClick();
        await UntilAsync(() => Face(0) == "0", "the greeting");
        Assert.Empty(Slot.Object.AllBelow<ChatBubble>());
        await UntilAsync(() => Face(0) == "", "the end of it");
    }

    [Fact]
    public async Task A_player_sits_out_and_comes_back_and_leaves_for_good()
    {
        var table = OpenTable(6, [2, 4]);
        await GoAsync(table);
        await SitDownAsync(0);
        await ClickAsync("_objSitOut");
        await SeeAsync("_objImBack", 300);
        await ClickAsync("_objImBack");
        await UntilAsync(() => Find("_objFold") != null, "my turn", 300);

        await PressAsync(Key.Escape);
        await ClickAsync("OK");
        await UntilAsync(() => App.GameManager.ListTargetGameInfo.Count == 0, "the lobby");
        // The house must free seat 0 at once, leaving only its own players on 2 and 4. Going back
        // then shows the table as a watcher with seat -1, not as a returning player.
        await UntilAsync(() => table.Sitters.Select(sitter => sitter.Seat).SequenceEqual([2, 4]), "the free seat", 1);
        await GoAsync(table);
        Assert.Equal((sbyte)-1, Game.bMySeat);
        Assert.Empty(Faults);
    }

    [Fact]
    public async Task Who_gives_his_seat_back_leaves_without_a_question_before_the_server_has_heard_of_it()
    {
        await GoAsync(OpenTable(6, [2, 4]));
        Slot.lSit[0].OnSitButtonClick();
        await SeeAsync("Sit down");
        // With 3 on the way to the house and a limit of 1 on the wait for the lobby, the client
        // has to leave before any answer can come. The first Escape turns the buy-in down, the
        // second leaves without an "OK" to click.
        House.VeloraGames.Line.ToHouse = 3;
        await PressAsync(Key.Escape);
        await RunAsync(0.5);
        await PressAsync(Key.Escape);
        await UntilAsync(() => App.GameManager.ListTargetGameInfo.Count == 0, "the lobby", 1);
        Assert.Empty(Faults);
    }

    [Theory]
    [InlineData(Family.Velora)]
    [InlineData(Family.Quarmel)]
    public async Task A_player_who_is_sent_to_another_table_finds_himself_there(Family family)
    {
        var (first, second) = (OpenTable(6, [2, 4], family), OpenTable(9, [1, 3, 5, 6], family));
        await GoAsync(first);
        await SitDownAsync(0);
        await PlayAsync(1, keys => keys[0]);
        first.SendTo(Player, second);
        // Searches from the root, because for a moment there may be no table that Game could
        // return. The new table is known by its nine seats and by the stacks of its four house
        // players.
        await UntilAsync(() => App.Stage.Root.GetBelow<UserSlot>() is { bMaxUser: 9 } && Stacks.Count(stack => stack > 0) >= 4, "the other table");
        await PlayAsync(1, keys => keys[0], () => Assert.Equal(HeldAt(second), Stacks));
        // A Quarmel player arrives seated, a Velora player as a watcher. In both cases the old
        // table keeps just its own two players and the client holds one table, not two.
        Assert.Equal(family == Family.Quarmel, Game.IsSeated);
        Assert.Equal([2, 4], first.Sitters.Select(sitter => sitter.Seat));
        Assert.Single(App.GameManager.ListTargetGameInfo);
        Assert.Empty(Faults);
    }

    [Fact]
    public async Task Whoever_opens_a_room_starts_its_game()
    {
        var table = OpenTable(6, [2, 4]);
        table.WaitsForStart = true;
        await GoAsync(table);
        await SitDownAsync(0);
        await ClickAsync("Start the game");
        await UntilAsync(() => Find("_objFold") != null, "my turn");
        Assert.Null(Find("_btnStart"));
    }

    [Fact]
    public async Task A_full_table_offers_its_waiting_list()
    {
        var table = OpenTable(5, [0, 1, 2, 3, 4]);
        await GoAsync(table);
        await ClickAsync("_objJoinWaitList");
        // The house's queue is checked first and the vanished key second, so the offer ends
        // because the player is really on the list.
        await UntilAsync(() => table.Queue.Contains(Player), "the waiting list");
        await UntilAsync(() => Find("_objJoinWaitList") == null, "the end of the offer");
        Assert.Empty(Faults);
    }

    /// <summary>Has the table wait until it is seen as it is.</summary>
    private async Task AgreeAsync(HouseTable table, Func<bool>? isRight = null)
    {
        // Play is halted so that the client can catch up with a state that no longer moves;
        // otherwise the two sides could differ merely by what is still under way.
        House.Manners.StandsStill = true;
        // Without isRight the Invoke yields null, which is not false, so only the stacks are
        // compared.
        await UntilAsync(() => Stacks.SequenceEqual(table.SightOf(Player).Stacks) && isRight?.Invoke() != false, "the true chips", 10);
        House.Manners.StandsStill = false;
    }

    /// <summary>
    /// Name of the emoticon now playing at a seat, or an empty string once it has ended.
    /// </summary>
    private string Face(int seat) => ((Effect)Slot.lUser[seat].Object.FindAnywhere("_panelEmoticon")!.Widget!).Current;
}
