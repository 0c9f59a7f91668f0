using System.Globalization;
using Skivo.Client.Core;
using Skivo.Client.Core.Records;
using Skivo.Client.Shell;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Store.Offers;

/// <summary>An offer of one product: the service's picture, and a key that buys once the product is known.</summary>
public abstract class SalePopup : PopupBase
{
    [Node] private readonly TextureView _texBG;
    [Node] private readonly Button _lblBtnName;

    private ScenarioItemInfo _offer = new();

    /// <summary>Shows what is sold.</summary>
    public virtual void SetInfo(ScenarioItemInfo offer)
    {
        _offer = offer;
        if (offer.strImgUrl.Length > 0)
        {
            App.TextureManager.WebDownLoadTexture(offer.strImgUrl, _texBG);
        }

        _lblBtnName.Text = $"USD {Price}";
        _lblBtnName.IsEnabled = offer.strProductId.Length > 0;
    }

    private string Price => string.Create(CultureInfo.InvariantCulture, $"${_offer.fPrice}");

    protected string Chips(long amount) => App.GameManager.ToLabelMoney(amount, Define.eMoneyType.MONEY_NONE, isDollor: false);

    /// <summary>The product has been credited; the popup may be gone by now.</summary>
    protected virtual void EvtPaymentSccuess() => this.Alive()?.ClosePopup();

    private void OnClickBuy() => App.AndroidManager.InAppBuy(_offer.strProductId, EvtPaymentSccuess, Chips(_offer.lTotalValue), Price);
}
