/*
 * Fills a store row from a product's record and starts its purchase. SetPayment_ItemInfo has to
 * come first, because it keeps the mall code that OnClickBuyButton hands to InAppBuy.
 */
using System.Globalization;
using Skivo.Client.Core.Records;
using Skivo.Platform.Drawing;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Store;

/// <summary>One row of the store: what it gives, its bonus and its price.</summary>
public sealed class itemInApp : AppComponent
{
    [Node] private readonly Box _plate;
    [Node] private readonly Picture _pile, _sprStoreTypeMark;
    [Node] private readonly Label _lblChip, _lblPercent, _lblResultChip;
    [Node] private readonly Abreast _baseLine;
    [Node] private readonly SceneObject _sprMost, _sprBest;
    [Node] private readonly Button _lblUSD;

    /// <summary>
    /// The mall code of the product shown last; empty until a product is set.
    /// </summary>
    private string _product = "";

    /// <summary>Shows a product, with a pile of that size.</summary>
    public void SetPayment_ItemInfo(Payment_ItemInfo item, StorePopup.StoreType type, int pile)
    {
        // The type has to match exactly, capitals included; with any other value the row gets the
        // plain plate and neither mark.
        var (styles, isChips, isBest, isMost) = (Stage.Resources.Styles, type == StorePopup.StoreType.ChipStore, item.strType == "BEST", item.strType == "MOST");
        Object.Name = _product = item.strMallCode;
        Object.StandFor(_product);
        _plate.Style = styles.Get<BoxStyle>(isBest ? "row-brass" : isMost ? "row-violet" : "row");
        // The size ends the picture's name: 3 in the chip store gives "pile_chips3".
        _pile.Name = (isChips ? "pile_chips" : "pile_gems") + pile;
        _sprStoreTypeMark.Name = isChips ? "shop_ship" : "shop_gem";
        _lblResultChip.Text = item.realPaidChip.ToString("N0", CultureInfo.InvariantCulture);
        _lblResultChip.Color = styles.Color(isBest ? "brass-text" : "cream");
        _lblChip.Text = item.strItemName;
        // A ratio of 50 reads "+50%"; at 0 the label is hidden by the next step.
        _lblPercent.Text = string.Create(CultureInfo.InvariantCulture, $"+{item.iBonusRatio:N0}%");
        _lblPercent.Object.SetActive(item.iBonusRatio != 0);
        _baseLine.Arrange();
        _sprBest.SetActive(isBest);
        _sprMost.SetActive(isMost);
        _lblUSD.Style = styles.Get<ButtonStyle>(isBest ? "offer" : "go");
        _lblUSD.Text = $"${item.itemPrice}";
    }

    /// <summary>
    /// Amount and price go along as the labels show them, the price with its dollar sign.
    /// </summary>
    private void OnClickBuyButton() => App.AndroidManager.InAppBuy(_product, what: _lblResultChip.Text, price: _lblUSD.Text);
}
