/*
 * Serves the lobby connections of the Quarmel family. A login checks version and token, puts the
 * player into Members and sends him the stakes, the server and the tables; only then are his other
 * messages answered. Events of the floor are passed on to those logged in, after tables of other
 * families are sorted out. Amounts of money leave in units of Stakes.QuarmelUnit, so new messages
 * must divide as well.
 */
using Skivo.House.Accounts;
using Skivo.House.Games;
using Skivo.House.Net;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;
using Code = Skivo.Protocol.Lobby.LMSC_LOGIN_RES2.Code;

namespace Skivo.House.Lobby;

/// <summary>The second lobby, which players enter with the token of the first and which knows the tables for small stakes.</summary>
internal sealed class QuarmelLobby : IService
{
    /// <summary>
    /// The most entries that go into one message; longer lists are cut and flagged by Pieces.
    /// </summary>
    private const int OptionsInPiece = 180, TablesInPiece = 280;

    private readonly AccountBook _accounts;
    private readonly Floor _floor;
    private readonly Manners _manners;
    private readonly ushort _gamePort;

    /// <summary>
    /// The port must fit into 16 bits, as the messages carry it so.
    /// </summary>
    public QuarmelLobby(AccountBook accounts, Floor floor, Manners manners, int gamePort)
    {
        (_accounts, _floor, _manners, _gamePort) = (accounts, floor, manners, (ushort)gamePort);
        // The floor raises these events for tables of other families too, which is why each
        // handler looks at the family first.
        floor.Opened += TellTable;
        floor.Closed += TellClosed;
        floor.Called += Call;
        floor.SeatsChanged += TellSeats;
    }

    public Members Members { get; } = new();

    /// <summary>
    /// Filtered anew at each reading, in the order of Stakes.All.
    /// </summary>
    private static IEnumerable<Stakes> AllStakes => Stakes.All.Where(stakes => stakes.Family == Family.Quarmel);

    /// <summary>
    /// A login is taken at any time, also a second one on the same connection. Anything else from a
    /// connection without a player is dropped without an answer.
    /// </summary>
    public void Received(Connection connection, ZN_PK_HEADER message)
    {
        if (message is LMCS_VLLoginReq login)
        {
            LogIn(connection, login);
        }
        else if (connection.Player is { } player)
        {
            Answer(connection, player, message);
        }
    }

    /// <summary>
    /// Leave removes the entry only while it still names this connection. An old one that ends
    /// after the player has logged in anew therefore doesn't log him out.
    /// </summary>
    public void Ended(Connection connection) => Members.Leave(connection);

    private void LogIn(Connection connection, LMCS_VLLoginReq request)
    {
        // A wrong version is decided first and the token isn't even looked up. With the right
        // version the only failure left is an unknown number or token, hence ER_NO_ID.
        if (request.wMCVersion != QMDefineMC.MD_MC_VERSION || _accounts.WithToken(request.nVLUserNo, request.szLoginToken) is not { } player)
        {
            connection.Send(new LMSC_LOGIN_RES2 { bErrorCode = request.wMCVersion == QMDefineMC.MD_MC_VERSION ? Code.ER_NO_ID : Code.ER_VERSION_ERROR });
            return;
        }

        // Enter returns the player's earlier connection, or null if it is this same one, so a
        // repeated login doesn't close itself. Entering before the lists are sent also means that
        // a table opened meanwhile is still announced to him.
        Members.Enter(player, connection)?.Close();
        // The first lobby's token opens the tables of both families.
        connection.Send(new LMSC_LOGIN_RES2
        {
            login_info = WireRecords.FillLogin(new MS_DBLOGININFO2(), player, request.szLoginToken, Stakes.QuarmelUnit),
        });
        // Stakes go out before tables, because a table entry names its stakes only by number:
        // wTableOptionNo repeats wBlindPotionNo.
        foreach (var (options, flags) in _manners.Pieces(AllStakes.Select(Option), OptionsInPiece))
        {
            connection.Send(new LMSC_BLINDOPTION_INFO { arrBlindInfo = options, bSendAll = flags });
        }

        connection.Send(new LMSC_GSLIST_INFO { arrGSInfo = [Server()], bSendAll = Piece.First | Piece.Last });
        // Tables that the house's Manners keep off the list are left out before the cutting, so
        // that the flags of the first and last piece stay right.
        foreach (var (tables, flags) in _manners.Pieces(_floor.Of(Family.Quarmel).Where(table => _manners.Lists(table.Number)).Select(Info), TablesInPiece))
        {
            connection.Send(new LMSC_TABLELIST_INFO { arrTableInfo = tables, bSendAll = flags });
        }

        // His client has ended in the middle of a hand.
        foreach (var table in _floor.Of(Family.Quarmel).Where(table => _manners.CallsBack && table.HasSeated(player)))
        {
            // Call goes through Members, so it reaches him only because Enter has run above.
            Call(player, table);
        }
    }

    /// <summary>
    /// Runs only for a player who is logged in. Messages of other types are passed over in silence.
    /// </summary>
    private void Answer(Connection connection, Account player, ZN_PK_HEADER message)
    {
        switch (message)
        {
            case LMCS_AccountCheckReq:
                connection.Send(new LMSC_ACCOUNT_INFO { account_info = WireRecords.Fill(new MS_AccountInfo(), player, Stakes.QuarmelUnit) });
                break;
            case LMCS_TABLEDETAIL_REQ request:
                SendPlayers(connection, request);
                break;
            case LMCS_MTableInfoReq request:
                SendAnyTable(connection, request.wTalbeOptionNo);
                break;
        }
    }

    private void SendPlayers(Connection connection, LMCS_TABLEDETAIL_REQ request)
    {
        // An unknown table is answered too, with NotFound and an empty list. The request's index
        // is sent back so that the client can match the answer.
        var table = _floor.Find(Family.Quarmel, request.wTableNo);
        connection.Send(new LMSC_TABLEDETAIL_RES
        {
            dwReqIndex = request.dwReqIndex, wTableNo = request.wTableNo,
            bResult = table is null ? LMSC_TABLEDETAIL_RES.eResult.NotFound : LMSC_TABLEDETAIL_RES.eResult.NONE,
            arrUserInfo = [.. table?.Sitters.Select(sitter => new MS_MC_USER_INFO
            {
                cSeat = (sbyte)(sitter.Seat + 1), strNickName = sitter.Player.Nickname, nUserNo = sitter.Player.QuarmelNumber,
                n64InPlayMoney = sitter.Chips / Stakes.QuarmelUnit,
            }) ?? []],
        });
    }

    /// <summary>The fullest table that still has a seat; a new one when there is none.</summary>
    private void SendAnyTable(Connection connection, ushort option)
    {
        // The client asks for stakes by number, not for a table. A number outside this family gets
        // an error to display, and no table is opened.
        if (AllStakes.FirstOrDefault(stakes => stakes.Number == option) is not { } stakes)
        {
            connection.Send(new LMSC_SYS_ERROR { bType = LobbyErrorBody.Code.eSE_DISPLAY, dwCode = VLDefineString.IDS_TABLE_ENTER_ERROR });
            return;
        }

        // MaxBy gives null when no table is left, and then a new one is opened. Of tables with 2,
        // 5 and a full 9 players, the one with 5 is taken.
        var table = _floor.Of(Family.Quarmel).Where(table => table.Stakes == stakes && !table.IsFull).MaxBy(table => table.Sitters.Count)
            ?? _floor.Open(stakes);
        connection.Send(new LMSC_M_TABLEINFO_RES { dwServerip = WireRecords.Address, wPort = _gamePort, wTableNo = table.Number });
    }

    /// <summary>
    /// Handles the floor's calls as well as those after a login. A player who isn't in this lobby
    /// is simply not told.
    /// </summary>
    private void Call(Account player, Table table)
    {
        if (table.Family == Family.Quarmel)
        {
            Members.Tell(player, new LMSC_ENTRANCE_NOTICE { dwServerip = WireRecords.Address, wPort = _gamePort, wTableNo = table.Number, bSINo = (byte)table.Stakes.Kind });
        }
    }

    private void TellTable(Table table)
    {
        if (table.Family == Family.Quarmel)
        {
            Members.TellAll(new LMSC_TABLELIST_CHANGE { arrTableInfo = [Info(table)], bSendAll = Piece.First | Piece.Last });
        }
    }

    /// <summary>
    /// Needs only the number, since clients drop the table by it.
    /// </summary>
    private void TellClosed(Table table)
    {
        if (table.Family == Family.Quarmel)
        {
            Members.TellAll(new LMSC_TABLELIST_DEL { arrTableNo = [table.Number], bSendAll = Piece.First | Piece.Last });
        }
    }

    private void TellSeats(Table table)
    {
        if (table.Family != Family.Quarmel)
        {
            return;
        }

        // Sends the new count rather than who came or went, so one message serves both.
        var count = (byte)table.Sitters.Count;
        Members.TellAll(new LMSC_TABLE_ENTERED
        {
            arrTableEntered = [new MS_MC_TABLE_ENTERED { wTableNo = table.Number, bEnteredCount = count }], bSendAll = Piece.First | Piece.Last,
        });
    }

    /// <summary>
    /// One server stands for all the tables here; the hold'em client type serves as its number as
    /// well as its game type.
    /// </summary>
    private MS_MC_GS_INFO Server() => new()
    {
        bGameType = VLDefine.MD_CLIENTTYPE_HO, bGSNo = VLDefine.MD_CLIENTTYPE_HO, dwServerIp = WireRecords.Address, wGSPort = _gamePort,
    };

    /// <summary>
    /// The usual buy-in goes out as a multiple of the big blind: 10_000 at a big blind of 100 gives
    /// 100. It needs no unit, as both amounts are in the same one.
    /// </summary>
    private static MS_MC_BLIND_INFO Option(Stakes stakes) => new()
    {
        bGameType = (byte)stakes.Kind, wBlindPotionNo = stakes.Number, bBlindStep = (byte)stakes.Number,
        n64BigBlind = stakes.BigBlind / Stakes.QuarmelUnit, wSuiteBuyinMulti = (ushort)(stakes.UsualBuyIn / stakes.BigBlind), bMaxSeat = (byte)stakes.Seats,
    };

    /// <summary>
    /// Pot and flop share are not measured from play: the pot is twelve big blinds, and 35 is the
    /// same for all tables. A big blind of 2 units thus shows a pot of 24.
    /// </summary>
    private static MS_MC_TABLE_INFO Info(Table table) => new()
    {
        bGSNo = table.Server, wTableNo = table.Number, wTableOptionNo = table.Stakes.Number, bEnteredCount = (byte)table.Sitters.Count,
        n64TotalPot = 12 * table.Stakes.BigBlind / Stakes.QuarmelUnit, bPlrsFlop = 35,
    };
}
