using Skivo.House.Accounts;
using Skivo.Protocol;

namespace Skivo.House.Games;

/// <summary>A table with its seats. Everything that happens at it happens under its own lock.</summary>
public class Table
{
    readonly Sitter?[] _seats;

    internal Table(Stakes stakes, ushort number, int seats, byte options)
    {
        (Stakes, Number, Options, _seats) = (stakes, number, options, new Sitter?[seats]);
    }

    /// <summary>Raised under the table's lock whenever somebody sits down or leaves.</summary>
    public event Action<Table>? SeatsChanged;

    public Stakes Stakes { get; }

    public Family Family => Stakes.Family;

    /// <summary>Numbers of both families overlap.</summary>
    public ushort Number { get; }

    /// <summary>Each kind of game has a server number of its own, though all live behind one port.</summary>
    public byte Server => (byte)Stakes.Kind;

    public int Seats => _seats.Length;

    /// <summary>Bits of the table option on the wire.</summary>
    public byte Options { get; }

    /// <summary>Who sits here now, by seat; it may be read at any time.</summary>
    public IReadOnlyList<Sitter> Sitters { get; private set; } = [];

    /// <summary>Who waits for a seat, first come first.</summary>
    public SharedSet<Account> Queue { get; } = new();

    public bool IsFull => Sitters.Count == Seats;

    protected Lock Gate { get; } = new();

    /// <summary>An invented player takes a free seat. False when he is here already or there is none.</summary>
    internal virtual bool Come(Account player, Random random)
    {
        lock (Gate)
        {
            int[] free = [.. Enumerable.Range(0, Seats).Where(seat => _seats[seat] is null)];
            if (free.Length == 0 || _seats.Any(sitter => sitter?.Player == player))
                return false;
            var seat = free[random.Next(free.Length)];
            _seats[seat] = new Sitter(seat, player, Stakes.SmallBlind * random.Next(Stakes.LeastBuyIn, Stakes.MostBuyIn));
            Publish();
            return true;
        }
    }

    /// <summary>One of the invented players gets up and goes.</summary>
    internal virtual void Go(Random random)
    {
        lock (Gate)
        {
            if (Sitters.Count == 0)
                return;
            _seats[Sitters[random.Next(Sitters.Count)].Seat] = null;
            Publish();
        }
    }

    void Publish()
    {
        Sitters = [.. _seats.OfType<Sitter>()];
        SeatsChanged?.Invoke(this);
    }
}
