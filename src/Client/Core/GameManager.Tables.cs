using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Core;

/// <summary>The joined tables, by server id.</summary>
public sealed partial class GameManager
{
    private readonly JoinedTables _tables = new();

    public Dictionary<int, TargetGameTable> ListTargetGameInfo => _tables.Targets;

    /// <summary>Whether one of the open tables belongs to that tournament.</summary>
    public bool IsAtTournament(int number) => ListTargetGameInfo.Values.Any(table => table.IsTournament && table.nTournamentNo == number);

    /// <summary>Whether that table is open, or another one of the same tournament.</summary>
    public bool IsAt(TargetGameTable table) => ListTargetGameInfo.Values.Any(table.IsSameAs);

    /// <summary>Keeps a copy of a table that has just been joined.</summary>
    public void AddGameInfo(int serverId, TargetGameTable table) => _tables.Targets[serverId] = table with { };

    public TargetGameTable? FindGameInfo(int serverId) => _tables.Targets.GetValueOrDefault(serverId);

    public void DelGameInfo(int serverId) => _tables.Targets.Remove(serverId);

    public void ClearGameInfo() => _tables.Targets.Clear();

    /// <summary>The numbers of the joined tables. A tournament's own number means nothing in the lists of tables.</summary>
    public List<int> GetEnterRoomNoList() => [.. _tables.Targets.Values.Where(table => !table.IsTournament).Select(table => table._iTableNo)];

    public void SetMySeatNo(int serverId, sbyte seat) => _tables.SetSeat(serverId, seat);

    public sbyte GetMySeatNo(int serverId) => _tables.SeatOf(serverId);

    public int GetMyRealSeatCnt() => _tables.CountSeats();

    public BaseGameInfo FindBaseGameInfo(int serverId) => _tables.InfoOf(serverId);

    public void DelBaseGameInfo(int serverId) => _tables.Forget(serverId);

    public bool IsEnteredClubTable(long clubTableNumber) => _tables.HasClubTable(clubTableNumber);

    public bool IsEnteredBaseGameFromClubID(int club) => _tables.HasClub(club);

    /// <summary>Sets the table's kind from its option bits.</summary>
    public void SetTableOption(int serverId, byte bOptionType)
    {
        var kind = (bOptionType & VLDefine.MD_GAME_TYPE2_CLUB_ROOM) != 0 ? Define.eTableOption.CLUB
            : FindGameInfo(serverId) is { IsTournament: true } ? Define.eTableOption.TOURNAMENT
            : Define.eTableOption.BASIC;
        App.Log.Info($"SetTableption, iServerID: {serverId}, eTableOption: {kind}");
        FindBaseGameInfo(serverId).eTableOption = kind;
    }
}
