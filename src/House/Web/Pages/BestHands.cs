using System.Text.RegularExpressions;
using Skivo.House.Accounts;

namespace Skivo.House.Web.Pages;

/// <summary>The best hand that a player ever held, by kind of game.</summary>
internal static partial class BestHands
{
    /// <summary>Hold'em, six-plus, Omaha, open-face and tournaments.</summary>
    private static readonly int[] Kinds = [1, 14, 3, 6, 101];

    public static void Map(Site site)
    {
        site.OnPlayer("/mobile/member/api_BestCard_get.asp", (_, player) => Answer(player));
        site.OnPlayer("/mobile/member/api_BestCard_set.asp", (call, player) =>
        {
            var (kind, hand) = (call.Number("GameType"), call["Bestcard"]);
            if (!Kinds.Contains(kind) || !Hand().IsMatch(hand))
            {
                return new { ReturnCode = 1 };
            }

            player.BestHands[kind] = hand;
            call.Accounts.Keep(player);
            return Answer(player);
        });
    }

    private static object Answer(Account player)
    {
        var answer = Kinds.ToDictionary(kind => $"{kind}", kind => (object)player.BestHands.GetValueOrDefault(kind, ""));
        answer["ReturnCode"] = 0;
        return answer;
    }

    /// <summary>A category and its cards, or three such pairs for the rows of open-face.</summary>
    [GeneratedRegex(@"^\d{1,10}\|\d{1,3}(,\d{1,3}){4}(\|\d{1,10}\|\d{1,3}(,\d{1,3}){4}\|\d{1,10}\|\d{1,3}(,\d{1,3}){2})?\z")]
    private static partial Regex Hand();
}
