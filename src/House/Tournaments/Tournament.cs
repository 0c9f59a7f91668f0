using Skivo.House.Accounts;
using Skivo.House.Games;
using static Skivo.Protocol.Lobby.LMSC_TLRegistrationRes;
using static Skivo.Protocol.Lobby.VLDefineMC;

namespace Skivo.House.Tournaments;

/// <summary>A tournament from its opening to its winner. It has tables only if a person takes part; else it ends when nobody can enter any more.</summary>
public sealed class Tournament
{
    private const int Waiting = MD_CTS_VIEW | MD_CTS_REGISTRATION | MD_CTS_REG_CANCEL, Running = MD_CTS_VIEW | MD_CTS_PLAY;

    /// <summary>So long before the start players are called to their tables.</summary>
    private static readonly TimeSpan Call = TimeSpan.FromSeconds(20);

    private readonly Venue _venue;
    private readonly DateTimeOffset _opened;
    private int _latecomers;

    internal Tournament(int number, TournamentPlan plan, Venue venue)
    {
        (Number, Plan, _venue, _opened) = (number, plan, venue, venue.Now);
        Start = _opened + plan.StartsIn;
        Field = new Field(plan);
        Till = new Till(plan, Field, venue);
        Levels = new LevelClock(plan, Start);
        Room = new Room(this, venue);
        for (var i = 0; i < plan.Others; i++)
        {
            Till.Invite();
        }
    }

    internal event Action<Tournament>? StateChanged;

    /// <summary>Somebody has registered or cancelled.</summary>
    internal event Action<Tournament>? FieldChanged;

    /// <summary>A person is to come to his table.</summary>
    internal event Action<Tournament, Account>? Called;

    /// <summary>Stacks have changed at a table; with those who have finished there.</summary>
    internal event Action<Tournament, List<Entrant>>? Played;

    public int Number { get; }

    public TournamentPlan Plan { get; }

    public DateTimeOffset Start { get; }

    /// <summary>MD_CTS_ bits.</summary>
    public byte State { get; private set; } = Waiting;

    public bool HasStarted => State != Waiting;

    public bool IsOver => State == MD_CTS_END;

    public bool TakesEntries => (State & (MD_CTS_REGISTRATION | MD_CTS_LATERAGISTRATION)) != 0;

    public IReadOnlyList<Entrant> Entrants => Read<Entrant[]>(() => [.. Field.All]);

    /// <summary>Those in play: none until the players are called.</summary>
    public IReadOnlyList<Table> Tables => Read<Table[]>(() => [.. Room.Tables.Select(table => table.Table)]);

    internal Field Field { get; }

    internal Till Till { get; }

    internal LevelClock Levels { get; }

    internal Room Room { get; }

    internal DateTimeOffset Now => _venue.Now;

    internal bool DealsHands => HasStarted && !IsOver && !Levels.IsBreakDue && !Levels.IsBreak;

    internal bool SellsRebuys => Levels.Breaks == 0 && !Field.IsPoolClosed;

    internal bool SellsAddOn => Plan.HasAddOn && Levels is { IsBreak: true, Breaks: 1 } && !Field.IsPoolClosed;

    /// <summary>Null until he is seated, and when he is out.</summary>
    public Table? TableOf(Account player) => Read(() => Room.TableOf(player)?.Table);

    /// <summary>Enters a person as the lobby would; he is called to his table within a second of when it is time.</summary>
    /// <param name="type">One of the MD_TRT_ kinds.</param>
    public Code Register(Account player, int type = MD_TRT_BUYIN)
    {
        lock (_venue.Gate)
        {
            var code = type == MD_TRT_BUYIN_CANCEL ? Cancel(player)
                : Field.Of(player) is not null ? Code.ER_ALREADY_REGISTRATION
                : !TakesEntries || Field.IsPoolClosed ? Code.ER_TIMEOVER
                : Field.All.Count >= Plan.MostEntrants ? Code.ER_MAX_REGISTRATION
                : Till.Enter(player, type);
            if (code == Code.ER_NO)
            {
                FieldChanged?.Invoke(this);
            }

            return code;
        }
    }

    /// <summary>Does what is due by now.</summary>
    internal void Advance()
    {
        if (IsOver)
        {
            return;
        }

        InviteLatecomers();
        SeatAndCall();
        if (Now < Start)
        {
            return;
        }

        var isLate = Now < Start + Plan.LateEntry && !Field.IsPoolClosed;
        if (Field.All.Count < Field.Fewest || (!isLate && !Field.HasPerson))
        {
            CallOff();
            return;
        }

        var begins = !HasStarted;
        SetState(isLate ? Running | MD_CTS_LATERAGISTRATION : Running);
        if (begins)
        {
            Room.Each(table => table.Begin());
        }

        KeepTime();
        Room.ProclaimFinal();
    }

    internal void CallToTable(Account player) => Called?.Invoke(this, player);

    /// <summary>Those who are still in get back what they have paid.</summary>
    internal void CallOff()
    {
        foreach (var entrant in Field.All.Where(entrant => !entrant.IsOut))
        {
            entrant.Purse.Refund();
            Room.Dismiss(entrant.Player);
        }

        SetState(MD_CTS_END);
    }

    /// <summary>Takes the stacks after a hand, pays who has finished by it, and returns those.</summary>
    internal List<Entrant> EndHand(IReadOnlyList<(Entrant Entrant, long Chips)> stacks)
    {
        var finished = Field.EndHand(stacks);
        if (finished.Count > 0)
        {
            Till.PayOut(finished);
        }

        if (Field.Remaining == 0)
        {
            SetState(MD_CTS_END);
        }

        Played?.Invoke(this, finished);
        return finished;
    }

    private Code Cancel(Account player)
    {
        if (HasStarted || Field.Of(player) is not { } entrant)
        {
            return Code.ER_TIMEOVER;
        }

        Till.Cancel(entrant);
        Room.Dismiss(player);
        return Code.ER_NO;
    }

    /// <summary>All of them have come when the players are called.</summary>
    private void InviteLatecomers()
    {
        var due = Now >= Start - Call ? Plan.Latecomers : (int)(Plan.Latecomers * ((Now - _opened) / (Start - Call - _opened)));
        for (; _latecomers < due && Field.All.Count < Plan.MostEntrants; _latecomers++)
        {
            Till.Invite();
            FieldChanged?.Invoke(this);
        }
    }

    private void SeatAndCall()
    {
        if (Now < Start - Call || !Field.HasPerson || Field.All.All(entrant => entrant.IsCalled))
        {
            return;
        }

        var waiting = Field.All.Where(entrant => !entrant.IsCalled).ToList();
        Room.Seat(waiting);
        foreach (var entrant in waiting)
        {
            entrant.IsCalled = true;
            if (!entrant.Player.IsInvented)
            {
                CallToTable(entrant.Player);
            }
        }
    }

    private void KeepTime()
    {
        if (Levels.Advance(Now))
        {
            Room.Each(table => table.EndBreak());
        }
        else if (Levels.IsBreakDue && Room.IsQuiet)
        {
            Levels.BeginBreak(Now);
            Room.Each(table => table.BeginBreak());
        }
    }

    private void SetState(int state)
    {
        if (State != state)
        {
            State = (byte)state;
            StateChanged?.Invoke(this);
        }
    }

    private T Read<T>(Func<T> read)
    {
        lock (_venue.Gate)
        {
            return read();
        }
    }
}
