/*
 * Plays the lobby against a simulated house with two families of tables, Velora and Quarmel. Most
 * tests click a key by its caption or object name, wait with ConnectionAsync for the table that
 * the client heads for, and compare it with the table that House.Floor keeps under that number.
 * Others watch the waiting list from both ends, as the table's Queue in the house and as
 * listWaitInfo in the client. As messages take time, the tests wait for a condition before they go
 * on. OpenFullTableAsync prepares the waiting list's tests, and HitAsync clicks at a chosen moment
 * without waiting.
 */
using System.Globalization;
using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Client.Lobby.Rooms;
using Skivo.House.Games;
using Skivo.Platform.Input;
using Skivo.Platform.Widgets;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;
using static Skivo.Client.Core.TargetGameTable;

namespace Skivo.Client.Tests.Lobby;

public sealed class LobbyPlayTests : LobbyTest
{
    /// <summary>
    /// The three kinds that the Hold'em tab counts together.
    /// </summary>
    private static readonly int[] Holdem = [VLDefine.MD_CLIENTTYPE_HO, VLDefine.MD_CLIENTTYPE_AN_HO, VLDefine.MD_CLIENTTYPE_SHORTDECK];

    [Fact]
    public async Task The_tables_of_both_lobbies_follow_the_house()
    {
        await SeeCountAsync(() => Tables(Family.Velora, Holdem).Count() + Tables(Family.Quarmel, Holdem).Count());

        // A short deck table has to turn up under Hold'em too, the tab that is open here.
        var stakes = Stakes.All.First(stakes => stakes is { Family: Family.Velora, Kind: VLDefine.MD_CLIENTTYPE_SHORTDECK });
        var table = OpenListed(() => House.Floor.Open(stakes));
        await UntilAsync(() => List.Lists(table.Number), "the new table");
        House.Floor.Close(table);
        await UntilAsync(() => !List.Lists(table.Number), "the end of the table");

        await ClickAsync("Omaha");
        await SeeCountAsync(() => Tables(Family.Velora, VLDefine.MD_CLIENTTYPE_OH).Count());
        await ClickAsync("Hold'em");
        await ClickAsync("selectbox_Stake");
        await PressAsync(Key.Down);
        await PressAsync(Key.Down);
        await PressAsync(Key.Enter);
        // The chosen stakes leave only Velora tables with a small blind of up to 250,000, whereas
        // the Quarmel tables stay in the count whatever their blinds.
        await SeeCountAsync(() => Tables(Family.Velora, Holdem).Count(table => table.Stakes.SmallBlind <= 250_000) + Tables(Family.Quarmel, Holdem).Count());
    }

    [Theory]
    [InlineData("join", eJoinType.ROOM_CONNECT_JOIN)]
    [InlineData("watch", eJoinType.ROOM_CONNECT_JOIN_WATCH)]
    [InlineData("Join table", eJoinType.ROOM_CONNECT_JOIN)]
    [InlineData("Watch", eJoinType.ROOM_CONNECT_JOIN_WATCH)]
    public async Task Each_key_of_a_table_leads_there(string key, eJoinType expected)
    {
        var number = List.SelectedTable;
        // Names in small letters belong to the keys in the rows and carry the table's number, so
        // "join" at table 12 is "join12". The others are captions beside the list and act on the
        // selected table.
        await ClickAsync(char.IsLower(key[0]) ? key + number.ToString(CultureInfo.InvariantCulture) : key);
        var table = await ConnectionAsync();
        Assert.Equal((number, expected, 0), (table._iTableNo, table._bJoinType, table._bSeatType));
    }

    [Fact]
    public async Task A_free_seat_of_the_chosen_table_is_taken_at_once()
    {
        var (number, seats) = (List.SelectedTable, App.LobbyManager.FindTable(List.SelectedTable)!.bMaxSeat);
        await ClickAsync("_free");
        var table = await ConnectionAsync();
        Assert.Equal((number, VLDefine.MD_APST_NONE), (table._iTableNo, table._bSeatType));
        // Seats count from zero, so a table of 9 has 0 to 8.
        Assert.InRange(table.cSeat, 0, seats - 1);
    }

    [Fact]
    public async Task No_seat_can_be_taken_before_it_is_known_who_sits_at_the_table()
    {
        // The table must differ from the selected one, or selecting it would ask for nothing new.
        // It also needs somebody sitting there, since the last check expects fewer free seats than
        // chairs.
        var table = Tables(Family.Velora, Holdem).Select(table => App.LobbyManager.FindTable(table.Number)!)
            .First(table => table.iTableNo != List.SelectedTable && table.bSeatCount > 0 && App.LobbyManager.AccessTo(table) == TableAccess.Join);
        // Holds the lobby's messages to the client back, so that half a second after the selection
        // the sitters are still unknown.
        House.VeloraLobby.Line.ToClient = 1;
        List.Select(table);
        await RunAsync(0.5);
        Assert.Equal(0, Offered());
        await UntilAsync(() => Offered() > 0, "the free seats");
        Assert.True(Offered() < table.bMaxSeat);

        int Offered() => App.Stage.Root.AllBelow<SeatSpot>().Count(seat => seat.Object.GetBelow<Button>() is { IsEnabled: true });
    }

    [Fact]
    public async Task Play_now_leads_to_a_table_that_the_player_can_pay()
    {
        await ClickAsync("_mainKey");
        var table = await ConnectionAsync();
        Assert.InRange(App.LobbyManager.FindTable(table._iTableNo)!.EnterFee, 1, Player.Balance.Chips);
        var found = House.Floor.Find(Family.Velora, table._iTableNo)!;
        // Play now is stricter than the entrance fee: the usual buy-in may take at most half of
        // the chips. With 1,000 chips that is 500.
        Assert.InRange(found.Stakes.UsualBuyIn, 1, Player.Balance.Chips / 2);
        // At least five players for company, and at least one seat left to take.
        Assert.InRange(found.Sitters.Count, 5, found.Seats - 1);
    }

    [Fact]
    public async Task Blackjack_shows_its_boxes_from_left_to_right_and_play_now_finds_stakes_that_matter()
    {
        await ClickAsync("Blackjack");
        await UntilAsync(() => Boxes().Length == 3, "the boxes");
        // The signs of the X positions, in the order of the scene: left, middle, right.
        Assert.Equal([-1, 0, 1], Boxes());
        await ClickAsync("_mainKey");
        var found = House.Floor.Find(Family.Velora, (await ConnectionAsync())._iTableNo)!;
        // There is a lower limit as well: a player with 1,000 chips is led to a buy-in between 250
        // and 500.
        Assert.InRange(found.Stakes.UsualBuyIn, Player.Balance.Chips / 4, Player.Balance.Chips / 2);

        int[] Boxes() => [.. App.Stage.Root.AllBelow<SeatSpot>().Select(seat => Math.Sign((int)seat.Object.X))];
    }

    [Fact]
    public async Task The_practice_panel_promises_the_buy_in_of_the_blinds_that_fit()
    {
        // A hundred big blinds of this option would be 200. The panel has to keep to the blinds it
        // shows, and a hundred times $20 is $2,000.
        House.QuarmelMembers.TellAll(new LMSC_BLINDOPTION_INFO { bSendAll = Piece.First, arrBlindInfo = [new() { wBlindPotionNo = 1, bGameType = 1, n64BigBlind = 2, wSuiteBuyinMulti = 100 }] });
        await RunAsync(1);
        await ClickAsync("btn_Practice");
        await SeeAsync("lblBuyin");
        Assert.Equal(["$10 / $20", "$2,000"], ((string[])["lblStake", "lblBuyin"]).Select(name => ((Label)Find(name)!.Widget!).Text));
    }

    [Fact]
    public void The_house_asks_for_the_buy_ins_that_rows_and_practice_panel_promise()
    {
        foreach (var table in Tables(Family.Velora, [.. Holdem, VLDefine.MD_CLIENTTYPE_OH]))
        {
            var row = App.LobbyManager.FindTable(table.Number)!;
            Assert.Equal((row.EnterFee, row.lDefaltBuyin), (table.Stakes.LeastBuyIn, table.Stakes.UsualBuyIn));
        }

        foreach (var table in Tables(Family.Quarmel, Holdem))
        {
            // The client lists Quarmel tables under the house's number plus this constant, which
            // keeps the two families apart in one list. Every way back to the house has to
            // subtract it again.
            var row = App.LobbyManager.FindTable(table.Number + Define.CHAGE_QM_ROOM_NUM)!;
            // Here the limits follow from the big blind: at 100, the least buy-in is 2,000 and the
            // usual one 5,000.
            Assert.Equal((20 * row.BBlindMoney, 50 * row.BBlindMoney, row.lDefaltBuyin), (table.Stakes.LeastBuyIn, table.Stakes.UsualBuyIn, table.Stakes.UsualBuyIn));
        }
    }

    [Fact]
    public async Task Practice_leads_to_the_table_that_the_other_lobby_chooses()
    {
        await ClickAsync("btn_Practice");
        await SeeAsync("Practice table");
        await RunAsync(1);
        await PressAsync(Key.Enter);
        var table = await ConnectionAsync(Family.Quarmel);
        // The connection carries the client's number, so the constant comes off before the house
        // is asked.
        var chosen = House.Floor.Find(Family.Quarmel, table._iTableNo - Define.CHAGE_QM_ROOM_NUM)!;
        Assert.Equal((chosen.Stakes.Number, VLDefine.MD_APST_SITDOWN), (table.wBlindOptionNo, table._bSeatType));
    }

    [Fact]
    public async Task A_fifth_table_is_refused()
    {
        // Four entries are enough to reach the limit; no table has to be opened for them.
        for (var i = 1; i <= 4; i++)
        {
            App.GameManager.AddGameInfo(i, new TargetGameTable());
        }

        await ClickAsync("_mainKey");
        await SeeAsync(App.StringPack.GetString("ERROR_MAX_MULTI_ROOM_COUNT"));
        // The refusal has to come before any join is noted, not just show its message.
        Assert.Null(App.AssignManager.GetJoinGameInfo(1));
    }

    [Fact]
    public async Task A_room_of_ones_own_is_opened_and_entered()
    {
        await ClickAsync("btn_CreateRoom");
        await ClickAsync("9");
        await ClickAsync("Turbo");
        await ClickAsync("Create");
        var table = await ConnectionAsync();
        var room = House.Floor.Find(Family.Velora, table._iTableNo)!;
        // Masking leaves only the bit for speed, so other options of the room do not disturb the
        // comparison.
        Assert.Equal((9, VLDefine.MD_GAME_TYPE2_HIGHSPEED), (room.Seats, room.Options & VLDefine.MD_GAME_TYPE2_HIGHSPEED));
        Assert.Equal((eJoinType.ROOM_CONNECT_CREATE, 3), (table._bJoinType, table._bSeatType));
        // The player must be able to pay 200 small blinds: at a small blind of 5,000 that is
        // 1,000,000 chips.
        Assert.InRange(room.Stakes.SmallBlind * 200, 1, Player.Balance.Chips);
    }

    [Fact]
    public async Task Other_games_open_a_room_at_the_highest_stakes_that_the_chips_cover()
    {
        await ClickAsync("Omaha");
        await ClickAsync("btn_CreateRoom");
        await ClickAsync("OK");
        var room = House.Floor.Find(Family.Velora, (await ConnectionAsync())._iTableNo)!;
        // Works out the expected stakes independently of the client: the largest small blind whose
        // 200-fold the chips still cover.
        var highest = Stakes.All.Where(stakes => stakes is { Family: Family.Velora, Kind: VLDefine.MD_CLIENTTYPE_OH } && stakes.SmallBlind * 200 <= Player.Balance.Chips)
            .MaxBy(stakes => stakes.SmallBlind);
        Assert.Equal((highest, 6), (room.Stakes, room.Seats));
    }

    [Fact]
    public async Task Whoever_wants_a_seat_at_a_full_table_waits_for_it()
    {
        var full = await OpenFullTableAsync();
        await ClickAsync("Join waiting list");
        await SeeAsync("Leave waiting list");
        await SeeAsync("Tester");
        Assert.Contains(Player, full.Queue);

        // The key is disabled for a while after a click, so an earlier click on it would have no
        // effect.
        await UntilAsync(() => Find("_btnAction")!.Get<Button>()!.IsEnabled, "the end of the key's rest");
        await ClickAsync("Leave waiting list");
        await SeeAsync("Join waiting list");
        // Both ends are checked, because the client's own list could be empty while the house
        // still keeps the player.
        Assert.DoesNotContain(Player, full.Queue);
        Assert.Empty(App.LobbyManager.listWaitInfo);
    }

    [Theory]
    [InlineData(0.1)]
    [InlineData(0.4)]
    [InlineData(1.5)]
    public async Task A_second_click_does_not_leave_the_waiting_list_again(double pause)
    {
        var full = await OpenFullTableAsync();
        await ClickAsync("Join waiting list");
        await RunAsync(pause);
        // Hits the same spot again, where the key for leaving may stand by now. The pauses try
        // this at once, a little later and after a longer wait.
        await HitAsync();
        await SettleAsync();
        Assert.Contains(Player, full.Queue);
    }

    [Fact]
    public async Task What_a_tab_brings_takes_a_click_as_soon_as_it_seems_to_be_there()
    {
        await ClickAsync("Tournament");
        await RunAsync(2);
        // Finer frames, so that the short delays below are met closely.
        FrameTime = 1.0 / 60;
        await ClickAsync("Omaha");
        var row = List.Rows.ElementAt(2);
        // The pointer goes there before the rows have settled, and the click comes after a fixed
        // time instead of waiting until the row can be reached.
        App.Stage.Input.MovePointer(row.WorldPosition);
        await RunAsync(0.9);
        await HitAsync();
        Assert.Equal(((Label)row.FindAnywhere("uiNo")!.Widget!).Text, $"{List.SelectedTable}");

        await ClickAsync("Tournament");
        await RunAsync(2);
        // The large key of the next tab takes the place of this one, so its position is noted
        // while the old key is still there.
        var place = Find("My tickets")!.WorldPosition;
        await ClickAsync("Omaha");
        App.Stage.Input.MovePointer(place);
        await RunAsync(0.7);
        await HitAsync();
        await ConnectionAsync();
    }

    [Fact]
    public async Task A_full_table_can_be_entered_as_a_player_and_offers_its_waiting_list_there()
    {
        var full = await OpenFullTableAsync();
        await ClickAsync("Go to table");
        await ClickAsync("_objJoinWaitList");
        await UntilAsync(() => full.Queue.Contains(Player), "a place on the waiting list");
    }

    [Fact]
    public async Task Who_loses_the_line_to_the_table_waits_on_and_can_give_that_up_in_the_lobby()
    {
        var full = await OpenFullTableAsync();
        await ClickAsync("Go to table");
        await ClickAsync("_objJoinWaitList");
        await UntilAsync(() => App.LobbyManager.listWaitInfo.Count > 0, "a place on the waiting list");
        House.VeloraGames.DropAll();
        await SeeAsync("btn_CreateRoom");
        // The row has to be back first, since the table is looked up and selected on the next
        // line.
        await UntilAsync(() => List.Lists(full.Number), "the table in the list");
        List.Select(App.LobbyManager.FindTable(full.Number));
        await ClickAsync("Waiting list");
        await ClickAsync("Leave waiting list");
        await SeeAsync("Join waiting list");
        Assert.DoesNotContain(Player, full.Queue);
    }

    [Fact]
    public async Task Who_waits_at_the_table_sees_his_place_and_gets_the_seat_that_becomes_free_unless_he_brings_no_chips()
    {
        var full = await OpenFullTableAsync();
        await ClickAsync("Join waiting list");
        await SeeAsync("Leave waiting list");
        await ClickAsync("Go to table");
        // First of one in the queue.
        await SeeAsync("1 / 1");

        // One player leaves, which makes room for the one who waits.
        full.Go();
        await UntilAsync(() => App.LobbyManager.listWaitInfo.Count == 0 && Find("1 / 1") == null, "the end of the waiting");
        await SeeAsync("Buy in");
        // The seat is held for the player while the question about the buy-in is still open.
        Assert.True(full.HasSeated(Player));
        // This first Escape declines the buy-in and so gives up the reserved seat; a negative seat
        // number shows that it is gone. The second one leaves the table for the lobby.
        await PressAsync(Key.Escape);
        await UntilAsync(() => App.GameManager.GetMySeatNo(1) < 0, "the end of the reservation");
        await PressAsync(Key.Escape);
        await SeeAsync("btn_CreateRoom");
    }

    [Fact]
    public async Task A_table_that_opens_closes_the_lobbys_popups_but_not_what_is_still_to_be_read()
    {
        var full = await OpenFullTableAsync();
        App.PopupManager.CreatePopup_Ok("A gift has come");
        App.PopupManager.CreatePopup_OkCancel("Open a table?");
        // Called directly, so that no click has to get past the popups.
        App.LobbyManager.JoinTable(full.Number);
        await SeeAsync("GameScene");
        // The table's details and the question belong to the lobby and disappear, while the plain
        // message stays until it has been read.
        Assert.Equal((false, false, true), (Find("TableInfoDetail") != null, Find("Open a table?") != null, Find("A gift has come") != null));
    }

    [Fact]
    public async Task Another_tab_asks_again_for_a_table_list_that_is_missing()
    {
        // Takes away the record behind the list, so the right count can only appear if the change
        // of tab has brought a new one.
        App.DataHelper.Remove<GameTableList>();
        await ClickAsync("Omaha");
        await SeeCountAsync(() => Tables(Family.Velora, VLDefine.MD_CLIENTTYPE_OH).Count());
    }

    [Fact]
    public Task The_service_is_told_where_notifications_go() => UntilAsync(() => App.AndroidManager.bTokenSent, "the registration");

    [Fact]
    public async Task Escape_closes_what_is_open_and_then_asks()
    {
        await ClickAsync("selectbox_Game");
        // Must close only the open selection; the exit question would otherwise stand before the
        // key that is clicked next.
        await PressAsync(Key.Escape);
        await ClickAsync("btn_CreateRoom");
        await SeeAsync("Turbo");
        await PressAsync(Key.Escape);
        await UntilAsync(() => Find("Turbo") == null, "the end of the panel");
        await PressAsync(Key.Escape);
        await SeeAsync(App.StringPack.GetString("STRING_MSG_EXIT_GAME"));
    }

    /// <summary>
    /// Opens a Hold'em table, fills its seats and selects it with its waiting list in view, so
    /// callers can go on with "Join waiting list" at once. The returned table is the house's own,
    /// whose Queue shows who is waiting.
    /// </summary>
    private async Task<Skivo.House.Games.Table> OpenFullTableAsync()
    {
        var stakes = Stakes.All.First(stakes => stakes is { Family: Family.Velora, Kind: VLDefine.MD_CLIENTTYPE_HO, SmallBlind: 300_000 });
        var full = OpenListed(() => House.Floor.Open(stakes));
        full.Script.IsClosed = true;
        // Takes as many invented players as there are seats and fails here if one is turned away,
        // rather than later with a table that is not full.
        Assert.All(House.Accounts.Invented.Take(full.Seats), player => Assert.True(full.Come(player, -1, full.Stakes.UsualBuyIn)));
        // The order matters: the table is looked up only once it is listed. The seat count follows
        // by message, so being listed alone does not mean that the client knows it as full.
        await UntilAsync(() => List.Lists(full.Number) && App.LobbyManager.FindTable(full.Number)!.bSeatCount == full.Seats, "the full table");
        List.Select(App.LobbyManager.FindTable(full.Number));
        await ClickAsync("Waiting list");
        await SeeAsync("Join waiting list");
        return full;
    }

    // Where the pointer is, without waiting for anything.
    private async Task HitAsync()
    {
        App.Stage.Input.PressPointer();
        // Gives the client time to see the pointer held down before it is released.
        await RunAsync(0.05);
        App.Stage.Input.ReleasePointer();
    }

    /// <summary>
    /// The count comes as a function and is taken anew at each look, because the house may open or
    /// close tables during the wait.
    /// </summary>
    private Task SeeCountAsync(Func<int> tables) => UntilAsync(() => Find($"Tables: {tables()}") != null, $"{tables()} tables");
}
