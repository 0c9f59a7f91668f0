/*
 * Answers the requests about a player's friends and about who else is there. Friends, InLobby and
 * Everybody choose the accounts, Named narrows them by nickname, and List, Details or Online turn
 * them into the shape that the operation expects. Adding and removing share Answer, which stores
 * the account and reports the result. Both can be reached through the common address and through
 * addresses of their own.
 */
using Skivo.House.Accounts;

namespace Skivo.House.Web.Pages;

/// <summary>Friends, the players in the lobby, and searching both.</summary>
internal static class Buddies
{
    public static void Map(Site site)
    {
        // One address for all of these: the query names the operation.
        site.OnMember("/api/buddyServer/buddyServerCall.asp", (call, me) => call["method"] switch
        {
            "BUMsgSC_BuddyUserListAns" => List(call.Page(Friends(call, me))),
            "BUMsgSC_BuddyWaitListAns" => List(call.Page(InLobby(call, me))),
            "BUMsgSC_BuddyUserAddAns" => Add(call, me),
            "BUMsgSC_BuddyUserDelAns" => Remove(call, me),
            "BUMsgSC_BuddySearchAns" => Details(site, Named(Everybody(call, me), call["buddyNick"])),
            "BUMsgSC_LobbySearchAns" => List(Named(InLobby(call, me), call["buddyNick"])),
            _ => new { proc_stat = 1 },
        }, "userUSN", "userLoginToken");

        site.OnMember("/api/mem/newBuddySet.asp", Add, "userUSN", "userLoginToken");
        site.OnMember("/api/mem/buddyUserDelete.asp", Remove, "userUSN", "userLoginToken");
        site.OnMember("/api/mem/loginBuddyListGet.asp", Online, "userUSN", "userLoginToken");
        // An unknown number counts as not logged in, since the pattern fails on null too.
        site.OnMember("/api/mem/userLoginChecker.asp", (call, _) =>
            new[] { new { login_check = call.Accounts.Find(call.Number("userUSN")) is { IsOnline: true } } }, "checkerUSN", "checkerLoginToken");
    }

    /// <summary>
    /// A player's friends are kept as numbers. Those for which no account is found drop out at
    /// OfType, so this can give fewer than the list holds.
    /// </summary>
    public static IEnumerable<Account> Friends(Call call, Account me) => me.Friends.Select(call.Accounts.Find).OfType<Account>();

    public static IEnumerable<Account> InLobby(Call call, Account me) => Everybody(call, me).Where(player => player.IsOnline);

    /// <summary>
    /// An empty text is contained in every nickname and would match everybody, hence the early
    /// empty result. Upper and lower case are the same, and the first 100 matches are the limit.
    /// </summary>
    public static IEnumerable<Account> Named(IEnumerable<Account> players, string part) => part.Length == 0
        ? []
        : players.Where(player => player.Nickname.Contains(part, StringComparison.OrdinalIgnoreCase)).Take(100);

    private static IEnumerable<Account> Everybody(Call call, Account me) => call.Accounts.All.Where(player => player != me);

    /// <summary>
    /// Tells only the numbers; nicknames and levels come from Details or Online.
    /// </summary>
    private static object List(IEnumerable<Account> players) =>
        new { proc_stat = "0", BUDDY_RETURN = players.Select(player => new { m_lusn = player.Number }) };

    private static object Add(Call call, Account me)
    {
        // Status 2 covers both an unknown number and players who name themselves.
        if (call.Accounts.Find(call.Number("buddyUsn")) is not { } friend || friend == me)
        {
            return new { proc_stat = 2 };
        }

        // Add gives false for somebody who is a friend already, which becomes status 3.
        return Answer(call, me, me.Friends.Add(friend.Number), friend.Number, 3);
    }

    private static object Remove(Call call, Account me)
    {
        var number = call.Number("buddyUsn");
        // The number is not looked up first, so an entry can be removed even if its account can't
        // be found any more. Status 2 says that it was not on the list.
        return Answer(call, me, me.Friends.Remove(number), number, 2);
    }

    /// <summary>
    /// The friends have already been changed when this runs, as the caller's Add or Remove is
    /// evaluated for isDone. That is why Keep comes here and stores the new state; it also runs
    /// after a refusal.
    /// </summary>
    private static object Answer(Call call, Account me, bool isDone, int friend, int refusal)
    {
        call.Accounts.Keep(me);
        return isDone ? new { proc_stat = 0, BUDDY_RETURN = new[] { new { m_lusn = friend } } } : new { proc_stat = refusal };
    }

    private static object Online(Call call, Account me)
    {
        // Counted before the page is cut out, so "00" says that some friend is online even if the
        // page asked for is empty, and "90" that none is.
        var online = Friends(call, me).Where(friend => friend.IsOnline).ToList();
        return new
        {
            proc_stat = online.Count > 0 ? "00" : "90",
            LOGIN_BUDDY = call.Page(online, "strPageNo", "strListSize").Select(friend => new
            {
                buddy_usn = friend.Number, buddy_alias = friend.Nickname, position = 1, buddy_level = friend.Balance.Level,
            }),
        };
    }

    /// <summary>
    /// A search without a match still has status 0, with an empty list. The position is 1 for a
    /// player who is online and -2 for one who isn't.
    /// </summary>
    private static object Details(Site site, IEnumerable<Account> players) => new
    {
        proc_stat = 0,
        BUDDY_RETURN = players.Select(player => new
        {
            m_lusn = player.Number,
            m_szuseralias = player.Nickname,
            m_szavatarurl = site.AvatarOf(player),
            m_igamepos = player.IsOnline ? 1 : -2,
            m_ilvdetail = player.Balance.Level,
        }),
    };
}
