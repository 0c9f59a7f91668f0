/*
 * Keeps the seats: who sits where, with how many chips, and whether he plays the next hand. People
 * come in through SitDown and BuyIn, bots through Come, and both leave through StandUp, which ends
 * in Free at once or, for a player who may still win, after the hand. Chips move between the purse
 * and the place, and every change is told to the table. Many of these steps end with Wake or
 * Invite, so that a hand starts or a bot joins as soon as that is possible.
 */
using Skivo.House.Accounts;
using Skivo.House.Net;
using Skivo.House.Rules;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.House.Games;

/// <summary>Sitting down, buying chips, sitting out and leaving.</summary>
internal sealed partial class BettingTable
{
    private static readonly TimeSpan BuyInTime = TimeSpan.FromSeconds(VLDefineMC.MD_BUYIN_CANCEL_TIME);

    /// <summary>
    /// Stakes are kept in account chips, while the table counts in units: 5,000 with a unit of
    /// 1,000 is 5 here.
    /// </summary>
    private long LeastBuyIn => Stakes.LeastBuyIn / _unit;

    private long UsualBuyIn => Stakes.UsualBuyIn / _unit;

    private long MostBuyIn => Stakes.MostBuyIn / _unit;

    /// <summary>
    /// Seats a bot that plays for the given account; a negative seat means any free one. False
    /// means that the table is full, the seat is taken or the account already sits here.
    /// </summary>
    public override bool Come(Account player, int seat, long chips)
    {
        lock (Gate)
        {
            seat = seat < 0 ? FreeSeat(-1) : seat;
            if (seat < 0 || _places[seat] is not null || PlaceOf(player) is not null)
            {
                return false;
            }

            // Chosen by account number, so the same account keeps the same style at each visit.
            var style = BotStyle.All[player.Number % BotStyle.All.Count];
            var place = new Place(seat, new HousePurse(player), new Bot(style, _random))
            {
                Chips = Stakes.FixedBuyIn > 0 ? UsualBuyIn : chips / _unit, IsReserved = false, WaitsForBigBlind = _random.Next(2) == 0,
            };
            _places[seat] = place;
            // The seat is first shown as reserved; TellChips then sends the chips and the real
            // state.
            Tell(place.View(place.State | MD_ST_BUYIN_RESERVE, WinningRate(player)).SatDown(seat, Family));
            TellChips(place, AccountRequest.Type.eAR_BUYIN);
            Publish();
            Wake();
            return true;
        }
    }

    public override void Go()
    {
        lock (Gate)
        {
            Place[] bots = [.. Players.Where(place => place.Bot is not null && !place.Leaves)];
            // Whoever plays here wants opponents.
            if (bots.Length == 0 || (bots.Length <= 2 && Players.Any(place => place.Bot is null)))
            {
                return;
            }

            // With a person at the table the last two bots stay, so one of them goes only if there
            // are three or more. Without a person any of them may go.
            StandUp(bots[_random.Next(bots.Length)]);
        }
    }

    /// <summary>
    /// Gives the wanted seat if it exists and is free, otherwise a random free one, or -1 when the
    /// table is full.
    /// </summary>
    private int FreeSeat(int wanted)
    {
        if (wanted >= 0 && wanted < Seats && _places[wanted] is null)
        {
            return wanted;
        }

        int[] free = [.. Enumerable.Range(0, Seats).Where(seat => _places[seat] is null)];
        return free.Length == 0 ? -1 : free[_random.Next(free.Length)];
    }

    private void SitDown(Connection connection, Account player, int seat, bool buysIn)
    {
        var purse = Club != 0 ? _setup.Clubs.Open(Club, player) : new AccountPurse(player, _unit);
        // The first reason that applies is sent. The range has to be tested first, because the
        // next test uses the seat as an index.
        var code = seat < 0 || seat >= Seats ? VLDefineString.IDS_FULL_SEATED
            : _places[seat] is not null ? VLDefineString.IDS_NOT_EMPTY_SEAT
            : purse.Money < LeastBuyIn ? VLDefineString.IDS_NOT_ENOUGH_MONEY_FOR_SITDOWN
            : VLDefineString.IDS_NONE;
        if (code != VLDefineString.IDS_NONE)
        {
            Refuse(connection, code);
            return;
        }

        var place = new Place(seat, purse, null) { Connection = connection };
        _places[seat] = place;
        Tell(place.View(place.State, WinningRate(player)).SatDown(seat, Family));
        Publish();
        if (buysIn)
        {
            BuyIn(place, Math.Min(UsualBuyIn, purse.Money));
        }

        // A successful BuyIn has cleared IsReserved, so the offer goes only to those who still
        // have no chips.
        if (place.IsReserved)
        {
            OfferChips(place);
        }

        Invite();
    }

    private static void Refuse(Connection? connection, uint code) =>
        connection?.Send(new MPBT_SysError { bType = SysErrorBody.Type.eSE_DISPLAY, dwCode = code });

    /// <summary>Shows the buy-in and frees the seat if nothing comes of it.</summary>
    private void OfferChips(Place place)
    {
        BuyinInfoBody offer = Family == Family.Velora ? new MPSC_BuyinInfo() : new MPSC_BUYIN_INFO();
        (offer.bType, offer.cSeat) = (BuyinInfoBody.Type.eBI_NORMAL, (sbyte)place.Seat);
        (offer.n64Max, offer.n64Min, offer.n64Account) = (MostBuyIn, LeastBuyIn, place.Purse.Money);
        offer.n64DefaultBuyinAccount = Math.Min(UsualBuyIn, place.Purse.Money);
        place.Connection?.Send(offer);
        After(BuyInTime, () =>
        {
            // By now the player may have bought chips or the seat may have changed hands; then the
            // timer must do nothing.
            if (place.IsReserved && _places[place.Seat] == place)
            {
                StandUp(place);
            }
        });
    }

    private void BuyIn(Place place, long chips)
    {
        // Both limits apply to the whole stack: with a most of 1,000 and 400 on the table, 600
        // more is accepted and 601 is refused. The purse comes last, so that a refused sum is
        // never taken.
        if (place.Chips + chips > MostBuyIn || place.Chips + chips < LeastBuyIn || !place.Purse.Take(chips))
        {
            Refuse(place.Connection, VLDefineString.IDS_BUYIN_FAIL_FOR_MONEY_OVER);
            return;
        }

        // Added to Chips now, they would be lost, because Settle replaces Chips with the stack of
        // the hand and reckons the gain from the difference. FillUp adds them later.
        if (IsPlaying(place))
        {
            // Chips bought during a hand come to the table after it.
            place.Bought += chips;
            return;
        }

        place.Chips += chips;
        var isFirst = place.IsReserved;
        place.IsReserved = false;
        TellChips(place, isFirst ? AccountRequest.Type.eAR_BUYIN : AccountRequest.Type.eAR_REBUY);
        TellMoney(place);
        if (place.IsNew && _hand is not null && _wire.WaitForBigBlind(true, false) is { } wait)
        {
            place.Connection?.Send(wait);
        }

        Publish();
        OfferStart(place);
        Wake();
    }

    /// <summary>Everybody sees the new chips, and that the seat is ready.</summary>
    private void TellChips(Place place, AccountRequest.Type type)
    {
        // Whoever comes during a hand is told at its end what has changed since now.
        if (_shownChips.Length > 0)
        {
            _shownChips[place.Seat] = place.Chips;
        }

        Tell(Family == Family.Velora
            ? new MPSC_AccountCashRes
            {
                bType = (MPSC_AccountCashRes.Type)type, cSeat = (sbyte)place.Seat, nUserNo = place.Player.Number, n64Cash = place.Chips,
                n64TotalAccount = place.Bot is null ? place.Purse.Money : 0,
            }
            : new MPSC_CHANGE_INPLAYMONEY { cSeatIdx = (sbyte)place.Seat, n64InplayMoney = place.Chips });
        Tell(new MPSC_SeatInfo { cSeat = (sbyte)place.Seat, dwSeatState = place.State });
    }

    private void TellMoney(Place place)
    {
        var balance = place.Player.Balance;
        // The club is tested first, so at a club table either family gets the club account. The
        // condition after it holds in any case and only gives the account a name.
        place.Connection?.Send(this switch
        {
            { Club: not 0 } when _setup.Clubs.Of(Club, place.Player) is var club =>
                new MPSC_ChangeClubAccount { n64TotalClubAccount = club.Money, n64TotalClubPlayMoney = club.InPlay },
            { Family: Family.Velora } => new MPSC_ChangeAccount { account_info = WireRecords.Fill(new MS_AccountInfo(), place.Player) },
            _ => new MPSC_VL_CHANGE_ACCOUNT
            {
                nAccountSeqNo = balance.Sequence, n64TotalAccount = balance.Chips / _unit, n64TotalPlayMoney = balance.InPlay / _unit,
                bUserLevel = (byte)balance.Level,
            },
        });
    }

    private void StandUp(Place place, SelectBody.Type why = SelectBody.Type.eSELECT_BY_CLOSE_REQUEST)
    {
        // Set before anything else, so that Clear frees the seat if it has to stay until the end
        // of the hand.
        place.Leaves = true;
        if (IsPlaying(place))
        {
            Play(why, hand => hand.Leave(place.Seat));
            // Who is all in may still win; his seat stays until the end of the hand.
            if (IsPlaying(place) && !_hand!.Seats[place.Seat]!.Folded)
            {
                return;
            }

            // Counts what is left to a player who folded. If his leaving ended the hand and
            // TellResult has counted him, this does nothing.
            Settle(place);
        }

        Free(place);
    }

    private void Free(Place place)
    {
        // Makes a second call harmless: the purse gets the chips back only once.
        if (_places[place.Seat] != place)
        {
            return;
        }

        place.Purse.GiveBack(place.Chips + place.Bought);
        _places[place.Seat] = null;
        Tell(new MPSC_SeatInfo { cSeat = (sbyte)place.Seat, dwSeatState = MD_ST_NONE });
        TellMoney(place);
        Publish();
        Invite();
        Wake();
    }

    private void Tick(Place place, CheckOptionBody option)
    {
        var isTicked = option.bCheck != 0;
        Tell(_wire.Ticked(place.Seat, option.bType, isTicked));
        if (option.bType == CheckOptionBody.Type.eCI_WAITFORBB)
        {
            place.WaitsForBigBlind = isTicked;
        }

        if (option.bType != CheckOptionBody.Type.eCI_SITOUTNEXTHAND)
        {
            return;
        }

        place.SitsOutNext = isTicked;
        if (isTicked)
        {
            // During a hand only the wish is noted, and Clear lets him sit out afterwards.
            if (!IsPlaying(place))
            {
                SitOut(place);
            }

            return;
        }

        // Read before the reset below; the seat's state is told only if he really was out.
        var wasOut = place.SitsOut || place.Missed >= 2;
        (place.SitsOut, place.Missed) = (false, 0);
        if (wasOut)
        {
            Tell(new MPSC_SeatInfo { cSeat = (sbyte)place.Seat, dwSeatState = StateOf(place) });
        }

        Wake();
    }

    private void SitOut(Place place)
    {
        (place.SitsOut, place.SitsOutNext) = (true, false);
        Tell(new MPSC_SeatInfo { cSeat = (sbyte)place.Seat, dwSeatState = MD_ST_SITOUT });
    }

    /// <summary>Somebody who sits alone soon gets company.</summary>
    private void Invite()
    {
        if (Players.Count() >= Math.Min(3, Seats) || !Players.Any(place => place.Bot is null))
        {
            return;
        }

        // Waits between 1.5 and 3.5 seconds. Seats may fill or empty meanwhile, so the same
        // conditions are tested again inside.
        After(TimeSpan.FromSeconds(1.5 + 2 * _random.NextDouble()), () =>
        {
            if (Players.Count() >= Math.Min(3, Seats) || !Players.Any(place => place.Bot is null) || Script.IsClosed)
            {
                return;
            }

            // Come expects account chips and divides by the unit, hence the multiplication. It may
            // refuse a regular who already sits here; the next Invite then tries again.
            Come(_setup.Regulars[_random.Next(_setup.Regulars.Count)], -1, UsualBuyIn * _unit);
            Invite();
        });
    }
}
