using Skivo.Cards;

namespace Skivo.House.Rules;

/// <summary>
/// One hand from the antes to the payout. Each answer of a player returns what happens then, up to the next decision,
/// in the order in which a table tells its players; an answer that isn't allowed returns nothing and changes nothing.
/// </summary>
public sealed partial class Hand
{
    private readonly List<HandEvent> _events = [];
    private readonly HandSeat?[] _seats;
    private readonly List<byte>[] _boards = [[], []];
    private readonly Deck _deck;
    private readonly Betting _betting;

    public Hand(GameRules rules, HandSeating seating, Deck deck)
    {
        (Rules, Seating, _deck) = (rules, seating, deck);
        _seats = [.. seating.Stacks.Select((stack, seat) => stack > 0 ? new HandSeat(seat, stack) : null)];
        _betting = new Betting(rules, _seats);
    }

    public GameRules Rules { get; }

    public HandSeating Seating { get; }

    public HandWait Waiting { get; private set; }

    /// <summary>The betting round, 0 for the first.</summary>
    public int Round { get; private set; }

    /// <summary>By seat number, null where nobody plays.</summary>
    public IReadOnlyList<HandSeat?> Seats => _seats;

    /// <summary>The board, and the second one of a hand that is run twice.</summary>
    public IReadOnlyList<IReadOnlyList<byte>> Boards => _boards;

    /// <summary>The pots as they were last gathered.</summary>
    public long[] Pots { get; private set; } = [];

    /// <summary>What the seat whose turn it is may do, null when nobody has to bet.</summary>
    public Offer? Turn { get; private set; }

    /// <summary>All chips in the middle and in front of the seats.</summary>
    public long PotSize => Players.Sum(seat => seat.Committed);

    private IEnumerable<HandSeat> Players => _seats.OfType<HandSeat>();

    private HandSeat[] InHand => [.. Players.Where(seat => !seat.Folded)];

    /// <summary>The best hand that a seat's cards make with the board.</summary>
    public MadeHand Value(int seat, int run = 0)
    {
        if (_seats[seat] is not { Folded: false, Cards.Length: > 0 } player)
        {
            return MadeHand.None;
        }

        return Rules.Game == Game.Omaha
            ? OmahaHand.Best(player.Cards, [.. _boards[run]])
            : HandEvaluator.Best([.. player.Cards, .. _boards[run]], Rules.Ranking);
    }

    /// <summary>The best low hand of a seat at a hi-lo table.</summary>
    public MadeHand LowValue(int seat) =>
        Rules.HiLo && _seats[seat] is { Folded: false, Cards.Length: > 0 } player ? LowHand.Best(player.Cards) : MadeHand.None;

    /// <summary>The answers that a seat may tick while it waits for its turn.</summary>
    public Preselect PreselectOf(int seat)
    {
        if (Waiting != HandWait.Turn || _seats[seat] is not { CanAct: true } player)
        {
            return Preselect.None;
        }

        return _betting.ToCall(player) > 0
            ? Preselect.Fold | Preselect.Call | Preselect.Raise
            : Preselect.CheckFold | Preselect.Check | Preselect.Bet;
    }

    private void Add(HandEvent happened) => _events.Add(happened);

    private HandEvent[] Take()
    {
        HandEvent[] events = [.. _events];
        _events.Clear();
        return events;
    }

    private T[] BySeat<T>(Func<HandSeat, T> value, T empty) => [.. _seats.Select(seat => seat == null ? empty : value(seat))];
}
