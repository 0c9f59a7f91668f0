using Skivo.Client.Web;

namespace Skivo.Client.Core;

/// <summary>Pages and reports of the web that belong to no screen.</summary>
public sealed partial class GameManager
{
    /// <summary>Reports something odd to the web service; nobody waits for an answer.</summary>
    public void DebugAPILog(string text) => App.DownManager.Add(
        EDownManagerType.API,
        $"{App.GlobalDefine.szApiUrl}/api/etc/mobileDebugSet.asp?usn={App.GlobalData.g_iMyUserNo}&debugText={Uri.EscapeDataString(text)}",
        allowOther: false,
        target: null,
        success: null,
        fail: null);

    /// <summary>Opens the payment partner's page for practice money.</summary>
    public void WebOpenStorePractice()
    {
        if (App.Settings.StorePages.TryGetValue("Practice", out var page))
        {
            App.PopupManager.OpenWebView($"{page}?cid=1392&snid={App.GlobalData.g_iMyQMUserNo}&src=velora&region=ENG");
        }
    }
}
