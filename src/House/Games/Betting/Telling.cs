/*
 * Follows a hand's events in order and tells them to the table, giving each message the seconds
 * that clients need to show it. Take keeps its own record of boards, held cards, pots and round,
 * because the hand has often run ahead of what has been told. That record decides what a player
 * hears about his own hand, when pots are repeated and when a second run begins. LiveHand reads
 * WinShownAt at the end to time the close of the stage.
 */
using Skivo.Cards;
using Skivo.House.Games.Betting.Wire;
using Skivo.House.Games.Dealing;
using Skivo.House.Rules;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;
using Skivo.Protocol.Stud;

namespace Skivo.House.Games.Betting;

/// <summary>Turns the cards and chips of a hand into messages, each with the time that clients take to show it.</summary>
internal sealed class Telling(BettingTable table, Hand hand)
{
    /// <summary>The effects of a win take so long from the first pot on.</summary>
    private static readonly TimeSpan WinEffects = TimeSpan.FromSeconds(5);

    private readonly GameWire _wire = table.Wire;
    private readonly Stages _stages = table.Stages;

    /// <summary>As far as they have been told; the hand itself may be further.</summary>
    private readonly List<byte>[] _boards = [[], []];

    /// <summary>The same for the number of cards that a player holds.</summary>
    private int _held = hand.Rules.HoleCards;

    private long[] _pots = [];
    /// <summary>
    /// Set by a move and cleared when pots are told, so a true value at the end of a round means
    /// that clients still wait for them.
    /// </summary>
    private bool _hasActed;
    private int _round;
    /// <summary>
    /// Index into _boards of the run being told: 0, then 1 once TellRound sees the second run
    /// begin.
    /// </summary>
    private int _run;
    private bool _isBattle;

    /// <summary>When clients are done with the win.</summary>
    public DateTimeOffset WinShownAt { get; private set; }

    public void Take(HandEvent happened, SelectBody.Type why)
    {
        switch (happened)
        {
            case HandEvent.AntesPaid antes:
                _stages.TellState(_wire.AnteState);
                // The time grows with the number of seats that paid: five antes above zero take
                // five times the time of one.
                Tell(_wire.Antes(antes), _wire.Times.Ante * antes.Antes.Count(ante => ante > 0));
                break;
            case HandEvent.BlindPaid blind:
                TellBlind(blind);
                break;
            case HandEvent.HandsDealt dealt:
                TellDealt(dealt.Cards);
                TellOwnHands();
                break;
            case HandEvent.OpenCardsWanted wanted:
                _stages.TellState(VLDefineSCTableState.SC_STATE_CHOICE_3GU);
                TellDealt(wanted.Cards);
                TellOwnHands();
                break;
            case HandEvent.RoundStarted round:
                TellRound(round.Round);
                break;
            case HandEvent.BoardDealt board:
                // The board grows before the players' hands are told, so that their value includes
                // the new cards.
                _boards[board.Run].AddRange(board.Cards);
                Tell(_wire.Board(board.Position, board.Cards)!, 0.7);
                TellOwnHands();
                break;
            case HandEvent.CardsDealt street:
                // Position counts from zero, so a street at position 3 means four cards held.
                _held = street.Position + 1;
                // A zero stands for a seat that got no card and adds no dealing time.
                table.Places.TellEach(own => StudWire.Street(street, own), DealSeconds(street.Cards.Count(card => card != 0)));
                TellOwnHands();
                break;
            case HandEvent.Acted acted:
                _hasActed = true;
                Tell(_wire.Acted(acted, why), acted.Chips > 0 ? _wire.Times.Bet : _wire.Times.Check);
                break;
            case HandEvent.ChipsReturned returned:
                Tell(_wire.Returned(returned));
                break;
            case HandEvent.BetsGathered bets:
                TellPots(bets.Pots);
                break;
            case HandEvent.RunningTwice:
                // The second board starts with what both runs share. If three cards lie when this
                // comes, both boards have those three, and later cards go to the board of their
                // run.
                _boards[1].AddRange(_boards[0]);
                Tell(new MPSC_StatusInfo { bType = MPSC_StatusInfo.eEffect.eSI_RUN_IT_TWICE }, 1);
                break;
            case HandEvent.CardsShown shown:
                TellCards(shown.Seat, shown.Cards);
                break;
            case HandEvent.ShowdownStarted:
                EndRound();
                _stages.TellState(VLDefineTableState.HO_STATE_SHOW);
                break;
            case HandEvent.HandsValued hands:
                Tell(_wire.Hands(hands.High, hands.Low));
                break;
            case HandEvent.PotPaid pot:
                // Later pots leave the time alone. It is counted from the first pot on and grows
                // by the reading time for every hand that is shown at that moment.
                if (pot.Pot == 0)
                {
                    WinShownAt = table.Pace.Now + table.Pace.Lag + WinEffects + TimeSpan.FromSeconds(_wire.Times.Reading * hand.Seats.Count(seat => seat is { Shown: true }));
                }

                Tell(_wire.Paid(pot), hand.RunsTwice ? 1.7 : 0.7);
                break;
        }
    }

    public void TellCards(int seat, byte[] cards)
    {
        // The first cards shown before the last round open the all-in showdown.
        var isFirst = _stages.State < VLDefineTableState.HO_STATE_SHOW && !_isBattle && !hand.RunsTwice;
        // Once set it stays set, so the extra all-in time is added to the first such cards and not
        // to the next player's.
        _isBattle |= isFirst;
        Tell(_wire.Cards(seat, cards), 0.2 + (isFirst ? _wire.Times.AllIn : 0));
    }

    /// <summary>Tells a player what his cards make with the board as it lies now.</summary>
    public void TellOwnHand(Place place)
    {
        // Folded players, those outside the hand and those without a connection, bots among them,
        // have nothing to be told.
        if (place is { IsPlaying: true, HasFolded: false, Connection: not null })
        {
            // Cut to the cards already told, or the hand's name could give away a card that the
            // client hasn't seen yet.
            var cards = hand.Seats[place.Seat]!.Cards[.._held];
            place.Tell(_wire.Hand(place.Seat, Value(cards), hand.Rules.HiLo ? LowHand.Best(cards) : MadeHand.None));
        }
    }

    /// <summary>
    /// Two cards each for six players are 12 cards and take 0.3 + 0.6 = 0.9 seconds.
    /// </summary>
    private static double DealSeconds(int cards) => 0.3 + 0.05 * cards;

    private void Tell(ZN_PK_HEADER message, double seconds = 0) => table.Visitors.Tell(message, seconds);

    private void TellBlind(HandEvent.BlindPaid blind)
    {
        // Some blinds may have no message on this wire; then the state isn't told either.
        if (_wire.Blind(blind) is not { } message)
        {
            return;
        }

        // Several blinds may follow one another, and the state is told just before the first of
        // them.
        if (_stages.State != VLDefineTableState.HO_STATE_BLIND)
        {
            _stages.TellState(VLDefineTableState.HO_STATE_BLIND);
        }

        Tell(message, _wire.Times.Blind);
    }

    /// <summary>
    /// Builds a version for each receiver with all cards but his own face down. The number of cards
    /// stays true, so clients can still deal them out.
    /// </summary>
    private void TellDealt(byte[][] dealt) => table.Places.TellEach(
        own => _wire.Dealt([.. dealt.Select((cards, seat) => seat == own ? cards : [.. cards.Select(_ => DealtTable.FaceDown)])]),
        DealSeconds(dealt.Sum(cards => cards.Length)));

    private void TellPots(long[] pots)
    {
        (_pots, _hasActed) = (pots, false);
        Tell(_wire.Pots(pots), hand.RunsTwice ? 0.8 : 0.5);
    }

    /// <summary>Clients wait for the pots at the end of every betting round, also when everybody has checked.</summary>
    private void EndRound()
    {
        // Pots gathered in this round have cleared the mark already. Otherwise nothing was added,
        // and the last pots are told again.
        if (_hasActed)
        {
            TellPots(_pots);
        }
    }

    private void TellRound(int round)
    {
        // Must come before the new state, since the pots still belong to the round that ends.
        EndRound();
        // A state that does not rise is how clients learn that the second board begins.
        var isSecondRun = hand.RunsTwice && _run == 0 && round <= _round;
        // With running twice agreed, a round that isn't higher than the last marks the second run:
        // round 2 after round 3 does, round 3 after round 2 doesn't. It can happen once, as _run
        // is then no longer 0.
        if (isSecondRun)
        {
            _run = 1;
        }

        _round = round;
        // The start of the second run gets two seconds; other rounds follow without a pause.
        _stages.TellState(_wire.State(round), isSecondRun ? 2 : 0);
    }

    private void TellOwnHands()
    {
        foreach (var place in table.Places)
        {
            TellOwnHand(place);
        }
    }

    /// <summary>
    /// Omaha passes hole cards and board separately, because a hand there takes exactly two of the
    /// one and three of the other. Other games put them together and take the best under the
    /// table's ranking.
    /// </summary>
    private MadeHand Value(byte[] cards) => hand.Rules.Game == Game.Omaha
        ? OmahaHand.Best(cards, [.. _boards[_run]])
        : HandEvaluator.Best([.. cards, .. _boards[_run]], hand.Rules.Ranking);
}
