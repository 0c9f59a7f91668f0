/*
 * Fills itself, as it is created, from the level-up offer that the lobby manager holds. Once the
 * product is credited it takes the offer's flag away, and only then lets the base class close the
 * popup.
 */
using System.Globalization;
using Skivo.Client.Core;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Store.Offers;

/// <summary>The offer that holds for a while after a new level.</summary>
public sealed class LevelupSpecialPopup : BonusSalePopup
{
    [Node] private readonly Label _lblTitle, _lblLevel;
    [Node] private readonly Picture _grade;

    protected override void Created()
    {
        var offer = App.LobbyManager._LevelupEventSaleInfo;
        SetInfo(offer);
        _lblTitle.Text = App.StringPack.Format("UI_LEVEL_REACHED", offer.iOfferLevel);
        _lblLevel.Text = offer.iOfferLevel.ToString(CultureInfo.InvariantCulture);
        // The grade is looked up for level 1 at least: an offer level of 0 still gets a mark.
        _grade.Name = "mark_lv_" + App.GameManager.getUserGrade(Math.Max(1, offer.iOfferLevel));
    }

    protected override void EvtPaymentSccuess()
    {
        App.LobbyManager.DelUserSaleFlag(Define.eGameSale_Levelup);
        base.EvtPaymentSccuess();
    }
}
