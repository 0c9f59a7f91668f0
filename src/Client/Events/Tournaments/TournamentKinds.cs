using Skivo.Protocol.Lobby;
using static Skivo.Protocol.Lobby.VLDefineMC;

namespace Skivo.Client.Events.Tournaments;

/// <summary>What the bits and numbers of a tournament's record mean.</summary>
internal static class TournamentKinds
{
    /// <summary>So many minutes before the start rows count them.</summary>
    public const int PROCESS_MINUTE_TIME = 60;

    extension(MS_T_TourInfo3 tour)
    {
        /// <summary>The picture of its kind; none for most.</summary>
        public string Icon => tour.bTournamentType switch
        {
            ME_TourType.TT_BIG or ME_TourType.TT_MIDDLE => "icon_big",
            ME_TourType.TT_TICKET => "icon_ticket",
            ME_TourType.TT_GUARANTED => "icon_gtd",
            ME_TourType.TT_FREEROLL => "icon_free",
            _ => "",
        };

        public bool IsLarge => tour.bTournamentType is ME_TourType.TT_BIG or ME_TourType.TT_MIDDLE;

        public bool IsRunning => (tour.bCurrentState & MD_CTS_PLAY) != 0;

        public bool IsOver => (tour.bCurrentState & MD_CTS_END) != 0;

        /// <summary>Who is not in it can still come, before the start or late.</summary>
        public bool IsOpen => !tour.IsOver && (!tour.IsRunning || (tour.bCurrentState & MD_CTS_LATERAGISTRATION) != 0);

        /// <summary>The player is registered, and can still take that back.</summary>
        public bool CanCancel => tour.bParticipated != 0 && (tour.bCurrentState & MD_CTS_REG_CANCEL) != 0;

        public bool TakesTickets => (tour.bBuyinType & MD_BT_TICKET) != 0;

        /// <summary>What an entry costs in chips.</summary>
        public long Price => (long)tour.dwBuyin + tour.dwFee;

        public DateTimeOffset Start => DateTimeOffset.FromUnixTimeSeconds(tour.tStartTime);

        /// <summary>When it starts, or for how long it has been running.</summary>
        public string TimeText(App app)
        {
            var (texts, toStart) = (app.StringPack, tour.Start - app.Stage.Clock.GetUtcNow());
            var minutes = (long)toStart.Duration().TotalMinutes;
            return toStart > TimeSpan.Zero
                ? (minutes < PROCESS_MINUTE_TIME ? texts.Format(minutes == 0 ? "UI_WITHIN_A_MINUTE" : "LOBBY_TOURNALIST_TIME_MIN", minutes) : EventTime.DayAndTime(app, tour.Start))
                : tour.bParticipated == 0 ? texts.GetString("LOBBY_TOURNALIST_LATE_REG")
                : texts.Format(minutes == 0 ? "UI_JUST_BEGUN" : "LOBBY_TOURNALIST_TIME_FOR_MIN", minutes);
        }
    }
}
