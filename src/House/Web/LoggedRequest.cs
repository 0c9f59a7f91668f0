namespace Skivo.House.Web;

/// <summary>A request as it came, with passwords, tokens and keys masked.</summary>
/// <param name="Beside">Paths of the requests that had no answer yet at that moment.</param>
public sealed record LoggedRequest(string Method, string Path, string Query, IReadOnlyList<string> Beside)
{
    public override string ToString() => Method + " " + Path + Query;
}
