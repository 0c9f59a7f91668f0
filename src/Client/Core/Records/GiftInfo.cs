using Skivo.Platform.Services;

namespace Skivo.Client.Core.Records;

/// <summary>A gift that waits to be taken.</summary>
public sealed record GiftInfo
{
    public const int Chips = 1, Ticket = 2, Dia = 3;

    public int postSeq { get; init; }

    public string PostName { get; init; } = "";

    /// <summary>What it is: one of the kinds above.</summary>
    public int ItemType { get; init; }

    /// <summary>How many: chips as screens show them.</summary>
    public int ItemCount { get; init; }

    public string ItemEndDate { get; init; } = "";

    public OnClickDelegate? onClickDelegate { get; set; }

    public delegate void OnClickDelegate(GiftInfo gift);

    public static GiftInfo Read(Json gift) => new()
    {
        postSeq = gift["GiftSeq"].Int,
        PostName = gift["GiftName"].Text,
        ItemType = gift["ItemType"].Int,
        ItemCount = gift["ItemCount"].Int,
        ItemEndDate = gift["ItemEndDate"].Text,
    };
}
