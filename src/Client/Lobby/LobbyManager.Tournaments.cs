using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Lobby;

/// <summary>The player's tickets, the tournaments that they pay for, and the one that an offer comes before.</summary>
public sealed partial class LobbyManager
{
    public const int TOURNA_READY = 1, TOURNA_EVENT = 2, TOURNA_END = 4;

    /// <summary>The player's tournament tickets.</summary>
    public List<MS_TicketInfo3> _listTicket { get; } = [];

    /// <summary>How many he has, of all kinds.</summary>
    public int TicketCount => (int)Math.Clamp(_listTicket.Select(ticket => (long)ticket.nTicketCnt).Total(), 0, int.MaxValue);

    /// <summary>How far the offer that comes before a tournament is: one of TOURNA_READY and its siblings.</summary>
    public int _iTournaEventState { get; set; }

    /// <summary>When that tournament starts, in seconds since 1970.</summary>
    public long _lEventTournaStartTime { get; private set; }

    public int _iEventTournaNo { get; private set; }

    public DateTimeOffset EventTournaStart => DateTimeOffset.FromUnixTimeSeconds(_lEventTournaStartTime);

    /// <summary>The offer for a tournament runs, and what it sells is known.</summary>
    public bool IsEventTournaOffered => IsCurrnetSaleFlag(Define.eGameSale_Tourna) && _iTournaEventState == TOURNA_EVENT;

    private List<TournamentInfo> Listed => App.DataHelper.Find<TournamentList>()?.GetTournaListSort() ?? [];

    /// <summary>The number of the next tournament that a ticket of that worth pays; 0 when there is none. One that the player is in needs no ticket any more.</summary>
    public int SearchTicketTournamet(long buyIn) => Listed
        .FindAll(tournament => (tournament.info.bBuyinType & VLDefineMC.MD_BT_TICKET) != 0 && tournament.info.dwBuyin == buyIn)
        .MinBy(tournament => tournament.info.bParticipated != 0)?.info.nTournamentNo ?? 0;

    /// <summary>How many kinds of tickets of that worth the player has.</summary>
    public int GetTicketBuyinCount(long buyIn) => _listTicket.Count(ticket => ticket.n64RegisterMoney == buyIn);

    /// <summary>Whether the player is offered a special buy-in for that tournament now.</summary>
    public bool HasSpecialBuyin(MS_T_TourInfo3 tournament) =>
        IsCurrnetSaleFlag(Define.eGameSale_Tourna) && _TournaEventSaleInfo.strProductId.Length > 0 && IsCheckSaleTourna(tournament);

    /// <summary>Whether the offer before that tournament is open now.</summary>
    public bool IsCheckSaleTourna(MS_T_TourInfo3 tournament)
    {
        var now = App.Stage.Clock.GetUtcNow();
        var start = DateTimeOffset.FromUnixTimeSeconds(tournament.tStartTime);
        return tournament.bTournamentType == VLDefineMC.ME_TourType.TT_MIDDLE && start.AddSeconds(-_lLimitTimeTournament) < now && now < start;
    }

    /// <summary>Looks for the tournament that an offer is open for. While it is the same one, its offer stays as far as it is.</summary>
    public void RegisterEventTournaTime()
    {
        var found = Listed.Find(tournament => IsCheckSaleTourna(tournament.info))?.info;
        (long, int) tournament = found == null ? default : (found.tStartTime, found.nTournamentNo);
        if (found == null || tournament != (_lEventTournaStartTime, _iEventTournaNo))
        {
            _iTournaEventState = found == null ? TOURNA_END : TOURNA_READY;
        }

        (_lEventTournaStartTime, _iEventTournaNo) = tournament;
    }

    /// <summary>The moments to come at which the offer for a tournament may begin or end.</summary>
    public IEnumerable<DateTimeOffset> EventTournaMoments() => Listed.Select(tournament => DateTimeOffset.FromUnixTimeSeconds(tournament.info.tStartTime))
        .SelectMany(start => new[] { start.AddSeconds(-_lLimitTimeTournament), start }).Where(moment => moment >= App.Stage.Clock.GetUtcNow());

    /// <summary>Asks for the details of the tournament whose offer runs; their popup sells it.</summary>
    public void ShowEventTourna()
    {
        App.GameManager.nTournaInfoReq = _iEventTournaNo;
        App.SendPacketManager.Send_LMCS_TLViewChangeReq(_iEventTournaNo, 1);
    }
}
