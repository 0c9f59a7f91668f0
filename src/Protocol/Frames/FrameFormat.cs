using System.Runtime.InteropServices;
using System.Security.Cryptography;

namespace Skivo.Protocol.Frames;

/// <summary>
/// A frame: length word, check word, digest, 1 to 11 bytes of padding, packet. Everything after the check word is scrambled.
/// </summary>
internal static class FrameFormat
{
    public const int ZND_POS_DIGEST = 8, ZND_MIN_LEN_HEADER = 12, MaxPadding = 11;
    public const int MinFrame = ZND_MIN_LEN_HEADER + 1 + ZN_PK_HEADER.header_length;

    /// <summary>The frame's MD5, taken while its digest is zero, folded into one word.</summary>
    public static uint Digest(ReadOnlySpan<byte> frame)
    {
        Span<uint> words = stackalloc uint[4];
        MD5.HashData(frame, MemoryMarshal.AsBytes(words));
        return words[0] ^ words[1] ^ words[2] ^ words[3];
    }
}
