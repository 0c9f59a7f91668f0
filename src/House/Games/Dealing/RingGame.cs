using Skivo.House.Accounts;
using Skivo.House.Net;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;
using static Skivo.Protocol.GameCommon.VLDefine;
using static Skivo.Protocol.GameCommon.VLDefineString;

namespace Skivo.House.Games.Dealing;

/// <summary>
/// How people come and go where they play for their own money: sitting down, buying in, sitting out and standing up.
/// Nothing else of a table decides who sits there, and with what.
/// </summary>
internal sealed class RingGame(DealtTable table, TableSetup setup) : ISeating
{
    private static readonly TimeSpan BuyInTime = TimeSpan.FromSeconds(VLDefineMC.MD_BUYIN_CANCEL_TIME), StartTime = TimeSpan.FromSeconds(20);

    /// <summary>So long a seat is kept for a player whose connection is lost.</summary>
    private static readonly TimeSpan KeepsSeat = TimeSpan.FromSeconds(60);

    private readonly Places _places = table.Places;
    private readonly Cashier _cashier = new(setup, table.Visitors, table.Places);

    /// <summary>Not before the owner of a room says so, nor while the only person at the table chooses his chips.</summary>
    public bool AllowsHand => !table.WaitsForStart
        && (!_places.Any(place => place.IsReserved) || _places.Any(place => place is { IsBot: false, CanPlay: true }));

    private bool NeedsCompany => _places.Count() < Math.Min(3, table.Seats) && _places.Any(place => !place.IsBot);

    /// <summary>Before he sees the table: a player who was moved here gets a seat for the chips that he had.</summary>
    public void Admit(Entry entry)
    {
        var purse = _cashier.PurseOf(entry.Player);
        if (entry.Chips is not { } chips || chips <= 0 || _places.FindFree(entry.Seat) is not (>= 0 and var seat) || !purse.Take(chips))
        {
            return;
        }

        var place = new Place(seat, purse) { Connection = entry.Connection, Chips = chips };
        table.Seat(place);
        table.Visitors.TellOthers(place, _places.View(place).SatDown(seat, table.Family));
        Invite();
    }

    public void Welcome(Entry entry)
    {
        if (_places.Of(entry.Player) is { } place)
        {
            place.TellMoney();
            OfferChips(place);
        }
        else if (entry.SitsDown)
        {
            SitDown(entry.Connection, entry.Player, _places.FindFree(entry.Seat), entry.BuysIn);
        }
    }

    public void Hear(Connection connection, Account player, ZN_PK_HEADER message)
    {
        switch (message, _places.Of(player))
        {
            case (MPCS_SitDownReq { bType: MPCS_SitDownReq.Type.eSR_ADD } request, null):
                SitDown(connection, player, request.cSeat, (request.bAutoSitdownType & MD_APST_BUYIN) != 0);
                break;
            case (MPCS_SitDownReq { bType: MPCS_SitDownReq.Type.eSR_DEL } or MPBT_ConnectClose, { } place): StandUp(place); break;
            case (AccountRequest money, { } place): BuyIn(place, money.n64Cash); break;
            case (CheckOptionBody { bType: CheckOptionBody.Type.eCI_SITOUTNEXTHAND } option, { } place): SitOut(place, option.bCheck != 0); break;
            case (ClientOptionBody option, { } place): (place.RebuysByItself, place.RebuyPercent) = (option.bUseAutoRebuy == 1, option.bRebuyPercent); break;
            case (MPCS_AUTO_REBUY option, { } place): (place.RebuysByItself, place.RebuyPercent) = (option.bAutoRebuy == 1, 0); break;
            case (MPCS_GameStartRes or MPCS_GAMESTART_RES, { } place): Start(place); break;
        }
    }

    public void Lose(Place place)
    {
        if (place.IsReserved)
        {
            StandUp(place);
            return;
        }

        table.Visitors.Tell(new MPSC_TimeInfo { bTimerType = TimeInfoBody.TimerType.eTI_LOCK, bTime = (byte)KeepsSeat.TotalSeconds, cSeat = (sbyte)place.Seat });
        StandUpAfter(KeepsSeat, place, () => place.Connection is null);
    }

    public bool Come(Account player, int seat, long chips)
    {
        seat = seat < 0 ? _places.FindFreeForBot() : seat;
        if (seat < 0 || _places[seat] is not null || _places.Of(player) is not null)
        {
            return false;
        }

        var stakes = table.Stakes;
        var place = new Place(seat, new HousePurse(player)) { Chips = (stakes.FixedBuyIn > 0 ? stakes.FixedBuyIn : chips) / stakes.Unit };
        table.Seat(place);
        table.Visitors.Tell((_places.View(place) with { State = place.State | MD_ST_BUYIN_RESERVE }).SatDown(seat, table.Family));
        _cashier.TellChips(place, AccountRequest.Type.eAR_BUYIN);
        table.Wake();
        return true;
    }

    public void Go()
    {
        Place[] bots = [.. _places.Where(place => place is { IsBot: true, Leaves: false })];
        // Whoever plays here wants opponents.
        if (bots.Length > (_places.Any(place => !place.IsBot) ? 2 : 0))
        {
            StandUp(bots[setup.Random.Next(bots.Length)]);
        }
    }

    /// <summary>Whom the dealer can't take out of the hand, he keeps until it is cleared.</summary>
    public void StandUp(Place place)
    {
        place.Leaves = true;
        if (place.IsPlaying)
        {
            table.Withdraw(place);
        }

        if (place is { IsPlaying: false, IsKept: false })
        {
            Free(place);
            table.Wake();
        }
    }

    public void BetweenHands()
    {
        foreach (var place in _places.ToArray())
        {
            switch (place)
            {
                case { Leaves: true }: Free(place); break;
                case { SitsOut: true }: break;
                case { SitsOutNext: true } or { IsAway: true }: Rest(place); break;
            }
        }

        FillUp(_places.Where(place => !place.SitsOut));
    }

    private void SitDown(Connection connection, Account player, int seat, bool buysIn)
    {
        var purse = _cashier.PurseOf(player);
        var code = seat < 0 || seat >= table.Seats ? IDS_FULL_SEATED
            : _places[seat] is not null ? IDS_NOT_EMPTY_SEAT
            : !_cashier.IsEnough(purse) ? IDS_NOT_ENOUGH_MONEY_FOR_SITDOWN
            : IDS_NONE;
        if (code != IDS_NONE)
        {
            connection.Send(Refusal.Of(code));
            return;
        }

        var place = new Place(seat, purse) { Connection = connection, IsReserved = true };
        table.Seat(place);
        table.Visitors.Tell(_places.View(place).SatDown(seat, table.Family));
        if (buysIn)
        {
            BuyIn(place, _cashier.ProposalFor(place));
        }

        OfferChips(place);
        Invite();
    }

    /// <summary>Shows the buy-in to who needs one, and frees the seat if nothing comes of it.</summary>
    private void OfferChips(Place place)
    {
        if (place.IsReserved)
        {
            _cashier.Offer(place);
            StandUpAfter(BuyInTime, place, () => place.IsReserved);
        }
    }

    /// <summary>Each wait has its whole time: that of an earlier one, which he has ended, may run out in the middle of it.</summary>
    private void StandUpAfter(TimeSpan time, Place place, Func<bool> isStillDue)
    {
        var wait = ++place.Waits;
        table.Pace.After(time, () =>
        {
            if (_places.Holds(place) && place.Waits == wait && isStillDue())
            {
                StandUp(place);
            }
        });
    }

    private void BuyIn(Place place, long chips)
    {
        if (!_cashier.Sell(place, chips))
        {
            return;
        }

        table.BoughtIn(place);
        table.Publish();
        if (table.WaitsForStart)
        {
            place.Tell(new MPSC_GameStartReq { cSeat = (sbyte)place.Seat, bShowStartBtn = 1 });
            table.Pace.After(StartTime, () => Start(place));
        }

        table.Wake();
    }

    /// <summary>The player who opened the room starts it.</summary>
    private void Start(Place place)
    {
        if (table.WaitsForStart)
        {
            table.WaitsForStart = false;
            place.Tell(new MPSC_GameStartReq { cSeat = (sbyte)place.Seat });
            table.Wake();
        }
    }

    private void FillUp(params IEnumerable<Place> places)
    {
        Place[] idle = [.. places.Where(place => place is { IsPlaying: false, IsReserved: false })];
        Array.ForEach(idle, _cashier.FillUp);
        var broke = Array.FindAll(idle, place => place.IsBroke);
        if (table.TellsBankrupt && broke.Length > 0)
        {
            table.Visitors.Tell(new MPSC_Bankrupt { dwBankruptSeatMark = broke.Aggregate(0u, (mark, place) => mark | 1u << place.Seat) });
        }

        Array.ForEach(broke, AskForChips);
    }

    /// <summary>Who has too few left buys in again, or goes.</summary>
    private void AskForChips(Place place)
    {
        if (place.IsBot || !_cashier.IsEnough(place.Purse))
        {
            // Clients put up a box for either message.
            if (!table.TellsBankrupt)
            {
                place.Tell(Refusal.Of(IDS_NOT_ENOUGH_MONEY_FOR_HAND));
            }

            Free(place);
            return;
        }

        place.IsReserved = true;
        _places.TellState(place);
        OfferChips(place);
    }

    private void SitOut(Place place, bool isTicked)
    {
        place.SitsOutNext = isTicked;
        if (isTicked && !place.IsPlaying)
        {
            Rest(place);
        }
        else if (!isTicked && (place.SitsOut || place.IsAway))
        {
            (place.SitsOut, place.Missed) = (false, 0);
            _places.TellState(place);
            // Who went broke in his last hand before the pause has not been asked for chips yet.
            FillUp(place);
            table.Wake();
        }
    }

    /// <summary>He sits out until he says that he is back.</summary>
    private void Rest(Place place)
    {
        (place.SitsOut, place.SitsOutNext) = (true, false);
        _places.TellState(place);
    }

    private void Free(Place place)
    {
        place.Purse.GiveBack(place.Chips + place.Bought);
        _places.Remove(place);
        place.TellMoney();
        table.Publish();
        Invite();
    }

    /// <summary>Somebody who sits alone soon gets company.</summary>
    private void Invite()
    {
        if (!NeedsCompany)
        {
            return;
        }

        table.Pace.After(TimeSpan.FromSeconds(1.5 + 2 * setup.Random.NextDouble()), () =>
        {
            if (NeedsCompany && !table.Script.IsClosed)
            {
                Come(setup.Regulars[setup.Random.Next(setup.Regulars.Count)], -1, table.Stakes.UsualBuyIn);
                Invite();
            }
        });
    }
}
