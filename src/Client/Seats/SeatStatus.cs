namespace Skivo.Client.Seats;

/// <summary>What a game has to say about a player on his plate.</summary>
/// <param name="Mood">The plate's colours.</param>
/// <param name="Text">What stands in the place of the chips, unless the player is away, ready or awaited; null for the chips.</param>
/// <param name="Color">The name of the text's colour.</param>
/// <param name="IsUrgent">The text is shown even while the player's connection is awaited.</param>
public readonly record struct SeatStatus(SeatMood Mood, string? Text = null, string Color = "cream", bool IsUrgent = false);

/// <summary>How a player stands in the hand.</summary>
[Flags]
public enum SeatMood
{
    None = 0,

    /// <summary>He is out of it: photo and texts are grey.</summary>
    Low = 1,
    Allin = 2,
    Winner = 4,
}
