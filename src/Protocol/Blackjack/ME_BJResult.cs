namespace Skivo.Protocol.Blackjack;

/// <summary>How a hand has ended.</summary>
public enum ME_BJResult : byte
{
    NONE = 0,
    PUSH = 1,
    WIN = 2,
    BUST = 3,
    LOSE = 4,
    BLACKJACK_PUSH = 5,
    BLACKJACK_WIN = 6,
    NEED_CHECK = 7,
    SURRENDER = 8,
}
