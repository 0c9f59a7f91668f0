/*
 * Runs a race a hundred times over loopback: the server link sends 3,000 blocks of 24 bytes while
 * the client link leaves. Both links share one WorkClock, and a round ends only when that clock
 * becomes idle.
 */
using System.Net;
using System.Net.Sockets;
using Skivo.Protocol.Frames;

namespace Skivo.Client.Tests.Net;

public sealed class SocketLinkTests
{
    [Fact]
    public async Task No_byte_goes_astray_when_one_end_leaves_while_the_other_is_sending()
    {
        var stop = TestContext.Current.CancellationToken;
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        // The moment that matters is met only now and then.
        for (var tries = 0; tries < 100; tries++)
        {
            var clock = new WorkClock();
            var client = SocketLink.Connect("127.0.0.1", ((IPEndPoint)listener.LocalEndpoint).Port, TimeSpan.FromSeconds(2), clock);
            var server = SocketLink.Accept(await listener.AcceptSocketAsync(stop), clock);
            for (var i = 0; i < 3_000; i++)
            {
                server.Send(new byte[24]);
            }

            // Waiting for the first data makes sure that the client leaves a connection that is
            // already carrying bytes.
            await client.Received.WaitToReadAsync(stop);
            client.Dispose();
            await server.Received.Completion;
            server.Done(1);
            await clock.IdleAsync(stop);
        }
    }
}
