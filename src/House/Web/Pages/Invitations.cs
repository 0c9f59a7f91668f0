/*
 * Records an invited friend if the request names one, pays for it, and then answers with the state
 * of all invitations, so that the new one is already counted.
 */
using Skivo.House.Accounts;

namespace Skivo.House.Web.Pages;

/// <summary>What inviting friends brings: chips for each of them, and more at every step.</summary>
internal static class Invitations
{
    private const int Thanks = 1_000;

    public static void Map(Site site) => site.OnPlayer("/api/mem/HoldemFriendSendSms_Ver3.asp", (call, player) =>
    {
        var today = DateOnly.FromDateTime(call.Now.UtcDateTime);
        // The name must have 1 to 100 characters. Null from Add pays nothing, while a reward of 0
        // still brings the 1,000 of Thanks.
        if (call["Phone"] is { Length: > 0 and <= 100 } name && player.Invitations.Add(name, today) is { } reward)
        {
            call.Accounts.Give(player, GiftKind.Chips, Thanks + reward);
        }

        var state = player.Invitations.On(today);
        return new
        {
            Result = 0, SendMsg = "", LeftDate = state.DaysLeft, SendCount = state.Names.Count, TodaySendCount = state.Today,
            SendCompleteStep = state.StepsDone, PhoneNumber = state.Names,
        };
    });
}
