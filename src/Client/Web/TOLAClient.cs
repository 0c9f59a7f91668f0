using System.Text;
using Skivo.Client.Web.Ciphers;
using Skivo.Platform.Scene;
using Skivo.Platform.Services;

namespace Skivo.Client.Web;

/// <summary>The client of the web service that wants signed requests: some are under way side by side, the others wait.</summary>
public sealed class TOLAClient(App app) : AppService(app)
{
    private const int _maxThread = 4;
    private const int MostElements = 50;
    private const string _serviceID = "velorapoker";

    private readonly Queue<TOLAElement> m_queue = new();
    private readonly Queue<TOLAElement> _pool = new();

    // A worker's headers serve all its requests: the service keeps to the key and the device of the first one.
    private readonly Dictionary<string, string>[] _headers =
        [.. Enumerable.Range(0, _maxThread).Select(_ => new Dictionary<string, string> { ["Content-Type"] = "application/json" })];

    private readonly bool[] _isWorking = new bool[_maxThread];
    private bool m_threadRun = true;
    private int _created;
    private string _deviceId = "";
    private string _public_key = "";
    private string _private_key = "";

    public enum RESULT
    {
        SUCCESS = 0,
        GENERAL_FAIL = -1,
        TIME_OUT = -2,
    }

    private string _apiURL => App.GlobalDefine.szApiUrlTOLA;

    /// <summary>Names the device. It comes before the service key, whose derivation needs it.</summary>
    public void SetDeviceID(string deviceId) => _deviceId = deviceId;

    /// <summary>Derives the keys that requests are signed with.</summary>
    public void SetServiceKey(string serviceKey)
    {
        _public_key = SHttpUtils.base64Encoding(serviceKey);
        _private_key = Hashing.GetHashKeyByUniqueValue(AESCryptographyHelper.Encrypt($"{_serviceID}|{_deviceId}|{_public_key}", _public_key));
    }

    /// <summary>An empty request to fill in; null when too many are in use.</summary>
    public TOLAElement? Create()
    {
        if (_pool.TryDequeue(out var element))
        {
            return element;
        }

        if (_created == MostElements)
        {
            App.Log.Error("TOLAElement pool is full ...");
            return null;
        }

        _created++;
        return new TOLAElement();
    }

    /// <summary>Gives a request back that was not sent.</summary>
    public void Return(TOLAElement element)
    {
        element.Clear();
        _pool.Enqueue(element);
    }

    /// <summary>Sends a request as soon as a worker is free.</summary>
    public void Enq(TOLAElement element)
    {
        m_queue.Enqueue(element);
        Work();
    }

    /// <summary>Takes all waiting requests out of the queue.</summary>
    public void ClearQueue() => m_queue.Clear();

    /// <summary>Serves the queue again.</summary>
    public void Resume()
    {
        m_threadRun = true;
        Work();
    }

    /// <summary>Lets what is added from now on wait; what waits already is still served.</summary>
    public void Suspend() => m_threadRun = false;

    /// <summary>Builds a request with its signature and sends it.</summary>
    internal WebRequest GenerateWWW(TOLAElement element, Dictionary<string, string> headers)
    {
        var url = _apiURL + element.m_Controller + element.m_URIParams;
        var patience = TimeSpan.FromSeconds(Math.Max(WebClient.Patience.TotalSeconds, element.m_Timeout + 1));
        App.Log.Info($"TOLAClient url:{url} Header ContentType:{headers["Content-Type"]}");
        if (element.bodyParams == null)
        {
            return App.WebClient.Get(url, patience);
        }

        var body = element.bodyParams.ToJsonString();
        App.Log.Info("bodyParams = " + body);
        if (element.m_SkipHMACAuth)
        {
            foreach (var name in (string[])["service_id", "nonce", "timestamp", "hmac"])
            {
                headers.Remove(name);
            }
        }
        else
        {
            Sign(url, body, headers);
        }

        return App.WebClient.Post(url, Encoding.UTF8.GetBytes(body), headers, patience);
    }

    private void Sign(string url, string body, Dictionary<string, string> headers)
    {
        headers["service_id"] = _serviceID;
        headers.TryAdd("service_key", _public_key);
        headers.TryAdd("uuid", _deviceId);
        var (nonce, timestamp) = ($"{Guid.NewGuid()}", $"{App.Stage.Clock.GetUtcNow().ToUnixTimeSeconds()}");
        headers["nonce"] = nonce;
        headers["timestamp"] = timestamp;
        var text = Hashing.GetHashMD5OfString(body) + "POST" + nonce + _deviceId + url + _serviceID + _public_key + timestamp;
        headers["hmac"] = Hashing.GetHashHMACSHA256OfString(text, _private_key);
    }

    private void Work()
    {
        for (var worker = 0; worker < _maxThread && m_threadRun && m_queue.Count > 0; worker++)
        {
            if (!_isWorking[worker])
            {
                _isWorking[worker] = true;
                StartRoutine(TOLAThread(worker));
            }
        }
    }

    private IEnumerator<Wait> TOLAThread(int worker)
    {
        while (m_queue.TryDequeue(out var element))
        {
            WebRequest request;
            bool isLate;
            do
            {
                var (sent, limit) = (App.Stage.Now, element.m_Timeout > 0 ? element.m_Timeout : double.MaxValue);
                request = GenerateWWW(element, _headers[worker]);
                yield return Wait.Until(() => request.IsDone || App.Stage.Now - sent >= limit);
                isLate = !request.IsDone;
                request.Dispose();
                yield return Wait.For(request);
            }
            while (isLate && element.m_RetryCount-- > 0);

            var (first, second) = (element.m_Callback, element.m_Callback2);
            var url = _apiURL + element.m_Controller + element.m_URIParams;
            Return(element);
            Report(request, isLate, url, first, second);
        }

        _isWorking[worker] = false;
    }

    private void Report(WebRequest request, bool isLate, string url, TOLACallback? first, TOLACallback? second)
    {
        if (isLate)
        {
            App.Log.Error("request time out : " + url);
            Tell(first, RESULT.TIME_OUT, "request time out : " + Secrets.Mask(url));
        }
        else if (request.Error is { } error)
        {
            var headers = string.Concat(request.Headers.Select(header => $" ( {header.Key} , {header.Value} )"));
            App.Log.Error($"TOLAClient::TOLAThread error : {url} response header :{headers} error : {error}");
            Tell(first, RESULT.GENERAL_FAIL, error);
        }
        else
        {
            Tell(first, RESULT.SUCCESS, request.Text);
            Tell(second, RESULT.SUCCESS, request.Text);
        }
    }

    // A callback that fails must not end the worker.
    private void Tell(TOLACallback? callback, RESULT result, string text) =>
        App.Stage.Guard((callback, result, text), static call => call.callback?.Invoke(call.result, call.text), nameof(TOLACallback));
}
