using Skivo.Protocol;

namespace Skivo.Client.Core.Lists;

/// <summary>Hears the lobby servers: the parts of the lobby and of the game scene, and in both scenes every open popup that is one.</summary>
public interface ILobbyListener
{
    /// <summary>A lobby message has come, and lists and account are up to date; server 0 is the Velora lobby, 6 the Quarmel lobby.</summary>
    void OnLobbyPacket(int serverId, ZN_PK_HEADER message)
    {
    }
}
