using System.Diagnostics;
using System.Net;
using Skivo.House.Web;

namespace Skivo.House.Tests.Web;

public sealed class FaultTests : WebTest
{
    const string Address = "/api/notice/ClubUseYN.asp";

    [Fact]
    public async Task AnAddressMisbehavesAsToldAndThenIsWellAgain()
    {
        House.Script.On("clubuse", Fault.Refusing, times: 1);
        House.Script.On("clubuse", Fault.Broken, times: 1);
        House.Script.On("clubuse", Fault.Saying("{}"), times: 1);
        House.Script.On("clubuse", Fault.Slow(TimeSpan.FromMilliseconds(100)), times: 1);

        var start = Stopwatch.GetTimestamp();
        Assert.Equal("{\"UseYN\":\"Y\"}", await Http.GetStringAsync(Address, Stop));
        Assert.InRange(Stopwatch.GetElapsedTime(start).TotalMilliseconds, 95, 10_000);
        Assert.Equal("{}", await Http.GetStringAsync(Address, Stop));
        Assert.StartsWith("<html>", await Http.GetStringAsync(Address, Stop));
        Assert.Equal(HttpStatusCode.InternalServerError, (await Http.GetAsync(Address, Stop)).StatusCode);
        Assert.Equal("{\"UseYN\":\"Y\"}", await Http.GetStringAsync(Address, Stop));
    }

    [Fact]
    public async Task ASilentAddressHoldsUpNeitherOthersNorTheEnd()
    {
        House.Script.On("ClubUse", Fault.Silent);
        var silent = Http.GetStringAsync(Address, Stop);
        while (House.Log.Requests.Count == 0)
            await Task.Yield();
        await AskAsync("/api/env/getClientIP.asp");
        Assert.Equal([Address], House.Log.Requests[^1].Beside);
        Assert.False(silent.IsCompleted);

        var start = Stopwatch.GetTimestamp();
        await House.DisposeAsync();
        Assert.InRange(Stopwatch.GetElapsedTime(start).TotalSeconds, 0, 5);
        await Assert.ThrowsAnyAsync<HttpRequestException>(() => silent);
    }
}
