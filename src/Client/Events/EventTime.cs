using System.Globalization;

namespace Skivo.Client.Events;

/// <summary>A moment as the rows of tournaments, matches and bets show it: in local time, with its weekday.</summary>
internal static class EventTime
{
    /// <summary>"03/14(Sat) 18:00".</summary>
    public static string DayAndTime(App app, DateTimeOffset moment)
    {
        var (day, time) = Pieces(app, moment, "MM/dd");
        return day + time;
    }

    /// <summary>The day in that format, and "(Sat) 18:00".</summary>
    public static (string Day, string Time) Pieces(App app, DateTimeOffset moment, string dayFormat)
    {
        var local = TimeZoneInfo.ConvertTime(moment, app.Stage.Clock.LocalTimeZone);
        var weekday = app.StringPack.GetString("UI_WEEKDAYS").Split(' ').ElementAtOrDefault((int)local.DayOfWeek);
        return (local.ToString(dayFormat, CultureInfo.InvariantCulture), string.Create(CultureInfo.InvariantCulture, $"({weekday}) {local:HH:mm}"));
    }
}
