using System.Reflection;
using System.Text.RegularExpressions;
using Skivo.Protocol.Tests;

namespace Skivo.Client.Tests.Net;

/// <summary>
/// Random fields that get past a handler's first test as often as they fail it: seats that exist, small counts, cards, single
/// flags and the numbers of things that the client knows, between the edges of each type.
/// </summary>
/// <param name="random">The source of all chance.</param>
/// <param name="known">Numbers that mean something to the client, for the fields whose names match.</param>
internal sealed class HostileValues(Random random, (string Name, Func<long> Value)[] known) : RandomValues(random)
{
    private static readonly string[] Texts = ["", " ", "\n", "{0}{", "[ff0000]", "[-][b][", "<7~>", "<99999999999~>", "<-1~>", "(hi!)", "%s|;&=", "../..", "7", "-1"];

    private readonly Dictionary<FieldInfo, Func<long>?> _known = [];

    /// <summary>The port that messages name; every address is this machine's own.</summary>
    public int Port { get; set; }

    protected override object? Value(object target, FieldInfo field, Type type, object? present) =>
        type == typeof(byte[]) && field.Name.EndsWith("ip", StringComparison.OrdinalIgnoreCase) ? (byte[])[127, 0, 0, 1]
        : type == typeof(string) && field.Name.EndsWith("Ip", StringComparison.Ordinal) ? "127.0.0.1"
        : type == typeof(ushort) && field.Name.EndsWith("Port", StringComparison.Ordinal) ? (ushort)Port
        : base.Value(target, field, type, present);

    protected override string Text(int most) => Random.Next(2) == 0 && Pick(Texts) is var text && text.Length <= most ? text : base.Text(most);

    protected override long Bits(FieldInfo field, Type type)
    {
        if (Random.Next(3) > 0 && Likely(field, type) is { } likely)
        {
            return likely;
        }

        var width = 8 * System.Runtime.InteropServices.Marshal.SizeOf(type.IsEnum ? type.GetEnumUnderlyingType() : type);
        return Random.Next(10) switch
        {
            0 or 1 => Random.Next(2),
            2 or 3 => Random.Next(10),
            4 => Random.Next(54),
            5 => Random.Next(1_000_000),
            6 => 1L << Random.Next(Math.Min(width, 20)),
            7 => Pick([-1, 1L << (width - 1), (1L << (width - 1)) - 1]),
            _ => base.Bits(field, type),
        };
    }

    private long? Likely(FieldInfo field, Type type)
    {
        if (!_known.TryGetValue(field, out var value))
        {
            _known[field] = value = Array.Find(known, each => Regex.IsMatch(field.Name, each.Name)).Value;
        }

        return type.IsEnum ? Convert.ToInt64(Pick([.. Enum.GetValuesAsUnderlyingType(type).Cast<object>()])) : value?.Invoke();
    }

    private T Pick<T>(T[] values) => values[Random.Next(values.Length)];
}
