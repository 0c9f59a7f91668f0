namespace Skivo.House;

/// <summary>Who ends the line of a player who is done at a table.</summary>
public enum Parting
{
    /// <summary>His client, when it likes.</summary>
    ByClient,

    /// <summary>The house, right behind the last message.</summary>
    ByHouse,

    /// <summary>The house, which says so before.</summary>
    Announced,
}
