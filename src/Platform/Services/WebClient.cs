using System.Net;

namespace Skivo.Platform.Services;

/// <summary>Makes all web requests of one application over shared connections.</summary>
/// <param name="clock">Measures the silence after which a request is given up.</param>
public sealed class WebClient(TimeProvider clock) : IDisposable
{
    /// <summary>How long a server may be silent.</summary>
    public static readonly TimeSpan Patience = TimeSpan.FromSeconds(15);

    private readonly HttpClient _http = new(new SocketsHttpHandler
    {
        AutomaticDecompression = DecompressionMethods.All,
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),
        Proxy = new OutsideProxy(HttpClient.DefaultProxy),
        UseCookies = false,
    })
    { Timeout = Timeout.InfiniteTimeSpan };

    internal TimeProvider Clock => clock;

    /// <summary>Called with 1 when a request begins and with -1 when it has ended, on any thread, for a clock that waits for work.</summary>
    public Action<int>? Working { get; init; }

    /// <summary>Called on a worker thread when a request is done, so that a resting frame loop looks at it.</summary>
    public Action? Wake { get; init; }

    /// <summary>Fetches an address; "file://" reads a file. A longer answer than the most bytes is given up.</summary>
    public WebRequest Get(string address, TimeSpan? patience = null, int mostBytes = int.MaxValue) => Start(address, null, patience, mostBytes: mostBytes);

    /// <summary>Fetches a picture and decodes it away from the main thread.</summary>
    public WebRequest GetTexture(string address, TimeSpan? patience = null) => Start(address, null, patience, isPicture: true);

    /// <summary>Sends a form.</summary>
    public WebRequest Post(string address, WebForm form, TimeSpan? patience = null) => Start(address, form.ToContent(), patience);

    /// <summary>Sends bytes with headers of the caller's own.</summary>
    public WebRequest Post(string address, byte[] body, IEnumerable<KeyValuePair<string, string>> headers, TimeSpan? patience = null)
    {
        var content = new ByteArrayContent(body);
        var others = new List<KeyValuePair<string, string>>();
        foreach (var header in headers)
        {
            if (!header.Key.StartsWith("Content-", StringComparison.OrdinalIgnoreCase) || !content.Headers.TryAddWithoutValidation(header.Key, header.Value))
            {
                others.Add(header);
            }
        }

        return Start(address, content, patience, others);
    }

    public void Dispose() => _http.Dispose();

    internal Task<HttpResponseMessage> SendAsync(HttpRequestMessage message, CancellationToken end) =>
        _http.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, end);

    private WebRequest Start(
        string address, HttpContent? body, TimeSpan? patience, IEnumerable<KeyValuePair<string, string>>? headers = null, bool isPicture = false, int mostBytes = int.MaxValue)
    {
        var request = new WebRequest(this, address, patience ?? Patience, isPicture) { MostBytes = mostBytes };
        Working?.Invoke(1);

        // The first request of a program takes a while to get going.
        _ = Task.Run(() => request.RunAsync(body, headers ?? []));
        return request;
    }
}
