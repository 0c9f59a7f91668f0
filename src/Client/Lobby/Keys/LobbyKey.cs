namespace Skivo.Client.Lobby.Keys;

/// <summary>
/// A key or tab of the lobby: an element of "lobby.xml" that names the template it leads to. One that does more (a counter, a
/// request before its popup, a condition) gets a class derived from <see cref="PopupKey"/>, <see cref="PageKey"/> or
/// <see cref="TabKey"/>, named as the component of its element there; as an <see cref="ILobbyPart"/> it hears the servers.
/// </summary>
public abstract class LobbyKey : AppComponent
{
    /// <summary>Whether the service has it, for this player and now. After a change call <see cref="LobbyScene.RefreshKeys"/>.</summary>
    protected internal virtual bool IsOffered => true;

    /// <summary>The key was clicked.</summary>
    public abstract void OnClickKey();

    internal virtual void Refresh() => Object.SetActive(IsOffered);
}
