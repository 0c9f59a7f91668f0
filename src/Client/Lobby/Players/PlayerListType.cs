namespace Skivo.Client.Lobby.Players;

/// <summary>The tabs of the players page, in their order.</summary>
public enum PlayerListType
{
    Lobby = 0,
    buddy = 1,
    Recently = 2,
}
