namespace Skivo.House.Web;

/// <summary>A request as it came, with passwords, tokens and keys masked.</summary>
/// <param name="Beside">Paths of the requests that were still being answered at that moment.</param>
public sealed record LoggedRequest(string Method, string Path, string Query, IReadOnlyList<string> Beside)
{
    public override string ToString() => Method + " " + Path + Query;
}
