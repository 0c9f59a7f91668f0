using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Skivo.Protocol.Wire;

/// <summary>
/// Writes packets into a buffer of its own, one at a time. A value that its field can't hold refuses the
/// whole packet, since leaving it out would shift every field behind it.
/// </summary>
public sealed class PacketWriter
{
    private byte[] _buffer = new byte[512];
    private int _length;

    public ReadOnlySpan<byte> Written => _buffer.AsSpan(0, _length);

    /// <summary>Why the packet must not be sent; names class and field, never the value.</summary>
    public string? Refusal { get; private set; }

    public void Clear()
    {
        _length = 0;
        Refusal = null;
    }

    public void Refuse(string reason) => Refusal ??= reason;

    public void Number<T>(T value) where T : unmanaged => MemoryMarshal.Write(Grow(Unsafe.SizeOf<T>()), in value);

    public void Flag(bool value) => Number<byte>(value ? (byte)1 : (byte)0);

    public void Numbers<T>(ReadOnlySpan<T> values) where T : unmanaged =>
        MemoryMarshal.AsBytes(values).CopyTo(Grow(values.Length * Unsafe.SizeOf<T>()));

    public void Zeros(int count) => Grow(count).Clear();

    public void Thousands(long value, string field)
    {
        var thousands = value / 1000;
        if (thousands is < 0 or > uint.MaxValue)
        {
            Refuse($"{field} does not fit");
        }

        Number((uint)thousands);
    }

    public void Ascii(string text, int width, string field) => Text(Encoding.ASCII, text, width, field);

    public void Utf8(string text, int width, string field) => Text(Encoding.UTF8, text, width, field);

    public void Utf16(string text, int width, string field) => Text(Encoding.Unicode, text, width, field);

    /// <summary>The length or count of something that is written later, checked against what its field can say.</summary>
    public T Count<T>(int count, string field) where T : unmanaged, System.Numerics.IBinaryInteger<T>
    {
        var value = T.CreateTruncating(count);
        if (int.CreateTruncating(value) != count || T.IsNegative(value))
        {
            Refuse($"{field} is too long");
        }

        return value;
    }

    /// <summary>The whole array on the wire has the length that the layout gives it.</summary>
    public void Expect(int length, int expected, string field)
    {
        if (length != expected)
        {
            Refuse($"{field} has {length} elements instead of {expected}");
        }
    }

    internal void SetLength() => MemoryMarshal.Write(_buffer, (ushort)_length);

    private void Text(Encoding encoding, string text, int width, string field)
    {
        if (encoding.GetByteCount(text) > width)
        {
            Refuse($"{field} is too long");
            return;
        }

        var space = Grow(width);
        space[encoding.GetBytes(text, space)..].Clear();
    }

    private Span<byte> Grow(int count)
    {
        if (_length + count > _buffer.Length)
        {
            Array.Resize(ref _buffer, Math.Max(_length + count, 2 * _buffer.Length));
        }

        _length += count;
        return _buffer.AsSpan(_length - count, count);
    }
}
