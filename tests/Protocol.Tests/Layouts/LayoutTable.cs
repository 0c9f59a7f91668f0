namespace Skivo.Protocol.Tests.Layouts;

/// <summary>
/// A subject's table of figures: each class with its id, the bytes that a new object's body takes, and who decodes
/// the id as that class. The figures come from the protocol's description, never from the class.
/// </summary>
public abstract class LayoutTable
{
    protected abstract Row[] Rows { get; }

    [Fact]
    public void Every_class_has_the_id_length_and_readers_that_the_protocol_gives_it() =>
        Assert.Empty(Rows.SelectMany(row => row.Faults().Select(fault => $"{row.Type.Name}: {fault}")));

    /// <summary>The clients of these families decode it.</summary>
    protected static Row Received<T>(ushort group, ushort id, int body, Family family) where T : ZN_PK_HEADER, new() =>
        new MessageRow(new T(), group, id, body, family, family);

    /// <summary>The client sends it and only the servers of these families decode it.</summary>
    protected static Row Sent<T>(ushort group, ushort id, int body, Family family) where T : ZN_PK_HEADER, new() =>
        new MessageRow(new T(), group, id, body, Family.None, family);

    /// <summary>Nobody decodes it.</summary>
    protected static Row Unread<T>(ushort group, ushort id, int body) where T : ZN_PK_HEADER, new() =>
        new MessageRow(new T(), group, id, body, Family.None, Family.None);

    /// <summary>A record, or a message without an id.</summary>
    protected static Row Record<T>(int length) where T : class, new() => new RecordRow(new T(), length);

    /// <summary>A field, set to something other than 0, first shows at this byte of the body or record.</summary>
    protected static Row At<T>(int offset, Action<T> set) where T : class, new()
    {
        var filled = new T();
        set(filled);
        return new OffsetRow(new T(), filled, offset);
    }

    private static byte[] Body(object target)
    {
        var writer = new PacketWriter();
        var write = target.GetType().GetMethod("WriteContents") ?? target.GetType().GetMethod("WriteContent")!;
        write.Invoke(target, [writer]);
        return writer.Written.ToArray();
    }

    protected abstract record Row(Type Type)
    {
        public abstract IEnumerable<string> Faults();
    }

    private sealed record MessageRow(ZN_PK_HEADER Message, ushort Group, ushort Id, int Body, Family Clients, Family Servers)
        : Row(Message.GetType())
    {
        public override IEnumerable<string> Faults()
        {
            // A class with several ids is met under each of them.
            (Message.HWord, Message.LWord) = (Group, Id);
            var writer = new PacketWriter();
            if (!Message.WritePacket(writer))
            {
                yield return writer.Refusal!;
            }

            var packet = writer.Written.ToArray();
            if (packet.Length - ZN_PK_HEADER.header_length != Body)
            {
                yield return $"body of {packet.Length - ZN_PK_HEADER.header_length} bytes instead of {Body}";
            }

            foreach (var (reader, expected, decoded) in new[]
            {
                ("Velora client", Clients.HasFlag(Family.Velora), VLFactory.CreatePacket(packet)),
                ("Quarmel client", Clients.HasFlag(Family.Quarmel), QMFactory.CreatePacket(packet)),
                ("Velora server", Servers.HasFlag(Family.Velora), VLFactory.CreateRequest(packet)),
                ("Quarmel server", Servers.HasFlag(Family.Quarmel), QMFactory.CreateRequest(packet)),
            })
            {
                if (expected != (decoded.Message?.GetType() == Type))
                {
                    yield return $"a {reader} decodes 0x{Group:x4}/0x{Id:x4} as {decoded.Message?.GetType().Name ?? "nothing"}";
                }
            }
        }
    }

    private sealed record RecordRow(object Record, int Length) : Row(Record.GetType())
    {
        public override IEnumerable<string> Faults()
        {
            if (Body(Record).Length is var length && length != Length)
            {
                yield return $"{length} bytes instead of {Length}";
            }
        }
    }

    private sealed record OffsetRow(object Empty, object Filled, int Offset) : Row(Empty.GetType())
    {
        public override IEnumerable<string> Faults()
        {
            if (Body(Empty).AsSpan().CommonPrefixLength(Body(Filled)) is var offset && offset != Offset)
            {
                yield return $"a field stands at {offset} instead of {Offset}";
            }
        }
    }
}
