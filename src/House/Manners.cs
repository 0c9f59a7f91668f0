using Skivo.Protocol.Lobby;

namespace Skivo.House;

/// <summary>
/// What the protocol leaves open to a service, decided in one place. As it stands it is the kind way, which players get;
/// <see cref="Of"/> takes others for tests and visits. The answers may be changed while the house is open.
/// </summary>
public sealed class Manners
{
    /// <summary>The number of the first tournament.</summary>
    internal const int FirstTournament = 501;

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

    /// <summary>Now and then one way stands still for so many seconds, and all that is on it.</summary>
    public (double Least, double Most) Pause { get; set; }

    /// <summary>Frames are cut anywhere on their way, and their parts come one after the other.</summary>
    public bool CutsFrames { get; set; }

    /// <summary>What is said while something is still on its way arrives with it, in one piece.</summary>
    public bool JoinsFrames { get; set; }

    /// <summary>After which part of what a seated player sends his line to the table ends, from 0 to 1. The lobby calls him back. No seed sets it, since few plans outlast it.</summary>
    public double HangsUp { get; set; }

    /// <summary>After which part of what a player sends the whole table is told to him anew, from 0 to 1. No seed sets it either.</summary>
    public double TellsAnew { get; set; }

    /// <summary>Which part of what holds twice is said twice, from 0 to 1: snapshots, options, states, calls to a table, clocks that are nobody's.</summary>
    public double Repeats { get; set; }

    /// <summary>Tables and tournaments are counted from the same number.</summary>
    public bool SharesNumbers { get; init; }

    /// <summary>Some tables are in no list, and servers whose tables are in none aren't named: a call is the only way there.</summary>
    public bool HidesTables { get; init; }

    /// <summary>Lists come in small pieces, and in no order.</summary>
    public bool ScattersLists { get; set; }

    /// <summary>What a new account holds beside a round sum.</summary>
    public long SmallChange { get; init; }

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

    /// <summary>As long as this is set, no table goes on: dealers and invented players wait. What players do counts.</summary>
    public bool StandsStill { get; set; }

    /// <summary>Whether the offer of a bet names its quick bets as both multiples of the big blind and parts of the pot, in every round.</summary>
    public bool NamesQuickBetsTwice { get; set; }

    /// <summary>Other manners; the same ones for the same seed.</summary>
    public static Manners Of(int seed)
    {
        var random = new Random(seed);
        bool Draw() => random.Next(2) == 0;
        return new(seed)
        {
            Lag = (0, 1.5 * random.NextDouble()),
            Pause = Draw() ? (5, 20) : (0, 0),
            CutsFrames = Draw(),
            Repeats = Draw() ? 0.3 : 0,
            SharesNumbers = Draw(),
            HidesTables = Draw(),
            ScattersLists = Draw(),
            SmallChange = random.Next(1_000),
            RanksSixPlusByStrength = Draw(),
            TellsReturnByState = Draw(),
            Parting = (Parting)random.Next(3),
            MovesByCall = Draw(),
            MoneyLag = 2 * random.Next(2),
            AsksWhoIsAway = Draw(),
            NamesQuickBetsTwice = Draw(),
            JoinsFrames = Draw(),
        };
    }

    /// <summary>A number for the ways of a port, the same one in every house that opens its ports in this order.</summary>
    internal int NewWay() => Interlocked.Increment(ref _ways);

    /// <summary>Whether something happens that does so in this part of all cases.</summary>
    internal bool Chance(double part, params ReadOnlySpan<long> question) => part > 0 && _dice.Throw(question) < part;

    /// <summary>How long something is under way that sets out now.</summary>
    /// <param name="way">Which way it takes: the same one at the same time always takes as long.</param>
    internal double LagOf(long way, TimeProvider clock)
    {
        var now = (double)clock.GetTimestamp() / clock.TimestampFrequency;
        return Math.Max(Between(Lag, way, (long)(4 * now)), RestOfPause(way, now));
    }

    /// <summary>How many bytes of a frame come first.</summary>
    internal int CutOf(int length, long way, int number) => CutsFrames ? 1 + (int)(length * _dice.Throw(way, number)) : length;

    /// <summary>Whether a table is in the lobby's list.</summary>
    public bool Lists(int table) => !HidesTables || _dice.Throw(table) > 0.2;

    /// <summary>A list as it is sent.</summary>
    /// <param name="most">How many items fit into a message.</param>
    internal IEnumerable<(T[] Items, Piece Flags)> Pieces<T>(IEnumerable<T> all, int most) =>
        ScattersLists ? Lobby.Pieces.Of(all.Select((item, i) => (item, i)).OrderBy(pair => _dice.Throw(pair.i)).Select(pair => pair.item), Math.Min(most, 4)) : Lobby.Pieces.Of(all, most);

    private double Between((double Least, double Most) ends, long way, long time) =>
        ends.Most <= 0 ? 0 : ends.Least + ((ends.Most - ends.Least) * _dice.Throw(way, time));

    // One minute in eight has a pause, which begins in its first half.
    private double RestOfPause(long way, double now)
    {
        var minute = (long)(now / 60);
        if (Pause.Most <= 0 || !Chance(0.125, way, minute, 1))
        {
            return 0;
        }

        var begin = 60 * (minute + (0.5 * _dice.Throw(way, minute, 2)));
        return now < begin ? 0 : Math.Max(0, begin + Between(Pause, way, minute) - now);
    }
}
