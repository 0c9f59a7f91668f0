namespace Skivo.Client.Games.Betting;

/// <summary>The cards that are known at an open table.</summary>
public sealed class TableCardInfo
{
    public byte[] bTableCard { get; } = new byte[5];

    /// <summary>The second board of a hand that is run twice.</summary>
    public byte[] bTableCardTwice { get; } = new byte[5];

    /// <summary>Up to four hole cards for each seat.</summary>
    public byte[,] bUserCard { get; } = new byte[9, 4];

    /// <summary>Forgets them all.</summary>
    public void Reset()
    {
        Array.Clear(bTableCard);
        Array.Clear(bTableCardTwice);
        Array.Clear(bUserCard);
    }
}
