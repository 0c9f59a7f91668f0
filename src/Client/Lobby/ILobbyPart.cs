using Skivo.Client.Core.Lists;

namespace Skivo.Client.Lobby;

/// <summary>A page, tab, key or panel of the lobby that follows what happens there, also while it is hidden. Each one is found by itself.</summary>
public interface ILobbyPart : ILobbyListener
{
    /// <summary>The lobby has opened, for the first time after a login or on the way back from a table: the moment to ask for what the part shows.</summary>
    void OnLobbyOpened(bool isFirst)
    {
    }
}
