/*
 * Visits to a tournament, a club and the sports book, each a straight line of clicks from the
 * lobby. Each click waits until its target is free, so the order of the lines is the path through
 * the screens, and a missing step shows up as a wait that runs out at the next one.
 */
using Skivo.House.Tournaments;

namespace Skivo.Visits.Stops;

/// <summary>What is on beside the tables: tournaments, clubs and sports.</summary>
internal static class Events
{
    public static async Task TournamentAsync(Visitor me)
    {
        // Opened before he looks for it, as he registers by the button nearest to this name.
        me.House.Tournaments.Open(new TournamentPlan { Name = "Visitors' Cup", Others = 5, StartsIn = TimeSpan.FromSeconds(60) });
        await me.ClickAsync("btn_Tournament");
        await me.ClickAsync("Register", beside: "Visitors' Cup");
        await me.ClickAsync("btnChipConfirm");
        await me.ClickAsync("_btnOk");
        await me.StopAsync("registered for a tournament");
        await me.ClickAsync("OK");
        // The start is up to 60 s away; PlayHandAsync waits with the longer patience for tables,
        // which covers that.
        await me.PlayHandAsync();
        await me.StopAsync("the first hand of a tournament");
    }

    public static async Task ClubAsync(Visitor me)
    {
        await me.ClickAsync("btnClubPage");
        await me.ClickAsync("btn_Club", beside: "NightHarbor");
        await me.StopAsync("a club");
        await me.ClickAsync("Main table");
        await me.SitDownAsync();
        await me.PlayHandAsync();
        await me.StopAsync("a hand at a club's table");
        await me.LeaveTableAsync();
    }

    public static async Task SportsAsync(Visitor me)
    {
        await me.ClickAsync("btn_SportsBook");
        await me.ClickAsync("btn_Home");
        await me.ClickAsync("_btnPuchase");
        await me.ClickAsync("_btnOk");
        await me.ClickAsync("OK");
        await me.StopAsync("a bet on a match");
        await me.ClickAsync("My bets");
        // Makes sure that the bet is listed before the picture is taken.
        await me.SeesAsync("_undecided");
        await me.StopAsync("my bets");
    }
}
