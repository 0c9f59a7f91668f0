/*
 * Finds by reflection each concrete subclass of ZN_PK_HEADER in that type's assembly, fills it
 * with random values, writes it, reads the bytes into a fresh instance and compares the two. A
 * refused write, a failed read, a wrong length and a differing field each become a line of text,
 * gathered so that one run reports on all classes. Difference descends through arrays and
 * attributed classes to plain values and stops at the first that differs.
 */
using System.Reflection;

namespace Skivo.Protocol.Tests;

/// <summary>Every declared class reads back what it writes, with random values in all of its fields.</summary>
public sealed class RoundTripTests
{
    [Fact]
    public void Every_message_reads_back_what_it_wrote()
    {
        var faults = new List<string>();
        // The fixed seed gives the same values in each run, so a fault can be met again.
        var random = new Random(20240613);
        var messages = typeof(ZN_PK_HEADER).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(ZN_PK_HEADER)) && !type.IsAbstract);
        foreach (var type in messages)
        {
            for (var round = 0; round < 5; round++)
            {
                var message = (ZN_PK_HEADER)new RandomValues(random).Fill(Activator.CreateInstance(type)!);
                var writer = new PacketWriter();
                var read = (ZN_PK_HEADER)Activator.CreateInstance(type)!;
                if (!message.WritePacket(writer))
                {
                    faults.Add(writer.Refusal!);
                }
                else if (!read.ReadPacket(writer.Written, out var length) || length != message.Length)
                {
                    faults.Add($"{type.Name}: {length} of {message.Length} bytes read");
                }
                else if (Difference(message, read, type.Name) is { } difference)
                {
                    faults.Add(difference);
                }
            }
        }

        // The five rounds of a class may fail with the same text, which is then told once.
        Assert.Empty(faults.Distinct());
    }

    private static string? Difference(object? written, object? read, string path)
    {
        if (written is Array array && read is Array other)
        {
            // Zip would stop at the shorter array without a word, so the lengths are compared
            // first.
            return array.Length != other.Length
                ? $"{path}: {other.Length} elements instead of {array.Length}"
                : array.Cast<object>().Zip(other.Cast<object>(), (a, b) => Difference(a, b, path)).FirstOrDefault(each => each is not null);
        }

        if (written?.GetType().GetCustomAttributes().Any(each => each is LayoutAttribute or MessageAttribute) is true)
        {
            // Fields that don't travel come back empty from a correct read, so they are left out.
            return written.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance)
                .Where(field => field.GetCustomAttribute<NotOnWireAttribute>() is null)
                .Select(field => Difference(field.GetValue(written), field.GetValue(read), $"{path}.{field.Name}"))
                .FirstOrDefault(each => each is not null);
        }

        return Equals(written, read) ? null : $"{path}: {read} instead of {written}";
    }
}
