using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using Skivo.Protocol;
using Skivo.Protocol.Frames;
using Skivo.Protocol.GameCommon;

namespace Skivo.House.Net;

/// <summary>A listening port on this machine's own address. Its family decides how all of its connections are read.</summary>
public sealed class ServerPort : IAsyncDisposable
{
    /// <summary>A client gives up after 45 seconds without a byte, and pings every 6.</summary>
    private static readonly TimeSpan PingEvery = TimeSpan.FromSeconds(15), LongestSilence = TimeSpan.FromSeconds(60);

    private readonly TcpListener _listener;
    private readonly FrameKeys _keys;
    private readonly IService _service;
    private readonly ConcurrentDictionary<Connection, byte> _connections = new();
    private readonly ITimer _pings;
    private readonly Task _accepting;
    private readonly int _way;
    private volatile bool _isClosed;
    private int _accepted;

    internal ServerPort(int port, Family family, FrameKeys keys, TimeProvider clock, Manners manners, IService service, HouseLog log)
    {
        (Family, _keys, Clock, Manners, _service, Log) = (family, keys, clock, manners, service, log);
        _way = manners.NewWay();
        _listener = new TcpListener(IPAddress.Loopback, port);
        _listener.Start();
        Port = ((IPEndPoint)_listener.LocalEndpoint).Port;
        _pings = clock.CreateTimer(_ => Ping(), null, PingEvery, PingEvery);
        _accepting = AcceptAsync();
    }

    public int Port { get; }

    public LineScript Line { get; } = new();

    /// <summary>How many clients are connected.</summary>
    public int Count => _connections.Count;

    internal Family Family { get; }

    internal HouseLog Log { get; }

    internal TimeProvider Clock { get; }

    internal Manners Manners { get; }

    /// <summary>Sends something of a test's own to every client.</summary>
    public void TellAll(ZN_PK_HEADER message)
    {
        foreach (var connection in _connections.Keys)
        {
            connection.Send(message);
        }
    }

    /// <summary>Drops every client, as if the server had died; new ones may still come.</summary>
    public void DropAll()
    {
        foreach (var connection in _connections.Keys)
        {
            connection.Close();
        }
    }

    /// <summary>Closes the port and everything on it.</summary>
    public async ValueTask DisposeAsync()
    {
        _isClosed = true;
        await _pings.DisposeAsync();
        _listener.Dispose();
        await _accepting;
        foreach (var connection in _connections.Keys)
        {
            connection.CloseNow();
        }

        await Task.WhenAll(_connections.Keys.Select(connection => connection.Served));
    }

    /// <summary>For how many seconds something is on its way over a connection.</summary>
    internal double LagOf(long way, bool toClient) =>
        (toClient ? Line.ToClient : Line.ToHouse) ?? Manners.LagOf(toClient ? way : -way, Clock);

    internal void Forget(Connection connection) => _connections.TryRemove(connection, out _);

    private async Task AcceptAsync()
    {
        while (!_isClosed)
        {
            try
            {
                var connection = new Connection(this, SocketLink.Accept(await _listener.AcceptSocketAsync(), Clock), _keys, (_way * 100_000L) + ++_accepted);
                _connections[connection] = 0;
                connection.Served = ServeAsync(connection);
            }
            catch (Exception error) when (error is SocketException or ObjectDisposedException or InvalidOperationException)
            {
                // The port closes, or the client has gone before it was accepted.
            }
        }
    }

    private async Task ServeAsync(Connection connection)
    {
        await Task.Yield();
        await connection.ServeAsync(_service);
    }

    private void Ping()
    {
        foreach (var connection in _connections.Keys)
        {
            if (connection.Silence > LongestSilence)
            {
                connection.Close();
            }
            else
            {
                connection.Send(new ZND_AlivePing());
            }
        }
    }
}
