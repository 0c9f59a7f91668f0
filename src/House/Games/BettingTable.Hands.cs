/*
 * Runs the table from one hand to the next. Wake checks whether a hand can start and schedules
 * Begin, which picks the seats, makes the Hand and starts it. Play then passes each move to the
 * Hand and tells the events that come back, and once the hand is over End asks the visitors to
 * confirm. Clear removes the hand, frees or refills seats and calls Wake again. The fields _hand,
 * _isReady and _stage say which step the table is in, so a change to one of them must keep the
 * tests in Wake, IsPlaying and ConfirmEnd true.
 */
using Skivo.Cards;
using Skivo.House.Net;
using Skivo.House.Rules;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.House.Games;

/// <summary>From the start of a hand to the start of the next.</summary>
internal sealed partial class BettingTable
{
    private const byte ReadySeconds = 2;

    /// <summary>The effects of a win take so long from the first pot on.</summary>
    private static readonly TimeSpan WinEffects = TimeSpan.FromSeconds(5), LongestConfirmation = TimeSpan.FromSeconds(5);

    private readonly DealerButton _button = new();
    /// <summary>
    /// End fills this with the connections of all visitors; ConfirmEnd takes them out one by one.
    /// </summary>
    private readonly HashSet<Connection> _toConfirm = [];
    private Hand? _hand;
    /// <summary>
    /// Begin raises this by one for each hand. A place takes part in the hand while its own Stage
    /// equals it; Settle puts that Stage back to 0.
    /// </summary>
    private uint _stage;
    private uint _state;
    private int _dealer = -1;
    /// <summary>
    /// True from the moment Begin is scheduled until it runs, and again while Clear goes through
    /// the seats. In both spans Wake does nothing.
    /// </summary>
    private bool _isReady;
    private DateTimeOffset _paidAt;

    /// <summary>
    /// False as soon as the hand is over, although _hand stays set until Clear. A player who has
    /// been settled isn't playing either, even if the others play on.
    /// </summary>
    private bool IsPlaying(Place place) => _hand is { Waiting: not HandWait.Over } && place.Stage == _stage;

    /// <summary>Bots don't begin without the only person at the table while he chooses his chips.</summary>
    private bool WaitsForBuyIn => Players.Any(place => place.IsReserved) && !Players.Any(place => place is { Bot: null, CanPlay: true });

    /// <summary>Starts the next hand if there is somebody to play and somebody to see it.</summary>
    private void Wake()
    {
        // Wake is called after many kinds of change, so it has to do nothing when a hand is under
        // way, already scheduled or not possible yet.
        if (_hand is not null || _isReady || _visitors.Count == 0 || WaitsForStart || WaitsForBuyIn || Players.Count(place => place.CanPlay) < 2)
        {
            return;
        }

        _isReady = true;
        if (Family == Skivo.Protocol.Family.Velora)
        {
            Tell(new MPSC_StageReady { bWaitTime = ReadySeconds });
        }

        Next(Lag + TimeSpan.FromSeconds(ReadySeconds), Begin);
    }

    private void Begin()
    {
        // Reset before the first return, so that an attempt that comes to nothing leaves the table
        // open for the next Wake.
        _isReady = false;
        if (WaitsForBuyIn)
        {
            return;
        }

        // The position in the list is the seat number, and null stands for a seat that is empty or
        // can't play.
        var seating = _button.Next([.. _places.Select(place => place?.CanPlay == true ? new WaitingPlayer(place.Chips, place.IsNew, place.WaitsForBigBlind) : null)],
            _rules.Game != Game.Stud);
        if (seating is null)
        {
            return;
        }

        _hand = new Hand(_rules, seating, new Deck(_random, _rules.Ranking, Script.NextDeck()));
        (_stage, _dealer) = (_stage + 1, seating.Dealer);
        ForgetHand();
        Tell(new MPSC_StageInfo { dwStageNo = _stage, cDealerSeat = (sbyte)_dealer, dwSeatedMark = seating.SeatedMark }, 0.8);
        TellState(VLDefineTableState.HO_STATE_START_TIME);
        // SeatedMark has one bit for each seat: binary 101 means that seats 0 and 2 are dealt in.
        // Only they get the new stage number, and IsPlaying and Settle go by it.
        foreach (var place in Players.Where(place => (seating.SeatedMark >> place.Seat & 1) != 0))
        {
            // Must come before IsNew is cleared below, or nobody would get this message.
            if (place.IsNew && place.Connection is { } connection && _wire.WaitForBigBlind(false, false) is { } wait)
            {
                connection.Send(wait);
            }

            (place.Stage, place.IsNew) = (_stage, false);
        }

        Play(SelectBody.Type.eSELECT_BY_USER, hand => hand.Start());
    }

    /// <summary>Lets the hand go on and tells what happens. An answer that the rules don't allow changes nothing.</summary>
    private bool Play(SelectBody.Type why, Func<Hand, IReadOnlyList<HandEvent>> move)
    {
        // Without a hand, or when the move brings no events, the caller gets false and nobody is
        // told anything.
        if (_hand is not { } hand || move(hand) is not { Count: > 0 } events)
        {
            return false;
        }

        foreach (var happened in events)
        {
            Tell(happened, why);
        }

        // Tested only after all events are told, so that the clients have the result before End
        // asks them to confirm it.
        if (hand.Waiting == HandWait.Over)
        {
            End();
        }

        return true;
    }

    private void TellState(uint state, double seconds = 0)
    {
        _state = state;
        Tell(new MPSC_TableState { dwTableState = state }, seconds);
    }

    /// <summary>A player's part in the hand is over: his chips are counted.</summary>
    private void Settle(Place place)
    {
        // Stage is set to 0 below, so a second call for the same hand does nothing. Someone who
        // left early is settled by StandUp and passed over by TellResult.
        if (place.Stage != _stage || _hand?.Seats[place.Seat] is not { } seat)
        {
            return;
        }

        // Chips still holds the count from before the hand. With 1,000 before and a stack of 700
        // the gain is -300; the purse gets the loss, while the records get 0 as the amount won.
        var gain = seat.Stack - place.Chips;
        place.Stage = 0;
        place.Chips = seat.Stack;
        place.Income += gain;
        place.Purse.Play(gain);
        _setup.Records.Add(place.Player, _rules.Game, _rules.Ranking == Ranking.SixPlus, Math.Max(0, gain) * _unit, _foldedIn[place.Seat]);
    }

    private void TellResult(HandEvent.Ended ended)
    {
        // Seats that somebody left during the hand belong to nobody or to somebody else by now.
        bool[] played = [.. _places.Select(place => place?.Stage == _stage)];
        long[] shown = [.. _places.Select((place, seat) => played[seat] ? _shownChips[seat] : place?.Chips ?? 0)];
        // A fixed list, taken before Settle sets each Stage to 0; the same query run afterwards
        // would find nobody.
        Place[] players = [.. Players.Where(place => place.Stage == _stage)];
        Array.ForEach(players, Settle);
        Tell(_wire.Result(ended with
        {
            Stacks = [.. _places.Select(place => place?.Chips ?? 0)],
            Gains = [.. ended.Gains.Select((gain, seat) => played[seat] ? gain : 0)],
        }, shown));
        TellLevels(players);
        // Each viewer gets his own cards and those that were shown; the other seats get an empty
        // list.
        TellEach(own => _wire.Muck([.. _hand!.Seats.Select((player, seat) => player is not null && (player.Shown || seat == own) ? player.Cards : [])]));
        foreach (var place in players)
        {
            TellMoney(place);
        }

        if (Family == Skivo.Protocol.Family.Quarmel)
        {
            var changed = new MPSC_HO_ACCOUNT_ANI();
            ended.Gains.Select(gain => gain == 0 ? (byte)0 : (byte)1).ToArray().CopyTo(changed.bAccountChanged, 0);
            Tell(changed);
        }
    }

    private void TellLevels(Place[] players)
    {
        var bonuses = new long[Seats];
        foreach (var place in players)
        {
            if (place.Bot is not null)
            {
                // Bots have no account to grow, but now and then somebody at the table should rise.
                if (_random.Next(400) == 0)
                {
                    place.Level++;
                }

                continue;
            }

            // A big blind of 2,000,000 gives 100 + 2,000 = 2,100 points. From 10,000,000 on it
            // stays at 10,100.
            place.Player.Change(points: 100 + Math.Min(10_000, Stakes.BigBlind / 1_000));
            var level = (byte)place.Player.Balance.Level;
            if (level > place.Level)
            {
                // Reckoned in the table's units and rounded down, then multiplied back for the
                // account, so both show the same sum. At level 5 with a unit of 1,000 that is 50
                // at the table and 50,000 in the account. A rise of several levels at once pays
                // only for the last one.
                bonuses[place.Seat] = 10_000L * level / _unit;
                place.Player.Change(chips: bonuses[place.Seat] * _unit);
            }

            place.Level = level;
        }

        byte[] levels = [.. _places.Select(place => place?.Level ?? 0)], rates = [.. _places.Select(place => place is null ? (byte)0 : WinningRate(place.Player))];
        // Who only watches has a negative seat and gets a bonus of 0.
        TellEach(own => _wire.Levels(levels, rates, own < 0 ? 0 : bonuses[own]));
    }

    private void End()
    {
        Tell(new MPSC_StageEndReq(), 2);
        _toConfirm.Clear();
        _toConfirm.UnionWith(_visitors.Keys);
        // The limit if confirmations are missing: a client that doesn't answer can't hold the
        // table up for good.
        Next(Lag + LongestConfirmation, Clear);
    }

    private void ConfirmEnd(Connection connection)
    {
        // Remove is false for a connection that wasn't asked or has confirmed already, so only the
        // last one awaited gets past this line.
        if (_hand?.Waiting != HandWait.Over || !_toConfirm.Remove(connection) || _toConfirm.Count > 0)
        {
            return;
        }

        var left = _paidAt + WinEffects - _clock.GetUtcNow();
        // If the win was paid 3 seconds ago, 2 seconds are left for the effects; after 7 seconds
        // the rest would be negative and becomes zero.
        Next(left > TimeSpan.Zero ? left : TimeSpan.Zero, Clear);
    }

    private void Clear()
    {
        Tell(new MPSC_StageClear());
        // Whoever leaves now must not wake the table before the others have their chips.
        (_hand, _state, _isReady) = (null, VLDefineTableState.HO_STATE_NONE, true);
        // A copy, because Free empties seats while the loop runs.
        foreach (var place in Players.ToArray())
        {
            if (place.Leaves)
            {
                Free(place);
            }
            else if (place.SitsOutNext)
            {
                SitOut(place);
            }
            else if (place is { Bot: null, Missed: >= 2 })
            {
                RestAway(place);
            }

            // Does nothing for a seat that was just freed or sits out, so it can follow each of
            // the branches above.
            FillUp(place);
        }

        _isReady = false;
        Publish();
        Wake();
    }

    /// <summary>Who missed two turns sits out until he says that he is back.</summary>
    private void RestAway(Place place)
    {
        place.SitsOut = true;
        Tell(new MPSC_SeatInfo { cSeat = (sbyte)place.Seat, dwSeatState = MD_ST_SITOUT | MD_ST_SELECT_TIMEOVER });
    }

    private void FillUp(Place place)
    {
        if (_places[place.Seat] != place || place.SitsOut)
        {
            return;
        }

        // People who rebuy by themselves are filled up to the usual buy-in once they are low
        // enough: with 1,000 as usual and 30 percent, a stack of 300 gets 700 more. Bots rebuy
        // only when they have nothing, and then seven times in ten.
        var missing = UsualBuyIn - place.Chips;
        // These chips were taken from the purse when they were bought, so nothing is taken here.
        if (place.Bought > 0)
        {
            (place.Chips, place.Bought) = (place.Chips + place.Bought, 0);
            TellChips(place, AccountRequest.Type.eAR_REBUY);
        }
        else if (missing > 0 && (place.Bot is not null ? place.Chips == 0 && _random.Next(10) < 7
            : place.RebuysByItself && place.Chips * 100 <= UsualBuyIn * place.RebuyPercent) && place.Purse.Take(missing))
        {
            place.Chips += missing;
            TellChips(place, AccountRequest.Type.eAR_REBUY);
            TellMoney(place);
        }
        else if (place.Chips == 0 && place.Bot is not null)
        {
            Free(place);
        }
        else if (place.Chips == 0 && place.Purse.Money < LeastBuyIn)
        {
            Refuse(place.Connection, VLDefineString.IDS_NOT_ENOUGH_MONEY_FOR_HAND);
            Free(place);
        }
        else if (place.Chips == 0 && !place.IsReserved)
        {
            // Reserves the seat again while the player chooses; the timer in OfferChips frees it
            // if he doesn't buy.
            place.IsReserved = true;
            Tell(new MPSC_SeatInfo { cSeat = (sbyte)place.Seat, dwSeatState = place.State });
            OfferChips(place);
        }
    }

    /// <summary>Who comes to a resting table finds a hand under way.</summary>
    private void WarmUp()
    {
        if (_hand is not null || _isReady || WaitsForStart || !Script.IsEmpty || Players.Count(place => place.CanPlay) < 2)
        {
            return;
        }

        Begin();
        // Makes up to seven moves and stops early when no bot is to act.
        for (var moves = _random.Next(8); moves > 0 && _hand?.Turn is { } offer && _places[offer.Seat]?.Bot is { } bot; moves--)
        {
            var move = bot.Decide(BotView.Of(_hand));
            Play(SelectBody.Type.eSELECT_BY_USER, hand => hand.Act(offer.Seat, move.Button, move.Amount));
        }

        if (_hand?.Waiting == HandWait.Over)
        {
            // Nobody has seen this hand, so it is cleared at once without asking for confirmation.
            Clear();
        }
    }

    /// <summary>The player who opened the table may start it.</summary>
    private void OfferStart(Place place)
    {
        if (!WaitsForStart)
        {
            return;
        }

        place.Connection?.Send(new MPSC_GameStartReq { cSeat = (sbyte)place.Seat, bShowStartBtn = 1 });
        // The table starts by itself after 20 seconds. StartByHand tests WaitsForStart again, so a
        // timer that runs out after the start does nothing.
        After(TimeSpan.FromSeconds(20), () => StartByHand(place));
    }

    private void StartByHand(Place place)
    {
        if (!WaitsForStart)
        {
            return;
        }

        WaitsForStart = false;
        place.Connection?.Send(new MPSC_GameStartReq { cSeat = (sbyte)place.Seat });
        Wake();
    }
}
