/*
 * Checks that OutsideProxy passes requests to the given proxy except those for this machine, by
 * name or by loopback address.
 */
using System.Net;
using Skivo.Platform.Services;

namespace Skivo.Platform.Tests.Services;

public sealed class OutsideProxyTests
{
    [Theory]
    [InlineData("http://127.0.0.1:5000/a", null)]
    [InlineData("http://localhost/a", null)]
    [InlineData("http://[::1]:5000/a", null)]
    [InlineData("https://cards.example/a", "http://proxy.example:8080/")]
    public void Services_on_this_machine_are_asked_without_the_proxy(string address, string? proxy)
    {
        var outside = new OutsideProxy(new WebProxy("http://proxy.example:8080"));
        Assert.Equal(proxy, outside.GetProxy(new Uri(address))?.AbsoluteUri);
        // Both members must agree: no proxy from GetProxy goes with true from IsBypassed.
        Assert.Equal(proxy == null, outside.IsBypassed(new Uri(address)));
    }
}
