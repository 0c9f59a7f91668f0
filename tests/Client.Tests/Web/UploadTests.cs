/*
 * Posts 300,000 random bytes as a form file and fetches them back under the same file name, so a
 * change to the clip in either direction makes the two arrays differ.
 */
using Skivo.Platform.Services;

namespace Skivo.Client.Tests.Web;

public sealed class UploadTests : WebClientTest
{
    [Fact]
    public async Task A_voice_clip_arrives_as_it_was_sent()
    {
        var clip = new byte[300_000];
        Random.Shared.NextBytes(clip);
        using var sent = App.WebClient.Post(App.WebApiManager.URL_VoiceUpload, new WebForm().AddFile("theFile", "1001_3.wav", clip, "audio/wav"));
        await UntilAsync(() => sent.IsDone);
        Assert.Null(sent.Error);

        using var back = App.WebClient.Get(App.WebApiManager.URL_VoiceDownLoad + "1001_3.wav");
        await UntilAsync(() => back.IsDone);
        Assert.Equal(clip, back.Bytes);
    }
}
