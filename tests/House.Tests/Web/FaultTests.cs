/*
 * Gives the house faults to act out, chosen by a piece of the address, and checks what an HTTP
 * client then sees: refusals, broken or late answers, downloads that stop and requests left
 * without an answer. A fault with a count is used up by requests, so the order in which faults are
 * set decides what each request meets.
 */
using System.Diagnostics;
using System.Net;
using Skivo.House.Web;

namespace Skivo.House.Tests.Web;

public sealed class FaultTests : WebTest
{
    private const string Address = "/api/notice/ClubUseYN.asp";

    [Fact]
    public async Task An_address_misbehaves_as_told_and_then_is_well_again()
    {
        // The fault set last is met first. The requests below thus get the slow answer, {}, the
        // HTML page and the status 500, and then the normal answer once all four are used up.
        House.Script.On("clubuse", Fault.Refusing, times: 1);
        House.Script.On("clubuse", Fault.Broken, times: 1);
        House.Script.On("clubuse", Fault.Saying("{}"), times: 1);
        House.Script.On("clubuse", Fault.Slow(TimeSpan.FromMilliseconds(100)), times: 1);

        var start = Stopwatch.GetTimestamp();
        Assert.Equal("{\"UseYN\":\"Y\"}", await Http.GetStringAsync(Address, Stop));
        Assert.InRange(Stopwatch.GetElapsedTime(start).TotalMilliseconds, 95, 60_000);
        Assert.Equal("{}", await Http.GetStringAsync(Address, Stop));
        Assert.StartsWith("<html>", await Http.GetStringAsync(Address, Stop));
        Assert.Equal(HttpStatusCode.InternalServerError, (await Http.GetAsync(Address, Stop)).StatusCode);
        Assert.Equal("{\"UseYN\":\"Y\"}", await Http.GetStringAsync(Address, Stop));
    }

    [Fact]
    public async Task An_answer_can_stop_halfway_and_go_on()
    {
        House.Script.On("skivo-update", Fault.Halting(TimeSpan.FromMilliseconds(100)), times: 1);
        // Set last, so the first download meets it and gets no byte past the half. The second one
        // pauses for 100 milliseconds and then arrives whole.
        House.Script.On("skivo-update", Fault.Halting(Timeout.InfiniteTimeSpan), times: 1);
        const string Download = "/Mobile/11/Skivo/skivo-update.bin";

        using (var answer = await Http.GetAsync(Download, HttpCompletionOption.ResponseHeadersRead, Stop))
        {
            var length = (int)answer.Content.Headers.ContentLength!;
            await using var stream = await answer.Content.ReadAsStreamAsync(Stop);
            await stream.ReadExactlyAsync(new byte[length / 2], Stop);
            Assert.False(stream.ReadAsync(new byte[1], Stop).IsCompleted);
        }

        Assert.Equal(4_000_000, (await Http.GetByteArrayAsync(Download, Stop)).Length);
    }

    [Fact]
    public async Task A_silent_address_holds_up_neither_others_nor_the_end()
    {
        House.Script.On("ClubUse", Fault.Silent);
        var silent = Http.GetStringAsync(Address, Stop);
        // The silent request must be in the log first, or the next one could not be shown as
        // running beside it.
        while (House.Log.Requests.Count == 0)
        {
            await Task.Yield();
        }

        await AskAsync("/api/env/getClientIP.asp");
        Assert.Equal([Address], House.Log.Requests[^1].Beside);
        Assert.False(silent.IsCompleted);

        var start = Stopwatch.GetTimestamp();
        await House.DisposeAsync();
        Assert.InRange(Stopwatch.GetElapsedTime(start).TotalSeconds, 0, 20);
        await Assert.ThrowsAnyAsync<HttpRequestException>(() => silent);
    }
}
