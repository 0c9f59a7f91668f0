/*
 * Plays voice messages through the real path: LeaveAsync uploads a file to the test's web service,
 * Offer makes a bubble for it, and a click on the bubble starts it. The bubble's label carries the
 * seconds, so the tests read progress and failure from its text. The upload has to end before the
 * bubble is offered, because both name the file by Sender and the number 3.
 */
using Skivo.Client.Seats;
using Skivo.Client.Tests.Web;
using Skivo.Platform.Services;
using Skivo.Platform.Sound;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Tests.Seats;

/// <summary>Voice messages that other players have left at the web service.</summary>
public sealed class VoiceTests : WebClientTest
{
    private const int Sender = 1001;

    protected override bool HasContent => true;

    [Fact]
    public async Task A_message_runs_down_while_it_is_heard_and_goes()
    {
        // 8000 * 42 / 10 gives 33,600 samples, which is 4.2 seconds at 8000 a second. The label
        // shows the offered 9 until the message is played, then 5, so a begun second counts as a
        // whole one.
        await LeaveAsync(WavFile.Write(new SoundClip(new short[8000 * 42 / 10], 1, 8000)));
        var bubble = Offer();
        Assert.Equal("9\"", Text(bubble));
        await RunAsync(0.5);
        Screen.Click(bubble.Object);
        await UntilAsync(() => Text(bubble) == "5\"");
        Assert.True(bubble.IsPlaying);
        await UntilAsync(() => Text(bubble) == "1\"");
        await RunAsync(2);
        Assert.True(bubble.IsDestroyed);
    }

    [Fact]
    public async Task A_later_message_of_the_same_player_does_not_speak_for_an_old_one()
    {
        await LeaveAsync(WavFile.Write(new SoundClip(new short[8000 * 7], 1, 8000)));
        var bubble = Offer();
        await RunAsync(0.5);
        // This goes up under the same file name as the first. The label must still say 7, the
        // length of the first recording, and not 2.
        await LeaveAsync(WavFile.Write(new SoundClip(new short[8000 * 2], 1, 8000)));
        Screen.Click(bubble.Object);
        await UntilAsync(() => Text(bubble) == "7\"");
    }

    [Fact]
    public async Task What_is_no_recording_is_passed_over()
    {
        await LeaveAsync("RIFF and nothing that belongs to it, but more than a header is long"u8.ToArray());
        var bubble = Offer();
        await RunAsync(0.5);
        Screen.Click(bubble.Object);
        await UntilAsync(() => !bubble.IsPlaying);
        // The label falls back to the offered 9, since the file yields no length of its own.
        Assert.Equal("9\"", Text(bubble));
        Assert.Contains(Lines, line => line.Text.Contains("this is no recording"));
    }

    [Fact]
    public async Task An_answer_that_does_not_end_is_given_up()
    {
        await LeaveAsync(new byte[200_000]);
        // The file has twice the bytes allowed here. The request must end with an error and hand
        // over no bytes, not the first 100,000.
        var request = App.WebClient.Get($"{App.WebApiManager.URL_VoiceDownLoad}{Sender}_3.wav", mostBytes: 100_000);
        await UntilAsync(() => request.IsDone);
        Assert.Equal(("the answer is too long", 0), (request.Error, request.Bytes.Length));
    }

    private static string Text(ChatBubble bubble) => bubble.Object.GetBelow<Label>()!.Text;

    private ChatBubble Offer()
    {
        var bubble = App.Stage.Instantiate<ChatBubble>("VoiceBubble");
        bubble.SetVoiceChat(Sender, 9, 3);
        return bubble;
    }

    private async Task LeaveAsync(byte[] file)
    {
        var form = new WebForm();
        form.AddFile("theFile", $"{Sender}_3.wav", file);
        var upload = App.WebClient.Post(House.Address + "/_game/Game_VoiceUpload.php", form);
        await UntilAsync(() => upload.IsDone);
        Assert.Null(upload.Error);
    }
}
