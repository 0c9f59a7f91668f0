/*
 * Tests the signed requests of TOLAClient: whether the house accepts the signature, how often an
 * unanswered request is repeated, and how many elements can be in use. Send takes an element from
 * the client, fills it and queues it, and its callback adds the outcome to _heard.
 */
using Skivo.Client.Web;
using Skivo.House.Web;

namespace Skivo.Client.Tests.Web;

public sealed class TOLAClientTests : WebClientTest
{
    /// <summary>
    /// Given to the house through Options and to the client through SetServiceKey. A signature is
    /// accepted when both hold the same key.
    /// </summary>
    private const string Key = "dGhlIGtleSBvZiB0aGUgcHJhY3RpY2UgaG91c2Ugb2s=";

    private readonly List<(TOLAClient.RESULT Result, string Text)> _heard = [];

    protected override WebOptions Options => new() { Keys = new WebKeys(Key) };

    [Fact]
    public async Task The_service_accepts_the_signature_of_a_client_that_has_the_key()
    {
        App.TOLAClient.SetDeviceID("device-1");
        App.TOLAClient.SetServiceKey("wrong");
        Send();
        await UntilAsync(() => _heard.Count == 1);

        // Its worker keeps to the key that it began with.
        await using var fresh = await FreshAsync();
        fresh.Send();
        fresh.Send();
        await fresh.UntilAsync(() => fresh._heard.Count == 2);
        Assert.Equal(TOLAClient.RESULT.GENERAL_FAIL, _heard[0].Result);
        Assert.All(fresh._heard, answer => Assert.Equal(TOLAClient.RESULT.SUCCESS, answer.Result));
        Assert.DoesNotContain(fresh.Lines, line => line.Text.Contains("geheim") || line.Text.Contains(Key));
    }

    [Fact]
    public async Task A_request_without_an_answer_is_sent_again_and_then_given_up()
    {
        House.Script.On("BuddyList", Fault.Silent);
        // One sending and two repeats, each waiting 5, make three requests but a single TIME_OUT
        // in _heard.
        Send(element => element.SetTimeout(5).SetRetryCount(2));
        await UntilAsync(() => _heard.Count == 1, 100);
        Assert.Equal(TOLAClient.RESULT.TIME_OUT, _heard[0].Result);
        Assert.Equal(3, House.Log.Requests.Count);
    }

    [Fact]
    public void Fifty_requests_are_in_use_at_most()
    {
        // Nothing is returned, so the 51st Create gives null. Returning element 7 makes that same
        // object available again.
        var all = Enumerable.Range(0, 50).Select(_ => App.TOLAClient.Create()!).ToList();
        Assert.Null(App.TOLAClient.Create());
        App.TOLAClient.Return(all[7]);
        Assert.Same(all[7], App.TOLAClient.Create());
    }

    /// <summary>
    /// The test runner prepares just the instance it made itself, so this one is initialised by
    /// hand. The key must be set before the first Send, because the worker keeps the one it starts
    /// with.
    /// </summary>
    private static async Task<TOLAClientTests> FreshAsync()
    {
        var test = new TOLAClientTests();
        await test.InitializeAsync();
        test.App.TOLAClient.SetDeviceID("device-1");
        test.App.TOLAClient.SetServiceKey(Key);
        return test;
    }

    private void Send(Action<TOLAElement>? set = null)
    {
        var element = App.TOLAClient.Create()!.SetController("BuddyList").AddBodyParam("userUSN", 1001).AddBodyParam("userLoginToken", "geheim")
            .SetCallback((result, text) => _heard.Add((result, text)));
        // Runs after the defaults and before Enq, so a test can still change the element.
        set?.Invoke(element);
        App.TOLAClient.Enq(element);
    }
}
