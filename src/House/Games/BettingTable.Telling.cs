/*
 * Turns each event of a running hand into messages for the visitors and keeps, per seat and per
 * board, the little state that this takes. Events enter through the switch in Tell, which updates
 * that state first and then sends, since later messages are worked out from it. The seconds given
 * with a message reach Pace, which moves _shownAt; Lag is read from there and delays turns and
 * payments. ForgetHand puts the state back to its start, with arrays sized to the seats.
 */
using Skivo.Cards;
using Skivo.House.Rules;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;

namespace Skivo.House.Games;

/// <summary>Turns what happens in a hand into messages, each with the time that clients take to show it.</summary>
internal sealed partial class BettingTable
{
    /// <summary>
    /// One list for each run. The second stays empty unless the hand is run twice.
    /// </summary>
    private readonly List<byte>[] _boards = [[], []];
    /// <summary>
    /// By seat, the value of _round at the fold, or -1 while the seat has not folded.
    /// </summary>
    private int[] _foldedIn = [];
    private long[] _shownChips = [];
    private uint[] _preselects = [];
    private long[] _pots = [];
    /// <summary>
    /// True from a player's action until pots are next told, so EndRound knows whether clients
    /// still wait for them.
    /// </summary>
    private bool _hasActed;
    private int _round;
    /// <summary>
    /// Index into _boards of the run being dealt: 0, then 1 once TellRound sees the second run
    /// begin.
    /// </summary>
    private int _run;
    private bool _isBattle;

    private void ForgetHand()
    {
        Array.ForEach(_boards, board => board.Clear());
        _foldedIn = [.. Enumerable.Repeat(-1, Seats)];
        _shownChips = [.. _places.Select(place => place?.Chips ?? 0)];
        _preselects = new uint[Seats];
        (_pots, _hasActed, _round, _run, _isBattle) = ([], false, 0, 0, false);
    }

    private void Tell(HandEvent happened, SelectBody.Type why)
    {
        switch (happened)
        {
            case HandEvent.AntesPaid antes:
                // A seat without an ante keeps the chips shown before; the others take the stack
                // left after paying.
                _shownChips = [.. antes.Stacks.Select((stack, seat) => antes.Antes[seat] > 0 ? stack : _shownChips[seat])];
                TellState(_wire.AnteState);
                Tell(_wire.Antes(antes), 0.6 * antes.Antes.Count(ante => ante > 0));
                break;
            case HandEvent.BlindPaid blind:
                _shownChips[blind.Seat] = blind.Stack;
                // Told only if the table is not in this state yet, so a second blind that finds it
                // there does not repeat it.
                if (_state != VLDefineTableState.HO_STATE_BLIND && _rules.Game != Game.Stud)
                {
                    TellState(VLDefineTableState.HO_STATE_BLIND);
                }

                if (_wire.Blind(blind) is { } message)
                {
                    Tell(message, 0.6);
                }

                break;
            case HandEvent.HandsDealt dealt:
                // Others' cards keep their number but become FaceDown. A watcher's own seat is -1,
                // which matches no seat, so he sees backs only. Two cards for each of six seats
                // take 0.3 + 12 * 0.05 = 0.9 seconds.
                TellEach(own => _wire.Dealt([.. dealt.Cards.Select((cards, seat) => seat == own ? cards : [.. cards.Select(_ => FaceDown)])]),
                    0.3 + 0.05 * dealt.Cards.Sum(cards => cards.Length));
                TellOwnHands();
                break;
            case HandEvent.RoundStarted round:
                TellRound(round.Round);
                break;
            case HandEvent.BoardDealt board:
                // The cards must lie in _boards before TellOwnHands, which values each hand with
                // them.
                _boards[board.Run].AddRange(board.Cards);
                Tell(_wire.Board(board.Position, board.Cards)!, 0.7);
                TellOwnHands();
                break;
            case HandEvent.TurnOffered turn:
                Ask(turn.Offer);
                break;
            case HandEvent.Acted acted:
                _shownChips[acted.Seat] = acted.Stack;
                if (acted.Button == Buttons.Fold)
                {
                    _foldedIn[acted.Seat] = _round;
                }

                _hasActed = true;
                Tell(_wire.Acted(acted, why), acted.Chips > 0 ? 0.9 : 0.3);
                break;
            case HandEvent.ChipsReturned returned:
                _shownChips[returned.Seat] = returned.Stack;
                Tell(_wire.Returned(returned));
                break;
            case HandEvent.BetsGathered bets:
                TellPots(bets.Pots);
                break;
            case HandEvent.RunningTwice:
                // The second board starts with the cards both runs share; later BoardDealt events
                // with Run 1 add only what differs.
                _boards[1].AddRange(_boards[0]);
                Tell(new MPSC_StatusInfo { bType = MPSC_StatusInfo.eEffect.eSI_RUN_IT_TWICE }, 1);
                break;
            case HandEvent.CardsShown shown:
                TellCards(shown.Seat, shown.Cards);
                break;
            case HandEvent.ShowdownStarted:
                // Goes before the state changes, so that the last round's pots are told while
                // clients are still in that round.
                EndRound();
                TellState(VLDefineTableState.HO_STATE_SHOW);
                break;
            case HandEvent.HandsValued hands:
                Tell(_wire.Hands(hands.High, hands.Low));
                break;
            case HandEvent.PotPaid pot:
                // Taken before the message adds its own seconds, so _paidAt is when clients begin
                // to show the first pot being paid.
                if (pot.Pot == 0)
                {
                    _paidAt = _clock.GetUtcNow() + Lag;
                }

                Tell(_wire.Paid(pot), _hand!.RunsTwice ? 1.7 : 0.7);
                break;
            case HandEvent.Ended ended:
                TellResult(ended);
                break;
            case HandEvent.ShowOffered offer:
                OfferShow(offer);
                break;
            case HandEvent.InsuranceOffered or HandEvent.InsuranceAnswered or HandEvent.InsurancePaid:
                TellInsurance(happened);
                break;
            default:
                TellStud(happened);
                break;
        }
    }

    private void TellPots(long[] pots)
    {
        (_pots, _hasActed) = (pots, false);
        Tell(_wire.Pots(pots), _hand!.RunsTwice ? 0.8 : 0.5);
    }

    /// <summary>Clients wait for the pots at the end of every betting round, also when everybody has checked.</summary>
    private void EndRound()
    {
        // If BetsGathered has already told the pots, the flag is down and nothing is sent twice;
        // otherwise the last known pots are repeated.
        if (_hasActed)
        {
            TellPots(_pots);
        }
    }

    private void TellRound(int round)
    {
        EndRound();
        // A state that does not rise is how clients learn that the second board begins.
        var isSecondRun = _hand!.RunsTwice && _run == 0 && round <= _round;
        // Needs the old _round, so it is worked out before that is overwritten. With rounds 2, 3,
        // 2, 3 the second 2 is not above 3, so _run becomes 1; the 3 after it changes nothing, as
        // _run is no longer 0.
        if (isSecondRun)
        {
            _run = 1;
        }

        _round = round;
        TellState(_wire.State(round), isSecondRun ? 2 : 0);
    }

    private void TellCards(int seat, byte[] cards)
    {
        // The first cards shown before the last round open the all-in showdown.
        var isFirst = _state < VLDefineTableState.HO_STATE_SHOW && !_isBattle && !_hand!.RunsTwice;
        // Stays set until ForgetHand, so only one show in a hand gets 2.2 seconds.
        _isBattle |= isFirst;
        Tell(_wire.Cards(seat, cards), isFirst ? 2.2 : 0.2);
    }

    /// <summary>Tells each player what his cards make with the board as it lies now.</summary>
    private void TellOwnHands()
    {
        foreach (var place in Players)
        {
            // Folded seats and places that do not belong to this stage are left out. The message
            // goes straight to the connection, so it adds nothing to the Lag.
            if (place.Connection is { } connection && place.Stage == _stage && _hand!.Seats[place.Seat] is { Folded: false } seat)
            {
                connection.Send(_wire.Hand(place.Seat, Value(seat.Cards), MadeHand.None));
            }
        }
    }

    /// <summary>
    /// Omaha must use exactly two cards from the hand, so hand and board are passed apart; in the
    /// other games any five may count and they are pooled.
    /// </summary>
    private MadeHand Value(byte[] cards) => _rules.Game == Game.Omaha
        ? OmahaHand.Best(cards, [.. _boards[_run]])
        : HandEvaluator.Best([.. cards, .. _boards[_run]], _rules.Ranking);
}
