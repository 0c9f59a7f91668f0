/*
 * Keeps the latest MS_MC_GS_INFO for each bGSNo: first pieces, later pieces and changes all end in
 * Add, where a repeated number replaces the earlier server; null adds nothing.
 */
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Core.Lists;

/// <summary>The game servers of the Quarmel lobby by their numbers.</summary>
public sealed class QMGSInfoList : TDicTable<byte, MS_MC_GS_INFO>
{
    public QMGSInfoList(IEnumerable<MS_MC_GS_INFO>? servers = null) => AddRange(servers);

    public IReadOnlyDictionary<byte, MS_MC_GS_INFO> arrGSList => dic;

    public void Add(MS_MC_GS_INFO server) => dic[server.bGSNo] = server;

    public void AddRange(IEnumerable<MS_MC_GS_INFO>? servers)
    {
        foreach (var server in servers ?? [])
        {
            Add(server);
        }
    }
}
