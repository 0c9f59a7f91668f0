using Skivo.Client.Core.Records;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Store.Offers;

/// <summary>An offer that sets its chips against those that the price would buy without its bonus.</summary>
public abstract class BonusSalePopup : SalePopup
{
    [Node] private readonly Pill _lblPer;
    [Node] private readonly Label _lblOriChip, _lblSaleChip;
    [Node] private readonly Widget _stroke;
    [Node] private readonly Abreast _amount;

    public override void SetInfo(ScenarioItemInfo offer)
    {
        base.SetInfo(offer);
        _lblPer.Text = App.StringPack.Format("UI_OFFER_BONUS", offer.iBonusPer);
        (_lblOriChip.Text, _lblSaleChip.Text) = (Chips(offer.lBaseValue), Chips(offer.lTotalValue));
        _stroke.Width = _lblOriChip.Width;
        _amount.Arrange();
    }
}
