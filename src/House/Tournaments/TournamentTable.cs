using Skivo.House.Accounts;
using Skivo.House.Games;
using Skivo.House.Games.Betting;
using Skivo.House.Games.Dealing;
using Skivo.House.Net;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Status = Skivo.Protocol.GameCommon.MPSC_T_StatusInfo.eType;

namespace Skivo.House.Tournaments;

/// <summary>
/// One table of a tournament: the usual dealer, with the tournament's news between his hands. Nobody sits down, sits out or
/// stands up here; who is away pays his blinds and folds.
/// </summary>
internal sealed class TournamentTable : ISeating
{
    /// <summary>How long clients show the start, and the end of a break.</summary>
    private const double StartSeconds = 1, BreakOverSeconds = 4;

    private readonly Tournament _tournament;
    private readonly MoreChips _moreChips;
    private int _level;

    public TournamentTable(Tournament tournament, TableSetup setup)
    {
        _tournament = tournament;
        Table = new BettingTable(setup with { Seating = this }) { SecondOption = () => TableNews.Option(tournament) };
        _moreChips = new MoreChips(tournament, Table);
        Table.Stages.Ending += _moreChips.OfferRebuys;
        Table.Stages.Clearing += EndHand;
        FollowLevel();
    }

    public BettingTable Table { get; }

    public int Players => Table.Places.Count();

    public bool AllowsHand => _tournament.DealsHands;

    public bool PlaysUnwatched => true;

    public Place Seat(Entrant entrant, bool isAway)
    {
        var place = new Place(Table.Places.FindFree(), entrant.Purse) { Chips = entrant.Chips, IsAway = isAway, TellsReady = false };
        Table.Seat(place);
        Table.Visitors.Tell(Table.Places.View(place).SatDown(place.Seat, Table.Family));
        return place;
    }

    public void TakeOver(Connection connection, Place place)
    {
        Table.TakeOver(connection, place);
        TellStanding(place);
    }

    public void Begin()
    {
        Table.Visitors.Tell(new MPSC_TournamentStart(), StartSeconds);
        GoOn();
    }

    public void BeginBreak()
    {
        foreach (var place in Table.Places)
        {
            _moreChips.OfferAddOn(place);
        }

        Table.Visitors.Tell(TableNews.Break(_tournament));
    }

    public void EndBreak()
    {
        Table.Visitors.Tell(new MPSC_T_StatusInfo { bType = Status.eSI_REBUYADDON_END });
        Table.Visitors.Tell(new MPSC_BreakTimeInfo(), BreakOverSeconds);
        GoOn();
    }

    /// <summary>Unless a hand is under way: tells how things stand, and starts the next one if it may.</summary>
    public void GoOn()
    {
        if (Table.Stages.IsResting)
        {
            FollowLevel();
            Table.Visitors.TellEach(player => TableNews.Standing(_tournament, player));
            Table.Wake();
        }
    }

    public void Welcome(Entry entry)
    {
        var place = Table.Places.Of(entry.Player)!;
        TellStanding(place);
        if (_tournament.Room.IsFinal)
        {
            place.Tell(new MPSC_T_StatusInfo { bType = Status.eSI_FINAL_TABLE_STATE, n64Data = 1 });
        }

        if (_tournament.Levels.IsBreak)
        {
            _moreChips.OfferAddOn(place);
            place.Tell(TableNews.Break(_tournament));
        }
    }

    public void Hear(Connection connection, Account player, ZN_PK_HEADER message)
    {
        switch (message, Table.Places.Of(player))
        {
            case (MPCS_LobbyInfoReq, _): connection.Send(TableNews.Summary(_tournament)); break;
            case (MPCS_MoreChipsReq request, { } place): Sell(connection, place, request.bButton); break;
            case (CheckOptionBody { bType: CheckOptionBody.Type.eCI_SITOUTNEXTHAND } option, { } place): SitOut(place, option.bCheck != 0); break;
            case (MPCS_SitDownReq { bType: MPCS_SitDownReq.Type.eSR_DEL }, { } place): StandUp(place); break;
            case (MPBT_ConnectClose, { } place): (place.Connection, place.IsAway) = (null, true); break;
        }
    }

    public void StandUp(Place place) => SetAway(place, true);

    public void BetweenHands()
    {
        foreach (var place in Table.Places.ToArray())
        {
            if (_tournament.Field.Of(place.Player)!.IsOut)
            {
                Table.Places.Remove(place);
            }
            else if (place.SitsOutNext)
            {
                SetAway(place, true);
            }
        }

        _tournament.Room.Balance();
        if (Players > 0)
        {
            GoOn();
        }
    }

    private void EndHand()
    {
        _moreChips.EndRebuys();
        foreach (var entrant in _tournament.EndHand([.. Table.Places.Select(place => (_tournament.Field.Of(place.Player)!, place.Chips))]))
        {
            var place = Table.Places.Of(entrant.Player)!;
            place.TellMoney();
            place.Tell(TableNews.Prize(_tournament, entrant, place.Seat));
            if (place.Connection is { } connection)
            {
                Table.Part(connection, place.Seat);
            }
        }
    }

    private void FollowLevel()
    {
        if (_level != _tournament.Levels.Level)
        {
            _level = _tournament.Levels.Level;
            Table.Rules = _tournament.Plan.RulesOf(_level);
            Table.Visitors.Tell(TableNews.Level(_tournament, _level));
        }
    }

    private void TellStanding(Place place)
    {
        place.Tell(TableNews.Level(_tournament, _level));
        place.Tell(TableNews.Standing(_tournament, place.Player));
    }

    private void Sell(Connection connection, Place place, byte button)
    {
        _moreChips.Hear(connection, place, button);
        // An add-on changes his rank, and no hand ends in the break to tell it.
        GoOn();
    }

    private void SitOut(Place place, bool isTicked)
    {
        if (isTicked && place.IsPlaying)
        {
            place.SitsOutNext = true;
        }
        else
        {
            SetAway(place, isTicked);
        }
    }

    private void SetAway(Place place, bool isAway)
    {
        (place.IsAway, place.SitsOutNext) = (isAway, false);
        Table.Places.TellState(place);
    }
}
