using System.Collections;
using Skivo.House.Accounts;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;

namespace Skivo.House.Games.Dealing;

/// <summary>The seats of a table; who walks them meets the taken ones, in their order.</summary>
/// <param name="winningRate">How a player has done at this game, in percent.</param>
internal sealed class Places(TableSetup setup, Visitors visitors, Func<Account, byte> winningRate) : IEnumerable<Place>
{
    private readonly Place?[] _places = new Place?[setup.Seats];

    /// <summary>Where clients don't turn the table, the seat that everybody has in front of him; else -1.</summary>
    public int InFront { get; set; } = -1;

    private IEnumerable<int> Free => Enumerable.Range(0, _places.Length).Where(seat => _places[seat] is null);

    /// <summary>Null for a free seat.</summary>
    public Place? this[int seat] => _places[seat];

    public Place? Of(Account player) => this.FirstOrDefault(place => place.Player == player);

    /// <summary>False once he has left, also when he has come back to the same seat.</summary>
    public bool Holds(Place place) => _places[place.Seat] == place;

    /// <summary>The wanted seat if it is free, else the one in front, else any free one, else -1.</summary>
    public int FindFree(int wanted = -1) => Free.Contains(wanted) ? wanted : Free.Contains(InFront) ? InFront : AnyOf([.. Free]);

    /// <summary>An invented player takes the seat in front only when no other is left.</summary>
    public int FindFreeForBot() => AnyOf([.. Free.Where(seat => seat != InFront)]) is >= 0 and var seat ? seat : FindFree();

    public void Add(Place place) => _places[place.Seat] = place;

    public void Remove(Place place)
    {
        _places[place.Seat] = null;
        visitors.Tell(new MPSC_SeatInfo { cSeat = (sbyte)place.Seat, dwSeatState = VLDefine.MD_ST_NONE });
    }

    /// <summary>One value for each seat number, as messages want them.</summary>
    public T[] BySeat<T>(Func<Place, T> value, T free) => [.. _places.Select(place => place is null ? free : value(place))];

    public SeatView View(Place place) => new(place.Player, place.State, place.Chips, place.Level, place.Income, winningRate(place.Player));

    public void TellState(Place place) => visitors.Tell(new MPSC_SeatInfo { cSeat = (sbyte)place.Seat, dwSeatState = place.State });

    /// <summary>The same for everybody but for what only the own seat may know; a watcher's own seat is -1.</summary>
    public void TellEach(Func<int, ZN_PK_HEADER> messageFor, double seconds = 0) =>
        visitors.TellEach(player => messageFor(Of(player)?.Seat ?? -1), seconds);

    public IEnumerator<Place> GetEnumerator() => _places.OfType<Place>().GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private int AnyOf(int[] seats) => seats.Length == 0 ? -1 : seats[setup.Random.Next(seats.Length)];
}
