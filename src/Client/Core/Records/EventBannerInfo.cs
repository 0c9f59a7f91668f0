namespace Skivo.Client.Core.Records;

/// <summary>A banner that leads to an event.</summary>
public sealed record EventBannerInfo
{
    public int bannerSeq { get; init; }

    public string bannerImageURL { get; init; } = "";

    public int bannerType { get; init; }

    public string bannerContentURL { get; init; } = "";

    public OnClickDelegate? onClickDelegate { get; set; }

    public delegate void OnClickDelegate(EventBannerInfo banner);
}
