using Skivo.House.Games.Dealing;

namespace Skivo.House.Games.Betting.Wire;

/// <summary>A table as one player may see it at one moment.</summary>
internal sealed record TableView
{
    public uint Number { get; init; }

    public byte Options { get; init; }

    public byte BettingLimit { get; init; }

    public long SmallBlind { get; init; }

    public long BigBlind { get; init; }

    public byte SelectTime { get; init; }

    /// <summary>The hand's number.</summary>
    public uint Stage { get; init; }

    public uint State { get; init; }

    /// <summary>-1 for who only watches.</summary>
    public int OwnSeat { get; init; } = -1;

    public int Dealer { get; init; }

    /// <summary>-1 when nobody has to act.</summary>
    public int Turn { get; init; } = -1;

    public byte SecondsLeft { get; init; }

    public bool RunsTwice { get; init; }

    public SeatView?[] Seats { get; init; } = [];

    public byte[][] Cards { get; init; } = [];

    public byte[][] Boards { get; init; } = [[], []];

    public long[] Pots { get; init; } = [];

    /// <summary>What lies in front of each seat.</summary>
    public long[] Bets { get; init; } = [];
}
