/*
 * Serves one address that both shows the daily reward track and, when the request asks for it,
 * collects today's step. Collecting comes first and the answer is read from the state after it, so
 * the reply to a successful collection already counts the new step. Days begin at midnight UTC,
 * and the minutes left run to that same midnight.
 */
using System.Globalization;
using Skivo.House.Accounts;

namespace Skivo.House.Web.Pages;

/// <summary>The reward for coming by each day.</summary>
internal static class Attendance
{
    private const int Collect = 1;

    private static readonly (GiftKind Kind, int Amount)[] Rewards =
        [(GiftKind.Chips, 5_000), (GiftKind.Diamonds, 10), (GiftKind.Chips, 10_000), (GiftKind.Ticket, 10_000), (GiftKind.Diamonds, 50)];

    public static void Map(Site site) => site.OnPlayer("/api/event/api_Attendance_get.asp", (call, player) =>
    {
        if (!site.Options.Promotions.HasAttendance)
        {
            return new { ReturnCode = 1 };
        }

        var today = DateOnly.FromDateTime(call.Now.UtcDateTime);
        // A null from Collect gives nothing. Otherwise its result is the zero-based place in
        // Rewards, so it has to stay between 0 and 4.
        if (call.Number("CheckType") == Collect && player.Attendance.Collect(today) is { } day)
        {
            call.Accounts.Give(player, Rewards[day].Kind, Rewards[day].Amount);
        }

        var (collected, isTaken) = player.Attendance.On(today);
        // Step 1's date, counted back as if a step was taken daily. With 3 collected including
        // today's, it is today minus 2 and step 3 falls on today; with 3 collected and today's
        // still open, it is today minus 3 and step 4 falls on today.
        var first = today.AddDays((isTaken ? 1 : 0) - collected);
        return new
        {
            ReturnCode = 0,
            AttendanceToday = isTaken ? 1 : 0,
            AttendanceNo = collected,
            AttendanceLeftTime = 24 * 60 - (int)call.Now.UtcDateTime.TimeOfDay.TotalMinutes,
            AttendanceContent = Rewards.Select((reward, i) => new
            {
                AttendanceDay = i + 1,
                StandardDate = first.AddDays(i).ToString("yyyy-MM-dd", CultureInfo.InvariantCulture),
                AttendanceCheck = i < collected ? 1 : 0,
                GiftType = (int)reward.Kind,
                GiftCount = reward.Kind == GiftKind.Ticket ? 1 : reward.Amount,
                // Of a ticket, the name is its buy-in.
                GiftName = reward.Kind == GiftKind.Ticket ? reward.Amount : 0,
            }),
        };
    });
}
