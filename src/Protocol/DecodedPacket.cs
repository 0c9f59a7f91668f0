using System.Buffers.Binary;

namespace Skivo.Protocol;

/// <summary>
/// What became of a received packet. Without a message it is dropped; an error is a line for the log, which a
/// delivered message can have too. An id that nobody knows gives neither.
/// </summary>
public readonly record struct DecodedPacket(ZN_PK_HEADER? Message, string? Error)
{
    internal static uint Id(ReadOnlySpan<byte> packet) => packet.Length < ZN_PK_HEADER.header_length
        ? uint.MaxValue
        : ((uint)BinaryPrimitives.ReadUInt16LittleEndian(packet[2..]) << 16) | BinaryPrimitives.ReadUInt16LittleEndian(packet[4..]);

    internal static DecodedPacket Read(ZN_PK_HEADER? message, ReadOnlySpan<byte> packet, bool reportSurplus)
    {
        if (message is null)
        {
            return default;
        }

        var name = message.GetType().Name;
        if (!message.ReadPacket(packet, out var read))
        {
            return new(null, $"Packet 0x{message.HWord:x4}/0x{message.LWord:x4} is too short for {name}: {packet.Length} bytes");
        }

        return new(message, reportSurplus && read != packet.Length
            ? $"Length differs from read_length ({name})  length : {packet.Length} read : {read}"
            : null);
    }
}
