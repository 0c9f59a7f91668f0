/*
 * Keeps the latest MS_GSInfo for each bGSNo: the constructor and AddRange both go through Add,
 * where a repeated number replaces the earlier server; null adds nothing.
 */
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Core.Lists;

/// <summary>The game servers of the Velora lobby by their numbers.</summary>
public sealed class GameServerList : TDicTable<byte, MS_GSInfo>
{
    public GameServerList(IEnumerable<MS_GSInfo>? servers = null) => AddRange(servers);

    public IReadOnlyDictionary<byte, MS_GSInfo> table => dic;

    public void Add(MS_GSInfo server) => dic[server.bGSNo] = server;

    public void AddRange(IEnumerable<MS_GSInfo>? servers)
    {
        foreach (var server in servers ?? [])
        {
            Add(server);
        }
    }
}
