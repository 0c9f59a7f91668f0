/*
 * Lists the avatars with their state for the player, sells them for chips, puts them on, and tells
 * other clients which face an account wears. Buying and wearing are separate requests: Buy only
 * adds the number to the player's avatars, and the current avatar changes through Wear. The
 * network's own picture is put into the list by hand and is told apart by comparing with
 * Avatar.OfNetwork.
 */
using Skivo.House.Accounts;

namespace Skivo.House.Web.Pages;

/// <summary>Looking at avatars, buying and wearing them.</summary>
internal static class AvatarShop
{
    private const int NetworkSlot = -1, Owned = 1, OnSale = 2;

    private const int Free = 1, ForChips = 2;

    public static void Map(Site site)
    {
        site.OnPlayer("/mobile/mall/api_AvatarShopList_get.asp", (_, player) => new
        {
            ReturnCode = 0,
            MyAvatar = new[] { new { AvatarSeq = player.Avatar.Number, AvatarType = Owned } },

            // The network's place comes first: at the end it would stand below the fold.
            AvatarList = Avatar.All.Prepend(Avatar.OfNetwork).Select(avatar => new
            {
                AvatarSeq = avatar.Number,
                AvatarType = avatar == Avatar.OfNetwork ? NetworkSlot : player.Avatars.Contains(avatar.Number) ? Owned : OnSale,
                AvatarImage = avatar == Avatar.OfNetwork ? site.NetworkPictureOf(player) : site.Picture("avatars", avatar.Name),
                AmountType = avatar.Price == 0 ? Free : ForChips,
                Amount = avatar.Price,
            }),
        });
        site.OnPlayer("/mobile/mall/api_AvatarShopBuy_set.asp", (call, player) =>
            new { ReturnCode = Buy(player, OnOffer(call)), Seq = call.Number("Seq") });
        site.OnPlayer("/mobile/mall/api_AvatarShopChange_set.asp", (call, player) =>
        {
            // Number 0 means the network's picture and needs no search. A number that Find does
            // not know and a refusal by Wear both end as 11.
            var avatar = call.Number("Seq") == 0 ? Avatar.OfNetwork : Avatar.Find(call.Number("Seq"));
            return new { ReturnCode = avatar is not null && call.Accounts.Wear(player, avatar) ? 0 : 11 };
        });

        // The other product of the service shows the same faces, under its own numbers.
        site.On(Tola.Folder + "Avatar/{usn:int}", call => Face(call.Accounts.Find(call.Number("usn"))));
        site.On("/api/QuarmelCasino/MemberAvatar/{usn:int}", call => Face(call.Accounts.FindQuarmel(call.Number("usn"))));

        // An account that isn't found still gets an answer, with an empty address.
        object Face(Account? player) => new { AVATAR = player is null ? "" : site.AvatarOf(player) };
    }

    /// <summary>
    /// Looks through Avatar.All alone; a number that isn't there gives null, which Buy answers with
    /// 11.
    /// </summary>
    private static Avatar? OnOffer(Call call) => Avatar.All.FirstOrDefault(avatar => avatar.Number == call.Number("Seq"));

    /// <summary>Claims the avatar first, so that two requests at once pay once.</summary>
    private static int Buy(Account player, Avatar? avatar)
    {
        const int Unknown = 11, NotEnough = 12;
        // Add gives false for an avatar the player already has, so buying it again ends here as
        // well and costs nothing.
        if (avatar is null || !player.Avatars.Add(avatar.Number))
        {
            return Unknown;
        }

        // The price goes in as a negative change, and the claim made above stands only if that
        // change succeeds.
        if (player.Change(chips: -avatar.Price))
        {
            return 0;
        }

        // Without this the player would keep an avatar that was not paid for, and a later attempt
        // would end as Unknown.
        player.Avatars.Remove(avatar.Number);
        return NotEnough;
    }
}
