using System.Diagnostics.Contracts;
using Skivo.Client.Core.Records;
using Skivo.Client.Web;
using Skivo.Platform.Services;
using static Skivo.Client.Web.WebApiManager.eWebReqAddressType;

namespace Skivo.Client.Store.Attendance;

/// <summary>The days of the daily bonus, as the service has told them.</summary>
/// <param name="NextDay">When the next of them begins.</param>
public sealed record AttendanceState(IReadOnlyList<AttendanceContent> Days, DateTimeOffset NextDay)
{
    /// <summary>A service that runs no daily bonus names no days.</summary>
    public bool IsOffered => Days.Count > 0;

    public int Collected => Days.Count(day => day.getCheck);

    /// <summary>Begins the question, which only looks or collects today's reward.</summary>
    [Pure]
    public static WebQuestion Ask(App app, object asker, bool collects)
    {
        var question = app.WebApiManager.Ask(asker, eWebReqAddressType_DailyBonus, $"USN={app.GlobalData.g_iMyUserNo}&CheckType={(collects ? 1 : 0)}");
        return collects ? question.Booking() : question;
    }

    /// <summary>Reads a good answer, and notes for all whether today's reward is open.</summary>
    public static AttendanceState Take(App app, Json reply)
    {
        AttendanceState state = new(
            [.. reply["AttendanceContent"].Select(AttendanceContent.Read)], app.Stage.Clock.GetUtcNow().AddMinutes(Math.Max(0, reply["AttendanceLeftTime"].Int)));
        app.GlobalData._isRewardToday = reply["AttendanceToday"].Int == 0 && state.IsOffered;
        return state;
    }
}
