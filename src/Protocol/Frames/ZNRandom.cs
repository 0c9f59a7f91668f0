using System.Buffers.Binary;

namespace Skivo.Protocol.Frames;

/// <summary>The generator of padding bytes, a shift register of 250 words.</summary>
public sealed class ZNRandom
{
    public const int TABLE_SIZE = 250;

    private readonly uint[] _table = new uint[TABLE_SIZE];
    private uint _state;
    private int _index1, _index2;

    public void InitRandom(uint seed)
    {
        (_state, _index1, _index2) = (seed, 0, 103);
        for (var i = TABLE_SIZE - 1; i >= 0; i--)
        {
            _table[i] = GenerateSimple();
        }

        // Makes the words linearly independent, so that the sequence can't collapse.
        for (var k = 0; k < 32; k++)
        {
            ref var word = ref _table[3 + (7 * k)];
            word = (word & (uint.MaxValue >> k)) | (0x80000000 >> k);
        }
    }

    public uint Generate32()
    {
        var word = _table[_index1] ^= _table[_index2];
        _index1 = (_index1 + 1) % TABLE_SIZE;
        _index2 = (_index2 + 1) % TABLE_SIZE;
        return word;
    }

    /// <summary>Writes padding; the unused bytes of the last word are lost.</summary>
    public void MountGabige(Span<byte> bytes)
    {
        Span<byte> word = stackalloc byte[4];
        for (; !bytes.IsEmpty; bytes = bytes[Math.Min(4, bytes.Length)..])
        {
            BinaryPrimitives.WriteUInt32LittleEndian(word, Generate32());
            word[..Math.Min(4, bytes.Length)].CopyTo(bytes);
        }
    }

    /// <summary>Whether these are the bytes that MountGabige would write now.</summary>
    public bool CheckGabige(ReadOnlySpan<byte> bytes)
    {
        Span<byte> expected = stackalloc byte[bytes.Length];
        MountGabige(expected);
        return bytes.SequenceEqual(expected);
    }

    private uint GenerateSimple()
    {
        for (var i = 0; i < 32; i++)
        {
            var s = _state;
            var feedback = (s ^ (s >> 1) ^ (s >> 2) ^ (s >> 3) ^ (s >> 5) ^ (s >> 7)) & 1;
            _state = (uint.RotateRight(s, 1) & ~1u) | feedback;
        }

        return _state;
    }
}
