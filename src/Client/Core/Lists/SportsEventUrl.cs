using Skivo.Protocol.Lobby;

namespace Skivo.Client.Core.Lists;

/// <summary>Where the emblems of teams and leagues are found.</summary>
public sealed class SportsEventUrl(MS_SportsEventUrl addresses)
{
    public string szTeamEmblemBaseUrl { get; } = addresses.szTeamEmblemBaseUrl;

    public string szLeagueEmblemBaseUrl { get; } = addresses.szLeagueEmblemBaseUrl;
}
