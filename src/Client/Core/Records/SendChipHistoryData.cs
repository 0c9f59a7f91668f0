/*
 * Holds one transfer with both players' numbers and names; its date stands twice, as text and as a
 * time, set independently of each other.
 */
namespace Skivo.Client.Core.Records;

/// <summary>Chips that one player sent to another.</summary>
public sealed record SendChipHistoryData
{
    public uint _seq { get; init; }

    public int _sendusn { get; init; }

    public string _sendname { get; init; } = "";

    public int _recvusn { get; init; }

    public string _recvname { get; init; } = "";

    public long _amount { get; init; }

    public string _strdate { get; init; } = "";

    public DateTimeOffset _date { get; init; }

    public int userLevel { get; init; }
}
