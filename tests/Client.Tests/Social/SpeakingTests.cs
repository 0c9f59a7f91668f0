/*
 * Presses the voice key of a client at a poker table and checks what is recorded, uploaded,
 * announced and played. Each test calls SitAsync before it presses, which seats the player and
 * plugs in the TestAudio that the helpers share through _audio. PressKeyAsync then holds the key
 * down, SpeakAsync or TalkAsync feeds the microphone once the recording text shows, and the
 * release of the pointer ends the message. What went out is read from the web log as uploads and
 * from the client's log as announcements.
 */
using System.Numerics;
using Skivo.Client.Seats;
using Skivo.Client.Shell;
using Skivo.Client.Social.Voice;
using Skivo.Client.Table;
using Skivo.Client.Tests.Holdem;
using Skivo.House.Web;
using Skivo.Platform.Input;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Tests.Social;

/// <summary>A seated player sends voice messages.</summary>
public sealed class SpeakingTests : HoldemTest
{
    private const string Panel = "_voiceChatPanel", Upload = "Game_VoiceUpload";

    private TestAudio _audio = null!;

    private InputRouter Input => App.Stage.Input;

    private int Uploads => Web.Log.Requests.Count(request => request.Path.Contains(Upload));

    /// <summary>
    /// The colon stands before the name, so the line that begins with Send_MPCS_VoiceNoticeReq,
    /// which has it after, is not counted as a second announcement.
    /// </summary>
    private int Announcements => Log.Count(line => line.Text.Contains($": {nameof(MPCS_VoiceNoticeReq)}"));

    [Theory]
    [InlineData(Family.Velora)]
    [InlineData(Family.Quarmel)]
    public async Task A_tone_spoken_by_one_is_played_by_the_other_who_has_the_table_elsewhere(Family family)
    {
        var other = await AddPlayerAsync("Rival");
        var ear = TestAudio.PlugInto(other);
        // The other opens a table of his own first, so that the shared table gets different
        // ServerIDs in the two clients and a number taken over from the sender would name the
        // wrong table.
        await GoAsync(OpenTable(6, [], family), other);
        await GoAsync(await SitAsync(family), other);
        Assert.NotEqual(TableOf(Me).ServerID, TableOf(other).ServerID);
        Assert.Null(other.Find("btnVoiceRecord"));
        await SitDownAsync(3, other);

        await ClickAsync("_goEmoticonButton");
        await PressKeyAsync();
        var tone = await SpeakAsync(3.2);
        Assert.Equal(BaseGame.eLeftPop.eLeftPop_None, Game.LeftPop);
        // While the microphone is open the client's own sound is turned down to a few hundredths;
        // the tests below check that it is back at 1 afterwards.
        Assert.InRange(_audio.Gain, 0.01, 0.05);
        await RunAsync(3.2);
        Input.ReleasePointer();

        await SeeAsync("_sentMark");
        // About 3.2 seconds are shown as 4, so a second that has begun counts as a whole one.
        await other.SeeAsync("4\"");
        await other.ClickAsync(other.App.Stage.Root.GetBelow<ChatBubble>()!.Object.Name);
        // One block given to the loudspeaker must equal the spoken samples one by one, so the
        // message has to arrive unchanged and in one piece.
        await UntilAsync(() => ear.Played.Any(samples => samples.SequenceEqual(tone)), "the tone");
        Assert.DoesNotContain(_audio.Played, samples => samples.SequenceEqual(tone));
        Assert.False(App.DataFolder.Has($"Recording/{Player.Number}.wav"));
        Assert.Empty(Faults);
    }

    [Fact]
    public async Task However_a_press_ends_the_microphone_is_closed_and_only_a_whole_message_is_sent()
    {
        // IsPanelLeft says whether the panel is still there a second after the release, and
        // Uploads is null where the number of requests is not fixed. The cases share one client,
        // and the last two leave it without a microphone and without permission, so a new case
        // that records belongs before them.
        await SitAsync();
        (string Name, Func<Task> WhileHeld, bool IsPanelLeft, int? Uploads, int Announced)[] cases =
        [
            ("let go in the frame of the press", () => Task.CompletedTask, true, 0, 0),
            ("a tap", () => RunAsync(0.03), true, 0, 0),
            ("while loading", () => RunAsync(0.5), true, 0, 0),
            ("too short", () => TalkAsync(0.9), true, 0, 0),
            ("slid off", SlideOffAsync, true, 0, 0),
            ("held past the limit", () => TalkAsync(10), false, 5, 1),
            ("a popup in between", () => InterruptAsync(() => App.PopupManager.CreatePopup(PopupManager.Popup_Type.OptionPopup)!.ImmediateClosePopup()), false, 0, 0),
            ("the table's box", () => InterruptAsync(() => Game.CreatePopup_Ok("Read this")), false, 0, 0),
            // With the first one that fails the others are given up, wherever they are.
            ("upload failed", FailAsync, false, null, 0),
            ("nothing heard", SilentAsync, true, 0, 0),
            ("no microphone", NoMicrophoneAsync, true, 0, 0),
            ("refused", RefusedAsync, false, 0, 0),
        ];
        foreach (var (name, whileHeld, isPanelLeft, uploads, announced) in cases)
        {
            // The counts are read from the logs, so both are emptied to make them hold for this
            // case alone.
            Web.Log.Clear();
            ClearLog();
            await PressKeyAsync();
            await whileHeld();
            // FailAsync has let go already; for that case this is a second release, which must
            // change nothing.
            Input.ReleasePointer();
            await RunAsync(1);
            // For null the expected count is the real one but at least 1: three requests compare 3
            // with 3, while none compares 1 with 0 and fails. The name is in both tuples so that a
            // failure tells which case it was.
            Assert.Equal(
                (name, isPanelLeft, uploads ?? Math.Max(1, Uploads), announced, false, 1f, false),
                (name, Find(Panel) != null, Uploads, Announcements, _audio.IsListening, _audio.Gain, App.GameManager.enableVoiceChat));
            if (isPanelLeft || Find("Read this") != null)
            {
                // A panel or box left open could stand in the way of the next press.
                await PressAsync(Key.Escape);
            }
        }

        async Task SlideOffAsync()
        {
            await TalkAsync(2);
            // The pointer leaves the key while it is still held, and the text about cancelling
            // must show before the loop lets go.
            Input.MovePointer(Input.Pointer + new Vector2(500, 200));
            await SeeAsync(Text("STRING_VOICE_RECORD_SYSTEM_RELEASE_CANCLE"), 1);
        }

        async Task InterruptAsync(Action interruption)
        {
            await TalkAsync(2);
            interruption();
            await RunAsync(1);
        }

        async Task FailAsync()
        {
            Web.Script.On(Upload, Fault.Refusing, 1);
            await TalkAsync(2);
            // The upload begins with the release, so it has to happen here for the error box to be
            // seen.
            Input.ReleasePointer();
            await SeeAsync(Text("STRING_POP_NETWORK_ERROR").TrimEnd(), 5);
        }

        async Task SilentAsync()
        {
            // A tone of 0 seconds has no samples: Say waits for the open microphone and returns,
            // and the two seconds that follow are silent.
            await SpeakAsync(0);
            await RunAsync(2);
        }

        async Task NoMicrophoneAsync()
        {
            _audio.Microphones = [];
            await SeeAsync(Text("UI_NO_MICROPHONE"), 2);
            await RunAsync(2);
        }

        async Task RefusedAsync()
        {
            App.Settings.Permissions = PermissionSetting.Refused;
            await RunAsync(3);
            Assert.False(App.GameManager.enableVoiceChat);
        }
    }

    [Fact]
    public async Task A_permission_that_is_just_given_records_nothing_and_holds_no_table()
    {
        await SitAsync();
        App.Settings.Permissions = PermissionSetting.Ask;
        await PressKeyAsync();
        await SeeAsync(Text("STRING_SYSTEM_NEEDALLOW_PERMISSION"));
        // The key is let go before the permission is given, so nothing is held that could go on as
        // a recording. The second press below records without a new question.
        Input.ReleasePointer();
        await ClickAsync("OK");
        await RunAsync(3);
        Assert.Equal((false, false), (_audio.IsListening, App.GameManager.enableVoiceChat));

        await PressKeyAsync();
        await TalkAsync(2);
        Input.ReleasePointer();
        await UntilAsync(() => Announcements == 1);
    }

    [Fact]
    public async Task A_recording_outlasts_a_new_street_but_not_the_seat()
    {
        var table = await SitAsync();
        await PressKeyAsync();
        await TalkAsync(1);
        table.Tell(Player, new MPSC_TableState());
        await RunAsync(1);
        Assert.True(_audio.IsListening);

        // A seat info with nothing but the player's own seat 0 ends his seat while the key is
        // still held; the release after that must upload nothing.
        table.Tell(Player, new MPSC_SeatInfo { cSeat = 0 });
        await UntilAsync(() => !Game.IsSeated, "the seat's end", 3);
        Input.ReleasePointer();
        await RunAsync(1);
        Assert.Equal((0, false, 1f, false), (Uploads, _audio.IsListening, _audio.Gain, App.GameManager.enableVoiceChat));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_message_belongs_to_the_table_of_the_press(bool isLeftMeanwhile)
    {
        await GoAsync(OpenTable(6, []));
        var (scene, first) = (App.SceneManager.goOpenScene!.Get<GameSceneManager>()!, Game.ServerID);
        await SitAsync();
        var spokenAt = Game.ServerID;
        // The upload takes two seconds and the waiting switch happens within one, so the table of
        // the press can be left while the message is still on its way.
        Web.Script.On(Upload, Fault.Slow(TimeSpan.FromSeconds(2)));
        await PressKeyAsync();
        // The switch is asked for during the press and must wait until the key is let go.
        scene.SetActiveGameRoom(first);
        await TalkAsync(2);
        Assert.Equal(spokenAt, Game.ServerID);

        Input.ReleasePointer();
        await UntilAsync(() => Game.ServerID == first, "the switch that has waited", 1);
        if (isLeftMeanwhile)
        {
            scene.OnQuitGame(spokenAt);
        }

        await RunAsync(4);
        // The announcement names the table of the press although another is in front by then. If
        // that table was left, nothing is announced.
        Assert.Equal(isLeftMeanwhile ? [] : [$"Send_MPCS_VoiceNoticeReq : {spokenAt}"], Log.Select(line => line.Text).Where(line => line.StartsWith("Send_MPCS_Voice", StringComparison.Ordinal)));
    }

    private async Task<House.Games.Table> SitAsync(Family family = Family.Velora)
    {
        var table = OpenTable(6, [], family);
        await GoAsync(table);
        await SitDownAsync(0);
        _audio = TestAudio.PlugInto(Me);
        return table;
    }

    /// <summary>
    /// Leaves the key pressed; the caller has to release it.
    /// </summary>
    private async Task PressKeyAsync()
    {
        await RunAsync(0.5);
        Screen.Point(Game.Object.GetBelow<VoiceRecordKey>()!.Object);
        Input.PressPointer();
    }

    /// <summary>
    /// Say hands over the samples while time stands still, so the caller must run the seconds
    /// itself to give the recording its length.
    /// </summary>
    private async Task<short[]> SpeakAsync(double seconds)
    {
        await SeeAsync(Text("STRING_VOICE_RECORD_STATE_RECORDING"), 2);
        return _audio.Say(seconds, App.Stage.Frame);
    }

    /// <summary>
    /// A press of 10 seconds gets 8.9 seconds of tone and 10 of time. Say waits until the whole
    /// tone is read and fails after a minute, so the tone must not be longer than what the client
    /// reads.
    /// </summary>
    private async Task TalkAsync(double seconds)
    {
        await SpeakAsync(Math.Min(seconds, 8.9));
        await RunAsync(seconds);
    }
}
