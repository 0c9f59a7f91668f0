namespace Skivo.Client.Lobby.Rooms;

/// <summary>What the player can do at a table.</summary>
public enum TableAccess
{
    /// <summary>Play.</summary>
    Join,

    /// <summary>Wait for a seat.</summary>
    Wait,

    /// <summary>Only watch: his money is not enough, or all seats are taken and there is no waiting list.</summary>
    Watch,
}
