namespace Skivo.Cards;

/// <summary>Which hands beat which.</summary>
public enum Ranking
{
    Standard,

    /// <summary>No cards below six: a flush beats a full house, three of a kind a straight, and A-6-7-8-9 is the lowest straight.</summary>
    SixPlus,
}
