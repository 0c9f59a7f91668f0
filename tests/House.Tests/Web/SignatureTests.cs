/*
 * Posts a request with one fixed signature and checks that the house accepts it only as it was
 * signed, in time and for the first time. PostAsync sends the same headers on each call apart from
 * the device, so a call can change one thing while the signature stays as it was.
 */
using System.Net;
using System.Text;
using Skivo.House.Web;

namespace Skivo.House.Tests.Web;

public sealed class SignatureTests : WebTest
{
    private const string Body = """{"userUSN":"1001","userLoginToken":"x"}""";

    protected override WebOptions Options => new() { Keys = new WebKeys("dGhlIGtleSBvZiB0aGUgcHJhY3RpY2UgaG91c2Ugb2s=") };

    [Fact]
    public async Task Only_a_request_with_a_good_signature_is_read_and_only_once()
    {
        // The refused requests carry the same nonce as the good one and must not use it up, so
        // they come before it. The final repeat differs from the accepted request in nothing but
        // coming second.
        Assert.Equal(HttpStatusCode.Unauthorized, await PostAsync(Body.Replace("1001", "1002")));
        Assert.Equal(HttpStatusCode.Unauthorized, await PostAsync(Body, device: "device-2"));
        Assert.Equal(HttpStatusCode.Unauthorized, await PostAsync(Body, path: "LobbyList"));
        Clock.Now += TimeSpan.FromMinutes(6);
        Assert.Equal(HttpStatusCode.Unauthorized, await PostAsync(Body));
        Clock.Now -= TimeSpan.FromMinutes(6);
        Assert.Equal(HttpStatusCode.OK, await PostAsync(Body));
        Assert.Equal(HttpStatusCode.Unauthorized, await PostAsync(Body));
    }

    /// <summary>The signature was computed with other tools.</summary>
    private async Task<HttpStatusCode> PostAsync(string body, string device = "device-1", string path = "BuddyList")
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, "/api/Mobile/" + path);
        request.Content = new StringContent(body, Encoding.UTF8, "application/json");
        request.Headers.Host = "house.test";
        // The timestamp, in Unix seconds, is the moment at which SetClock starts, so the request
        // is fresh until the clock is moved. A change to the signed body needs a new hmac.
        foreach (var (name, value) in new[]
        {
            ("service_id", "velorapoker"), ("service_key", "ZEdobElHdGxlU0J2WmlCMGFHVWdjSEpoWTNScFkyVWdhRzkxYzJVZ2Iycz0="), ("uuid", device),
            ("nonce", "0f8fad5b-d9cb-469f-a165-70867728950e"), ("timestamp", "1798272000"), ("hmac", "0RbO/EiKU8ekC7C5pBiE4jGgekn6tOqgQJCY9QWACik="),
        })
        {
            request.Headers.Add(name, value);
        }

        using var answer = await Http.SendAsync(request, Stop);
        return answer.StatusCode;
    }
}
