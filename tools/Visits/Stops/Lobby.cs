/*
 * Visits to the store and the bonuses, to a friend and to the player's own settings. Most steps
 * are clicks, each of which waits for its target; the SeesAsync calls between them prove that an
 * action has had its effect before the next begins. Where chips move, the top bar is compared with
 * the account that the house keeps.
 */
namespace Skivo.Visits.Stops;

/// <summary>What the lobby has for the player himself.</summary>
internal static class Lobby
{
    public static async Task StoreAsync(Visitor me)
    {
        await me.ClickAsync("btn_ChipStore");
        await me.ClickAsync("$9.99");
        await me.ClickAsync("Pay");
        // The star stands for any amount, so the message may name whatever the purchase brings.
        await me.SeesAsync("Your chips have arrived: *");
        // The account is read afresh at each look, so the bar and the house may take a moment to
        // agree.
        await me.SeesOwnChipsAsync();
        await me.StopAsync("a purchase");
        await me.ClickAsync("_frameClose");

        await me.ClickAsync("btn_LuckyBonus");
        await me.ClickAsync("_btnSpin");
        await me.SeesAsync("lblPrizeInfo");
        await me.StopAsync("a spin");
        await me.ClickAsync("btn_Back");

        await me.ClickAsync("btn_Event");
        await me.ClickAsync("btn_DailyBonus");
        await me.ClickAsync("_btnCollect");
        await me.SeesOwnChipsAsync();
        await me.StopAsync("the daily bonus");
    }

    public static async Task FriendsAsync(Visitor me)
    {
        // Freya has a client and a screen of her own, and her pictures go into a folder within
        // his. She is disposed of when this method ends, also when it fails.
        await using var other = me.Bring("Freya");
        await other.SignUpAsync();
        await me.ClickAsync("btnFriendList");
        await me.FillAsync("_inputSearch", "Freya");
        await me.ClickAsync("_btnSearch");
        // Name and text together, as the text alone could also match the search field that he has
        // just filled.
        await me.ClickAsync("lblName=Freya");
        await me.ClickAsync("Add friend");
        await me.ClickAsync("OK");
        await me.SeesAsync("Remove friend");
        await me.StopAsync("a new friend");

        await me.ClickAsync("btn_Message");
        await me.FillAsync("labelText", "Shall we play?");
        await me.ClickAsync("Send");
        await me.SeesAsync("Message sent");
        await other.ClickAsync("btn_MyBag");
        await other.ClickAsync("Messages");
        await other.SeesAsync("Shall we play?");
        await other.StopAsync("a message has come");

        await me.ClickAsync("_btnSendChip");
        await me.FillAsync("_inputSendChip", "25,000");
        await me.ClickAsync("_btnSendChip");
        await me.ClickAsync("_btnOk");
        await me.SeesAsync("Your chips have been sent.");
        await me.StopAsync("chips for a friend");
        // The sender is called Friends because a visitor's nickname is the name of his visit.
        await other.SeesAsync("Friends has sent you $25,000.");
        await other.StopAsync("chips from a friend");

        await me.ClickAsync("OK");
        await me.ClickAsync("_frameClose");
        await me.ClickAsync("btn_Back");
        // Both sides are checked, the giver's balance and the receiver's.
        await Task.WhenAll(me.SeesOwnChipsAsync(), other.SeesOwnChipsAsync());
    }

    public static async Task AccountAsync(Visitor me)
    {
        const string option = "Four-colour cards";
        await me.ClickAsync("btn_Option");
        await me.ClickAsync("_switch", beside: option);
        // Without this the check after the restart could not tell a lost option from a click that
        // did nothing.
        await me.SeesSwitchedOnAsync(option);
        await me.ClickAsync("_frameClose");

        // Closes the running client first and starts another on the same folder, so what was saved
        // there is found again.
        await me.OpenAsync();
        await me.LogInAsync();

        // The bonus greets who comes back.
        await me.ClickAsync("_btnCollect");
        await me.ClickAsync("_frameClose");
        await me.ClickAsync("btn_Option");
        await me.SeesSwitchedOnAsync(option);
        await me.StopAsync("an option after a restart");

        await me.ClickAsync("tapAccount");
        await me.ClickAsync("_btnLogout");
        // The login button shows that the client is back at its first screen and has not ended.
        await me.SeesAsync("_gologinButtons[0]");
        await me.StopAsync("logged out");
    }
}
