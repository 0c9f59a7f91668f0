namespace Skivo.Client.Core.Records;

/// <summary>A pick that the player has paid for.</summary>
public sealed record SportsOrderInfo
{
    /// <summary>Seconds since 1970, UTC.</summary>
    public uint dwDate { get; init; }

    public string strHome { get; init; } = "";

    public string strAway { get; init; } = "";

    public sbyte cPickTeam { get; init; }

    /// <summary>In hundredths.</summary>
    public ushort wOdds { get; init; }

    public long lPossible { get; init; }

    public sbyte cResult { get; init; }
}
