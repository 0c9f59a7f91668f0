using System.Text;
using System.Text.Json;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Microsoft.Extensions.Primitives;
using Skivo.House.Accounts;

namespace Skivo.House.Web;

/// <summary>Where the pages hang their addresses, and what they answer from.</summary>
internal sealed class Site(IEndpointRouteBuilder routes, WebOptions options, AccountBook accounts, TimeProvider clock)
{
    /// <summary>One refusal for all generations of the service: each client handler finds its own status in it.</summary>
    private static readonly object UnknownPlayer = new
    {
        proc_stat = 11, proc_msg = "Unknown player", ReturnCode = 11, ReturnMsg = "Unknown player", ResultCode = 11, rtncode = 11,
    };

    private readonly Signature _signature = new(options.Keys, clock);

    public WebOptions Options => options;

    public AccountBook Accounts => accounts;

    public TimeProvider Clock => clock;

    /// <summary>Scheme, host and port, without a "/" at the end.</summary>
    public string Address { get; set; } = "";

    /// <summary>Answers GET and POST alike with a text, a result of the framework, or anything else as JSON; null is "not found".</summary>
    public void On(string path, Func<Call, object?> answer) => routes.Map(path, async context =>
    {
        var result = await ReadFormAsync(context.Request) is not { } form ? Results.Unauthorized() : answer(new Call(this, context, form)) switch
        {
            null => Results.NotFound(),
            IResult ready => ready,
            string text => Results.Text(text, "text/plain", Encoding.UTF8),
            var data => Results.Json(data, JsonSerializerOptions.Default),
        };
        await result.ExecuteAsync(context);
    });

    /// <summary>For addresses that name a player without proof; the client sends none there.</summary>
    public void OnPlayer(string path, Func<Call, Account, object?> answer) =>
        On(path, call => call.Accounts.Find(call.Number("USN")) is { } player ? answer(call, player) : UnknownPlayer);

    /// <summary>For addresses that a player opens with the token of the last login.</summary>
    public void OnMember(string path, Func<Call, Account, object?> answer, string user = "usn", string token = "loginToken") =>
        On(path, call => call.Accounts.WithToken(call.Number(user), call[token]) is { } player ? answer(call, player) : UnknownPlayer);

    /// <summary>The values of the body. A body of JSON counts only when it is signed; null when it is not.</summary>
    private async Task<IFormCollection?> ReadFormAsync(HttpRequest request)
    {
        if (request.HasFormContentType)
        {
            return await request.ReadFormAsync(request.HttpContext.RequestAborted);
        }

        if (!request.HasJsonContentType())
        {
            return FormCollection.Empty;
        }

        using var body = new MemoryStream();
        await request.Body.CopyToAsync(body, request.HttpContext.RequestAborted);
        return _signature.IsGood(request, body.ToArray())
            ? new FormCollection(JsonSerializer.Deserialize<Dictionary<string, string>>(body.ToArray())!.ToDictionary(
                value => value.Key, value => new StringValues(value.Value), StringComparer.OrdinalIgnoreCase))
            : null;
    }
}
