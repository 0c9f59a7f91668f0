/*
 * Measures decoding a full table snapshot and unwrapping the frames that carry it. Run writes the
 * snapshot once, checks that it reads back, and gives the same bytes to Decode and Unwrap. Both
 * are timed by Best in batches of 20,000, and Print turns the cost of one message into a rate.
 * Unwrap needs a sender and a receiver that start alike and stay in step, frame by frame.
 */
using System.Diagnostics;
using Skivo.Protocol;
using Skivo.Protocol.Frames;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;
using Skivo.Protocol.Wire;

namespace Skivo.Benchmarks;

/// <summary>What the largest message of a Hold'em table costs on its way from the socket: its frame, then its snapshot.</summary>
public static class ProtocolBenchmark
{
    private const int Batch = 20_000;

    private static readonly FrameKeys Keys = new([1, 2, 3, 4], [0x9e3779b1, 0x85ebca6b, 0xc2b2ae35, 0x27d4eb2f], 5);

    public static void Run(TextWriter output)
    {
        var writer = new PacketWriter();
        if (!Snapshot().WritePacket(writer))
        {
            throw new InvalidOperationException(writer.Refusal);
        }

        var packet = writer.Written.ToArray();
        // Decode ignores what it gets back, so this check keeps a packet that fails early from
        // passing as a fast one.
        if (VLFactory.CreatePacket(packet) is not { Message: MPSC_HO_TableInfo5, Error: null })
        {
            throw new InvalidOperationException("The snapshot does not read back");
        }

        Print(output, $"snapshots of {packet.Length} bytes decoded", 2, Best(() => Decode(packet)));
        Print(output, "their frames unwrapped", 15, Unwrap(packet));
    }

    private static MPSC_HO_TableInfo5 Snapshot()
    {
        var snapshot = new MPSC_HO_TableInfo5 { dwTableNo = 12, dwStageNo = 34567, cSeat = 3 };
        // All seats are taken and named, because empty ones would make the message smaller than at
        // a full table.
        for (var seat = 0; seat < snapshot.rSeatData.Length; seat++)
        {
            var data = snapshot.rSeatData[seat];
            (data.dwSeatState, data.nUserNo, data.osNickName, data.szCountry) = (VLDefine.MD_ST_SITPLAY, 1000 + seat, $"Player number {seat}", "KR");
        }

        return snapshot;
    }

    private static void Decode(byte[] packet)
    {
        for (var i = 0; i < Batch; i++)
        {
            VLFactory.CreatePacket(packet);
        }
    }

    // Each frame is scrambled with the state that the one before it left, so they are made in advance and read in order.
    private static Cost Unwrap(byte[] packet)
    {
        // Both ends get the same keys and are reset once, not in each round: over 20 rounds the
        // receiver must read all 400,000 frames in the order in which they were scrambled.
        var (send, receive) = (new ZNSendBuffer(Keys), new ZNRecvBuffer(Keys));
        send.InitBuf();
        receive.InitBuf();
        var frames = new byte[Batch][];
        return Best(
            () =>
            {
                foreach (var frame in frames)
                {
                    receive.AddRecvData(frame);
                    // One whole frame goes in, so one packet must come out; any other answer means
                    // that the two ends are out of step, and the times would be worthless.
                    if (receive.EndReadWaiting(out _) != FrameResult.Packet)
                    {
                        throw new InvalidOperationException("A frame does not read back");
                    }
                }
            },
            () =>
            {
                for (var i = 0; i < Batch; i++)
                {
                    send.ScramblePacket(packet, out var frame);
                    frames[i] = frame.ToArray();
                }
            });
    }

    /// <summary>
    /// Returns the time and the bytes of the fastest of 20 rounds. What prepare does counts in
    /// neither, which keeps the scrambling out of the cost of unwrapping. The batch has to handle
    /// exactly Batch messages on this thread, since both figures are divided by that number and
    /// only this thread's allocations are seen.
    /// </summary>
    private static Cost Best(Action batch, Action? prepare = null)
    {
        var best = new Cost(double.MaxValue, 0);
        for (var round = 0; round < 20; round++)
        {
            prepare?.Invoke();
            var (allocated, start) = (GC.GetAllocatedBytesForCurrentThread(), Stopwatch.GetTimestamp());
            batch();
            var microseconds = Stopwatch.GetElapsedTime(start).TotalMicroseconds / Batch;
            allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
            best = microseconds < best.Microseconds ? new(microseconds, allocated / Batch) : best;
        }

        return best;
    }

    /// <summary>
    /// A cost of 2 µs prints as 500,000 a second.
    /// </summary>
    private static void Print(TextWriter output, string what, double budget, Cost cost) => output.WriteLine(
        $"{what}: {1e6 / cost.Microseconds:N0} a second, {cost.Microseconds:F2} µs each (budget {budget} µs), {cost.Bytes:N0} bytes allocated each");

    private readonly record struct Cost(double Microseconds, long Bytes);
}
