using Skivo.Client.Web;

namespace Skivo.Client.Core;

/// <summary>Pages and reports of the web that belong to no screen.</summary>
public sealed partial class GameManager
{
    /// <summary>Reports something odd to the web service; nobody waits for an answer.</summary>
    public void DebugAPILog(string text) =>
        App.WebApiManager.AskAt(this, App.GlobalDefine.szApiUrl + WebQuery.Of($"/api/etc/mobileDebugSet.asp?usn={App.GlobalData.g_iMyUserNo}&debugText={text}")).Send();

    /// <summary>Opens the payment partner's page for practice money.</summary>
    public void WebOpenStorePractice()
    {
        if (App.Settings.StorePages.TryGetValue("Practice", out var page))
        {
            App.PopupManager.OpenWebView($"{page}?cid=1392&snid={App.GlobalData.g_iMyQMUserNo}&src=velora&region=ENG");
        }
    }
}
