/*
 * Builds two banner lists from one table of banner types and serves two plain pages for a browser.
 * Both lists go through the local function List, which asks Of for each type, drops the types that
 * have no banner now, and has the wall hang a poster for each of the rest. They differ in which
 * types they show and in the layout that draws them: a fixed choice as rows, or the types set in
 * the options as opening banners.
 */
using System.Net;
using System.Text;
using Microsoft.AspNetCore.Http;
using Skivo.House.Web.Posters;

namespace Skivo.House.Web.Pages;

/// <summary>The list of events, the banner after a login, and the pages for a browser that they and the cashier lead to.</summary>
internal static class Banners
{
    public const string CashierPage = "/pages/cashier";

    private const string HousePage = "/pages/house";

    // The list knows the first four types alone.
    private static readonly int[] Listed = [2, 3, 4, 1];

    public static void Map(Site site, PosterWall wall)
    {
        site.On("/mobile/lobby/api_EventPromotionBanner_get.asp", _ => List(Listed, "event", (layouts, banner) => layouts.Row(banner)));
        site.On("/mobile/lobby/api_MobilePromotionBanner_SkivoPoker_get.asp", _ =>
            List(site.Options.Promotions.OpeningBanners, "opening", (layouts, banner) => layouts.Opening(banner)));
        site.On(HousePage, _ => Page("The practice house",
            "It runs on your own machine, and the other players are invented. Chips and gems are worth nothing: the store takes no money, and who runs out gets a free refill there."));
        site.On(CashierPage, call => Page("Cashier", $"Hello, {call["snid"]}. A payment partner would sell chips here. The practice house takes no money: use the store in the game."));

        // Keeps the order of the types given, so the caller decides what comes first. The form
        // becomes part of the poster's name, which keeps a row and an opening banner of the same
        // type apart.
        object List(IEnumerable<int> types, string form, Func<Layouts, Banner, Poster> draw)
        {
            // ToList runs the query once: the count and the list agree, and no poster is hung a
            // second time when the answer is written.
            var banners = (
                from type in types
                let banner = Of(site, type)
                where banner is not null
                select new
                {
                    // The title of type 2 is the name of the current tournament, so the hash gives
                    // another tournament another picture name. The cast to uint avoids a minus
                    // sign.
                    BannerSeq = type, BannerType = type, BannerContent = banner.Content,
                    BannerImage = wall.Hang($"{form}{type}-{(uint)banner.Title.GetHashCode(StringComparison.Ordinal)}", layouts => draw(layouts, banner)),
                }).ToList();
            return new { Result = 0, TotalCount = banners.Count, Banner = banners };
        }
    }

    /// <summary>
    /// Null means that there is nothing to show. Type 2 gets there too when Tournament() gives no
    /// value, because the pattern then fails and the last arm takes over.
    /// </summary>
    private static Banner? Of(Site site, int type) => type switch
    {
        1 => new(Hue.Amber, "The practice house", "Read how it works", site.Address + HousePage, "objects/obj_practice"),
        2 when site.Options.Promotions.Tournament() is var (number, name) => new(Hue.Violet, name, "Take your seat in the tournament", $"{number}", "prizes/prize_cup"),
        3 => new(Hue.Blue, "Gem days", $"Up to {Product.All.Where(product => product.IsDiamonds).Max(product => product.Bonus)}% more gems", "", "pile_gems4"),
        4 => new(Hue.Green, "New faces", "See the avatar shop", "", "avatars/deer", "avatars/tiger", "avatars/panda"),
        5 => new(Hue.Wine, "A deeper stack", "Chips for the higher tables", "", "pile_chips6"),
        6 => new(Hue.Wine, "Bring a friend", "Cards are better in company", "", "objects/obj_friends"),
        _ => null,
    };

    /// <summary>
    /// The text is encoded because the cashier's greeting repeats a value from the request. The
    /// title goes into the markup as it is, so it has to remain a fixed text as in both calls.
    /// </summary>
    private static IResult Page(string title, string text) => Results.Text(
        $"""
        <!doctype html><html lang="en"><title>{title}</title>
        <body style="background:#111A24;color:#F6F1E7;font:18px/1.5 Inter,sans-serif;max-width:32em;margin:4em auto">
        <h1>{title}</h1><p>{WebUtility.HtmlEncode(text)}</p>
        """,
        "text/html", Encoding.UTF8);
}
