/*
 * Turns a banner's target into the popup, page or request behind it. The content matters only to a
 * web link, as its address, and to a tournament, as its number. A target without a case, such as
 * None or an unknown number, does nothing.
 */
using System.Globalization;
using static Skivo.Client.Shell.PopupManager;

namespace Skivo.Client.Store.Banners;

/// <summary>What a click on a banner does, in the list of events and after a login alike.</summary>
internal static class BannerActions
{
    public static void Follow(this BannerTarget target, App app, string content)
    {
        var popups = app.PopupManager;
        switch (target)
        {
            case BannerTarget.WebLink:
                popups.OpenWebView(content);
                break;
            // The guard belongs to the case: "12" sends the request, but a content that is no
            // number matches nothing.
            case BannerTarget.Tournament when int.TryParse(content, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number):
                app.SendPacketManager.Send_LMCS_TLViewChangeReq(number, 1);
                break;
            case BannerTarget.DiamondShop:
                popups.ShowGemStore();
                break;
            case BannerTarget.AvatarShop:
                popups.CreatePopup(Popup_Type.AvatarChagePopup);
                break;
            case BannerTarget.ChipShop:
                popups.ShowStore();
                break;
            case BannerTarget.InviteFriend:
                popups.CreatePopup(Popup_Type.InviteFriendPopup);
                break;
        }
    }
}
