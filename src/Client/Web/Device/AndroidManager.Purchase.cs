/*
 * Takes a purchase from the buy button to the credited player. InAppBuy remembers the caller's
 * callback and holds the loading display, then opens the store dialog or, away from the real
 * server, makes up a record. Each kind of record becomes a question to the web service, and the
 * last Verify sends it, moves the callback out of the shared field and frees that field for
 * another purchase. The reply goes to CBApiPurchase, a failure to TellNotCredited.
 */
using System.Globalization;
using Skivo.Client.Core;
using Skivo.Client.Core.Records;
using Skivo.Client.Shell;
using Skivo.Client.Web.Tracking;
using Skivo.Platform.Scene;
using Skivo.Platform.Services;
using static Skivo.Client.Web.WebApiManager.eWebReqAddressType;

namespace Skivo.Client.Web.Device;

/// <summary>Purchases: the store gives a record, the service verifies it and credits the player.</summary>
public sealed partial class AndroidManager
{
    private const int MostTestNumber = 99_999_999;

    // Of the purchase that the store asks about; one that is being verified has its own.
    private OnCBEvent? _dEvtPayment;
    /// <summary>
    /// The hold on the loading display, released by EndPurchase.
    /// </summary>
    private IDisposable? _waiting;

    /// <summary>Buys a product; the call comes once it is credited. The question whether to pay repeats what the screen has said of it.</summary>
    public void InAppBuy(string code, OnCBEvent? bought = null, string? what = null, string price = "", SceneObject? seen = null)
    {
        App.PopupManager.ClearLoading();
        _waiting = App.PopupManager.HoldLoading();
        App.Log.Info($"InAppBuy code:{code} Server:{App.GlobalDefine._eServerKind}");
        _dEvtPayment = bought;
        // On any server but REAL no dialog opens and nothing is paid: the made-up record goes
        // straight to verification.
        if (App.GlobalDefine._eServerKind != E_SERVER.REAL)
        {
            OnEvent_BuyTest(code);
        }
        else
        {
            App.Stage.Instantiate<PurchaseDialog>("PurchaseDialog").Ask(code, what ?? code, price, seen);
        }
    }

    /// <summary>The player has paid: the record goes to the service.</summary>
    internal void didPaymentSuccess(string record) => OnEvent_Buy(record);

    /// <summary>The player has not paid.</summary>
    internal void didPaymentFailed() => EndPurchase();

    /// <summary>
    /// Ends the store's part of a purchase, whether it was paid, given up or unreadable. A callback
    /// not yet taken over by Verify is dropped without being called.
    /// </summary>
    private void EndPurchase()
    {
        _waiting?.Dispose();
        _dEvtPayment = null;
    }

    private void OnEvent_Buy(string record)
    {
        // Text that does not parse and a record without "Purchase" end alike: the hold is released
        // and the player is told, with no request sent.
        if (Json.Parse(record)?["Purchase"] is not { Exists: true } purchase)
        {
            EndPurchase();
            CBApiFailPurchase();
            return;
        }

        Verify(
            purchase["orderId"].Text, purchase["packageName"].Text, purchase["productId"].Text, purchase["purchaseTime"].Double,
            purchase["purchaseState"].Text, purchase["purchaseToken"].Text);
    }

    /// <summary>Takes the record of the other phone store.</summary>
    internal void IOSIAP_Success(string record)
    {
        if (Json.Parse(record) is not { } purchase)
        {
            EndPurchase();
            CBApiFailPurchase();
            return;
        }

        // These are the same fields as in the query of the other store, plus CashType, but posted
        // as a form. CashType is "T" only if the sandbox field reads exactly "Sandbox"; any other
        // text, or none, gives "R".
        var form = new WebForm()
            .Add("USN", $"{App.GlobalData.g_iMyUserNo}")
            .Add("CashType", purchase["sandbox"].Text == "Sandbox" ? "T" : "R")
            .Add("SiteKey", $"{App.GlobalDefine.iSiteKey}")
            .Add("OrderID", purchase["identifier"].Text)
            .Add("PackageName", purchase["item_name"].Text)
            .Add("ProductId", purchase["ProductId"].Text)
            .Add("PurchaseTime", "00")
            .Add("PurchaseState", "")
            .Add("PurchaseToken", purchase["receipt_data"].Text);
        Verify(App.WebApiManager.Ask(this, eWebReqAddressType_IOSPurchase).Posting(form));
    }

    /// <summary>
    /// Order and token are drawn separately, so they normally differ; the product code is the real
    /// one, and the reply is handled like that of a paid purchase.
    /// </summary>
    private void OnEvent_BuyTest(string code) =>
        Verify(TestNumber(), "packageName", code, 9999999, "00", TestNumber());

    private void Verify(string order, string package, string product, double time, string state, string token) => Verify(App.WebApiManager.Ask(
        this, eWebReqAddressType_Purchase,
        $"USN={App.GlobalData.g_iMyUserNo}&SiteKey={App.GlobalDefine.iSiteKey}&OrderID={order}&PackageName={package}&ProductId={product}&PurchaseTime={time}&PurchaseState={state}&PurchaseToken={token}"));

    // The player may buy something else before the answer comes.
    private void Verify(WebQuestion question)
    {
        // Must be read before EndPurchase clears the field. The lambda keeps this local, so a
        // later InAppBuy can't swap in its own callback.
        var bought = _dEvtPayment;
        question.WithIndicator().Booking().Then(reply => CBApiPurchase(reply, bought), TellNotCredited);
        // Runs without waiting for the answer: from here on the purchase lives only in the
        // question and its handlers.
        EndPurchase();
    }

    /// <summary>
    /// The caller is called after the success message has been put up, and only on this path; a
    /// failure never reaches it. The product is the one named in the reply, and one that
    /// PurchaseEvents doesn't know is credited but not tracked.
    /// </summary>
    private void CBApiPurchase(Json reply, OnCBEvent? bought)
    {
        App.Log.Info($"CBApiPurchase =>{reply}");
        var product = reply["ProductId"].Text;
        Credit(product, reply);
        bought?.Invoke();
        if (PurchaseEvents.Find(product) is { } counted)
        {
            App.TrackingManager.Track_BuyEvent(counted.Bought, product, counted.Price, (TrackingManager.Currency)reply["ItemPriceType"].Int);
        }
    }

    private void TellNotCredited(WebFailure failure)
    {
        // Without a refusal there is no answer to take a product or code from, so the general
        // message is shown. A refusal carries an answer, which the lines below rely on.
        if (!failure.IsRefusal)
        {
            CBApiFailPurchase();
            return;
        }

        // A refused purchase is used up too, and the player may buy again.
        if (PurchaseEvents.Find(failure.Answer!["ProductId"].Text)?.Failed is { } refused)
        {
            App.TrackingManager.Track_Event(refused);
        }

        App.PopupManager.CreatePopup_Ok($"Error Payment code-{failure.Code}");
    }

    /// <summary>
    /// Serves unreadable records as well as requests that failed without a refusal.
    /// </summary>
    private void CBApiFailPurchase()
    {
        App.Log.Error("CBApiFailPurchase");
        App.PopupManager.CreatePopup_Ok("Error Payment code(api error)");
    }

    /// <summary>
    /// Tells the player what the service has credited; the amount is taken from the reply and only
    /// shown. A product with "gem" in its id, in lower case, shows the amount as it came and the
    /// name for gems. Others show it through ToLabelMoney with the name for chips, so "Gem5" would
    /// count as chips.
    /// </summary>
    private void Credit(string product, Json reply)
    {
        var isGems = product.Contains("gem", StringComparison.Ordinal);
        var money = reply["GameMoney"];
        var message = App.StringPack.Format(
            "STRING_POPUP_STORE_ALERT_PURCHASE_SUCCESS",
            isGems ? money.Text : App.GameManager.ToLabelMoney(money.Long),
            App.StringPack.GetString(isGems ? "STRING_POPUP_DAILYBONUS_DIA" : "STRING_POPUP_DAILYBONUS_CHIPS"));
        App.PopupManager.CloseWebViewPopup();
        App.ToastPopup.simpleToastMessage(message, ToastKind.Done);
        App.LobbyManager.DelUserSaleFlag(1);
    }

    /// <summary>
    /// The upper bound is exclusive, so the number runs from 0 to 99,999,998; it isn't padded, and
    /// 42 gives "42".
    /// </summary>
    private static string TestNumber() => Random.Shared.Next(MostTestNumber).ToString(CultureInfo.InvariantCulture);
}
