namespace Skivo.Client.Core.Records;

/// <summary>A row of the notice board.</summary>
public sealed record NoticeInfo
{
    public int seq { get; init; }

    public byte type { get; init; }

    public string subject { get; init; } = "";

    public string url { get; init; } = "";

    /// <summary>Seconds since 1970, UTC.</summary>
    public uint date { get; init; }

    public OnClickDelegate? onClickDelegate { get; set; }

    public delegate void OnClickDelegate(NoticeInfo row);
}
