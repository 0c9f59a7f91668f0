/*
 * Shows what an entry costs and how many chips it gives, then sends the registration.
 * SetRegistInfo has to come first: it stores the details and the way of paying, resets the double
 * switch and has OnClickDubbleBuyin write the amounts. That method runs again when the switch
 * changes. Registration turns the way of paying and the switch into one of four request codes, and
 * closes the popup without waiting for an answer.
 */
using Skivo.Client.Core;
using Skivo.Client.Net;
using Skivo.Client.Shell;
using Skivo.Client.Shell.Kit;
using Skivo.Platform.Drawing.Text;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Platform.Widgets.Toggles;
using Skivo.Protocol.Lobby;
using static Skivo.Protocol.Lobby.VLDefineMC;

namespace Skivo.Client.Events.Tournaments;

/// <summary>Says what an entry costs and gives, single or double, and registers the player.</summary>
public sealed class TournaRegistPopup : PopupBase
{
    [Node] private readonly Fact lblBuyIn, lblTotalStartingChips;
    [Node] private readonly Label lblTotalCost, lblMybalance, lblDoubleAble;
    [Node] private readonly Toggle btnDoubleRebuy;

    private LMSC_TLBasicInfo4 _details = null!;
    private bool _isTicket;

    /// <summary>
    /// Read from the switch itself, so the amounts shown and the request sent cannot disagree.
    /// </summary>
    private bool _isDoubleRebuy => btnDoubleRebuy.IsChecked;

    public void SetRegistInfo(LMSC_TLBasicInfo4 details, bool isTicket)
    {
        (_details, _isTicket) = (details, isTicket);
        // The option is one bit among others in bOptionType, hence the mask.
        var mayDouble = (details.t_tour_info.bOptionType & MD_TOT_DOUBLE_BUYIN) != 0;
        btnDoubleRebuy.IsEnabled = mayDouble;
        // A popup filled again starts from a single buy-in; the call at the end of this method
        // writes the amounts to match.
        btnDoubleRebuy.SetSilently(false);
        lblDoubleAble.Key = mayDouble ? "STRING_POPUP_TOURNAREGI_DOUBLEBUYIN_ABLE" : "STRING_POPUP_TOURNAREGI_DOUBLEBUYIN_DISABLE";
        lblDoubleAble.Color = Stage.Resources.Styles.Color(mayDouble ? "cream" : "haze");
        var account = App.GlobalData.GetTotalAccount(NetworkManager.SERVER_TYPE_LOBBY);
        lblMybalance.Text = App.StringPack.Format("STRING_STATIC_AVAILABLE_CHIPS", $"[b][F6F1E7]{Money(account)}[-][/b]");
        OnClickDubbleBuyin();
    }

    /// <summary>The switch has changed. A ticket pays one buy-in and the fee; a second buy-in is always paid in chips.</summary>
    public void OnClickDubbleBuyin()
    {
        // The factor is a long, so the products below are worked out in 64 bits.
        var (tour, texts, times) = (_details.t_tour_info, App.StringPack, _isDoubleRebuy ? 2L : 1L);
        var chips = App.GameManager.ToLabelMoney(times * _details.t_semi_info.dwNormalChips, Define.eMoneyType.MONEY_TOURNA);
        lblTotalStartingChips.Value = texts.Format("STIRING_LOBBY_REGIST_CHIPS", Marked(chips));
        if (_isTicket)
        {
            // A double entry by ticket is written as the ticket's worth plus the same amount in
            // chips: for a buy-in of 1000, the ticket text for 1000 is followed by " + 1000", each
            // in the money format.
            var (worth, besides) = (Money(tour.dwBuyin), _isDoubleRebuy ? $" + {Money(tour.dwBuyin)}" : "");
            lblBuyIn.Value = texts.Format("LOBBY_TOURNAINFO_REGI_USEDTICKET", Marked(worth)) + besides;
            lblTotalCost.Text = texts.Format("LOBBY_TOURNAINFO_REGI_USEDTICKET", worth) + besides;
            lblTotalCost.Style = Stage.Resources.Styles.Get<TextStyle>(_isDoubleRebuy ? "title" : "card-amount");
        }
        else
        {
            // The fee is charged once, also for a double entry: a buy-in of 1000 and a fee of 100
            // cost 1100, or 2100 when doubled.
            lblBuyIn.Value = texts.Format("LOBBY_TOURNAINFO_BUYIN_CHIPS", Marked(Money(times * tour.dwBuyin)), Money(tour.dwFee));
            lblTotalCost.Text = Money((times * tour.dwBuyin) + tour.dwFee);
        }
    }

    public void Registration()
    {
        App.SendPacketManager.Send_LMCS_TLRegistrationReq(_details.t_tour_info.nTournamentNo, (_isTicket, _isDoubleRebuy) switch
        {
            (false, false) => MD_TRT_BUYIN,
            (false, true) => MD_TRT_DOUBLE_BUYIN,
            (true, false) => MD_TRT_TICKET,
            (true, true) => MD_TRT_DOUBLE_TICKET,
        });
        ImmediateClosePopup();
    }

    private string Money(long amount) => App.GameManager.ToLabelMoney(amount);

    /// <summary>
    /// Colours the amounts that the switch has changed; a single entry leaves them plain.
    /// </summary>
    private string Marked(string amount) => _isDoubleRebuy ? $"[FF9652FF]{amount}[-]" : amount;
}
