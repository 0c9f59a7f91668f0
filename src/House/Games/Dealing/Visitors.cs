using Skivo.House.Accounts;
using Skivo.House.Net;
using Skivo.Protocol;

namespace Skivo.House.Games.Dealing;

/// <summary>Everybody who looks at a table, from a seat or not.</summary>
internal sealed class Visitors(TableSetup setup, Pace pace)
{
    private readonly Dictionary<Connection, Account> _players = [];

    public bool IsEmpty => _players.Count == 0;

    public IEnumerable<Connection> Connections => _players.Keys;

    public IEnumerable<Account> Players => _players.Values;

    public Account? PlayerOf(Connection connection) => _players.GetValueOrDefault(connection);

    public Connection? ConnectionOf(Account player) => _players.FirstOrDefault(visitor => visitor.Value == player).Key;

    public void Add(Connection connection, Account player)
    {
        _players[connection] = player;
        player.GameKind = setup.Stakes.Kind;
    }

    /// <summary>Null when it was no visitor's connection.</summary>
    public Account? Remove(Connection connection)
    {
        if (_players.Remove(connection, out var player))
        {
            player.GameKind = 0;
        }

        return player;
    }

    /// <param name="seconds">How long clients show it before they take the next message.</param>
    public void Tell(ZN_PK_HEADER message, double seconds = 0) => TellEach(_ => message, seconds);

    public void TellEach(Func<Account, ZN_PK_HEADER> messageFor, double seconds = 0)
    {
        foreach (var (connection, player) in _players)
        {
            connection.Send(messageFor(player));
        }

        if (IsEmpty)
        {
            pace.CatchUp();
        }
        else
        {
            pace.Show(seconds);
        }
    }

    /// <summary>For what a player knows already.</summary>
    public void TellOthers(Place place, ZN_PK_HEADER message)
    {
        foreach (var connection in Connections.Where(connection => connection != place.Connection))
        {
            connection.Send(message);
        }
    }
}
