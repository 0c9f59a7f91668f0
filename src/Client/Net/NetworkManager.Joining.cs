using Skivo.Client.Core;
using Skivo.Client.Shell;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Net;

/// <summary>Connections to the lobbies and to tables, up to the server's answer.</summary>
public sealed partial class NetworkManager
{
    // So long a server that is heard may take to let the player in, and so long one that has refused may still do so after all.
    private const double AnswerTime = 15, SecondThoughtTime = 5;

    private readonly Dictionary<int, OpenQuestion> _unanswered = [];
    private E_SERVER _eServerKind;

    /// <summary>The tables that the player is to come to.</summary>
    public TableQueue Tables { get; }

    /// <inheritdoc cref="TableQueue.IsReady"/>
    public bool IsGSConnectReady
    {
        get => Tables.IsReady;
        set => Tables.IsReady = value;
    }

    /// <summary>The host name to connect to for a Velora game server's address.</summary>
    public Dictionary<string, string> _dicVL_GS_IP { get; } = [];

    /// <summary>The host name to connect to for a Quarmel game server's address.</summary>
    public Dictionary<string, string> _dicQMC_GS_IP { get; } = [];

    /// <summary>Which set of servers is meant; its lobbies are those of the settings until the server-info answer brings addresses.</summary>
    public E_SERVER eServerKind
    {
        get => _eServerKind;
        set
        {
            _eServerKind = value;
            var (velora, quarmel) = value switch
            {
                E_SERVER.QA => (17001, 7050),
                E_SERVER.DEVELOPER => (17001, 28050),
                E_SERVER.OLMO_DEV => (7202, 27052),
                _ => (17001, 27052),
            };
            var hosts = App.Settings.LobbyHosts.GetValueOrDefault($"{value}");
            VeloraLobby = (hosts?.Velora ?? "", hosts?.VeloraPort ?? velora);
            QuarmelLobby = (hosts?.Quarmel ?? "", hosts?.QuarmelPort ?? quarmel);
        }
    }

    /// <summary>The server-info answer has told where the lobbies are.</summary>
    public bool HasServerInfo { get; private set; }

    /// <summary>Where the Velora lobby is; without a host as long as nobody knows.</summary>
    public (string Host, int Port) VeloraLobby { get; private set; }

    /// <summary>Where the Quarmel lobby is.</summary>
    public (string Host, int Port) QuarmelLobby { get; private set; }

    /// <summary>Takes the lobby addresses of the server-info answer.</summary>
    public void SetConnectServerInfo(string veloraAddress, int veloraPort, string quarmelAddress, int quarmelPort) =>
        (VeloraLobby, QuarmelLobby, HasServerInfo) = ((veloraAddress, veloraPort), (quarmelAddress, quarmelPort), true);

    public int ConnectToLobby()
    {
        // A login that was never answered must not keep the next one out.
        DisconnectFromLobby();
        return ConnectToServer(SERVER_TYPE_LOBBY, Relayed(VeloraLobby.Host), VeloraLobby.Port);
    }

    /// <summary>Connects to the Quarmel lobby. The lobby that opens waits a while for its tables, and then ends the loading indicator.</summary>
    public int ConnectToQMLobby()
    {
        App.PopupManager.ClearLoading();
        App.PopupManager.AddLoading();
        _isQuarmelLost = false;
        return ConnectToServer(SERVER_TYPE_QMLOBBY, Relayed(QuarmelLobby.Host), QuarmelLobby.Port);
    }

    /// <summary>Connects to the Quarmel lobby again if it was lost, and tells whether its tables are on their way.</summary>
    public bool ReturnToQMLobby()
    {
        var lobby = _networker[SERVER_TYPE_QMLOBBY];
        if (_isQuarmelLost && lobby.READY)
        {
            _isQuarmelLost = false;
            ConnectToServer(SERVER_TYPE_QMLOBBY, Relayed(QuarmelLobby.Host), QuarmelLobby.Port);
        }

        return !lobby.READY && !App.LobbyManager.isQMTableListRes;
    }

    /// <summary>Joins a Velora ring table or a new room.</summary>
    public void ConnectGameServer(MS_GSInfo server, TargetGameTable table) => Join(Family.Velora, server.dwServerIp, server.wGSPort, table);

    /// <summary>Joins a Velora tournament table.</summary>
    public void ConnectTGameServer(MS_T_GSInfo server, TargetGameTable table) => Join(Family.Velora, server.dwServerIp, server.wPort, table);

    /// <summary>Joins a Quarmel table.</summary>
    public void ConnectQMGameServer(MS_MC_GS_INFO server, TargetGameTable table) => Join(Family.Quarmel, server.dwServerIp, server.wGSPort, table);

    /// <summary>Connects a slot to a table's server.</summary>
    internal void ConnectToTable(int id, TableServer server) => ConnectToServer(id, Relayed(server.Address), server.Port);

    private void Join(Family family, byte[] ip, int port, TargetGameTable table)
    {
        var address = string.Join('.', ip);
        var names = family == Family.Quarmel ? _dicQMC_GS_IP : _dicVL_GS_IP;
        Tables.Want(table with { Server = new(family, names.GetValueOrDefault(address, address), port) });
    }

    /// <summary>Every connection that a table of the same family may have.</summary>
    internal static IEnumerable<int> ConnectionsLike(int id) => Enumerable.Range(id > SERVER_TYPE_QMLOBBY ? SERVER_TYPE_QMGAME : SERVER_TYPE_GAME, 5);

    private static bool IsTable(int id) => id is not (SERVER_TYPE_LOBBY or SERVER_TYPE_QMLOBBY);

    // The handshake is complete: the lobby or table is asked to let the player in.
    private void OnConnected(int id)
    {
        if (id != SERVER_TYPE_QMLOBBY)
        {
            App.PopupManager.DeleteLoading();
        }

        _networker[id].isFirstConnect = true;
        if (_openingRequests.For(id) is { } request)
        {
            SendPacket(id, request);
        }

        _unanswered[id] = new OpenQuestion(App.Stage.Now + AnswerTime, IsExplained: false);
    }

    private void OpenTable(int id, SceneManager.eScene scene)
    {
        if (!_unanswered.Remove(id))
        {
            App.Log.Warning($"Server {id} opens a table that nobody has asked for");
            return;
        }

        App.SceneManager.SetScene(scene, id);
        if (App.GameManager.FindGameInfo(id) == null)
        {
            GiveUpTable(id);
        }
    }

    // The table has no place on the screen: the player goes back to where he was, and other tables can open.
    private void GiveUpTable(int id)
    {
        App.AssignManager.DelJoinGameInfo(id);
        DisconnectToServer(id, true);
        Tables.End(id);
        if (App.GameManager.ListTargetGameInfo.Count == 0)
        {
            App.SceneManager.SetScene(SceneManager.eScene.Lobby);
        }

        App.PopupManager.ClearLoading();
        ShowBox("STRING_SYS_TABLE_ENTER_ERROR");
    }

    // A server that refuses may keep the connection: other tables can open meanwhile, and this one is given up soon.
    private void TakeRefusal(int id, bool isExplained)
    {
        if (_unanswered.ContainsKey(id))
        {
            _unanswered[id] = new OpenQuestion(App.Stage.Now + SecondThoughtTime, isExplained);
            Tables.End(id);
        }
    }

    // Once a second.
    private void GiveUpUnanswered()
    {
        for (var id = 0; _unanswered.Count > 0 && id < MAX_NETWORKER; id++)
        {
            if (_unanswered.TryGetValue(id, out var question) && question.Until <= App.Stage.Now)
            {
                if (_networker[id].IsStill(AnswerTime) && App.AssignManager.GetJoinGameInfo(id) is not { IsTournament: true })
                {
                    // The line pauses, and the answer with it. A tournament is soon tried anew instead.
                    _unanswered[id] = question with { Until = App.Stage.Now + AnswerTime };
                    continue;
                }

                _unanswered.Remove(id);
                DisconnectToServer(id, true);
                if (question.IsExplained)
                {
                    continue;
                }

                App.Log.Warning($"Server {id} has not let the player in");
                if (IsTable(id))
                {
                    if (!Tables.TakeFailure(id))
                    {
                        ShowBox("STRING_SYS_TABLE_ENTER_ERROR");
                    }
                }
                else if (id == SERVER_TYPE_LOBBY)
                {
                    OnConnectFailed(id);
                }
            }
        }
    }

    // A relay stands in front of all servers and keeps their ports.
    private string Relayed(string address) => App.PingCheckerManager.GetRecommendIP() is { Length: > 0 } relay ? relay : address;

    /// <summary>A login or a join that has not been answered yet, and whether the player has been told why.</summary>
    private readonly record struct OpenQuestion(double Until, bool IsExplained);
}
