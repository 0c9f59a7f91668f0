/*
 * Plays one hand or round of each game in the house. PlayHandAsync serves the betting games;
 * open-face and blackjack have other keys and so give PlayAsync their own, together with the label
 * that marks the end. Keys are ranked by their order, and the first that can be clicked is taken.
 */
namespace Skivo.Visits.Stops;

/// <summary>A hand of each game, and tables beside each other.</summary>
internal static class Tables
{
    public static async Task HoldemAsync(Visitor me)
    {
        await me.StopAsync("the lobby");
        await me.ClickAsync("Play now");
        await me.SitDownAsync();
        await me.PlayHandAsync();
        await me.StopAsync("a hand of Hold'em");

        // A turn at this table would lead back to it.
        await me.ClickAsync("_objSitOut");
        await me.ClickAsync("_listShortcutItem[1]");
        // Rows share one name, so the stakes beside it pick the right one.
        await me.ClickAsync("_row", beside: "$300 / $600");
        await me.StopAsync("the panel for another table");
        await me.ClickAsync("_goBtnAddTable");
        await me.ClickAsync("300 / 600");
        await me.SitDownAsync();
        await me.PlayHandAsync();
        await me.StopAsync("a second table");
        await me.LeaveTableAsync();
        // Once for each table. The first call returns only when its table number is gone, so this
        // one reads the number of the table that is left.
        await me.LeaveTableAsync();
        await me.SeesAsync("btn_Holdem");
    }

    public static async Task OmahaAndStudAsync(Visitor me)
    {
        await me.ClickAsync("btn_Omaha");
        await me.ClickAsync("Play now");
        await me.SitDownAsync();
        await me.PlayHandAsync();
        await me.StopAsync("a hand of Omaha");

        // No list shows stud.
        await me.ClickAsync("_objSitOut");
        // A chat command asks for the stud table, whose label he then clicks.
        await me.FillAsync("_inputChat", "/stud");
        await me.PressAsync("Return");
        await me.ClickAsync("_lblName=Stud");
        await me.SitDownAsync();
        await me.PlayHandAsync();
        await me.StopAsync("a hand of stud");
    }

    public static async Task OpenFaceAsync(Visitor me)
    {
        await me.ClickAsync("btn_OFC");
        await me.ClickAsync("Play now");
        await me.ClickAsync("Sit here");
        // Without keys this only waits, with the patience for tables, until the first turn has
        // come.
        await me.PlayAsync("_btnAutoMove");
        // Confirming ranks before moving, so cards that are laid out are confirmed before another
        // automatic move.
        await me.PlayAsync("_lblResultIncommeMoney", "_btnConfirm", "_btnAutoMove");
        await me.StopAsync("a hand of open-face");
        await me.LeaveTableAsync();
    }

    public static async Task BlackjackAsync(Visitor me)
    {
        await me.ClickAsync("btn_BlackJack");
        await me.ClickAsync("Play now");
        await me.SitDownAsync();
        await me.PlayAsync("_btnMinBet");
        // Insurance and even money are refused before he stands, should both be free to be
        // clicked.
        await me.PlayAsync("_lblResult", "_btnMinBet", "_btnInsuranceNO", "_btnEvenMoneyNO", "_btnStand");
        await me.StopAsync("a round of blackjack");
        await me.LeaveTableAsync();
    }
}
