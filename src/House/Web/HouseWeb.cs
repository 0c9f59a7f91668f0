using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Skivo.House.Accounts;
using Skivo.House.Web.Pages;

namespace Skivo.House.Web;

/// <summary>The web service of the practice house, on this machine's own address. Any number of them run in one process.</summary>
public sealed class HouseWeb : IAsyncDisposable
{
    readonly WebApplication _app;
    readonly TimeProvider _clock;
    int _working;

    HouseWeb(WebApplication app, TimeProvider clock) => (_app, _clock) = (app, clock);

    /// <summary>Scheme, host and port, without a "/" at the end.</summary>
    public string Address { get; private set; } = "";

    public WebScript Script { get; } = new();

    public WebLog Log { get; } = new();

    /// <summary>A request is being answered, and not just held up by the script: a clock of its own must wait for it.</summary>
    public bool IsWorking => Volatile.Read(ref _working) > 0;

    public static async Task<HouseWeb> StartAsync(WebOptions options, AccountBook accounts, TimeProvider clock, CancellationToken stop = default)
    {
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(server =>
        {
            server.Listen(IPAddress.Loopback, options.Port);
            server.Limits.MaxRequestBodySize = Uploads.MostBytes + 10_000;
        });
        builder.Services.AddRoutingCore().Configure<HostOptions>(host => host.ShutdownTimeout = TimeSpan.FromSeconds(1));
        var app = builder.Build();
        var house = new HouseWeb(app, clock);
        app.Use(house.AnswerAsync);

        var site = new Site(app, options, accounts, clock);
        AllPages.Map(site);
        await app.StartAsync(stop);
        house.Address = site.Address = app.Urls.First();
        return house;
    }

    public async ValueTask DisposeAsync() => await _app.DisposeAsync();

    async Task AnswerAsync(HttpContext context, RequestDelegate answer)
    {
        var entry = Log.Begin(context.Request);
        try
        {
            if (Script.Next(context.Request) is not { } fault || await MisbehaveAsync(fault, context))
                await WorkAsync(context, answer);
        }
        catch (OperationCanceledException)
        {
            // The client has gone, or the house closes.
            context.Abort();
        }
        catch (Exception fault) when (!context.Response.HasStarted)
        {
            context.Response.StatusCode = 500;
            await Console.Error.WriteLineAsync($"{entry.Path} failed: {fault}");
        }
        finally
        {
            Log.End(entry);
        }
    }

    async Task WorkAsync(HttpContext context, RequestDelegate answer)
    {
        Interlocked.Increment(ref _working);
        try
        {
            await answer(context);
        }
        finally
        {
            Interlocked.Decrement(ref _working);
        }
    }

    /// <summary>True when the address still has to answer.</summary>
    async Task<bool> MisbehaveAsync(Fault fault, HttpContext context)
    {
        using var end = CancellationTokenSource.CreateLinkedTokenSource(context.RequestAborted, _app.Lifetime.ApplicationStopping);
        if (fault.Delay != TimeSpan.Zero)
            await Task.Delay(fault.Delay, _clock, end.Token);
        if (fault.Text is not { } text)
            return true;
        context.Response.StatusCode = fault.Status;
        await context.Response.WriteAsync(text, end.Token);
        return false;
    }
}
