using Skivo.House.Games.Dealing;
using Skivo.House.Rules;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;

namespace Skivo.House.Games.Betting;

/// <summary>One hand at a table. Its parts get all that happens and all that players send, and each takes what is its own.</summary>
internal sealed class LiveHand
{
    private readonly BettingTable _table;
    private readonly Telling _telling;
    private readonly Turns _turns;
    private readonly StudChoices _stud;
    private readonly LastChoices _last;
    private readonly Settlement _settlement;

    public LiveHand(BettingTable table, Hand hand)
    {
        (_table, Hand) = (table, hand);
        _telling = new Telling(table, hand);
        _turns = new Turns(table, this);
        _stud = new StudChoices(table, this);
        _last = new LastChoices(table, this, _telling);
        _settlement = new Settlement(table, hand);
    }

    public Hand Hand { get; }

    public void Start()
    {
        _table.Stages.TellState(VLDefineTableState.HO_STATE_START_TIME);
        Play(Hand.Start());
    }

    /// <summary>Tells what a move has led to. False when it was nothing: the rules don't allow the move.</summary>
    public bool Play(IReadOnlyList<HandEvent> events, SelectBody.Type why = SelectBody.Type.eSELECT_BY_USER)
    {
        // Cards are told before the question that goes with them.
        foreach (var happened in events)
        {
            _settlement.Take(happened);
            _telling.Take(happened, why);
            _turns.Take(happened);
            _stud.Take(happened);
            _last.Take(happened);
        }

        if (events.Count > 0 && Hand.Waiting == HandWait.Over)
        {
            _table.Stages.End(2, _telling.WinShownAt);
        }

        return events.Count > 0;
    }

    public void Hear(Place place, ZN_PK_HEADER message)
    {
        _turns.Hear(place, message);
        _stud.Hear(place, message);
        _last.Hear(place, message);
    }

    /// <summary>No snapshot has the name of his hand, nor what he may choose, for who comes back.</summary>
    public void Remind(Place place)
    {
        _telling.TellOwnHand(place);
        _turns.Remind(place);
    }

    /// <summary>He folds at once. Who is all in may still win, and stays.</summary>
    public void Withdraw(Place place)
    {
        Play(Hand.Leave(place.Seat), SelectBody.Type.eSELECT_BY_CLOSE_REQUEST);
        if (place.HasFolded)
        {
            _settlement.Settle(place);
        }
    }

    /// <summary>A seat's cards as another seat, or a watcher, sees them.</summary>
    public byte[] Visible(int seat, int viewer)
    {
        if (Hand.Seats[seat] is not { Cards.Length: > 0 } player || (player.Folded && seat != viewer))
        {
            return [];
        }

        if (player.Shown || seat == viewer)
        {
            return [.. player.Cards];
        }

        var open = Hand.OpenCards(seat);
        return [.. player.Cards.Select((card, i) => open.Length > 0 && i is >= 2 and <= 5 ? card : DealtTable.FaceDown)];
    }
}
