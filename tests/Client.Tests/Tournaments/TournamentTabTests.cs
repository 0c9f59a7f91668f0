/*
 * Drives the lobby's tournament tab and ticket list with hand-written messages and reads the
 * result off the screen. The constructor puts the lobby manager on the tournament tab and then
 * creates the scene. Each test hands messages to that scene through List or Hear, lets time pass
 * with Screen.Run, and reads rows, texts or sent requests through the base class. Start times are
 * seconds from the client's clock, so the time a test has already run counts in what a row shows.
 */
using Skivo.Client.Core;
using Skivo.Client.Events.Tournaments;
using Skivo.Client.Lobby;
using Skivo.Client.Net;
using Skivo.Gallery.Samples;
using Skivo.Platform.Lists;
using Skivo.Platform.Widgets;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;
using static Skivo.Protocol.Lobby.VLDefineMC;

namespace Skivo.Client.Tests.Tournaments;

/// <summary>The lobby's tab and the ticket list. It is Thursday, 15 January, 20:00.</summary>
public sealed class TournamentTabTests : TournamentStage
{
    private const byte Open = MD_CTS_REGISTRATION | MD_CTS_REG_CANCEL, Late = MD_CTS_PLAY | MD_CTS_LATERAGISTRATION;

    private readonly LobbyScene _lobby;

    public TournamentTabTests()
    {
        // Set before the scene is created, so that it finds the tournament tab chosen and both
        // list flags true when it starts.
        var lobby = App.LobbyManager;
        (lobby.isFirstLobby, lobby.isQMTableListRes, lobby.isVLTableListRes, lobby.GameKind) = (false, true, true, Define.LOBBY_TAB_TOURNEY);
        _lobby = App.Stage.Instantiate<LobbyScene>("LobbyScene");
        Screen.Run(0.1);
    }

    /// <summary>
    /// The odd 30 seconds keep each case off a minute's edge, since List itself runs one second:
    /// 1830 s reads 30 min, and 4530 s ago reads 75. A null row stands for a tournament that is
    /// left out, either because it has ended or because it is running without me and takes no late
    /// entries; the tab then shows its empty notice.
    /// </summary>
    [Theory]
    [InlineData(7230, Open, 0, "Start|01/15(Thu) 22:00|Cup|$11|7|0|Register")]
    [InlineData(1830, Open, 1, "Start|In 30 min|Cup|$11|7|0|Registered")]
    [InlineData(-30, Late, 0, "Running|Late entry|Cup|$11|7|0|Late registration")]
    [InlineData(-30, MD_CTS_PLAY, 1, "Running|Just begun|Cup|$11|7|0|Playing")]
    [InlineData(-4530, MD_CTS_PLAY, 1, "Running|For 75 min|Cup|$11|7|0|Playing")]
    [InlineData(-90, MD_CTS_PLAY, 2, "Running|For 1 min|Cup|$11|7|Finished 3rd")]
    [InlineData(-90, MD_CTS_PLAY, 0, null)]
    [InlineData(-90, MD_CTS_END, 1, null)]
    public void A_row_tells_the_time_and_the_players_part(int startsIn, byte state, byte part, string? row)
    {
        List(Entry(1, startsIn, state, part));
        Assert.Equal(row == null ? [] : [row], Rows<TournaItem>());
        Assert.Equal(row == null, Texts.Contains("No tournament is open right now"));
    }

    [Fact]
    public void A_row_counts_down_and_turns_to_late_registration_at_the_start()
    {
        // List uses 1 of the 200 seconds and the run 61, so 138 are left and 2 whole minutes show.
        // After 136 more, 2 seconds remain; 5 later the start has passed, and the clock alone
        // turns the row, as no message changes its state.
        List(Entry(1, 200));
        Screen.Run(61);
        Assert.Equal("In 2 min", TextOf("lblTime"));
        Screen.Run(136);
        Assert.Equal(("Within a minute", "Register"), (TextOf("lblTime"), TextOf("btnStateButton")));
        Screen.Run(5);
        Assert.Equal(("Late entry", "Late registration"), (TextOf("lblTime"), TextOf("btnStateButton")));
    }

    [Fact]
    public void A_list_is_shown_when_it_is_whole_and_later_changes_leave_it_where_it_stands()
    {
        Hear(new LMSC_T_ListRes4 { bSendAll = Piece.First, entries = [.. Enumerable.Range(1, 20).Select(number => Entry(number, number * 600))] });
        Assert.Empty(Rows<TournaItem>());
        // Starts in 30 seconds, before the first piece's earliest at 600, so it must come out on
        // top although it arrives last.
        Hear(new LMSC_T_ListRes4 { bSendAll = Piece.Last, entries = [Entry(21, 30)] });
        Screen.Run(2);
        Assert.Equal(21, Top().iTournaNo);

        _lobby.Object.GetBelow<TournamentRows>()!.Object.GetBelow<ScrollView>()!.ScrollTo(63 * 8);
        // The row in view is noted before the changes, so that an ending elsewhere and a new
        // player count on this row can be shown to move nothing.
        var (row, place) = (Top().iTournaNo, Top().Object.Children[0].WorldPosition);
        Hear(new LMSC_TLChangeState { nTournamentNo = 2, bCurrentState = MD_CTS_END });
        Hear(new LMSC_TListChangePlayer { nTournamentNo = row, wTotalEntrantCnt = 99 });
        Assert.Equal((row, place, 0), (Top().iTournaNo, Top().Object.Children[0].WorldPosition, App.PopupManager.LoadingCount));
        Assert.Contains("99", TextsOf(Top().Object));

        TournaItem Top() => App.Stage.Root.AllBelow<TournaItem>().MaxBy(item => item.Object.WorldPosition.Y)!;
    }

    [Fact]
    public void Details_that_never_come_leave_no_spinner()
    {
        // The request is never answered here, so the spinner has to go away by itself.
        List(Entry(9, 600));
        Click("btnStateButton");
        Assert.Equal([(9, (byte)1)], Sent<LMCS_TLViewChangeReq>().Select(sent => (sent.Message.nTournamentNo, sent.Message.bView)));
        Assert.Equal(1, App.PopupManager.LoadingCount);
        Screen.Until(() => App.PopupManager.LoadingCount == 0);
    }

    [Theory]
    [InlineData(0, MD_TRT_TICKET, "Registered")]
    [InlineData(1, MD_TRT_BUYIN_CANCEL, "Register")]
    [InlineData(1, 7, "Register")]
    public void A_registration_is_kept_though_another_tab_is_shown(byte before, byte type, string state)
    {
        List(Entry(1, 600, part: before));
        Click("btn_Holdem");
        // Throws away ticket requests made so far, so that the single one counted below is caused
        // by the registration's answer.
        Sent<LMCS_UserTicketListReq>();
        Hear(new LMSC_TLRegistrationRes { nTournamentNo = 1, bRegistrationType = type });
        Assert.Single(Sent<LMCS_UserTicketListReq>());
        App.PopupManager.CloseAllPopupImmediate();
        Click("btn_Tournament");
        Assert.Equal(state, TextOf("btnStateButton"));
    }

    [Fact]
    public void Each_refusal_has_its_text_and_a_full_tournament_is_told_once()
    {
        string[] keys =
        [
            "TNRES_NO_TMS", "TNRES_NO_TOURNAMENT", "TNRES_TIMEOVER", "TNRES_MAX_REGISTRATION", "TN_ALREADY", "TN_MONEY", "TNRES_DB_ERROR",
            "TNRES_NO_GAMESERVER", "TNRES_PASSWORD_NOMATCH", "TNRES_NO_TICKET", "TNRES_NO_BUYIN",
        ];
        List(Entry(1, 600));
        foreach (var (i, key) in keys.Index())
        {
            // Codes count from 1 in the order of the keys. The second message repeats code 4 for
            // the full tournament and is code 12 otherwise; neither may add a box to the one
            // already open.
            Hear(new LMSC_TLRegistrationRes { nTournamentNo = 1, bErrorCode = (LMSC_TLRegistrationRes.Code)(i + 1) });
            Hear(new LMSC_TLRegistrationRes { nTournamentNo = 1, bErrorCode = (LMSC_TLRegistrationRes.Code)(i == 3 ? 4 : 12) });
            Assert.Equal([App.StringPack.GetString($"STRING_{key}")], Boxes);
            App.PopupManager.CloseAllPopupImmediate();
        }

        Assert.Equal("Register", TextOf("btnStateButton"));
    }

    [Fact]
    public void Tickets_are_counted_listed_until_they_expire_and_lead_to_their_tournament()
    {
        List(Entry(1, 600), Entry(2, 60, payment: MD_BT_MONEY), Entry(3, 300, part: 1));
        Click("btn_Ticket");
        Screen.Run(0.1);
        Assert.Contains("You have no tickets", Texts);
        // The second ticket ran out 864 seconds ago, so it gets no row, yet the counter's 6 is 3 +
        // 1 + 2. The $5 ticket has time 0, which reads as no expiry, and matches no buy-in.
        Hear(new LMSC_UserTicketListRes3 { bSendAll = Piece.First, ticketInfo = [Ticket(10_000, 3, days: 1.5), Ticket(20_000, 1, days: -0.01)] });
        Hear(new LMSC_UserTicketListRes3 { ticketInfo = [Ticket(5_000, 2)] });

        Assert.Equal(["Pass|No. 8|$10|× 3|1.5 days|Join", "Pass|No. 8|$5|× 2|-|Join"], Rows<itemTicket>());
        Assert.Equal((6, "1"), (Shown("_ticketCount")!.Get<Counter>()!.Count, TextOf("lblTicketAmount")));
        Assert.Contains("6 tickets", Texts);

        Screen.Run(1);
        foreach (var row in App.Stage.Root.AllBelow<itemTicket>().ToArray())
        {
            Screen.Click(row.Object.GetBelow<Button>()!.Object);
        }

        Assert.Equal(1, Sent<LMCS_TLViewChangeReq>().Single().Message.nTournamentNo);
        Assert.Contains("No tournament takes this ticket right now", Texts);

        MS_TicketInfo3 Ticket(long worth, int count, double days = 0) => new()
        {
            nTicketNo = 8, wszTicketName = "Pass", n64RegisterMoney = worth, nTicketCnt = count, tRemainTime = days == 0 ? 0 : SampleTournament.In(App, days * 86_400),
        };
    }

    [Fact]
    public void Only_the_featured_tournament_inside_the_offers_window_has_its_badge()
    {
        SampleTournament.OpenOffer(App);
        // The first alone passes both tests: the second is of another type, and the third starts
        // too late for the offer.
        List(Entry(1, 600, kind: ME_TourType.TT_MIDDLE), Entry(2, 700, kind: ME_TourType.TT_BIG), Entry(3, 4000, kind: ME_TourType.TT_MIDDLE));
        Assert.Equal([true, false, false], Rows<TournaItem>().Select(row => row.Contains("50% bonus")));
    }

    /// <summary>
    /// Money is in thousandths of a dollar: 10,000 and a fee of 1,000 show as $11. The ranking of 3
    /// is seen when part is 2.
    /// </summary>
    private TournamentEntry Entry(int number, int startsIn, byte state = Open, byte part = 0, byte payment = 3, ME_TourType kind = default) => new()
    {
        szTouraName = "Cup",
        wBustOutRanking = 3,
        info = new()
        {
            nTournamentNo = number, tStartTime = SampleTournament.In(App, startsIn), bCurrentState = state, bParticipated = part, bBuyinType = payment,
            dwBuyin = 10_000, dwFee = 1_000, wTotalEntrantCnt = 7, bTournamentType = kind,
        },
    };

    /// <summary>
    /// First and Last together make the one message a whole list. The run afterwards takes a second
    /// off each start time.
    /// </summary>
    private void List(params TournamentEntry[] entries)
    {
        Hear(new LMSC_T_ListRes4 { bSendAll = Piece.First | Piece.Last, entries = entries });
        Screen.Run(1);
    }

    private void Hear(ZN_PK_HEADER message) => _lobby.OnPacket(new PacketPackage(0, message));
}
