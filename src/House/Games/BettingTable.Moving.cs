/*
 * Handles players who go to another table and those who arrive from one. SendTo tells the client
 * where to go, and Release takes a connection off the table and returns the chips the player
 * leaves with. BringChips seats an arriving player with the chips named in his entry, and Welcome
 * sends a newcomer the greeting, the options and a snapshot. The chips go through the account in
 * between: Free gives them back to the purse, and BringChips takes them out again.
 */
using Skivo.House.Accounts;
using Skivo.House.Net;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;

namespace Skivo.House.Games;

/// <summary>Arriving at the table, and going on to another one.</summary>
internal sealed partial class BettingTable
{
    public override void SendTo(Account player, Table other)
    {
        lock (Gate)
        {
            if (ConnectionOf(player) is not { } connection)
            {
                return;
            }

            // A Quarmel client gets only the table's number and keeps its seat and connection here
            // for now; a Velora client gets a server to connect to.
            connection.Send(Family == Family.Quarmel
                ? new MPSC_HO_TABLEMOVE_REQ { wTableNo = other.Number }
                : new MPSC_TransferInfo { trans_data = new MS_TransSVData { dwIp = WireRecords.Address, bGSNo = other.Server, wTableNo = other.Number } });
            if (Family == Family.Quarmel)
            {
                return;
            }
            // Velora clients connect anew and bring nothing along; when they are gone, the old line ends.
            if (PlaceOf(player) is { } place)
            {
                StandUp(place);
            }

            After(TimeSpan.FromSeconds(3), connection.Close);
        }
    }

    internal override long Release(Connection connection)
    {
        lock (Gate)
        {
            // The visitor is removed even when he has no seat; who only watched takes 0 chips
            // along.
            if (!_visitors.Remove(connection, out var player) || PlaceOf(player) is not { } place)
            {
                return 0;
            }

            // If this frees the seat, the chips are back in the purse, but place.Chips still holds
            // their number for the return value.
            StandUp(place);
            // Who is all in has nothing to take along yet.
            return _places[place.Seat] == place ? 0 : place.Chips;
        }
    }

    /// <summary>Gives a player who was moved here a seat with the chips he had.</summary>
    private Place? BringChips(Entry entry)
    {
        var purse = new AccountPurse(entry.Player, _unit);
        // The seat is looked for first, so that no chips are taken when the table is full.
        // FreeSeat prefers the wanted seat and otherwise picks any free one.
        if (FreeSeat(entry.Seat) is not (>= 0 and var seat) || !purse.Take(entry.Chips!.Value))
        {
            return null;
        }

        var place = new Place(seat, purse, null) { Connection = entry.Connection, Chips = entry.Chips.Value, IsReserved = false };
        _places[seat] = place;
        // The newcomer is left out, since the snapshot in Welcome shows him his own seat.
        foreach (var connection in _visitors.Keys.Where(connection => connection != entry.Connection))
        {
            connection.Send(View(place).SatDown(seat, Family));
        }

        Publish();
        Invite();
        return place;
    }

    private void Welcome(Entry entry, Place? place)
    {
        var (connection, player) = (entry.Connection, entry.Player);
        connection.Send(entry.Chips is { } chips ? new MPSC_HO_TABLEMOVE_NOTICE { n64InplayMoney = chips }
            : Family == Family.Velora ? new MPSC_ConnectRes { nUserNo = player.Number }
            : new MPSC_CONNECT_RES { nUserNo = player.Number, bLevel = (byte)player.Balance.Level, n64LevelPoint = player.Balance.Points });
        if (Club != 0)
        {
            connection.Send(Status(RingStatusBody.Type.eSI_CLUB_ID, Club));
            connection.Send(Status(RingStatusBody.Type.eSI_CLUB_ANTE, _rules.Ante));
            connection.Send(Status(RingStatusBody.Type.eSI_CLUB_TABLE_NO, Number));
        }

        // Seat -1 asks for the view of someone who only watches.
        var view = View(place?.Seat ?? -1);
        connection.Send(_wire.Option(view));
        connection.Send(_wire.Snapshot(view));
        if (place is null)
        {
            return;
        }

        TellMoney(place);
        if (place.IsReserved)
        {
            OfferChips(place);
        }
        // The snapshot starts the clock, but only a prompt brings the buttons.
        if (_hand?.Turn is { } offer && offer.Seat == place.Seat)
        {
            connection.Send(_wire.Prompt(offer, _actionId));
        }
    }
}
