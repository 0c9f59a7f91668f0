/*
 * Plays the client's side of the protocol for tests: it shakes hands, scrambles and sends
 * messages, and turns received bytes back into messages in a queue. Bytes travel from the link
 * through TakeNext and Take into that queue, from which WithinAsync serves the waiting methods.
 * All clients of a test share one list and one clock, and whoever waits also reads for the others,
 * so that unread bytes do not hold up the clock. ConnectAsync must finish before other messages
 * are exchanged, because it sets the keys.
 */
using System.Diagnostics.CodeAnalysis;
using Skivo.Protocol;
using Skivo.Protocol.Frames;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Wire;

namespace Skivo.House.Tests.Net;

/// <summary>
/// A client on a real socket that speaks the protocol and nothing else. While a test waits for a message, the shared clock
/// moves on whenever nobody works.
/// </summary>
public sealed class TestClient : IDisposable
{
    /// <summary>
    /// Both are measured on the shared clock, so a wait of three minutes may pass in a moment.
    /// </summary>
    private static readonly TimeSpan LongestWait = TimeSpan.FromMinutes(3), PingEvery = TimeSpan.FromSeconds(6);

    /// <summary>
    /// Bounds the turns spent on a busy house. The clock stands still while work is open, so
    /// LongestWait could not end such a wait.
    /// </summary>
    private const int MostTries = 500_000;

    private readonly Family _family;
    private readonly SharedClock _clock;
    private readonly SocketLink _link;
    private readonly ZNRecvBuffer _in;
    private readonly ZNSendBuffer _out;
    private readonly PacketWriter _writer = new();
    private readonly Queue<ZN_PK_HEADER> _messages = new();
    private ITimer? _pings;
    private readonly List<TestClient> _all;

    private TestClient(Family family, int port, FrameKeys keys, SharedClock clock, List<TestClient> all)
    {
        (_family, _clock, _all, _in, _out) = (family, clock, all, new ZNRecvBuffer(keys), new ZNSendBuffer(keys));
        all.Add(this);
        _in.InitBuf();
        _out.InitBuf();
        _link = SocketLink.Connect("127.0.0.1", port, TimeSpan.FromSeconds(2), clock);
    }

    /// <summary>
    /// Waiting as long as the stream can be read. Any other result that outlasts Take stops all
    /// further reading on this client.
    /// </summary>
    public FrameResult Broken { get; private set; }

    /// <param name="all">All clients of the test: while one waits, the others take what comes to them.</param>
    public static async Task<TestClient> ConnectAsync(Family family, int port, FrameKeys keys, SharedClock clock, List<TestClient> all)
    {
        var client = new TestClient(family, port, keys, clock, all);
        client.Send(new MPCS_SecretNumReq());
        var w = (await client.NextAsync<MPSC_SecretNumRes>()).dwSecretNum;
        client._link.KeepOpen();
        // Of the house's eight numbers, 3 to 6 set the outgoing state and 0, 1, 2 and 7 the
        // incoming one. This must follow the answer, which is read in the initial state, and
        // precede the next Send.
        client._out.SetState(w[3], w[4], w[5], w[6]);
        client._in.SetState(w[0], w[1], w[2], w[7]);
        client.Send(new MPCS_SecretCLRPT());
        // The callback runs inside the clock's Step, so pings go out even while the test waits on
        // another client.
        client._pings = clock.CreateTimer(_ => client.Send(new ZND_AlivePing()), null, PingEvery, PingEvery);
        return client;
    }

    /// <summary>
    /// The writer and the send buffer are reused without a lock, so two sends must not overlap.
    /// </summary>
    public void Send(ZN_PK_HEADER message)
    {
        Assert.True(message.WritePacket(_writer), _writer.Refusal);
        Assert.True(_out.ScramblePacket(_writer.Written, out var frame));
        _link.Send(frame.ToArray());
    }

    /// <summary>The next message that the house sends of its own, other than a keep-alive; null when it drops the connection.</summary>
    public async Task<ZN_PK_HEADER?> NextAsync() =>
        await WithinAsync(LongestWait) ?? (_link.IsOver || Broken != FrameResult.Waiting ? null : throw new TimeoutException("The house sent nothing more."));

    /// <summary>Lets time pass and takes whatever comes.</summary>
    public async Task PassAsync(TimeSpan time)
    {
        // A message ends WithinAsync early and is thrown away here, so the loop goes on with the
        // time that is left.
        for (var end = _clock.Passed + time; _clock.Passed < end && !_link.IsOver;)
        {
            await WithinAsync(end - _clock.Passed);
        }
    }

    /// <summary>What has come already.</summary>
    public bool TryNext([NotNullWhen(true)] out ZN_PK_HEADER? message) => _messages.TryDequeue(out message);

    /// <summary>Waits until nobody works; then, if no client has anything to read, until something happens by the clock.</summary>
    public static async Task StepAsync(IReadOnlyCollection<TestClient> all, SharedClock clock)
    {
        for (var tries = 0; !clock.IsIdle || all.Any(client => client._link.Received.TryPeek(out _)); tries++)
        {
            Assert.True(tries < MostTries, "Somebody never finishes his work.");
            // Count, unlike Any, asks every client, so each takes a chunk in every round.
            if (all.Count(client => client.TakeNext()) == 0)
            {
                await (tries % 50 == 49 ? Task.Delay(1, TestContext.Current.CancellationToken) : YieldAsync());
            }
        }

        // A message still in a queue must be handled first; moving time now could set off a
        // time-out too early.
        if (all.All(client => client._messages.Count == 0))
        {
            clock.Step(TimeSpan.FromSeconds(1));
        }
    }

    private async Task<ZN_PK_HEADER?> WithinAsync(TimeSpan time)
    {
        var end = _clock.Passed + time;
        for (var tries = 0; ;)
        {
            // The queue comes before the check for a broken line, so messages that arrived before
            // the break are still delivered.
            if (_messages.TryDequeue(out var message))
            {
                return message;
            }

            if (Broken != FrameResult.Waiting || (_link.IsOver && !_link.Received.TryPeek(out _)))
            {
                return null;
            }

            if (_all.Count(client => client.TakeNext()) > 0)
            {
                continue;
            }

            Assert.True(tries < MostTries, "Somebody never finishes his work.");
            // While somebody works, only real time passes. Once all are idle, Step jumps to the
            // next timer, or to the end of the wait when none is due, and then returns false.
            if (!_clock.IsIdle)
            {
                await (++tries % 50 == 0 ? Task.Delay(1, TestContext.Current.CancellationToken) : YieldAsync());
            }
            else if (!_clock.Step(end - _clock.Passed))
            {
                return null;
            }
        }
    }

    /// <summary>
    /// Wraps the yield in a Task, so that it can share a conditional expression with Task.Delay.
    /// </summary>
    private static async Task YieldAsync() => await Task.Yield();

    /// <summary>The next message of this class; others are passed over.</summary>
    public async Task<T> NextAsync<T>(Func<T, bool>? wanted = null) where T : ZN_PK_HEADER
    {
        while (await NextAsync() is { } message)
        {
            // Without a filter the comparison is null != false, which is true, so the first T is
            // accepted. Messages passed over are lost to later calls.
            if (message is T found && wanted?.Invoke(found) != false)
            {
                return found;
            }
        }

        throw new InvalidOperationException($"The connection ended before {typeof(T).Name} came.");
    }

    public async Task<T> AskAsync<T>(ZN_PK_HEADER request) where T : ZN_PK_HEADER
    {
        // A T that was already queued would be taken for the answer.
        Send(request);
        return await NextAsync<T>();
    }

    /// <summary>From now on nothing is heard of this client, though its connection stands.</summary>
    public void FallSilent() => _pings?.Dispose();

    public void Dispose()
    {
        // Pings stop first, or the timer would send on a disposed link.
        FallSilent();
        _all.Remove(this);
        _link.Dispose();
    }

    private bool TakeNext()
    {
        if (!_link.Received.TryRead(out var chunk))
        {
            return false;
        }

        Take(chunk);
        _link.Done(chunk.Length);
        return true;
    }

    private void Take(byte[] chunk)
    {
        for (var rest = chunk.AsSpan(); !rest.IsEmpty && Broken == FrameResult.Waiting;)
        {
            // A chunk may exceed the free room: of 100 bytes with 60 free, 60 go in, whole frames
            // are read out, and then the rest follows.
            var part = rest[..Math.Min(rest.Length, _in.Free)];
            _in.AddRecvData(part);
            rest = rest[part.Length..];
            while ((Broken = _in.EndReadWaiting(out var packet)) == FrameResult.Packet)
            {
                var decoded = _family == Family.Velora ? VLFactory.CreatePacket(packet) : QMFactory.CreatePacket(packet);
                Assert.Null(decoded.Error);
                // Keep-alives are dropped here, so no test has to expect them.
                if (decoded.Message is not null and not ZND_AlivePing)
                {
                    _messages.Enqueue(decoded.Message);
                }
            }
        }
    }
}
