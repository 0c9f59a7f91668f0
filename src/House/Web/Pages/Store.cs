/*
 * Lists what can be bought and credits orders. Both purchase pages lead to Buy, which checks the
 * request, records the order in the player's Purchases and calls Credit only when that order is
 * new. Product supplies prices and totals, so the list, the credit and the answer agree.
 */
using System.Globalization;
using Skivo.House.Accounts;

namespace Skivo.House.Web.Pages;

/// <summary>The store's two lists, and crediting what was paid.</summary>
internal static class Store
{
    private const int DiamondMall = 6;

    public static void Map(Site site)
    {
        // MallType 6 lists diamonds and any other value chips, in both cases only codes with
        // "basic" in them, dearest first. BuyMoney includes the bonus: 22,000 chips with 10
        // percent give a ChipBonus of 2,200 and a BuyMoney of 24,200.
        site.On("/mobile/mall/api_GameChipShopList_get_V3.asp", call => new
        {
            ReturnCode = 0,
            Cash = Product.All
                .Where(product => product.IsDiamonds == (call.Number("MallType") == DiamondMall))
                .Where(product => product.Code.Contains("basic", StringComparison.Ordinal))
                .OrderByDescending(product => product.Price)
                .Select(product => new
                {
                    CashCode = product.Code,
                    MallCode = product.Code,
                    CashName = string.Create(CultureInfo.InvariantCulture, $"{product.Amount:N0} {(product.IsDiamonds ? "gems" : "chips")}"),
                    PerBonus = product.Bonus,
                    ChipBonus = product.Total - product.Amount,
                    BuyMoney = product.Total,
                    BuyCash = product.Price.ToString(CultureInfo.InvariantCulture),
                    TagType1 = product.Tag,
                }),
        });
        site.OnPlayer("/mobile/mall/api_GameChipShopBuy_set_V3.asp", Buy);
        site.OnPlayer("/mobile/mall/api_GameChipShopBuy_IOS_set_v3.asp", Buy);
    }

    /// <summary>An order that comes again, because its answer was lost, is answered again and credited once.</summary>
    private static object Buy(Call call, Account player)
    {
        var (order, code) = (call["OrderID"], call["ProductId"]);
        // The refusals here and below come before the order is recorded, so the same order number
        // can still be used once the request is right.
        if (Product.Find(code) is not { } product || order.Length == 0 || call["PurchaseToken"].Length == 0)
        {
            return Refusal(7, "There is no such purchase.");
        }

        if (call.Number("PurchaseState") != 0)
        {
            return Refusal(9, "The purchase was not paid.");
        }

        // TryAdd tests and records in one step. A known order with the same product skips both
        // branches and gets the normal answer without a second credit.
        if (player.Purchases.TryAdd(order, code))
        {
            Credit(call.Accounts, player, product);
        }
        else if (player.Purchases[order] != code)
        {
            return Refusal(8, "This order was for something else.");
        }

        // Chips are answered in single units, a thousand times the number on screens: 24,200
        // becomes 24,200,000. Credit passes the unscaled total to Give.
        return new
        {
            ReturnCode = 0, ReturnMsg = "", ProductId = code, ItemPrice = product.Price, ItemPriceType = 2,
            GameMoney = product.IsDiamonds ? product.Total : product.Total * 1000,
        };

        object Refusal(int reason, string text) => new { ReturnCode = reason, ReturnMsg = text, ProductId = code };
    }

    private static void Credit(AccountBook accounts, Account player, Product product)
    {
        // A level-up offer also ends the player's pending offer by clearing NewLevelAt; its chips
        // are then given like those of other products.
        if (product.Code.StartsWith(Product.LevelUp, StringComparison.Ordinal))
        {
            player.NewLevelAt = null;
        }

        accounts.Give(player, product.IsDiamonds ? GiftKind.Diamonds : GiftKind.Chips, product.Total);
    }
}
