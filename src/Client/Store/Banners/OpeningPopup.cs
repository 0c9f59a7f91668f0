using Skivo.Client.Core.Records;
using Skivo.Client.Shell;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Platform.Widgets.Toggles;

namespace Skivo.Client.Store.Banners;

/// <summary>The banner after a login, which the player can send away for the rest of the day.</summary>
public sealed class OpeningPopup : PopupBase
{
    [Node] private readonly TextureView _texImg;
    [Node] private readonly Toggle _chkOneDay;

    private EventBannerInfo _banner = new();

    /// <summary>Whether a banner is to be shown: not if it was sent away today, or leads to friends where there is no network to find them.</summary>
    public static bool IsDue(App app, EventBannerInfo banner) => app.Preferences.GetInt(KeyOf(banner)) != Today(app)
        && ((BannerTarget)banner.bannerType != BannerTarget.InviteFriend || app.SocialNetwork.IsOffered);

    public void OnCreate(EventBannerInfo banner)
    {
        _banner = banner;
        if (banner.bannerImageURL.Length > 0)
        {
            App.TextureManager.WebDownLoadTextureNonCache(banner.bannerImageURL, _texImg);
        }
    }

    // The tick counts however the popup is left.
    public override void OnDestroyPopup()
    {
        if (_chkOneDay.IsChecked)
        {
            App.Preferences.SetInt(KeyOf(_banner), Today(App));
        }
    }

    private static string KeyOf(EventBannerInfo banner) => $"EventPopup_{banner.bannerSeq}";

    private static int Today(App app) => app.Stage.Clock.GetLocalNow().Day;

    private void OnClickEvent()
    {
        var (app, target, content) = (App, (BannerTarget)_banner.bannerType, _banner.bannerContentURL);
        if (target > BannerTarget.None)
        {
            ImmediateClosePopup();
        }

        if (target == BannerTarget.WebLink)
        {
            app.PopupManager.CreatePopup_OkCancel(app.StringPack.GetString("EVENT_POPUP_WEB_OPEN"), () => target.Follow(app, content));
        }
        else
        {
            target.Follow(app, content);
        }
    }
}
