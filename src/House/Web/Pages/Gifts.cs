/*
 * Shows the gifts that have not run out and hands them over, one at a time or all at once. Taking
 * a gift removes it from the bag before its content goes to the player through Give.
 */
using System.Globalization;
using Skivo.House.Accounts;

namespace Skivo.House.Web.Pages;

/// <summary>The gifts in the bag.</summary>
internal static class Gifts
{
    private const int All = 2;

    public static void Map(Site site)
    {
        site.OnPlayer("/mobile/member/api_GiftBox_get.asp", (call, player) => new
        {
            ReturnCode = 0,
            GiftBox = player.Gifts.Where(gift => gift.Until > call.Now).Select(gift => new
            {
                GiftSeq = gift.Number, GiftName = gift.Name, ItemType = (int)gift.Kind,
                ItemCount = gift.Kind == GiftKind.Ticket ? 1 : gift.Amount,
                ItemEndDate = gift.Until.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture),
            }),
        });
        site.OnPlayer("/mobile/member/api_GiftBox_set.asp", (call, player) =>
        {
            // Mode 2 asks for the whole bag; with another mode only the gift numbered ItemSeq
            // fits.
            var isAsked = (Gift gift) => call.Number("Mode") == All || gift.Number == call.Number("ItemSeq");
            // Remove serves as the last filter, so a gift counts as taken only if this request got
            // it out of the bag. ToList makes the removals happen here, once, before anything is
            // given.
            var taken = player.Gifts.Where(gift => gift.Until > call.Now && isAsked(gift)).Where(player.Gifts.Remove).ToList();
            taken.ForEach(gift => call.Accounts.Give(player, gift.Kind, gift.Amount));
            return new { ReturnCode = taken.Count > 0 ? 0 : 1 };
        });
    }
}
