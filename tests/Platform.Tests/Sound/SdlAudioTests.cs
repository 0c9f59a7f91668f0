/*
 * Plays and records through the real SDL with its "disk" driver, which writes to and reads from
 * raw files in a temporary folder. The constructor points SDL at these files, so this comes before
 * a test opens any sound. Sound runs on its own threads here, so the tests poll until enough has
 * passed, and the test's cancellation token ends a wait that would go on forever. A logged line
 * means that the sound could not be used, which is why the log is collected.
 */
using Skivo.Platform.Desktop.Audio;
using Skivo.Platform.Diagnostics;
using Skivo.Platform.Sound;
using static SDL.SDL3;

namespace Skivo.Platform.Tests.Sound;

/// <summary>Tests that use SDL itself run alone: it has one state for the whole process.</summary>
[CollectionDefinition("SDL", DisableParallelization = true)]
public static class SdlTests;

/// <summary>Runs the real sound library on files in place of loudspeaker and microphone.</summary>
[Collection("SDL")]
public sealed class SdlAudioTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("sound").FullName;
    private readonly Log _log = new();
    private readonly List<string> _lines = [];

    public SdlAudioTests()
    {
        _log.Written += (_, text) => _lines.Add(text);
        // SDL reads the hints when its audio starts, so setting them after an Open would change
        // nothing for that device.
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "disk");
        SDL_SetHint(SDL_HINT_AUDIO_DISK_OUTPUT_FILE, Path.Combine(_folder, "out.raw"));
        SDL_SetHint(SDL_HINT_AUDIO_DISK_INPUT_FILE, Path.Combine(_folder, "in.raw"));
    }

    public void Dispose()
    {
        // Hints belong to the process, not to this object, and the driver would otherwise stay
        // chosen for later tests.
        SDL_ResetHint(SDL_HINT_AUDIO_DRIVER);
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public async Task Effects_and_recordings_reach_the_loudspeaker()
    {
        // The block disposes of the player before the file is read below.
        using (var player = new SoundPlayer(new SdlAudio(), SoundContent.Open(), _log, TimeProvider.System))
        {
            await player.Start();
            player.Play(5);
            using var source = player.CreateSource();
            // A saw wave from 0 to 39 * 300 = 11,700. 4000 frames at 16,000 Hz last a quarter of a
            // second.
            source.Play(new SoundClip([.. Enumerable.Range(0, 4000).Select(i => (short)(i % 40 * 300))], 1, 16_000));
            Assert.True(source.IsPlaying);
            while (source.IsPlaying)
            {
                await Task.Delay(5, TestContext.Current.CancellationToken);
            }
        }

        Assert.Empty(_lines);
        Assert.Contains(File.ReadAllBytes(Path.Combine(_folder, "out.raw")), value => value != 0);
    }

    [Fact]
    public async Task What_the_microphone_hears_can_be_written_and_read_back()
    {
        var spoken = new short[48_000 * 4];
        Array.Fill(spoken, (short)1234);
        File.WriteAllBytes(Path.Combine(_folder, "in.raw"), System.Runtime.InteropServices.MemoryMarshal.AsBytes<short>(spoken).ToArray());

        using var audio = new SdlAudio();
        Assert.True(audio.Open(out _));
        using var microphone = new Microphone(audio, _log);
        await microphone.Start(Assert.Single(microphone.Devices));
        // Also ends when capturing stops by itself; the count of frames below then fails instead
        // of the loop hanging.
        while (microphone.IsCapturing && microphone.Position < 4800)
        {
            await Task.Delay(5, TestContext.Current.CancellationToken);
        }

        microphone.End();
        var clip = WavFile.Read(WavFile.Write(microphone.Take()))!;
        Assert.True(clip.Frames >= 4800);
        // Checks only for some sound, not for 1234, so the samples may be converted on their way.
        Assert.Contains(clip.Samples, sample => sample != 0);
    }

    [Fact]
    public void A_machine_without_sound_says_why()
    {
        // Replaces the "disk" that the constructor has set, so that no driver fits and Open has to
        // fail.
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "none-such");
        using var audio = new SdlAudio();
        Assert.False(audio.Open(out var problem));
        Assert.NotEmpty(problem);
        Assert.Empty(audio.Microphones);
        Assert.Null(audio.Capture("Desk", 48_000, out _));
    }
}
