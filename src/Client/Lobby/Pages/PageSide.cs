namespace Skivo.Client.Lobby.Pages;

/// <summary>Where a page of the lobby comes from.</summary>
public enum PageSide
{
    /// <summary>From the left, and takes the whole window.</summary>
    Left,

    /// <summary>From the right, and takes the whole window.</summary>
    Right,

    /// <summary>From below, under the top bar, which stays. Afterwards the player finds the room page as he has left it.</summary>
    Below,
}
