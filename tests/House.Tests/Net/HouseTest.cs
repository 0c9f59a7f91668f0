/*
 * Gives each test a practice house, a clock shared with its clients and helpers to sign up,
 * connect and log in. InitializeAsync starts the house before the test body; DisposeAsync ends the
 * clients, then the house, and then demands an empty log. An account must be signed up before
 * LogInAsync can use it.
 */
using Skivo.House.Accounts;
using Skivo.House.Net;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;

namespace Skivo.House.Tests.Net;

/// <summary>A whole house of its own for each test.</summary>
public abstract class HouseTest : IAsyncLifetime
{
    protected List<TestClient> Clients { get; } = [];

    protected SharedClock Clock { get; } = new();

    protected PracticeHouse House { get; private set; } = null!;

    protected virtual HouseOptions Options => new() { Clock = Clock, Seed = 7 };

    public async ValueTask InitializeAsync() => House = await PracticeHouse.StartAsync(Options, TestContext.Current.CancellationToken);

    public async ValueTask DisposeAsync()
    {
        // Loops over a copy, because each client takes itself off the list when disposed.
        foreach (var client in Clients.ToArray())
        {
            client.Dispose();
        }

        await House.DisposeAsync();
        // After a failed test the log is not checked, so its lines cannot add a second error to
        // the real one.
        if (TestContext.Current.TestState?.Result != TestResult.Failed)
        {
            Assert.Empty(House.Log.Lines);
        }

        GC.SuppressFinalize(this);
    }

    protected Account SignUp(string id)
    {
        Assert.Equal(SignUpResult.Ok, House.Accounts.Create(new SignUp(id, "secret", id + "Nn"), out var account));
        return account!;
    }

    protected Task<TestClient> ConnectAsync(ServerPort port) => TestClient.ConnectAsync(
        port == House.VeloraLobby || port == House.VeloraGames ? Family.Velora : Family.Quarmel, port.Port, House.Keys, Clock, Clients);

    /// <summary>Logs in to the first lobby.</summary>
    protected async Task<(TestClient Lobby, LMSC_LoginRes4 Answer)> LogInAsync(string id, string password = "secret")
    {
        var lobby = await ConnectAsync(House.VeloraLobby);
        return (lobby, await lobby.AskAsync<LMSC_LoginRes4>(new LMCS_LoginReq4 { szID = id, szPW = password, bSiteKey = 166, bPlatform = 2 }));
    }

    /// <summary>For what happens on sockets and not by the clock.</summary>
    protected static async Task UntilAsync(Func<bool> condition)
    {
        // Waits in real time, at least a millisecond a try, and leaves the shared clock where it
        // is.
        for (var tries = 0; !condition(); tries++)
        {
            Assert.True(tries < 5000, "It never came true.");
            await Task.Delay(1, TestContext.Current.CancellationToken);
        }
    }
}
