using System.Globalization;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Events.Sports;

/// <summary>Sides, odds and times, in the same words on all sports screens.</summary>
internal static class SportsText
{
    public static string Side(App app, MS_SportsEventInfo info, SportsSide side) =>
        side == SportsSide.Draw ? app.StringPack.GetString("LOBBY_SPORTS_DRAW") : info.szTeam[(int)side];

    public static string Odds(ushort hundredths) => (hundredths / 100m).ToString("0.00", CultureInfo.InvariantCulture);

    /// <summary>"Starts in 2 days 01:30:00"; days that are none are not counted.</summary>
    public static string Countdown(App app, TimeSpan left)
    {
        var time = left.ToString(@"hh\:mm\:ss", CultureInfo.InvariantCulture);
        return app.StringPack.Format("LOBBY_SPORTS_STATE_WAIT", left.Days switch
        {
            0 => time,
            1 => app.StringPack.Format("UI_SPORTS_DAY", 1, time),
            var days => app.StringPack.Format("UI_SPORTS_DAYS", days, time),
        });
    }
}
