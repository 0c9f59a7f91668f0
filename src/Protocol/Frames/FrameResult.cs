namespace Skivo.Protocol.Frames;

/// <summary>What stands at the front of the received bytes. Every value above Packet is a broken frame: no later one can be read, so the connection must be closed.</summary>
public enum FrameResult
{
    /// <summary>No whole frame yet.</summary>
    Waiting,
    Packet,
    BadCheckWord,

    /// <summary>Shorter than the smallest frame, or longer than the receive window.</summary>
    BadLength,
    BadPadding,
    BadDigest,

    /// <summary>The packet's own length is below its header's or above what the frame carries.</summary>
    BadPacketLength,
}
