/*
 * Decides for each connection on the tables' port whether it belongs to a tournament or to the
 * ring games. A connect request from a connection without a player goes through Join, which checks
 * login, version and seat and then remembers the connection. From then on its messages go to its
 * table under the hall's gate, until Ended forgets it.
 */
using System.Collections.Concurrent;
using Skivo.House.Accounts;
using Skivo.House.Games;
using Skivo.House.Net;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;
using static Skivo.Protocol.GameCommon.VLDefineString;

namespace Skivo.House.Tournaments;

/// <summary>Takes the connections to tournaments off the port of the tables. One connection is one tournament, at whichever of its tables.</summary>
/// <param name="ringGames">Gets all others.</param>
internal sealed class TournamentDoor(AccountBook accounts, TournamentHall hall, IService ringGames) : IService
{
    /// <summary>
    /// Holds the tournament and not the table: the table is looked up for each message, so a player
    /// can be moved without a change here. It is read outside the gate, hence the concurrent
    /// dictionary.
    /// </summary>
    private readonly ConcurrentDictionary<Connection, Tournament> _tournaments = new();

    public void Received(Connection connection, ZN_PK_HEADER message)
    {
        if (_tournaments.TryGetValue(connection, out var tournament))
        {
            lock (hall.Gate)
            {
                tournament.Room.TableOf(connection)?.Received(connection, message);
            }
        }
        else if (message is MPCS_T_ConnectReq request && connection.Player is null)
        {
            // Anything but IDS_NONE is a refusal, and code keeps the reason for the reply.
            if (Join(connection, request) is not IDS_NONE and var code)
            {
                connection.Send(Refusal.Of(code, request));
            }
        }
        else
        {
            ringGames.Received(connection, message);
        }
    }

    public void Ended(Connection connection)
    {
        if (!_tournaments.TryRemove(connection, out var tournament))
        {
            ringGames.Ended(connection);
            return;
        }

        lock (hall.Gate)
        {
            tournament.Room.TableOf(connection)?.Ended(connection);
        }
    }

    private uint Join(Connection connection, MPCS_T_ConnectReq request)
    {
        if (accounts.FindId(request.szUserID) is not { } player || !player.HasToken(request.szLoginToken))
        {
            return IDS_LOGIN_INVALID;
        }

        if ((request.wVersionHigh, request.wVersionLow) != (VLDefineHO_T.MD_THO_HI_VERSION, VLDefineHO_T.MD_THO_LO_VERSION))
        {
            return IDS_VERSION_ERROR;
        }

        lock (hall.Gate)
        {
            // He needs a seat already, so whoever connects before the tournament has seated him is
            // refused.
            if (hall.Find(request.nTournamentNo) is not { } tournament || tournament.TableOf(player) is not { } table)
            {
                return IDS_TABLE_ENTER_ERROR;
            }

            (connection.Player, _tournaments[connection]) = (player, tournament);
            table.Enter(new Entry(connection, player, false, false, -1));
            return IDS_NONE;
        }
    }
}
