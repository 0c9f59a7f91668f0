/*
 * Decides which buttons and labels stand below a tournament's details, judged by the player's
 * entry and the tournament's state. Show has to come first, because the other methods read the
 * details it stores; where tickets are taken, it also asks the lobby server how many the player
 * can use. SetTournaPop passes that answer to EnableTicketRes and calls UpdatePaymentSale as time
 * goes by. The click handlers open the registration or offer popup, cancel the entry, or connect
 * to the game server.
 */
using System.Globalization;
using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Client.Shell;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;
using static Skivo.Protocol.Lobby.VLDefineMC;

namespace Skivo.Client.Events.Tournaments;

/// <summary>The foot of a tournament's details: the ways in, the way out, or the place that the player has reached.</summary>
public sealed class EntryKeys : AppComponent
{
    [Node] private readonly SceneObject btnChipConfirm, btnTicketConfirm, btnUnregistButton, lblNoTicket, btnPaymentSaleTicket;
    [Node] private readonly Button btnJoinButton, sprFinished;
    [Node] private readonly Label lblChipValue, lblTicketValue, lblEventTime, lblEventValue, lblEventSale;
    [Node] private readonly Pill lblEventSalePer;

    private LMSC_TLBasicInfo4 _tournaInfo = null!;
    /// <summary>
    /// The place of the ticket button when the chip button is shown beside it.
    /// </summary>
    private float _besideChips;

    private MS_T_TourInfo3 Tour => _tournaInfo.t_tour_info;

    private PopupBase Popup => Object.GetAbove<PopupBase>()!;

    /// <summary>Shows what the player can do about a tournament, and nothing of the one before.</summary>
    public void Show(LMSC_TLBasicInfo4 details)
    {
        _tournaInfo = details;
        // A bParticipated of 0 is a player who has not entered, 1 one who is in, and more than 1,
        // with nothing left to cancel, one who is out.
        var (isNew, isOut) = (Tour is { bParticipated: 0, IsOpen: true }, Tour is { bParticipated: > 1, CanCancel: false });
        btnChipConfirm.SetActive(isNew && Tour.bBuyinType != MD_BT_TICKET);
        lblChipValue.Text = App.GameManager.ToLabelMoney(Tour.Price);
        // The ticket button and the "no ticket" text stay hidden until the server's count arrives,
        // so an answer for the tournament before cannot linger.
        btnTicketConfirm.SetActive(false);
        lblNoTicket.SetActive(false);
        btnUnregistButton.SetActive(Tour.CanCancel);
        btnJoinButton.Object.SetActive(Tour is { bParticipated: 1, CanCancel: false, IsOver: false });
        btnJoinButton.IsEnabled = !App.GameManager.IsAtTournament(Tour.nTournamentNo);
        sprFinished.Object.SetActive(isOut);
        if (isOut)
        {
            // The rank in the lobby's list is used when it is above zero. Without a listed rank
            // the number of remaining players stands in: with 12 left, the player is shown as
            // 12th.
            var place = App.DataHelper.Find<TournamentList>()?.Find(Tour.nTournamentNo) is { bustOutRank: > 0 and var rank } ? rank : details.wRemainPlayer;
            sprFinished.Text = App.StringPack.Format("STRING_LOBBY_TOURNA_ITEM_FINISH", App.GameManager.GetOrdinalSuffix(place));
        }

        if (isNew && Tour.TakesTickets)
        {
            App.NetworkManager.SendPacketToLobby(new LMCS_EnableTicketReq { nTournamentNo = Tour.nTournamentNo });
        }
    }

    /// <summary>The server has told how many of the player's tickets pay for the tournament.</summary>
    public void EnableTicketRes(int count)
    {
        // The same conditions under which Show sends its request, tested again because the state
        // may have changed before the answer came.
        var isAsked = Tour is { bParticipated: 0, IsOpen: true, TakesTickets: true };
        // A buy-in of zero offers no ticket entry, even when the count is 1 or more.
        var hasTicket = isAsked && count >= 1 && Tour.dwBuyin != 0;
        btnTicketConfirm.SetActive(hasTicket);
        // Without a chip button the ticket button moves into its place, so Show must have set the
        // chip button's visibility before this.
        btnTicketConfirm.X = btnChipConfirm.ActiveSelf ? _besideChips : btnChipConfirm.X;
        lblTicketValue.Text = App.GameManager.ToLabelMoney(Tour.dwBuyin);
        // Appears only when the player has no way in at all: no fitting ticket and no entry by
        // chips.
        lblNoTicket.SetActive(isAsked && !hasTicket && !btnChipConfirm.ActiveSelf);
    }

    /// <summary>Offers the special buy-in while it is on sale, which ends with the start.</summary>
    public void UpdatePaymentSale(TimeSpan toStart)
    {
        btnPaymentSaleTicket.SetActive(App.LobbyManager.HasSpecialBuyin(Tour));
        if (btnPaymentSaleTicket.ActiveSelf)
        {
            var offer = App.LobbyManager._TournaEventSaleInfo;
            lblEventTime.Text = App.StringPack.Format("UI_SPECIAL_BUYIN_LEFT", App.GameManager.ToStringTime(toStart.TotalSeconds));
            lblEventValue.Text = App.GameManager.ToLabelMoney(offer.lBaseValue);
            lblEventSale.Text = App.GameManager.ToLabelMoney(offer.lTicketBuyinMoney);
            lblEventSalePer.Text = string.Create(CultureInfo.InvariantCulture, $"{offer.iBonusPer} %");
        }
    }

    public void OnClickChipConfirm() => AskToRegister(isTicket: false);

    public void OnClickTicketConfirm() => AskToRegister(isTicket: true);

    public void OnClickEventConfirm() => App.PopupManager.CreatePopup<TournaSpecialPopup>(PopupManager.Popup_Type.TournaSpecialPopup).SetRegistInfo();

    /// <summary>Goes to the player's seat in a tournament that has begun.</summary>
    public void OnClickGotoJoin()
    {
        // With no known game server for the tournament the player gets a message, and the details
        // stay open.
        if (!App.LobbyManager.dicTournaGSInfo.TryGetValue(Tour.nTournamentNo, out var server))
        {
            App.PopupManager.CreatePopup_Ok(App.StringPack.GetString("STRING_TNRES_NO_GAMESERVER"));
            return;
        }

        App.NetworkManager.ConnectTGameServer(server, TargetGameTable.OfTournament(Tour.nTournamentNo, _tournaInfo.t_semi_info.bSINo));
        Popup.ClosePopup();
    }

    public void OnClickUnregist()
    {
        App.SendPacketManager.Send_LMCS_TLRegistrationReq(Tour.nTournamentNo, MD_TRT_BUYIN_CANCEL);
        // Closes at once, without waiting for the server to confirm the cancellation.
        Popup.ImmediateClosePopup();
    }

    /// <summary>
    /// Has to be read before EnableTicketRes first moves the button, or the place from the layout
    /// would be lost.
    /// </summary>
    protected override void Created() => _besideChips = btnTicketConfirm.X;

    private void AskToRegister(bool isTicket)
    {
        // The manager is fetched before the popup closes, so opening the next one does not have to
        // reach App through a component whose popup has gone.
        var popups = App.PopupManager;
        Popup.ImmediateClosePopup();
        popups.CreatePopup<TournaRegistPopup>(PopupManager.Popup_Type.TournaRegistPopup).SetRegistInfo(_tournaInfo, isTicket);
    }
}
