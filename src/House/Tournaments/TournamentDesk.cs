/*
 * Answers what players ask the lobby about tournaments, and passes on what happens in them.
 * Requests come in through Hear, which picks the answer by message type while it holds the hall's
 * gate. News comes the other way: Follow hooks the events of each tournament that the hall opens,
 * and the handlers send through Members without taking the gate themselves. Changes of state and
 * field go to the accounts in _readers, while stacks go to those who look at the tournament's
 * tables.
 */
using Skivo.House.Accounts;
using Skivo.House.Lobby;
using Skivo.House.Net;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;
using static Skivo.Protocol.Lobby.LMSC_TLRegistrationRes;

namespace Skivo.House.Tournaments;

/// <summary>The lobby's side of tournaments: list, details, registration and tickets, and the news of them.</summary>
internal sealed class TournamentDesk
{
    /// <summary>
    /// The most items in one message; longer lists are split. EntrantsInPiece also sizes the chip
    /// updates in TellStacks, so a change to it touches both.
    /// </summary>
    private const int TournamentsInPiece = 15, EntrantsInPiece = 40, TicketsInPiece = 20;

    private readonly TournamentHall _hall;
    private readonly Members _members;
    private readonly MS_T_GSInfo _server;

    /// <summary>Who has asked for the list is kept up to date.</summary>
    private readonly HashSet<Account> _readers = [];

    /// <param name="gamePort">Where the tables listen.</param>
    public TournamentDesk(TournamentHall hall, Members members, int gamePort)
    {
        (_hall, _members) = (hall, members);
        // One address and port serve all tournaments, so messages that carry this also carry the
        // tournament's number, by which TournamentDoor finds it again.
        _server = new MS_T_GSInfo { dwServerIp = WireRecords.Address, wPort = (ushort)gamePort };
        hall.Opened += Follow;
        // No message adds one tournament.
        hall.ListChanged += () => _readers.ToList().ForEach(SendList);
    }

    public TournamentRecords Records => _hall.Records;

    /// <summary>Gets all that a player sends to the lobby, and takes what is about tournaments.</summary>
    public void Hear(Account player, ZN_PK_HEADER message)
    {
        // Held until the answer is sent, so two requests can't change _readers at the same time.
        lock (_hall.Gate)
        {
            switch (message)
            {
                case LMCS_T_ListReq: SendList(player); break;
                // A request with bView 0, or for a number that the hall doesn't find, matches no
                // case and gets no answer.
                case LMCS_TLViewChangeReq { bView: not 0 } request when _hall.Find(request.nTournamentNo) is { } tournament: SendDetails(player, tournament); break;
                case LMCS_TLRegistrationReq request: Register(player, request); break;
                case LMCS_EnableTicketReq request: SendUsableTickets(player, request.nTournamentNo); break;
                case LMCS_UserTicketListReq: SendTickets(player); break;
            }
        }
    }

    /// <summary>Calls a player once more to the tables where he is expected.</summary>
    public void CallBack(Account player)
    {
        lock (_hall.Gate)
        {
            // TableOf is null before he is seated and after he is out, so he is called only where
            // he still has a place. That may be more than one tournament.
            foreach (var tournament in _hall.All.Where(tournament => tournament.TableOf(player) is not null))
            {
                Call(tournament, player);
            }
        }
    }

    private void Follow(Tournament tournament)
    {
        var number = tournament.Number;
        // State and count are read when the event fires, not when it is hooked. Tournament raises
        // both events after making the change, so readers get the new values.
        tournament.StateChanged += _ => TellReaders(new LMSC_TLChangeState { nTournamentNo = number, bCurrentState = tournament.State });
        tournament.FieldChanged += _ => TellReaders(new LMSC_TListChangePlayer { nTournamentNo = number, wTotalEntrantCnt = (ushort)tournament.Field.All.Count });
        tournament.Called += Call;
        tournament.Played += TellStacks;
    }

    private void TellReaders(ZN_PK_HEADER message)
    {
        foreach (var player in _readers)
        {
            _members.Tell(player, message);
        }
    }

    private void SendList(Account player)
    {
        // Asking for the list is also what signs a player up for updates, and the set ignores
        // repeats. ListChanged comes through here from a loop over the readers, which is why it
        // walks a copy.
        _readers.Add(player);
        // Rows are made for the player who asks, so one reader's pieces can't be reused for
        // another.
        foreach (var (items, flags) in _hall.Manners.Pieces(_hall.All.Select(tournament => LobbyNews.Row(tournament, player)), TournamentsInPiece))
        {
            _members.Tell(player, new LMSC_T_ListRes4 { entries = items, bSendAll = flags });
        }
    }

    /// <summary>The details open the popup, so what it needs goes before them.</summary>
    private void SendDetails(Account player, Tournament tournament)
    {
        _members.Tell(player, LobbyNews.Blinds(tournament));
        _members.Tell(player, new LMSC_TLGameServerInfo { nTournamentNo = tournament.Number, t_gs_info = _server });
        _members.Tell(player, LobbyNews.Details(tournament, player));
        SendEntrants(player, tournament);
    }

    private void SendEntrants(Account player, Tournament tournament)
    {
        foreach (var (items, flags) in _hall.Manners.Pieces(tournament.Field.All.Select(entrant => LobbyNews.Standing(tournament, entrant)), EntrantsInPiece))
        {
            _members.Tell(player, new LMSC_TLEntrantsInfo { nTournamentNo = tournament.Number, infos = items, bSendAll = flags });
        }
    }

    private void Register(Account player, LMCS_TLRegistrationReq request)
    {
        var tournament = _hall.Find(request.nTournamentNo);
        // Register isn't reached when the hall finds no tournament. The number then decides the
        // code: ER_TIMEOVER if the hall has had it, else ER_NO_TOURNAMENT.
        var code = tournament?.Register(player, request.bRegistrationType) ?? (_hall.HasHad(request.nTournamentNo) ? Code.ER_TIMEOVER : Code.ER_NO_TOURNAMENT);
        // Goes out before Advance, which may seat him and send the call to his table; the other
        // way round, the call would come before the result of registering.
        _members.Tell(player, new LMSC_TLRegistrationRes { nTournamentNo = request.nTournamentNo, bRegistrationType = request.bRegistrationType, bErrorCode = code });
        // Who is late is called at once.
        tournament?.Advance();
    }

    /// <summary>
    /// An unknown tournament counts as 0 tickets. Otherwise the till counts those that match its
    /// buy-in and haven't run out.
    /// </summary>
    private void SendUsableTickets(Account player, int number) => _members.Tell(player, new LMSC_EnabelTicketRes
    {
        nTournamentNo = number, bIncludeFeeYN = 1, nTicketCnt = _hall.Find(number)?.Till.TicketsOf(player).Count() ?? 0,
    });

    private void SendTickets(Account player)
    {
        foreach (var (items, flags) in _hall.Manners.Pieces(player.Tickets.Select(LobbyNews.Row), TicketsInPiece))
        {
            _members.Tell(player, new LMSC_UserTicketListRes3 { ticketInfo = items, bSendAll = flags });
        }
    }

    /// <summary>
    /// Players called in the last 20 seconds before the start get ePrevEnter, because the state is
    /// still the waiting one. Late entrants and players moved by call during play get
    /// eTournamentStart.
    /// </summary>
    private void Call(Tournament tournament, Account player) => _members.Tell(player, new LMSC_TEntranceNotice2
    {
        gs_info = _server, nTournamentNo = tournament.Number, bMaxSeat = (byte)tournament.Plan.Seats, bSINo = tournament.Plan.Kind,
        bEntranceType = tournament.HasStarted ? LMSC_TEntranceNotice2.Type.eTournamentStart : LMSC_TEntranceNotice2.Type.ePrevEnter,
    });

    /// <summary>Clients close the view at once and still expect these, so they go to everybody at the tables.</summary>
    private void TellStacks(Tournament tournament, List<Entrant> finished)
    {
        // Not a list but a query, run afresh for each player below and not at all when somebody
        // has finished.
        var stacks = tournament.Field.All.Where(entrant => !entrant.IsOut).Select(entrant => new MS_T_ChipUpdate { nUserNo = entrant.Player.Number, n64Chips = entrant.Chips });
        foreach (var player in tournament.Room.Audience)
        {
            // A change of chips can't say that somebody is out.
            if (finished.Count > 0)
            {
                SendEntrants(player, tournament);
                continue;
            }

            // With 95 players still in, this sends three messages, of 40, 40 and 15 stacks.
            foreach (var piece in stacks.Chunk(EntrantsInPiece))
            {
                _members.Tell(player, new LMSC_TLChangeChips { nTournamentNo = tournament.Number, listMSChips = piece });
            }
        }

        // EndHand pays out before it raises Played, so a ticket just won is already among those
        // sent here.
        foreach (var player in finished.Select(entrant => entrant.Player).Where(player => !player.IsInvented))
        {
            SendList(player);
            SendTickets(player);
        }
    }
}
