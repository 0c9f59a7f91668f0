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

    protected override void Created() => App.Device.PagePosted += OnPagePost;

    protected override void Destroyed() => App.Device.PagePosted -= OnPagePost;

    // Whatever a page posts but its wish to be closed is a product to buy.
    private void OnPagePost(string message)
    {
        if (message != "closeWebview")
        {
            App.AndroidManager.InAppBuy(message);
        }

        OnClickClose();
    }

    private void OnClickOpen() => App.PopupManager.OpenWebView(_address);

    private void OnClickClose() => App.PopupManager.CloseWebViewPopup();
}
