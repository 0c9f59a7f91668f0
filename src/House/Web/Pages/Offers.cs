using Skivo.House.Accounts;

namespace Skivo.House.Web.Pages;

/// <summary>Products that are offered to one player at one moment.</summary>
internal static class Offers
{
    private const int OpenSeconds = 3600;

    public static void Map(Site site)
    {
        site.OnPlayer("/api/mem/api_PaymentProductScenarioInfo_get.asp", (_, player) => new
        {
            ReturnCode = 0, StarterPack = 1, StarterPack_UserYN = HasBought(player, "gbchipsp1") ? 0 : 1, CheerUpOffer = 1,
            LevelUpOffer = 1, LevelUpOffer_LimitSecond = OpenSeconds,
            TournamentOffer = 1, TournamentOffer_UserYN = 1, TournamentOffer_Second = OpenSeconds,
        });
        site.OnPlayer("/api/mem/api_PaymentProductScenarioItem_get.asp", (call, player) =>
            Choose(call, player) is { } product ? Offer(site, player, product) : new { ReturnCode = 1 });

        // Three steps, each to be bought once and in this order.
        site.OnPlayer("/mobile/mall/api_LimitedOfferShop.asp", (_, player) =>
        {
            var step = Enumerable.Range(1, 3).FirstOrDefault(step => !HasBought(player, $"gbchipso{step}"));
            return new
            {
                ResultCode = step == 0 ? 1 : 0, OnOff = 1, PayCheck = step,
                ImgUrl = site.Picture("offers", "obj_gift"), ProductId = step == 0 ? "" : $"gbchipso{step}",
            };
        });
    }

    private static bool HasBought(Account player, string code) => player.Purchases.Values.Contains(code);

    /// <summary>Sales types: 1 starter pack, 2 cheering up, 3 a new level, 4 before a tournament.</summary>
    private static Product? Choose(Call call, Account player)
    {
        var grade = (player.Balance.Level - 1) / 10;
        return call.Number("SalesType") switch
        {
            1 when !HasBought(player, "gbchipsp1") => Product.Find("gbchipsp1"),
            2 => Product.Find($"gbchipcuo{Math.Min(grade, 4) + 1}"),
            3 => Product.Find($"gbchiplvo{Math.Min(grade, 9) + 1}"),
            4 => Product.Find("gbchipso1"),
            _ => null,
        };
    }

    private static object Offer(Site site, Account player, Product product) => new
    {
        ReturnCode = 0,
        ImageUrl = site.Picture("offers", "obj_store"),
        ProductId = product.Code,
        BasePrice = Math.Round(product.Price * (100 + product.Bonus) / 100, 2),
        product.Price,
        BaseValue = product.Amount * 1000,
        TotalValue = product.Total * 1000,
        BonusPercent = product.Bonus,
        TicketBuyInMoney = 10_000,
        OpenLeftTime = OpenSeconds,
        ItemUserLevel = player.Balance.Level,
    };
}
