using Skivo.Client.Core;
using Skivo.Client.Core.Records;
using static Skivo.Client.Web.WebApiManager;

namespace Skivo.Client.Store.Offers;

/// <summary>The offer for players who have bought nothing yet. Its picture says what it gives.</summary>
public sealed class StarterPackPopup : SalePopup
{
    protected override void Started() => App.WebApiManager.AskOffer(this, SalesType.StarterPack).Then(reply => SetInfo(ScenarioItemInfo.Read(reply)), _ => Withdraw());

    private void Withdraw()
    {
        App.LobbyManager.DelUserSaleFlag(Define.eGameSale_StartPack);
        App.ToastPopup.simpleToastMessage(App.StringPack.GetString("UI_OFFER_GONE"));
        ClosePopup();
    }
}
