namespace Skivo.Protocol;

/// <summary>Turns the packets of Quarmel connections into messages. A surplus is no error here.</summary>
public static class QMFactory
{
    /// <summary>Decodes what a client receives.</summary>
    public static DecodedPacket CreatePacket(ReadOnlySpan<byte> packet) =>
        DecodedPacket.Read(Registry.Quarmel(DecodedPacket.Id(packet), packet.Length), packet, reportSurplus: false);

    /// <summary>Decodes what a server receives.</summary>
    public static DecodedPacket CreateRequest(ReadOnlySpan<byte> packet)
    {
        var id = DecodedPacket.Id(packet);
        return DecodedPacket.Read(
            Registry.QuarmelRequests(id, packet.Length) ?? Registry.Quarmel(id, packet.Length), packet, reportSurplus: false);
    }
}
