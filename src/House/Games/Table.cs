using Skivo.House.Accounts;
using Skivo.House.Net;
using Skivo.Protocol;

namespace Skivo.House.Games;

/// <summary>A table with its seats. Everything that happens at it happens under its lock.</summary>
public abstract class Table
{
    internal Table(TableSetup setup)
    {
        (Stakes, Number, Seats, Options, Club) = (setup.Stakes, setup.Number, setup.Seats, setup.Options, setup.Club);
        (Gate, Regulars) = (setup.Gate, setup.Regulars);
    }

    /// <summary>Raised under the table's lock whenever somebody sits down or leaves.</summary>
    public event Action<Table>? SeatsChanged;

    public Stakes Stakes { get; }

    public Family Family => Stakes.Family;

    /// <summary>Numbers of both families overlap.</summary>
    public ushort Number { get; }

    /// <summary>Each kind of game has a server number of its own, though all live behind one port.</summary>
    public byte Server => (byte)Stakes.Kind;

    public int Seats { get; }

    /// <summary>Bits of the table option on the wire.</summary>
    public byte Options { get; }

    /// <summary>0 for tables that belong to no club.</summary>
    public int Club { get; }

    /// <summary>Who sits here now, by seat; it may be read at any time.</summary>
    public IReadOnlyList<Sitter> Sitters { get; private set; } = [];

    /// <summary>Who waits for a seat, first come first.</summary>
    public SharedSet<Account> Queue { get; } = new();

    public bool HasSeated(Account player) => Sitters.Any(sitter => sitter.Player == player);

    public bool IsFull => Sitters.Count == Seats;

    /// <summary>Nobody looks, so the table may rest or close.</summary>
    public abstract bool IsUnwatched { get; }

    /// <summary>The first hand begins only when the player who opened the table says so.</summary>
    public bool WaitsForStart { get; set; }

    /// <summary>What a test has planned for this table.</summary>
    public TableScript Script { get; } = new();

    /// <summary>The invented players who may come here.</summary>
    internal IReadOnlyList<Account> Regulars { get; }

    protected Lock Gate { get; }

    /// <summary>What a player can see now, from his seat or beside it.</summary>
    public abstract TableSight SightOf(Account player);

    /// <summary>An invented player takes a seat. False when he is here already or the seat is taken.</summary>
    /// <param name="seat">-1 for any.</param>
    /// <param name="chips">In the unit of the account.</param>
    public abstract bool Come(Account player, int seat, long chips);

    /// <summary>One of the invented players goes as soon as the hand allows it.</summary>
    public abstract void Go();

    /// <summary>Sends something of the test's own to a player who looks at the table.</summary>
    public abstract void Tell(Account player, ZN_PK_HEADER message);

    /// <summary>Asks a player to go on at another table of the same family.</summary>
    public abstract void SendTo(Account player, Table other);

    internal abstract void Enter(Entry entry);

    /// <summary>Lets a visitor go whose connection another table takes over, and tells with how many chips.</summary>
    internal abstract long Release(Connection connection);

    internal abstract void Received(Connection connection, ZN_PK_HEADER message);

    internal abstract void Ended(Connection connection);

    protected void Publish(IEnumerable<Sitter> sitters)
    {
        Sitters = [.. sitters];
        SeatsChanged?.Invoke(this);
    }
}
