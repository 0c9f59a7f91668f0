namespace Skivo.Client.Seats.History;

/// <summary>What is known about one hand: it is written while the hand is played, and read after it.</summary>
public sealed class HandRecord
{
    /// <summary>Makes an empty record for so many seats.</summary>
    public HandRecord(int seats)
    {
        Players = [.. Enumerable.Range(0, seats).Select(_ => new HandHistoryUserInfo())];
        foreach (var player in Players)
        {
            player.Init();
        }
    }

    /// <summary>All pots together.</summary>
    public long TotalPot { get; set; }

    /// <summary>What I paid to insure an all-in.</summary>
    public long Premium { get; set; }

    /// <summary>The rest of the board was dealt twice.</summary>
    public bool IsRunTwice { get; set; }

    public byte[] MyCards { get; } = new byte[4];

    public byte[] Board { get; } = new byte[5];

    public byte[] SecondBoard { get; } = new byte[5];

    /// <summary>One entry a seat; who has no name took no part.</summary>
    public IReadOnlyList<HandHistoryUserInfo> Players { get; }
}
