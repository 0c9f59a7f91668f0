/*
 * Checks when two offers appear and end as the player gains points, buys and lets time pass.
 * OpenAsync reads both from one answer: the starter pack as a flag, the level offer as seconds
 * left.
 */
using Skivo.House.Accounts;

namespace Skivo.House.Tests.Web;

public sealed class OfferTests : WebTest
{
    [Fact]
    public async Task Offers_hold_for_their_moment_only()
    {
        Assert.Equal((1, 0), await OpenAsync());
        Player.Change(points: Levels.Thresholds[1]);
        Clock.Now += TimeSpan.FromMinutes(10);
        // Reaching the level opens the offer for 3,600 seconds; ten minutes later 3,000 remain.
        Assert.Equal((1, 3000), await OpenAsync());
        await BuyAsync("gbgembasic1");
        Clock.Now += TimeSpan.FromHours(1);
        Assert.Equal((0, 0), await OpenAsync());

        Player.Change(points: Levels.Thresholds[2]);
        Assert.Equal((0, 3600), await OpenAsync());
        await BuyAsync("gbchiplvo1");
        // The purchase ends the offer at once, with no time passed.
        Assert.Equal((0, 0), await OpenAsync());

        Task BuyAsync(string product) => AskAsync($"/mobile/mall/api_GameChipShopBuy_set_V3.asp?USN={{me}}&OrderID={product}&ProductId={product}&PurchaseState=0&PurchaseToken=2");

        async Task<(int StarterPack, int LevelUpSeconds)> OpenAsync()
        {
            var offers = await AskAsync("/api/mem/api_PaymentProductScenarioInfo_get.asp?USN={me}");
            return (offers.GetProperty("StarterPack_UserYN").GetInt32(), offers.GetProperty("LevelUpOffer_LimitSecond").GetInt32());
        }
    }
}
