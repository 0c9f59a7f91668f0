/*
 * Writes through one client and reads back through a fresh state, so that what is found can only
 * have come from the web service. Requests are sent without being awaited, so the tests wait for
 * the house's log to count them before they read. Values the login would supply, such as the
 * user's number, are set by hand.
 */
using Skivo.Client.Core;
using Skivo.Client.Tests.Web;

namespace Skivo.Client.Tests.Core;

/// <summary>What the web service keeps for a player comes back with his next login.</summary>
public sealed class KeptByWebTests : WebClientTest
{
    private GameManager Manager => App.GameManager;

    [Fact]
    public async Task Blocked_players_stay_blocked_until_they_are_released()
    {
        var (player, loud, rude) = (Accounts.Invented.ElementAt(0), Accounts.Invented.ElementAt(1), Accounts.Invented.ElementAt(2));
        App.GlobalData.g_iMyUserNo = player.Number;
        Manager.SetBlockUser(loud.Number, GameManager.eBlockType.Emoticon);
        Manager.SetBlockUser(loud.Number, GameManager.eBlockType.Chat);
        Manager.SetBlockUser(rude.Number, GameManager.eBlockType.Chat);
        Manager.ReleaseBlockUser(loud.Number, GameManager.eBlockType.Chat);
        // Three blocks and one release make four requests. Reading sooner could fetch a list in
        // which the release is still missing.
        await UntilAsync(() => House.Log.Requests.Count == 4);

        // A second client on the same stage, with no blocks in memory; it needs the number and the
        // address before it can ask.
        using var next = new App(App.Stage, Settings, Folder);
        next.GlobalData.g_iMyUserNo = player.Number;
        next.GlobalDefine.szApiUrl = House.Address;
        next.GameManager.GetBlockUserList();
        // An empty list would satisfy the two checks for False below, so a block that must be
        // there is awaited first.
        await UntilAsync(() => next.GameManager.isBlockUser(rude.Number, GameManager.eBlockType.Chat));

        Assert.True(next.GameManager.isBlockUser(loud.Number, GameManager.eBlockType.Emoticon));
        Assert.False(next.GameManager.isBlockUser(loud.Number, GameManager.eBlockType.Chat));
        Assert.False(next.GameManager.isBlockUser(rude.Number, GameManager.eBlockType.Emoticon));
    }

    [Fact]
    public async Task Best_hands_come_back_after_the_next_login()
    {
        App.GlobalData.g_iMyUserNo = Accounts.Invented.First().Number;
        App.AssignManager.APISetBestHand(3, "512|1,14,27,40,13");
        App.AssignManager.APISetBestHand(6, "64|2,16,30,44,6|8|7,20,1,2,3|0|13,25,4");
        await UntilAsync(() => House.Log.Requests.Count == 2);
        await RunAsync(0.1);
        // Forgets the hands in memory. The check for 0 that follows proves that the 512 awaited
        // later was downloaded.
        Manager.initBaseCardInfo();
        Assert.Equal(0u, Manager.GetBestHand(3).Hand);

        App.AssignManager.APIGetBestHandDownload();
        await UntilAsync(() => Manager.GetBestHand(3).Hand == 512);

        Assert.Equal([13, 25, 4], Manager.GetBestHand(6, eHCP.eHCP_FRONT).Cards);
    }

    [Fact]
    public async Task Phrases_come_in_the_players_language()
    {
        // The language is set before the phrases are fetched, as the text that arrives depends on
        // it.
        App.GlobalDefine.eLanguage = E_LANGUAGE.eLanguage_Kor;
        App.AssignManager.GetAPI_GetCommunityItems();
        await UntilAsync(() => App.AssignManager.getDic_TourItem.Count > 0);

        Assert.Equal("멋진 패예요!", App.AssignManager.GetCommunityItemName("<11~>"));
    }
}
