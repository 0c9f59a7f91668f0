using Microsoft.AspNetCore.Http;

namespace Skivo.House.Web;

/// <summary>
/// A clock that stands still while web requests are answered, but not while a script holds one up.
/// It may be told of a request that its client has long given up.
/// </summary>
public interface IHoldWatch
{
    /// <summary>Whether the request is one of its clients': time can't pass for any other.</summary>
    bool Knows(HttpRequest request);

    void Hold(HttpRequest request);

    void Resume(HttpRequest request);
}
