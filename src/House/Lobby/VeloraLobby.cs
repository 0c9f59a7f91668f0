/*
 * Takes the messages of the lobby's connections, logs players in and hands each request to the
 * part that answers it. A connection has to log in first; until it has a player, its other
 * messages are dropped. Changes to money and tables arrive as events from the accounts and the
 * floor, and go out through Members, which knows who is connected. A login registers the player
 * there, and the end of his connection takes him out of it and out of the queues.
 */
using Skivo.House.Accounts;
using Skivo.House.Clubs;
using Skivo.House.Games;
using Skivo.House.Net;
using Skivo.House.Sports;
using Skivo.House.Tournaments;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;

namespace Skivo.House.Lobby;

/// <summary>The lobby in which players log in, and which knows tables, tournaments, clubs and matches.</summary>
internal sealed partial class VeloraLobby : IService
{
    private readonly AccountBook _accounts;
    private readonly Floor _floor;
    private readonly ClubDesk _clubs;
    private readonly TimeProvider _clock;
    private readonly ushort _gamePort;

    /// <param name="gamePort">Where the tables of this family listen.</param>
    public VeloraLobby(AccountBook accounts, Floor floor, ClubDesk clubs, TimeProvider clock, int gamePort)
    {
        (_accounts, _floor, _records, _clubs, _clock, _gamePort) = (accounts, floor, floor.Records, clubs, clock, (ushort)gamePort);
        // From here on, changes made elsewhere reach the clients. The handlers use Members and
        // Manners, which are set after this constructor has run, so no event may be raised before
        // then. They aren't taken off again, so the accounts and the floor keep this lobby alive.
        accounts.MoneyChanged += OnMoneyChanged;
        floor.Opened += TellOpened;
        floor.Closed += TellClosed;
        floor.SeatsChanged += TellSeats;
        floor.Called += Call;
        floor.Announced += Announce;
    }

    public required Members Members { get; init; }

    public required Manners Manners { private get; init; }

    public required SportsBook Sports { get; init; }

    public required TournamentDesk Tournaments { private get; init; }

    public void Received(Connection connection, ZN_PK_HEADER message)
    {
        // A login is handled even if the connection already has a player.
        if (message is LMCS_LoginReq4 login)
        {
            LogIn(connection, login);
        }
        else if (connection.Player is { } player)
        {
            // The tournament desk hears each message too, after the lobby has answered it.
            Answer(connection, player, message);
            Tournaments.Hear(player, message);
        }
    }

    public void Ended(Connection connection)
    {
        // If Leave says no, the player stays marked as online and keeps his places in the queues.
        // That matters for a connection that a newer login has replaced.
        if (!Members.Leave(connection))
        {
            return;
        }

        var player = connection.Player!;
        player.IsOnline = false;
        // The filter does the work: Remove takes him out of a queue and yields true just where he
        // was waiting, so no other table is told.
        foreach (var table in _floor.Of(Family.Velora).Where(table => table.Queue.Remove(player)))
        {
            TellWaiting(table, player, false);
        }
    }

    private void LogIn(Connection connection, LMCS_LoginReq4 request)
    {
        Account? player = null;
        var token = "";
        // The version is checked first, and with a wrong one the accounts aren't asked at all.
        // Their result is cast to the code of the answer, so the numbers of both have to agree.
        var result = request.wMCVersion != VLDefineMC.MD_MC_VERSION
            ? VeloraLoginAnswer.Code.ER_VERSION_ERROR
            : (VeloraLoginAnswer.Code)_accounts.LogIn(request.szID, request.szPW, out player, out token);
        if (result != VeloraLoginAnswer.Code.ER_NO)
        {
            connection.Send(new LMSC_LoginRes4 { bErrorCode = result });
            return;
        }

        // A player has one connection to the lobby. The new one takes his place before the old one
        // is closed, and the old one is told the reason first, since nothing can follow Close.
        if (Members.Enter(player!, connection) is { } before)
        {
            before.Send(new LMSC_SysError { bType = LobbyErrorBody.Code.eSE_DISCONNECT, dwCode = VLDefineString.IDS_TABLE_MULTI_LOGIN_ERROR });
            before.Close();
        }

        player!.IsOnline = true;
        var record = WireRecords.FillLogin(new MS_DBLoginInfo4(), player, token);
        record.n64Diamond = player.Balance.Diamonds;
        // The order matters: the login is answered first, then come the options, because clients
        // drop tables whose options they don't know. The call back to his seats names such tables
        // and so comes last.
        connection.Send(new LMSC_LoginRes4 { login_info = record });
        SendOptions(connection);
        SendServers(connection);
        if (Manners.CallsBack)
        {
            CallBack(player);
        }
    }

    private void Answer(Connection connection, Account player, ZN_PK_HEADER message)
    {
        // What isn't named here goes to the club desk, so a new kind of request needs its own case
        // before the default.
        switch (message)
        {
            case LMCS_AccountCheckReq: TellMoney(player); break;
            case LMCS_TableListReq request: SendTables(connection, request.bSINo); break;
            case LMCS_RoomListReq request: SendPlayers(connection, request); break;
            case LMCS_WaitListReq request: Wait(connection, player, request); break;
            case LMCS_CreateRoomReq request: CreateRoom(connection, request); break;
            case LMCS_UserProfileReq request: SendProfile(connection, request.nUserNo); break;
            case LMCS_RakeBackReq: PayRakeBack(connection, player); break;
            case LMCS_PasswordChangeReq request: ChangePassword(connection, player, request); break;
            case LMCS_FreeRefillGetReq: SendRefills(connection, player); break;
            case LMCS_FreeRefillSetReq: Refill(connection, player); break;
            case LMCS_CheckChipsTransferReq request: CheckTransfer(connection, player, request); break;
            case LMCS_ChipsTransferReq request: Transfer(connection, player, request); break;
            case LMCS_SportsEventListReq: Sports.SendMatches(connection); break;
            case LMCS_SportsEventInfoReq request: Sports.SendStakes(connection, request.nEventNo); break;
            case LMCS_SportsPurchaseReq request: Sports.Bet(connection, player, request); break;
            default: _clubs.Hear(connection, player, message); break;
        }
    }

    private void OnMoneyChanged(Account player)
    {
        // The timer fires once, and the balance is read then and not now. With a lag of 2, two
        // changes one second apart bring two messages, and the first already shows both.
        if (Manners.MoneyLag > 0)
        {
            _clock.CreateTimer(_ => TellMoney(player), null, TimeSpan.FromSeconds(Manners.MoneyLag), Timeout.InfiniteTimeSpan);
        }
        else
        {
            TellMoney(player);
        }
    }

    /// <summary>
    /// Also answers a client that asks for its account. The message goes to the player through
    /// Members, not to a given connection, so it can be sent from an event or a timer.
    /// </summary>
    private void TellMoney(Account player)
    {
        var record = WireRecords.Fill(new MS_AccountInfo2(), player);
        record.n64Diamond = player.Balance.Diamonds;
        Members.Tell(player, new LMSC_AccountInfo2 { account_info = record });
    }
}
