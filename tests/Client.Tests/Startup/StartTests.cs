using Skivo.House.Web;
using Skivo.Platform.Diagnostics;

namespace Skivo.Client.Tests.Startup;

public sealed class StartTests : PlayerTest
{
    [Fact]
    public async Task The_first_start_downloads_the_screens_and_the_second_has_them()
    {
        await SeeAsync("Log in");
        Assert.Contains(Web.Log.Requests, request => request.Path.Contains("/assetbundle/"));

        Restart();
        Web.Log.Clear();
        await SeeAsync("Log in");
        Assert.DoesNotContain(Web.Log.Requests, request => request.Path.Contains("/assetbundle/"));
        Assert.DoesNotContain(Log, line => line.Kind is LogKind.Error or LogKind.Exception);
    }
}
