/*
 * Puts players into the queues of tables, takes them out, and calls the next one when a seat is
 * free. A request may name several tables and gets one answer for all of them. Each change to a
 * queue is told to everybody through TellWaiting, which also renews the counts in the lobby's
 * list. OfferSeat runs after a successful request and whenever seats change.
 */
using Skivo.House.Accounts;
using Skivo.House.Games;
using Skivo.House.Net;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;
using static Skivo.Protocol.Lobby.WaitListAnswer;

namespace Skivo.House.Lobby;

/// <summary>The lists of those who wait for a seat at a full table.</summary>
internal sealed partial class VeloraLobby
{
    private void Wait(Connection connection, Account player, LMCS_WaitListReq request)
    {
        var adds = request.bAdd == 1;
        // Unknown tables stay in the array as null, so that they lead to an error code instead of
        // vanishing.
        Table?[] tables = [.. request.arrInfo.Select(info => _floor.Find(Family.Velora, info.wTableNo))];
        // This is evaluated step by step and stops at the first refusal, whose code is the answer.
        var code = tables.Select(table => table is null ? Code.ER_NO_TABLE : adds ? Add(table, player) : Remove(table, player))
            .Where(code => code != Code.ER_NO).FirstOrDefault(Code.ER_NO);
        connection.Send(new LMSC_WaitListRes { bAdd = request.bAdd, waitInfo = request.arrInfo, bErrorCode = code });
        foreach (var table in tables.OfType<Table>().Where(table => code == Code.ER_NO))
        {
            // The change is told before a seat is offered, because OfferSeat may take the same
            // player out at once, and clients must hear of his coming before his going.
            TellWaiting(table, player, adds);
            OfferSeat(table);
        }
    }

    private Code Add(Table table, Account player)
    {
        if (table.HasSeated(player))
        {
            return Code.ER_PARTICIPATED_SEAT;
        }

        // The limit counts his places at all tables of the family. It is tested before the
        // duplicate, so at the limit he gets this code even for a table he already waits at.
        if (_floor.Of(Family.Velora).Count(other => other.Queue.Contains(player)) >= VLDefineMC.MD_MAX_WAITLISTREQ)
        {
            return Code.ER_MAX_TABLECOUNT;
        }

        return table.Queue.Add(player) ? Code.ER_NO : Code.ER_ALREADY_ADD;
    }

    private static Code Remove(Table table, Account player) => table.Queue.Remove(player) ? Code.ER_NO
        : table.HasSeated(player) ? Code.ER_PARTICIPATED_SEAT : Code.ER_ALREADY_DEL;

    /// <summary>Open tables follow who comes and goes; the lobby's list follows the counts.</summary>
    private void TellWaiting(Table table, Account player, bool waits)
    {
        Members.TellAll(waits
            ? new LMSC_AddWaitInfo { wait_user_info = WireRecords.Waiting(player), bGSNo = table.Server, wTableNo = table.Number }
            : new LMSC_DelWaitInfo { nUserNo = player.Number, bGSNo = table.Server, wTableNo = table.Number });
        TellCounts(table);
    }

    /// <summary>Calls the first of those who wait as soon as a seat is free; clients always come.</summary>
    private void OfferSeat(Table table)
    {
        // Whoever takes the player out of the queue also calls him, so he isn't called twice for
        // one place. One player is called at a time; the others wait for the next change.
        if (table.IsFull || table.Queue.FirstOrDefault() is not { } next || !table.Queue.Remove(next))
        {
            return;
        }

        TellWaiting(table, next, false);
        Members.Tell(next, new LMSC_WaitListNoticeReq { wait_info = new MS_WaitInfo { bGSNo = table.Server, wTableNo = table.Number } });
    }
}
