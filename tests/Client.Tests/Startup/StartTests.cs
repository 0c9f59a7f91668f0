/*
 * Starts the client twice and checks, by the requests the web service has logged, that asset
 * bundles are fetched on the first start only.
 */
using Skivo.Platform.Diagnostics;

namespace Skivo.Client.Tests.Startup;

public sealed class StartTests : PlayerTest
{
    [Fact]
    public async Task The_first_start_downloads_the_screens_and_the_second_has_them()
    {
        await SeeAsync("Log in");
        await RunAsync(1);
        Assert.Contains(Web.Log.Requests, request => request.Path.Contains("/assetbundle/"));

        Restart();
        Web.Log.Clear();
        var pulses = false;
        // Looking at the screen is posted to the stage instead of being done inside the log's
        // event. One cached load that finds the bar and a moving label is enough to set the flag.
        App.Log.Written += (_, text) => App.Stage.Post(() => pulses |= text.Contains("Caching:True")
            && Find("_pgbPercent") != null && Find("Now Loading... ") is { } label && App.Stage.MotionsOf(label).Any());
        await SeeAsync("Log in");
        Assert.True(pulses);
        Assert.DoesNotContain(Web.Log.Requests, request => request.Path.Contains("/assetbundle/"));
        Assert.DoesNotContain(Log, line => line.Kind is LogKind.Error or LogKind.Exception);
    }
}
