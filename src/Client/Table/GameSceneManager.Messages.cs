using Skivo.Client.Net;
using Skivo.Client.Table.Strip;
using Skivo.Protocol;

namespace Skivo.Client.Table;

/// <summary>Brings each message to the table it belongs to, and what the lobbies tell to everyone who shows it.</summary>
public sealed partial class GameSceneManager
{
    private StripMessages? _strip;

    private StripMessages Strip => _strip ??= new StripMessages(App, this, _MultiShortcut);

    /// <summary>Takes a message of any connection.</summary>
    public void OnPacket(PacketPackage package)
    {
        var (id, message) = (package.iServerId, package.Packet);
        if (listEnterRoom.TryGetValue(id, out var own))
        {
            own.PushPacket(message);
            return;
        }

        if (id == NetworkManager.SERVER_TYPE_LOBBY)
        {
            foreach (var table in listEnterRoom.Values)
            {
                table.OnQuickPacket(message);
            }
        }

        if (id is NetworkManager.SERVER_TYPE_LOBBY or NetworkManager.SERVER_TYPE_QMLOBBY)
        {
            LobbyAnswers.Take(App, package, _parts);
            FollowWaitingLists(message);
        }
    }

    /// <summary>Hears of a message that a table has begun to act on.</summary>
    internal void OnBaseGamePacket(BaseGame table, ZN_PK_HEADER message) => Strip.Follow(table, message);

    private void OnSending(int serverId, ZN_PK_HEADER message)
    {
        if (listEnterRoom.TryGetValue(serverId, out var table))
        {
            Strip.FollowAnswer(table, message);
        }
    }
}
