using Skivo.Client.Lobby.Pages;
using Skivo.Platform.Widgets.Toggles;

namespace Skivo.Client.Lobby.Keys;

/// <summary>One of the tabs over the room page.</summary>
public class TabKey : LobbyKey
{
    /// <summary>One of Define.LOBBY_TAB_HOLDEM and its siblings.</summary>
    public byte Kind { get; set; }

    /// <summary>The name of the template that it shows; several tabs may share one.</summary>
    public string Opens { get; set; } = "";

    /// <summary>What it shows, from the moment the lobby is built.</summary>
    public LobbyTab Content { get; internal set; } = null!;

    internal Tab Toggle => Object.Get<Tab>()!;

    public override void OnClickKey()
    {
        // The tab that is left is told as well.
        if (Toggle.IsChecked)
        {
            Object.GetAbove<RoomPage>()!.OnTabGameKind(Kind);
        }
    }
}
