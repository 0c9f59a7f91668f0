using System.Net;

namespace Skivo.Platform.Services;

/// <summary>Makes all web requests of one application over shared connections.</summary>
/// <param name="clock">Measures the silence after which a request is given up. It may be an <see cref="IRequestWatch"/>.</param>
public sealed class WebClient(TimeProvider clock) : IDisposable
{
    /// <summary>How long a server may be silent.</summary>
    public static readonly TimeSpan Patience = TimeSpan.FromSeconds(15);

    private readonly HttpClient _http = new(new Redirects(new SocketsHttpHandler
    {
        AllowAutoRedirect = false,
        AutomaticDecompression = DecompressionMethods.All,
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),
        Proxy = new OutsideProxy(HttpClient.DefaultProxy),
        UseCookies = false,
    }))
    { Timeout = Timeout.InfiniteTimeSpan };

    internal TimeProvider Clock => clock;

    internal IRequestWatch? Watch => clock as IRequestWatch;

    /// <summary>Called on a worker thread when a request is done, so that a resting frame loop looks at it.</summary>
    public Action? Wake { get; init; }

    /// <summary>Whether an address is one of HTTP or HTTPS: others name files of this machine, or start programs.</summary>
    public static bool IsOfTheWeb(Uri address) => address.Scheme == Uri.UriSchemeHttp || address.Scheme == Uri.UriSchemeHttps;

    /// <summary>Whether nobody on the way can change what comes from there.</summary>
    public static bool IsSafe(Uri address) => address.Scheme == Uri.UriSchemeHttps || (address.Scheme == Uri.UriSchemeHttp && address.IsLoopback);

    /// <summary>Fetches an address of the web. A longer answer than the most bytes fails.</summary>
    public WebRequest Get(string address, TimeSpan? patience = null, int mostBytes = Limits.Answer) => Start(new(this, address, patience) { MostBytes = mostBytes });

    /// <summary>Fetches a picture and decodes it away from the main thread.</summary>
    public WebRequest GetTexture(string address, TimeSpan? patience = null) => Start(new(this, address, patience) { MostBytes = Limits.Picture, IsPicture = true });

    /// <summary>Fetches what is too large for the memory into a file, which is finished or thrown away when the request is done.</summary>
    public WebRequest GetFile(string address, FileDraft file, int mostBytes) => Start(new(this, address, null) { MostBytes = mostBytes, File = file });

    /// <summary>Sends a form.</summary>
    public WebRequest Post(string address, WebForm form, TimeSpan? patience = null) => Start(new(this, address, patience), form.ToContent());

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

        return Start(new(this, address, patience), content, others);
    }

    public void Dispose() => _http.Dispose();

    internal Task<HttpResponseMessage> SendAsync(HttpRequestMessage message, CancellationToken end) =>
        _http.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, end);

    private WebRequest Start(WebRequest request, HttpContent? body = null, IEnumerable<KeyValuePair<string, string>>? headers = null)
    {
        headers ??= [];
        if (Watch?.Begin(request) is { } name)
        {
            headers = headers.Append(name);
        }

        // The first request of a program takes a while to get going.
        _ = Task.Run(() => request.RunAsync(body, headers));
        return request;
    }
}
