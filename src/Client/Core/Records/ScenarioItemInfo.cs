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
}
