namespace Skivo.Client.Lobby.Pages;

/// <summary>
/// A page that slides in over the room page. To add one, derive from this class and write a template of size "* *" with it, under
/// the name that a <see cref="Keys.PageKey"/> of "lobby.xml" opens ("PlayerListPage", "ClubPage", "LuckyBonus"); template="WholePage"
/// gives it head, foot and the way back. It is built with the lobby and then hidden; as an <see cref="ILobbyPart"/> it hears the
/// servers all the time.
/// </summary>
public abstract class LobbyPage : AppComponent
{
    internal PageSide From { get; set; }

    /// <summary>From the start of its way in to the start of its way out.</summary>
    protected internal bool IsOpen { get; internal set; }

    /// <summary>Whether the lobby begins with this page, so that the room page is never seen.</summary>
    protected internal virtual bool ComesFirst => false;

    /// <summary>Slides the page in, or has it there at once. Nothing happens during a slide or on another page.</summary>
    public void Open(bool slides = true) => Object.GetAbove<LobbyPages>()!.Open(this, slides);

    /// <summary>Slides back, as the back key does.</summary>
    public void GoRoomPage() => Object.GetAbove<LobbyPages>()!.GoRoomPage();

    /// <summary>Asked before the page comes; one that refuses tells the player why.</summary>
    protected internal virtual bool CanOpen() => true;

    /// <summary>The page begins to come.</summary>
    protected internal virtual void OnOpen()
    {
    }

    /// <summary>The page has slid out and is hidden.</summary>
    protected internal virtual void OnClosed()
    {
    }
}
