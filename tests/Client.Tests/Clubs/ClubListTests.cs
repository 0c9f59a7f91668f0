/*
 * Plays the page of the clubs and a club's lobby as a member sees them: cards, search,
 * applications, rake back, table lists and filters. The tests click and type through the helpers
 * of ClubTest and then compare two things, what the screen shows and which requests the client
 * sent. Where the ordinary house would not give the case, Answer puts prepared replies in place of
 * its own, which is how refusals, split lists and silence are made. Two tests restart the client
 * to see what outlives it.
 */
using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Client.Events.Clubs;
using Skivo.House.Games;
using Skivo.House.Web;
using Skivo.Platform.Input;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Tests.Clubs;

public sealed class ClubListTests : ClubTest
{
    /// <summary>
    /// Takes one player through the whole of a membership, with a withdrawn application before the
    /// one that is accepted. SunsetPier has to be gone from the cards before it is applied for
    /// again, or btnJoin would not be open.
    /// </summary>
    [Fact]
    public async Task A_newcomer_finds_a_club_applies_is_accepted_collects_his_rake_back_and_leaves()
    {
        await ClickCardAsync("HalfMoon");
        await ToldAsync("CLUB_IS_INACTIVE_REFER_FOUNDER");
        await ClickCardAsync("OldKeep", "btn_RejectOk");
        await UntilAsync(() => Cards is ["NightHarbor", "HalfMoon", "TallPines"]);

        await ApplyAsync();
        await ClickCardAsync("SunsetPier", "btn_Withdraw");
        await UntilAsync(() => !Cards.Contains("SunsetPier"));
        Assert.Null(Find("labelText"));
        await ApplyAsync();
        // The application is accepted by the house while these five seconds run, and the list
        // fetched afterwards shows the club as one that can be opened.
        await RunAsync(5);
        await ComeAgainAsync();
        await OpenClubAsync("SunsetPier");

        await ClickAsync("_btnRakeBack");
        // A second press right on top of the first, before the answer is in. The count of requests
        // at the end of the test shows that it sent nothing.
        App.Stage.Input.PressPointer();
        App.Stage.Input.ReleasePointer();
        await ToldAsync("STRING_POP_RAKEBACK", Chips(ClubMoney.FirstRakeBack));
        // There is nothing left to collect now, and this click must not send a request either. The
        // 50,120 are the 50,000 of the start and the 120 of the rake back.
        await Me.ClickAsync(Find("_btnRakeBack")!);
        Assert.Equal(("50,120", "0"), (Read("lblClubChip", ClubLobby!.Object), Read("lblClubRakeBack", ClubLobby.Object)));

        await ClickAsync("goBtnClubQuit");
        await ToldAsync("CLUB_LOBBY_POPUP_WOULD_YOU_UNREGISTER_N", "SunsetPier");
        await UntilAsync(() => ClubLobby == null && !Cards.Contains("SunsetPier"));
        Assert.Single(Asked<LMCS_ClubRakeBackReq>());
        Assert.Empty(Faults);

        async Task ApplyAsync()
        {
            await ClickAsync("btn_FindClub");
            // The three searches cover a name that no club has, a club the player already belongs
            // to, and one he may join. Lower case finds the names as well.
            await SearchAsync("nobody", "No club has this name", canJoin: false);
            await SearchAsync("tallpines", "2024-06-28", canJoin: false);
            await SearchAsync("sunsetpier", "2025-08-19", canJoin: true);
            await ClickAsync("btnJoin");
            await ToldAsync("CLUB_SEARCH_CLUB_JOIN_SENT_SUCCESS");
            await SeeAsync("Application sent");
        }

        async Task SearchAsync(string word, string seen, bool canJoin)
        {
            await FillAsync("inputClubName", word);
            await ClickAsync("btnSearch");
            await SeeAsync(seen);
            Assert.Equal(canJoin, Widget<Button>("btnJoin").IsEnabled);
        }
    }

    /// <summary>
    /// A click on btn_Withdraw takes the card away and another club's card slides under the resting
    /// pointer. The second press comes while the page is being refreshed (0.05) or somewhat later
    /// (0.4), and in neither case may it withdraw the other application.
    /// </summary>
    [Theory]
    [InlineData(0.05)]
    [InlineData(0.4)]
    public async Task A_second_click_on_a_key_is_not_for_the_club_that_has_moved_up(double pause)
    {
        // At 60 frames a second the shorter pause lasts 3 frames and the longer one 24, fine
        // enough to land between the steps of the refresh.
        FrameTime = 1.0 / 60;
        foreach (var club in (int[])[16621, 18744])
        {
            App.NetworkManager.SendPacketToLobby(new LMCS_JoinClubReq { bJoin = 1, nClubID = club });
        }

        // Each answer has the list fetched anew, and the page is covered meanwhile.
        await UntilAsync(() => Cards.Contains("VelvetCourt") && Cards.Contains("SunsetPier"), "both clubs");
        // Both cards must be settled before the click, or the later arrival of a list could move
        // them and spoil the case.
        await RestAsync();
        await RunAsync(0.5);
        await ClickCardAsync("SunsetPier", "btn_Withdraw");
        await RunAsync(pause);
        App.Stage.Input.PressPointer();
        await RunAsync(0.05);
        App.Stage.Input.ReleasePointer();
        await RestAsync();
        await RunAsync(0.5);
        // In this request a bJoin of 1 applies and 2 withdraws, so one withdrawal in all means
        // that the second press went nowhere.
        Assert.Single(Asked<LMCS_JoinClubReq>(), request => request.bJoin == 2);
    }

    /// <summary>
    /// Sends the client each error code a request can bring and expects the message that belongs to
    /// it. RefuseAsync repeats the same click for each pair of code and text, so a key that stayed
    /// locked after a refusal would fail the next round.
    /// </summary>
    [Fact]
    public async Task After_every_refusal_and_after_silence_the_same_key_works_again()
    {
        (byte, string)[] aboutMoney = [(11, "CLUB_JOIN_ERROR_MSG_ER_CLUB_NOT_EXISTS"), (99, "STRING_SYS_DB_ERROR")];
        await ClickAsync("btn_FindClub");
        await FillAsync("inputClubName", new string('가', 20));
        await RefuseAsync<LMCS_SearchClubReq>(() => ClickAsync("btnSearch"), code => new LMSC_SearchClubRes { bErrorCode = (LMSC_SearchClubRes.eCode)code },
            (11, "UI_NO_CLUB_FOUND"), (99, "STRING_SYS_DB_ERROR"));
        // The text of the first refusal must have gone by the time the second is shown.
        Assert.Null(Find(Text("UI_NO_CLUB_FOUND")));
        // Twenty characters were typed and the request carries the first 16.
        Assert.Equal(new string('가', 16), Asked<LMCS_SearchClubReq>()[0].osSearchWord);
        await FillAsync("inputClubName", "VelvetCourt");
        await PressAsync(Key.Enter);
        await RestAsync();
        await RefuseAsync<LMCS_JoinClubReq>(() => ClickAsync("btnJoin"), code => new LMSC_JoinClubRes { bErrorCode = (LMSC_JoinClubRes.eCode)code },
            aboutMoney[0], (12, "CLUB_JOIN_ERROR_MSG_ER_MEMBER_ALREADY_JOIN"), (13, "CLUB_JOIN_ERROR_MSG_ER_MEMBER_NOT_USER"), (99, "STRING_TNRES_DB_ERROR"));
        await PressAsync(Key.Escape);

        await RefuseAsync<LMCS_ClubAccountInfoReq>(() => ClickCardAsync("TallPines"), code => new LMSC_ClubAccountInfoRes { bErrorCode = (LMSC_ClubAccountInfoRes.Code)code }, aboutMoney);
        await OpenClubAsync("TallPines");
        await RefuseAsync<LMCS_ClubRakeBackReq>(() => ClickAsync("_btnRakeBack"), code => new LMSC_ClubRakeBackRes { bErrorCode = (LMSC_ClubRakeBackRes.Code)code }, aboutMoney);
        // Code 0 reports success, but with a bGSNo of 99 the table still cannot be entered and the
        // client must say so. The other codes find their text by the name of the enum value:
        // ER_SERVER_CLOSE leads to CLUB_TABLE_ERROR_MSG_ER_SERVER_CLOSE. A value added to the enum
        // therefore needs a text of that name.
        await RefuseAsync<LMCS_EnterClubTableReq>(() => ClickTableAsync("Main table"), code => new LMSC_EnterClubTableRes { bErrorCode = (LMSC_EnterClubTableRes.eCode)code, bGSNo = 99 },
        [
            (0, "STRING_SYS_TABLE_ENTER_ERROR"),
            .. Enum.GetValues<LMSC_EnterClubTableRes.eCode>().Skip(1).Select(code => ((byte)code, $"CLUB_TABLE_ERROR_MSG_{code}")),
        ]);
        Assert.NotNull(ClubLobby);
    }

    [Fact]
    public async Task Lists_come_in_pieces_and_what_is_late_hidden_or_no_picture_of_the_web_is_left_out()
    {
        // One club has markup in its name, the other a picture address that does not lead to the
        // web. The account of 5 is there to differ from the true amount.
        var (marked, local) = (Club(NightHarbor, "[b]Bold", grade: 3), Club(2, "Plain"));
        (marked.n64Account, local.szImageUrl) = (5, "file:///emblem.png");
        Answer<LMCS_JoinedClubListReq>(
            new LMSC_JoinedClubListRes { bSendAll = Piece.First, arrMS_ClubInfo = [marked, Club(7, "Second", grade: 1), Club(8, "Gone", standing: 11)] },
            new LMSC_JoinedClubListRes { bSendAll = Piece.Last, arrMS_ClubInfo = [local, Club(5, "First", grade: 1), Club(9, "Closed", state: 11)] });
        await ComeAgainAsync();
        // The clubs came as [b]Bold, Second, Gone, Plain, First, Closed. Those with a standing or
        // a state of 11 are dropped, and the two of grade 1 move to the front.
        Assert.Equal(["First", "Second", "[b]Bold", "Plain"], Cards);
        // The money is not taken from the list, which said 5.
        Assert.Equal(ClubMoney.Start, App.DataHelper.Find<DmClubMoney>()!.Find(NightHarbor)!.n64ClubTotalAccount);

        // The first reply continues a list that was never begun and the third belongs to another
        // club, so both are ignored. The rows are those of the pieces marked First and Last, in
        // the order of their arrival.
        Answer<LMCS_ClubTableListReq>(
            Tables(NightHarbor, 0, ("Never begun", 1)), Tables(NightHarbor, Piece.First, ("Omaha", 3), ("Ante", 8)), Tables(TallPines, Whole, ("Late", 1)),
            Tables(NightHarbor, Piece.Last, ("Ante Omaha", 9)));
        await OpenClubAsync("[b]Bold");
        Assert.Equal(["Omaha", "Ante", "Ante Omaha"], Rows);
        Widget<SelectBox>("_filter").Index = (int)ClubLobbyUI.E_TableFilter.HOLDEM;
        // The filter goes by the kind and not by the name: "Ante Omaha" has kind 9 and stays,
        // "Omaha" has kind 3 and goes.
        Assert.Equal(["Ante", "Ante Omaha"], Rows);

        await ClickAsync("goBtnClubQuit");
        // The name must appear letter by letter. Had its "[b]" been read as markup, Strip would
        // have taken the bracket away with it.
        Assert.Contains("b]Bold", Platform.Drawing.Text.TextMarkup.Strip(Widget<Label>("labelText").Text));
        await PressAsync(Key.Escape);
        Answer<LMCS_JoinedClubListReq>(new LMSC_JoinedClubListRes { bSendAll = Whole });
        await ClickAsync("btn_Clubs");
        await SeeAsync(Text("UI_NO_CLUBS"));
        Assert.Empty(Faults);

        // The kind doubles as the table number, so the tables of one list need different kinds.
        static LMSC_ClubTableListRes Tables(int club, Piece piece, params (string Name, byte Kind)[] tables) => new()
        {
            nClubID = club, bSendAll = piece, arrMS_CLUB_TABLE_INFO = [.. tables.Select(table => new MS_ClubTableInfo { n64ClubTableNo = table.Kind, szTableName = table.Name, bSINo = table.Kind })],
        };
    }

    /// <summary>
    /// Escape closes one layer at a time: the question for the password, the club's lobby, then the
    /// page of the clubs. The filter is set in one club alone, so that TallPines with its 4 rows
    /// shows that it was not carried over.
    /// </summary>
    [Fact]
    public async Task Escape_leads_back_step_by_step_and_each_club_keeps_its_filter_over_a_restart()
    {
        await OpenClubAsync("NightHarbor");
        await ClickTableAsync("Back room");
        await SeeAsync("inputPw");
        await PressAsync(Key.Escape);
        Widget<SelectBox>("_filter").Index = (int)ClubLobbyUI.E_TableFilter.OMAHA;
        await PressAsync(Key.Escape);
        // Being found is not enough, because a page may exist beneath another; it must be
        // reachable before the next Escape is pressed.
        await UntilAsync(() => ClubLobby == null && Find("btn_FindClub", mustBeReachable: true) != null);
        await PressAsync(Key.Escape);
        await UntilAsync(() => Find("btn_FindClub") == null && Find("btnClubPage", mustBeReachable: true) != null);

        Restart();
        await Me.LogInAsync("player");
        await OpenPageAsync(Me);
        await OpenClubAsync("TallPines");
        Assert.Equal(4, Rows.Length);
        await PressAsync(Key.Escape);
        await OpenClubAsync("NightHarbor");
        Assert.Equal(["Omaha night"], Rows);
    }

    [Fact]
    public async Task The_next_login_finds_nothing_of_the_last_one_and_no_clubs_where_they_are_switched_off()
    {
        await OpenClubAsync("NightHarbor");
        App.NetworkManager.OnGotoLoginPage();
        await UntilAsync(() => ClubLobby == null && App.DataHelper.Find<DmClubMoney>() == null);
        Assert.Equal(ClubState.NoClub, App.GameManager.ClubState.JoinedClubID);

        Web.Script.On("ClubUseYN", Fault.Saying("""{"UseYN": "Y"}"""));
        // Counted before the restart, so that a single club request made by the new login would
        // change the number. The two seconds further down leave time for a late one.
        var asked = ClubRequestCount();
        Restart();
        await Me.LogInAsync("player");
        await SeeAsync("btn_Holdem");
        await RunAsync(2);
        Assert.Null(Find("btnClubPage"));
        Assert.Equal(asked, ClubRequestCount());

        // Goes by the type name, so a club request of a new type is counted without a change here.
        int ClubRequestCount() => Asked<object>().Count(request => request.GetType().Name.Contains("Club"));
    }
}
