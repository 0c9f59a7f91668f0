namespace Skivo.Client.Core;

/// <summary>The tables of the player by server id: what is joined, in which seat, and what is known about it.</summary>
public sealed class JoinedTables
{
    private const int VeloraConnections = 6;

    private readonly Dictionary<int, BaseGameInfo> _infos = [];
    private readonly Dictionary<int, sbyte> _seats = [];

    /// <summary>The joined tables.</summary>
    public Dictionary<int, TargetGameTable> Targets { get; } = [];

    /// <summary>The player's seat; -1 when he has none.</summary>
    public sbyte SeatOf(int serverId) => _seats.GetValueOrDefault(serverId, (sbyte)-1);

    public void SetSeat(int serverId, sbyte seat) => _seats[serverId] = seat;

    /// <summary>At how many Velora tables the player has a seat.</summary>
    public int CountSeats() => _seats.Count(entry => entry.Key is >= 0 and < VeloraConnections && entry.Value >= 0);

    /// <summary>What is known about a table, from its first mention on.</summary>
    public BaseGameInfo InfoOf(int serverId)
    {
        if (!_infos.TryGetValue(serverId, out var info))
        {
            _infos[serverId] = info = new BaseGameInfo();
        }

        return info;
    }

    /// <summary>The table has closed: its connection may serve another one.</summary>
    public void Forget(int serverId)
    {
        _infos.Remove(serverId);
        _seats.Remove(serverId);
    }

    /// <summary>Whether a table of the club is known.</summary>
    public bool HasClub(int club) => _infos.Values.Any(info => info.ClubID == club);

    /// <summary>Whether that table of a club is joined.</summary>
    public bool HasClubTable(long number) => _infos.Any(entry => entry.Value.lClubTableNo == number && Targets.ContainsKey(entry.Key));
}
