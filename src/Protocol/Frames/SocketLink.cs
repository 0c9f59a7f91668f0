using System.Net;
using System.Net.Sockets;
using System.Threading.Channels;

namespace Skivo.Protocol.Frames;

/// <summary>
/// One TCP connection, for either end: bytes go out in the order given and come in as chunks, without a lock that the
/// owner could wait on. It ends once and for all; a new connection is a new link.
/// </summary>
public sealed class SocketLink : IDisposable
{
    // A sender that is faster than its receiver has to wait once so many chunks are held.
    private const int HeldChunks = 256;
    private const int ChunkSize = 8192;

    private static readonly TimeSpan Linger = TimeSpan.FromSeconds(2);

    private readonly Socket _socket;
    private readonly TimeProvider _clock;
    private readonly IWorkClock? _work;
    private readonly Action? _received;
    private readonly Channel<byte[]> _in = Channel.CreateBounded<byte[]>(new BoundedChannelOptions(HeldChunks) { SingleWriter = true });
    private readonly Channel<byte[]> _out = Channel.CreateUnbounded<byte[]>(new UnboundedChannelOptions { SingleReader = true });
    private readonly CancellationTokenSource _end = new();
    private ITimer? _budget;
    private volatile Task _writing = Task.CompletedTask;
    private volatile bool _isGivenUp;
    private int _isOver;
    private int _farewell;
    private bool _isAccepted;
    private long _receivedAt;

    private SocketLink(Socket socket, TimeProvider clock, Action? received)
    {
        _socket = socket;
        _socket.NoDelay = true;
        _clock = clock;
        _work = clock as IWorkClock;
        _received = received;
        _receivedAt = clock.GetTimestamp();
    }

    /// <summary>True once the connection has ended, or could not be made.</summary>
    public bool IsOver => Volatile.Read(ref _isOver) != 0;

    /// <summary>Why it ended, when it was not closed by its owner.</summary>
    public string? Reason { get; private set; }

    /// <summary>How long nothing has arrived.</summary>
    public TimeSpan Silence => _clock.GetElapsedTime(Interlocked.Read(ref _receivedAt));

    /// <summary>The address of this end, once connected.</summary>
    public IPAddress? Address { get; private set; }

    /// <summary>Received bytes, chunk by chunk; complete once the connection has ended.</summary>
    public ChannelReader<byte[]> Received => _in.Reader;

    /// <summary>
    /// Connects to an address or a host name. It gives up after the budget unless <see cref="KeepOpen"/> is called before.
    /// The callback runs on a worker thread whenever something has arrived or the connection has ended.
    /// </summary>
    public static SocketLink Connect(string host, int port, TimeSpan budget, TimeProvider clock, Action? received = null)
    {
        var link = new SocketLink(new Socket(SocketType.Stream, ProtocolType.Tcp), clock, received);
        _ = link.RunAsync(host, port, budget);
        return link;
    }

    /// <summary>
    /// Takes over a connection that a server has accepted. Its end is one more piece of work: <see cref="Done"/> with 1
    /// tells that the server has dealt with it.
    /// </summary>
    public static SocketLink Accept(Socket socket, TimeProvider clock)
    {
        var link = new SocketLink(socket, clock, null) { _isAccepted = true };
        link._writing = link.WriteAsync();
        _ = link.ReadAsync();
        return link;
    }

    /// <summary>Lifts the budget of <see cref="Connect"/>.</summary>
    public void KeepOpen() => _budget?.Dispose();

    /// <summary>Queues bytes; they go out in order, also those queued before the connection stands.</summary>
    public void Send(byte[] bytes)
    {
        _work?.Begin(bytes.Length);
        if (!_out.Writer.TryWrite(bytes))
        {
            _work?.End(bytes.Length);
        }
    }

    /// <summary>Tells that received bytes are dealt with.</summary>
    public void Done(int bytes) => _work?.End(bytes);

    /// <summary>Ends the connection. What was queued before still goes out, if the other end takes it soon.</summary>
    public void Dispose()
    {
        _isGivenUp = true;
        ForgetUnread();
        _out.Writer.TryComplete();
        if (Interlocked.CompareExchange(ref _farewell, 1, 0) != 0)
        {
            return;
        }

        // Until the other end has noticed, it may send what nobody would count: that is work, so a clock may
        // stand still meanwhile, and the patience for it is in real time.
        _work?.Begin();
        _budget?.Dispose();
        _budget = TimeProvider.System.CreateTimer(_ => End(null), null, Linger, Timeout.InfiniteTimeSpan);
        if (IsOver)
        {
            EndFarewell();
        }
    }

    private async Task RunAsync(string host, int port, TimeSpan budget)
    {
        _work?.Begin();
        _budget = _clock.CreateTimer(_ => End("no connection in time"), null, budget, Timeout.InfiniteTimeSpan);
        try
        {
            var addresses = IPAddress.TryParse(host, out var address) ? [address] : await Dns.GetHostAddressesAsync(host, _end.Token).ConfigureAwait(false);
            await _socket.ConnectAsync(addresses, port, _end.Token).ConfigureAwait(false);
            Address = (_socket.LocalEndPoint as IPEndPoint)?.Address;
        }
        catch (Exception exception) when (exception is SocketException or OperationCanceledException or ObjectDisposedException or ArgumentException)
        {
            End($"Socket Connect Error:{exception.Message}");
            ForgetUnsent();
            return;
        }
        finally
        {
            _work?.End();
        }

        _writing = WriteAsync();
        await ReadAsync().ConfigureAwait(false);
    }

    private async Task ReadAsync()
    {
        var chunk = new byte[ChunkSize];
        try
        {
            while (await _socket.ReceiveAsync(chunk, SocketFlags.None, _end.Token).ConfigureAwait(false) is > 0 and var count)
            {
                Interlocked.Exchange(ref _receivedAt, _clock.GetTimestamp());
                if (_isGivenUp)
                {
                    Done(count);
                    continue;
                }

                if (!await HoldAsync(chunk.AsSpan(0, count).ToArray()).ConfigureAwait(false))
                {
                    Done(count);
                }

                if (_isGivenUp)
                {
                    ForgetUnread();
                }

                _received?.Invoke();
            }

            End(_isGivenUp ? null : "closed by the other end");
        }
        catch (Exception exception) when (exception is SocketException or OperationCanceledException or ObjectDisposedException)
        {
            End(exception.Message);
        }
    }

    private async Task<bool> HoldAsync(byte[] chunk)
    {
        while (!_in.Writer.TryWrite(chunk))
        {
            if (IsOver || !await _in.Writer.WaitToWriteAsync().ConfigureAwait(false))
            {
                return false;
            }
        }

        return true;
    }

    private async Task WriteAsync()
    {
        var unsent = 0;
        try
        {
            await foreach (var bytes in _out.Reader.ReadAllAsync(_end.Token).ConfigureAwait(false))
            {
                for (unsent = bytes.Length; unsent > 0;)
                {
                    unsent -= await _socket.SendAsync(bytes.AsMemory(^unsent..), SocketFlags.None, _end.Token).ConfigureAwait(false);
                }
            }

            // What the other end still sends is read to its end: it closes as soon as it notices.
            _socket.Shutdown(SocketShutdown.Send);
        }
        catch (Exception exception) when (exception is SocketException or OperationCanceledException or ObjectDisposedException)
        {
            End(exception.Message);
        }
        finally
        {
            Done(unsent);
            ForgetUnsent();
        }
    }

    private void ForgetUnread()
    {
        while (_in.Reader.TryRead(out var chunk))
        {
            Done(chunk.Length);
        }
    }

    private void ForgetUnsent()
    {
        _out.Writer.TryComplete();
        while (_out.Reader.TryRead(out var bytes))
        {
            Done(bytes.Length);
        }
    }

    private void End(string? reason)
    {
        if (Interlocked.Exchange(ref _isOver, 1) != 0)
        {
            return;
        }

        Reason = reason;
        if (_isAccepted)
        {
            _work?.Begin();
        }

        _budget?.Dispose();
        _out.Writer.TryComplete();
        _end.Cancel();
        // A socket that is closed in the middle of a send resets the connection, and what it has sent before may be lost.
        _ = _writing.ContinueWith(_ => _socket.Dispose(), CancellationToken.None, TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default);
        _in.Writer.TryComplete();
        EndFarewell();
        _received?.Invoke();
    }

    private void EndFarewell()
    {
        if (Interlocked.CompareExchange(ref _farewell, 2, 1) == 1)
        {
            _budget?.Dispose();
            _work?.End();
        }
    }
}
