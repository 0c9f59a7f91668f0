/*
 * Puts the amount given to SetFreeChip into the welcome text; the collect key only closes the
 * popup and tracks the event, and requests no chips.
 */
using Skivo.Client.Shell;
using Skivo.Client.Web.Tracking;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Store.Banners;

/// <summary>Tells a new player what he starts with.</summary>
public sealed class WelcomePopup : PopupBase
{
    [Node] private readonly Label _lblChips;

    public void SetFreeChip(long chips) => _lblChips.Text = App.StringPack.Format("STRING_WELCOME_BONUS_CHIPS", App.GameManager.ToLabelMoney(chips));

    private void OnClickCollect()
    {
        ClosePopup();
        App.TrackingManager.Track_Event(TrackingID.BONUS_WELCOME);
    }
}
