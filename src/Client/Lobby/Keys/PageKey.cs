using Skivo.Client.Lobby.Pages;

namespace Skivo.Client.Lobby.Keys;

/// <summary>A key that slides a page in. The page is built with the lobby, if the key is on offer then.</summary>
public class PageKey : LobbyKey
{
    /// <summary>The name of the page's template.</summary>
    public string Opens { get; set; } = "";

    /// <summary>Where the page comes from.</summary>
    public PageSide From { get; set; }

    /// <summary>The page; null where the key was not on offer as the lobby opened.</summary>
    public LobbyPage? Page { get; internal set; }

    public override void OnClickKey() => Page!.Open();

    internal override void Refresh() => Object.SetActive(Page != null && IsOffered);
}
