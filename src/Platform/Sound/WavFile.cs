using System.Buffers.Binary;

namespace Skivo.Platform.Sound;

/// <summary>Recordings as files: WAV with 16-bit PCM. Most of them come from other players, so nothing in them is believed.</summary>
public static class WavFile
{
    /// <summary>Longer files are refused: half a minute of stereo fits.</summary>
    public const int LargestFile = 6_000_000;

    private const int HeaderLength = 44;
    private const int Pcm = 1;
    private const int Extensible = 0xFFFE;

    /// <summary>The file's sound, or null when it isn't 16-bit PCM with one or two channels, is damaged or too large.</summary>
    public static SoundClip? Read(ReadOnlySpan<byte> file)
    {
        if (file.Length is < HeaderLength or > LargestFile || !file.StartsWith("RIFF"u8) || !file[8..].StartsWith("WAVE"u8))
        {
            return null;
        }

        var rest = file[12..];
        var channels = 0;
        var frequency = 0;
        while (rest.Length >= 8)
        {
            var name = rest[..4];
            var stated = BinaryPrimitives.ReadUInt32LittleEndian(rest[4..]);
            rest = rest[8..];
            // A recorder that was cut off states more than there is.
            var body = rest[..(int)Math.Min(stated, (uint)rest.Length)];
            if (name.SequenceEqual("fmt "u8))
            {
                if (!IsPlain(body))
                {
                    return null;
                }

                channels = BinaryPrimitives.ReadUInt16LittleEndian(body[2..]);
                frequency = (int)BinaryPrimitives.ReadUInt32LittleEndian(body[4..]);
            }
            else if (name.SequenceEqual("data"u8))
            {
                return channels == 0 ? null : new SoundClip(Samples(body, channels), channels, frequency);
            }

            rest = rest[Math.Min(rest.Length, body.Length + (body.Length & 1))..];
        }

        return null;
    }

    /// <summary>The sound as a file with the usual header of 44 bytes.</summary>
    public static byte[] Write(SoundClip clip)
    {
        var length = clip.Samples.Length * sizeof(short);
        var file = new byte[HeaderLength + length];
        var frame = clip.Channels * sizeof(short);
        "RIFF"u8.CopyTo(file);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(4), file.Length - 8);
        "WAVEfmt "u8.CopyTo(file.AsSpan(8));
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(16), 16);
        BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(20), Pcm);
        BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(22), (short)clip.Channels);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(24), clip.Frequency);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(28), clip.Frequency * frame);
        BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(32), (short)frame);
        BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(34), 16);
        "data"u8.CopyTo(file.AsSpan(36));
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(40), length);
        for (var i = 0; i < clip.Samples.Length; i++)
        {
            BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(HeaderLength + 2 * i), clip.Samples[i]);
        }

        return file;
    }

    private static bool IsPlain(ReadOnlySpan<byte> format) =>
        format.Length >= 16
        && BinaryPrimitives.ReadUInt16LittleEndian(format) is Pcm or Extensible
        && BinaryPrimitives.ReadUInt16LittleEndian(format[2..]) is 1 or 2
        && BinaryPrimitives.ReadUInt32LittleEndian(format[4..]) is >= 4_000 and <= 192_000
        && BinaryPrimitives.ReadUInt16LittleEndian(format[14..]) == 16;

    private static short[] Samples(ReadOnlySpan<byte> data, int channels)
    {
        var samples = new short[data.Length / (channels * sizeof(short)) * channels];
        for (var i = 0; i < samples.Length; i++)
        {
            samples[i] = BinaryPrimitives.ReadInt16LittleEndian(data[(2 * i)..]);
        }

        return samples;
    }
}
