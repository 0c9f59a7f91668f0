using System.Globalization;
using Skivo.Platform.Scene;

namespace Skivo.Client.Web.Device;

/// <summary>
/// The bridge to a web page that hosts the game: "UTW_" calls go to the page, "WTU_" calls come from it. The device carries both;
/// on a desktop it has no such page.
/// </summary>
public sealed class WebManager : AppService
{
    private SceneObject? buddyListCBObj, inviteListCBObj, requestCallBackObj;

    public WebManager(App app)
        : base(app) => app.Device.PageCalled += OnPageCall;

    /// <summary>The product that was asked for last; -1 after a payment has failed.</summary>
    public int productId { get; private set; }

    /// <summary>Asks for the player's friends; the object gets them as "buddyListResult".</summary>
    public void UTW_GetBuddyList(SceneObject callback)
    {
        buddyListCBObj = callback;
        App.Device.CallPage(nameof(UTW_GetBuddyList));
    }

    /// <summary>Asks for those who can be invited; the object gets them as "buddyListResult".</summary>
    public void UTW_GetInviteList(SceneObject callback)
    {
        inviteListCBObj = callback;
        App.Device.CallPage(nameof(UTW_GetInviteList));
    }

    /// <summary>Sends a request to a user of the social network; the object hears its end as "appRequestResult".</summary>
    public void UTW_FacebookRequest(string message, string userId, SceneObject callback)
    {
        requestCallBackObj = callback;
        App.Device.CallPage(nameof(UTW_FacebookRequest), message, userId);
    }

    public void UTW_BuyItem(int product)
    {
        productId = product;
        App.Device.CallPage(nameof(UTW_BuyItem), product.ToString(CultureInfo.InvariantCulture));
    }

    public void UTW_PageRefresh() => App.Device.CallPage(nameof(UTW_PageRefresh));

    // A page reaches what is meant for it, and no other method.
    private void OnPageCall(string method, string text)
    {
        if (method.StartsWith("WTU_", StringComparison.Ordinal))
        {
            App.Stage.Send(this, method, text);
        }
    }

    private void WTU_ShowMsgBox(string text) => App.PopupManager.CreatePopup_Ok(text);

    private void WTU_BuddyListResult(string data)
    {
        var (buddies, invited) = (buddyListCBObj, inviteListCBObj);
        buddyListCBObj = inviteListCBObj = null;
        App.Stage.Send(buddies, "buddyListResult", data);
        App.Stage.Send(invited, "buddyListResult", data);
    }

    private void WTU_AppRequetsResult(string text) => App.Stage.Send(requestCallBackObj, "appRequestResult", text);

    private void WTU_DidPaymentSuccess()
    {
        App.Preferences.SetInt("isOrderBefore", 1);
        App.PopupManager.DeleteLoading();
        App.SendPacketManager.Send_LMCS_AccountCheckReq();
    }

    private void WTU_DidPaymentFailed()
    {
        App.PopupManager.DeleteLoading();
        App.PopupManager.CreatePopup_Ok(App.StringPack.GetString("STORE_FACEBOOK_PAYMENT_FAIL"));
        productId = -1;
    }

    private void WTU_ShowStore()
    {
        if (App.GlobalData.g_iMyUserNo != 0)
        {
            App.PopupManager.ShowStore();
        }
    }
}
