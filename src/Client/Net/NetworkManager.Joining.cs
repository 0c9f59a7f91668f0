using Skivo.Client.Core;
using Skivo.Client.Shell;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Net;

/// <summary>Connections to the lobbies and, one at a time, to tables.</summary>
public sealed partial class NetworkManager
{
    private const int MaxTables = 4;

    // So long a server may take to let the player in, and so long one that has refused may still do so after all.
    private const double AnswerTime = 15, SecondThoughtTime = 5;

    private readonly Queue<PendingJoin> _listConnectReadyGSInfo = new();
    private readonly Dictionary<int, OpenQuestion> _unanswered = [];
    private int _joiningId = -1;
    private E_SERVER _eServerKind;
    private string _veloraLobby = "";
    private string _quarmelLobby = "";
    private int _veloraPort;
    private int _quarmelPort;

    /// <summary>The next table's connection may be opened.</summary>
    public bool IsGSConnectReady { get; set; }

    /// <summary>The player is on his way to a table: its connection waits for its turn, is being opened, or waits for the server's answer.</summary>
    public bool IsJoining => _listConnectReadyGSInfo.Count > 0 || !IsGSConnectReady;

    /// <summary>The same for one table, or for another one of the same tournament.</summary>
    public bool IsOnTheWay(TargetGameTable table) => _listConnectReadyGSInfo.Any(join => join.Table.IsSameAs(table)) || App.AssignManager.IsJoining(table);

    /// <summary>The host name to connect to for a Velora game server's address.</summary>
    public Dictionary<string, string> _dicVL_GS_IP { get; } = [];

    /// <summary>The host name to connect to for a Quarmel game server's address.</summary>
    public Dictionary<string, string> _dicQMC_GS_IP { get; } = [];

    /// <summary>Which set of servers is meant; their ports hold until the server-info answer brings addresses.</summary>
    public E_SERVER eServerKind
    {
        get => _eServerKind;
        set
        {
            _eServerKind = value;
            (_veloraPort, _quarmelPort) = value switch
            {
                E_SERVER.QA => (17001, 7050),
                E_SERVER.DEVELOPER => (17001, 28050),
                E_SERVER.OLMO_DEV => (7202, 27052),
                _ => (17001, 27052),
            };
        }
    }

    /// <summary>The server-info answer has told where the lobbies are.</summary>
    public bool HasServerInfo => _veloraLobby.Length > 0;

    /// <summary>The port of the Velora lobby.</summary>
    public int VeloraLobbyPort => _veloraPort;

    /// <summary>Takes the lobby addresses of the server-info answer.</summary>
    public void SetConnectServerInfo(string veloraAddress, int veloraPort, string quarmelAddress, int quarmelPort) =>
        (_veloraLobby, _veloraPort, _quarmelLobby, _quarmelPort) = (veloraAddress, veloraPort, quarmelAddress, quarmelPort);

    public int ConnectToLobby()
    {
        // A login that was never answered must not keep the next one out.
        DisconnectFromLobby();
        return ConnectToServer(SERVER_TYPE_LOBBY, Relayed(_veloraLobby), _veloraPort);
    }

    /// <summary>Connects to the Quarmel lobby. The lobby that opens waits a while for its tables, and then ends the loading indicator.</summary>
    public int ConnectToQMLobby()
    {
        ShowLoading();
        _isQuarmelLost = false;
        return ConnectToServer(SERVER_TYPE_QMLOBBY, Relayed(_quarmelLobby), _quarmelPort);
    }

    /// <summary>Connects to the Quarmel lobby again if it was lost, and tells whether its tables are on their way.</summary>
    public bool ReturnToQMLobby()
    {
        var lobby = _networker[SERVER_TYPE_QMLOBBY];
        if (_isQuarmelLost && lobby.READY)
        {
            _isQuarmelLost = false;
            ConnectToServer(SERVER_TYPE_QMLOBBY, Relayed(_quarmelLobby), _quarmelPort);
        }

        return !lobby.READY && !App.LobbyManager.isQMTableListRes;
    }

    /// <summary>Joins a Velora ring table or a new room.</summary>
    public void ConnectGameServer(MS_GSInfo server, TargetGameTable table) =>
        Queue(_dicVL_GS_IP, server.dwServerIp, server.wGSPort, isQuarmel: false, table);

    /// <summary>Joins a Velora tournament table.</summary>
    public void ConnectTGameServer(MS_T_GSInfo server, TargetGameTable table) =>
        Queue(_dicVL_GS_IP, server.dwServerIp, server.wPort, isQuarmel: false, table);

    /// <summary>Joins a Quarmel table.</summary>
    public void ConnectQMGameServer(MS_MC_GS_INFO server, TargetGameTable table) =>
        Queue(_dicQMC_GS_IP, server.dwServerIp, server.wGSPort, isQuarmel: true, table);

    private void Queue(Dictionary<string, string> names, byte[] ip, int port, bool isQuarmel, TargetGameTable table)
    {
        // Who is at a table goes on playing there; the free place of the next one tells that it is on its way.
        if (App.GameManager.Stage != GameManager.eStage.STAGE_GAME)
        {
            ShowLoading();
        }

        App.PopupManager.WithdrawLoss(table);
        var address = string.Join('.', ip);
        _listConnectReadyGSInfo.Enqueue(new PendingJoin(names.GetValueOrDefault(address, address), port, isQuarmel, table));
    }

    // Once a second: one table at a time, so that each finds its place before the next one comes.
    private void ServeJoins()
    {
        if (!IsGSConnectReady || _listConnectReadyGSInfo.Count == 0)
        {
            return;
        }

        // The table that the player comes from makes room for the next one. Another one that ends will have gone in a moment.
        var tables = App.GameManager.ListTargetGameInfo;
        var next = _listConnectReadyGSInfo.Peek().Table;
        var isFull = tables.Values.Count(open => !open.IsSameAs(next)) >= MaxTables;
        if (isFull && tables.Keys.Any(id => _networker[id] is not { CONNECTED: true, REQUEST_DISCONNECT: false }))
        {
            return;
        }

        // A table that still shows what its line has brought keeps the slot.
        var join = _listConnectReadyGSInfo.Dequeue();
        var first = join.IsQuarmel ? SERVER_TYPE_QMGAME : SERVER_TYPE_GAME;
        var slot = Array.Find(_networker[first..(first + 5)], networker => networker.READY && !tables.ContainsKey(networker.ID));
        if (slot == null || isFull)
        {
            App.PopupManager.CreatePopup_Ok(App.StringPack.GetString("ERROR_MAX_MULTI_ROOM_COUNT"), null, null, "");
            App.PopupManager.DeleteLoading();
            return;
        }

        (IsGSConnectReady, _joiningId) = (false, slot.ID);
        App.AssignManager.AddJoinGameInfo(slot.ID, join.Table);
        ConnectToServer(slot.ID, Relayed(join.Address), join.Port);
    }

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
        IsGSConnectReady = true;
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
            IsGSConnectReady |= IsTable(id);
        }
    }

    // Once a second.
    private void GiveUpUnanswered()
    {
        for (var id = 0; _unanswered.Count > 0 && id < MAX_NETWORKER; id++)
        {
            if (_unanswered.TryGetValue(id, out var question) && question.Until <= App.Stage.Now)
            {
                _unanswered.Remove(id);
                DisconnectToServer(id, true);
                if (question.IsExplained)
                {
                    continue;
                }

                App.Log.Warning($"Server {id} has not let the player in");
                if (IsTable(id))
                {
                    ShowBox("STRING_SYS_TABLE_ENTER_ERROR");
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

    private void ShowLoading()
    {
        App.PopupManager.ClearLoading();
        App.PopupManager.AddLoading();
    }

    private sealed record PendingJoin(string Address, int Port, bool IsQuarmel, TargetGameTable Table);

    /// <summary>A login or a join that has not been answered yet, and whether the player has been told why.</summary>
    private readonly record struct OpenQuestion(double Until, bool IsExplained);
}
