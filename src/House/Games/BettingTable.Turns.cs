/*
 * Puts questions to players and bots and turns an answer, a silence or a bot's choice into a step
 * of the hand through Play. Ask raises _actionId, and answers, timeouts and time bank requests
 * bring an id back, so IsTurn can drop those that belong to an earlier question. Waiting is
 * planned with Next, where a newer plan replaces the older one. Insurance and the showing of cards
 * after a hand have checks of their own, against what the hand is waiting for.
 */
using Skivo.House.Rules;
using Skivo.Protocol.GameCommon;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.House.Games;

/// <summary>Questions to players, and their answers.</summary>
internal sealed partial class BettingTable
{
    private const byte InsuranceSeconds = 10;

    /// <summary>Clients count from the moment at which they show the clock, which may be a little late.</summary>
    private static readonly TimeSpan Grace = TimeSpan.FromSeconds(3);

    private uint _actionId;
    /// <summary>
    /// When the player's time is up by the clients' clock, without Grace. View works out
    /// SecondsLeft from it.
    /// </summary>
    private DateTimeOffset _turnEnds;

    private byte SelectSeconds => (Options & MD_GAME_TYPE2_HIGHSPEED) != 0 ? (byte)8 : (byte)15;

    private void Ask(Offer offer)
    {
        var place = _places[offer.Seat]!;
        _actionId++;
        TellPreselects();
        Tell(new MPSC_TimeInfo { bTimerType = TimeInfoBody.TimerType.eTI_NORMAL, bTime = SelectSeconds, cSeat = (sbyte)offer.Seat });
        // Read after the Tell above, so Lag includes the time clients need for that message. With
        // 2 seconds of Lag and 15 to choose, the turn ends 17 seconds from now.
        _turnEnds = _clock.GetUtcNow() + Lag + TimeSpan.FromSeconds(SelectSeconds);
        if (place.Bot is { } bot)
        {
            // A move planned in the Script goes before the bot's own choice.
            var move = Script.NextMove(offer.Seat) is { } planned
                ? new BotMove(planned.Button, planned.Amount, TimeSpan.FromSeconds(1))
                : Decide(bot);
            Next(Lag + move.Thinking, () =>
            {
                Play(SelectBody.Type.eSELECT_BY_USER, hand => hand.Act(offer.Seat, move.Button, move.Amount));
                DropAsPlanned();
            });
            return;
        }

        // This only announces the bank. It starts to run in StartTimeBank, when the client asks
        // for it.
        if (place is { TimeBank: > 0, IsAway: false })
        {
            Tell(new MPSC_TimeBankUseInfo { bTime = (byte)place.TimeBank, cSeat = (sbyte)place.Seat });
            place.Connection?.Send(new MPSC_TimeBankUseReq { bTime = (byte)place.TimeBank });
        }

        place.Connection?.Send(_wire.Prompt(offer, _actionId));
        // Copied because the step below runs later and would otherwise read the field as it is
        // then, perhaps already raised for another question.
        var id = _actionId;
        // A player whose connection is lost gets his whole time to come back; one who is just away doesn't keep the others waiting.
        Next(place.Missed >= 2 ? Lag + TimeSpan.FromSeconds(1) : Lag + TimeSpan.FromSeconds(SelectSeconds) + Grace, () => MissTurn(place, id));
    }

    /// <summary>Bots among themselves don't keep people waiting, least of all one who has had no cards yet.</summary>
    private BotMove Decide(Bot bot)
    {
        var view = BotView.Of(_hand!);
        Place[] people = [.. Players.Where(place => place is { Bot: null, SitsOut: false })];
        // Bots take their normal time if no person is at the table or one still holds cards.
        if (people.Length == 0 || people.Any(place => IsPlaying(place) && !_hand!.Seats[place.Seat]!.Folded))
        {
            return bot.Decide(view);
        }

        // Here no person holds live cards. If all were dealt in, all have folded and bots hurry;
        // if one folded and another has just sat down, the newcomer is waiting and Finish is used.
        return people.All(IsPlaying) ? bot.DecideQuickly(view) : bot.Finish(view);
    }

    private void DropAsPlanned()
    {
        if (!Script.NextDrops())
        {
            return;
        }

        foreach (var connection in _visitors.Keys)
        {
            connection.Close();
        }
    }

    private void TellPreselects()
    {
        uint[] masks = [.. Enumerable.Range(0, Seats).Select(seat => (uint)_hand!.PreselectOf(seat))];
        // Sent only on a change. ForgetHand leaves zeros here, so a first set of empty masks is
        // not sent either.
        if (masks.SequenceEqual(_preselects))
        {
            return;
        }

        _preselects = masks;
        if (_wire.Preselects(masks) is { } message)
        {
            Tell(message);
        }
    }

    /// <summary>
    /// Between hands the seat is null and equals no seat, so nothing counts as a turn.
    /// </summary>
    private bool IsTurn(Place place, uint id) => id == _actionId && _hand?.Turn?.Seat == place.Seat;

    private void Answer(Place place, uint id, Buttons buttons, long amount)
    {
        // The count of missed turns goes back to 0 only if Play returns true; a stale or refused
        // answer leaves it alone.
        if (IsTurn(place, id) && Play(SelectBody.Type.eSELECT_BY_USER, hand => hand.Act(place.Seat, buttons, amount)))
        {
            place.Missed = 0;
        }
    }

    private void MissTurn(Place place, uint id)
    {
        if (!IsTurn(place, id))
        {
            return;
        }

        // Raised before Play, so that whatever Play sets off already sees the new count.
        place.Missed++;
        Play(SelectBody.Type.eSELECT_BY_TIMEOUT, hand => hand.TimeOut());
        // StateOf adds the time-over flag from 2 missed turns on, so the seat's state is told just
        // when the count gets there, not at each later miss.
        if (place.Missed == 2)
        {
            Tell(new MPSC_SeatInfo { cSeat = (sbyte)place.Seat, dwSeatState = StateOf(place) });
        }
    }

    private void StartTimeBank(Place place, uint id)
    {
        if (!IsTurn(place, id) || place.TimeBank == 0)
        {
            return;
        }

        var time = TimeSpan.FromSeconds(place.TimeBank);
        _turnEnds = _clock.GetUtcNow() + time;
        // Replaces the timeout planned by Ask, so from here only the bank's time counts.
        Next(time + Grace, () =>
        {
            place.TimeBank = 0;
            MissTurn(place, id);
        });
    }

    private void TellInsurance(HandEvent happened)
    {
        switch (happened)
        {
            case HandEvent.InsuranceOffered offer:
                Tell(new MPSC_AllinInsuranceToolTip { cSeat = (sbyte)offer.Seat, bShow = 1 });
                var place = _places[offer.Seat];
                place?.Connection?.Send(new MPSC_AllinInsuranceReq { n64Pay = offer.Premium, n64Guarantee = offer.Guarantee, bSelectionSeconds = InsuranceSeconds });
                var bot = place?.Bot;
                // A bot answers after its hesitation. For a person this step is the timeout after
                // 10 + 3 seconds, and without a bot the answer is no.
                Next(Lag + (bot?.Hesitate() ?? TimeSpan.FromSeconds(InsuranceSeconds) + Grace),
                    () => Play(SelectBody.Type.eSELECT_BY_USER, hand => hand.AnswerInsurance(bot?.BuysInsurance() == true)));
                break;
            case HandEvent.InsuranceAnswered answered:
                Tell(new MPSC_AllinInsuranceToolTip { cSeat = (sbyte)answered.Seat });
                break;
            case HandEvent.InsurancePaid paid:
                Tell(new MPSC_AllinInsuranceResult { cSeat = (sbyte)paid.Seat, n64Guarantee = paid.Guarantee });
                break;
        }
    }

    private void AnswerInsurance(Place place, bool buys)
    {
        // An answer counts only from the insured seat and while the hand waits for it; a late one
        // is ignored.
        if (_hand is { Waiting: HandWait.Insurance } hand && hand.Insured == place.Seat)
        {
            Play(SelectBody.Type.eSELECT_BY_USER, hand => hand.AnswerInsurance(buys));
        }
    }

    /// <summary>Players may show what nobody had to see; bots are sometimes proud of a bluff.</summary>
    private void OfferShow(HandEvent.ShowOffered offer)
    {
        if (_places[offer.Seat] is not { } place)
        {
            return;
        }

        if (place.Bot is null)
        {
            place.Connection?.Send(_wire.Show(offer.Seat, MD_BTN_SHOWCARDS | (offer.Winner ? MD_BTN_YOUWONDONTSHOW : MD_BTN_YOULOSTMUCK), true));
        }
        else if (offer.Winner && _random.Next(12) == 0)
        {
            // A winning bot shows its cards about once in 12 offers.
            Uncover(offer.Seat);
        }
    }

    private void ShowCards(Place place, ShowAnswer answer)
    {
        // Refuses answers for another stage, from seats not in the hand, from folded hands and
        // from cards already shown.
        if (_hand is not { Waiting: HandWait.Over } hand || answer.dwStageNo != _stage || hand.Seats[place.Seat] is not { Folded: false, Shown: false })
        {
            return;
        }

        Tell(_wire.Show(place.Seat, answer.dwBtnFlags, false));
        if ((answer.dwBtnFlags & MD_BTN_SHOWCARDS) != 0)
        {
            Uncover(place.Seat);
        }
    }

    private void Uncover(int seat)
    {
        var player = _hand!.Seats[seat]!;
        // Marks the cards as open, so Visible gives them to those who enter later and ShowCards
        // does not show them again.
        player.Shown = true;
        TellCards(seat, player.Cards);
    }
}
