/*
 * Posts a voice clip to the running web service as a form upload, then fetches it by its file name
 * to show that the same bytes come back; WebTest supplies the service and the client.
 */
using System.Net;

namespace Skivo.House.Tests.Web;

public sealed class UploadTests : WebTest
{
    [Fact]
    public async Task A_voice_clip_is_kept_under_its_whole_name()
    {
        // The 0 and 255 would not survive if the clip were handled as text on the way.
        byte[] clip = [1, 2, 3, 0, 255];
        Assert.Equal(HttpStatusCode.OK, await SendAsync("1001_2.wav", clip));
        Assert.Equal(clip, await Http.GetByteArrayAsync("/_game/voice/1001_2.wav", Stop));
        Assert.Equal(HttpStatusCode.NotFound, (await Http.GetAsync("/_game/voice/1001_3.wav", Stop)).StatusCode);
        Assert.Equal(HttpStatusCode.BadRequest, await SendAsync("../1001_2.wav", clip));
        Assert.Equal(HttpStatusCode.NotFound, (await Http.GetAsync("/_game/voice/1002_2.wav", Stop)).StatusCode);
    }

    private async Task<HttpStatusCode> SendAsync(string name, byte[] bytes)
    {
        using var form = new MultipartFormDataContent { { new ByteArrayContent(bytes), "theFile", name } };
        using var answer = await Http.PostAsync("/_game/Game_VoiceUpload.php", form, Stop);
        return answer.StatusCode;
    }
}
