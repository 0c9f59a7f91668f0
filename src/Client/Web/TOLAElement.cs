using System.Text.Json.Nodes;

namespace Skivo.Client.Web;

/// <summary>Hears how a signed request ended, with the reply or what went wrong.</summary>
public delegate void TOLACallback(TOLAClient.RESULT result, string text);

/// <summary>One request of the signed web service. Its setters return it, so that they can be chained.</summary>
public sealed class TOLAElement
{
    internal TOLAElement()
    {
    }

    internal string m_Controller { get; private set; } = "";

    internal string m_URIParams { get; private set; } = "";

    internal TOLACallback? m_Callback { get; private set; }

    /// <summary>Hears of a success only.</summary>
    internal TOLACallback? m_Callback2 { get; private set; }

    internal int m_RetryCount { get; set; }

    internal int m_Timeout { get; private set; }

    internal bool m_SkipHMACAuth { get; private set; }

    internal JsonObject? bodyParams { get; private set; }

    /// <summary>The path of the resource.</summary>
    public TOLAElement SetController(string path) => With(() => m_Controller = path);

    /// <summary>Adds a part to the path.</summary>
    public TOLAElement AddURiParam(object value) => With(() => m_URIParams += $"/{value}");

    public TOLAElement ResetURiParam() => With(() => m_URIParams = "");

    /// <summary>Adds a member to the body; all are texts.</summary>
    public TOLAElement AddBodyParam(string key, object value) => With(() => (bodyParams ??= [])[key] = FormattableString.Invariant($"{value}"));

    public TOLAElement ResetBodyParam() => With(() => bodyParams = null);

    /// <summary>Sends it without a signature.</summary>
    public TOLAElement SkipHMACAuth() => With(() => m_SkipHMACAuth = true);

    public TOLAElement ResetSkipHMACAuth() => With(() => m_SkipHMACAuth = false);

    /// <summary>Adds who is to hear of it: two at most. None clears both.</summary>
    public TOLAElement SetCallback(TOLACallback? callback) => With(() =>
    {
        if (m_Callback == null)
        {
            m_Callback = callback;
        }
        else if (callback == null)
        {
            m_Callback = m_Callback2 = null;
        }
        else
        {
            m_Callback2 ??= callback;
        }
    });

    /// <summary>How often it may be sent again after a time-out.</summary>
    public TOLAElement SetRetryCount(int count) => With(() => m_RetryCount = count);

    /// <summary>Seconds that one try may take; 0 leaves it to the connection.</summary>
    public TOLAElement SetTimeout(int seconds) => With(() => m_Timeout = seconds);

    internal void Clear()
    {
        (m_Controller, m_URIParams, m_SkipHMACAuth) = ("", "", false);
        (m_Callback, m_Callback2, bodyParams) = (null, null, null);
        (m_RetryCount, m_Timeout) = (0, 0);
    }

    private TOLAElement With(Action set)
    {
        set();
        return this;
    }
}
