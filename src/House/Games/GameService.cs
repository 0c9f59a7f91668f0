/*
 * Leads each connection to its table and passes on what it sends. Until a connection is in
 * _tables, only the two connect requests are heard; both end in the same checks, which either
 * refuse or enter the player in _tables and at the table. After that, messages go to the table,
 * except those that take the player to another one, which are settled here. Ended drops the entry
 * and tells the table.
 */
using System.Collections.Concurrent;
using Skivo.House.Accounts;
using Skivo.House.Clubs;
using Skivo.House.Net;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.House.Games;

/// <summary>What stands behind the ports of the tables. One connection is one table.</summary>
internal sealed class GameService(AccountBook accounts, Floor floor, ClubBook clubs, Manners manners) : IService
{
    private readonly ConcurrentDictionary<Connection, Table> _tables = new();
    private int _heard;

    public void Received(Connection connection, ZN_PK_HEADER message)
    {
        if (_tables.TryGetValue(connection, out var table))
        {
            // At a club's table this request goes to the table itself, like any other message.
            if (message is MPCS_HO_QUICKFOLD_REQ && table.Club == 0)
            {
                table.SendTo(connection.Player!, OtherTable(table));
            }
            else if (message is MPCS_HO_TABLEMOVE_RES move)
            {
                Move(connection, table, move.wTableNo);
            }
            else
            {
                table.Received(connection, message);
                MayHangUp(connection, table);
            }
        }
        else if (message is MPCS_R_ConnectReq velora)
        {
            Join(connection, velora);
        }
        else if (message is MPCS_R_CONNECTREQ quarmel)
        {
            Join(connection, quarmel);
        }
    }

    public void Ended(Connection connection)
    {
        // Taking the entry out first means that the table hears of the end once, and a connection
        // that never joined is passed over.
        if (_tables.TryRemove(connection, out var table))
        {
            table.Ended(connection);
        }
    }

    /// <summary>The player keeps his seat, and is called back to it.</summary>
    private void MayHangUp(Connection connection, Table table)
    {
        // The count is shared by all connections, hence Interlocked. It goes up for watchers'
        // messages too, since the chance is drawn before the seat is looked at.
        if (manners.Chance(manners.HangsUp, table.Number, Interlocked.Increment(ref _heard)) && table.HasSeated(connection.Player!))
        {
            connection.Close();
            floor.Call(connection.Player!, table);
        }
    }

    /// <summary>
    /// The lowest-numbered table with room wins, as Of sorts by number; a new one is opened only
    /// when none fits.
    /// </summary>
    private Table OtherTable(Table table) => floor.Of(table.Family)
        .FirstOrDefault(other => other != table && other.Stakes == table.Stakes && other.Club == 0 && !other.IsFull) ?? floor.Open(table.Stakes);

    /// <summary>The player goes on at another table on the same connection.</summary>
    private void Move(Connection connection, Table from, ushort number)
    {
        // Chips are counted in the table's unit, so only equal stakes let the same number keep its
        // worth.
        if (floor.Find(from.Family, number) is not { } to || to == from || to.Stakes != from.Stakes || to.Club != 0 || from.Club != 0)
        {
            return;
        }

        // Release yields the chips that Enter carries on, and the entry is switched in between, so
        // that later messages reach the new table. SitsDown stays false, because RingGame.Admit
        // seats him for his chips.
        var chips = from.Release(connection);
        _tables[connection] = to;
        to.Enter(new Entry(connection, connection.Player!, false, false, -1, chips));
    }

    private void Join(Connection connection, MPCS_R_ConnectReq request)
    {
        var player = accounts.FindId(request.szUserID);
        var table = floor.Find(Family.Velora, request.wTableNo);
        var isKnown = player?.HasToken(request.szLoginToken) == true;
        if (request is MPCS_CreateRoomReq && isKnown)
        {
            // A good answer doesn't end the matter: the usual join follows and may still refuse
            // him.
            var code = table is null ? CreateRoomAnswer.Code.ER_NO_NEUTRALTABLE : CreateRoomAnswer.Code.ER_NO;
            connection.Send(new MPSC_CreateRoomRes { bErrorCode = code });
            if (table is null)
            {
                return;
            }
        }

        Join(connection, request, isKnown ? player : null, table, request.bAutoSitdownType, request.cSeat);
    }

    private void Join(Connection connection, MPCS_R_CONNECTREQ request) => Join(connection, request, accounts.WithToken(Account.QuarmelNumberOf(request.nUserNo), request.szLoginToken),
        floor.Find(Family.Quarmel, request.wTableNo), request.bAutoSitdownType, request.cSeat);

    /// <summary>
    /// The first check that fails gives the only answer, and no entry is made, so a later connect
    /// request on this connection is read afresh.
    /// </summary>
    private void Join(Connection connection, JoinRequest request, Account? player, Table? table, byte seating, int seat)
    {
        if (player is null)
        {
            Refuse(connection, request, VLDefineString.IDS_LOGIN_INVALID);
        }
        else if (table is null)
        {
            Refuse(connection, request, VLDefineString.IDS_TABLE_ENTER_ERROR);
        }
        else if ((request.wVersionHigh, request.wVersionLow) != Version(table.Stakes))
        {
            Refuse(connection, request, VLDefineString.IDS_VERSION_ERROR);
        }
        else if (clubs.RefusalAt(table, player, (request as MPCS_R_ConnectReq)?.szTablePW ?? "") is not VLDefineString.IDS_NONE and var refusal)
        {
            Refuse(connection, request, refusal);
        }
        else
        {
            (connection.Player, _tables[connection]) = (player, table);
            // Buying in implies sitting down: MD_APST_BUYIN alone sets both flags.
            table.Enter(new Entry(connection, player, (seating & (MD_APST_SITDOWN | MD_APST_BUYIN)) != 0, (seating & MD_APST_BUYIN) != 0, seat));
        }
    }

    private static void Refuse(Connection connection, ZN_PK_HEADER request, uint code) => connection.Send(Refusal.Of(code, request));

    /// <summary>
    /// Quarmel is matched first, whatever the kind, so the kinds below count for Velora only.
    /// </summary>
    private static (ushort, ushort) Version(Stakes stakes) => stakes switch
    {
        { Family: Family.Quarmel } => (QMPacketHO_R.MD_RHO_HI_VERSION, QMPacketHO_R.MD_RHO_LO_VERSION),
        { Kind: MD_CLIENTTYPE_OH or MD_CLIENTTYPE_AN_OH } => (VLDefineOH_R.MD_RHO_HI_VERSION, VLDefineOH_R.MD_RHO_LO_VERSION),
        { Kind: MD_CLIENTTYPE_OFC or MD_CLIENTTYPE_PRO_OFC } => (2, 0),
        { Kind: MD_CLIENTTYPE_MBJ } => (1, 0),
        _ => (VLDefineHO_R.MD_RHO_HI_VERSION, VLDefineHO_R.MD_RHO_LO_VERSION),
    };
}
