using System.Globalization;
using System.Numerics;
using Skivo.Platform.Motions;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Events.Sports;

/// <summary>Sides, odds and times, in the same words on all sports screens.</summary>
internal static class SportsText
{
    public static string Side(App app, MS_SportsEventInfo info, SportsSide side) =>
        side == SportsSide.Draw ? app.StringPack.GetString("LOBBY_SPORTS_DRAW") : info.szTeam[(int)side];

    public static string Odds(ushort hundredths) => (hundredths / 100m).ToString("0.00", CultureInfo.InvariantCulture);

    /// <summary>Draws the eye to odds that have changed.</summary>
    public static void PointAt(Label odds)
    {
        const float size = 1.8f, time = 0.8f;
        odds.Object.StopTweens();
        odds.Object.Scale = new Vector2(size);
        odds.Object.ScaleTo(1, time).By(Curve.SineOut);
    }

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
