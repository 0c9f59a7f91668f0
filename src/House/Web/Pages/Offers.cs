/*
 * Decides which products a player is offered now, and describes them with price, picture and time
 * left. One request tells which offers are open, and a second asks for one of them by sales type:
 * Choose picks the product code and the drawing, and Offer fills in the answer. The step offer
 * stands apart and follows from the purchases alone. LevelUpLeft serves both requests, so they
 * agree on when the offer for a new level ends.
 */
using Skivo.House.Accounts;
using Skivo.House.Web.Posters;

namespace Skivo.House.Web.Pages;

/// <summary>Products that are offered to one player at one moment.</summary>
internal static class Offers
{
    private const int LevelUpSeconds = 3600, TournamentSeconds = 600;

    /// <summary>
    /// Keeps the order of Product.All, which thereby sets the order in which the steps are sold.
    /// </summary>
    private static readonly Product[] Steps = [.. Product.All.Where(product => product.Code.StartsWith("gbchipso", StringComparison.Ordinal))];

    public static void Map(Site site, PosterWall wall)
    {
        site.OnPlayer("/api/mem/api_PaymentProductScenarioInfo_get.asp", (call, player) => new
        {
            ReturnCode = 0, StarterPack = 1, StarterPack_UserYN = player.Purchases.IsEmpty ? 1 : 0, CheerUpOffer = 1,
            LevelUpOffer = 1, LevelUpOffer_LimitSecond = LevelUpLeft(call, player),
            TournamentOffer = 1, TournamentOffer_UserYN = 1, TournamentOffer_Second = TournamentSeconds,
        });
        // The null check is waived, so each code that Choose can build must exist among the
        // products. The poster is named after the sales type, not after the product.
        site.OnPlayer("/api/mem/api_PaymentProductScenarioItem_get.asp", (call, player) => Choose(call, player) is not (var code, var draw) ? new { ReturnCode = 1 }
            : Offer(Product.Find(code)!, wall.Hang($"offer{call.Number("SalesType")}", draw), LevelUpLeft(call, player), player));

        // Each step is to be bought once, and in their order.
        site.OnPlayer("/mobile/mall/api_LimitedOfferShop.asp", (_, player) =>
        {
            // Counts bought steps from the start and stops at the first gap: with steps 1 and 3
            // bought, the next is 2. Once all are bought it is one more than there are steps, and
            // the product code below becomes empty.
            var next = 1 + Steps.TakeWhile(step => player.Purchases.Values.Contains(step.Code)).Count();
            return new
            {
                ResultCode = 0, OnOff = 1, PayCheck = next,
                ImgUrl = wall.Hang($"step{next}", layouts => layouts.Steps(Steps, next)), ProductId = Steps.ElementAtOrDefault(next - 1)?.Code ?? "",
            };
        });
    }

    /// <summary>
    /// Seconds left of the hour after reaching a level: 3,000 when it was 600 seconds ago, and 0
    /// when the hour is over or no time is recorded.
    /// </summary>
    private static int LevelUpLeft(Call call, Account player) => player.NewLevelAt is { } reached ? (int)Math.Max(0, LevelUpSeconds - (call.Now - reached).TotalSeconds) : 0;

    /// <summary>Sales types: 1 starter pack, 2 cheering up, 3 a new level, 4 before a tournament.</summary>
    private static (string Code, Func<Layouts, Poster> Draw)? Choose(Call call, Account player)
    {
        // Ten levels make a grade: 1 to 10 are grade 0, 11 to 20 grade 1. Level 25 has grade 2 and
        // so gets the products ending in 3. Cheering up stops at 5 from level 41 on, a new level
        // at 10 from level 91 on.
        var grade = (player.Balance.Level - 1) / 10;
        // Types 1 and 3 fall through to null when their condition fails, so a pack after the first
        // purchase or a level offer that ran out is answered with code 1.
        return call.Number("SalesType") switch
        {
            1 when player.Purchases.IsEmpty => ("gbchipsp1", layouts => layouts.StarterPack(Product.Find("gbchipsp1")!)),
            2 => ($"gbchipcuo{Math.Min(grade, 4) + 1}", layouts => layouts.CheerUp()),
            3 when LevelUpLeft(call, player) > 0 => ($"{Product.LevelUp}{Math.Min(grade, 9) + 1}", layouts => layouts.LevelUp()),
            4 => ("gbchipto1", layouts => layouts.Tournament()),
            _ => null,
        };
    }

    /// <summary>
    /// The base price is raised by the bonus to show what the offer saves: a price of 10 with a
    /// bonus of 50 gives 15. The time left is that of the level offer whatever the sales type, so
    /// it can be 0 for the others.
    /// </summary>
    private static object Offer(Product product, string picture, int seconds, Account player) => new
    {
        ReturnCode = 0,
        ImageUrl = picture,
        ProductId = product.Code,
        BasePrice = Math.Round(product.Price * (100 + product.Bonus) / 100, 2),
        product.Price,
        BaseValue = product.Amount * 1000,
        TotalValue = product.Total * 1000,
        BonusPercent = product.Bonus,
        TicketBuyInMoney = product.Total * 1000,
        OpenLeftTime = seconds,
        ItemUserLevel = player.Balance.Level,
    };
}
