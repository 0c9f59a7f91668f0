namespace Skivo.Cards;

/// <summary>
/// Kinds of hands with the bits that stand for them on the wire. Six-plus tables use the same bits,
/// though their order of strength differs: compare strengths, never these values.
/// </summary>
public enum HandCategory : uint
{
    HighCard = 0,
    OnePair = 8,
    TwoPair = 16,
    ThreeOfAKind = 32,
    Straight = 64,
    Flush = 128,
    FullHouse = 256,
    FourOfAKind = 512,
    StraightFlush = 1024,
    RoyalFlush = 2048,
    None = 65535,
}
