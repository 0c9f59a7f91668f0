/*
 * Sends a request through the inner handler and, while a redirect comes back, sends the same
 * message again to the address it names, so the caller gets only the last answer or an exception.
 */
using System.Net;

namespace Skivo.Platform.Services;

/// <summary>Follows redirects within the web. The framework would follow one to an address of any kind.</summary>
internal sealed class Redirects(HttpMessageHandler inner) : DelegatingHandler(inner)
{
    private const int Most = 10;

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken end)
    {
        for (var count = 0; ; count++)
        {
            var answer = await base.SendAsync(request, end).ConfigureAwait(false);
            if ((int)answer.StatusCode is not (>= 300 and <= 303 or 307 or 308) || answer.Headers.Location is not { } location)
            {
                return answer;
            }

            answer.Dispose();
            var (from, to) = (request.RequestUri!, new Uri(request.RequestUri!, location));
            // Ten redirects are followed, at counts 0 to 9; the eleventh throws, as does a step
            // from a safe address to an unsafe one.
            if (count == Most || !WebClient.IsOfTheWeb(to) || (WebClient.IsSafe(from) && !WebClient.IsSafe(to)))
            {
                throw new HttpRequestException("the redirect is unsafe or has no end");
            }

            request.RequestUri = to;
            // After 300 to 303 the next request is a GET without a body; 307 and 308 repeat method
            // and body.
            if (answer.StatusCode < HttpStatusCode.TemporaryRedirect)
            {
                (request.Method, request.Content) = (HttpMethod.Get, null);
            }

            // They carry keys and signatures.
            if (to.Host != from.Host)
            {
                request.Headers.Clear();
            }
        }
    }
}
