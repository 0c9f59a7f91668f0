/*
 * Leads from one key in the lobby to either of two offers. While a tournament is offered, a press
 * shows it and the key counts down to its start. Otherwise a press asks the service for the
 * limited offer, and the reply opens the popup. The press looks at the lobby's state afresh and
 * doesn't rely on what ShowOffer last drew.
 */
using Skivo.Client.Lobby.Keys;
using Skivo.Client.Web;
using Skivo.Client.Web.Tracking;
using Skivo.Platform.Services;
using Skivo.Platform.Widgets;
using static Skivo.Client.Web.WebApiManager.eWebReqAddressType;

namespace Skivo.Client.Store.Offers;

/// <summary>The lobby's brass key: the limited offer, or the tournament whose offer runs.</summary>
public sealed class OfferKey : PopupKey, IOfferKey
{
    public override void OnClickKey()
    {
        if (App.LobbyManager.IsEventTournaOffered)
        {
            App.LobbyManager.ShowEventTourna();
            return;
        }

        var build = App.GlobalDefine;
        App.WebApiManager.Ask(
            this, eWebReqAddressType_LimitedOfferShop, $"USN={App.GlobalData.g_iMyUserNo}&SiteKey={build.iSiteKey}&Platform={build.iPlatform}&LangType={(int)build.eLanguage}")
            .WithIndicator().OneAtATime(this).Then(CBApiLimitedOffer, CBApiFailLimitedOffer);
        App.TrackingManager.Track_Event(TrackingID.LOBBY_CASHIER);
    }

    public void ShowOffer()
    {
        // An earlier call may have hidden the countdown, so hidden objects are searched too.
        var time = Object.GetBelow<UILabelTime>(includeHidden: true)!;
        time.Object.SetActive(App.LobbyManager.IsEventTournaOffered);
        if (time.Object.ActiveSelf)
        {
            time.CountTo(App.LobbyManager.EventTournaStart);
        }

        Object.GetBelow<Abreast>(includeHidden: true)!.Arrange();
    }

    /// <summary>
    /// PayCheck is the next step, counted from 1: with 2, the popup disables step one and sells
    /// step two.
    /// </summary>
    private void CBApiLimitedOffer(Json reply) =>
        App.PopupManager.CreatePopup<LimitedOfferPopup>(Opens).SetPopupInfo(reply["PayCheck"].Int, reply["ImgUrl"].Text, reply["ProductId"].Text);

    private void CBApiFailLimitedOffer(WebFailure failure) => App.ToastPopup.simpleToastMessage(App.StringPack.GetString("UI_NO_OFFER"));
}
