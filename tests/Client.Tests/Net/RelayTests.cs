/*
 * Checks which relay address the client recommends after its ping check and which address its
 * connections then use, with loopback addresses standing for relays. StartAsync scripts the relay
 * list and the country, restarts the client and waits for the check to end; GetRecommendIP has a
 * settled answer only after that. The second test goes on to log in twice through LogInAsync, once
 * over a relay that is gone and once after the error box.
 */
using System.Net;
using System.Net.Sockets;
using Skivo.Client.Shell;
using Skivo.House.Accounts;
using Skivo.House.Web;
using Skivo.Platform.Input;

namespace Skivo.Client.Tests.Net;

/// <summary>Relays stand on addresses of their own: on this machine only the house's answers, unless a test listens on another.</summary>
public sealed class RelayTests : PlayerTest
{
    private const string Dead = "127.0.0.2", Alive = "127.0.0.1";

    /// <summary>
    /// Relays come as name and address in turn. For "CN" the entry named "ASIA6" is taken even
    /// though Dead does not answer; "cn" or "asia6" does not match, so the first address that
    /// answers wins. No answer, or no relay, gives an empty string.
    /// </summary>
    [Theory]
    [InlineData("KR", new[] { "EU1", Dead, "EU2", Alive }, Alive)]
    [InlineData("KR", new[] { "EU1", Dead }, "")]
    [InlineData("KR", new string[0], "")]
    [InlineData("CN", new[] { "EU1", Alive, "ASIA6", Dead, "EU2", Alive }, Dead)]
    [InlineData("CN", new[] { "EU1", Alive, "asia6", Dead }, Alive)]
    [InlineData("cn", new[] { "ASIA6", Dead, "EU1", Alive }, Alive)]
    public async Task A_relay_that_answers_is_recommended(string country, string[] relays, string expected)
    {
        await StartAsync(country, relays);
        Assert.Equal(expected, App.PingCheckerManager.GetRecommendIP());
        // One log request per relay, dead ones included: four strings are two relays, so two
        // requests.
        Assert.Equal(relays.Length / 2, Web.Log.Requests.Count(request => request.Path.EndsWith("/UserAccessLog_Set.asp", StringComparison.Ordinal)));
    }

    [Fact]
    public async Task Connections_go_through_the_relay_and_one_that_dies_is_forgotten()
    {
        Accounts.Create(new SignUp("player", "secret", "Tester"), out _);
        // The listener lives only for this block, so the address passes the check and then refuses
        // the login.
        using (var relay = new TcpListener(IPAddress.Parse(Dead), House.VeloraLobby.Port))
        {
            relay.Start();
            await StartAsync("KR", ["EU1", Dead]);
            Assert.Equal(Dead, App.PingCheckerManager.GetRecommendIP());
        }

        await LogInAsync();
        await SeeAsync(App.StringPack.GetString("STRING_POP_NETWORK_ERROR"));
        Assert.Equal(Dead, App.NetworkManager.getNetworker(0)!.SERVER_IP);
        await ClickAsync("OK");
        await LogInAsync();
        await UntilAsync(() => App.SceneManager._eOpenScene == SceneManager.eScene.Lobby, "the lobby");
        Assert.Equal(Alive, App.NetworkManager.getNetworker(0)!.SERVER_IP);
    }

    private async Task StartAsync(string country, string[] relays)
    {
        var list = relays.Chunk(2).Select(relay => $$"""{"Name":"{{relay[0]}}","Domain":"{{relay[1]}}","ServerIP":""}""");
        Web.Script.On("RelayServerList", Fault.Saying($$"""{"SERVER_LIST":[{{string.Join(',', list)}}]}"""));
        Web.Script.On("veloraInitializeInfo", Fault.Saying($$"""{"proc_stat":0,"Country":"{{country}}"}"""));
        Restart();
        // The requests counted by the theory start from here.
        Web.Log.Clear();
        await UntilAsync(() => Log.Any(line => line.Text.StartsWith("CheckPingProcess", StringComparison.Ordinal)), "the end of the check");
        await SeeAsync("Log in");
        await SettleAsync();
    }

    private async Task LogInAsync()
    {
        // After a failed login the form may still be open.
        if (Find("uiId") == null)
        {
            await ClickAsync("Log in");
        }

        await FillAsync("uiId", "player");
        await FillAsync("uiPw", "secret");
        await PressAsync(Key.Enter);
    }
}
