using Skivo.Platform.Services;

namespace Skivo.Client.Core.Records;

/// <summary>One day of the daily bonus.</summary>
/// <param name="getCheck">The day's gift has been taken.</param>
/// <param name="getGiftName">Of a ticket, its worth.</param>
public sealed record AttendanceContent(bool getCheck, int getGiftType, int getGiftCount, int getGiftName)
{
    public static AttendanceContent Read(Json day) => new(day["AttendanceCheck"].Int == 1, day["GiftType"].Int, day["GiftCount"].Int, day["GiftName"].Int);
}
