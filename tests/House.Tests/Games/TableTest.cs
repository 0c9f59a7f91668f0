/*
 * Gives the table tests a house that starts without tables, and the steps to open one, fill it and
 * join it. A test first calls Open, then usually Seat or the table itself, and last JoinAsync,
 * which logs in, connects to the game server of the table's family and returns a client with its
 * mirror. By then the snapshot has been taken, so the mirror knows the seats and stacks.
 */
using Skivo.House.Accounts;
using Skivo.House.Games;
using Skivo.House.Tests.Net;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;

namespace Skivo.House.Tests.Games;

/// <summary>A house with a table that only the test fills.</summary>
public abstract class TableTest : HouseTest
{
    protected override HouseOptions Options => base.Options with { Tables = 0 };

    /// <summary>
    /// Takes the lowest stakes of that kind and family whose small blind is at least the one asked
    /// for. If there were 500, 2,000 and 5,000, asking for 1,000 would open the table with 2,000.
    /// </summary>
    protected Table Open(int kind, int seats, long smallBlind = 5_000, Family family = Family.Velora)
    {
        var stakes = Stakes.All.Where(stakes => stakes.Kind == kind && stakes.Family == family && stakes.SmallBlind >= smallBlind);
        var table = House.Floor.Open(stakes.MinBy(stakes => stakes.SmallBlind)!, seats);
        table.Script.IsClosed = true;
        return table;
    }

    /// <summary>Seats invented players with the usual chips.</summary>
    protected void Seat(Table table, params int[] seats)
    {
        // Pairs the first invented player with the first seat given, and so on. Each call starts
        // again with the first player, so all seats of a table belong in one call.
        foreach (var (player, seat) in House.Accounts.Invented.Zip(seats))
        {
            Assert.True(table.Come(player, seat, table.Stakes.UsualBuyIn));
        }
    }

    /// <summary>
    /// The account must have been signed up with the password used here. The two families take
    /// different requests: one names the player by Id, the other by QuarmelNumber, and each has its
    /// own answer and snapshot.
    /// </summary>
    protected async Task<(TestClient Client, TableMirror Mirror)> JoinAsync(Table table, Account player, byte seating = 0, int seat = -1)
    {
        House.Accounts.LogIn(player.Id, "secret", out _, out var token);
        var client = await ConnectAsync(table.Family == Family.Velora ? House.VeloraGames : House.QuarmelGames);
        var mirror = new TableMirror(client, table.Seats);
        if (table.Family == Family.Velora)
        {
            client.Send(Request(table, player, token, seating, seat));
            // The answer is awaited before the snapshot, so the join also fails if the snapshot
            // comes first and no other follows.
            await mirror.UntilAsync<MPSC_ConnectRes>();
            await mirror.UntilAsync<SnapshotBody>();
        }
        else
        {
            client.Send(new MPCS_R_CONNECTREQ
            {
                wClientType = 1, wVersionHigh = 1, wVersionLow = 90, wTableNo = table.Number, nUserNo = player.QuarmelNumber, szLoginToken = token,
                bAutoSitdownType = seating, cSeat = (sbyte)seat,
            });
            await mirror.UntilAsync<MPSC_CONNECT_RES>();
            await mirror.UntilAsync<MPSC_HO_TABLE_INFO>();
        }

        return (client, mirror);
    }

    /// <summary>
    /// Apart from JoinAsync, so that a test can build a request and alter it before sending. The
    /// low version depends on the kind: 6 for kinds 3 and 9, 5 for the others.
    /// </summary>
    protected static MPCS_R_ConnectReq Request(Table table, Account player, string token, byte seating = 0, int seat = -1) => new()
    {
        wClientType = (ushort)table.Stakes.Kind, wVersionHigh = 1, wVersionLow = (ushort)(table.Stakes.Kind is 3 or 9 ? 6 : 5), wTableNo = table.Number,
        szUserID = player.Id, szLoginToken = token, bAutoSitdownType = seating, cSeat = (sbyte)seat,
    };
}
