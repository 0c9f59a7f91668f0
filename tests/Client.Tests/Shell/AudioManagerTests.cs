/*
 * Checks when the audio manager makes a sound, by giving it a Loudspeaker that only counts the
 * samples handed to it. StartAsync sets that device before it calls Start and then waits until a
 * first sound has come through. After that the tests compare the count before and after a single
 * action. The music test needs no device that opens; it looks at the player's own state instead.
 */
using Skivo.Client.Core;
using Skivo.Client.Shell;
using Skivo.Platform.Scene;
using Skivo.Platform.Sound;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Tests.Shell;

public sealed class AudioManagerTests() : ShellTest("<Template name=\"GameScene\" component=\"TableWitness\"/>")
{
    private bool IsMusicOn => App.AudioManager.Player!.Music.IsPlaying;

    [Fact]
    public async Task Sounds_of_a_table_are_heard_while_it_is_on_the_screen()
    {
        var loudspeaker = await StartAsync();
        // Returns how many sounds this one call added, whatever was counted before.
        int HeardOf(int serverId)
        {
            var before = loudspeaker.Heard;
            App.AudioManager.SetSound(2, serverId);
            return loudspeaker.Heard - before;
        }

        App.GameManager.ActiveServerID = 5;
        // Table 5 is on the screen. Server 0 and server 5 are heard, table 3 is not.
        Assert.Equal((1, 1, 0), (HeardOf(0), HeardOf(5), HeardOf(3)));
        App.AudioManager.SetVolume(0);
        Assert.Equal(0, HeardOf(5));
    }

    [Fact]
    public async Task Keys_click_but_at_a_table_only_those_of_popups()
    {
        var loudspeaker = await StartAsync();
        var key = App.Stage.Root.AddChild("key").Add<Button>();
        key.Size = new(100);
        int HeardOf(SceneObject control)
        {
            var before = loudspeaker.Heard;
            Screen.Click(control);
            return loudspeaker.Heard - before;
        }

        Assert.Equal(1, HeardOf(key.Object));
        App.SceneManager.SetScene(SceneManager.eScene.HoldemGame);
        // The button hangs on the root and so outlives the change of scene; the same click is now
        // silent.
        Assert.Equal(0, HeardOf(key.Object));
        App.PopupManager.CreatePopup_Ok("Hello");
        Assert.Equal(1, HeardOf(Screen.Find("_btnOk")));
    }

    [Fact]
    public void Music_that_was_not_wanted_starts_after_it_was_stopped()
    {
        // Open returns false here, yet the music must still count as playing further down.
        App.AudioManager.Loudspeaker = new Loudspeaker(isThere: false);
        App.AudioManager.Start();
        App.GameManager.SetOption(stOPTION_DATA.eGameOption.None);
        App.AudioManager.StartBGM(false, true);
        App.GameManager.SetOption(stOPTION_DATA.eGameOption.GAME_OPTION_BGM);
        // The option is on by now, but the earlier call made without it still holds: only StopBGM
        // lets the next StartBGM begin the music.
        App.AudioManager.StartBGM(false, true);
        Assert.False(IsMusicOn);
        App.AudioManager.StopBGM();
        App.AudioManager.StartBGM(false, true);
        Assert.True(IsMusicOn);
        App.AudioManager.StopBGM();
        Assert.False(IsMusicOn);
    }

    private async Task<Loudspeaker> StartAsync()
    {
        var loudspeaker = new Loudspeaker(isThere: true);
        App.AudioManager.Loudspeaker = loudspeaker;
        App.AudioManager.Start();
        // A sound may be lost until the manager is ready, so it is asked for again every 10 ms,
        // for about a minute at the longest. If none comes the device is returned all the same,
        // and the counts in the test fail.
        for (var time = 0; loudspeaker.Heard == 0 && time < 60_000; time += 10)
        {
            App.AudioManager.SetSound(2);
            await Task.Delay(10, TestContext.Current.CancellationToken);
        }

        return loudspeaker;
    }

    /// <summary>Counts what it is given to play.</summary>
    private sealed class Loudspeaker(bool isThere) : IAudioDevice, IAudioStream
    {
        /// <summary>
        /// Raised with Interlocked and read with Volatile, so Put may be called from another thread
        /// than the test's.
        /// </summary>
        private int _heard;

        public int Heard => Volatile.Read(ref _heard);

        public float Gain { get; set; }

        public IReadOnlyList<string> Microphones => [];

        public float Waiting => 0;

        public bool Open(out string problem)
        {
            problem = "unplugged";
            return isThere;
        }

        /// <summary>
        /// The device is its own stream, so whatever is played on any stream lands in the one
        /// count.
        /// </summary>
        public IAudioStream CreateStream() => this;

        public IAudioCapture? Capture(string microphone, int frequency, out string problem)
        {
            problem = "none";
            return null;
        }

        public void Prepare(int channels, int frequency, float pitch)
        {
        }

        public void Put(ReadOnlySpan<short> samples) => Interlocked.Increment(ref _heard);

        public void Finish()
        {
        }

        public void Clear()
        {
        }

        public void Dispose()
        {
        }
    }
}
