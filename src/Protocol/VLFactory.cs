namespace Skivo.Protocol;

/// <summary>Turns the packets of Velora connections into messages.</summary>
public static class VLFactory
{
    /// <summary>Decodes what a client receives.</summary>
    public static DecodedPacket CreatePacket(ReadOnlySpan<byte> packet) =>
        DecodedPacket.Read(Registry.Velora(DecodedPacket.Id(packet), packet.Length), packet, reportSurplus: true);

    /// <summary>Decodes what a server receives.</summary>
    public static DecodedPacket CreateRequest(ReadOnlySpan<byte> packet)
    {
        var id = DecodedPacket.Id(packet);
        return DecodedPacket.Read(
            Registry.VeloraRequests(id, packet.Length) ?? Registry.Velora(id, packet.Length), packet, reportSurplus: true);
    }
}
