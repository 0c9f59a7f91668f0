/*
 * Follows a member from a club's lobby to its tables and back, and checks whose chips are shown
 * and where the player ends up. Most steps run through the client's screen, while the house's own
 * records (Clubs.Of, Sitters, InPlay) give the figures to compare with. Replies of the game server
 * are replaced through Line.Answer, and delays and lost connections are made on the same line. A
 * club's lobby has to be open before HouseTableOf or EnterAsync is used, since both look for the
 * table by name in the list of the club that is open.
 */
using System.Collections.Concurrent;
using Skivo.Client.Core.Lists;
using Skivo.Client.Events.Clubs;
using Skivo.Client.Seats.Menu;
using Skivo.Client.Store;
using Skivo.Client.Table;
using Skivo.House.Games;
using Skivo.Platform.Input;
using Skivo.Platform.Widgets;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;
using HouseTable = Skivo.House.Games.Table;

namespace Skivo.Client.Tests.Clubs;

public sealed class ClubTableTests : ClubTest
{
    /// <summary>
    /// The notice of NightHarbor gives the password away: it is the four characters before the last
    /// one, so a notice ending in "4711." would yield "4711". The list of clubs must have arrived,
    /// or Single throws.
    /// </summary>
    private string Password => App.DataHelper.Find<ClubInfoList>()!.listClubInfo.Single(club => club.nID == NightHarbor).osClubNotice[^5..^1];

    [Fact]
    public async Task A_member_plays_with_the_clubs_chips_and_comes_back_to_the_club_that_he_played_in()
    {
        var own = Player.Balance;
        await OpenClubAsync("TallPines");
        var table = HouseTableOf("Ante game");
        table.Script.IsClosed = true;
        await EnterAsync("Ante game");
        // Points the client at another club while the table of TallPines is open. The way back
        // must follow the table that was played and not this value.
        App.GameManager.ClubState.JoinedClubID = NightHarbor;
        // The lowest seat that nobody in the house's list of sitters holds; First throws if the
        // table is full.
        await SitDownAsync(Enumerable.Range(0, table.Seats).First(seat => table.Sitters.All(sitter => sitter.Seat != seat)));
        await PlayAsync(2, keys => keys.Contains("_objFold") ? "_objFold" : keys[0]);
        Assert.Equal("logo_table_anteholdem_club", Game.Object.FindAnywhere("_sprVeloraTournaLogo")!.Get<Picture>()!.Name);
        // Sent by hand, as two folded hands would not bring an offer of insurance. The guarantee
        // of 9,000 is written as 9 before the word for chips.
        table.Tell(Player, new MPSC_AllinInsuranceReq { n64Pay = 5_000, n64Guarantee = 9_000, bSelectionSeconds = 3 });
        await SeeAsync($"9 {Text("STRING_POPUP_DAILYBONUS_CHIPS")}");

        await LeaveAsync();
        await UntilAsync(() => ClubLobby != null || Find("btn_Holdem") != null, "the lobby");
        var holding = House.Floor.Clubs.Of(TallPines, Player);
        // The player's own balance is untouched and nothing of the club's chips is left at the
        // table.
        Assert.Equal((own, 0), (Player.Balance, holding.InPlay));
        // Both amounts must have moved in play, or the comparison with the screen below could pass
        // on the values of the start.
        Assert.True(holding.Money != ClubMoney.Start && holding.RakeBack > ClubMoney.FirstRakeBack);
        string[] shown = ["TallPines", Chips(holding.Money), Chips(holding.RakeBack)];
        Assert.Equal(shown, ((string[])["lblClubName", "lblClubChip", "lblClubRakeBack"]).Select(label => Read(label, ClubLobby!.Object)));

        await ClickAsync("btn_Clubs");
        await SeeAsync(shown[1]);
        await ClickAsync("btn_Back");
        await UntilAsync(() => Find("_btnJoin", mustBeReachable: true) != null, "the tables of the room page");
        Assert.Empty(Faults);
    }

    /// <summary>
    /// Makes the club's lobby open before the house has closed the seat, so the first amount it
    /// gets is too low. The lobby must come to the right amount by itself.
    /// </summary>
    [Fact]
    public async Task Chips_that_are_still_on_their_way_back_from_a_table_reach_the_clubs_lobby()
    {
        await OpenClubAsync("TallPines");
        var table = HouseTableOf("Ante game");
        await EnterAsync("Ante game");
        await SitDownAsync(Enumerable.Range(0, table.Seats).First(seat => table.Sitters.All(sitter => sitter.Seat != seat)));
        House.Manners.Lag = default;
        // What the client sends to the game server now takes 2.5 seconds, and so does the message
        // that the player leaves. Without the delay the seat could end first and the case would
        // not arise.
        House.VeloraGames.Line.ToHouse = 2.5;
        await LeaveAsync();
        await UntilAsync(() => ClubLobby != null, "the club's lobby");
        // Proves that the lobby did open while chips were still in play.
        Assert.NotEqual(0, House.Floor.Clubs.Of(TallPines, Player).InPlay);
        await UntilAsync(() => House.Floor.Clubs.Of(TallPines, Player).InPlay == 0, "the end of the seat");
        var asked = Asked<LMCS_ClubAccountInfoReq>().Length;
        await UntilAsync(() => Read("lblClubChip", ClubLobby!.Object) == Chips(House.Floor.Clubs.Of(TallPines, Player).Money), "the chips", limit: 5);
        await RunAsync(20);
        // The client may ask once more after the seat has ended, but twenty further seconds must
        // not show it asking again and again.
        Assert.InRange(Asked<LMCS_ClubAccountInfoReq>().Length - asked, 0, 1);
    }

    [Fact]
    public async Task Missing_club_chips_do_not_lead_to_the_store_which_sells_none()
    {
        await OpenClubAsync("TallPines");
        await EnterAsync("Ante game");
        HouseTableOf("Ante game").Tell(Player, new MPBT_SysError { bType = SysErrorBody.Type.eSE_DISPLAY, dwCode = VLDefineString.IDS_NOT_ENOUGH_MONEY_FOR_HAND });
        await ToldAsync("UI_CLUB_TOO_FEW_CHIPS");
        // Leaves the store a second in which it could open, since it would come after the message.
        await RunAsync(1);
        Assert.Null(App.PopupManager.GetPopup<StorePopup>());
    }

    /// <summary>
    /// Records the password of each join that reaches the game server and compares the whole row at
    /// the end. A password that was refused by the lobby, or left without an answer there, must
    /// neither arrive nor stick to a later join.
    /// </summary>
    [Fact]
    public async Task A_password_goes_to_the_server_of_its_table_once_and_nowhere_else()
    {
        var joins = new ConcurrentQueue<string>();
        House.VeloraGames.Line.Answer = request =>
        {
            if (request is MPCS_R_ConnectReq join)
            {
                joins.Enqueue(join.szTablePW);
            }

            // A null leaves the request to the house, so joins are recorded without being changed.
            return null;
        };
        await OpenClubAsync("NightHarbor");
        // An empty password is not sent at all, as the missing request shows.
        await TypeAsync("");
        await ClickAsync("_frameClose");
        Assert.Empty(Asked<LMCS_EnterClubTableReq>());

        // The Hangul letter is dropped and the rest cut to 25 characters: the 6 of "wrong-" and 19
        // of the 30 x.
        await TypeAsync($"가wrong-{new string('x', 30)}");
        await UntilAsync(() => Find("inputPw")?.Get<TextInput>()!.Error == App.StringPack.GetString("STRING_SYS_TABLE_ENTER_PW_ERROR"), "the same question");
        await FillAsync("inputPw", Password);
        await PressAsync(Key.Enter);
        await UntilAsync(() => TableOf(Me) != null, "the private table");
        await LeaveAsync();

        Answer<LMCS_EnterClubTableReq>(new LMSC_EnterClubTableRes { bErrorCode = LMSC_EnterClubTableRes.eCode.ER_SERVER_CLOSE });
        await TypeAsync("refused-by-lobby");
        await ToldAsync("CLUB_TABLE_ERROR_MSG_ER_SERVER_CLOSE");
        // Without a reply in it, Answer leaves the request in silence. The password typed next is
        // thus still pending when the open table is entered.
        Answer<LMCS_EnterClubTableReq>();
        await TypeAsync("never-answered");
        await EnterAsync("Main table");

        // The empty entry at the end is the join at "Main table", which must not carry the pending
        // password.
        Assert.Equal([$"wrong-{new string('x', 19)}", Password, ""], joins);
        Assert.DoesNotContain(Log, line => line.Text.Contains("wrong-") || line.Text.Contains("refused-by") || line.Text.Contains("never-answered"));

        async Task TypeAsync(string password)
        {
            await ClickTableAsync("Back room");
            await FillAsync("inputPw", password);
            await PressAsync(Key.Enter);
            // The second Enter comes at once and must not send the password twice.
            await PressAsync(Key.Enter);
        }
    }

    /// <summary>
    /// Opens tables of NightHarbor, of TallPines and an ordinary one side by side. Rake back is
    /// collected in NightHarbor beforehand, so that the two clubs differ by 120 chips and a menu
    /// with the wrong club's money would be noticed.
    /// </summary>
    [Fact]
    public async Task With_tables_of_two_clubs_and_an_ordinary_one_each_menu_shows_its_own_money_and_a_fifth_table_is_refused()
    {
        await OpenClubAsync("NightHarbor");
        await ClickAsync("_btnRakeBack");
        await ClickAsync("_btnOk");
        // Kept in a variable because the list is replaced when the next club is opened.
        var locked = App.DataHelper.Find<ClubTableInfoList>()!.listClubTableInfo.First(table => table.szTablePW.Length > 0);
        await PressAsync(Key.Escape);
        await OpenClubAsync("TallPines");
        await EnterAsync("Main table");
        var first = TableOf(Me);

        // Over a table, as the panel for more tables does it.
        ClubRequests.Enter(App, locked);
        await FillAsync("inputPw", Password);
        await ClickAsync("btnOk");
        // The new table counts as open once it has replaced the first and knows its seats.
        await UntilAsync(() => TableOf(Me) != first && TableOf(Me).SeatCount > 0, "the second table");
        var second = TableOf(Me);
        await GoAsync(OpenTable(6, []));

        // Club chips are written without a currency sign and the player's own money with one.
        Assert.Equal(["50,000", "50,120", "$200,000"], ((BaseGame[])[first, second, TableOf(Me)]).Select(table =>
        {
            var money = table.Object.GetBelow<MenuMoney>(includeHidden: true)!;
            money.Open();
            return Read("_lblChips", money.Object);
        }));

        // This is the fourth table, so the request after it is for a fifth.
        await GoAsync(OpenTable(6, []));
        ClubRequests.Enter(App, App.DataHelper.Find<ClubTableInfoList>()!.listClubTableInfo.First(table => table.szTablePW.Length == 0 && table.szTableName != "Main table"));
        // The refusal must also take the loading indicator away; one left behind would cover the
        // game.
        await UntilAsync(() => Find("labelText") != null && App.PopupManager.LoadingCount == 0, "a box and no indicator", limit: 3);
        await ToldAsync("ERROR_MAX_MULTI_ROOM_COUNT");
    }

    [Fact]
    public async Task The_ante_that_is_told_before_the_snapshot_is_written_and_a_club_that_is_gone_leaves_the_list()
    {
        await OpenClubAsync("TallPines");
        // Replaces the reply to the join with a fixed row of messages. The ante of 777,000 stands
        // before the table's snapshot, so the client has to keep it until there is a table to
        // write it on.
        House.VeloraGames.Line.Answer = request => request is not MPCS_R_ConnectReq ? null :
        [
            new MPSC_ConnectRes { nUserNo = Player.Number },
            new Protocol.HoldemOmaha.MPSC_HO_TableOption { bOptionType = VLDefine.MD_GAME_TYPE2_CLUB_ROOM, bMaxPlayer = 9, n64SBlind = 1_000, n64BBlind = 2_000 },
            new MPSC_R_StatusInfo { bType = RingStatusBody.Type.eSI_CLUB_ID, n64Data = TallPines },
            new MPSC_R_StatusInfo { bType = RingStatusBody.Type.eSI_CLUB_ANTE, n64Data = 777_000 },
            new Protocol.HoldemOmaha.MPSC_HO_TableInfo5 { cSeat = -1 },
        ];
        await EnterAsync("Ante game");
        await UntilAsync(() => Texts.Any(text => text.Contains("777")), "the ante");

        // Prepared before the connection is dropped, so that the list fetched on the way back no
        // longer has the club of this table. The client must then stay on the page of the clubs
        // instead of opening a lobby.
        Answer<LMCS_JoinedClubListReq>(new LMSC_JoinedClubListRes { bSendAll = Whole, arrMS_ClubInfo = [Club(NightHarbor, "NightHarbor")] });
        House.VeloraGames.DropAll();
        await UntilAsync(() => Cards is ["NightHarbor"]);
        await RestAsync();
        Assert.Null(ClubLobby);
        Assert.NotNull(Find("btn_Back"));
    }

    /// <summary>
    /// Drops the connection of a seated player and takes the offer to return. The seat comes back
    /// without the password being typed again, and the club's lobby closes behind it.
    /// </summary>
    [Fact]
    public async Task A_lost_connection_leaves_the_way_back_to_a_private_table_open_over_the_clubs_lobby()
    {
        await OpenClubAsync("NightHarbor");
        var table = HouseTableOf("Back room");
        table.Script.IsClosed = true;
        await ClickTableAsync("Back room");
        await FillAsync("inputPw", Password);
        await PressAsync(Key.Enter);
        await UntilAsync(() => TableOf(Me) is { } shown && StacksAt(shown).Length > 0, "the table");
        await SitDownAsync(Enumerable.Range(0, table.Seats).First(seat => table.Sitters.All(sitter => sitter.Seat != seat)));

        House.VeloraGames.DropAll();
        await UntilAsync(() => ClubLobby != null, "the club's lobby");
        await ClickAsync(Text("UI_YES"));
        await UntilAsync(() => TableOf(Me) is { IsSeated: true }, "my seat");
        Assert.Null(ClubLobby);
    }

    /// <summary>
    /// Turns a name on the screen into the house's own table by way of its number. The name must
    /// occur once in the current list, or Single throws.
    /// </summary>
    private HouseTable HouseTableOf(string name) =>
        House.Floor.Find(Family.Velora, (int)App.DataHelper.Find<ClubTableInfoList>()!.listClubTableInfo.Single(table => table.szTableName == name).n64ClubTableNo)!;

    /// <summary>
    /// Waits until stacks of chips are drawn and not just until the table exists, so it suits
    /// tables where somebody already sits with chips.
    /// </summary>
    private async Task EnterAsync(string name)
    {
        await ClickTableAsync(name);
        await UntilAsync(() => TableOf(Me) is { } shown && StacksAt(shown).Length > 0, "the table");
    }

    /// <summary>
    /// Leaves once the table has its seats and no loading indicator is up. LeaveTable either closes
    /// the table straight away or asks first, so both outcomes are awaited and the question is
    /// confirmed if it came.
    /// </summary>
    private async Task LeaveAsync()
    {
        await UntilAsync(() => TableOf(Me).SeatCount > 0 && App.PopupManager.LoadingCount == 0);
        TableOf(Me).LeaveTable();
        await UntilAsync(() => TableOf(Me) == null || Find("labelText") != null);
        if (TableOf(Me) != null)
        {
            await ClickAsync("_btnOk");
        }
    }
}
