/*
 * Supplies the tournament data for the lobby, the details popup, the registration popups, the
 * ticket list and the special buy-in. SampleTournament holds the data: Details builds the
 * description, Store and StoreList put tournaments, blinds and tickets into the app, and OpenOffer
 * adds the sale. The popup samples share a base whose Prepare calls Store, and the derived ones
 * pass their template, tab and state through constructors. Data has to be stored before the
 * component that reads it is filled, which is why OpenOffer comes first wherever it is used.
 */
using Skivo.Client;
using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Client.Core.Records;
using Skivo.Client.Events.Tournaments;
using Skivo.Client.Lobby;
using Skivo.Client.Net;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets.Toggles;
using Skivo.Protocol.Lobby;
using static Skivo.Protocol.Lobby.VLDefineMC;

namespace Skivo.Gallery.Samples;

/// <summary>A tournament of 142 players, as the lobby server describes it.</summary>
public static class SampleTournament
{
    public const int Number = 4;

    /// <summary>
    /// Returns a new object on each call, so a caller may change its copy freely. The start time
    /// and dwRemainOrPassedTime both use 1,661 seconds, or 27 minutes and 41 seconds, and the 142
    /// players appear in three fields; keep each group in step.
    /// </summary>
    public static LMSC_TLBasicInfo4 Details(App app) => new()
    {
        szTournmentName = "Night Owl Classic",
        szTicketName = "Grand Final ticket",
        dwRemainOrPassedTime = 1661,
        wRemainPlayer = 142,
        wMaxRegistration = 500,
        wMinRegistration = 20,
        t_chip_info = new() { wBuyinCnt = 142 },
        t_tour_info = new()
        {
            nTournamentNo = Number, tStartTime = In(app, 1661), bBuyinType = MD_BT_MONEY | MD_BT_TICKET, dwBuyin = 100_000_000, dwFee = 10_000_000,
            bOptionType = MD_TOT_DOUBLE_BUYIN, wTotalEntrantCnt = 142, bCurrentState = MD_CTS_VIEW | MD_CTS_REGISTRATION | MD_CTS_REG_CANCEL,
            bTournamentType = ME_TourType.TT_MIDDLE, bSINo = 101,
        },
        t_semi_info = new()
        {
            bSINo = 101, bMaxSeat = 9, bLevelUpTime = 8, bBreakTime = 5, bLevelForBreakTime = 4, bAnteLevel = 4,
            dwNormalChips = 15_000, bRebuyCount = 2, bAddonCount = 1, dwAddon = 50_000_000, dwAddonChips = 20_000,
        },
    };

    /// <summary>The moment so many seconds from now, as servers count.</summary>
    public static uint In(App app, double seconds) => (uint)(app.Stage.Clock.GetUtcNow().ToUnixTimeSeconds() + seconds);

    /// <summary>Makes the tournament known with its blinds, and gives the player chips and tickets.</summary>
    public static void Store(App app)
    {
        app.DataHelper.FindOrNewInstance<MS_DBLoginInfo4>().n64TotalAccount = 1_284_500_000;
        app.GameManager.AddTournaInfo(Details(app));
        // The eighth big blind, 800, is the one TournamentTableSample announces for level 8.
        app.GameManager.AddTournaBlind(Number, new() { dwBigBlind = [50, 100, 150, 200, 300, 400, 600, 800, 1200, 1600, 2500, 4000, 6000, 125_000] });
        (string Name, long Worth, int Count, double Days)[] tickets =
        [
            ("Grand Final ticket", 500, 1, 0), ("Night Owl ticket", 100, 2, 12), ("Turbo ticket", 10, 1, 6), ("Satellite ticket", 5, 3, 1.5),
            ("Deep Stack ticket", 50, 1, 20), ("Weekend ticket", 25, 1, 27),
        ];
        // Emptied first, so a second Store on the same app does not double the tickets.
        app.LobbyManager._listTicket.Clear();
        // Numbers fall by 137 from 5120 to 4435, and worth is in millions, so 500 becomes
        // 500,000,000. A ticket with 0 days keeps a time of 0 instead of the present moment; 1.5
        // days becomes 129,600 seconds from now.
        app.LobbyManager._listTicket.AddRange(tickets.Select((ticket, i) => new MS_TicketInfo3
        {
            nTicketNo = 5120 - (i * 137), wszTicketName = ticket.Name, n64RegisterMoney = ticket.Worth * 1_000_000, nTicketCnt = ticket.Count,
            tRemainTime = ticket.Days == 0 ? 0 : In(app, ticket.Days * 86_400),
        }));
    }

    /// <summary>Makes the list of tournaments known.</summary>
    public static void StoreList(App app)
    {
        (string Name, int Kind, double Minutes, uint Buyin, byte State, byte Part)[] rows =
        [
            ("Teatime $|1000000| guaranteed", 4, -54, 10, 9, 2), ("Lamplight $|5000000| guaranteed", 4, -12, 20, 9, 1), ("Evening Satellite", 3, -3, 5, 25, 0),
            ("Hourly Freeroll", 5, 2.5, 0, 7, 1), ("Night Owl Classic", 8, 27.7, 100, 7, 0), ("Skivo Grand Final", 1, 300, 500, 7, 0), ("Six-seat Turbo", 0, 1600, 10, 7, 0),
        ];
        // Replaces the whole list. Minutes become seconds from now, so -54 lies 3,240 seconds
        // back. The fee is a tenth of the buy-in: 100 gives 100,000,000 and 10,000,000. Entrants
        // fall by 40 a row from 264 to 24, so an eighth row would go below zero and wrap round in
        // the ushort.
        app.DataHelper.Overwrite(new TournamentList(rows.Select((row, i) => new TournamentEntry
        {
            szTouraName = row.Name, wBustOutRanking = 3,
            info = new()
            {
                nTournamentNo = i + 1, bTournamentType = (ME_TourType)row.Kind, tStartTime = In(app, row.Minutes * 60), dwBuyin = row.Buyin * 1_000_000,
                dwFee = row.Buyin * 100_000, bCurrentState = row.State, bParticipated = row.Part, wTotalEntrantCnt = (ushort)(264 - (i * 40)),
            },
        })));
    }

    /// <summary>Puts the special buy-in on sale.</summary>
    public static void OpenOffer(App app)
    {
        var lobby = app.LobbyManager;
        // The same flag is set through the method here and in the user's own field on the next
        // line, together with a time limit of 3600.
        lobby.SetSaleFlag(Define.eGameSale_Tourna);
        (lobby._dwUserSaleFlag, lobby._lLimitTimeTournament) = (Define.eGameSale_Tourna, 3600);
        // The figures belong together: a base of 100,000,000 with a bonus of 50 percent makes the
        // total of 150,000,000, which is also the ticket's buy-in money.
        lobby._TournaEventSaleInfo = new ScenarioItemInfo
        {
            strProductId = "gbchipto1", fBasePrice = 5.99f, fPrice = 3.99f, lBaseValue = 100_000_000, lTotalValue = 150_000_000, lTicketBuyinMoney = 150_000_000, iBonusPer = 50,
        };
    }
}

internal sealed class TournamentLobbySample : ISample
{
    public string Template => "TournamentLobby";

    public void Prepare(App app)
    {
        LobbySample.Fill(app, 8);
        // Set after the general lobby data is filled in, so the tournament tab is the choice that
        // stands.
        app.LobbyManager.GameKind = Define.LOBBY_TAB_TOURNEY;
        SampleTournament.StoreList(app);
    }

    public void Fill(App app, SceneObject built) => app.Stage.After(0.1, () =>
    {
        SampleTournament.Store(app);
        SampleTournament.OpenOffer(app);
        // Sent last, once tickets and offer are in LobbyManager. The message itself carries no
        // tickets.
        built.Send(nameof(LobbyScene.OnPacket), new PacketPackage(0, new LMSC_UserTicketListRes3 { ticketInfo = [] }));
    });
}

/// <summary>A popup about the sample tournament.</summary>
internal abstract class TournamentPopupSample(string template) : ISample
{
    public string Template => template;

    public void Prepare(App app) => SampleTournament.Store(app);

    /// <summary>
    /// Does nothing here, so a popup that draws itself from the stored data, such as the ticket
    /// list, needs no code of its own.
    /// </summary>
    public virtual void Fill(App app, SceneObject built)
    {
    }
}

/// <summary>
/// Shows the details popup on a chosen tab. The part, state and payment given here replace the
/// values from Details, so one description serves several stages of the tournament.
/// </summary>
internal abstract class TournamentDetailsSample(string template, string tab, byte part, byte state, byte payment = 3) : TournamentPopupSample(template)
{
    public override void Fill(App app, SceneObject built)
    {
        var details = SampleTournament.Details(app);
        (details.t_tour_info.bParticipated, details.t_tour_info.bCurrentState, details.t_tour_info.bBuyinType) = (part, state, payment);
        built.Get<SetTournaPop>()!.SetInfoPop(details);
        // Reports no tickets when payment is exactly MD_BT_TICKET, and 2 otherwise. The default
        // payment of 3 therefore gets 2.
        built.GetBelow<EntryKeys>()!.EnableTicketRes(payment == MD_BT_TICKET ? 0 : 2);
        // Checking the toggle selects the tab, after the popup has its details.
        built.FindAnywhere(tab)!.Get<Toggle>()!.IsChecked = true;
    }
}

internal sealed class TournamentInfoSample() : TournamentDetailsSample("TournamentPopup", "tapInfo", 0, 7)
{
    public override void Fill(App app, SceneObject built)
    {
        // The offer must be in LobbyManager before the base class fills the popup.
        SampleTournament.OpenOffer(app);
        base.Fill(app, built);
    }
}

internal sealed class TournamentPrizesSample() : TournamentDetailsSample("TournamentPrizes", "tapPrize", 1, 7);

internal sealed class TournamentBlindsSample() : TournamentDetailsSample("TournamentBlinds", "tapBlind", 1, 9);

internal sealed class TournamentOutSample() : TournamentDetailsSample("TournamentOut", "tapInfo", 2, 9);

/// <summary>
/// The one variant that passes its own payment, which also brings the ticket count down to 0.
/// </summary>
internal sealed class TournamentTicketsOnlySample() : TournamentDetailsSample("TournamentTicketsOnly", "tapInfo", 0, 7, MD_BT_TICKET);

/// <summary>
/// One registration popup serves both ways to pay: isTicket is passed on to SetRegistInfo, and the
/// switch is then turned on.
/// </summary>
internal abstract class RegistrationSample(string template, bool isTicket) : TournamentPopupSample(template)
{
    public override void Fill(App app, SceneObject built)
    {
        built.Get<TournaRegistPopup>()!.SetRegistInfo(SampleTournament.Details(app), isTicket);
        built.GetBelow<Switch>()!.IsChecked = true;
    }
}

internal sealed class ChipRegistrationSample() : RegistrationSample(nameof(TournaRegistPopup), isTicket: false);

internal sealed class TicketRegistrationSample() : RegistrationSample("TournaRegistTicket", isTicket: true);

internal sealed class TicketListSample() : TournamentPopupSample("TicketListPopup");

internal sealed class SpecialBuyinSample() : TournamentPopupSample(nameof(TournaSpecialPopup))
{
    public override void Fill(App app, SceneObject built)
    {
        SampleTournament.OpenOffer(app);
        // Takes no arguments, so the offer has to be stored beforehand.
        built.Get<TournaSpecialPopup>()!.SetRegistInfo();
    }
}
