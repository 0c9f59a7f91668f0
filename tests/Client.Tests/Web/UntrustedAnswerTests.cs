/*
 * Confronts WebClient with answers that are too long, lead elsewhere or hardly arrive. Most tests
 * script the house's reply for one address, start a request and let DoneAsync wait for its end,
 * then judge it by Error. The last one uses a bare socket, which lets it send single bytes and
 * move the clock between them.
 */
using System.Net.Sockets;
using Skivo.House.Web;
using Skivo.Platform;
using Skivo.Platform.Services;

namespace Skivo.Client.Tests.Web;

public sealed class UntrustedAnswerTests : WebClientTest
{
    private string Address => House.Address + "/answer";

    /// <summary>
    /// Each kind of request is tried against its limit; the file kind gets its limit as an
    /// argument.
    /// </summary>
    [Theory]
    [InlineData("get", Limits.Answer)]
    [InlineData("form", Limits.Answer)]
    [InlineData("bytes", Limits.Answer)]
    [InlineData("picture", Limits.Picture)]
    [InlineData("file", 100_000)]
    public async Task An_answer_is_taken_up_to_its_limit_counted_after_unpacking(string kind, int limit)
    {
        // The "!" adds one byte to the filler. With the file limit of 100,000 this answer has
        // 100,001 bytes and is refused, while the one below has exactly 100,000 and passes.
        House.Script.On("/answer", Fault.Swollen(limit, "!"));
        Assert.Equal("the answer is too long", (await DoneAsync(Ask())).Error);
        // A download that was refused must not leave a partial file behind.
        Assert.Empty(Directory.GetFiles(Folder, "file*"));

        House.Script.On("/answer", Fault.Swollen(limit - 1, "!"));
        Assert.Null((await DoneAsync(Ask())).Error);

        // Builds a new request on each call, since one is needed for each of the two answers.
        WebRequest Ask() => kind switch
        {
            "get" => App.WebClient.Get(Address),
            "form" => App.WebClient.Post(Address, new WebForm().Add("a", "b")),
            "bytes" => App.WebClient.Post(Address, [1], []),
            "picture" => App.WebClient.GetTexture(Address),
            _ => App.WebClient.GetFile(Address, App.DataFolder.Begin("file"), limit),
        };
    }

    /// <summary>
    /// With isRedirect the address comes from the house as a redirect; otherwise the client is
    /// asked for it directly.
    /// </summary>
    [Theory]
    [InlineData("file://{file}", false)]
    [InlineData("{file}", false)]
    [InlineData("ftp://{house}/secret", false)]
    [InlineData("file://{file}", true)]
    [InlineData("file://{house}/secret", true)]
    [InlineData("ftp://{house}/secret", true)]
    [InlineData("ws://{house}/secret", true)]
    public async Task Only_addresses_of_the_web_are_fetched(string address, bool isRedirect)
    {
        // The file exists and /secret would answer, so a failure cannot come from a missing
        // target.
        App.DataFolder.Write("kept", "secret"u8.ToArray());
        address = address.Replace("{file}", App.DataFolder.PathOf("kept")).Replace("{house}", new Uri(House.Address).Authority);
        House.Script.On("/secret", Fault.Saying("secret"));
        House.Script.On("/answer", Fault.Redirecting(address));
        var request = await DoneAsync(App.WebClient.Get(isRedirect ? Address : address));
        Assert.NotNull(request.Error);
        Assert.Empty(request.Bytes);
        Assert.DoesNotContain(House.Log.Requests, asked => asked.Path == "/secret");
    }

    [Fact]
    public async Task A_redirect_within_the_web_is_followed_but_not_in_a_ring()
    {
        House.Script.On("/moved", Fault.Saying("here"));
        House.Script.On("/answer", Fault.Redirecting("/moved"));
        Assert.Equal("here", (await DoneAsync(App.WebClient.Get(Address))).Text);

        // The two addresses now point at each other, so following them must come to an end with an
        // error.
        House.Script.On("/moved", Fault.Redirecting(Address));
        Assert.NotNull((await DoneAsync(App.WebClient.Get(Address))).Error);
    }

    [Fact]
    public async Task A_redirect_leads_to_nowhere_that_is_less_safe()
    {
        House.Script.On("/answer", Fault.Redirecting("http://skivo.test/answer"));
        Assert.Contains("unsafe", (await DoneAsync(App.WebClient.Get(Address))).Error);
    }

    [Fact]
    public async Task A_server_that_only_drips_is_given_up()
    {
        using var listener = new TcpListener(System.Net.IPAddress.Loopback, 0);
        listener.Start();
        using var request = App.WebClient.Get($"http://{listener.LocalEndpoint}/");
        using var line = await listener.AcceptSocketAsync(Stop);
        // Promises 100 bytes, of which two will be sent.
        await line.SendAsync("HTTP/1.1 200 OK\r\nContent-Length: 100\r\n\r\n"u8.ToArray(), Stop);
        for (var drops = 1; drops <= 2; drops++)
        {
            await line.SendAsync(" "u8.ToArray(), Stop);
            // Waits until the client has counted the byte, at 0.01 and then 0.02. Moving the clock
            // sooner could let time pass before the byte was taken.
            while (request.Progress < drops / 100f)
            {
                await Task.Delay(1, Stop);
            }

            // Each step is 9 s of the 15 s, so no single gap is too long, but the 18 s in all are.
            // The limit must therefore hold for the whole answer and not start again with each
            // byte.
            Clock.Advance(WebClient.Patience * 0.6);
        }

        await Clock.IdleAsync(Stop);
        Assert.Equal("no answer for 15 s", request.Error);
    }

    /// <summary>
    /// Returns failed requests too, so the caller has to look at Error.
    /// </summary>
    private async Task<WebRequest> DoneAsync(WebRequest request)
    {
        await UntilAsync(() => request.IsDone);
        return request;
    }
}
