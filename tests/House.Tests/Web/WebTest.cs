/*
 * Starts a web service with its own account book and clock before a test and takes it down
 * afterwards. The test framework awaits InitializeAsync before the test body, so the properties
 * set there can be used without null checks. Tests then send requests through Http, with paths
 * relative to the service's address.
 */
using System.Text.Json;
using Skivo.House.Accounts;
using Skivo.House.Web;

namespace Skivo.House.Tests.Web;

/// <summary>A web service of its own for each test, with one player logged in.</summary>
public abstract class WebTest : IAsyncLifetime
{
    protected HttpClient Http { get; } = new(new SocketsHttpHandler { UseProxy = false });

    protected SetClock Clock { get; } = new();

    protected AccountBook Accounts { get; private set; } = null!;

    protected HouseWeb House { get; private set; } = null!;

    protected Account Player { get; private set; } = null!;

    protected string Token { get; private set; } = "";

    protected virtual WebOptions Options => new();

    protected static CancellationToken Stop => TestContext.Current.CancellationToken;

    public async ValueTask InitializeAsync()
    {
        // The account must exist before the login that yields the player and token, and the
        // address is known once the service has started.
        Accounts = new AccountBook(Clock);
        Accounts.Create(new SignUp("player", "secret", "Player1"), out _);
        Accounts.LogIn("player", "secret", out var player, out var token);
        (Player, Token) = (player!, token);
        House = await HouseWeb.StartAsync(Options, Accounts, Clock, Stop);
        Http.BaseAddress = new Uri(House.Address);
    }

    public async ValueTask DisposeAsync()
    {
        // The client goes first, so its connections are closed when the service stops.
        Http.Dispose();
        await House.DisposeAsync();
        GC.SuppressFinalize(this);
    }

    /// <summary>{me} and {token} in the address stand for the player's.</summary>
    protected async Task<JsonElement> AskAsync(string address)
    {
        var text = await Http.GetStringAsync(address.Replace("{me}", $"{Player.Number}").Replace("{token}", Token), Stop);
        return JsonDocument.Parse(text).RootElement;
    }
}
