using Skivo.House.Accounts;
using Skivo.House.Clubs;
using Skivo.House.Games;
using Skivo.House.Lobby;
using Skivo.House.Net;
using Skivo.House.Sports;
using Skivo.House.Tournaments;
using Skivo.House.Web;
using Skivo.Protocol;
using Skivo.Protocol.Frames;

namespace Skivo.House;

/// <summary>The whole house: web service, both lobbies and the tables of both families. Any number of them run in one process.</summary>
public sealed class PracticeHouse : IAsyncDisposable
{
    private readonly ClientSettings _settings;
    private readonly AccountFile? _accountFile;
    private readonly VeloraLobby _velora;
    private readonly QuarmelLobby _quarmel;
    private readonly ClubDesk _clubs;
    private readonly Crowd _crowd;

    private PracticeHouse(HouseOptions options)
    {
        var random = options.Seed is { } seed ? new Random(seed) : new Random();
        Manners = options.Manners;
        _settings = ClientSettings.Open(options.SettingsFile, options.Promotes);
        Promotions = options.Promotes ? new(options.Seed) : new(options.Seed) { HasAttendance = false, OpeningBanners = [], HasNews = false };
        Accounts = new AccountBook(options.Clock) { SmallChange = Manners.SmallChange };
        _accountFile = options.AccountsFile is { } file ? new AccountFile(Accounts, file, options.Clock) : null;
        Floor = new Floor(Accounts, options, random, Log);
        var clubs = new ClubBook(Accounts, Floor, options.Clock, new Random(options.Seed ?? random.Next()));
        Tournaments = new TournamentHall(new Venue(Accounts, Floor, options.Clock, new Random(options.Seed ?? random.Next()), Log, options.Manners));
        _clubs = new ClubDesk(clubs, Floor.Clubs, Manners);
        var tables = new GameService(Accounts, Floor, clubs, options.Manners);
        Promotions.Tournament = () => Tournaments.All.Where(tournament => tournament.TakesEntries).MaxBy(tournament => tournament.Plan.Guarantee) is { } largest
            ? (largest.Number, largest.Plan.Name)
            : null;
        VeloraGames = Open(Family.Velora, new TournamentDoor(Accounts, Tournaments, tables));
        QuarmelGames = Open(Family.Quarmel, tables);
        _crowd = new Crowd(Floor, options.Tables, random, options.Clock);
        Sports = new SportsBook(Accounts, VeloraMembers, options, Log);
        _velora = new VeloraLobby(Accounts, Floor, _clubs, options.Clock, VeloraGames.Port)
        {
            Members = VeloraMembers, Sports = Sports, Manners = options.Manners, Tournaments = new TournamentDesk(Tournaments, VeloraMembers, VeloraGames.Port),
        };
        _quarmel = new QuarmelLobby(Accounts, Floor, options.Manners, QuarmelGames.Port);
        VeloraLobby = Open(Family.Velora, _velora);
        QuarmelLobby = Open(Family.Quarmel, _quarmel);
        if (options.HasProgramme)
        {
            Tournaments.RunProgramme();
        }

        ServerPort Open(Family family, IService service) => new(0, family, _settings.Frames, options.Clock, options.Manners, service, Log);
    }

    public AccountBook Accounts { get; }

    /// <summary>How the house treats its clients; a test may change it at any time.</summary>
    public Manners Manners { get; }

    public Floor Floor { get; }

    public SportsBook Sports { get; }

    public TournamentHall Tournaments { get; }

    public HouseLog Log { get; } = new();

    public Promotions Promotions { get; }

    public HouseWeb Web { get; private set; } = null!;

    public ServerPort VeloraLobby { get; }

    public ServerPort QuarmelLobby { get; }

    public ServerPort VeloraGames { get; }

    public ServerPort QuarmelGames { get; }

    /// <summary>Who is in the first lobby, to send them something of one's own accord.</summary>
    public Members VeloraMembers { get; } = new();

    public Members QuarmelMembers => _quarmel.Members;

    /// <summary>What both ends of every connection start from; it stands in the settings too.</summary>
    public FrameKeys Keys => _settings.Frames;

    /// <summary>What the client's settings.json has to hold.</summary>
    public string SettingsJson => _settings.For(Web.Address, VeloraLobby.Port, QuarmelLobby.Port);

    public static async Task<PracticeHouse> StartAsync(HouseOptions? options = null, CancellationToken stop = default)
    {
        options ??= new HouseOptions();
        var house = new PracticeHouse(options);
        house.Web = await HouseWeb.StartAsync(new WebOptions
        {
            Port = options.Port, Content = options.Content, Keys = house._settings.Web, Promotions = house.Promotions, HasTransfers = options.HasTransfers, Manners = options.Manners,
            VeloraLobbyPort = house.VeloraLobby.Port, QuarmelLobbyPort = house.QuarmelLobby.Port,
        }, house.Accounts, options.Clock, stop);
        house._clubs.PictureAddress = $"{house.Web.Address}/pictures";
        return house;
    }

    public async ValueTask DisposeAsync()
    {
        _crowd.Dispose();
        Sports.Clear();
        await VeloraLobby.DisposeAsync();
        await QuarmelLobby.DisposeAsync();
        await VeloraGames.DisposeAsync();
        await QuarmelGames.DisposeAsync();
        Tournaments.Dispose();
        if (Web is not null)
        {
            await Web.DisposeAsync();
        }

        _accountFile?.Dispose();
    }
}
