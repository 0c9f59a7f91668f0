using Skivo.House.Accounts;

namespace Skivo.House.Web.Pages;

/// <summary>Looking at avatars, buying and wearing them.</summary>
internal static class AvatarShop
{
    private const int Owned = 1, OnSale = 2;

    private const int Free = 1, ForChips = 2;

    public static void Map(Site site)
    {
        site.OnPlayer("/mobile/mall/api_AvatarShopList_get.asp", (_, player) => new
        {
            ReturnCode = 0,
            MyAvatar = new[] { new { AvatarSeq = player.Avatar.Number, AvatarType = Owned } },
            AvatarList = Avatar.All.Select(avatar => new
            {
                AvatarSeq = avatar.Number,
                AvatarType = player.Avatars.Contains(avatar.Number) ? Owned : OnSale,
                AvatarImage = site.Picture("avatars", avatar.Name),
                AmountType = avatar.Price == 0 ? Free : ForChips,
                Amount = avatar.Price,
            }),
        });
        site.OnPlayer("/mobile/mall/api_AvatarShopBuy_set.asp", (call, player) =>
            new { ReturnCode = Buy(player, Asked(call)), Seq = call.Number("Seq") });
        site.OnPlayer("/mobile/mall/api_AvatarShopChange_set.asp", (call, player) =>
        {
            if (Asked(call) is not { } avatar || !player.Avatars.Contains(avatar.Number))
            {
                return new { ReturnCode = 11 };
            }

            player.Avatar = avatar;
            return new { ReturnCode = 0 };
        });

        // The other product of the service shows the same faces.
        foreach (var path in (string[])[Tola.Folder + "Avatar/{usn:int}", "/api/QuarmelCasino/MemberAvatar/{usn:int}"])
        {
            site.On(path, call => new { AVATAR = call.Accounts.Find(call.Number("usn")) is { } player ? site.AvatarOf(player) : "" });
        }
    }

    private static Avatar? Asked(Call call) => Avatar.All.FirstOrDefault(avatar => avatar.Number == call.Number("Seq"));

    /// <summary>Claims the avatar first, so that two requests at once pay once.</summary>
    private static int Buy(Account player, Avatar? avatar)
    {
        const int Unknown = 11, NotEnough = 12;
        if (avatar is null || !player.Avatars.Add(avatar.Number))
        {
            return Unknown;
        }

        if (avatar.Price == 0 || player.Change(chips: -avatar.Price))
        {
            return 0;
        }

        player.Avatars.Remove(avatar.Number);
        return NotEnough;
    }
}
