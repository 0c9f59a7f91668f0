using static Skivo.Client.Web.Tracking.TrackingID;

namespace Skivo.Client.Web.Tracking;

/// <summary>One thing that a player does in a tournament, as it is counted for each of the three large ones.</summary>
public sealed record TournamentEvents(string Of300, string Of500, string Of700)
{
    public static TournamentEvents Entered { get; } = new(TOUNEY300_CHIP_REG, TOURNEY500_CHIP_REG, TOURNEY700_CHIP_REG);

    public static TournamentEvents Left { get; } = new(TOURNEY300_UNREG, TOURNEY500_UNREG, TOURNEY700_UNREG);

    public static TournamentEvents Rebuy { get; } = new(TOURNEY300_REBUY, TOURNEY500_REBUY, TOURNEY700_REBUY);

    public static TournamentEvents AddOn { get; } = new(TOURNEY300_ADDON, TOURNEY500_ADDON, TOURNEY700_ADDON);

    /// <summary>Reports it if the tournament is one of them, which its guarantee tells.</summary>
    public void Report(App app, int tournament)
    {
        var token = app.GameManager.FindTournaInfo(tournament)?.t_tour_info.lGuarantee switch
        {
            3_000_000_000 => Of300,
            5_000_000_000 => Of500,
            7_000_000_000 => Of700,
            _ => null,
        };
        if (token != null)
        {
            app.TrackingManager.Track_Event(token);
        }
    }
}
