using Skivo.House.Accounts;
using Skivo.House.Games;
using Skivo.House.Games.Dealing;
using Skivo.House.Net;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Status = Skivo.Protocol.GameCommon.MPSC_T_StatusInfo.eType;

namespace Skivo.House.Tournaments;

/// <summary>The tables of one tournament: it seats the entrants, and moves them as the field shrinks.</summary>
internal sealed class Room(Tournament tournament, Venue venue)
{
    /// <summary>So long a player who is moved sees the banner that says so.</summary>
    private static readonly TimeSpan MoveNotice = TimeSpan.FromSeconds(2.5);

    /// <summary>Also those that were broken up: who went out there may still look at one.</summary>
    private readonly List<TournamentTable> _all = [];
    private DateTimeOffset _movedAt;

    public IEnumerable<TournamentTable> Tables => _all.Where(table => table.Players > 0);

    public bool IsFinal { get; private set; }

    /// <summary>No hand is under way, and no banner of a move, whose end would take that of a break away.</summary>
    public bool IsQuiet => _all.All(table => table.Table.Stages.IsResting) && venue.Now > _movedAt + MoveNotice;

    /// <summary>Everybody who looks at one of the tables.</summary>
    public IEnumerable<Account> Audience => _all.SelectMany(table => table.Table.Visitors.Players);

    public TournamentTable? TableOf(Account player) => _all.Find(table => table.Table.Places.Of(player) is not null);

    public Table? TableOf(Connection connection) => _all.Find(table => table.Table.Visitors.PlayerOf(connection) is not null)?.Table;

    public void Each(Action<TournamentTable> action) => Tables.ToList().ForEach(action);

    /// <summary>Each goes to the emptiest table; a table is added for whom there is no seat.</summary>
    public void Seat(List<Entrant> entrants)
    {
        var (seats, open) = (tournament.Plan.Seats, Tables.ToList());
        while (open.Count * seats < open.Sum(table => table.Players) + entrants.Count)
        {
            open.Add(Open());
        }

        foreach (var entrant in entrants.OrderBy(_ => venue.Random.Next()))
        {
            open.MinBy(table => table.Players)!.Seat(entrant, isAway: !entrant.Player.IsInvented);
        }

        Balance();
        Each(table => table.GoOn());
    }

    /// <summary>He is no entrant any more, and his client leaves the table.</summary>
    public void Dismiss(Account player)
    {
        if (TableOf(player)?.Table is not { } table || table.Places.Of(player) is not { IsBot: false } place)
        {
            return;
        }

        place.Tell(new MPSC_CloseInfo { cSeat = (sbyte)place.Seat });
        Take(table, place)?.Close();
    }

    public void Balance()
    {
        while (TableBalance.NextMove([.. _all.Select(table => (table.Players, !table.Table.Stages.IsResting))], tournament.Plan.Seats) is var (from, to))
        {
            Move(_all[from], _all[to]);
        }

        ProclaimFinal();
    }

    /// <summary>One table is the final one only when nobody can enter any more.</summary>
    public void ProclaimFinal()
    {
        if (!IsFinal && !tournament.TakesEntries && !tournament.IsOver && Tables.ToList() is [{ Table.Visitors: var visitors }])
        {
            IsFinal = true;
            visitors.Tell(new MPSC_T_StatusInfo { bType = Status.eSI_FINAL_TABLE, n64Data = 1 });
            visitors.Tell(new MPSC_T_StatusInfo { bType = Status.eSI_FINAL_TABLE_STATE, n64Data = 1 });
        }
    }

    /// <summary>Frees his seat without his seeing it, and returns his connection.</summary>
    private static Connection? Take(DealtTable table, Place place)
    {
        if (place.Connection is { } connection)
        {
            table.Visitors.Remove(connection);
        }

        table.Places.Remove(place);
        table.Publish();
        return place.Connection;
    }

    private TournamentTable Open()
    {
        var plan = tournament.Plan;
        var stakes = new Stakes(Family.Velora, 0, plan.Kind, plan.RulesOf(1).SmallBlind, plan.Seats);
        var setup = venue.Floor.Setup(stakes, (ushort)(_all.Count + 1), plan.Seats, 0, 0, new Random(venue.Random.Next()));
        _all.Add(new TournamentTable(tournament, setup with { Gate = venue.Gate, Records = venue.Records.Hands }));
        return _all[^1];
    }

    private void Move(TournamentTable from, TournamentTable to)
    {
        var old = from.Table.Places.ElementAt(venue.Random.Next(from.Players));
        var connection = Take(from.Table, old);
        var place = to.Seat(tournament.Field.Of(old.Player)!, old.IsAway);
        if (connection is not null && venue.Manners.MovesByCall)
        {
            tournament.CallToTable(old.Player);
            from.Table.SendAway(connection, old.Seat);
        }
        else if (connection is not null)
        {
            _movedAt = venue.Now;
            connection.Send(new MPSC_T_StatusInfo { bType = Status.eSI_CHANGE_TABLE });
            to.TakeOver(connection, place);
            to.Table.Pace.After(MoveNotice, () => connection.Send(new MPSC_T_StatusInfo { bType = Status.eSI_CHANGE_TABLE, n64Data = 1 }));
        }

        to.Table.Wake();
    }
}
