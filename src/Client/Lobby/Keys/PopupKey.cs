using Skivo.Client.Shell;

namespace Skivo.Client.Lobby.Keys;

/// <summary>A key that opens a popup.</summary>
public class PopupKey : LobbyKey
{
    /// <summary>The popup, which is also the name of its template.</summary>
    public PopupManager.Popup_Type Opens { get; set; }

    public override void OnClickKey() => App.PopupManager.CreatePopup(Opens);
}
