/*
 * Feeds damaged packets to the decoders and checks that they neither throw nor allocate out of
 * proportion, that a shortened packet is refused, and that counts above a fixed array are cut.
 * Messages fills one object of each concrete packet class with random values, Samples writes them
 * to bytes, and Damage changes a copy. Faults are gathered in a sorted set, so one run names them
 * all, without repeats, instead of stopping at the first.
 */
namespace Skivo.Protocol.Tests;

/// <summary>Packets that a broken or hostile peer could send. The same seed gives the same packets every time.</summary>
public sealed class DamagedPacketTests
{
    private const int RoundsPerClass = 60;

    private delegate DecodedPacket Decoder(ReadOnlySpan<byte> packet);

    /// <summary>
    /// Each packet goes through all four, whichever of them knows its id.
    /// </summary>
    private static readonly Decoder[] Decoders =
        [VLFactory.CreatePacket, QMFactory.CreatePacket, VLFactory.CreateRequest, QMFactory.CreateRequest];

    [Fact]
    public void No_damage_throws_or_allocates_more_than_the_packet_can_hold()
    {
        // Samples and Damage draw from this generator in turn, so a change to the rounds or to the
        // packet classes alters the packets that come later.
        var random = new Random(20240614);
        var faults = new SortedSet<string>();
        foreach (var packet in Samples(random))
        {
            // The first time also pays for what the runtime sets up.
            foreach (var decode in Decoders)
            {
                decode(packet);
            }

            for (var round = 0; round < RoundsPerClass; round++)
            {
                var damaged = Damage(packet, random);
                foreach (var decode in Decoders)
                {
                    var before = GC.GetAllocatedBytesForCurrentThread();
                    var decoded = decode(damaged);
                    var allocated = GC.GetAllocatedBytesForCurrentThread() - before;
                    // A packet of 100 bytes may cost 7296. A large count that is believed before
                    // its data is there could go far beyond that.
                    if (allocated > 4096 + (32 * damaged.Length))
                    {
                        faults.Add($"{decoded.Message?.GetType().Name ?? decoded.Error}: {allocated} bytes allocated for {damaged.Length}");
                    }
                }
            }
        }

        Assert.Empty(faults);
    }

    [Fact]
    public void A_packet_that_ends_too_early_gives_no_message()
    {
        var random = new Random(20240615);
        var faults = new SortedSet<string>();
        foreach (var message in Messages(random))
        {
            var writer = new PacketWriter();
            message.WritePacket(writer);
            // The upper bound is exclusive, so at least one byte is missing.
            var cut = random.Next(writer.Written.Length);
            if (((ZN_PK_HEADER)Activator.CreateInstance(message.GetType())!).ReadPacket(writer.Written[..cut], out _))
            {
                faults.Add($"{message.GetType().Name}: {cut} of {writer.Written.Length} bytes are enough");
            }
        }

        Assert.Empty(faults);
    }

    [Fact]
    public void A_count_above_its_fixed_array_is_cut_to_it()
    {
        var seats = Reread(new MPSC_HO_DealtCardInfo { rPCard = [.. Enumerable.Range(0, 9).Select(_ => new ZGS_HO_PCARD { bCount = 255 })] });
        var pots = Reread(new MPSC_OH_ChipTableInfo { bPotCount = 7 });
        var sent = new MPSC_MBJ_TableInfo();
        sent.bPlayerCardCount[2, 1] = 12;

        // The counts 255, 7 and 12 come back as 2, 6 and 11.
        Assert.All(seats.rPCard, cards => Assert.Equal(2, cards.bCount));
        Assert.Equal(6, pots.bPotCount);
        Assert.Equal(11, Reread(sent).bPlayerCardCount[2, 1]);
    }

    private static T Reread<T>(T message) where T : ZN_PK_HEADER, new()
    {
        var writer = new PacketWriter();
        var read = new T();
        Assert.True(message.WritePacket(writer) && read.ReadPacket(writer.Written, out _));
        return read;
    }

    /// <summary>
    /// Finds the classes by reflection, so a new one is tested without being listed here, but it
    /// needs a constructor without parameters.
    /// </summary>
    private static IEnumerable<ZN_PK_HEADER> Messages(Random random) => typeof(ZN_PK_HEADER).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(ZN_PK_HEADER)) && !type.IsAbstract)
        .Select(type => (ZN_PK_HEADER)new RandomValues(random).Fill(Activator.CreateInstance(type)!));

    private static IEnumerable<byte[]> Samples(Random random)
    {
        var writer = new PacketWriter();
        foreach (var message in Messages(random))
        {
            message.WritePacket(writer);
            // Copied, because the writer is used again for the next message.
            yield return writer.Written.ToArray();
        }
    }

    // Everything but the id may change, so that the packet still reaches its class.
    private static byte[] Damage(byte[] packet, Random random)
    {
        // A range of an array is a new array, which leaves the sample whole for the later rounds.
        var damaged = packet[..];
        switch (random.Next(4))
        {
            case 0:
                return damaged[..random.Next(damaged.Length + 1)];
            case 1:
                damaged = new byte[random.Next(ZN_PK_HEADER.header_length, 2000)];
                random.NextBytes(damaged);
                // The random bytes have overwritten the id, so the first six come back from the
                // sample.
                packet.AsSpan(0, 6).CopyTo(damaged);
                return damaged;
            case 2:
                // Where counts and lengths stand, mostly near the beginning.
                var body = damaged.AsSpan(ZN_PK_HEADER.header_length);
                var start = random.Next(Math.Min(body.Length, 40) + 1);
                // Fills one to four bytes, clipped at the end of the body; an empty body, or a
                // start at its very end, leaves nothing to fill.
                body[start..Math.Min(body.Length, start + random.Next(1, 5))].Fill((byte)random.Next(0x7f, 0x100));
                return damaged;
            default:
                // The check on the length skips a packet without a body, where the index would
                // fall outside the array.
                for (var i = 0; i < 5 && damaged.Length > ZN_PK_HEADER.header_length; i++)
                {
                    damaged[random.Next(ZN_PK_HEADER.header_length, damaged.Length)] = (byte)random.Next(256);
                }

                return damaged;
        }
    }
}
