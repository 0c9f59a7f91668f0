namespace Skivo.House.Games;

/// <summary>How a player has done at one game; his folds are counted by the betting round.</summary>
public sealed record PlayRecord(int Played, int Won, long BiggestPot, int FoldsFirst, int FoldsFlop, int FoldsTurn, int FoldsRiver)
{
    public static readonly PlayRecord None = new(0, 0, 0, 0, 0, 0, 0);

    /// <summary>In percent.</summary>
    public byte WinningRate => Played == 0 ? (byte)0 : (byte)(100L * Won / Played);

    /// <summary>One more hand.</summary>
    /// <param name="won">The chips won, 0 for none.</param>
    /// <param name="foldedIn">The betting round in which the player folded, -1 when he didn't.</param>
    public PlayRecord Add(long won, int foldedIn) => new(Played + 1, Won + (won > 0 ? 1 : 0), Math.Max(BiggestPot, won),
        FoldsFirst + (foldedIn == 0 ? 1 : 0), FoldsFlop + (foldedIn == 1 ? 1 : 0), FoldsTurn + (foldedIn == 2 ? 1 : 0), FoldsRiver + (foldedIn == 3 ? 1 : 0));

    /// <summary>What an invented player might have done by his level.</summary>
    internal static PlayRecord Invent(Random random, int level)
    {
        var played = level * random.Next(20, 400);
        var (first, flop, turn) = (played * random.Next(45, 65) / 100, played * random.Next(8, 15) / 100, played * random.Next(4, 8) / 100);
        return new PlayRecord(played, played * random.Next(11, 19) / 100, (long)level * level * random.Next(2_000, 90_000), first, flop, turn, turn / 2);
    }
}
