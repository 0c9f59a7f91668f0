using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Games.Betting;

/// <summary>A table in the middle of a hand, as it is told to somebody who joins. The lists have one entry a seat.</summary>
public sealed record TableSnapshot
{
    public required uint StageNo { get; init; }

    public required uint TableState { get; init; }

    public required sbyte MySeat { get; init; }

    public required sbyte Dealer { get; init; }

    /// <summary>Whose turn it is, -1 for nobody.</summary>
    public required sbyte Turn { get; init; }

    /// <summary>The player whose turn it is has lost his connection.</summary>
    public required bool IsTurnLocked { get; init; }

    /// <summary>The seconds that are left of the turn.</summary>
    public required byte Seconds { get; init; }

    public required IReadOnlyList<MS_SeatData> Players { get; init; }

    public required IReadOnlyList<CardsRecord> Cards { get; init; }

    /// <summary>One board, and a second one at tables that can run a hand twice.</summary>
    public IReadOnlyList<CardsRecord> Boards { get; init; } = [];

    public bool IsRunTwice { get; init; }

    public required long[] Pots { get; init; }

    /// <summary>What lies in front of each seat.</summary>
    public required long[] Bets { get; init; }

    /// <summary>Takes over what the snapshots of all Velora games begin with.</summary>
    public static TableSnapshot Of(SnapshotBody message, MS_SeatData[] players, CardsRecord[] cards, long[] pots, long[] bets) => new()
    {
        StageNo = message.dwStageNo,
        TableState = message.dwTableState,
        MySeat = message.cSeat,
        Dealer = message.cDealerSeat,
        Turn = message.cCurrentSeat,
        IsTurnLocked = message.bCurrentSeatLock == 1,
        Seconds = message.bTime,
        Players = players,
        Cards = cards,
        Pots = pots,
        Bets = bets,
    };
}
