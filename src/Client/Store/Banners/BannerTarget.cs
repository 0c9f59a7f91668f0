namespace Skivo.Client.Store.Banners;

/// <summary>Where a banner leads, by the numbers of the opening banners.</summary>
public enum BannerTarget
{
    None = 0,
    WebLink = 1,
    Tournament = 2,
    DiamondShop = 3,
    AvatarShop = 4,
    ChipShop = 5,
    InviteFriend = 6,
}
