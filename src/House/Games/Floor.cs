using System.Collections.Concurrent;
using Skivo.House.Accounts;
using Skivo.House.Games.Betting;
using Skivo.House.Games.Blackjack;
using Skivo.House.Games.OpenFace;
using Skivo.House.Net;
using Skivo.Protocol;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.House.Games;

/// <summary>All tables of the house. It may be used from any thread; its events come on the thread that changed something.</summary>
public sealed class Floor
{
    private const int FirstTable = 1002;

    private readonly ConcurrentDictionary<(Family Family, int Number), Table> _tables = new();
    private readonly TimeProvider _clock;
    private readonly Manners _manners;
    private readonly double _thinking;
    private readonly Account[] _regulars;
    private readonly Random _random;
    private readonly HouseLog _log;
    private readonly Lock _gate = new();
    private int _lastNumber;

    internal Floor(AccountBook accounts, HouseOptions options, Random random, HouseLog log)
    {
        (_clock, _thinking, _manners, _random, _log) = (options.Clock, options.Thinking, options.Manners, random, log);
        _lastNumber = (_manners.SharesNumbers ? Manners.FirstTournament : FirstTable) - 2;
        _regulars = [.. accounts.Invented.Where(player => player.IsOnline)];
    }

    public event Action<Table>? Opened;

    public event Action<Table>? Closed;

    public event Action<Table>? SeatsChanged;

    /// <summary>A player wants to go to a table that no list shows.</summary>
    public event Action<Account, Table>? Called;

    /// <summary>Somebody has an urgent notice for all tables.</summary>
    public event Action<string>? Announced;

    /// <summary>What profiles show. A club's table keeps records of its own: its pots are not won in the player's own chips.</summary>
    public PlayRecords Records { get; } = new();

    public ClubMoney Clubs { get; } = new();

    public IEnumerable<Table> Of(Family family) =>
        _tables.Values.Where(table => table.Family == family).OrderBy(table => table.Number);

    public Table? Find(Family family, int number) => _tables.GetValueOrDefault((family, number));

    /// <summary>Opens a table; to one of a club come only the invented players that are named as its members.</summary>
    public Table Open(Stakes stakes, int seats = 0, byte options = 0, int club = 0, Account[]? members = null)
    {
        if (stakes.CanRunTwice)
        {
            options |= MD_GAME_TYPE2_RUN_IT_TWICE;
        }

        Table table;
        lock (_gate)
        {
            // Clients add 4,000 to the numbers of Quarmel tables, so those of Velora must stay below.
            while (_tables.ContainsKey((stakes.Family, ++_lastNumber % 3000 + 1)))
            {
            }

            var setup = Setup(stakes, (ushort)(_lastNumber % 3000 + 1), seats > 0 ? seats : stakes.Seats, options, club, new Random(_random.Next()));
            table = DealerFor(setup with { Regulars = members ?? _regulars });
            _tables[(stakes.Family, table.Number)] = table;
        }

        table.SeatsChanged += changed => SeatsChanged?.Invoke(changed);
        Opened?.Invoke(table);
        return table;
    }

    public void Close(Table table)
    {
        if (_tables.TryRemove((table.Family, table.Number), out _))
        {
            Closed?.Invoke(table);
        }
    }

    /// <summary>Sends a player to a table of this kind, which is opened if there is none, and has company for him.</summary>
    public void Call(Account player, int kind)
    {
        if (Stakes.All.FirstOrDefault(stakes => stakes.Kind == kind && stakes.Family == Family.Velora) is not { } stakes)
        {
            return;
        }

        var table = Of(Family.Velora).FirstOrDefault(table => table.Stakes == stakes && table.Club == 0 && !table.IsFull) ?? Open(stakes);
        // The crowd hardly finds a table that no list shows.
        foreach (var regular in _regulars.TakeWhile(_ => !table.Script.IsClosed && table.Sitters.Count < table.Seats - 1))
        {
            table.Come(regular, -1, stakes.UsualBuyIn);
        }

        Call(player, table);
    }

    /// <summary>Calls a player to a table, whether the lobby lists it or not.</summary>
    public void Call(Account player, Table table) => Called?.Invoke(player, table);

    internal TableSetup Setup(Stakes stakes, ushort number, int seats, byte options, int club, Random random) => new(stakes, number, seats, options, club, _clock, random)
    {
        Records = club == 0 ? Records : new("Club"), Clubs = Clubs, Log = _log, Regulars = _regulars, Thinking = _thinking, Manners = _manners, Call = Call,
        Announce = text => Announced?.Invoke(text),
    };

    private static Table DealerFor(TableSetup setup) => setup.Stakes.Kind switch
    {
        MD_CLIENTTYPE_MBJ => new BlackjackTable(setup),
        MD_CLIENTTYPE_OFC or MD_CLIENTTYPE_PRO_OFC => new OpenFaceTable(setup),
        _ => new BettingTable(setup),
    };
}
