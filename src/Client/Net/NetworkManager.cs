using System.Globalization;
using Skivo.Platform.Scene;
using Skivo.Protocol;
using Skivo.Protocol.Frames;

namespace Skivo.Client.Net;

/// <summary>
/// Owns the twelve server connections: 0 the Velora lobby, 1 to 5 Velora tables, 6 the Quarmel lobby, 7 to 11 Quarmel tables.
/// The open screen polls it once a frame and gets at most one message.
/// </summary>
public sealed partial class NetworkManager : AppService
{
    public const int MAX_NETWORKER = 12;

    public const int SERVER_TYPE_LOBBY = 0, SERVER_TYPE_GAME = 1, SERVER_TYPE_GAME_TOURNA = 5, SERVER_TYPE_QMLOBBY = 6, SERVER_TYPE_QMGAME = 7;

    public const int ER_NETWORK_NULL = -1001, ER_NETWORK_ID = -1002, ER_ALREADY_CONNECTING = -1003, ER_ALREADY_DISCONNECTED = -1004;

    private const double ServiceTime = 1;

    private readonly Networker[] _networker;
    private readonly OpeningRequests _openingRequests;
    private double _nextService = ServiceTime;
    private int _firstToPoll;

    public NetworkManager(App app)
        : base(app)
    {
        var keys = new FrameKeys(Words(app.Settings.FrameKeyA), Words(app.Settings.FrameKeyB), Word(app.Settings.PaddingSeed));
        _networker = [.. Enumerable.Range(0, MAX_NETWORKER).Select(id => new Networker(id, keys, app.Stage.Clock, app.Log, () => app.Stage.Wake?.Invoke()))];
        _openingRequests = new OpeningRequests(app);
        Tables = new TableQueue(app, _networker);
        eServerKind = app.GlobalDefine._eServerKind;
        app.Stage.Root.AddChild(nameof(NetworkManager)).Add(new Pulse(this));
    }

    /// <summary>The open screen, which is told of losses and system errors.</summary>
    public SceneObject? OpenSceneHandler { get; set; }

    /// <summary>The connection of a slot, or null for a slot that does not exist.</summary>
    public Networker? getNetworker(int id) => id is >= 0 and < MAX_NETWORKER ? _networker[id] : null;

    /// <summary>Connects a slot. How it goes is told later, to the open screen.</summary>
    public int ConnectToServer(int id, string address, int port)
    {
        if (getNetworker(id) is not { } networker)
        {
            return ER_NETWORK_ID;
        }

        if (networker.CONNECTED)
        {
            return ER_ALREADY_CONNECTING;
        }

        // Told later, the old connection's end would pass for the new one's.
        if (networker.DISCONNECTED)
        {
            networker.REQUEST_DISCONNECT = true;
            OnDisconnected(id);
        }

        networker.isFirstConnect = false;
        return networker.Connect(address, port);
    }

    /// <summary>Called with each message that is to be sent, and the server id it goes to.</summary>
    internal event Action<int, ZN_PK_HEADER>? Sending;

    public int SendPacket(int id, ZN_PK_HEADER message)
    {
        Sending?.Invoke(id, message);
        return getNetworker(id)?.SendPacket(message) ?? ER_NETWORK_ID;
    }

    public int SendPacketToLobby(ZN_PK_HEADER message) => SendPacket(SERVER_TYPE_LOBBY, message);

    public int SendPacketToQMLobby(ZN_PK_HEADER message) => SendPacket(SERVER_TYPE_QMLOBBY, message);

    public int SendPacketToGame(int iServerId, ZN_PK_HEADER message) => SendPacket(iServerId, message);

    /// <summary>Drops a connection; a requested end is told to the open screen without an error.</summary>
    public int DisconnectToServer(int id, bool isRequest)
    {
        if (getNetworker(id) is not { } networker)
        {
            return ER_NETWORK_ID;
        }

        if (!networker.CONNECTED)
        {
            return ER_ALREADY_DISCONNECTED;
        }

        networker.REQUEST_DISCONNECT = isRequest;
        networker.Disconnect();
        return 0;
    }

    public int DisconnectFromLobby() => DisconnectToServer(SERVER_TYPE_LOBBY, true);

    public int DisconnectFromGame(int iServerId) => DisconnectToServer(iServerId, true);

    /// <summary>Drops every connection, those that are still being made too, and all that waits for one.</summary>
    public void DisConnectAll()
    {
        _listDisconnectID.Clear();
        Tables.Clear();
        foreach (var networker in _networker)
        {
            networker.REQUEST_DISCONNECT = true;
            networker.Disconnect();
        }
    }

    /// <summary>Makes the slot's next loss count as requested.</summary>
    public void SetRequestDisconnect(int id)
    {
        if (getNetworker(id) is { } networker)
        {
            networker.REQUEST_DISCONNECT = true;
        }
    }

    /// <summary>
    /// The open screen's poll, once a frame: visits the slots in order until one has a message for the screen. It begins behind
    /// the slot that delivered last, so that a busy lobby can't keep a table waiting.
    /// </summary>
    public void PopPacket(SceneObject? openScene)
    {
        if (openScene == null)
        {
            return;
        }

        for (var visited = 0; visited < MAX_NETWORKER; visited++)
        {
            var networker = _networker[(_firstToPoll + visited) % MAX_NETWORKER];
            if (!openScene.IsActive)
            {
                // Another screen has just opened: the rest is for that one.
                return;
            }

            if (networker.PopPacket() is { } packet)
            {
                // More may wait, here or in the slots after it: the loop must not rest before it has looked.
                App.Stage.HasWork = true;
                var decoded = networker.ID >= SERVER_TYPE_QMLOBBY ? QMFactory.CreatePacket(packet) : VLFactory.CreatePacket(packet);
                if (decoded.Error != null)
                {
                    App.Log.Error(decoded.Error);
                }

                if (decoded.Message != null && !LoginPacketProcess(networker.ID, decoded.Message))
                {
                    _firstToPoll = networker.ID + 1;
                    openScene.Send("OnPacket", new PacketPackage(networker.ID, decoded.Message));
                    break;
                }
            }
            else if (networker.DISCONNECTED)
            {
                OnDisconnected(networker.ID);
            }
        }
    }

    private static uint[] Words(string[] words) => words.Length == 4 ? [.. words.Select(Word)] : new uint[4];

    private static uint Word(string word) => uint.TryParse(word, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var value) ? value : 0;

    private void Update(float seconds)
    {
        foreach (var networker in _networker)
        {
            if (networker.CONNECTED)
            {
                networker.UpdatePingCheck(seconds, dropsSilent: !App.GlobalDefine._isDevoper);
            }
        }

        _nextService -= seconds;
        if (_nextService <= 0)
        {
            _nextService = ServiceTime;
            TellLosses();
            GiveUpUnanswered();
            Tables.Serve();
        }
    }

    private sealed class Pulse(NetworkManager manager) : Component
    {
        protected override void Update(float seconds) => manager.Update(seconds);

        protected override void Destroyed() => manager.DisConnectAll();
    }
}
