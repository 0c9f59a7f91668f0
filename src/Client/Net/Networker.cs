using Skivo.Platform.Diagnostics;
using Skivo.Protocol;
using Skivo.Protocol.Frames;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Wire;

namespace Skivo.Client.Net;

/// <summary>
/// One connection slot: it connects, runs the keyed handshake, sends messages as frames and hands received packets over.
/// Everything here runs on the main thread; the sockets work elsewhere, behind a <see cref="SocketLink"/>.
/// </summary>
public sealed class Networker(int id, FrameKeys keys, TimeProvider clock, Log log, Action wake)
{
    public const int ER_ALREADY_CONNECT = -1002;

    private const double PingSendTime = 6, PingReceiveTime = 45;
    private static readonly TimeSpan ConnectBudget = TimeSpan.FromSeconds(2);

    private readonly ZNSendBuffer _send = new(keys);
    private readonly ZNRecvBuffer _receive = new(keys);
    private readonly PacketWriter _writer = new();
    private SocketLink? _link;
    private byte[]? _chunk;
    private int _taken;
    private double _nextPing;

    /// <summary>The slot, 0 to 11.</summary>
    public int ID { get; } = id;

    /// <summary>The address of the last connect.</summary>
    public string SERVER_IP { get; private set; } = "";

    /// <summary>The port of the last connect.</summary>
    public int SERVER_PORT { get; private set; }

    /// <summary>From the start of a connect until the handshake is complete or the connection dropped.</summary>
    public bool CONNECTING { get; private set; }

    /// <summary>The handshake is complete and the connection stands.</summary>
    public bool CONNECTED { get; private set; }

    /// <summary>A connection was dropped and nobody has dealt with it yet.</summary>
    public bool DISCONNECTED { get; set; }

    /// <summary>Free for a new connect. A loss must have been dealt with first.</summary>
    public bool READY => !CONNECTING && !CONNECTED && !DISCONNECTED;

    /// <summary>The client itself has asked for this connection's end.</summary>
    public bool REQUEST_DISCONNECT { get; set; }

    /// <summary>The handshake was completed at least once since the last connect.</summary>
    public bool isFirstConnect { get; set; }

    /// <summary>This machine's address in the network that the connection goes through.</summary>
    public string OwnAddress => (_link?.Address is { IsIPv4MappedToIPv6: true } mapped ? mapped.MapToIPv4() : _link?.Address)?.ToString() ?? "";

    /// <summary>Starts a connect. How it goes shows in the slot's state within two seconds.</summary>
    public int Connect(string address, int port)
    {
        if (CONNECTING || CONNECTED)
        {
            return ER_ALREADY_CONNECT;
        }

        (SERVER_IP, SERVER_PORT) = (address, port);
        REQUEST_DISCONNECT = false;
        _chunk = null;
        _send.InitBuf();
        _receive.InitBuf();
        CONNECTING = true;
        _link = SocketLink.Connect(address, port, ConnectBudget, clock, wake);
        Transmit(new MPCS_SecretNumReq());
        return 0;
    }

    /// <summary>
    /// Sends a message: 0, or -1 when there is no connection or the message can't be written, or -3 when the frame is too long, which drops the connection.
    /// </summary>
    public int SendPacket(ZN_PK_HEADER message) => CONNECTED ? Transmit(message) : -1;

    /// <summary>The next received packet, or null. A broken frame drops the connection.</summary>
    public byte[]? PopPacket()
    {
        if (_link == null)
        {
            return null;
        }

        while (true)
        {
            var result = _receive.EndReadWaiting(out var packet);
            if (result == FrameResult.Packet)
            {
                return packet;
            }

            if (result != FrameResult.Waiting)
            {
                log.Error($"Server {ID} sent a broken frame: {result}");
                Disconnect();
                return null;
            }

            if (!Refill())
            {
                if (_link is { IsOver: true } && !_link.Received.TryPeek(out _))
                {
                    NoteLoss();
                }

                return null;
            }
        }
    }

    /// <summary>Nothing has come for so many seconds, which is not yet long enough to call the connection lost.</summary>
    public bool IsStill(double seconds) => _link is { IsOver: false } && _link.Silence.TotalSeconds is var silence && silence >= seconds && silence < PingReceiveTime;

    /// <summary>Keeps the connection alive, and drops one that has been silent for too long.</summary>
    public void UpdatePingCheck(float seconds, bool dropsSilent)
    {
        _nextPing -= seconds;
        if (_nextPing <= 0)
        {
            _nextPing = PingSendTime;
            SendPacket(new ZND_AlivePing());
        }

        if (dropsSilent && _link is { IsOver: false } && _link.Silence.TotalSeconds >= PingReceiveTime)
        {
            log.Warning($"Server {ID} has been silent for {PingReceiveTime:0} s");
            Disconnect();
        }
    }

    /// <summary>Completes the handshake: both directions go on with the server's numbers. Only the answer of a running connect counts.</summary>
    public bool OnSecretNumRes(uint[] numbers)
    {
        if (!CONNECTING)
        {
            return false;
        }

        _receive.SetState(numbers[0], numbers[1], numbers[2], numbers[7]);
        _send.SetState(numbers[3], numbers[4], numbers[5], numbers[6]);
        if (Transmit(new MPCS_SecretCLRPT()) != 0)
        {
            return false;
        }

        _link!.KeepOpen();
        CONNECTING = false;
        CONNECTED = true;
        _nextPing = 0;
        return true;
    }

    /// <summary>Drops the connection.</summary>
    public void Disconnect()
    {
        _link?.Dispose();
        NoteLoss();
    }

    private int Transmit(ZN_PK_HEADER message)
    {
        if (_link is not { IsOver: false })
        {
            return -1;
        }

        if (!message.WritePacket(_writer))
        {
            log.Error($"Not sent: {_writer.Refusal}");
            return -1;
        }

        if (message.LWord != 0)
        {
            log.Info($"Packet  C -> S({ID}) : {message.GetType().Name} (size:{message.Length})");
        }

        if (!_send.ScramblePacket(_writer.Written, out var frame))
        {
            log.Error($"{message.GetType().Name} makes a frame that is too long");
            Disconnect();
            return -3;
        }

        _link.Send(frame.ToArray());
        return 0;
    }

    // Moves received bytes on into the frame buffer, as many as fit.
    private bool Refill()
    {
        if (_chunk == null)
        {
            if (_link?.Received.TryRead(out _chunk) != true)
            {
                return false;
            }

            _taken = 0;
        }

        var count = Math.Min(_receive.Free, _chunk!.Length - _taken);
        _receive.AddRecvData(_chunk.AsSpan(_taken, count));
        _link!.Done(count);
        _taken += count;
        if (_taken == _chunk.Length)
        {
            _chunk = null;
        }

        return count > 0;
    }

    private void NoteLoss()
    {
        if (CONNECTING || CONNECTED)
        {
            if (_link?.Reason is { } reason)
            {
                log.Info($"Server {ID} is gone: {reason}");
            }

            DISCONNECTED = true;
            CONNECTING = false;
            CONNECTED = false;
        }

        if (_chunk != null)
        {
            _link?.Done(_chunk.Length - _taken);
        }

        _link = null;
        _chunk = null;
    }
}
