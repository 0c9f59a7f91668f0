/*
 * Exercises the two queues of DownManager: API calls, which run one after another, and picture
 * downloads, of which three run at once and whose files are kept on disk. Tests add work through
 * Call or Picture, let time pass with RunAsync or UntilAsync, and read the outcome as text in
 * Asker.Calls. House.Script sets how the house answers, and House.Log shows which requests reached
 * it.
 */
using Skivo.Client.Web;
using Skivo.House.Web;
using Skivo.Platform.Drawing;
using Skivo.Platform.Scene;
using static Skivo.Client.Web.WebApiManager.eWebReqAddressType;

namespace Skivo.Client.Tests.Web;

public sealed class DownManagerTests : WebClientTest
{
    [Fact]
    public async Task Calls_run_one_at_a_time_in_the_order_added()
    {
        // The first answer takes three seconds, so a second call started too early would show up
        // in Beside.
        House.Script.On("GameMarkUserList", Fault.Slow(TimeSpan.FromSeconds(3)));
        foreach (var kind in new[] { eWebReqAddressType_GameMarkUserList, eWebReqAddressType_CommunicationItems, eWebReqAddressType_HourlyBonusItemInfo_Get })
        {
            Call(kind);
        }

        await UntilAsync(() => Asker.Calls.Count == 3);
        Assert.Equal(
            ["/api/notice/GameMarkUserList.asp", "/api/event/api_CommunicationControl_get.asp", "/mobile/lobby/api_HourlyBonusItemInfo_Get.asp"],
            House.Log.Requests.Select(request => request.Path));
        Assert.All(House.Log.Requests, request => Assert.Empty(request.Beside));
        Assert.All(Asker.Calls, call => Assert.StartsWith("came {", call));
    }

    [Theory]
    [InlineData("silent", "no answer for 15 s")]
    [InlineData("half", "no answer for 15 s")]
    [InlineData("refused", "500 ")]
    public async Task A_call_that_goes_wrong_is_told_once_and_the_next_one_runs(string how, string error)
    {
        // The cases are no answer at all, an answer that stops midway for good, and a refusal with
        // status 500. The first two must end at the same 15 s limit.
        House.Script.On("GameMarkUserList", how switch
        {
            "silent" => Fault.Silent,
            "half" => Fault.Halting(Timeout.InfiniteTimeSpan),
            _ => Fault.Refusing,
        });
        Call(eWebReqAddressType_GameMarkUserList);
        Call(eWebReqAddressType_HourlyBonusItemInfo_Get);

        // Two entries for two calls: the failure is told once, and it does not block the call
        // queued behind it.
        await UntilAsync(() => Asker.Calls.Count == 2, 300);
        Assert.StartsWith($"failed ERROR : {House.Address}/api/notice/GameMarkUserList.asp {error}", Asker.Calls[0]);
        Assert.StartsWith("came {", Asker.Calls[1]);
    }

    [Fact]
    public async Task With_more_tries_a_call_is_made_again_after_a_second()
    {
        App.DownManager.TRY_COUNT = 2;
        // The fault hits one request, so the second try succeeds. The expected paths show that the
        // repeat goes out before the next call in the queue.
        House.Script.On("GameMarkUserList", Fault.Refusing, times: 1);
        Call(eWebReqAddressType_GameMarkUserList);
        Call(eWebReqAddressType_HourlyBonusItemInfo_Get);
        await UntilAsync(() => Asker.Calls.Count == 2);
        Assert.All(Asker.Calls, call => Assert.StartsWith("came {", call));
        Assert.Equal(["GameMarkUserList.asp", "GameMarkUserList.asp", "api_HourlyBonusItemInfo_Get.asp"], House.Log.Requests.Select(request => Path.GetFileName(request.Path)));
    }

    [Fact]
    public async Task An_answer_that_trickles_in_is_waited_for()
    {
        // A pause of 14 s stays just below the 15 s limit: nothing is told at 13 s, and the answer
        // comes within the next 2 s.
        House.Script.On("GameMarkUserList", Fault.Halting(TimeSpan.FromSeconds(14)));
        Call(eWebReqAddressType_GameMarkUserList);
        await RunAsync(13);
        Assert.Empty(Asker.Calls);
        await UntilAsync(() => Asker.Calls.Count == 1, 2);
        Assert.StartsWith("came {", Asker.Calls[0]);
    }

    [Fact]
    public async Task Who_is_gone_gets_nothing()
    {
        var target = App.Stage.Root.AddChild("popup");
        target.Add<Popup>();
        // Came is named for success and for failure, so either kind of callback to the destroyed
        // popup would fail the test.
        App.DownManager.Add(EDownManagerType.API, Address(eWebReqAddressType_GameMarkUserList), false, target, nameof(Popup.Came), nameof(Popup.Came));
        target.DestroyNow();
        // Calls run in order, so once this one has been answered, the popup's call before it is
        // over as well.
        Call(eWebReqAddressType_HourlyBonusItemInfo_Get);
        await UntilAsync(() => Asker.Calls.Count == 1);
    }

    [Fact]
    public async Task No_secret_of_an_address_is_told_or_logged()
    {
        // The path does not exist, so the 404 puts the address into the failure text, where
        // secrets must be masked and the other values kept.
        App.DownManager.Add(
            EDownManagerType.API, House.Address + "/none?UserId=player&Password=geheim1&loginToken=geheim2&SiteKey=166", false, Asker, nameof(Receiver.Came), nameof(Receiver.Failed));
        await UntilAsync(() => Asker.Calls.Count == 1);
        Assert.Contains("UserId=player&Password=***&loginToken=***&SiteKey=166 404", Asker.Calls[0]);
        Assert.DoesNotContain(Lines, line => line.Text.Contains("geheim"));
    }

    [Fact]
    public async Task Three_downloads_run_at_once_and_one_file_is_fetched_once()
    {
        // Slow answers make the downloads overlap. After 0.5 s, a, b and c are under way, d waits
        // for a place, and the second a shares the first one's request. That gives five callbacks
        // from four requests.
        House.Script.On("/pictures/", Fault.Slow(TimeSpan.FromSeconds(1)));
        foreach (var name in new[] { "a", "b", "c", "d", "a" })
        {
            Picture(name);
        }

        await RunAsync(0.5);
        Assert.Equal(3, House.Log.Requests.Count);
        await UntilAsync(() => Asker.Calls.Count == 5);
        Assert.Equal(4, House.Log.Requests.Count);

        // It is still listed: the answer comes inside the call.
        Picture("d");
        Assert.Equal(6, Asker.Calls.Count);
    }

    [Fact]
    public async Task A_file_that_was_fetched_is_read_from_disk_by_the_next_program()
    {
        Picture("a");
        await UntilAsync(() => Asker.Calls.Count == 1);
        using var next = new App(new Stage(Clock) { ThrowsFaults = true }, Settings, Folder);
        // The folder in this address differs from the first one, yet no second request is
        // expected: a kept file is found by its file name.
        var item = next.DownManager.Add(EDownManagerType.TEXTURE2D, House.Address + "/elsewhere/a.png", true, Asker, nameof(Receiver.Came), null)!;
        // The second App has its own Stage, so its frames are turned by hand here.
        while (Asker.Calls.Count == 1)
        {
            await Clock.IdleAsync(Stop);
            next.Stage.Frame();
        }

        Assert.Single(House.Log.Requests);
        Assert.Equal(256, Assert.IsType<Texture>(item.objDownloaded).Width);
    }

    [Fact]
    public async Task A_kept_file_that_has_gone_bad_fails_once_and_is_then_fetched_anew()
    {
        // Three bytes that are no picture stand where the download of a.png would be kept.
        App.DataFolder.Write("Downloads/a.png", [1, 2, 3]);
        Picture("a");
        await UntilAsync(() => Asker.Calls.Count == 1);
        Picture("a");
        await UntilAsync(() => Asker.Calls.Count == 2);
        // The bad file is reported through Came with nothing after the word. The second ask yields
        // a texture, so the bad file was not used again.
        Assert.Equal(["came ", $"came {typeof(Texture)}"], Asker.Calls);
    }

    private void Call(WebApiManager.eWebReqAddressType kind) =>
        App.DownManager.Add(EDownManagerType.API, Address(kind), false, Asker, nameof(Receiver.Came), nameof(Receiver.Failed));

    private string? Address(WebApiManager.eWebReqAddressType kind) => App.WebApiManager.GetWebUrl(kind, "");

    /// <summary>
    /// Unlike an API call, this passes true and has its file kept under Downloads, as a.png for the
    /// name a.
    /// </summary>
    private void Picture(string name) =>
        App.DownManager.Add(EDownManagerType.TEXTURE2D, $"{House.Address}/pictures/avatars/{name}.png", true, Asker, nameof(Receiver.Came), nameof(Receiver.Failed));

    private sealed class Popup : Component
    {
        public void Came() => Assert.Fail("the popup is gone");
    }
}
