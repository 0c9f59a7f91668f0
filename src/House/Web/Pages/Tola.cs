/*
 * Answers player searches and lists with bare player numbers, and one page with the products'
 * codes and prices. Searches and lists draw on the same two sources in Buddies; a search filters
 * by name, a list is cut into pages.
 */
using Skivo.House.Accounts;

namespace Skivo.House.Web.Pages;

/// <summary>The second interface of the service: searches with everything in the path, and lists.</summary>
internal static class Tola
{
    public const string Folder = "/api/Mobile/";

    public static void Map(Site site)
    {
        Search(site, "BuddySearch", Buddies.Friends);
        Search(site, "LobbySearch", Buddies.InLobby);

        // The last two arguments name the request's fields for the member and the token; in Search
        // they must match the names in the route.
        site.OnMember(Folder + "BuddyList", (call, me) => List(call.Page(Buddies.Friends(call, me))), "userUSN", "userLoginToken");
        site.OnMember(Folder + "LobbyList", (call, me) => List(call.Page(Buddies.InLobby(call, me))), "userUSN", "userLoginToken");

        site.On(Folder + "FacebookPayment", _ => new { List = Product.All.Select(product => new { product.Code, product.Price }) });
    }

    private static void Search(Site site, string name, Func<Call, Account, IEnumerable<Account>> among) =>
        site.OnMember(Folder + name + "/{usn:int}/{token}/{text}", (call, me) => List(Buddies.Named(among(call, me), call["text"])), "usn", "token");

    private static object List(IEnumerable<Account> players) => new { List = players.Select(player => new { m_lUsn = player.Number }) };
}
