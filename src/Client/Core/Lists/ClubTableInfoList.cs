using Skivo.Protocol.Lobby;

namespace Skivo.Client.Core.Lists;

/// <summary>The tables of the open club in the order in which they arrived.</summary>
public sealed class ClubTableInfoList
{
    public ClubTableInfoList(IEnumerable<MS_ClubTableInfo>? tables = null) => AddRange(tables);

    public List<MS_ClubTableInfo> listClubTableInfo { get; } = [];

    /// <summary>Appends the tables; an object that is there already is not added again.</summary>
    public void AddRange(IEnumerable<MS_ClubTableInfo>? tables) => listClubTableInfo.AddRange((tables ?? []).Except(listClubTableInfo));
}
