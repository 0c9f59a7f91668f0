using Skivo.House.Accounts;
using Skivo.House.Games.Wire;
using Skivo.House.Net;
using Skivo.House.Rules;
using Skivo.Protocol;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.House.Games;

/// <summary>
/// Deals Hold'em, Omaha and stud, for one visitor or many; without any the table rests. Messages go out at once, and the
/// table keeps count of how long clients take to show them, so that nobody's time runs before he sees his turn.
/// </summary>
internal sealed partial class BettingTable : Table
{
    private static readonly TimeSpan Frame = TimeSpan.FromSeconds(1 / 60.0);

    private readonly TableSetup _setup;
    private readonly TimeProvider _clock;
    private readonly Random _random;
    private readonly GameWire _wire;
    private readonly GameRules _rules;
    private readonly long _unit;
    private readonly Place?[] _places;
    private readonly Dictionary<Connection, Account> _visitors = [];
    private DateTimeOffset _shownAt;
    private int _step;

    public BettingTable(TableSetup setup) : base(setup)
    {
        (_setup, _clock, _random) = (setup, setup.Clock, setup.Random);
        _unit = Family == Family.Quarmel ? Stakes.QuarmelUnit : 1;
        _wire = GameWire.For(Stakes);
        _rules = RulesOf(Stakes, Stakes.SmallBlind / _unit, Options);
        _places = new Place?[Seats];
    }

    public override bool IsUnwatched
    {
        get
        {
            lock (Gate)
            {
                return _visitors.Count == 0;
            }
        }
    }

    private IEnumerable<Place> Players => _places.OfType<Place>();

    /// <summary>How much longer clients are busy with what they have been told.</summary>
    private TimeSpan Lag => _shownAt > _clock.GetUtcNow() ? _shownAt - _clock.GetUtcNow() : TimeSpan.Zero;

    public override void Tell(Account player, ZN_PK_HEADER message)
    {
        lock (Gate)
        {
            ConnectionOf(player)?.Send(message);
        }
    }

    private static GameRules RulesOf(Stakes stakes, long blind, byte options)
    {
        var rules = stakes.Kind switch
        {
            MD_CLIENTTYPE_OH or MD_CLIENTTYPE_AN_OH => GameRules.Omaha(blind, 2 * blind, stakes.Ante),
            MD_CLIENTTYPE_SC or MD_CLIENTTYPE_SC_HL => GameRules.Stud(blind, 2 * blind) with { HiLo = stakes.Kind == MD_CLIENTTYPE_SC_HL },
            MD_CLIENTTYPE_SHORTDECK => GameRules.SixPlus(blind, 2 * blind, 0),
            _ => GameRules.Holdem(blind, 2 * blind) with { Ante = stakes.Ante },
        };
        var isPlain = stakes is { Family: Family.Velora, Kind: MD_CLIENTTYPE_HO };
        return rules with { RunItTwice = isPlain && (options & MD_GAME_TYPE2_RUN_IT_TWICE) != 0, Insurance = isPlain };
    }

    private Connection? ConnectionOf(Account player) => _visitors.FirstOrDefault(visitor => visitor.Value == player).Key;

    private Place? PlaceOf(Account player) => Players.FirstOrDefault(place => place.Player == player);

    /// <param name="seconds">How long clients show it before they take the next message.</param>
    private void Tell(ZN_PK_HEADER message, double seconds = 0)
    {
        foreach (var connection in _visitors.Keys)
        {
            connection.Send(message);
        }

        Pace(seconds);
    }

    /// <summary>The same for everybody but for what only the own seat may know.</summary>
    private void TellEach(Func<int, ZN_PK_HEADER> messageFor, double seconds = 0)
    {
        foreach (var (connection, player) in _visitors)
        {
            connection.Send(messageFor(PlaceOf(player)?.Seat ?? -1));
        }

        Pace(seconds);
    }

    private void Pace(double seconds)
    {
        var now = _clock.GetUtcNow();
        _shownAt = _visitors.Count == 0 ? now : (_shownAt > now ? _shownAt : now) + TimeSpan.FromSeconds(seconds) + Frame;
    }

    private void After(TimeSpan delay, Action action)
    {
        ITimer? timer = null;
        timer = _clock.CreateTimer(_ =>
        {
            lock (Gate)
            {
                timer!.Dispose();
                try
                {
                    action();
                }
                catch (Exception error)
                {
                    // An exception on a timer's thread would end the whole house.
                    _setup.Log.Write($"Table {Number} failed: {error}");
                }
            }
        }, null, delay, Timeout.InfiniteTimeSpan);
    }

    /// <summary>The next step of the game. Only the one planned last is taken.</summary>
    private void Next(TimeSpan delay, Action action)
    {
        var step = ++_step;
        After(delay, () =>
        {
            if (step == _step)
            {
                action();
            }
        });
    }

    private void Publish() => Publish(Players.Select(place => new Sitter(place.Seat, place.Player, place.Chips * _unit)));
}
