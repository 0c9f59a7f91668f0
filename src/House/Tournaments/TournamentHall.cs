namespace Skivo.House.Tournaments;

/// <summary>All tournaments of the house. It moves them on once a second, and may be used from any thread.</summary>
public sealed class TournamentHall : IDisposable
{
    private const int FirstNumber = Manners.FirstTournament;

    private static readonly TimeSpan Tick = TimeSpan.FromSeconds(1);

    private readonly Venue _venue;
    private readonly List<Tournament> _all = [];
    private Programme? _programme;
    private ITimer? _ticks;
    private int _nextNumber = FirstNumber;
    private bool _isClosed;

    internal TournamentHall(Venue venue) => _venue = venue;

    internal event Action<Tournament>? Opened;

    internal event Action? ListChanged;

    /// <summary>Those that are not over.</summary>
    public IReadOnlyList<Tournament> All
    {
        get
        {
            lock (Gate)
            {
                return [.. _all.Where(tournament => !tournament.IsOver)];
            }
        }
    }

    internal Lock Gate => _venue.Gate;

    internal TournamentRecords Records => _venue.Records;

    internal Manners Manners => _venue.Manners;

    public Tournament? Find(int number) => All.FirstOrDefault(tournament => tournament.Number == number);

    public Tournament Open(TournamentPlan plan)
    {
        lock (Gate)
        {
            var tournament = Add(plan);
            ListChanged?.Invoke();
            return tournament;
        }
    }

    /// <summary>What was paid into unfinished tournaments goes back to the accounts.</summary>
    public void Dispose()
    {
        lock (Gate)
        {
            _isClosed = true;
            _ticks?.Dispose();
            _all.FindAll(tournament => !tournament.IsOver).ForEach(tournament => tournament.CallOff());
        }
    }

    /// <summary>Also one that is over.</summary>
    internal bool HasHad(int number) => number >= FirstNumber && number < _nextNumber;

    /// <summary>From now on there is always a tournament to enter.</summary>
    internal void RunProgramme()
    {
        lock (Gate)
        {
            _programme = new Programme(_venue.Now, Add);
            _programme.Renew(_venue.Now);
        }
    }

    private Tournament Add(TournamentPlan plan)
    {
        var tournament = new Tournament(_nextNumber++, plan, _venue);
        _all.Add(tournament);
        tournament.Advance();
        Opened?.Invoke(tournament);
        _ticks ??= _venue.Clock.CreateTimer(_ => Advance(), null, Tick, Tick);
        return tournament;
    }

    private void Advance()
    {
        lock (Gate)
        {
            try
            {
                _all.ForEach(tournament => tournament.Advance());
                _all.RemoveAll(tournament => tournament.IsOver);
                if (!_isClosed && _programme?.Renew(_venue.Now) == true)
                {
                    ListChanged?.Invoke();
                }
            }
            catch (Exception error)
            {
                // An exception on a timer's thread would end the whole house.
                _venue.Log.Write($"The tournaments failed: {error}");
            }
        }
    }
}
