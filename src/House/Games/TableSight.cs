namespace Skivo.House.Games;

/// <summary>What one player can see of a table at one moment. Stacks and cards go by seat.</summary>
/// <param name="Stacks">The chips beside those that are bet, in the table's unit; 0 for a free seat.</param>
/// <param name="Cards">What lies there; 128 is a card that he may not see.</param>
/// <param name="Middle">The board, or the dealer's hand.</param>
/// <param name="Asked">The seats that the table waits for.</param>
/// <param name="SecondsLeft">How long it does so.</param>
public sealed record TableSight(long[] Stacks, byte[][] Cards, byte[] Middle, int[] Asked, double SecondsLeft);
