/*
 * Checks the frame layer: ZNSendBuffer scrambles packets into frames, and ZNRecvBuffer takes in
 * bytes and gives back packets or the reason for refusing them. Most tests pair two End objects
 * with the same keys, hand what one Send builds to the other's Receive through AddRecvData, and
 * read the result with EndReadWaiting. Each direction has a state that moves on as frames pass, so
 * frames must be read in the order they were built.
 */
using System.Diagnostics;
using Skivo.Protocol.Frames;

namespace Skivo.Protocol.Tests.Frames;

public sealed class FrameTests
{
    /// <summary>
    /// The expected hex strings hold for these keys, and the length test gives FrameKeyA and
    /// FrameKeyB to its own FSM to reach the receiver's states.
    /// </summary>
    private static readonly FrameKeys Keys = new(
        [0x01234567, 0x89abcdef, 0x0f1e2d3c, 0x4b5a6978], [0x9e3779b1, 0x85ebca6b, 0xc2b2ae35, 0x27d4eb2f], 0x13579bdf);

    /// <summary>
    /// Eight words fill the 32-byte body of MPSC_SecretNumRes. The conversation then splits them:
    /// 0, 1, 2 and 7 for server to client, 3 to 6 for client to server.
    /// </summary>
    private static readonly uint[] Secret =
        [0x11111111, 0x22222222, 0x33333333, 0x44444444, 0x55555555, 0x66666666, 0x77777777, 0x88888888];

    [Fact]
    public void A_conversation_is_the_known_one_byte_for_byte()
    {
        var client = new End(Keys);
        var server = new End(Keys);
        client.Says(server, new MPCS_SecretNumReq(), "35d8d4b9310a9889dbf7906b8064c4714ef64db3b76015c068f043a3");
        server.Says(client, new MPSC_SecretNumRes { dwSecretNum = Secret },
            "15c3eb6091c4ab6c63411555f0e9689611663124f157c9c72fe838ffbd7c0a3fa85a2e7ddb358a3f586a4b68b809c154ead9f5d449b6625441741996");

        // The switch comes after both secret messages, which travel under the first states. Each
        // Send must get the same words as the other end's Receive, or the next frame can't be
        // read. The state also affects frame size: the four header-only messages here take 28, 33,
        // 29 and 28 bytes.
        client.Receive.SetState(Secret[0], Secret[1], Secret[2], Secret[7]);
        client.Send.SetState(Secret[3], Secret[4], Secret[5], Secret[6]);
        server.Send.SetState(Secret[0], Secret[1], Secret[2], Secret[7]);
        server.Receive.SetState(Secret[3], Secret[4], Secret[5], Secret[6]);

        client.Says(server, new MPCS_SecretCLRPT(), "9ab3b1f3ec4362cd5271091c01f9f100fcd1f20b2ab4be113d0f6b7cfc07661b7f");
        client.Says(server, new ZND_AlivePing(), "661df9475570390b26058ab6f3a5f36e3826bc5a30fd50c915e05eac95");
        server.Says(client, new ZND_AlivePing(), "f2eeee6ed0cccc4c55fe35803671f7341a72c14cf9c3029c96bb0a05");
    }

    [Fact]
    public void Frames_arrive_whole_however_the_bytes_are_cut()
    {
        var random = new Random(7);
        var (client, server) = (new End(Keys), new End(Keys));
        var sent = new List<byte[]>();
        var received = new List<byte[]>();
        var stream = new List<byte>();
        for (var i = 0; i < 200; i++)
        {
            var packet = Packet(random.Next(10, 4378), random);
            sent.Add(packet);
            Assert.True(client.Send.ScramblePacket(packet, out var frame));
            stream.AddRange(frame);
        }

        for (var at = 0; at < stream.Count;)
        {
            // A piece is at least one byte and fits in Free; the inner loop takes out whole
            // frames, which makes room for the next piece.
            var count = Math.Min(random.Next(1, server.Receive.Free + 1), stream.Count - at);
            server.Receive.AddRecvData(stream.GetRange(at, count).ToArray());
            at += count;
            // One piece may complete several frames or none, so this reads until Waiting. A fault
            // enters the body as well, where the assertion ends the test.
            while (server.Receive.EndReadWaiting(out var packet) is var result and not FrameResult.Waiting)
            {
                Assert.Equal(FrameResult.Packet, result);
                received.Add(packet);
            }
        }

        Assert.Equal(sent, received);
    }

    /// <summary>
    /// Bytes 0 and 5 lie in the two leading words, which are checked against each other, so a
    /// change to either gives BadCheckWord. A negative position counts from the end: -1 becomes ^1,
    /// the last byte.
    /// </summary>
    [Theory]
    [InlineData(0, FrameResult.BadCheckWord)]
    [InlineData(5, FrameResult.BadCheckWord)]
    [InlineData(9, FrameResult.BadDigest)]
    [InlineData(12, FrameResult.BadPadding)]
    [InlineData(-1, FrameResult.BadDigest)]
    public void A_frame_changed_on_its_way_is_reported(int at, FrameResult expected)
    {
        var (client, server) = (new End(Keys), new End(Keys));
        Assert.True(client.Send.ScramblePacket(Packet(40, new Random(1)), out var sent));
        var frame = sent.ToArray();
        frame[at < 0 ? ^-at : at] ^= 4;
        server.Receive.AddRecvData(frame);
        Assert.Equal(expected, server.Receive.EndReadWaiting(out _));
    }

    [Theory]
    [InlineData(22, FrameResult.BadLength)]
    [InlineData(0, FrameResult.BadLength)]
    [InlineData(5525, FrameResult.BadLength)]
    [InlineData(int.MaxValue, FrameResult.BadLength)]
    [InlineData(23, FrameResult.Waiting)]
    [InlineData(5524, FrameResult.Waiting)]
    public void A_wild_frame_length_is_reported_before_its_bytes_come(int length, FrameResult expected)
    {
        var streams = new FSM();
        streams.InitZNFsm(Keys.FrameKeyA, Keys.FrameKeyB);
        // Hides the length as the sender would, with the top bit cleared; the second word is this
        // one XOR state 1, so the check word passes and the length alone decides. Lengths 23 to
        // 5524 give Waiting, since just 12 bytes have come.
        var word = (~streams.GetState(0) ^ (uint)length) & 0x7fffffff;
        var server = new End(Keys);
        server.Receive.AddRecvData([.. BitConverter.GetBytes(word), .. BitConverter.GetBytes(word ^ streams.GetState(1)), 0, 0, 0, 0]);
        Assert.Equal(expected, server.Receive.EndReadWaiting(out _));
    }

    [Theory]
    [InlineData(9, FrameResult.BadPacketLength)]
    [InlineData(41, FrameResult.BadPacketLength)]
    [InlineData(30, FrameResult.Packet)]
    public void A_packet_that_lies_about_its_length_is_never_cut_by_it(byte length, FrameResult expected)
    {
        var (client, server) = (new End(Keys), new End(Keys));
        var packet = Packet(40, new Random(1));
        // The length 40 has a zero high byte, so this low byte sets the whole field. A claim of 30
        // yields 30 of the 40 bytes; 9 and 41 yield an empty packet.
        packet[0] = length;
        Assert.True(client.Send.ScramblePacket(packet, out var frame));
        server.Receive.AddRecvData(frame);
        Assert.Equal(expected, server.Receive.EndReadWaiting(out var received));
        Assert.Equal(expected == FrameResult.Packet ? length : 0, received.Length);
    }

    [Fact]
    public void Only_frames_up_to_the_limit_are_built()
    {
        // Many states are tried because the state changes a frame's size. Packets of 4378 to 4387
        // bytes are left unasserted.
        for (var seed = 0u; seed < 40; seed++)
        {
            var client = new End(Keys);
            client.Send.SetState(seed, seed * 77, seed, 1);
            Assert.True(client.Send.ScramblePacket(new byte[4377], out _));
            Assert.False(client.Send.ScramblePacket(new byte[4388], out _));
        }
    }

    [Fact]
    public void A_snapshot_is_unwrapped_in_time_and_allocates_its_packet_only()
    {
        const int rounds = 2000;
        var (client, server) = (new End(Keys), new End(Keys));
        var packet = Packet(878, new Random(3));
        var best = TimeSpan.MaxValue;
        var allocated = 0L;
        for (var i = 0; i < rounds; i++)
        {
            Assert.True(client.Send.ScramblePacket(packet, out var frame));
            server.Receive.AddRecvData(frame);
            var before = GC.GetAllocatedBytesForCurrentThread();
            var start = Stopwatch.GetTimestamp();
            server.Receive.EndReadWaiting(out _);
            var time = Stopwatch.GetElapsedTime(start);
            // Overwritten each round, so the last round counts, after warm-up. The quickest time
            // is kept to leave out JIT work and pauses.
            allocated = GC.GetAllocatedBytesForCurrentThread() - before;
            best = time < best ? time : best;
        }

        // On 64-bit .NET a byte[878] takes 904 bytes, with 24 of overhead and rounding to 8, so
        // the 32 spare bytes leave no room for a second object.
        Assert.InRange(allocated, 878, 878 + 32);
        Assert.True(best < TimeSpan.FromMicroseconds(15), $"{best.TotalMicroseconds} microseconds");
    }

    private static byte[] Packet(int length, Random random)
    {
        var packet = new byte[length];
        random.NextBytes(packet);
        // Must follow the random fill, which would overwrite it: the receiver compares this length
        // with the bytes that the frame carries.
        BitConverter.TryWriteBytes(packet, (ushort)length);
        return packet;
    }

    private sealed class End
    {
        private readonly PacketWriter _writer = new();

        public End(FrameKeys keys)
        {
            (Send, Receive) = (new(keys), new(keys));
            Send.InitBuf();
            Receive.InitBuf();
        }

        public ZNSendBuffer Send { get; }

        public ZNRecvBuffer Receive { get; }

        public void Says(End other, ZN_PK_HEADER message, string expected)
        {
            Assert.True(message.WritePacket(_writer));
            Assert.True(Send.ScramblePacket(_writer.Written, out var frame));
            Assert.Equal(expected, Convert.ToHexStringLower(frame));
            other.Receive.AddRecvData(frame);
            Assert.Equal(FrameResult.Packet, other.Receive.EndReadWaiting(out var packet));
            Assert.Equal(_writer.Written, packet);
        }
    }
}
