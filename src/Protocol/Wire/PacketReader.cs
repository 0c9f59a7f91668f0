using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Skivo.Protocol.Wire;

/// <summary>
/// Reads a received body. It never reads outside the given bytes: where they end too early it fails,
/// and whatever is read after that is zero or empty.
/// </summary>
public ref struct PacketReader(ReadOnlySpan<byte> bytes)
{
    private ReadOnlySpan<byte> _rest = bytes;

    public bool Failed { get; private set; }

    public readonly int Remaining => _rest.Length;

    // Every machine that the client runs on keeps numbers as the wire does, low byte first.
    public T Number<T>() where T : unmanaged =>
        Take(Unsafe.SizeOf<T>()) is { Length: > 0 } taken ? MemoryMarshal.Read<T>(taken) : default;

    public bool Flag() => Number<byte>() == 1;

    public void Numbers<T>(Span<T> into) where T : unmanaged =>
        Take(into.Length * Unsafe.SizeOf<T>()).CopyTo(MemoryMarshal.AsBytes(into));

    public void Skip(int count) => Take(count);

    /// <summary>An array for a received count, made only when so many elements can follow; a count below one means none.</summary>
    public T[] List<T>(long count, int smallestElement)
    {
        if (count > _rest.Length / Math.Max(1, smallestElement))
        {
            Fail();
        }

        return count <= 0 || Failed ? [] : new T[count];
    }

    public string Utf8(long width, int keep = int.MaxValue)
    {
        var field = Take(width);
        var end = field.IndexOf((byte)0);
        return Bare(Encoding.UTF8, end < 0 ? field : field[..end], end < 0, keep);
    }

    public string Utf16(long width, int keep = int.MaxValue)
    {
        var field = Take(width);
        var end = MemoryMarshal.Cast<byte, char>(field).IndexOf('\0');
        return Bare(Encoding.Unicode, end < 0 ? field : field[..(2 * end)], end < 0, keep);
    }

    public void Fail()
    {
        Failed = true;
        _rest = default;
    }

    // Only a text that fills its field is trimmed.
    private static string Bare(Encoding encoding, ReadOnlySpan<byte> field, bool fills, int keep)
    {
        if (field.IsEmpty)
        {
            return "";
        }

        var text = encoding.GetString(field);
        text = fills ? text.Trim() : text;
        return text.Length > keep ? text[..keep] : text;
    }

    private ReadOnlySpan<byte> Take(long count)
    {
        if (count < 0 || count > _rest.Length)
        {
            Fail();
            return default;
        }

        var taken = _rest[..(int)count];
        _rest = _rest[(int)count..];
        return taken;
    }
}
