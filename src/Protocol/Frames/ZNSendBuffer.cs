using System.Buffers.Binary;

namespace Skivo.Protocol.Frames;

/// <summary>Wraps packets into frames for one direction of a connection.</summary>
/// <param name="keys">The settings that both ends share.</param>
/// <param name="maxFrame">The longest frame that the other end takes.</param>
public sealed class ZNSendBuffer(FrameKeys keys, int maxFrame = ZNSendBuffer.ZND_RPK_MAX_SIZE)
{
    /// <summary>The longest frame that a client sends.</summary>
    public const int ZND_RPK_MAX_SIZE = 4400;

    private readonly FSM _fsm = new();
    private readonly ZNRandom _random = new();
    private readonly byte[] _frame = new byte[maxFrame];

    /// <summary>Back to the shared keys, for a new connection.</summary>
    public void InitBuf()
    {
        _fsm.InitZNFsm(keys.FrameKeyA, keys.FrameKeyB);
        _random.InitRandom(keys.PaddingSeed);
    }

    /// <summary>Takes the numbers of the handshake.</summary>
    public void SetState(uint w1, uint w2, uint w3, uint w4)
    {
        _fsm.SetState(w1, w2, w3);
        _random.InitRandom(w4);
    }

    /// <summary>
    /// Gives the packet's frame, which stands until the next call. False when it is too long; the other end has then
    /// lost step and the connection must be closed.
    /// </summary>
    public bool ScramblePacket(ReadOnlySpan<byte> packet, out ReadOnlySpan<byte> frame)
    {
        var padding = (int)(_fsm.GetUpdateState(FSM.ZNFsm_2) % FrameFormat.MaxPadding) + 1;
        var start = FrameFormat.ZND_MIN_LEN_HEADER + padding;
        frame = default;
        if (start + packet.Length > _frame.Length)
        {
            return false;
        }

        var whole = _frame.AsSpan(0, start + packet.Length);
        var digest = whole[FrameFormat.ZND_POS_DIGEST..];
        _random.MountGabige(whole[FrameFormat.ZND_MIN_LEN_HEADER..start]);
        packet.CopyTo(whole[start..]);

        var length = (~_fsm.GetUpdateState(FSM.ZNFsm_0) ^ (uint)whole.Length) & 0x7fffffff;
        BinaryPrimitives.WriteUInt32LittleEndian(whole, length);
        BinaryPrimitives.WriteUInt32LittleEndian(whole[4..], _fsm.UpdateUintState(FSM.ZNFsm_1, length));
        digest[..4].Clear();
        BinaryPrimitives.WriteUInt32LittleEndian(digest, FrameFormat.Digest(whole));

        _fsm.UpdateState(FSM.ZNFsm_3, whole[FrameFormat.ZND_POS_DIGEST..start]);
        _fsm.UpdateState(FSM.ZNFsm_3, whole[start..]);
        frame = whole;
        return true;
    }
}
