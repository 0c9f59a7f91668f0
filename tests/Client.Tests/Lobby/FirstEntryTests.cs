/*
 * Runs a client against a simulated house and web service and checks what they exchange at a
 * player's entry. Messages reach the client through the house's Tell, while web calls are read
 * back from the request log with Requests, Keys being the start of the expected query. The tests
 * begin with the player logged in, so the traffic of the entry itself is in the log already.
 */
using Skivo.Client.Core.Records;
using Skivo.House.Web;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Tests.Lobby;

/// <summary>What client and service tell each other about the player when he comes into the lobby.</summary>
public sealed class FirstEntryTests : LobbyTest
{
    private string Keys => $"?USN={Player.Number}&SiteKey={App.GlobalDefine.iSiteKey}&";

    [Fact]
    public async Task A_login_that_is_answered_twice_covers_no_lobby_and_brings_no_old_money_back()
    {
        await UntilAsync(() => App.PopupManager.LoadingCount == 0, "the lobby's tables");
        var me = App.DataHelper.Find<MS_DBLoginInfo4>();
        // Only the user number is filled in, so a client that took this second answer as its new
        // record would lose the rest of the first.
        House.VeloraMembers.Tell(Player, new LMSC_LoginRes4 { login_info = new() { nUserNo = me!.nUserNo } });
        await RunAsync(1);
        Assert.Equal(0, App.PopupManager.LoadingCount);
        Assert.Same(me, App.DataHelper.Find<MS_DBLoginInfo4>());
    }

    [Fact]
    public async Task Only_a_guest_of_the_games_service_gets_the_name_that_he_has_there()
    {
        (string Id, string Nickname, string? Name, string? Sent)[] cases =
        [
            ("player", "guest77", "Ann", null), ("go@77", "Tester", "Ann", null), ("go@77", "guest77", null, null),
            ("go@77", "guest77", "Ann & the 9 wolves", "Ann & the 9 wolv"), ("go@77", "guest77", "Midnight 👩‍👩‍👧 walks", "Midnight "),
        ];
        Web.Script.On("api_screenName_set", Fault.Saying("""{"ReturnCode":0,"ReturnMsg":""}"""));
        var me = App.DataHelper.Find<MS_DBLoginInfo4>()!;
        foreach (var (id, nickname, name, sent) in cases)
        {
            // Otherwise the requests of earlier cases would be counted again.
            Web.Log.Clear();
            App.DataHelper.Overwrite(new UserID(id));
            (me.osNickName, App.GPGSManager.DisplayName) = (nickname, name);
            App.LobbyManager.GoogleUser_ChageNickName();
            await RunAsync(1);
            // Names end after 16 UTF-16 units at the latest: "Ann & the 9 wolves" stops at "wolv".
            // "Midnight " has 9 units and the joined family 8, together 17, so the whole sign goes
            // instead of being split.
            Assert.Equal(sent == null ? [] : [$"{Keys}ScreenName={Uri.EscapeDataString(sent)}"], Requests("api_screenName_set"));
            Assert.Equal(sent ?? nickname, me.osNickName);
        }
    }

    [Fact]
    public async Task The_client_is_reported_once_and_an_error_of_the_lobby_is_told()
    {
        Assert.Equal([$"{Keys}ClientInfo={App.GlobalDefine.strVersion}"], Requests("api_UserLoginClientInfo_set"));
        House.VeloraMembers.Tell(Player, new LMSC_SysError { bType = LobbyErrorBody.Code.eSE_DISPLAY, dwCode = 26 });
        await SeeAsync(Text("STRING_TN_DELETE"));
    }

    private IEnumerable<string> Requests(string address) => Web.Log.Requests.Where(request => request.Path.Contains(address, StringComparison.Ordinal)).Select(request => request.Query);
}
