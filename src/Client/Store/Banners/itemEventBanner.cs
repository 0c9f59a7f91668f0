using Skivo.Client.Core.Records;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Store.Banners;

/// <summary>One picture of the list of events.</summary>
public sealed class itemEventBanner : AppComponent
{
    // The list has no banners for chips and invitations, and this number is a page there.
    private const int OpenBanner = 5;

    [Node] private readonly TextureView texture;

    private EventBannerInfo _banner = new();

    public void SetBannerInfo(EventBannerInfo banner)
    {
        (_banner, texture.Texture, Object.Name) = (banner, null, $"Banner{banner.bannerSeq}");
        texture.Object.SetActive(banner.bannerImageURL.Length > 0);
        if (texture.Object.ActiveSelf)
        {
            App.TextureManager.WebDownLoadTexture(banner.bannerImageURL, texture);
        }
    }

    private void OnClickBanner()
    {
        var app = App;
        var target = _banner.bannerType switch { OpenBanner => BannerTarget.WebLink, < OpenBanner => (BannerTarget)_banner.bannerType, _ => BannerTarget.None };
        Object.GetAbove<EventPopup>()!.ImmediateClosePopup();
        target.Follow(app, _banner.bannerContentURL);
    }
}
