using Skivo.Protocol.Lobby;

namespace Skivo.Client.Core.Lists;

/// <summary>The player's clubs in the order in which they arrived.</summary>
public sealed class ClubInfoList
{
    public ClubInfoList(IEnumerable<MS_ClubInfo>? clubs = null) => AddRange(clubs);

    public List<MS_ClubInfo> listClubInfo { get; } = [];

    /// <summary>Appends the clubs; an object that is there already is not added again.</summary>
    public void AddRange(IEnumerable<MS_ClubInfo>? clubs) => listClubInfo.AddRange((clubs ?? []).Except(listClubInfo));
}
