using Skivo.Client.Lobby.Keys;
using Skivo.Platform.Templates;

namespace Skivo.Client.Lobby.Pages;

/// <summary>
/// What a tab of the room page shows: its list (a <see cref="LobbyList{T}"/>), the panel to the right of it, and its large key.
/// To add one, derive from this class and write a template with it, like "TableTab", under the name that a <see cref="TabKey"/> of
/// "lobby.xml" opens ("TournamentTab", "SportsTab"). It is built with the lobby and is active only while it can be seen; as an
/// <see cref="ILobbyPart"/> it hears the servers all the time.
/// </summary>
public abstract class LobbyTab : AppComponent
{
    [Node]
    private MainKey _mainKey = null!;

    /// <summary>The tab's large key, which the room page moves into the bottom bar.</summary>
    public MainKey MainKey => _mainKey;

    /// <summary>The tab was chosen, or the lobby has opened with it: it begins anew, and its rows fly in.</summary>
    protected internal abstract void OnChosen(byte kind);

    /// <summary>The tab comes back from behind a page: it shows what has changed meanwhile, and all else stays.</summary>
    protected internal abstract void Redraw();
}
