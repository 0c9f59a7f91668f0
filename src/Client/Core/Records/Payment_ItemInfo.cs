namespace Skivo.Client.Core.Records;

/// <summary>Something that the store sells.</summary>
public sealed record Payment_ItemInfo
{
    public string strCashCode { get; init; } = "";

    public string strMallCode { get; init; } = "";

    public string strItemName { get; init; } = "";

    public string strUrl { get; init; } = "";

    public int iBonusRatio { get; init; }

    public int iBonus { get; init; }

    public double realPaidChip { get; init; }

    /// <summary>As the store writes it, with its currency.</summary>
    public string itemPrice { get; set; } = "";

    public string strType { get; init; } = "";
}
