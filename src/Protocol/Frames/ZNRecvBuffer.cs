using System.Buffers.Binary;

namespace Skivo.Protocol.Frames;

/// <summary>Gathers the received bytes of one direction of a connection and takes the packets out of their frames.</summary>
/// <param name="keys">The settings that both ends share.</param>
/// <param name="window">The most bytes held at a time, and so the longest frame.</param>
public sealed class ZNRecvBuffer(FrameKeys keys, int window = ZNRecvBuffer.Window)
{
    /// <summary>The receive window of a client.</summary>
    public const int Window = 5524;

    private readonly FSM _fsm = new();
    private readonly ZNRandom _random = new();
    private readonly byte[] _bytes = new byte[window];
    private int _start, _end;

    /// <summary>How many more bytes can be added now.</summary>
    public int Free => _bytes.Length - (_end - _start);

    /// <summary>Empty and back to the shared keys, for a new connection.</summary>
    public void InitBuf()
    {
        ClearRecvData();
        _fsm.InitZNFsm(keys.FrameKeyA, keys.FrameKeyB);
        _random.InitRandom(keys.PaddingSeed);
    }

    /// <summary>Takes the numbers of the handshake.</summary>
    public void SetState(uint w1, uint w2, uint w3, uint w4)
    {
        _fsm.SetState(w1, w2, w3);
        _random.InitRandom(w4);
    }

    public void ClearRecvData() => _start = _end = 0;

    /// <summary>Adds received bytes, at most as many as are free.</summary>
    public void AddRecvData(ReadOnlySpan<byte> received)
    {
        if (received.Length > _bytes.Length - _end)
        {
            _bytes.AsSpan(_start.._end).CopyTo(_bytes);
            (_start, _end) = (0, _end - _start);
        }

        received.CopyTo(_bytes.AsSpan(_end));
        _end += received.Length;
    }

    /// <summary>Takes the next packet, header first and exactly as long as it says. Call it until it gives no packet.</summary>
    public FrameResult EndReadWaiting(out byte[] packet)
    {
        packet = [];
        var held = _bytes.AsSpan(_start.._end);
        if (held.Length < FrameFormat.ZND_MIN_LEN_HEADER)
        {
            return FrameResult.Waiting;
        }

        var lengthWord = BinaryPrimitives.ReadUInt32LittleEndian(held);
        if (_fsm.GetState(FSM.ZNFsm_1) != (lengthWord ^ BinaryPrimitives.ReadUInt32LittleEndian(held[4..])))
        {
            return FrameResult.BadCheckWord;
        }

        var length = (int)((~_fsm.GetState(FSM.ZNFsm_0) ^ lengthWord) & 0x7fffffff);
        if (length < FrameFormat.MinFrame || length > _bytes.Length)
        {
            return FrameResult.BadLength;
        }

        if (length > held.Length)
        {
            return FrameResult.Waiting;
        }

        _fsm.UpdateState(FSM.ZNFsm_0);
        _fsm.UpdateState(FSM.ZNFsm_1);
        _start += length;
        return Unwrap(held[..length], out packet);
    }

    private FrameResult Unwrap(Span<byte> frame, out byte[] packet)
    {
        packet = [];
        var padding = (int)(_fsm.GetUpdateState(FSM.ZNFsm_2) % FrameFormat.MaxPadding) + 1;
        var start = FrameFormat.ZND_MIN_LEN_HEADER + padding;
        if (frame.Length < start + ZN_PK_HEADER.header_length)
        {
            return FrameResult.BadLength;
        }

        _fsm.UpdateState(FSM.ZNFsm_3, frame[FrameFormat.ZND_POS_DIGEST..start]);
        _fsm.UpdateState(FSM.ZNFsm_3, frame[start..]);
        if (!_random.CheckGabige(frame[FrameFormat.ZND_MIN_LEN_HEADER..start]))
        {
            return FrameResult.BadPadding;
        }

        var digest = frame.Slice(FrameFormat.ZND_POS_DIGEST, 4);
        var expected = BinaryPrimitives.ReadUInt32LittleEndian(digest);
        digest.Clear();
        if (FrameFormat.Digest(frame) != expected)
        {
            return FrameResult.BadDigest;
        }

        var carried = frame[start..];
        var length = BinaryPrimitives.ReadUInt16LittleEndian(carried);
        if (length < ZN_PK_HEADER.header_length || length > carried.Length)
        {
            return FrameResult.BadPacketLength;
        }

        packet = carried[..length].ToArray();
        return FrameResult.Packet;
    }
}
