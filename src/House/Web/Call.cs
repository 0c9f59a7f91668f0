using System.Globalization;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Skivo.House.Accounts;

namespace Skivo.House.Web;

/// <summary>One request as the pages see it.</summary>
internal sealed class Call(Site site, HttpContext context, IFormCollection form)
{
    public Site Site => site;

    public AccountBook Accounts => site.Accounts;

    public DateTimeOffset Now => site.Clock.GetUtcNow();

    public IFormFileCollection Files => form.Files;

    /// <summary>A value of the path, the form or the query, whatever the case of its name; empty when missing.</summary>
    public string this[string name] =>
        context.GetRouteValue(name) as string ?? (form.TryGetValue(name, out var value) ? value : context.Request.Query[name]).ToString();

    public int Number(string name) =>
        int.TryParse(this[name], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : 0;

    /// <summary>The page of a list that was asked for, counted from 1.</summary>
    public IEnumerable<T> Page<T>(IEnumerable<T> all, string page = "pageNo", string size = "pageSize")
    {
        var length = Math.Clamp(Number(size), 1, 1000);
        return all.Skip((Math.Clamp(Number(page), 1, 10_000) - 1) * length).Take(length);
    }
}
