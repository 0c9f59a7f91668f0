using Skivo.Platform.Input;

namespace Skivo.Client.Shell;

/// <summary>Stands before the screen while the player reads a page in the browser.</summary>
public sealed class WebPopup : AppComponent, IBackTarget
{
    private string _address = "";

    /// <summary>Opens the page.</summary>
    public void Open(string address)
    {
        _address = address;
        OnClickOpen();
    }

    void IBackTarget.OnBack() => OnClickClose();

    private void OnClickOpen() => App.PopupManager.OpenWebView(_address);

    private void OnClickClose() => App.PopupManager.CloseWebViewPopup();
}
