namespace Skivo.House.Games.Blackjack;

/// <summary>How a player has done at blackjack.</summary>
/// <param name="Won">The rounds that left him with more chips.</param>
public sealed record BlackjackRecord(int Played, int Won, int Blackjacks)
{
    /// <summary>In percent.</summary>
    public byte WinningRate => Played == 0 ? (byte)0 : (byte)(100L * Won / Played);

    /// <summary>One more round.</summary>
    public BlackjackRecord Add(long gain, bool isBlackjack) => new(Played + 1, Won + (gain > 0 ? 1 : 0), Blackjacks + (isBlackjack ? 1 : 0));

    /// <summary>What an invented player might have done by his level.</summary>
    internal static BlackjackRecord Invent(Random random, int level)
    {
        var played = level * random.Next(10, 200);
        return new BlackjackRecord(played, played * random.Next(40, 46) / 100, played * random.Next(43, 53) / 1000);
    }
}
