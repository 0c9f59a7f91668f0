/*
 * Checks how the client builds the addresses of its requests and what it makes of an answer. Two
 * tests compare finished texts from GetWebUrl and WebQuery. The third takes the whole path: Ask
 * sends the request, the house gives its scripted answer, and CBApiScenarioInfo leaves the result
 * in LobbyManager.
 */
using Skivo.Client.Web;
using Skivo.House.Accounts;
using Skivo.House.Web;
using static Skivo.Client.Web.WebApiManager.eWebReqAddressType;

namespace Skivo.Client.Tests.Web;

public sealed class WebApiManagerTests : WebClientTest
{
    /// <summary>
    /// The rows cover a query joined with &amp; to fixed parameters or with ? to a bare address,
    /// the second base address, a kind that drops its query, and two kinds that yield null instead
    /// of an address.
    /// </summary>
    [Theory]
    [InlineData(eWebReqAddressType_GetMemoListCall, "usn=1", "http://api/api/memo/getMemoListCall.asp?transType=R&curPage=1&pageSize=20&usn=1")]
    [InlineData(eWebReqaddressType_BuddyDescAns, "a=b", "http://api/api/buddyServer/buddyServerCall.asp?method=BUMsgSC_BuddyUserListAns&apiVersion=2.0&a=b")]
    [InlineData(eWebReqAddressType_ChangeNickName, "USN=1", "https://auth/mobile/member/api_screenName_set.asp?USN=1")]
    [InlineData(eWebReqAddressType_GameMarkUserList, "USN=1", "http://api/api/notice/GameMarkUserList.asp")]
    [InlineData(eWebReqAddressType_FacebookLoginReq, "USN=1", null)]
    [InlineData((WebApiManager.eWebReqAddressType)62, "USN=1", null)]
    public void Each_kind_has_its_address(WebApiManager.eWebReqAddressType kind, string query, string? address)
    {
        (App.GlobalDefine.szApiUrl, App.GlobalDefine.szApiUrlHttps) = ("http://api", "https://auth");
        Assert.Equal(address, App.WebApiManager.GetWebUrl(kind, query));
    }

    /// <summary>
    /// Only the inserted values are escaped, while the &amp; and = of the template stay as they
    /// are, so a value cannot break into a second parameter. A null leaves its name with nothing
    /// behind it.
    /// </summary>
    [Fact]
    public void Values_of_a_query_are_escaped_and_written_alike_everywhere() =>
        Assert.Equal(
            "Name=a%26b%20%3D%ED%95%9C&Price=0.5&Day=2026%2F02%2F03&None=",
            WebQuery.Of($"Name={"a&b =한"}&Price={0.5}&Day={new DateTime(2026, 2, 3):yyyy/MM/dd}&None={null}"));

    /// <summary>
    /// With 3600 seconds left the flags are 12, that is 4 + 8. With 0 seconds the 4 of the level-up
    /// offer drops out, 8 remains and no product id is set.
    /// </summary>
    [Theory]
    [InlineData(3600, 12u, true)]
    [InlineData(0, 8u, false)]
    public async Task Offers_that_hold_for_the_player_are_taken_from_the_answer(int seconds, uint own, bool asksForOffer)
    {
        Accounts.Create(new("player", "secret", "Player1"), out var player);
        player!.Change(points: Levels.Thresholds[1]);
        App.GlobalData.g_iMyUserNo = player.Number;
        House.Script.On("ScenarioInfo", Fault.Saying($$"""{"ReturnCode":0,"StarterPack":1,"StarterPack_UserYN":0,"LevelUpOffer":"1","LevelUpOffer_LimitSecond":{{seconds}},"TournamentOffer_UserYN":1,"TournamentOffer_Second":600}"""));
        App.WebApiManager.Ask(this, eWebReqAddressType_PaymentProductScenarioInfo_Get).Then(App.WebApiManager.CBApiScenarioInfo);
        await RunAsync(0.5);

        Assert.Equal((own, 600), (App.LobbyManager._dwUserSaleFlag, App.LobbyManager._lLimitTimeTournament));
        Assert.Equal((asksForOffer, asksForOffer), (App.LobbyManager.IsCurrnetSaleFlag(4), App.LobbyManager._LevelupEventSaleInfo.strProductId.Length > 0));
    }
}
