/*
 * Plays a small server by hand on a loopback socket and checks how a Networker connects, delivers
 * packets and notices losses. Apart from the timeout and name tests, each test starts with
 * ConnectAsync, which takes both ends through the exchange of secret numbers and returns a Server
 * that frames and reads messages. Packets reach a test only when it calls PopPacket, and the
 * waiting helpers poll it again whenever the Networker's callback releases _woken. Time is a
 * ManualClock, so timeouts pass by Advance and not by real waiting.
 */
using System.Net;
using System.Net.Sockets;
using Skivo.Client.Net;
using Skivo.Platform.Diagnostics;
using Skivo.Platform.Headless;
using Skivo.Protocol;
using Skivo.Protocol.Frames;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Wire;

namespace Skivo.Client.Tests.Net;

public sealed class NetworkerTests : IDisposable
{
    /// <summary>
    /// Both ends are built with these same keys; with different ones neither could read the other's
    /// first frames.
    /// </summary>
    private static readonly FrameKeys Keys = new([0x01234567, 0x89abcdef, 0x0f1e2d3c, 0x4b5a6978], [0x9e3779b1, 0x85ebca6b, 0xc2b2ae35, 0x27d4eb2f], 0x13579bdf);
    /// <summary>
    /// The eight numbers that the server hands out. Server.Key picks its two states from them by
    /// index, so the client has to pick the same ones crosswise.
    /// </summary>
    private static readonly uint[] Numbers = [1, 2, 3, 4, 5, 6, 7, 8];

    /// <summary>
    /// Port 0 lets the system choose a free port, so tests can run side by side; the port really
    /// taken is read from LocalEndpoint after Start.
    /// </summary>
    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    private readonly ManualClock _clock = new();
    /// <summary>
    /// Counts wakes instead of merely flagging them, so one that comes between a check and the wait
    /// after it is not lost.
    /// </summary>
    private readonly SemaphoreSlim _woken = new(0);
    private readonly List<string> _log = [];
    private readonly Networker _networker;

    public NetworkerTests()
    {
        _listener.Start();
        var log = new Log();
        log.Written += (_, line) => _log.Add(line);
        _networker = new Networker(3, Keys, _clock, log, () => _woken.Release());
    }

    [Fact]
    public async Task Packets_arrive_in_order_however_their_frames_are_cut()
    {
        // Three frames are joined and cut at bytes 5 and 40 without regard to where one ends, so
        // the client has to put them together again from the parts.
        var server = await ConnectAsync();
        var frames = Enumerable.Range(0, 3).SelectMany(_ => server.Frame(new ZND_AlivePing())).ToArray();
        foreach (var part in new[] { frames[..5], frames[5..40], frames[40..] })
        {
            server.Link.Send(part);
            await Task.Yield();
        }

        for (var i = 0; i < 3; i++)
        {
            Assert.Equal([10, 0, 0, 0xff, 0, 0], (await PopAsync())[..6]);
        }

        Assert.True(_networker.CONNECTED);
    }

    [Fact]
    public async Task A_spoiled_frame_drops_the_connection_with_a_log_line()
    {
        // Flipping one bit of the last byte is enough. The connection must go down, the log must
        // say why, and a later send must answer -1.
        var server = await ConnectAsync();
        var frame = server.Frame(new ZND_AlivePing());
        frame[^1] ^= 1;
        server.Link.Send(frame);
        await UntilAsync(() => _networker.PopPacket() == null && _networker.DISCONNECTED);
        Assert.Contains(_log, line => line.Contains("broken frame"));
        Assert.Equal(-1, _networker.SendPacket(new ZND_AlivePing()));
    }

    [Fact]
    public async Task A_server_that_never_answers_is_dropped_after_two_seconds()
    {
        // The socket is accepted but nothing is sent, so the state stays CONNECTING. At 1.9
        // seconds it still holds; 0.2 later, at 2.1, the limit of two seconds is passed and the
        // next PopPacket finds the connection dropped.
        _networker.Connect("127.0.0.1", ((IPEndPoint)_listener.LocalEndpoint).Port);
        using var socket = await _listener.AcceptSocketAsync(TestContext.Current.CancellationToken);
        _clock.Advance(TimeSpan.FromSeconds(1.9));
        Assert.Null(_networker.PopPacket());
        Assert.True(_networker.CONNECTING);
        _clock.Advance(TimeSpan.FromSeconds(0.2));
        Assert.Null(_networker.PopPacket());
        Assert.True(_networker is { DISCONNECTED: true, READY: false });
    }

    [Fact]
    public async Task A_mute_server_is_dropped_after_45_seconds_and_pinged_until_then()
    {
        var server = await ConnectAsync();
        for (var i = 0; i < 44; i++)
        {
            _clock.Advance(TimeSpan.FromSeconds(1));
            _networker.UpdatePingCheck(1, dropsSilent: true);
        }

        Assert.True(_networker.CONNECTED);
        // At least eight pings must have been sent during the 44 seconds; were there fewer,
        // ReadAsync would go on waiting.
        for (var i = 0; i < 8; i++)
        {
            Assert.Equal(0, (await server.ReadAsync()).LWord);
        }

        _clock.Advance(TimeSpan.FromSeconds(1));
        // The 45th second is reached with dropsSilent off, which keeps the connection. The next
        // call adds no time, so it's the flag alone that makes the difference.
        _networker.UpdatePingCheck(1, dropsSilent: false);
        Assert.True(_networker.CONNECTED);
        _networker.UpdatePingCheck(0, dropsSilent: true);
        Assert.True(_networker.DISCONNECTED);
    }

    [Fact]
    public async Task Packets_held_when_the_server_goes_come_before_the_loss()
    {
        var server = await ConnectAsync();
        server.Link.Send(server.Frame(new ZND_AlivePing()));
        // Closing right after sending lets data and loss arrive close together; the packet must
        // still be popped before DISCONNECTED shows.
        server.Link.Dispose();
        Assert.NotEmpty(await PopAsync());
        await UntilAsync(() => _networker.PopPacket() == null && _networker.DISCONNECTED);
    }

    [Fact]
    public async Task A_name_that_does_not_resolve_shows_as_a_loss()
    {
        // Connect returns 0 before the name is looked up, so the failure comes later as a loss.
        // Until then a second Connect is refused.
        Assert.Equal(0, _networker.Connect("no such host", 1));
        Assert.Equal(Networker.ER_ALREADY_CONNECT, _networker.Connect("127.0.0.1", 1));
        await UntilAsync(() => _networker.PopPacket() == null && _networker.DISCONNECTED);
    }

    public void Dispose() => _listener.Dispose();

    private async Task<Server> ConnectAsync()
    {
        _networker.Connect("127.0.0.1", ((IPEndPoint)_listener.LocalEndpoint).Port);
        var server = new Server(SocketLink.Accept(await _listener.AcceptSocketAsync(TestContext.Current.CancellationToken), _clock));
        Assert.IsType<MPCS_SecretNumReq>(await server.ReadAsync());
        // The answer is framed before Key is called, since the client can't know the new numbers
        // until it has read it. Keying first would make this frame unreadable.
        server.Link.Send(server.Frame(new MPSC_SecretNumRes { dwSecretNum = Numbers }));
        server.Key();
        var answer = Assert.IsType<MPSC_SecretNumRes>(VLFactory.CreatePacket(await PopAsync()).Message);
        // The first call takes the numbers and a repeat is refused. The MPCS_SecretCLRPT read next
        // proves that both sides have changed their state alike.
        Assert.True(_networker.OnSecretNumRes(answer.dwSecretNum));
        Assert.False(_networker.OnSecretNumRes(answer.dwSecretNum));
        Assert.IsType<MPCS_SecretCLRPT>(await server.ReadAsync());
        return server;
    }

    private async Task<byte[]> PopAsync()
    {
        byte[]? packet = null;
        await UntilAsync(() => (packet = _networker.PopPacket()) != null);
        return packet!;
    }

    /// <summary>
    /// Checks before it waits, so a condition that already holds needs no wake. The minute is real
    /// time, not the ManualClock's, and only ends a test that would hang.
    /// </summary>
    private async Task UntilAsync(Func<bool> condition)
    {
        while (!condition())
        {
            Assert.True(await _woken.WaitAsync(TimeSpan.FromMinutes(1), TestContext.Current.CancellationToken));
        }
    }

    private sealed class Server
    {
        private readonly ZNSendBuffer _send = new(Keys);
        private readonly ZNRecvBuffer _receive = new(Keys);
        private readonly PacketWriter _writer = new();

        public Server(SocketLink link)
        {
            Link = link;
            _send.InitBuf();
            _receive.InitBuf();
        }

        public SocketLink Link { get; }

        public void Key()
        {
            _send.SetState(Numbers[0], Numbers[1], Numbers[2], Numbers[7]);
            _receive.SetState(Numbers[3], Numbers[4], Numbers[5], Numbers[6]);
        }

        public byte[] Frame(ZN_PK_HEADER message)
        {
            // The writer is shared by all calls, while ToArray gives each caller an array of its
            // own, which the test of the spoiled frame may alter.
            Assert.True(message.WritePacket(_writer));
            Assert.True(_send.ScramblePacket(_writer.Written, out var frame));
            return frame.ToArray();
        }

        public async Task<ZN_PK_HEADER> ReadAsync()
        {
            byte[] packet;
            FrameResult result;
            // Asks the buffer before the link, because one read may bring several packets. Only
            // Waiting leads to another read; any other failure ends the test.
            while ((result = _receive.EndReadWaiting(out packet)) != FrameResult.Packet)
            {
                Assert.Equal(FrameResult.Waiting, result);
                _receive.AddRecvData(await Link.Received.ReadAsync(TestContext.Current.CancellationToken));
            }

            return VLFactory.CreateRequest(packet).Message!;
        }
    }
}
