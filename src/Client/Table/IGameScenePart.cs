using Skivo.Protocol;

namespace Skivo.Client.Table;

/// <summary>A panel or popup of the game scene that follows what happens there. Each one in the scene's template is found by itself.</summary>
public interface IGameScenePart
{
    /// <summary>Another table has come to the screen.</summary>
    void OnTableShown(BaseGame table)
    {
    }

    /// <summary>A lobby message has come and the lists have been brought up to date; server 0 is the Velora lobby, 6 the Quarmel lobby.</summary>
    void OnLobbyPacket(int serverId, ZN_PK_HEADER message)
    {
    }
}
