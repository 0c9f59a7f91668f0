namespace Skivo.Client.Core.Records;

/// <summary>A gift that waits to be taken.</summary>
public sealed record GiftInfo
{
    public int postSeq { get; init; }

    public string PostName { get; init; } = "";

    public int ItemType { get; init; }

    public int ItemCount { get; init; }

    public string ItemEndDate { get; init; } = "";

    public OnClickDelegate? onClickDelegate { get; set; }

    public delegate void OnClickDelegate(GiftInfo gift);
}
