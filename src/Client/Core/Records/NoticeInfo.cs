namespace Skivo.Client.Core.Records;

/// <summary>A notice of the service, as its list tells of it.</summary>
public sealed record NoticeInfo
{
    public int seq { get; init; }

    /// <summary>1 an announcement, 2 an update, 3 an event.</summary>
    public byte type { get; init; }

    public string subject { get; init; } = "";

    /// <summary>The address of an event's banner.</summary>
    public string url { get; init; } = "";

    /// <summary>Seconds since 1970, UTC.</summary>
    public uint date { get; init; }
}
