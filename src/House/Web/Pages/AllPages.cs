using Skivo.House.Web.Posters;

namespace Skivo.House.Web.Pages;

/// <summary>Every address of the service, by subject.</summary>
internal static class AllPages
{
    public static void Map(Site site)
    {
        var posters = new PosterWall(site);
        StartUp.Map(site);
        Downloads.Map(site);
        Registration.Map(site);
        Verification.Map(site);
        Members.Map(site);
        BestHands.Map(site);
        Buddies.Map(site);
        Memos.Map(site);
        Notices.Map(site, posters);
        Phrases.Map(site);
        Store.Map(site);
        Offers.Map(site, posters);
        Banners.Map(site, posters);
        AvatarShop.Map(site);
        SocialNetwork.Map(site);
        Invitations.Map(site);
        Gifts.Map(site);
        Attendance.Map(site);
        Wheel.Map(site);
        Ledger.Map(site);
        Uploads.Map(site);
        Tola.Map(site);
    }
}
