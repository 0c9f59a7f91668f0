using Skivo.Platform.Services;

namespace Skivo.Client.Core.Records;

/// <summary>A banner that leads to an event.</summary>
public sealed record EventBannerInfo
{
    public int bannerSeq { get; init; }

    public string bannerImageURL { get; init; } = "";

    public int bannerType { get; init; }

    /// <summary>An address or the number of a tournament, for the types that need one.</summary>
    public string bannerContentURL { get; init; } = "";

    public static EventBannerInfo Read(Json banner) => new()
    {
        bannerSeq = banner["BannerSeq"].Int,
        bannerImageURL = banner["BannerImage"].Text,
        bannerType = banner["BannerType"].Int,
        bannerContentURL = banner["BannerContent"].Text,
    };
}
