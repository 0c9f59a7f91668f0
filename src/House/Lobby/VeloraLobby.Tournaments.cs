/*
 * Shows tournaments to a player, signs him up or off, and keeps account of the tickets that can
 * pay for a seat. A tournament's Players holds each entrant with the way he paid, which Cancel
 * reads to give back chips or a ticket accordingly. Register and Cancel return a code; the request
 * handler sends it to the player and, on success, tells everybody the new number of entrants.
 * Usable is the one rule for which tickets count, both when they are counted and when one is
 * spent.
 */
using Skivo.House.Accounts;
using Skivo.House.Net;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;
using static Skivo.Protocol.Lobby.LMSC_TLRegistrationRes;
using static Skivo.Protocol.Lobby.VLDefineMC;

namespace Skivo.House.Lobby;

/// <summary>Tournaments and the tickets that pay them.</summary>
internal sealed partial class VeloraLobby
{
    private const int TournamentsInPiece = 15, TicketsInPiece = 40;

    private readonly Tournaments _tournaments;

    private void SendTournaments(Connection connection, Account player, byte kind)
    {
        // The entries are made for this player, since Head also tells whether he takes part.
        var entries = _tournaments.All.Select(tournament => new TournamentEntry { info = Head(tournament, player), szTouraName = tournament.Name });
        foreach (var (items, flags) in Pieces.Of(entries, TournamentsInPiece))
        {
            connection.Send(new LMSC_T_ListRes4 { bSINo = kind, entries = items, bSendAll = flags });
        }
    }

    private void SendDetails(Connection connection, Account player, LMCS_TLViewChangeReq request)
    {
        // View 0 and unknown tournaments get no answer at all.
        if (request.bView == 0 || _tournaments.Find(request.nTournamentNo) is not { } tournament)
        {
            return;
        }

        var now = _clock.GetUtcNow();
        // Prize set 1 pays in tickets for the first tournament of the list. Its name is shown as
        // the ticket's, and its buy-in plus fee as the value of one, so that tournament must
        // exist.
        var ticketName = tournament.PrizeSet == 1 ? _tournaments.All[0].Name : "";
        // The time sent has no sign: ten minutes before the start and ten minutes after it both
        // give 600. The state within Head tells them apart. The end of registration is given as
        // half an hour after the start.
        connection.Send(new LMSC_TLBasicInfo4
        {
            t_tour_info = Head(tournament, player),
            t_semi_info = new MS_T_SemiInfo
            {
                bSINo = VLDefine.MD_CLIENTTYPE_HO, bGameType = VLDefine.MD_GAME_TYPE_NO_LIMIT, bMaxSeat = VLDefine.MD_HO_MAX_SEAT,
                bLevelUpTime = Tournament.LevelMinutes, bBreakTime = 5, bLevelForBreakTime = 6, dwNormalChips = Tournament.StartChips,
                bRebuyCount = Has(MD_TOT_REBUY), bAddonCount = Has(MD_TOT_ADDON), dwAddon = tournament.BuyIn, dwAddonChips = Tournament.StartChips,
                bMaxLevel = Tournament.Levels, bAnteLevel = Tournament.AnteLevel, tRegistEndTime = Seconds(tournament.Start.AddMinutes(30)),
            },
            t_chip_info = new MS_T_ChipInfo { wBuyinCnt = (ushort)tournament.Entrants },
            bPrizeSet = (byte)tournament.PrizeSet,
            dwRemainOrPassedTime = (uint)Math.Abs((tournament.Start - now).TotalSeconds),
            wRemainPlayer = (ushort)tournament.Entrants, wMaxRegistration = 1000, wMinRegistration = 3,
            lPrizePerTicket = tournament.PrizeSet == 1 ? _tournaments.All[0].BuyIn + _tournaments.All[0].Fee : 0,
            szTournmentName = tournament.Name, szTicketName = ticketName,
            szDescription = $"Everybody starts with {Tournament.StartChips} chips. Blinds rise every {Tournament.LevelMinutes} minutes.",
        });
        connection.Send(new LMSC_TLBlindOption
        {
            nTournamentNo = tournament.Number,
            t_blind_info = new MS_T_BlindInfo { wLevelSetNo = 1, bAnteLevel = Tournament.AnteLevel, dwBigBlind = [.. Tournament.BigBlinds] },
        });
        connection.Send(new LMSC_TLGameServerInfo
        {
            nTournamentNo = tournament.Number, t_gs_info = new MS_T_GSInfo { dwServerIp = WireRecords.Address, wPort = _gamePort },
        });

        byte Has(int option) => (tournament.Options & option) != 0 ? (byte)1 : (byte)0;
    }

    private void Register(Connection connection, Account player, LMCS_TLRegistrationReq request)
    {
        // An unknown tournament is ruled out first, and any type other than a cancellation counts
        // as a way to pay.
        var code = _tournaments.Find(request.nTournamentNo) is not { } tournament ? Code.ER_NO_TOURNAMENT
            : request.bRegistrationType == MD_TRT_BUYIN_CANCEL ? Cancel(tournament, player)
            : Register(tournament, player, request.bRegistrationType);
        connection.Send(new LMSC_TLRegistrationRes { nTournamentNo = request.nTournamentNo, bRegistrationType = request.bRegistrationType, bErrorCode = code });
        // The tournament is looked up again to tell its new count. The player has his own answer
        // before this goes to everybody.
        if (code == Code.ER_NO && _tournaments.Find(request.nTournamentNo) is { } changed)
        {
            Members.TellAll(new LMSC_TListChangePlayer { nTournamentNo = changed.Number, wTotalEntrantCnt = (ushort)changed.Entrants });
        }
    }

    private Code Register(Tournament tournament, Account player, int type)
    {
        // The entry is made before anything is paid, so a repeated request stops here and can't be
        // charged twice. If the payment fails, the entry is taken out again below.
        if (!tournament.Players.TryAdd(player, (byte)type))
        {
            return Code.ER_ALREADY_REGISTRATION;
        }

        // The cheapest ticket that will do is spent whole: one of 5000 pays a buy-in of 3000 and
        // nothing comes back. Remove must succeed as well, so a ticket that is gone by now pays
        // for nothing.
        var paid = type is MD_TRT_TICKET or MD_TRT_DOUBLE_TICKET
            ? Usable(tournament, player).FirstOrDefault() is { } ticket && player.Tickets.Remove(ticket)
            : player.Change(chips: -Price(tournament, type));
        if (paid)
        {
            return Code.ER_NO;
        }

        tournament.Players.TryRemove(player, out _);
        return type is MD_TRT_TICKET or MD_TRT_DOUBLE_TICKET ? Code.ER_NO_TICKET : Code.ER_NO_MONEY;
    }

    private Code Cancel(Tournament tournament, Account player)
    {
        // The start is checked first, so a late request leaves the entry in place. Whoever isn't
        // registered gets the same code. TryRemove also hands over the way he paid, and a second
        // cancellation finds nothing to pay back.
        if (tournament.HasStarted(_clock.GetUtcNow()) || !tournament.Players.TryRemove(player, out var type))
        {
            return Code.ER_TIMEOVER;
        }

        if (type is MD_TRT_TICKET or MD_TRT_DOUBLE_TICKET)
        {
            // The spent ticket isn't remembered, so he gets a new one with its own number, worth
            // buy-in plus fee and good for 14 days.
            player.Tickets.Add(new Ticket(_accounts.NextNumber(), tournament.BuyIn + tournament.Fee, _clock.GetUtcNow().AddDays(14)));
        }
        else
        {
            // The stored type leads to the same price that was paid, so a double buy-in comes back
            // in full.
            player.Change(chips: Price(tournament, type));
        }

        return Code.ER_NO;
    }

    /// <summary>
    /// A double buy-in doubles the stake but not the fee: 1000 with a fee of 100 costs 2100.
    /// </summary>
    private static long Price(Tournament tournament, int type) => (type == MD_TRT_DOUBLE_BUYIN ? 2 * tournament.BuyIn : tournament.BuyIn) + tournament.Fee;

    /// <summary>
    /// The tickets run from the cheapest up, so that the first one is the least that will do. They
    /// are looked through anew each time, and expired ones drop out by the clock.
    /// </summary>
    private IEnumerable<Ticket> Usable(Tournament tournament, Account player) => player.Tickets
        .Where(ticket => tournament.TakesTickets && ticket.BuyIn >= tournament.BuyIn && ticket.Until > _clock.GetUtcNow()).OrderBy(ticket => ticket.BuyIn);

    /// <summary>
    /// An unknown tournament is answered with 0 tickets.
    /// </summary>
    private void SendUsableTickets(Connection connection, Account player, int number) => connection.Send(new LMSC_EnabelTicketRes
    {
        nTournamentNo = number, bIncludeFeeYN = 1, nTicketCnt = _tournaments.Find(number) is { } tournament ? Usable(tournament, player).Count() : 0,
    });

    private void SendTickets(Connection connection, Account player)
    {
        // Tickets of equal value share one line. Three of 5000 are sent as "Ticket 5" with a count
        // of 3, the number of the first one and the earliest expiry among them.
        var kinds = player.Tickets.GroupBy(ticket => ticket.BuyIn).Select(kind => new MS_TicketInfo3
        {
            nTicketNo = kind.First().Number, tRemainTime = Seconds(kind.Min(ticket => ticket.Until)), nTicketCnt = kind.Count(),
            n64RegisterMoney = kind.Key, wszTicketName = $"Ticket {kind.Key / 1000}",
        });
        foreach (var (items, flags) in Pieces.Of(kinds, TicketsInPiece))
        {
            connection.Send(new LMSC_UserTicketListRes3 { ticketInfo = items, bSendAll = flags });
        }
    }

    /// <summary>
    /// A buy-in of 0 marks the tournament as free; any other can be paid with money or ticket, and
    /// both bits are set.
    /// </summary>
    private MS_T_TourInfo3 Head(Tournament tournament, Account player) => new()
    {
        nTournamentNo = tournament.Number, tStartTime = Seconds(tournament.Start), dwBuyin = tournament.BuyIn, dwFee = tournament.Fee,
        bBuyinType = (byte)(tournament.BuyIn == 0 ? MD_BT_FREE : MD_BT_MONEY | MD_BT_TICKET), lGuarantee = tournament.Guarantee,
        bOptionType = tournament.Options, wTotalEntrantCnt = (ushort)tournament.Entrants, bCurrentState = tournament.State(_clock.GetUtcNow()),
        bParticipated = tournament.Players.ContainsKey(player) ? (byte)1 : (byte)0, bTournamentType = tournament.Type, bSINo = VLDefine.MD_CLIENTTYPE_HO,
    };

    private static uint Seconds(DateTimeOffset time) => (uint)time.ToUnixTimeSeconds();
}
