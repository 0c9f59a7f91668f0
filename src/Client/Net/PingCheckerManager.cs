using System.Globalization;
using System.Net.Sockets;
using Skivo.Platform.Scene;
using Skivo.Platform.Services;

namespace Skivo.Client.Net;

/// <summary>Fetches the list of relays, measures each and recommends the quickest: while there is one, every connection goes through it.</summary>
public sealed class PingCheckerManager : AppComponent
{
    private const float fMaxFixTime = 1, SlowestUseful = 90, NotMeasured = 500;

    private readonly List<PING_INFO> _listIPData = [];
    private string _strRecommendIP = "";
    private bool _isPlaying;

    /// <summary>A relay list was received.</summary>
    public bool IsDone { get; private set; }

    /// <summary>Starts the check.</summary>
    public void Init() => StartRoutine(RelayServerListReq());

    /// <summary>The address of the recommended relay, or an empty text.</summary>
    public string GetRecommendIP() => _strRecommendIP;

    /// <summary>Forgets the recommendation, as after a connect through a relay that has failed.</summary>
    public void InitRecommendIP() => _strRecommendIP = "";

    public int FindRelayServer(string name) => _listIPData.FindIndex(relay => relay.strName == name);

    private IEnumerator<Wait> RelayServerListReq()
    {
        using var request = App.WebClient.Get($"{App.GlobalDefine.szFtpUrl}/RelayServerList_v2.php");
        yield return Wait.For(request);
        var answer = request.Error == null ? Json.Parse(request.Text) : null;
        IsDone = answer != null;
        if (answer == null)
        {
            yield break;
        }

        _listIPData.Clear();
        _listIPData.AddRange(answer["SERVER_LIST"].Select(relay => new PING_INFO(relay["Name"].Text, relay["Domain"].Text)));
        if (!_isPlaying)
        {
            StartRoutine(IECheckPingProcess());
        }
    }

    private IEnumerator<Wait> IECheckPingProcess()
    {
        _isPlaying = true;
        _strRecommendIP = "";

        // The port that relays are tried on comes with the addresses of the servers.
        yield return Wait.Until(() => App.NetworkManager.HasServerInfo);
        for (var i = 0; i < _listIPData.Count; i++)
        {
            yield return Wait.For(StartRoutine(CheckPing(i)));
        }

        var best = _listIPData.Where(relay => relay.iLoss == 0 && relay.fAveTime < SlowestUseful).MinBy(relay => relay.fAveTime);
        if (App.GlobalDefine.szCountry == "CN" && FindRelayServer("ASIA6") is >= 0 and var index)
        {
            best = _listIPData[index];
        }

        _strRecommendIP = best?.strIP ?? "";
        Log.Info("CheckPingProcess Recommend Name:" + best?.strName);
        StartRoutine(IEApiPingLog());
    }

    // A relay takes connections on the lobby's port: how long one takes is what the player would wait.
    private IEnumerator<Wait> CheckPing(int index)
    {
        using var giveUp = new CancellationTokenSource(TimeSpan.FromSeconds(fMaxFixTime), Stage.Clock);
        var ping = MeasureAsync(_listIPData[index].strIP, App.NetworkManager.VeloraLobby.Port, giveUp.Token);
        App.Watch(ping);
        yield return Wait.For(ping);
        if (ping.IsCompletedSuccessfully)
        {
            var time = ping.GetAwaiter().GetResult();
            _listIPData[index] = _listIPData[index] with { fMaxTime = time, fMinTime = time, fAveTime = time };
        }
        else
        {
            _listIPData[index] = _listIPData[index] with { iLoss = 100 };
        }
    }

    private IEnumerator<Wait> IEApiPingLog()
    {
        foreach (var relay in _listIPData.ToArray())
        {
            Log.Info($"PingChecker::CheckPing strName:{relay.strName} fAveTime:{relay.fAveTime}");
            using var request = App.WebClient.Get(
                $"{App.Settings.LogHost}/CheckData/UserAccessLog_Set.asp?AccessServer={Uri.EscapeDataString(relay.strName)}&AccessTime={relay.fAveTime.ToString(CultureInfo.InvariantCulture)}");
            yield return Wait.For(request);
            if (request.Error == null)
            {
                Log.Info("PingChecker::CheckPing Result:" + request.Text);
            }
            else
            {
                Log.Warning("PingChecker::CheckPing Error:" + request.Error);
            }
        }
    }

    private async Task<float> MeasureAsync(string host, int port, CancellationToken token)
    {
        var begun = Stage.Clock.GetTimestamp();
        using var socket = new Socket(SocketType.Stream, ProtocolType.Tcp);
        await socket.ConnectAsync(host, port, token).ConfigureAwait(false);
        return (float)Stage.Clock.GetElapsedTime(begun).TotalSeconds;
    }

    /// <summary>A relay and its measured times in seconds.</summary>
    private sealed record PING_INFO(string strName, string strIP)
    {
        public float fMaxTime { get; init; }

        public float fMinTime { get; init; } = NotMeasured;

        public float fAveTime { get; init; }

        public int iLoss { get; init; }
    }
}
