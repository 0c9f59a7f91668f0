using Skivo.Client.Core.Records;
using Skivo.Client.Web;
using Skivo.Platform.Scene;
using Skivo.Platform.Services;

namespace Skivo.Client.Shell;

/// <summary>Pages of the web, and what its service has failed to do.</summary>
public sealed partial class PopupManager
{
    private WebPopup? _webPopup;

    /// <summary>Tells of a failed question in the common words.</summary>
    public void TellFailure(WebFailure failure) => CreatePopup_Ok(CommonWords(failure));

    /// <summary>Tells of a failed question in the service's own words, or in the common ones if it has none.</summary>
    public void TellInOwnWords(WebFailure failure, OnCBEvent? eConfirm = null) =>
        CreatePopup_Ok(failure.Message.Length > 0 ? failure.Message : CommonWords(failure), eConfirm, eConfirm);

    /// <summary>Opens a page that belongs to what the player is doing: the screen waits behind a note until the player is back.</summary>
    public void OpenWebPopup(string strURL)
    {
        App.Log.Info("OpenWebPopup");
        CloseWebViewPopup();
        _webPopup = App.Stage.Instantiate<WebPopup>("WebPopup", Layer.Object);
        _webPopup.Open(strURL);
    }

    /// <summary>Ends the wait for such a page.</summary>
    public void CloseWebViewPopup()
    {
        _webPopup.Alive()?.Object.DestroyNow();
        _webPopup = null;
    }

    /// <summary>Opens an address in the browser: of the web only, whatever a server or a text asks for.</summary>
    public void OpenWebView(string? strURL)
    {
        if (string.IsNullOrWhiteSpace(strURL))
        {
            return;
        }

        if (WebAddress(strURL.Trim()) is { } address)
        {
            App.Device.Open(address);
        }
        else
        {
            App.Log.Warning("An address that is no web page was not opened");
        }
    }

    private string CommonWords(WebFailure failure) =>
        failure.IsRefusal ? App.StringPack.Format("STRING_COMMON_ERRORCODE", failure.Code) : App.StringPack.GetString("STRING_POP_NETWORK_ERROR").TrimEnd();

    // Without a scheme "example.com:8080/help" is meant as a page, "mailto:somebody@example.com" is not.
    private static Uri? WebAddress(string text)
    {
        var isWhole = text.Contains("://", StringComparison.Ordinal);
        return Uri.TryCreate(isWhole ? text : $"http://{text}", UriKind.Absolute, out var address)
            && WebClient.IsOfTheWeb(address)
            && (isWhole || address.UserInfo.Length == 0)
                ? address
                : null;
    }
}
