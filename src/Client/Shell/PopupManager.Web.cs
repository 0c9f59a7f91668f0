namespace Skivo.Client.Shell;

/// <summary>Pages of the web.</summary>
public sealed partial class PopupManager
{
    /// <summary>Shows a page in the player's browser. The window sets how; without one nothing opens.</summary>
    public Action<Uri>? Browser { get; set; }

    /// <summary>Opens an address in the browser: of the web only, whatever a server or a text asks for.</summary>
    public void OpenWebView(string? strURL)
    {
        if (string.IsNullOrWhiteSpace(strURL))
        {
            return;
        }

        if (WebAddress(strURL.Trim()) is { } address)
        {
            Browser?.Invoke(address);
        }
        else
        {
            App.Log.Warning("An address that is no web page was not opened");
        }
    }

    // "example.com:8080/help" would read as the scheme "example.com".
    private static Uri? WebAddress(string text)
    {
        var hasScheme = text.Contains("://", StringComparison.Ordinal) || !Uri.TryCreate($"http://{text}", UriKind.Absolute, out _);
        return Uri.TryCreate(hasScheme ? text : $"http://{text}", UriKind.Absolute, out var address)
            && (address.Scheme == Uri.UriSchemeHttp || address.Scheme == Uri.UriSchemeHttps)
                ? address
                : null;
    }
}
