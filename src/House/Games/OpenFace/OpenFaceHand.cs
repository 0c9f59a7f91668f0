/*
 * Runs a hand as a chain of callbacks. The constructor queues the turns, Start opens the
 * fantasyland placements and the first turn, and Placements calls GoOn whenever a board is final.
 * GoOn opens the next queued turn or, once all boards are full, shows them and settles after a
 * pause. SkipToLastRound needs a request that Start has opened.
 */
using Skivo.Cards;
using Skivo.House.Games.Dealing;
using Skivo.Protocol.Ofc;
using static Skivo.Protocol.Ofc.VLDefineOFCState;

namespace Skivo.House.Games.OpenFace;

/// <summary>One hand: five rounds in which the players place in turn while those in fantasyland take their time, then the showdown.</summary>
internal sealed class OpenFaceHand
{
    // The seconds that clients take to show the scores of one pair of seats, and then the money.
    private const double PairShown = 2.5, MoneyShown = 2;

    /// <summary>To look at the boards before they are counted, and at the scores before they go.</summary>
    private static readonly TimeSpan Glance = TimeSpan.FromSeconds(1), Reading = TimeSpan.FromSeconds(3);

    private readonly OpenFaceTable _table;
    private readonly int _dealer;
    private readonly Queue<(uint Round, Player Player)> _turns;

    public OpenFaceHand(OpenFaceTable table, Player[] players, int dealer)
    {
        (_table, _dealer) = (table, dealer);
        // The dealer comes last: with 3 seats and dealer 1, seats 2, 0 and 1 get the keys 0, 1 and
        // 2. Adding Seats keeps the dividend from going negative.
        Players = [.. players.OrderBy(player => (player.Seat + table.Seats - dealer - 1) % table.Seats)];
        Placements = new Placements(table, Players, GoOn);
        _turns = new(
            from round in (uint[])[OFC_STATE_ROUND1, OFC_STATE_ROUND2, OFC_STATE_ROUND3, OFC_STATE_ROUND4, OFC_STATE_ROUND5]
            from player in Players
            where !player.IsInFantasyland
            select (round, player));
    }

    /// <summary>From the dealer's left on.</summary>
    public Player[] Players { get; }

    public Placements Placements { get; }

    public Player? PlayerAt(Place place) => Array.Find(Players, player => player.Place == place);

    public void Start()
    {
        Player[] dreamers = [.. Players.Where(player => player.IsInFantasyland)];
        _table.Stages.TellState(OFC_STATE_START_TIME);
        if (dreamers.Length > 0)
        {
            _table.Visitors.Tell(OpenFaceWire.FantasySeats(Players));
        }

        _table.Stages.TellState(OFC_STATE_ROUND1);
        Array.ForEach(dreamers, Placements.Ask);
        NextTurn();
    }

    /// <summary>Plays all rounds but the last without taking any time.</summary>
    public void SkipToLastRound()
    {
        // Each placement runs through GoOn to NextTurn, which asks the next player and so gives
        // the loop its next open request. It stops when the first turn of round 5 has been asked.
        while (_table.Stages.State < OFC_STATE_ROUND5 && Array.Find(Players, player => player is { IsInFantasyland: false, Request: not null }) is { } player)
        {
            Placements.PlaceNow(player, Request.TurnSeconds);
        }
    }

    private void NextTurn()
    {
        // With the queue empty the hand just waits for open fantasylands; the last one to finish
        // reaches ShowBoards through GoOn.
        if (_turns.TryDequeue(out var turn))
        {
            // Start has already told round 1, so only the first turn of a later round tells a new
            // state.
            if (turn.Round != _table.Stages.State)
            {
                _table.Stages.TellState(turn.Round);
            }

            Placements.Ask(turn.Player);
        }
    }

    private void GoOn(Player placed)
    {
        if (Players.All(player => player.Board.IsFull))
        {
            ShowBoards();
        }
        else if (!placed.IsInFantasyland)
        {
            // Not for a fantasyland board, which is finished beside somebody's turn: going on for
            // it would open a second turn at once.
            NextTurn();
        }
    }

    private void ShowBoards()
    {
        _table.Stages.TellState(OFC_STATE_SHOW);
        foreach (var player in Players)
        {
            _table.Visitors.Tell(OpenFaceWire.Shown(player));
        }

        foreach (var player in Players.Where(player => player.IsHidden))
        {
            // Rows were held back while the board was hidden, so they are compared with an empty
            // board to tell them all.
            player.IsHidden = false;
            _table.TellRows(player, Board.Empty);
        }

        _table.Pace.Next(_table.Pace.Lag + Glance, Settle);
    }

    private void Settle()
    {
        var (places, pace) = (_table.Places, _table.Pace);
        // A place that is not in this hand gives a null board.
        var showdown = new Showdown(
            places.BySeat(place => PlayerAt(place)?.Board, null), places.BySeat(place => place.Chips, 0), _dealer, _table.Stakes.SmallBlind);
        var gains = new long[_table.Seats];
        foreach (var player in Players)
        {
            gains[player.Seat] = player.Place.Settle(showdown.Stacks[player.Seat]);
            _table.Record(player, gains[player.Seat]);
        }

        _table.Stages.TellState(OFC_STATE_END);
        // Three pairs, for instance, take 3 * 2.5 + 2 = 9.5 seconds to show.
        _table.Visitors.Tell(OpenFaceWire.Result(showdown, gains), (OpenFaceRows.Pairs(_dealer, _table.Seats).Length * PairShown) + MoneyShown);
        _table.Experience.Reward(Players.Select(player => player.Place), () => new MPSC_OFC_ResultUsersInfo());
        foreach (var player in Players)
        {
            player.Place.TellMoney();
        }

        _table.Stages.End(0, pace.Now + pace.Lag + Reading);
    }
}
