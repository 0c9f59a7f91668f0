/*
 * Shows the special offer held by the lobby manager and starts its in-app purchase. SetRegistInfo
 * has to run before OnClickBuy, which passes on the chips and price texts from the labels. Success
 * clears the sale flag and closes the popup.
 */
using System.Globalization;
using Skivo.Client.Core;
using Skivo.Client.Shell;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Events.Tournaments;

/// <summary>Sells the offer that comes before a large tournament.</summary>
public sealed class TournaSpecialPopup : PopupBase
{
    [Node] private readonly TextureView _texBG;
    [Node] private readonly Pill _lblSale;
    [Node] private readonly Label _lblBuyin, _lblBtnValue, _lblBtnSale;
    [Node] private readonly Button _lblChips;

    public void SetRegistInfo()
    {
        var offer = App.LobbyManager._TournaEventSaleInfo;
        // An empty address is passed on as null, not as an address to load.
        App.TextureManager.WebDownLoadTexture(offer.strImgUrl.Length > 0 ? offer.strImgUrl : null, _texBG);
        _lblBuyin.Text = App.GameManager.ToLabelMoney(offer.lBaseValue);
        _lblChips.Text = App.GameManager.ToLabelMoney(offer.lTotalValue);
        _lblSale.Text = App.StringPack.Format("UI_TOURNAMENT_BONUS", offer.iBonusPer);
        _lblBtnValue.Text = string.Create(CultureInfo.InvariantCulture, $"${offer.fBasePrice}");
        _lblBtnSale.Text = string.Create(CultureInfo.InvariantCulture, $"${offer.fPrice}");
    }

    public void OnClickBuy() =>
        App.AndroidManager.InAppBuy(App.LobbyManager._TournaEventSaleInfo.strProductId, EvtPaymentSccuess, what: _lblChips.Text, price: _lblBtnSale.Text);

    // The purchase may end after the popup has gone.
    private void EvtPaymentSccuess()
    {
        // The flag is cleared first and through App, whether or not the popup is still there; only
        // the closing depends on that.
        App.LobbyManager.DelUserSaleFlag(Define.eGameSale_Tourna);
        this.Alive()?.ClosePopup();
    }
}
