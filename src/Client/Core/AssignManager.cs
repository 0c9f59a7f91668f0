namespace Skivo.Client.Core;

/// <summary>The table that each new connection is opened for, and small helpers that several screens share.</summary>
public sealed partial class AssignManager(App app) : AppService(app)
{
    private readonly Dictionary<int, TargetGameTable> _listJoinGameInfo = [];

    /// <summary>The experience that each level begins with; the init answer brings the server's own.</summary>
    public long[] uVl_Level { get; } = LevelTable.Make();

    /// <summary>A table's connection has been closed by its server; cleared when a table starts.</summary>
    public bool bTryToLeaveGameRoom { get; set; }

    /// <summary>Notes which table a connection is being opened for.</summary>
    public void AddJoinGameInfo(int serverId, TargetGameTable table) => _listJoinGameInfo[serverId] = table;

    public TargetGameTable? GetJoinGameInfo(int serverId) => _listJoinGameInfo.GetValueOrDefault(serverId);

    public void DelJoinGameInfo(int serverId) => _listJoinGameInfo.Remove(serverId);
}
