namespace Skivo.House;

/// <summary>
/// What the protocol leaves open to a service, decided in one place. As it stands it is the kind way, which players get;
/// <see cref="Of"/> takes others for tests and visits. The answers may be changed while the house is open.
/// </summary>
public sealed class Manners
{
    private readonly Dice _dice;
    private int _ways;

    public Manners()
        : this(0)
    {
    }

    private Manners(int seed) => _dice = new Dice(seed);

    /// <summary>
    /// Between how many seconds everything is on its way: what goes over a connection, in each direction, and each web request
    /// and its answer. Nothing overtakes anything within a connection, but any connection may overtake another one.
    /// </summary>
    public (double Least, double Most) Lag { get; set; }

    /// <summary>Six-plus hands are told by bits in the order of their strength there, in place of the bits of all other games.</summary>
    public bool RanksSixPlusByStrength { get; set; }

    /// <summary>At blackjack the others learn by his seat's state alone that a player has his connection back.</summary>
    public bool TellsReturnByState { get; set; }

    /// <summary>Who logs in while he has a seat somewhere is called back to it.</summary>
    public bool CallsBack { get; set; } = true;

    /// <summary>Who ends the line of a player who is done at a table: out of a tournament, sent to another table, or saying goodbye.</summary>
    public Parting Parting { get; set; }

    /// <summary>Whether a player who goes to another table of his tournament is called there by the lobby. Else his connection goes on with the new table.</summary>
    public bool MovesByCall { get; set; }

    /// <summary>
    /// So many seconds after a change the lobby tells a player of his money. The word that explains the change, such as the answer
    /// to a purchase, a refill or a transfer, comes after that with 0, and else before it.
    /// </summary>
    public double MoneyLag { get; set; }

    /// <summary>Whether a player who counts as away is asked all the same when it is his turn. Else the others go on after a second.</summary>
    public bool AsksWhoIsAway { get; set; }

    /// <summary>Whether the offer of a bet names its quick bets as both multiples of the big blind and parts of the pot, in every round.</summary>
    public bool NamesQuickBetsTwice { get; set; }

    /// <summary>Other manners; the same ones for the same seed.</summary>
    public static Manners Of(int seed) => new(seed)
    {
        Lag = (0.02, 1.5), RanksSixPlusByStrength = seed % 2 == 0, TellsReturnByState = seed % 4 < 2,
        Parting = (Parting)(seed % 3), MovesByCall = seed % 8 < 4,
        MoneyLag = seed % 2 * 2,
        AsksWhoIsAway = seed % 16 < 8, NamesQuickBetsTwice = seed % 5 < 2,
    };

    /// <summary>A number for the ways of a port, the same one in every house that opens its ports in this order.</summary>
    internal int NewWay() => Interlocked.Increment(ref _ways);

    /// <summary>How long something is under way that sets out now.</summary>
    /// <param name="way">Which way it takes: the same one at the same time always takes as long.</param>
    internal double LagOf(long way, TimeProvider clock) => Lag.Most <= 0
        ? 0
        : Lag.Least + ((Lag.Most - Lag.Least) * _dice.Throw(way, clock.GetTimestamp() / (clock.TimestampFrequency / 4)));
}
