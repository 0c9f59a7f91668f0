using System.Buffers;
using System.Text.RegularExpressions;

namespace Skivo.Client.Web;

/// <summary>Takes passwords, tokens and keys out of texts that are logged or shown: addresses, forms and whole replies.</summary>
public static partial class Secrets
{
    // Looked for first: most lines have none of them, and whole replies are long.
    private static readonly SearchValues<string> Signs = SearchValues.Create(
        ["passw", "pw", "token", "receipt", "hmac", "service_key", "authkey", "identifyemailcode", "code=", "val=", "msg=", "Search/"], StringComparison.OrdinalIgnoreCase);

    private const string Names = "[\\w-]*(?:password|passwd|pwd|token|receipt|hmac|service_key)[\\w-]*|pw|authkey|identifyemailcode";

    /// <summary>The text with "***" in place of every secret value.</summary>
    public static string Mask(string text)
    {
        if (!text.AsSpan().ContainsAny(Signs))
        {
            return text;
        }

        return PathToken().Replace(MemberValue().Replace(QueryValue().Replace(text, "***"), "***"), "***");
    }

    // The code of a confirmation mail, the value of the country check and a player's message have names too common for replies.
    [GeneratedRegex($"(?<=(?:^|[?&\\s])(?:{Names}|code|val|msg)=)[^&\\s\"]+", RegexOptions.IgnoreCase)]
    private static partial Regex QueryValue();

    [GeneratedRegex($"(?<=\"(?:{Names})\"\\s*:\\s*)(?:\"(?:[^\"\\\\]|\\\\.)*\"?|[^\\s,}}\\]]+)", RegexOptions.IgnoreCase)]
    private static partial Regex MemberValue();

    // Searches carry the login token as a part of their path.
    [GeneratedRegex("(?<=(?:Buddy|Lobby)Search/\\d+/)[^/\\s]+", RegexOptions.IgnoreCase)]
    private static partial Regex PathToken();
}
