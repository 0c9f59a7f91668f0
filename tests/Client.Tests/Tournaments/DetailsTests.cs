/*
 * Feeds lobby messages by hand to the details screen of one tournament and checks the texts and
 * keys it shows and the requests it sends. Hear gives a message to the client, Screen.Run lets
 * time pass, and clicks stand for the player. The stage, the sample details and the tournament's
 * Number come from TournamentStage. Several tests fill the same screen repeatedly, so the order of
 * messages matters: what an earlier one left must not show through.
 */
using Skivo.Client.Core;
using Skivo.Client.Events.Tournaments;
using Skivo.Client.Games.Betting.Tournament;
using Skivo.Client.Net;
using Skivo.Client.Table;
using Skivo.Gallery.Samples;
using Skivo.Platform.Widgets;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;
using static Skivo.Protocol.Lobby.VLDefineMC;

namespace Skivo.Client.Tests.Tournaments;

public sealed class DetailsTests : TournamentStage
{
    private const byte Open = MD_CTS_REGISTRATION | MD_CTS_REG_CANCEL;

    /// <summary>
    /// Read from the screen at each call, so it gives the keys of the latest filling, captions and
    /// prices in the order shown.
    /// </summary>
    private string[] Keys => TextsOf(App.Stage.Root.GetBelow<EntryKeys>()!.Object);

    [Fact]
    public void Each_filling_shows_its_own_keys_and_none_of_the_one_before()
    {
        (byte Part, byte State, byte Payment, int? Tickets, string Keys)[] fillings =
        [
            (0, Open, 3, 1, "Register with a ticket|$100,000|Register with chips|$110,000"),
            (1, Open, 3, null, "Cancel registration"),
            (0, Open, MD_BT_TICKET, 0, "You need a ticket for this tournament"),
            (1, MD_CTS_PLAY, 3, null, "Join"),
            (2, MD_CTS_PLAY, 3, null, "Finished 142nd"),
            (0, Open, MD_BT_TICKET, 2, "Register with a ticket|$100,000"),
            (0, Open, 3, 0, "Register with chips|$110,000"),
            (0, Open, MD_BT_FREE, null, "Register with chips|$110,000"),
        ];
        // One screen takes the rows in turn. "Finished 142nd" followed by an open registration,
        // for example, checks that the old line goes when the ticket key comes.
        foreach (var (part, state, payment, tickets, keys) in fillings)
        {
            Hear(Details(details => (details.t_tour_info.bParticipated, details.t_tour_info.bCurrentState, details.t_tour_info.bBuyinType) = (part, state, payment)));
            // A null in Tickets means that no ticket request may go out, as for somebody already
            // registered or a free entry. The count expected is per filling, not a running sum.
            Assert.Equal(tickets == null ? 0 : 1, Sent<LMCS_EnableTicketReq>().Count);
            // The answer comes even where nothing was asked, then with one ticket. In the last row
            // it must not add a ticket key to the free tournament.
            Hear(new LMSC_EnabelTicketRes { nTournamentNo = Number, nTicketCnt = tickets ?? 1 });
            // Five tickets for a neighbouring tournament must change nothing, or the row with 0
            // tickets would offer the ticket key.
            Hear(new LMSC_EnabelTicketRes { nTournamentNo = Number + 1, nTicketCnt = 5 });
            Assert.Equal(keys, string.Join('|', Keys));
        }
    }

    /// <summary>
    /// After 2.2 seconds two whole seconds count: 26:00:00 falls to 25:59:58, hours not wrapping
    /// into days, and 01:30:00 rises to 01:30:02. 4,294,967,290 is 2^32 - 6, which is -6 as a
    /// signed number, and must show as zero.
    /// </summary>
    [Theory]
    [InlineData(Open, 26 * 3600, "Starts in", "25:59:58")]
    [InlineData(MD_CTS_PLAY, 5400, "Running", "01:30:02")]
    [InlineData(Open, 4_294_967_290, "Starts in", "00:00:00")]
    public void The_clock_runs_to_the_start_and_on_from_it(byte state, uint seconds, string caption, string later)
    {
        Hear(Details(details => (details.t_tour_info.bCurrentState, details.dwRemainOrPassedTime) = (state, seconds)));
        // Flips the play flag for another tournament, so in either starting state a screen that
        // overlooked the number would change its caption.
        Hear(new LMSC_TLChangeState { nTournamentNo = Number + 1, bCurrentState = (byte)(state ^ MD_CTS_PLAY) });
        Screen.Run(2.2);
        Assert.Equal((caption, later), (TextOf("lblStartInTitle"), TextOf("labelStartInTime")));

        Hear(new LMSC_TLChangeState { nTournamentNo = Number, bCurrentState = MD_CTS_PLAY });
        Screen.Run(1);
        Assert.Equal("Running", TextOf("lblStartInTitle"));
    }

    [Fact]
    public void Nobody_can_register_any_more_once_it_has_begun_or_is_over()
    {
        Hear(Details());
        // Late registration keeps the keys while play is on. Without that flag they go, and the
        // ticket answer sent after the change must not bring them back.
        foreach (var (state, keys, caption) in new[]
        {
            (MD_CTS_PLAY | MD_CTS_LATERAGISTRATION, "Register with a ticket|$100,000|Register with chips|$110,000", "Running"),
            (MD_CTS_PLAY, "", "Running"), (MD_CTS_END, "", "Registration closed"),
        })
        {
            Hear(new LMSC_TLChangeState { nTournamentNo = Number, bCurrentState = (byte)state });
            Hear(new LMSC_EnabelTicketRes { nTournamentNo = Number, nTicketCnt = 1 });
            Screen.Run(1.1);
            Assert.Equal((keys, caption), (string.Join('|', Keys), TextOf("lblStartInTitle")));
        }
    }

    /// <summary>
    /// One count goes into both fields, yet 255 reads "Unlimited" for rebuys and "Up to 255" for
    /// add-ons.
    /// </summary>
    [Theory]
    [InlineData(0, "-", "-", "-", "-")]
    [InlineData(255, "$100,000 [AEBCC7](15,000 chips)[-]", "Unlimited", "$50,000 [AEBCC7](20,000 chips)[-]", "Up to 255")]
    public void Rebuys_and_add_ons_are_told_with_their_prices(byte count, params string[] facts)
    {
        Hear(Details(details => details.t_semi_info.bRebuyCount = details.t_semi_info.bAddonCount = count));
        Assert.Equal(facts, ((string[])["labelFee", "labelRebuyR", "labelAddon", "labelAddonCount"]).Select(TextOf));
    }

    [Fact]
    public void The_pages_list_prizes_and_levels_with_their_breaks()
    {
        // 25 shows as 12 / 24, since the small blind is halved to a whole number and doubled
        // again. From level 4 the ante is a tenth of the big blind: 250,000 of 2.5M. The break
        // after levels 3 and 6 follows from bLevelForBreakTime in the details.
        Hear(new LMSC_TLBlindOption { nTournamentNo = Number, t_blind_info = new() { dwBigBlind = [25, 100, 3000, 2_500_000, 2_000_000_000, 2_000_000_000] } });
        Hear(Details(details => (details.t_semi_info.bLevelForBreakTime, details.bPrizeSet, details.lPrizePerTicket) = (3, 1, 7_000_000_000)));
        Click("tapPrize");
        Assert.Equal(["1st|Grand Final ticket|-", "2nd|Grand Final ticket|-"], Rows<itemTournaInfo>()[..2]);
        Assert.Equal("$14,200,000", TextOf("lblTotalPrize"));

        Click("tapBlind");
        Assert.Equal(
            ["1|12 / 24|-|8", "2|50 / 100|-|8", "3|1.5K / 3K|-|8", "-|Break|-|5", "4|1.25M / 2.5M|250000|8", "5|1B / 2B|200000000|8", "6|1B / 2B|200000000|8", "-|Break|-|5"],
            Rows<itemTournaInfo>());
    }

    [Fact]
    public void Join_needs_an_address_and_no_table_of_the_tournament()
    {
        var running = Details(details => (details.t_tour_info.bParticipated, details.t_tour_info.bCurrentState) = (1, MD_CTS_PLAY));
        Hear(running);
        Click("btnJoinButton");
        Assert.Contains(App.StringPack.GetString("STRING_TNRES_NO_GAMESERVER"), Boxes);
        Assert.Equal(0, App.PopupManager.LoadingCount);

        App.GameManager.AddGameInfo(1, new TargetGameTable { _SINo = 101, nTournamentNo = Number });
        // The same details fill the screen anew, now that a table of this tournament is in the
        // list: Join stays visible but disabled.
        Hear(running);
        Assert.False(Shown("btnJoinButton")!.Get<Button>()!.IsEnabled);
    }

    [Fact]
    public void Without_the_double_buy_in_its_switch_does_nothing()
    {
        Hear(Details(details => details.t_tour_info.bOptionType = 0));
        Click("btnChipConfirm");
        Click("btnDoubleRebuy");
        Assert.Equal("$110,000", TextOf("lblTotalCost"));
        Click("_btnOk");
        Assert.Equal(MD_TRT_BUYIN, Sent<LMCS_TLRegistrationReq>().Single().Message.bRegistrationType);
    }

    [Fact]
    public void The_special_buy_in_comes_and_goes_with_its_offer()
    {
        Hear(Details());
        Assert.Null(Shown("btnPaymentSaleTicket"));
        SampleTournament.OpenOffer(App);
        // The offer is put into the client's state without a message through Hear, so the screen
        // has to notice it by itself as time runs.
        Screen.Run(1.1);
        Assert.Equal(["Special buy-in, 27:40 left", "$100,000", "$150,000", "50 %"], TextsOf(Shown("btnPaymentSaleTicket")!));

        App.LobbyManager.DelUserSaleFlag(Define.eGameSale_Tourna);
        Screen.Run(1);
        Assert.Null(Shown("btnPaymentSaleTicket"));
    }

    private void Hear(ZN_PK_HEADER message) => LobbyAnswers.Take(App, new PacketPackage(0, message), []);
}
