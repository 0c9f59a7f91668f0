using System.Collections.Concurrent;
using Skivo.House.Accounts;
using static Skivo.Protocol.Lobby.VLDefineMC;

namespace Skivo.House.Lobby;

/// <summary>A tournament as the lobby offers it.</summary>
/// <param name="PrizeSet">Which of the clients' three prize tables is paid: 0 and 2 pay money, 1 tickets.</param>
/// <param name="Others">How many invented players take part.</param>
internal sealed record Tournament(int Number, string Name, ME_TourType Type, int PrizeSet, DateTimeOffset Start, uint BuyIn, uint Fee, int Others)
{
    public const int Levels = 20, AnteLevel = 5, LevelMinutes = 5, StartChips = 10_000;

    public long Guarantee { get; init; }

    public byte Options { get; init; } = MD_TOT_LATEREGISTRATION;

    public ConcurrentDictionary<Account, byte> Players { get; } = new();

    public int Entrants => Others + Players.Count;

    /// <summary>A ticket of this worth pays buy-in and fee.</summary>
    public bool TakesTickets => BuyIn > 0;

    public static IReadOnlyList<uint> BigBlinds { get; } =
        [.. Enumerable.Range(0, Levels).Select(level => (uint)(Math.Round(5 * Math.Pow(1.35, level)) * 10))];

    public bool HasStarted(DateTimeOffset now) => now >= Start;

    public byte State(DateTimeOffset now) =>
        (byte)(HasStarted(now) ? MD_CTS_VIEW | MD_CTS_PLAY | MD_CTS_LATERAGISTRATION : MD_CTS_VIEW | MD_CTS_REGISTRATION | MD_CTS_REG_CANCEL);
}
