using System.Collections.Concurrent;
using Skivo.House.Accounts;
using Skivo.House.Net;
using Skivo.Protocol;

namespace Skivo.House.Lobby;

/// <summary>Who is logged in to a lobby, each player with one connection.</summary>
public sealed class Members
{
    private readonly ConcurrentDictionary<int, Connection> _connections = new();

    /// <summary>Sends something of its own accord to one player, if he is there.</summary>
    public void Tell(Account player, ZN_PK_HEADER message) => _connections.GetValueOrDefault(player.Number)?.Send(message);

    public void TellAll(ZN_PK_HEADER message, Account? but = null)
    {
        foreach (var connection in _connections.Values.Where(connection => but is null || connection.Player != but))
        {
            connection.Send(message);
        }
    }

    public bool Has(Account player) => _connections.ContainsKey(player.Number);

    /// <summary>Puts a player on this connection and returns the one he had before.</summary>
    internal Connection? Enter(Account player, Connection connection)
    {
        Connection? before = null;
        _connections.AddOrUpdate(player.Number, connection, (_, old) =>
        {
            before = old;
            return connection;
        });
        connection.Player = player;
        return before == connection ? null : before;
    }

    /// <summary>False when the player has logged in anew meanwhile.</summary>
    internal bool Leave(Connection connection) =>
        connection.Player is { } player && _connections.TryRemove(KeyValuePair.Create(player.Number, connection));
}
