namespace Skivo.Client.Lobby.Keys;

/// <summary>
/// A key or tab of the lobby, hidden until the template that it leads to exists. All of them stand in "lobby.xml" already, so that
/// most need nothing but that template. One that does more (a counter, a request before its popup, a condition) gets a class
/// derived from <see cref="PopupKey"/>, <see cref="PageKey"/> or <see cref="TabKey"/>, named as the component of its element there;
/// as an <see cref="ILobbyPart"/> it hears the servers.
/// </summary>
public abstract class LobbyKey : AppComponent
{
    /// <summary>Whether the service has it, for this player and now. After a change call <see cref="LobbyScene.RefreshKeys"/>.</summary>
    protected internal virtual bool IsOffered => true;

    private protected abstract bool HasScreen { get; }

    /// <summary>The key was clicked.</summary>
    public abstract void OnClickKey();

    internal void Refresh() => Object.SetActive(HasScreen && IsOffered);
}
