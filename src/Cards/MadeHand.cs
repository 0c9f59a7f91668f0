namespace Skivo.Cards;

/// <summary>
/// The best hand of some cards. <see cref="Strength"/> orders hands of one ranking, equal ones split.
/// <see cref="Positions"/> always has five entries, the deciding cards first; where a hand has fewer cards, the first entry is repeated.
/// </summary>
public readonly record struct MadeHand(HandCategory Category, uint Strength, byte[] Positions)
{
    /// <summary>No hand to show: a folded or an empty seat.</summary>
    public static readonly MadeHand None = new(HandCategory.None, 0, new byte[5]);
}
