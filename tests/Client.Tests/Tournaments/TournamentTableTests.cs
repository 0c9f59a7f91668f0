/*
 * Plays an Omaha tournament table by hand-written messages and checks banners, side panel, offers,
 * finish windows and the choice of table on screen. The constructor opens the table on server 1
 * and tells it its options and a snapshot with the flop. Tell speaks as the table's server and
 * Hear as server 0, which brings the tournament's lobby news; both pass through Send, which runs
 * two frames a message. Tests with a second table open it on server 2 and use the scene's quick
 * list to stand for a turn there. Timings are sums of the runs, the frames in Send and the second
 * that Click waits.
 */
using Skivo.Client.Core;
using Skivo.Client.Games.Betting;
using Skivo.Client.Games.Betting.Tournament;
using Skivo.Client.Net;
using Skivo.Client.Seats.Offers;
using Skivo.Client.Table;
using Skivo.Client.Table.Cards;
using Skivo.Gallery.Samples;
using Skivo.Platform.Input;
using Skivo.Platform.Widgets;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;
using Skivo.Protocol.Lobby;
using static Skivo.Client.Shell.SceneManager;
using static Skivo.Protocol.GameCommon.MPSC_T_StatusInfo;

namespace Skivo.Client.Tests.Tournaments;

/// <summary>A table of an Omaha tournament, at which I have the second seat and cards, and the flop is out.</summary>
public sealed class TournamentTableTests : TournamentStage
{
    private const int Server = 1, Me = 100;
    /// <summary>
    /// Seats count from zero, so this is the second one.
    /// </summary>
    private const sbyte MySeat = 1;

    private readonly GameSceneManager _scene;

    public TournamentTableTests()
    {
        // The snapshot gives my seat this number and the others 200 plus their seat, so the two
        // must agree.
        App.GlobalData.g_iMyUserNo = Me;
        _scene = Open(Server, VLDefine_T.MD_CLIENTTYPE_TOH);
        // The options come before the snapshot. Zeros on the board are cards not yet dealt. The
        // markup in Wren's name is needed by the finish test, which expects it to be shown as
        // plain text.
        Tell(new MPSC_OH_TableOption { bMaxPlayer = 6, n64SBlind = 50, n64BBlind = 100 }, Snapshot(MySeat, [1, 2, 3, 4], [20, 21, 22, 0, 0], "[b]Wren", "Mika"));
    }

    private BettingGame Table => (BettingGame)_scene.listEnterRoom[Server];

    /// <summary>
    /// Empty both when there is no banner and when the banner has no text.
    /// </summary>
    private string Banner => Table.Object.GetBelow<TournamentMsg>() is { } banner ? string.Join('|', TextsOf(banner.Object)) : "";

    /// <summary>
    /// The second case is a number of seconds too large for a signed 32-bit integer; it must read
    /// 00:00 and not wrap. Under the play state the same field starts no countdown.
    /// </summary>
    [Theory]
    [InlineData(VLDefineMC.MD_CTS_REGISTRATION, 125, "The tournament starts in|02:05")]
    [InlineData(VLDefineMC.MD_CTS_REGISTRATION, 4_000_000_001, "The tournament starts in|00:00")]
    [InlineData(VLDefineMC.MD_CTS_PLAY, 125, "")]
    public void The_start_is_counted_down_and_announced_without_holding_the_hand_up(byte state, uint seconds, string banner)
    {
        Tell(new MPSC_OH_TournamentOption { bCurrentState = state, dwRemainOrPassedTime = seconds });
        Assert.Equal(banner, Banner);

        Tell(new MPSC_TournamentStart(), new MPSC_LevelInfo { bLevel = 2, n64SBlind = 1000, n64BBlind = 2000, n64Ante = 200 });
        Assert.Equal(("Level 2: 1,000 / 2,000, ante 200", 2000), (TextOf("_lblLevel"), Table.lBBlind));
        Screen.Run(1);
        Assert.Equal("The tournament begins", Banner);
        Screen.Run(2.2);
        Assert.Empty(Banner);
    }

    /// <summary>
    /// The line about the next break needs the tournament's details; without them it is left out
    /// and the countdown still works.
    /// </summary>
    [Theory]
    [InlineData(true, "Break|Time left |01:00|Next break in 32 min")]
    [InlineData(false, "Break|Time left |01:00")]
    public void A_break_is_counted_down_and_its_end_holds_the_table_for_four_seconds(bool hasDetails, string banner)
    {
        if (hasDetails)
        {
            Hear(Details());
        }

        Tell(new MPSC_BreakTimeInfo { bShowMsg = 1, dwBreakTime = 60 });
        Assert.Equal(banner, Banner);
        // A message with bShowMsg at 0 ends the break. From here the lock is checked at about 3.7
        // seconds, still held, and at about 4.2, released.
        Tell(new MPSC_BreakTimeInfo());
        Screen.Run(2);
        Assert.Equal("The break is over", Banner);
        Screen.Run(1.7);
        Assert.True(Table.NetworkLock);
        Screen.Run(0.5);
        Assert.False(Table.NetworkLock);
    }

    /// <summary>
    /// The number has opposite senses: for a change of table 0 opens the banner and 1 closes it,
    /// for hand-for-hand 1 opens and 0 closes. The last case shows that word of the final table
    /// also ends a change of table.
    /// </summary>
    [Theory]
    [InlineData(eType.eSI_CHANGE_TABLE, 0, eType.eSI_CHANGE_TABLE, 1)]
    [InlineData(eType.eSI_HAND_FOR_HAND, 1, eType.eSI_HAND_FOR_HAND, 0)]
    [InlineData(eType.eSI_CHANGE_TABLE, 0, eType.eSI_FINAL_TABLE, 1)]
    public void Balancing_has_its_banner_from_one_word_to_the_other(eType type, long on, eType end, long off)
    {
        Tell(new MPSC_T_StatusInfo { bType = type, n64Data = on });
        Assert.Equal("Balancing the tables", Banner);
        Tell(new MPSC_T_StatusInfo { bType = end, n64Data = off });
        Screen.Run(0.6);
        Assert.Empty(Banner);
    }

    [Fact]
    public void After_a_move_to_the_final_table_nothing_of_the_old_one_is_left_and_the_panel_knows_all_it_knew()
    {
        Hear(Entrants(Piece.First | Piece.Last, (Me, 0, 5000)));
        // Level and rank are told before the move and not again after it, so finding them later
        // proves that the panel carried them over.
        Tell(new MPSC_LevelInfo { bLevel = 3, n64SBlind = 100, n64BBlind = 200 }, new MPSC_SemiInfo { wRank = 2, wRemaining = 3, wEntrants = 14 });
        Tell(new MPSC_OH_TableOption { bMaxPlayer = 6, n64SBlind = 100, n64BBlind = 200 }, Snapshot(2, [0, 0, 0, 0], [0, 0, 0, 0, 0], "Ines", "Juno", "Mika"),
            new MPSC_T_StatusInfo { bType = eType.eSI_FINAL_TABLE_STATE, n64Data = 1 });
        Screen.Run(1);

        Assert.Equal([("Ines", 5000), ("Juno", 5000), ("Mika", 5000)], Table.Players.Taken.Select(box => (box.getEvtUserName.Trim(), box.lUserMoney)));
        Assert.DoesNotContain(Table.Object.AllBelow<Card>(), card => card.IsOpen);
        Assert.Equal(("table_final", "logo_table_tournamentfinaltable"), (PictureOf("_gameTableController"), PictureOf("_sprVeloraTournaLogo")));
        Assert.Equal(("Level 3: 100 / 200, ante 0", "2/3"), (TextOf("_lblLevel"), TextOf("_goBtnTourna")));
        Click("_goBtnTourna");
        Assert.Equal(["1st|P100|5,000"], Rows<itemTournaInfo>());
    }

    [Fact]
    public void The_ranking_keeps_those_who_are_out_behind_the_stacks_and_loses_its_surplus()
    {
        Click("_goBtnTourna");
        // The first entrant has place 4 and is out, so the large number is a prize, shown as
        // $90,000, and must not lift him above the stacks. The others have place 0 and are ranked
        // by chips. Nothing shows until the last piece.
        Hear(Entrants(Piece.First, (1, 4, 90_000_000), (2, 0, 1000), (3, 0, 1001)));
        Assert.Empty(Rows<itemTournaInfo>());
        Hear(Entrants(Piece.Last, (Me, 0, 1000)));
        // An empty list for another tournament number must not wipe this ranking.
        Hear(new LMSC_TLEntrantsInfo { nTournamentNo = Number + 1, bSendAll = Piece.First | Piece.Last, infos = [] });
        // P100 and P2 both have 1,000; my own entry stands first although it came later.
        Assert.Equal(["1st|P3|1,001", "2nd|P100|1,000", "3rd|P2|1,000", "4th|P1|$90,000"], Rows<itemTournaInfo>());
        Assert.Equal("1,000", TextOf("_lblRemaining"));

        // User 77 is not among the entrants, so his chips must not make a row. The ranking is read
        // after a visit to the prize tab.
        Hear(new LMSC_TLChangeChips { nTournamentNo = Number, listMSChips = [new() { nUserNo = Me, n64Chips = 3000 }, new() { nUserNo = 77, n64Chips = 1 }] });
        Click("btnPrize");
        Click("btnRank");
        Assert.Equal(["1st|P100|3,000", "2nd|P3|1,001", "3rd|P2|1,000", "4th|P1|$90,000"], Rows<itemTournaInfo>());

        // One entrant replaces four, so three rows must go. His name holds a colour tag, which has
        // to appear as typed, with markup off in its label.
        var shorter = Entrants(Piece.First | Piece.Last, (Me, 0, 5));
        shorter.infos[0].szNickName = "[FF0000]Mika";
        Hear(shorter);
        Assert.Equal(["1st|[FF0000]Mika|5"], Rows<itemTournaInfo>());
        Assert.False(Shown("_cells[1]")!.Get<Label>()!.Markup);
    }

    [Fact]
    public void The_panel_tells_the_standing_asks_for_news_and_follows_them()
    {
        // Clears requests sent during the set-up, so that the later checks see the panel's own.
        Sent<LMCS_TLViewChangeReq>();
        SampleTournament.Store(App);
        Tell(new MPSC_SemiInfo { wRank = 14, wRemaining = 46, wEntrants = 142, tInBreakTime = 65 }, new MPSC_LevelInfo { bLevel = 12 });
        Screen.Run(4);
        Click("_goBtnTourna");
        // The time began at 65 seconds; the run took 4 and the click 1, which leaves about a
        // minute.
        Assert.Equal(["14th", "of 46 left\n142 entered", "Rank 14 / 46", "20", "01:00"], ((string[])["_lblPlace", "_lblMyRank", "btnRank", "_lblPlacesPaid", "_lblTime"]).Select(TextOf));

        Click("btnBlind");
        Assert.Contains("12|2K/4K|400|8", Rows<itemTournaInfo>());
        // Opening the panel and its blinds asks the server nothing; the prize tab does, and the
        // details that come back fill it.
        Assert.Empty(Sent<LMCS_TLViewChangeReq>());
        Click("btnPrize");
        Assert.Equal([(Number, (byte)1)], Sent<LMCS_TLViewChangeReq>().Select(sent => (sent.Message.nTournamentNo, sent.Message.bView)));
        Hear(Details(details => details.t_chip_info.wRebuyCnt = 58));
        Assert.Equal(("$20,000,000", "1st|$6,000,000"), (TextOf("lblTotalPrizePool"), Rows<itemTournaInfo>()[0]));
    }

    [Fact]
    public void An_add_on_shows_its_time_after_a_break_without_one()
    {
        // The first break passes without an offer. The second must show its own time, not the one
        // that has run out.
        Tell(new MPSC_OH_TournamentOption { lRequireAddonMoney = 10_000, lAddonChips = 5000 }, new MPSC_BreakTimeInfo { bShowMsg = 1, dwBreakTime = 2 });
        Screen.Run(3);
        Tell(new MPSC_MoreChipsInfo { cSeat = -1, bMode = MPSC_MoreChipsInfo.eType.eMCI_ADDON }, new MPSC_BreakTimeInfo { bShowMsg = 1, dwBreakTime = 60 });
        Screen.Run(1);
        var offer = TextsOf(Table.Object.GetBelow<AddOnPopup>()!.Object);
        // The offer's texts are the superset, so it may hold more than these four.
        Assert.Subset(offer.ToHashSet(), new HashSet<string> { "$10", "5,000 chips", "01:00", "Add-on $10" });
    }

    /// <summary>
    /// Button 5 confirms an add-on and a rebuy, each in its own box. With an error the stack stays
    /// at 5,000 and nothing is said; another player's purchase changes his stack but opens no box
    /// for me.
    /// </summary>
    [Theory]
    [InlineData(MySeat, 0, 5, 9000, "Your add-on is done.", "Your rebuy is done. The chips are in your stack.")]
    [InlineData(MySeat, 1, 5, 5000)]
    [InlineData(0, 0, 1, 9000)]
    public void Chips_that_were_bought_show_at_the_seat_and_mine_are_confirmed(sbyte seat, byte error, byte button, long stack, params string[] boxes)
    {
        Tell(new MPSC_MoreChipsResult { cSeat = seat, bErrorCode = (MPSC_MoreChipsResult.eErrorCode)error, bButton = button, n64Chips = 9000 });
        Assert.Equal(stack, Table.Players.Boxes[seat].lUserMoney);
        Assert.Equal(boxes, Boxes);
    }

    [Fact]
    public void Beside_a_ring_table_of_the_same_number_it_answers_its_own_server_and_keeps_its_news()
    {
        App.GameManager.SetOption(0);
        // Open gives both tables the same table number, so only the server tells them apart.
        Open(2, VLDefine.MD_CLIENTTYPE_OH);
        Hear(Details());
        // This offer is for seat 0, not mine. It must neither send an answer nor keep the table
        // waiting.
        Tell(new MPSC_LevelInfo { bLevel = 2, n64BBlind = 400 }, new MPSC_MoreChipsInfo { cSeat = 0, bWaitTime = 1 });
        Screen.Run(2);
        Assert.Empty(Sent<MPCS_StageEndRes>());

        // My own offer runs 5 seconds, and the end of the stage may be answered only when it is
        // over: nothing after 4.5 seconds, then one answer after another second. It goes to server
        // 1 with stage 7, the number from the snapshot.
        Tell(new MPSC_MoreChipsInfo { cSeat = MySeat, bButton = 1, bWaitTime = 5 }, new MPSC_StageEndReq());
        Screen.Run(4.5);
        Assert.Empty(Sent<MPCS_StageEndRes>());
        Assert.Equal([Server], _scene.WaitingTables);
        Screen.Run(1);
        Assert.Empty(_scene.WaitingTables);
        Assert.Equal([(Server, 7u)], Sent<MPCS_StageEndRes>().Select(sent => (sent.Server, sent.Message.dwStageNo)));
        Assert.Equal(Server, Sent<MPCS_LobbyInfoReq>().Single().Server);
        // The big blind of 400 was told to the tournament table and must not reach the ring table
        // on screen.
        Assert.Equal((2, 0), (_scene.ShownTable!.ServerID, _scene.ShownTable.lBBlind));
        Assert.DoesNotContain("Night Owl Classic", TextsOf(_scene.ShownTable.Object));
    }

    [Fact]
    public void An_add_on_calls_the_player_to_its_table_but_makes_way_for_a_turn()
    {
        Open(2, VLDefine.MD_CLIENTTYPE_OH);
        Tell(new MPSC_MoreChipsInfo { cSeat = MySeat, bMode = MPSC_MoreChipsInfo.eType.eMCI_ADDON, bButton = 1, bWaitTime = 15 });
        Tell(new MPSC_BreakTimeInfo { bShowMsg = 1, dwBreakTime = 60 });
        Assert.Equal((Server, true), (_scene.ShownTable!.ServerID, Texts.Contains("Your turn")));

        // Stands for a turn at table 2. It takes the screen from the add-on, which gets it back
        // when the turn is over; declining then ends the wait.
        _scene.AddAutoQuickList(2);
        Assert.Equal(2, _scene.ShownTable.ServerID);
        _scene.DelAutoQuickList(2);
        Assert.Equal(Server, _scene.ShownTable.ServerID);
        Click("_btnNotNow");
        Assert.Empty(_scene.WaitingTables);
    }

    [Fact]
    public void An_add_on_is_asked_for_once_however_long_the_answer_takes_and_again_after_a_refusal()
    {
        Tell(new MPSC_MoreChipsInfo { cSeat = MySeat, bMode = MPSC_MoreChipsInfo.eType.eMCI_ADDON, bButton = 4 }, new MPSC_BreakTimeInfo { bShowMsg = 1, dwBreakTime = 60 });
        Click("_btnOk");
        // Eight seconds without an answer must not free the key for a second request.
        Screen.Run(8);
        Click("_btnOk");
        Assert.Single(Sent<MPCS_MoreChipsReq>());
        // The refusal opens the offer again. Sent has removed the first request, so the single one
        // found below is new.
        Tell(new MPBT_SysError { dwCode = VLDefineString.IDS_TOUR_ADDON_NO_MONEY });
        App.PopupManager.WithdrawMissingChips();
        Click("_btnOk");
        Assert.Single(Sent<MPCS_MoreChipsReq>());
    }

    [Theory]
    [InlineData("_btnOk")]
    [InlineData("_btnNotNow")]
    public void A_rebuy_calls_the_player_to_its_table_until_he_has_answered(string key)
    {
        Open(2, VLDefine.MD_CLIENTTYPE_OH);
        Tell(new MPSC_MoreChipsInfo { cSeat = MySeat, bMode = MPSC_MoreChipsInfo.eType.eMCI_REBUY, bButton = 1, bWaitTime = 15 }, new MPSC_StageEndReq());
        Assert.Equal((Server, true), (_scene.ShownTable!.ServerID, Texts.Contains("Your turn")));

        // Unlike an add-on, a rebuy is answered first although a turn waits at table 2; the screen
        // moves there after the click, whichever key it was.
        _scene.AddAutoQuickList(2);
        Click(key);
        Assert.Equal(2, _scene.ShownTable.ServerID);
        Assert.Equal([2], _scene.WaitingTables);
        Assert.Single(Texts, "Your turn");
    }

    [Fact]
    public void A_prize_brings_its_table_to_the_screen_and_who_is_out_watches_on_until_it_is_broken_up()
    {
        Open(2, VLDefine.MD_CLIENTTYPE_OH);
        Tell(Snapshot(MySeat, [1, 2, 3, 4], [20, 21, 22, 0, 0], "Wren", "Mika", "Olga"));
        Tell(new MPSC_SeatInfo { cSeat = MySeat, dwSeatState = VLDefine.MD_ST_SITDOWN });
        // The last message has no seat state, which empties my seat. The prize still brings the
        // table forward, and after OK it stays open to watch because Wren and Olga are seated.
        Tell(new MPSC_PrizeInfo2 { cTopRankSeatIdx = MySeat, wRank = 3, bTicketType = 1 }, new MPSC_StageClear(), new MPSC_SeatInfo { cSeat = MySeat });
        Assert.Equal(Server, _scene.ShownTable!.ServerID);
        Click("_btnOk");
        Screen.Run(5);
        Assert.Empty(_scene.WaitingTables);
        Assert.Equal([Server, 2], _scene.listEnterRoom.Keys);
        Assert.DoesNotContain("Waiting", Texts);
        // With the last two seats empty the table leaves the list, and the ring table remains.
        Tell(new MPSC_SeatInfo { cSeat = 0 }, new MPSC_SeatInfo { cSeat = 2 });
        Screen.Run(1);
        Assert.Equal([2], _scene.listEnterRoom.Keys);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_finish_without_a_prize_is_told_when_no_other_table_waits_until_it_has_been_read(bool byPointer)
    {
        Open(2, VLDefine.MD_CLIENTTYPE_OH);
        // A turn is waiting at table 2, so a finish without a prize may not take the screen; it
        // shows as news until the turn is done.
        _scene.AddAutoQuickList(2);
        Tell(new MPSC_PrizeInfo2 { cTopRankSeatIdx = MySeat, wRank = 9 }, new MPSC_StageClear(), new MPSC_SeatInfo { cSeat = MySeat });
        Assert.Equal(2, _scene.ShownTable!.ServerID);
        Assert.Contains("News", Texts);
        _scene.DelAutoQuickList(2);
        Assert.Equal(Server, _scene.ShownTable.ServerID);
        Assert.Contains("You finished 9th. Thanks for playing.", Texts);

        // A turn elsewhere interrupts him, and the tournament's server hangs up meanwhile.
        _scene.AddAutoQuickList(2);
        _scene.OnDisconnect(Server);
        // Five seconds after the disconnection the table is still kept, since its message has not
        // been confirmed.
        Screen.Run(5);
        Assert.Equal(2, _scene.ShownTable.ServerID);
        _scene.DelAutoQuickList(2);
        Assert.Equal(Server, _scene.ShownTable.ServerID);
        Assert.Contains("You finished 9th. Thanks for playing.", Texts);
        // Click waits a second by itself but a key press does not, so both ways get this pause.
        Screen.Run(1);
        if (byPointer)
        {
            Click("_btnOk");
        }
        else
        {
            Screen.Press(Key.Escape);
        }

        Screen.Run(1);
        Assert.Equal([2], _scene.listEnterRoom.Keys);
        Assert.DoesNotContain("You finished 9th. Thanks for playing.", Texts);
    }

    /// <summary>
    /// Seven pictures are my four cards and the three of the flop. Kind 2 names the ticket, kind 1
    /// the money, where 4,000,000 reads $4,000, and kind 0 gives the plain box. Seat -1 is told as
    /// my finish too; kind 4 and a prize for seat 0 open no window.
    /// </summary>
    [Theory]
    [InlineData(MySeat, 1, 2, 7, "1st|Congratulations! You finished 1st.|Gold pass|Winning hand|OK")]
    [InlineData(-1, 3, 1, 0, "3rd|Congratulations! You finished 3rd.|$4,000|Knocked out by|[b]Wren|OK")]
    [InlineData(MySeat, 9, 0, 0, "You finished 9th. Thanks for playing.|OK")]
    [InlineData(MySeat, 1, 4, 0, "")]
    [InlineData(0, 1, 1, 0, "")]
    public void The_finish_tells_place_and_prize_with_the_last_hand(sbyte seat, ushort place, byte kind, int cards, string told)
    {
        // The whole pot goes back to seat 0, so Wren is the one named as having knocked me out.
        Tell(new MPSC_OH_PotInfo { n64PotMoney = 100, n64ReturnHi = [100, 0, 0, 0, 0, 0] });
        Screen.Run(1);
        Tell(new MPSC_PrizeInfo2 { cTopRankSeatIdx = seat, wRank = place, bTicketType = kind, n64Prize = 4_000_000, wssTicketName = "Gold pass" }, new MPSC_StageClear());

        var window = Table.Object.GetBelow<TournaResult>()?.Object ?? Table.Object.GetBelow<Client.Shell.SetPopUp>()?.Object;
        Assert.Equal(told, window == null ? "" : string.Join('|', TextsOf(window)));
        Assert.Equal(cards, window?.AllBelow<Picture>().Count(picture => picture.Object.Name.StartsWith("_arrSprCard", StringComparison.Ordinal)) ?? 0);
        // Passes when there is no such label as well; what it forbids is a name drawn with its
        // markup on.
        Assert.NotEqual(true, Shown("_grdUser")?.GetBelow<Label>()?.Markup);
    }

    [Fact]
    public void The_menu_counts_the_accounts_money_in_dollars_beside_the_tournaments_chips()
    {
        // Replaces the balance set by the base class. Account money counts thousandths of a
        // dollar, so 2,500,000 is $2,500, while chips at the table are shown as they are.
        App.DataHelper.Overwrite(new MS_DBLoginInfo4 { n64TotalAccount = 2_500_000 });
        Table.OnMenuOpen();
        Assert.Contains("$2,500", Texts);
    }

    [Fact]
    public void Without_a_seat_the_winners_window_has_the_board_alone()
    {
        // Seat -1 means nobody here is me, so no hand is known and the window has the four dealt
        // board cards; the zero is not drawn.
        Tell(Snapshot(-1, [], [20, 21, 22, 23, 0], "Wren"), new MPSC_PrizeInfo2 { cTopRankSeatIdx = -1, wRank = 1, bTicketType = 1 });
        Assert.Equal(4, Shown("_obj1stResult")!.AllBelow<Picture>().Count());
    }

    [Fact]
    public void A_ring_table_with_antes_warns_of_its_top_ups_and_leaves_the_banner_alone()
    {
        // Uses the tournament table's server number, so that Tell reaches this ring table.
        Open(Server, VLDefine.MD_CLIENTTYPE_AN_OH);
        Tell(new MPSC_OH_TableOption { bMaxPlayer = 6 });
        Assert.Contains("80%", Assert.Single(TextsOf(Shown("_rebuyWarning")!)));
        Assert.Empty(Banner);
    }

    /// <summary>
    /// Place 0 is a player still in, and any other the place in which he went out. Nicknames are P
    /// and the user number.
    /// </summary>
    private static LMSC_TLEntrantsInfo Entrants(Piece piece, params (int User, ushort Place, long Chips)[] entrants) => new()
    {
        nTournamentNo = Number,
        bSendAll = piece,
        infos = [.. entrants.Select(entrant => new MS_T_EntrantInfo { nUserNo = entrant.User, szNickName = $"P{entrant.User}", wRank = entrant.Place, n64Chips = entrant.Chips })],
    };

    /// <summary>
    /// Makes six seats; those beyond the names are empty. My cards go to my seat alone and the
    /// others get four zeros. The board's count leaves out zeros, so [20, 21, 22, 0, 0] counts 3.
    /// </summary>
    private static MPSC_OH_TableInfo2 Snapshot(sbyte mySeat, byte[] myCards, byte[] board, params string[] names) => new()
    {
        dwStageNo = 7,
        cSeat = mySeat,
        cCurrentSeat = -1,
        rSeatData = [.. Enumerable.Range(0, 6).Select(seat => seat >= names.Length ? new MS_SeatData2() : new()
        {
            nUserNo = seat == mySeat ? Me : 200 + seat, osNickName = names[seat], n64Account = 5000, dwSeatState = VLDefine.MD_ST_SITDOWN | VLDefine.MD_ST_SITPLAY,
        })],
        rPCard = [.. Enumerable.Range(0, 6).Select(seat => new ZGS_OH_PCARD { bCard = seat == mySeat ? myCards : new byte[4] })],
        rBCard = [new() { bCount = (byte)board.Count(card => card != 0), bCard = board }, new() { bCard = new byte[5] }],
        n64CurPot = new long[VLDefineOH.OH_MAX_POT],
        n64PBet = new long[6],
    };

    private string PictureOf(string name) => Shown(name)!.Get<Picture>()!.Name;

    private GameSceneManager Open(int server, int kind)
    {
        // The join information is stored under the server first, because SetScene is given no more
        // than that number. The kind decides between tournament and ring table.
        App.AssignManager.AddJoinGameInfo(server, new TargetGameTable { _iTableNo = Number, nTournamentNo = Number, _SINo = (byte)kind });
        App.SceneManager.SetScene(eScene.OmahaGame, server);
        Screen.Run(0.5);
        return App.SceneManager.goOpenScene!.Get<GameSceneManager>()!;
    }

    private void Hear(ZN_PK_HEADER message) => Send(0, [message]);

    private void Tell(params ZN_PK_HEADER[] messages) => Send(Server, messages);

    // A table takes one message a frame.
    private void Send(int server, ZN_PK_HEADER[] messages)
    {
        foreach (var message in messages)
        {
            _scene.OnPacket(new PacketPackage(server, message));
            // Two frames leave one to spare for each message, and add a thirtieth of a second to
            // the timings above.
            Screen.Run(2.0 / 60);
        }
    }
}
