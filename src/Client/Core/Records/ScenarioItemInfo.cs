using Skivo.Platform.Services;

namespace Skivo.Client.Core.Records;

/// <summary>A special offer of the store.</summary>
public sealed record ScenarioItemInfo
{
    public string strImgUrl { get; init; } = "";

    public string strProductId { get; init; } = "";

    public float fBasePrice { get; init; }

    public float fPrice { get; init; }

    public long lBaseValue { get; init; }

    public long lTotalValue { get; init; }

    public int iBonusPer { get; init; }

    /// <summary>Seconds that the offer is still open.</summary>
    public uint dwOpenLeftTime { get; init; }

    public long lTicketBuyinMoney { get; init; }

    /// <summary>The player's level that it is for.</summary>
    public int iOfferLevel { get; init; }

    /// <summary>Reads the service's answer about any one offer.</summary>
    public static ScenarioItemInfo Read(Json reply) => new()
    {
        strImgUrl = reply["ImageUrl"].Text,
        strProductId = reply["ProductId"].Text,
        fBasePrice = (float)reply["BasePrice"].Double,
        fPrice = (float)reply["Price"].Double,
        lBaseValue = reply["BaseValue"].Long,
        lTotalValue = reply["TotalValue"].Long,
        iBonusPer = reply["BonusPercent"].Int,
        dwOpenLeftTime = (uint)Math.Max(0, reply["OpenLeftTime"].Int),
        lTicketBuyinMoney = reply["TicketBuyInMoney"].Long,
        iOfferLevel = reply["ItemUserLevel"].Int,
    };
}
