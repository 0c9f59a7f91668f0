namespace Skivo.Protocol;

/// <summary>The header that every packet begins with, and the base of every message.</summary>
public abstract class ZN_PK_HEADER
{
    public const int header_length = 10;

    /// <summary>The whole packet's length in bytes, header included.</summary>
    public ushort Length;
    public ushort HWord, LWord, wKeyIndex;
    public byte bRelay, bReserved;

    /// <summary>Reads a packet, header first; false when it is shorter than the message's layout.</summary>
    public bool ReadPacket(ReadOnlySpan<byte> packet, out int readLength)
    {
        var reader = new PacketReader(packet);
        ReadHeader(ref reader);
        ReadContent(ref reader);
        readLength = packet.Length - reader.Remaining;
        return !reader.Failed;
    }

    /// <summary>Writes the packet into the emptied writer; false when a value doesn't fit, see its Refusal.</summary>
    public bool WritePacket(PacketWriter writer)
    {
        writer.Clear();
        writer.Number<ushort>(0);
        writer.Number(HWord);
        writer.Number(LWord);
        writer.Number(wKeyIndex);
        writer.Number(bRelay);
        writer.Number(bReserved);
        WriteContent(writer);
        if (writer.Written.Length > ushort.MaxValue)
        {
            writer.Refuse($"{GetType().Name} is too long");
        }

        Length = (ushort)writer.Written.Length;
        writer.SetLength();
        return writer.Refusal is null;
    }

    public virtual void ReadContent(ref PacketReader reader)
    {
    }

    public virtual void WriteContent(PacketWriter writer)
    {
    }

    private void ReadHeader(ref PacketReader reader)
    {
        Length = reader.Number<ushort>();
        HWord = reader.Number<ushort>();
        LWord = reader.Number<ushort>();
        wKeyIndex = reader.Number<ushort>();
        bRelay = reader.Number<byte>();
        bReserved = reader.Number<byte>();
    }
}
