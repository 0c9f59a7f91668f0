/*
 * Holds WavFile to the exact bytes of the format, in both directions. Recorded is a small valid
 * file of 68 bytes; the tests for damage work on copies of it, since it is shared. Read answers
 * null for what it can't use and throws nothing, whichever byte is wrong.
 */
using Skivo.Platform.Sound;

namespace Skivo.Platform.Tests.Sound;

public class WavFileTests
{
    // Two channels, 22,050 Hz, three frames, with a comment of odd length before the samples.
    private static readonly byte[] Recorded = Convert.FromHexString(
        "52494646" + "3C000000" + "57415645" +
        "666D7420" + "10000000" + "0100" + "0200" + "22560000" + "88580100" + "0400" + "1000" +
        "4C495354" + "03000000" + "414243" + "00" +
        "64617461" + "0C000000" + "0100FFFF" + "FF7F0080" + "02000300");

    [Fact]
    public void Reads_what_other_programs_write()
    {
        var clip = WavFile.Read(Recorded)!;
        Assert.Equal((2, 22_050, 3), (clip.Channels, clip.Frequency, clip.Frames));
        // Samples are little-endian and signed: FF7F is 32767 and 0080 is -32768. The comment's
        // padding byte must be skipped to get here.
        Assert.Equal([1, -1, 32767, -32768, 2, 3], clip.Samples);
    }

    [Fact]
    public void Writes_the_header_of_44_bytes_that_every_player_knows()
    {
        var file = WavFile.Write(new SoundClip([1, -2], 1, 48_000));
        // The second field is the length without its first 8 bytes: 44 + 4 - 8 = 40, or 28 in hex.
        Assert.Equal(
            "52494646" + "28000000" + "57415645" + "666D7420" + "10000000" + "0100" + "0100" + "80BB0000" + "00770100" + "0200" + "1000" +
            "64617461" + "04000000" + "0100FEFF",
            Convert.ToHexString(file));
    }

    [Fact]
    public void Damaged_files_give_nothing_or_what_is_left_of_them()
    {
        // Every cut and every single wrong byte.
        for (var i = 0; i < Recorded.Length; i++)
        {
            Assert.True(WavFile.Read(Recorded.AsSpan(0, i)) is null or { Frames: <= 3 });
            foreach (var wrong in (byte[])[0, 1, 3, 0x7F, 0x80, 0xFF])
            {
                var file = Recorded.ToArray();
                file[i] = wrong;
                // Six frames instead of three are right when the byte for the channels becomes 1:
                // 12 bytes of samples are then 6 mono frames.
                Assert.True(WavFile.Read(file) is null or { Frames: <= 6, Channels: 1 or 2, Frequency: >= 4_000 and <= 192_000 });
            }
        }

        Assert.Null(WavFile.Read(new byte[WavFile.LargestFile + 1]));
    }

    /// <summary>
    /// Byte 20 holds the format, 22 the channels and 34 the bits per sample. Only 16-bit PCM with
    /// one or two channels is read.
    /// </summary>
    [Theory]
    [InlineData(20, 3)]
    [InlineData(22, 0)]
    [InlineData(22, 6)]
    [InlineData(34, 8)]
    [InlineData(34, 24)]
    public void Refuses_other_kinds_of_samples(int place, byte value)
    {
        var file = Recorded.ToArray();
        file[place] = value;
        Assert.Null(WavFile.Read(file));
    }
}
