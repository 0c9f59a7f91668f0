/*
 * Turns one entry of the service's product list into a record whose values are fixed once built;
 * Read ties the service's member names to the properties, and several of them differ.
 */
using Skivo.Platform.Services;

namespace Skivo.Client.Core.Records;

/// <summary>Something that the store sells.</summary>
public sealed record Payment_ItemInfo
{
    public string strCashCode { get; init; } = "";

    public string strMallCode { get; init; } = "";

    public string strItemName { get; init; } = "";

    /// <summary>
    /// Read from PerBonus, while iBonus comes from ChipBonus; neither is worked out from the other.
    /// </summary>
    public int iBonusRatio { get; init; }

    public int iBonus { get; init; }

    /// <summary>
    /// Taken from BuyMoney; the similar BuyCash is the price and goes to itemPrice.
    /// </summary>
    public double realPaidChip { get; init; }

    /// <summary>In dollars, as the service writes it.</summary>
    public string itemPrice { get; init; } = "";

    public string strType { get; init; } = "";

    /// <summary>Reads one product of the service's list.</summary>
    public static Payment_ItemInfo Read(Json item) => new()
    {
        strCashCode = item["CashCode"].Text,
        strMallCode = item["MallCode"].Text,
        strItemName = item["CashName"].Text,
        iBonusRatio = item["PerBonus"].Int,
        iBonus = item["ChipBonus"].Int,
        realPaidChip = item["BuyMoney"].Double,
        itemPrice = item["BuyCash"].Text,
        strType = item["TagType1"].Text,
    };
}
