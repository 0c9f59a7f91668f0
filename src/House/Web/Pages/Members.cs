/*
 * Shows the cards of players and lets a player change the own profile, nickname, email address and
 * block lists. A new address takes two requests: SendCode checks it and has a code sent, and
 * ChangeEmail then takes that code. Changes made here directly on the account are followed by
 * Keep, while renaming and the change of address are left to the account book.
 */
using System.Globalization;
using Skivo.House.Accounts;
using Skivo.Protocol.GameCommon;

namespace Skivo.House.Web.Pages;

/// <summary>A player's own data, and what others see of it.</summary>
internal static class Members
{
    public static void Map(Site site)
    {
        // Only told, never asked for again.
        site.On("/api/mem/api_UserLoginClientInfo_set_V2.asp", _ => new { ReturnCode = 0 });
        site.On("/api/gcm/setUserPhoneInfo.asp", _ => new { ReturnCode = 0 });

        // Numbers that are malformed or unknown are left out and repeated ones count once, so the
        // list can be shorter than the query: "5|5|x|7" gives at most the cards of 5 and 7.
        site.On("/mobile/member/api_UserListInfo_get.asp", call =>
            new { ReturnCode = 0, UserList = Asked(call).Select(player => Card(site, player)) });
        site.OnPlayer("/mobile/member/api_UserProfileSetting_set.asp", (call, player) =>
        {
            // Any number but 0 opens the profile, and the answer reports the value as stored, 1 or
            // 0.
            player.IsProfileOpen = call.Number("ProfileOpenYN") != 0;
            call.Accounts.Keep(player);
            return new { ReturnCode = 0, ProfileOpenYN = player.IsProfileOpen ? 1 : 0 };
        });
        site.OnPlayer("/mobile/member/api_screenName_set.asp", (call, player) => call.Accounts.Rename(player, call["ScreenName"])
            ? new { ReturnCode = 0, ReturnMsg = "" }
            : new { ReturnCode = 23, ReturnMsg = "This nickname can't be used." });

        site.OnPlayer("/mobile/member/api_CertMailCodeSend_set.asp", SendCode);
        // Code 12 says that ChangeEmail did not accept the code.
        site.OnPlayer("/mobile/member/api_CertMailModify_set.asp", (call, player) =>
            new { rtncode = call.Accounts.ChangeEmail(player, call["Code"]) ? 0 : 12 });

        site.OnPlayer("/mobile/member/api_CommunityBlock_Get.asp", (_, player) =>
            new { ReturnCode = 0, Emoticon = string.Join(',', player.BlockedEmoticons), Chat = string.Join(',', player.BlockedChat) });
        site.OnPlayer("/mobile/member/api_CommunityBlock_Set.asp", Block);
    }

    /// <summary>The players whose numbers stand in the query, separated by "|".</summary>
    private static IEnumerable<Account> Asked(Call call) => call["USN"].Split('|', StringSplitOptions.RemoveEmptyEntries)
        .Distinct()
        .Select(text => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? call.Accounts.Find(number) : null)
        .OfType<Account>();

    private static object Card(Site site, Account player) => new
    {
        USN = player.Number,
        ScreenName = player.Nickname,
        AvatarUrl = site.AvatarOf(player),
        UserLevel = player.Balance.Level,
        ProfileOpenYN = player.IsProfileOpen ? 1 : 0,
        Position = player.IsOnline ? 1 : 0,
        GameType = GameType(player.GameKind),
    };

    // Lists of players have numbers of their own for some games, and none for those without an icon.
    private static int GameType(int kind) => kind switch
    {
        VLDefine.MD_CLIENTTYPE_OFC or VLDefine.MD_CLIENTTYPE_PRO_OFC => 4,
        VLDefine.MD_CLIENTTYPE_SC or VLDefine.MD_CLIENTTYPE_SC_HL => 0,
        _ => kind,
    };

    /// <summary>
    /// Shared by the cards, the buddy search and the avatar shop, so that a player has the same
    /// face in all of them. The network's picture depends on the player, the others only on the
    /// avatar's name.
    /// </summary>
    public static string AvatarOf(this Site site, Account player) =>
        player.Avatar == Avatar.OfNetwork ? site.NetworkPictureOf(player) : site.Picture("avatars", player.Avatar.Name);

    private static object SendCode(Call call, Account player)
    {
        var email = call["Email"];
        // An address that belongs to somebody else is refused with the same 13 as a malformed one.
        // The player's own present address passes.
        if (!SignUp.IsEmail(email) || (call.Accounts.FindEmail(email) is { } owner && owner != player))
        {
            return new { rtncode = 13 };
        }

        // The address of the account is not set here; that waits for the code.
        call.Accounts.SendChangeCode(player, email);
        return new { rtncode = 0 };
    }

    /// <summary>Types 1 and 2 block emoticons and chat, 3 and 4 release them again.</summary>
    private static object Block(Call call, Account player)
    {
        var (type, other) = (call.Number("BlockType"), call.Number("BlockUSN"));
        // Odd types, 1 and 3, are about emoticons and even ones about chat. This also picks a list
        // for a type out of range, but the check below returns before it is touched.
        var list = type % 2 == 1 ? player.BlockedEmoticons : player.BlockedChat;
        // The other player must exist for a release too, not just for a block.
        if (type is < 1 or > 4 || call.Accounts.Find(other) is null)
        {
            return new { ReturnCode = 1 };
        }

        // The results of Add and Remove are not looked at: blocking twice, or releasing somebody
        // who was not blocked, still answers 0.
        if (type <= 2)
        {
            list.Add(other);
        }
        else
        {
            list.Remove(other);
        }

        call.Accounts.Keep(player);
        return new { ReturnCode = 0 };
    }
}
