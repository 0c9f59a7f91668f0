/*
 * Describes tables to clients and passes on what happens to them. A client first gets the options,
 * then the servers, and asks for tables, or for the players of one table, when it needs them.
 * After that the floor's events keep its list up to date through TellOpened, TellClosed and
 * TellSeats. IsListed decides both what a list holds and which changes are told to everybody, so
 * the two stay in step. Tables in no list are reached by a call.
 */
using Skivo.House.Accounts;
using Skivo.House.Games;
using Skivo.House.Net;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;

namespace Skivo.House.Lobby;

/// <summary>The lists of tables and how they change.</summary>
internal sealed partial class VeloraLobby
{
    private const int OptionsInPiece = 150, TablesInPiece = 200;

    // No list of the client shows their tables.
    private static readonly byte[] Unlisted = [VLDefine.MD_CLIENTTYPE_SC, VLDefine.MD_CLIENTTYPE_SC_HL, VLDefine.MD_CLIENTTYPE_AN_OH];

    private static IEnumerable<Stakes> AllStakes => Stakes.All.Where(stakes => stakes.Family == Family.Velora);

    /// <summary>Clients drop tables whose options they don't know, so these come first of all.</summary>
    private void SendOptions(Connection connection)
    {
        foreach (var (options, flags) in Manners.Pieces(AllStakes.Select(Option), OptionsInPiece))
        {
            connection.Send(new LMSC_TableOptionList { table_option = options, bSendAll = flags });
        }
    }

    private void SendServers(Connection connection)
    {
        // Each kind has to occur once, since the first and last flags are set by comparing with
        // the ends of this array. A single kind gets both flags, and with no kind nothing is sent.
        byte[] kinds = [.. AllStakes.Select(stakes => (byte)stakes.Kind).Where(kind => !Manners.HidesTables || !Unlisted.Contains(kind)).Distinct()];
        foreach (var kind in kinds)
        {
            connection.Send(new LMSC_GSList
            {
                bSINo = kind, gslist = [Server(kind)], bSendAll = (kind == kinds[0] ? Piece.First : 0) | (kind == kinds[^1] ? Piece.Last : 0),
            });
        }
    }

    private void SendTables(Connection connection, byte kind)
    {
        // Kind 0 asks for the tables of all kinds, and the answer repeats that 0 rather than the
        // kind of each table.
        var tables = _floor.Of(Family.Velora).Where(table => IsListed(table) && (kind == 0 || table.Stakes.Kind == kind));
        foreach (var (infos, flags) in Manners.Pieces(tables.Select(Info), TablesInPiece))
        {
            connection.Send(new LMSC_TableList { bSINo = kind, tables = infos, bSendAll = flags });
        }
    }

    private void SendPlayers(Connection connection, LMCS_RoomListReq request)
    {
        // A table that isn't found is answered too, with empty lists and both flags, so the client
        // isn't left waiting for more.
        var table = _floor.Find(Family.Velora, request.wTableNo);
        connection.Send(new LMSC_RoomListRes
        {
            bGSNo = request.bGSNo, wTableNo = request.wTableNo, bSendAll = Piece.First | Piece.Last,
            seatInfo = [.. table?.Sitters.Select(Seat) ?? []], waitInfo = [.. table?.Queue.Select(WireRecords.Waiting) ?? []],
        });
    }

    private void CreateRoom(Connection connection, LMCS_CreateRoomReq request)
    {
        var room = request.create_room;
        var answer = new LMSC_CreateRoomRes { create_room = room, bAutoSitdownType = request.bAutoSitdownType, cSeat = request.cSeat };
        // Number and kind must both fit, so an option can't be opened under another kind. Two
        // seats are the least; with fewer, or more than the maximum, no table is opened and the
        // answer carries an error.
        var stakes = AllStakes.FirstOrDefault(stakes => stakes.Number == room.wTableOptionNo && stakes.Kind == room.bSINo);
        if (stakes is null || room.bMaxSeat is < 2 or > VLDefine.MD_HO_MAX_SEAT)
        {
            answer.bErrorCode = LMSC_CreateRoomRes.Code.ER_CRITICAL;
        }
        else
        {
            var table = _floor.Open(stakes, room.bMaxSeat, room.bOptionType);
            table.WaitsForStart = true;
            (answer.bGSNo, answer.wTableNo) = (table.Server, table.Number);
        }

        connection.Send(answer);
    }

    /// <summary>His client has ended in the middle of a hand, or of a tournament.</summary>
    private void CallBack(Account player)
    {
        // He may sit at several tables, and each one calls him. Tournament seats are left to the
        // tournament desk.
        foreach (var table in _floor.Of(Family.Velora).Where(table => table.HasSeated(player)))
        {
            Call(player, table);
        }

        Tournaments.CallBack(player);
    }

    /// <summary>Brings a player to a table that no list shows.</summary>
    private void Call(Account player, Table table)
    {
        if (table.Family == Family.Velora)
        {
            Members.Tell(player, new LMSC_EntranceNotice { access_info = new MS_TableAccessInfo { gsInfo = Server(table.Server), tableInfo = Head(table) } });
        }
    }

    private void TellOpened(Table table)
    {
        if (IsListed(table))
        {
            Members.TellAll(new LMSC_AddTable { table_info_h = Head(table), bGSNo = table.Server });
        }
    }

    private void TellClosed(Table table)
    {
        if (IsListed(table))
        {
            Members.TellAll(new LMSC_DelTable { bGSNo = table.Server, wTableNo = table.Number });
        }
    }

    private void TellSeats(Table table)
    {
        // The test is for the family and not for IsListed, because a table that no list shows can
        // still have a queue whose first player must be called.
        if (table.Family != Family.Velora)
        {
            return;
        }

        // Lobbies hear of the changed seats before a waiting player is called. If OfferSeat takes
        // somebody from the queue, it sends the counts once more through TellWaiting.
        TellCounts(table);
        OfferSeat(table);
    }

    private void TellCounts(Table table)
    {
        if (IsListed(table))
        {
            Members.TellAll(new LMSC_MiddleTableInfo { table_info_m = Counts(table), bGSNo = table.Server, wTableNo = table.Number });
        }
    }

    /// <summary>
    /// Opening, closing and new counts all pass this test, so clients aren't told of changes to a
    /// table their list leaves out. A table fails it if it is of another family, is hidden by the
    /// manners, or has the secret room bit among its options.
    /// </summary>
    private bool IsListed(Table table) => table.Family == Family.Velora && Manners.Lists(table.Number) && (table.Options & VLDefine.MD_GAME_TYPE2_SECREITROOM) == 0;

    /// <summary>
    /// The kind serves as the server's number as well, and all servers share one address and port.
    /// Call relies on this when it passes a table's server in place of a kind.
    /// </summary>
    private MS_GSInfo Server(byte kind) => new() { bSINo = kind, bGSNo = kind, dwServerIp = WireRecords.Address, wGSPort = _gamePort };

    /// <summary>
    /// Buy-ins are told in small blinds: 2000 at a small blind of 50 becomes 40. The small blind
    /// therefore can't be 0, and the results have to fit into a ushort. Stakes without a highest
    /// bet send their fixed buy-in as table money.
    /// </summary>
    private static MS_TableOption Option(Stakes stakes) => new()
    {
        wTableOptionNo = stakes.Number, n64SeedMoney = stakes.SmallBlind, n64TableMoney = stakes.MaxBet > 0 ? stakes.MaxBet : stakes.FixedBuyIn,
        bUseType = VLDefineMC.MD_TO_USE, bSINo = (byte)stakes.Kind, bRunItTwice = 1,
        wBuyInLimitMin = (ushort)(stakes.LeastBuyIn / stakes.SmallBlind), wBuyInLimitMax = (ushort)(stakes.MostBuyIn / stakes.SmallBlind),
        wBuyInLimitRecommend = (ushort)(stakes.UsualBuyIn / stakes.SmallBlind),
    };

    /// <summary>
    /// These averages aren't gathered from play: the pot is put at twelve big blinds, so 1200 at a
    /// big blind of 100, and the other two are the same for every table.
    /// </summary>
    private static MS_TableInfo Info(Table table) => new()
    {
        info_h = Head(table), info_m = Counts(table), bGSNo = table.Server,
        info_t = new MS_TableInfo_T { n64AvgPot = 12 * table.Stakes.BigBlind, bPlrsFlop = 35, bHandsHour = 70 },
    };

    private static MS_TableInfo_H Head(Table table) => new()
    {
        wTableNo = table.Number, wTableOptionNo = table.Stakes.Number, bReal = 1, bMaxSeat = (byte)table.Seats, bOptionType = table.Options,
    };

    private static MS_TableInfo_M Counts(Table table) => new() { bSeatCount = (byte)table.Sitters.Count, bWaitCount = (byte)table.Queue.Count };

    private static MS_Seat_UserInfo Seat(Sitter sitter) => new()
    {
        nUserNo = sitter.Player.Number, osNickName = sitter.Player.Nickname, bSiteKey = WireRecords.Site, szCountry = WireRecords.Country,
        n64Chips = sitter.Chips, cSeat = (sbyte)sitter.Seat,
    };
}
