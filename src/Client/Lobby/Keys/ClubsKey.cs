namespace Skivo.Client.Lobby.Keys;

/// <summary>The way to the clubs, where the service has them.</summary>
public sealed class ClubsKey : PageKey
{
    protected internal override bool IsOffered => App.LobbyManager.IsClubUse;
}
