using System.Text.RegularExpressions;
using Microsoft.AspNetCore.Http;

namespace Skivo.House.Web;

/// <summary>The latest requests, oldest first.</summary>
public sealed partial class WebLog
{
    private const int Length = 2000;

    private readonly Lock _gate = new();
    private readonly Queue<LoggedRequest> _requests = new();
    private readonly List<LoggedRequest> _open = [];

    public IReadOnlyList<LoggedRequest> Requests
    {
        get
        {
            lock (_gate)
            {
                return [.. _requests];
            }
        }
    }

    public void Clear()
    {
        lock (_gate)
        {
            _requests.Clear();
        }
    }

    internal LoggedRequest Begin(HttpRequest request)
    {
        lock (_gate)
        {
            var entry = new LoggedRequest(request.Method, Token().Replace(request.Path.ToString(), "***"),
                Secret().Replace(request.QueryString.ToString(), "$1***"), [.. _open.Select(other => other.Path)]);
            _open.Add(entry);
            _requests.Enqueue(entry);
            if (_requests.Count > Length)
            {
                _requests.Dequeue();
            }

            return entry;
        }
    }

    internal void End(LoggedRequest entry)
    {
        lock (_gate)
        {
            _open.Remove(entry);
        }
    }

    /// <summary>Some addresses carry the login token as a part of their path.</summary>
    [GeneratedRegex("(?<=/)[0-9a-f]{32}(?=/|$)", RegexOptions.IgnoreCase)]
    private static partial Regex Token();

    /// <summary>Any name with "password", "pwd" or "token" in it, and the short names of codes and keys. The site key is none.</summary>
    [GeneratedRegex("((?<=[?&])(?:[^=&]*(?:password|pwd|token)[^=&]*|authKey|code|IdentifyEmailCode|val|debugText)=)[^&]*", RegexOptions.IgnoreCase)]
    private static partial Regex Secret();
}
