using System.Globalization;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Events.Sports;

/// <summary>Sides, odds and times, in the same words on all sports screens.</summary>
internal static class SportsText
{
    public static string Side(App app, MS_SportsEventInfo info, SportsSide side) =>
        side == SportsSide.Draw ? app.StringPack.GetString("LOBBY_SPORTS_DRAW") : info.szTeam[(int)side];

    public static string Odds(ushort hundredths) => (hundredths / 100m).ToString("0.00", CultureInfo.InvariantCulture);

    public static string Countdown(App app, TimeSpan left)
    {
        var time = app.StringPack.Format(left.Days == 1 ? "UI_SPORTS_DAY" : "UI_SPORTS_DAYS", left.Days, left.ToString(@"hh\:mm\:ss", CultureInfo.InvariantCulture));
        return app.StringPack.Format("LOBBY_SPORTS_STATE_WAIT", time);
    }
}
